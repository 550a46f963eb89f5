import { Label, type Node, Skeleton, Sprite, Stage } from "#engine";
import { NumberTextTweenCom } from "../core/comps/NumberTextTweenCom";
import { LangManager } from "../manager/LangManager";

const CELL_ATLAS = "image/comHeroGrid/comHeroGrid";

/** Pictures, skeletons, texts and grey looks on nodes. */
export const NodeLooks = {
	/** Frames of an atlas have paths like all other pictures. */
	setImgUrl(node: Node, path: string) {
		node.getOrAddComponent(Sprite).path = path;
		node.active = true;
	},

	/** `frame` is a frame's path, or its bare name in that atlas. */
	setatlasImgUrl(node: Node, frame: string, atlas = CELL_ATLAS) {
		NodeLooks.setImgUrl(node, !frame || frame.includes("/") ? frame : atlas.replace(/[^/]*$/, () => frame));
	},

	setspine(
		node: Node,
		path: string,
		autoPlay = false,
		loop = false,
		action = "animation",
		onComplete?: (() => void) | null,
	) {
		const skeleton = node.getOrAddComponent(Skeleton);
		skeleton.path = path;
		skeleton.setCompleteListener(onComplete);
		if (autoPlay) skeleton.play(action, loop);
	},

	/** Id 0 shows nothing. */
	setHeadFrameImgUrl: (node: Node, id: number): void => NodeLooks.setImgUrl(node, id ? `image/headFrame/${id}` : ""),
	setTitleImgUrl: (node: Node, id: number): void => NodeLooks.setImgUrl(node, id ? `image/title/${id}` : ""),

	setLabelString(node: Node, text: string) {
		node.getOrAddComponent(Label).string = LangManager.getLang(text);
	},

	setRed(node: Node, on: boolean) {
		node.active = on;
	},

	danmu_switch(on: boolean) {
		Stage.scene.get("bulletlayer").active = on;
	},

	getNodeList: (node: Node) => [...node.walk()],

	setAnimCacheMode(node: Node, animation = "animation", loop = true) {
		for (const skeleton of node.getComponentsInChildren(Skeleton)) skeleton.play(animation, loop);
	},

	setGray(node: Node, grey: boolean, opacityPercent = 100) {
		node.grey = grey;
		node.opacity = (opacityPercent / 100) * 255;
	},

	/** The same grey, leaving the opacity alone. */
	setGraycolor(node: Node, grey: boolean) {
		node.grey = grey;
	},

	toNumberAction(node: Node, from: number, to: number, seconds = 0.5, delaySeconds = 0, prefix = "") {
		const number = node.getOrAddComponent(NumberTextTweenCom);
		number.duration = seconds * 1000;
		number.run(from, to, delaySeconds * 1000, prefix);
	},
};
