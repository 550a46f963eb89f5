import { assign, clamp, Node, Skeleton, Sprite, Tween, View } from "#engine";
import type { Script } from "../../core/Script";
import { MySoundManager } from "../../manager/MySoundManager";
import { Action } from "../../role/Action";
import type { Role } from "../../role/Role";
import { DataHero, heroHead } from "../grid/GridData";

/** In milliseconds. `sound` is the delay before the rising sound, which reaches its peak when the star strikes. */
const TIMES = { longestLoad: 800, circle: 1000, sound: 350, breath: 200, fall: 110, joy: 650, aside: 280 };
/** In pixels: the two radii of the ellipse on which the heads circle, and its height above the base. */
const ORBIT = { wide: 235, deep: 62, height: 165 };
const TURNS = 1.6;
/**
 * `arrived` and `sinks` are shares of a head's own progress: when it has arrived, and when it starts to sink. The
 * larger `apart`, the later each head starts after the one before.
 */
const SHARES = { arrived: 0.2, sinks: 0.66, apart: 0.22 };
const HEAD = 84;
const FALL_FROM = 560;

/**
 * The animation of a new star. The heads of the heroes that were used up circle and sink into the base, then the star
 * falls down.
 */
export class StarRiseCom extends View({ light: Skeleton, ground: Node, stand: Node, charge: Node, comet: Sprite }) {
	#heads: Node[] = [];
	#way = 0;

	/** The progress of the heads, from 0 to 1. */
	get way() {
		return this.#way;
	}
	set way(way: number) {
		this.#way = way;
		const count = this.#heads.length;
		for (const [i, head] of this.#heads.entries()) {
			const own = clamp(way * (1 + SHARES.apart) - (SHARES.apart * i) / count, 0, 1);
			const sunk = Math.max(0, (own - SHARES.sinks) / (1 - SHARES.sinks)) ** 2;
			const out = 1 + 1.4 * Math.max(0, 1 - own / SHARES.arrived) ** 2;
			const angle = 2 * Math.PI * (i / count + TURNS * way ** 1.6);
			const depth = Math.sin(angle);
			assign(head, {
				x: Math.cos(angle) * ORBIT.wide * out * (1 - sunk),
				y: ORBIT.height * (1 - sunk) - depth * ORBIT.deep * out * (1 - sunk),
				scale: (1 + 0.2 * depth) * (1 - 0.8 * sunk),
				opacity: own < 1 ? 255 * Math.min(1, own / SHARES.arrived) : 0,
				zIndex: depth + sunk > 0 ? 1 : -1,
			});
		}
		const charged = Math.max(0, (way - SHARES.sinks) / (1 - SHARES.sinks));
		assign(this.charge, { scale: 0.4 + 0.6 * charged, opacity: 255 * charged });
		this.stand.flash = 0.3 * charged;
	}

	/** `figure` has its old stars at first, and `star` stars at the end. */
	async present(script: Script, figure: Role, icons: readonly number[], star: number) {
		const { light, stand, charge, comet, ground } = this;
		script.own(() => {
			for (const head of this.#heads.splice(0)) head.destroy();
			comet.node.active = charge.active = false;
			light.node.active = true;
			assign(stand, { flash: 0, scaleY: 1 });
			assign(figure, { paused: false, star });
		});
		light.node.active = comet.node.active = false;
		charge.active = true;
		this.#heads = icons.map((icon) => {
			const head = assign(new Node("head"), { box: { width: HEAD, height: HEAD } });
			head.addComponent(Sprite, { sizeMode: "contain", path: heroHead(icon) });
			return ground.addChild(head);
		});
		this.way = 0;
		await script.loaded(figure, TIMES.longestLoad);

		script.branch(async (sound) => {
			await sound.wait(TIMES.sound);
			if (!sound.finishing) MySoundManager.playUISound("comboEnd");
		});
		await script.tween(Tween.to<{ way: number }>(this, { way: 1 }, TIMES.circle, "line"));
		figure.paused = true;
		await script.wait(TIMES.breath);

		comet.path = DataHero.getHeroStarSkin2(star);
		assign(comet.node, { active: true, y: FALL_FROM, scale: 1.5, angle: 150 });
		await script.tween(Tween.to(comet.node, { y: 40, scale: 0.9, angle: 0 }, TIMES.fall, "quadIn"));
		comet.node.active = charge.active = false;
		light.node.active = true;
		light.play("animation", false, "idle");
		assign(figure, { paused: false, star });
		figure.play(Action.VICTORY, false);
		if (!script.finishing) figure.speak(Action.Sound_Victory);
		stand.flash = 1;
		stand.scaleY = 0.8;
		script.tween(Tween.to(stand, { flash: 0 }, 380, "quadOut"));
		script.tween(Tween.to(stand, { scaleY: 1 }, 300, "backOut"));
		await script.wait(TIMES.joy);
	}

	/** Moves the figure aside to make room for the texts. */
	async stepAside(script: Script, x: number) {
		await script.tween(Tween.to(this.node, { x }, TIMES.aside, "quadOut"));
	}
}
