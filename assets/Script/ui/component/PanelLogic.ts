// Helpers for panels: loading, error messages and masks.

import { type AssetKind, Assets, Label, Node, plain, Sprite, type TextLook } from "#engine";
import { Changed } from "../../core/Changed";
import { offerReload } from "../../core/retryDialog";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { FullBleedComp } from "../kit/FullBleedComp";
import { hintBox } from "../kit/marks";
import { styles } from "../kit/styles";
import { toast } from "../Tips/toast";

export interface Resource {
	url: string;
	type: AssetKind;
}

/** Loads the resources. Resolves when each of them has loaded or failed. */
export function preload(resources: Resource[]) {
	return Promise.all(
		resources.map(({ url, type }) => Assets.load(url, type).catch((error) => Assets.report(url, error))),
	);
}

/** Emitted when a screen, or a part of one, could not be loaded. */
export const loadFailure = new Changed();

export function loadingFailed(error: unknown) {
	loadFailure.emit();
	console.warn(error);
	// While the loading screen is visible, offer a reload after any error, because there is no button that the player
	// could tap again.
	const canPlay = !Global.loadingLayer.getChildByName("LoadingPanelNode");
	if (!offerReload(error, canPlay)) toast("加载失败，请检查网络后重试");
}

/**
 * An empty node that is on a layer while a panel is loading. Removing it, for example by emptying the layer, cancels
 * the opening.
 */
export class LoadingPlaceholder extends Node {
	constructor(
		private readonly onCancel?: () => void,
		/** Whether the panel blocks touches. */
		readonly isForScreen = true,
	) {
		super("placeholder");
	}

	protected override onParentChanged() {
		if (!this.parent) this.onCancel?.();
	}
}

export function makeMask() {
	const mask = new Node("mask");
	mask.box = {};
	mask.zIndex = -1;
	mask.isBlockInputEvents = true;
	const shade = mask.addChild(new Node("shade"));
	shade.box = {};
	shade.addComponent(Sprite, { sizeMode: "stretch", picture: plain, color: "#0a0d2a" });
	shade.addComponent(FullBleedComp);
	const hint = mask.addChild(new Node("hint"));
	hint.box = { bottom: 8, ...hintBox };
	hint.addComponent(Sprite, { sizeMode: "stretch", path: "image/kit/hint" });
	const words = hint.addChild(new Node("words"));
	words.box = {};
	words.addComponent(Label, { look: styles.small as TextLook, string: LangManager.getLang("点击空白处关闭") });
	return mask;
}
