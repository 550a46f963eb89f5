/** Each part of the world has its own colour; what is not listed is indigo. By the folder of the panel's prefab. */
const tones = {
	teal: /^Prefab\/(adventure|MaoxianPanel|tower|binglongPanel|guajiPanel|idleWindows|yjTreasure|MozhuPanel)\//,
	plum: /^Prefab\/(JingjiPrefab|WarReport)\//,
	forest: /^Prefab\/Guild\//,
	brown: /^Prefab\/(ForgePanel|Shop|RechargePanel)\//,
};

/** These pictures are there in each tone. */
const TONED = /^image\/kit\/(card|well|row|tab|backdrop)$/;

/** The picture that the panel of this prefab shows. */
export function tonedPicture(path: string, prefab: string) {
	if (!TONED.test(path)) return path;
	const [tone] = Object.entries(tones).find(([, folders]) => folders.test(prefab)) ?? [];
	return tone ? `${path}_${tone}` : path;
}
