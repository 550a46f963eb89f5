import { assign, Label, type Node, Skeleton, Stage } from "#engine";
import { NumberTextTweenCom } from "../core/comps/NumberTextTweenCom";
import { LangManager } from "../manager/LangManager";
import { Imageatlas } from "../ui/component/Imageatlas";
import { ImageCom } from "../ui/component/ImageCom";
import { Imageskin } from "../ui/component/Imageskin";
import { Imagespine } from "../ui/component/Imagespine";

/** Helpers for nodes. Most of them change a node's picture, skeleton, text or colour. */
export const NodeLooks = {
	setImgUrl(node: Node, path: string) {
		node.getOrAddComponent(Imageskin).url = path;
		node.active = true;
	},

	/**
	 * `frame` is the path of a frame, or only its name in the atlas. Without `atlas`, the last one that was given for
	 * this node is used, or at first `image/comHeroGrid/comHeroGrid`.
	 */
	setatlasImgUrl(node: Node, frame: string, atlas?: string | null) {
		const image = node.getOrAddComponent(Imageatlas);
		if (atlas) image.defultatlasUrl = atlas;
		image.url = frame;
		node.active = true;
	},

	setspine(
		node: Node,
		url: string,
		isAutoPlay = false,
		loop = false,
		action = "animation",
		onComplete?: (() => void) | null,
	) {
		assign(node.getOrAddComponent(Imagespine), { isAutoPlay, action, loop, onComplete, url });
	},

	setHeadFrameImgUrl(node: Node, headFrameId: number, loadMagic = true, small = false) {
		assign(node.getOrAddComponent(ImageCom), { small, loadMagic, headFrameId });
	},

	setTitleImgUrl(node: Node, titleID: number, loadMagic = true) {
		assign(node.getOrAddComponent(ImageCom), { loadMagic, titleID });
	},

	/** Shows the icon of a player's blue-diamond membership, and `yearMark` if it is a yearly one. */
	setBlueDiamond(mark: Node, yearMark: Node, { lv, lux, year }: { lv: number; lux: number; year: number }) {
		yearMark.active = year > 0;
		if (lux || lv) NodeLooks.setImgUrl(mark, `image/cn/common/cm_icon_${lux ? "haohua" : ""}lanzuan${lv}`);
		else mark.active = false;
	},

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
		node.setGreyThroughout(grey);
		node.opacity = (opacityPercent / 100) * 255;
	},

	/** Like `setGray`, but without changing the opacity. */
	setGraycolor(node: Node, grey: boolean) {
		node.setGreyThroughout(grey);
	},

	toNumberAction(node: Node, from: number, to: number, seconds = 0.5, delaySeconds = 0, prefix = "") {
		const number = node.getOrAddComponent(NumberTextTweenCom);
		number.duration = seconds * 1000;
		number.run(from, to, delaySeconds * 1000, prefix);
	},
};
