import { assign, Node, type Point, Sprite, Tween, TweenLite } from "#engine";
import { RolePreConfig } from "../configs/RolePreConfig";
import type { VoiceKind } from "../configs/SoundDefine";
import { DisplayUtils } from "../core/display/DisplayUtils";
import { Global } from "../Global";
import { MySoundManager } from "../manager/MySoundManager";
import { Action } from "./Action";
import { GameUnit } from "./GameUnit";

/** The highest speed of the running animation in `moveToAttack`. A `Fighter` plays it at the battle's speed instead. */
const FASTEST_CHARGE = 1.35;
const BLINK = 180;
const FLAT = { width: 1.1, height: 0.85, holds: 50, lasts: 160 };
const PLACEHOLDER = { path: "image/icon/teddy-bear", side: 180 };

/** Wrong animation names that skills may contain. Each has the animation that plays instead, and an error message. */
const misnamed = new Map([
	["skill", [Action.SKILL1, "策划配置的战斗技能错误,没有skill的动作,提醒策划改一下 "]],
	["attack1", [Action.ATTACT, "无效的角色动作attack1"]],
]);

type Arrived = (() => void) | null;

/** An animated figure, such as a hero's. Its feet are at the node's origin. */
export class Role extends GameUnit {
	/** In pixels a second. */
	static readonly FRIGHT_MOVE_SPEED = 1800;

	/**
	 * In pixels, including `scaleSize`: the figure's height and width, and how far effects on it are moved to the
	 * right. Correct once the figure has loaded.
	 */
	roleHeight = 220;
	roleWidth = 200;
	attackOffsetX = 0;

	#side = 0;
	#gray = false;
	#paused = false;
	#move?: Tween;

	static getRole<Unit extends Role>(this: new (name: string) => Unit) {
		return new this("Role");
	}

	/** Creates a figure and starts loading it. */
	static of<Unit extends Role>(
		this: new (
			name: string,
		) => Unit,
		body: number | string,
		{ side = 1, scale = 1, star = 0 } = {},
	) {
		return Object.assign(new this("Role"), { scaleSize: scale, side, star, body }) as Unit;
	}

	/**
	 * -1 is the player's side and looks right, 1 is the enemy's and looks left. Only the figure is mirrored, not the
	 * node.
	 */
	get side() {
		return this.#side;
	}
	set side(side: number) {
		this.#side = side;
		this.setScales(side || 1, 1);
	}

	/** Makes the figure grey, but nothing that is attached to the unit. */
	get gray() {
		return this.#gray;
	}
	set gray(gray: boolean) {
		this.#gray = gray;
		if (this.preSp) this.preSp.grey = gray;
	}

	/** Whether the animation stands still, even if another animation or speed is set. */
	get paused() {
		return this.#paused;
	}
	set paused(paused: boolean) {
		this.#paused = paused;
		if (this.skeleton) this.skeleton.paused = paused;
	}

	/** Plays an animation, but does nothing after `Action.DEAD`. Use `playaction` to revive the figure. */
	play(action: string, loop = true, speed = 1) {
		const [name = action, complaint] = misnamed.get(action) ?? [];
		if (complaint) console.error(complaint, this.bodyID);
		if (name && this.action !== Action.DEAD) this.playaction(name, loop, speed);
	}

	/** Squeezes the figure for a moment, as a reaction to a blow. */
	flatten() {
		const art = this.preSp;
		if (!art) return;
		this.side = this.#side;
		const { scaleX, scaleY } = art;
		assign(art, { scaleX: scaleX * FLAT.width, scaleY: scaleY * FLAT.height });
		Tween.to(art, { scaleX, scaleY }, FLAT.lasts, "backOut", null, FLAT.holds);
	}

	getAction() {
		return this.action;
	}

	speak(kind: VoiceKind) {
		MySoundManager.playHeroSound(this.bodyID, kind);
	}

	/** Flashes white, to show damage without the animation of a hit. */
	blink() {
		if (!this.preSp) return;
		// Don't flash completely white, because a series of blows would make the unit unrecognisable.
		this.preSp.flash = 0.5;
		Tween.to(this.preSp, { flash: 0 }, BLINK, "quadOut", null, 0, true);
	}

	/**
	 * Returns after how many seconds the animation has its event `<name>over`: -1 if there is no such event, and 0 if
	 * the figure hasn't loaded.
	 */
	hasSkeactionTimeOver(name: string) {
		const events = this.skeleton?.data?.events(name);
		return events ? (events.find((event) => event.name === `${name}over`)?.time ?? -1) : 0;
	}

	/**
	 * Returns when a jump leaves the ground and when it lands, in seconds from the start of the animation. If the
	 * animation has no events for this, returns `start` and `over`.
	 */
	jumpTimes(action: string, start: number, over: number) {
		const { skeleton } = this;
		const timeOf = (event: string) => skeleton && DisplayUtils.getSkeletonEventTime(skeleton, action, action + event);
		return [timeOf("start") || start, timeOf("over") || over] as const;
	}

	/** Returns how many milliseconds a run to this point takes at normal speed. */
	timeTo({ x, y }: Point) {
		return (Math.hypot(x - this.x, y - this.y) / Role.FRIGHT_MOVE_SPEED) * 1000;
	}

	/**
	 * Runs to a point. A new run replaces the last one. After its arrival, the figure runs on the spot until another
	 * animation is played.
	 */
	moveTo(to: Point, milliseconds = this.timeTo(to), arrived?: Arrived) {
		return this.#run(TweenLite, to, milliseconds * Global.playSpeed, Global.playSpeed, arrived);
	}

	/** Runs to its target. The faster the battle, the less time it takes. */
	moveToAttack(to: Point, milliseconds = this.timeTo(to), arrived?: Arrived) {
		return this.#run(Tween, to, milliseconds / Global.playSpeed, Math.min(Global.playSpeed, FASTEST_CHARGE), arrived);
	}

	stopMove() {
		this.#move?.stop();
	}

	/** Returns the animation in which the figure rests between others. If undefined, the figure keeps its last pose. */
	protected restingAction(): string | undefined {
		return Action.STAND;
	}

	protected pathOf(body: string) {
		return `Prefab/HeroPrefab/${body}`;
	}

	protected override onloadOver(art: Node) {
		this.gray = this.#gray;
		this.paused = this.#paused;
		const config = art.getComponent(RolePreConfig);
		if (!config) return;
		for (const measure of ["roleHeight", "roleWidth", "attackOffsetX"] as const)
			this[measure] = config[measure] * this.scaleSize;
	}

	protected override onEndEvent() {
		if (!this.actionLoop) this.play(this.restingAction() ?? "", true, Global.playSpeed);
	}

	protected override showPlaceholder() {
		const art = assign(new Node("missing"), { anchorY: 0 });
		art.box = { width: PLACEHOLDER.side, height: PLACEHOLDER.side };
		art.addComponent(Sprite, { sizeMode: "contain", path: PLACEHOLDER.path });
		return art;
	}

	#run(kind: typeof Tween, { x, y }: Point, milliseconds: number, legSpeed: number, arrived?: Arrived) {
		if (this.action !== Action.RUN) this.play(Action.RUN, true, legSpeed);
		this.stopMove();
		this.#move = kind.to<Node>(this, { x, y }, milliseconds, null, arrived);
		return this.#move;
	}
}
