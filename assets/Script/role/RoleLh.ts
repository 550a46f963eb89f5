import { assign, Node, type PointerInput, Sprite, Timer } from "#engine";
import { Ticker } from "../core/ticker/Ticker";
import { Global } from "../Global";
import { MySoundManager } from "../manager/MySoundManager";
import { Action } from "./Action";
import { GameUnit } from "./GameUnit";

const RING_DELAY = 300;
/** In degrees per millisecond. */
const RING_SPEED = 0.18;
const RING_HEIGHT = 220;
const SHOW_LOCK = 3000;
/**
 * In pixels. If the finger has moved further than this to the right, the touch is a swipe, and the portrait doesn't
 * react.
 */
const SWIPE = 5;
const VOICES = [Action.Sound_Get, Action.Sound_Add, Action.Sound_FrightStart, Action.Sound_Victory];

/** A hero's large portrait. Its feet are at the node's origin. At a tap, it plays an animation and a voice line. */
export class RoleLh extends GameUnit {
	isPlaySound = true;
	isOnplayAni = true;
	/** Whether the portrait reacts to taps. Set it before the portrait has loaded. */
	isEventon = true;
	/** Set by `playani` for up to three seconds, in which it ignores further calls. */
	isplay = false;
	readonly quanMask = this.addChild(new Node("quanMask"));

	constructor() {
		super("RoleLh");
		assign(this.quanMask, { active: false, zIndex: 1000, y: RING_HEIGHT });
		this.quanMask.addComponent(Sprite, { path: "image/common/cm_icon_jiazaiquan" });
	}

	get isloadOvers() {
		return this.preSp !== undefined;
	}

	override set body(body: string | number) {
		super.body = body;
		Ticker.timer.once(RING_DELAY, this, this.#showRing);
	}

	playani(event?: PointerInput) {
		const isSwipe = event && event.location.x - event.startLocation.x > SWIPE;
		if (!this.isOnplayAni || this.isplay || isSwipe || !this.skeleton) return;
		this.isplay = true;
		Ticker.timer.once(SHOW_LOCK, this, this.#unlock);
		if (this.isPlaySound) {
			MySoundManager.stopAllEffects();
			MySoundManager.playHeroSound(this.bodyID, VOICES[Math.floor(Math.random() * VOICES.length)]);
		}
		this.cheer();
	}

	/** Plays the same animation as a tap, but without a voice line. */
	cheer() {
		if (this.skeleton && this.action === Action.STAND) this.playaction(Action.SHOW, false, 1, Action.STAND);
	}

	override cleanSke() {
		super.cleanSke();
		Ticker.timer.clearAll(this);
		this.quanMask.active = this.isplay = false;
		this.playaction(Action.STAND);
	}

	protected pathOf(body: string) {
		return `Prefab/HerolhPrefab/${body}`;
	}

	protected override onloadOver(art: Node) {
		Ticker.timer.clearAll(this);
		this.quanMask.active = false;
		if (this.isEventon) art.on("touchend", this.playani, this);

		const [animated, still] = [art.getChildByName(this.bodyID), art.getChildByName(`${this.bodyID}R18`)];
		if (!still) return;
		still.active = Global.isTishen;
		if (animated) animated.active = !Global.isTishen;
		if (!Global.isTishen) return;
		assign(still.getOrAddComponent(Sprite), { sizeMode: "contain", path: `spineLihuiR18/${this.bodyID}` });
	}

	#showRing() {
		this.quanMask.active = true;
		Ticker.timer.frameLoop(1, this, this.#turnRing);
	}

	#turnRing() {
		this.quanMask.angle = -RING_SPEED * Timer.currentTime;
	}

	#unlock() {
		this.isplay = false;
	}
}
