import { assign, Node, Skeleton, Tween, View } from "#engine";
import type { Script } from "../../core/Script";
import { MySoundManager } from "../../manager/MySoundManager";

/** The durations of the animation's parts, in milliseconds. */
const TIMES = { appear: 170, breath: 140, fly: 150, screw: 360 };
/** The position and the scale at which a new decoration appears, in front of the figure. */
const SHOWN = { x: 0, y: 120, scale: 3.2 };

/** The base on which the hero stands. `trims` are its decorations, one for each grade. */
export class GradeTrimCom extends View({ trims: [Node], spark: Skeleton, stand: Node }) {
	show(grade: number) {
		for (const [at, trim] of this.trims.entries()) trim.active = at < grade;
		this.spark.node.active = false;
	}

	/** Shows the trim of this grade, lets it fly to its place and screws it on. */
	async screwOn(script: Script, grade: number) {
		const trim = this.trims.at(grade - 1);
		if (!trim) return;
		const { x, y } = trim;
		script.own(() => assign(trim, { x, y, scale: 1, angle: 0 }));
		assign(trim, { ...SHOWN, scale: 0 });
		await script.tween(Tween.to(trim, { scale: SHOWN.scale }, TIMES.appear, "backOut"));
		await script.wait(TIMES.breath);
		await script.tween(Tween.to(trim, { x, y, scale: 1.7 }, TIMES.fly, "quadIn"));
		if (!script.finishing) MySoundManager.playUISound("pull");
		await script.tween(Tween.to(trim, { scale: 1, angle: -540 }, TIMES.screw, "quadOut"));
		if (!script.finishing) MySoundManager.playUISound("ding");
		assign(this.spark.node, { active: true, x, y });
		this.spark.play("animation");
	}
}
