import type { Node } from "#engine";
import { Panel } from "../component/Panel";

/** Each part of the world has its own colour; what is not listed is indigo. By the folder of the panel's prefab. */
const tones = {
	teal: /^Prefab\/(adventure|MaoxianPanel|tower|binglongPanel|guajiPanel|idleWindows|yjTreasure|MozhuPanel)\//,
	plum: /^Prefab\/(JingjiPrefab|WarReport)\//,
	forest: /^Prefab\/Guild\//,
	brown: /^Prefab\/(ForgePanel|Shop|RechargePanel)\//,
};

/** These pictures are there in each tone. */
const TONED = /^image\/kit\/(card|well|row|tab|backdrop)$/;

export function tonedPicture(path: string, node: Node) {
	if (!TONED.test(path)) return path;
	const url = Panel.getParentPanel(node)?.preUrl ?? "";
	const [tone] = Object.entries(tones).find(([, folders]) => folders.test(url)) ?? [];
	return tone ? `${path}_${tone}` : path;
}
