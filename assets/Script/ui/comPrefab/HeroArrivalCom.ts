import { assign, Label, Node, type Point, Tween, View } from "#engine";
import type { Script } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { Action } from "../../role/Action";
import { Role } from "../../role/Role";
import { HeroStarsCom } from "../HeroPanel/HeroStarsCom";
import type { Newcomer } from "./RewardRules";

const SIZE = 1.15;
/**
 * In milliseconds. `longestLoad` is the longest wait for the hero's figure to load, `breath` the pause before it
 * appears, and `stay` the pause at the end. The others are the durations of animations.
 */
const TIMES = { longestLoad: 800, breath: 160, leap: 280, stamp: 130, stay: 600, settle: 220 };

/** Fades the node in while it shrinks to its normal size. */
async function stamp(script: Script, node: Node) {
	assign(node, { active: true, scale: 2.6, opacity: 0 });
	if (!script.finishing) MySoundManager.playUISound("comboFlip", { restart: true });
	await script.tween(Tween.to(node, { scale: 1, opacity: 255 }, TIMES.stamp, "quadIn"));
}

/** Presents a new hero: the figure on its base, then its name, then its stars one by one. */
export class HeroArrivalCom extends View({ stand: Node, words: Node, heroName: Label, stars: HeroStarsCom }) {
	async present(script: Script, { body, name, star }: Newcomer) {
		const { node, stand, words, heroName, stars } = this;
		script.own(() => {
			node.active = false;
			stand.destroyAllChildren();
		});
		stand.scale = 0;
		node.active = true;
		const figure = stand.addChild(Role.of(body, { side: -1, scale: SIZE, star }));
		heroName.string = LangManager.getLang(name);
		stars.show(star);
		const marks = [heroName.node, ...stars.marks];
		for (const mark of marks) mark.opacity = 0;
		words.active = true;
		node.updateLayout();

		await script.loaded(figure, TIMES.longestLoad);
		await script.wait(TIMES.breath);
		figure.play(Action.VICTORY, false);
		await script.tween(Tween.to(stand, { scale: 1 }, TIMES.leap, "backOut"));
		for (const mark of marks) await stamp(script, mark);
		await script.wait(TIMES.stay);
	}

	/** Moves the figure to its cell. `place` is the cell's position on the stage. */
	async settle(script: Script, place: Point) {
		const { stand, words } = this;
		const rest = { x: stand.x, y: stand.y };
		script.own(() => assign(stand, rest));
		words.active = false;
		const { x, y } = this.node.toLocal(place);
		await script.tween(Tween.to(stand, { x, y: y - 30, scale: 0.3 }, TIMES.settle, "quadIn"));
	}
}
