import { Node, Skeleton, Tween, View } from "#engine";
import type { Script } from "../../core/Script";
import { MySoundManager } from "../../manager/MySoundManager";

/** In milliseconds. */
const TIMES = { appear: 170, breath: 140, fly: 150, screw: 360 };
/** Before the figure's chest, as large as a shield. */
const SHOWN = { x: 0, y: 120, scale: 3.2 };

/** A plinth that bears a piece of trim for each grade of the hero on it. */
export class GradeTrimCom extends View({ trims: [Node], spark: Skeleton, stand: Node }) {
	show(grade: number) {
		for (const [at, trim] of this.trims.entries()) trim.active = at < grade;
		this.spark.node.active = false;
	}

	/** The last piece is held up, flies to its place and is screwed on. */
	async screwOn(script: Script, grade: number) {
		const trim = this.trims.at(grade - 1);
		if (!trim) return;
		const { x, y } = trim;
		script.own(() => Object.assign(trim, { x, y, scale: 1, angle: 0 }));
		Object.assign(trim, { ...SHOWN, scale: 0 });
		await script.tween(Tween.to(trim, { scale: SHOWN.scale }, TIMES.appear, "backOut"));
		await script.wait(TIMES.breath);
		await script.tween(Tween.to(trim, { x, y, scale: 1.7 }, TIMES.fly, "quadIn"));
		if (!script.finishing) MySoundManager.playUISound("pull");
		await script.tween(Tween.to(trim, { scale: 1, angle: -540 }, TIMES.screw, "quadOut"));
		if (!script.finishing) MySoundManager.playUISound("ding");
		Object.assign(this.spark.node, { active: true, x, y });
		this.spark.play("animation");
	}
}
