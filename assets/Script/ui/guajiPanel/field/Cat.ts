/*
 * Draws the cat of the idle fight from two inputs that its owner passes in: a size and a `catAi`.
 * Animations start only when the state or size changes, so both can be passed in each frame. The
 * size is part of the animation's name, so either change goes through `#play`.
 */
import { type Node, Timer, Tween } from "#engine";
import { MySoundManager } from "../../../manager/MySoundManager";
import { GameUnit } from "../../../role/GameUnit";
import { Magic } from "../../../role/Magic";
import type { catAi } from "./catAi";

const BIG_SCALE = 1.25;
const EMPTYING = 1500;
const effects: Partial<Record<catAi["state"], string>> = { show: "Cat_show", attack: "Cat_attack" };

/** The figure of the cat that accompanies the idle fight. */
export class Cat extends GameUnit {
	layer = 1;
	#state: catAi["state"] = "idle";
	#isBig = false;
	#bigUntil = 0;
	#effect?: Magic;

	constructor() {
		super("cat");
		this.setScales(-1, 1);
		this.body = "cat";
		this.#play();
	}

	get isBig() {
		return this.#isBig;
	}
	set isBig(isBig: boolean) {
		// This setter is called in each frame of the fight. After the player has claimed the idle income, the cat only
		// shrinks when `EMPTYING` milliseconds have passed.
		if (isBig) this.#bigUntil = Timer.currentTime + EMPTYING;
		// For example, if the last call with true came at 10000, calls with false have no effect
		// before 11500.
		if (isBig === this.#isBig || (!isBig && Timer.currentTime < this.#bigUntil)) return;
		this.#isBig = isBig;
		this.#play();
		Tween.to<Node>(this, { scale: isBig ? BIG_SCALE : 1 }, 400, "backOut", null, 0, true);
	}

	follow({ x, y, state }: catAi) {
		this.setPosition(x, y);
		if (state === this.#state) return;
		const isLanding = this.#state === "attack" && state === "idle";
		this.#state = state;
		// The attack was queued with idle as its follow-up, so its animation and effect may finish
		// undisturbed.
		if (isLanding) return;
		this.#play();
		this.#dropEffect();
		if (state === "attack") MySoundManager.playUISound("mxq", { volume: 0.6 });
		const effect = effects[state];
		if (!effect) return;
		this.#effect = this.addChild(Magic.getMagic(effect, state === "show", `spineBin/Cat/${effect}`));
		this.#effect.zIndex = 1;
		// The looping effect of "show" stays until the next state change, while that of an attack
		// removes itself.
		this.#effect.onEnd = state === "show" ? undefined : () => this.#dropEffect();
	}

	protected pathOf(body: string) {
		return `Prefab/HeroPrefab/${body}`;
	}

	#dropEffect() {
		this.#effect?.dispose();
		this.#effect = undefined;
	}

	#play() {
		// Gives `run_Big` but `idle_big`, and `run_small`.
		const named = (state: string) => `${state}_${!this.#isBig ? "small" : state === "run" ? "Big" : "big"}`;
		const isOnce = this.#state === "attack";
		this.playaction(named(this.#state), !isOnce, 1, isOnce ? named("idle") : "");
	}
}
