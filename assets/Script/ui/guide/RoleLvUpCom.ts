import { Label, Node, Skeleton, Sprite, Tween, View } from "#engine";
import type { Script } from "../../core/Script";
import { Action } from "../../role/Action";
import type { Role } from "../../role/Role";
import { ItemRowCom } from "../comPrefab/ItemRowCom";

/** In milliseconds: how long the figure jumps up, and how long it then falls to its place. */
const LEAP = { up: 260, down: 130 };
const FROM = -420;
const HIGHEST = 70;

export class RoleLvUpCom extends View({
	light: Skeleton,
	stand: Node,
	label_oldLevel: Label,
	label_newLevel: Label,
	grid: ItemRowCom,
	feature: Node,
	icon_function: Sprite,
	label_name: Label,
	label_desc: Label,
	label_level: Label,
	btn_go: Node,
}) {
	async leapIn(script: Script, figure: Role) {
		figure.y = FROM;
		await script.until(() => !figure.loading);
		await script.tween(Tween.to(figure, { y: HIGHEST }, LEAP.up, "quadOut"));
		await script.tween(Tween.to(figure, { y: 0 }, LEAP.down, "quadIn"));
		figure.flatten();
		this.light.node.active = true;
		this.light.play("animation", false, "idle");
		figure.play(Action.VICTORY, false);
		figure.speak(Action.Sound_Victory);
	}
}
