/**
 * The colour of a panel's frames and backgrounds, by the folder of its prefab. Panels from other folders are indigo.
 */
const tones = {
	teal: /^Prefab\/(adventure|MaoxianPanel|tower|binglongPanel|guajiPanel|idleWindows|yjTreasure|MozhuPanel)\//,
	plum: /^Prefab\/(JingjiPrefab|WarReport)\//,
	forest: /^Prefab\/Guild\//,
	brown: /^Prefab\/(ForgePanel|Shop|RechargePanel)\//,
};

/** The pictures that exist in each colour. */
const TONED = /^image\/kit\/(card|well|row|tab|backdrop)$/;

/** Returns the path of the picture in the colour of the panel with this prefab. */
export function tonedPicture(path: string, prefab: string) {
	if (!TONED.test(path)) return path;
	const [tone] = Object.entries(tones).find(([, folders]) => folders.test(prefab)) ?? [];
	return tone ? `${path}_${tone}` : path;
}
