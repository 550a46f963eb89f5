import { assign, callHandler, clamp, Input, Node, type PointerInput, Tween, View } from "#engine";
import { MySoundManager } from "../../manager/MySoundManager";
import type { HeroSimple } from "../../net/NetData";
import { Action } from "../../role/Action";
import { RoleLh } from "../../role/RoleLh";

/**
 * In pixels: the distance between two portraits. This far from the middle, a portrait is invisible and shrunk to
 * `FAR_SCALE`.
 */
const SPAN = 348;
const FAR_SCALE = 0.4;
/**
 * In pixels. If the shown portrait is further than this from the middle when the player lets go, the neighbouring hero
 * is shown.
 */
const MOVE_DISTANCE = 150;
const SETTLE_TIME = 300;
const DRAG_THRESHOLD = 5;

type Side = -1 | 1;

/**
 * Three portraits in a row that the player can drag. When he moves on to a neighbour, `stepTo(hero)` of the screen is
 * called, which must then call `show`.
 */
export class HeroSwipeCom extends View({ stand: Node, btnPre: Node, btnNext: Node }) {
	/** `#heroes` contains the previous hero, the shown one and the next one. `#units` contains their portraits. */
	#units: RoleLh[] = [];
	#heroes: (HeroSimple | undefined)[] = [];
	#offset = 0;
	#settling?: Tween;

	/** In pixels: how far the shown portrait is to the right of the middle. */
	get offset() {
		return this.#offset;
	}
	set offset(offset: number) {
		this.#offset = offset;
		for (const [i, unit] of this.#units.entries()) {
			const x = offset + (i - 1) * SPAN;
			const away = Math.min(1, Math.abs(x) / SPAN);
			assign(unit, { x, active: away < 1, opacity: 255 * (1 - away), scale: 1 - away * (1 - FAR_SCALE) });
		}
	}

	override onLoad() {
		this.#units = [0, 1, 2].map(() => this.stand.addChild(assign(new RoleLh(), { autoGc: true })));
		this.offset = 0;
		this.node.on("touchmove", this.#drag, this);
		for (const end of ["touchend", "touchcancel"] as const) this.node.on(end, this.#letGo, this);
		this.btnPre.on("click", () => this.#step(-1));
		this.btnNext.on("click", () => this.#step(1));
	}

	override onDisable() {
		this.#settling?.stop();
		this.offset = 0;
	}

	show(previous: HeroSimple | undefined, hero: HeroSimple, next: HeroSimple | undefined) {
		this.#heroes = [previous, hero, next];
		this.btnPre.active = !!previous;
		this.btnNext.active = !!next;
		for (const i of [1, 2, 0]) {
			const [unit, { body = 0, star = 0 } = {}] = [this.#units[i], this.#heroes[i]];
			unit.star = star;
			if (!body) unit.cleanSke();
			else if (unit.bodyID !== String(body)) unit.body = body;
		}
	}

	/** Plays a short animation of the shown hero if it is standing still. */
	cheer() {
		this.#units[1].cheer();
	}

	/** Plays the shown hero's victory animation, whatever it was doing. */
	celebrate() {
		const [, unit] = this.#units;
		unit.playaction(Action.VICTORY, false, 1, Action.STAND);
		MySoundManager.playHeroSound(unit.bodyID, Action.Sound_Victory);
	}

	get #isReady() {
		return this.enabled && !this.#settling?.running && !this.#units.some((unit) => unit.loading);
	}

	#drag({ delta, location, startLocation }: PointerInput) {
		if (Math.abs(location.x - startLocation.x) > DRAG_THRESHOLD) Input.takeOver(this.node);
		const [previous, , next] = this.#heroes;
		if (this.#isReady) this.offset = clamp(this.offset + delta.x, next ? -SPAN : 0, previous ? SPAN : 0);
	}

	#letGo() {
		if (this.offset === 0 || this.#settling?.running) return;
		if (Math.round(Math.abs(this.offset)) <= MOVE_DISTANCE || !this.#step(this.offset < 0 ? 1 : -1)) this.#settle();
	}

	#step(side: Side) {
		const hero = this.#heroes[1 + side];
		if (!hero || !this.#isReady) return false;
		const [previous, shown, next] = this.#units;
		this.#units = side > 0 ? [shown, next, previous] : [next, previous, shown];
		this.offset += side * SPAN;
		this.#settle();
		MySoundManager.playUISound("page");
		callHandler(this.node, "stepTo", hero);
		return true;
	}

	#settle() {
		const time = Math.min(1, Math.abs(this.offset) / MOVE_DISTANCE) * SETTLE_TIME;
		this.#settling = Tween.to<{ offset: number }>(this, { offset: 0 }, time, "quadOut");
	}
}
