import { Node, type Point, Sprite, Tween, TweenLite } from "#engine";
import { RolePreConfig } from "../configs/RolePreConfig";
import type { VoiceKind } from "../configs/SoundDefine";
import { DisplayUtils } from "../core/display/DisplayUtils";
import { Global } from "../Global";
import { MySoundManager } from "../manager/MySoundManager";
import { Action } from "./Action";
import { GameUnit } from "./GameUnit";

/** Faster legs only flicker. */
const FASTEST_CHARGE = 1.35;
const BLINK = 180;
const FLAT = { width: 1.1, height: 0.85, holds: 50, lasts: 160 };
const PLACEHOLDER = { path: "image/icon/teddy-bear", side: 180 };

/** Names that a skill's configuration must not use, what plays instead, and the complaint. */
const misnamed = new Map([
	["skill", [Action.SKILL1, "策划配置的战斗技能错误,没有skill的动作,提醒策划改一下 "]],
	["attack1", [Action.ATTACT, "无效的角色动作attack1"]],
]);

type Arrived = (() => void) | null;

/** A hero's animated figure. It stands on the node's origin, and comes to rest after every single play. */
export class Role extends GameUnit {
	/** Map pixels a second. */
	static readonly FRIGHT_MOVE_SPEED = 1800;

	/** Its measures at its `scaleSize`, once the art is there. */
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

	/** A figure that is loading its body. */
	static of<Unit extends Role>(
		this: new (
			name: string,
		) => Unit,
		body: number | string,
		{ side = 1, scale = 1, star = 0 } = {},
	) {
		return Object.assign(new this("Role"), { scaleSize: scale, side, star, body }) as Unit;
	}

	/** -1 is the player's side and looks right; 1, the foe's, looks left as the art does. Only the art is mirrored. */
	get side() {
		return this.#side;
	}
	set side(side: number) {
		this.#side = side;
		this.setScales(side || 1, 1);
	}

	/** Greys the art, and nothing that is attached to the unit. */
	get gray() {
		return this.#gray;
	}
	set gray(gray: boolean) {
		this.#gray = gray;
		if (this.preSp) this.preSp.grey = gray;
	}

	/** Holds the pose, whatever is played and at whatever speed. */
	get paused() {
		return this.#paused;
	}
	set paused(paused: boolean) {
		this.#paused = paused;
		if (this.skeleton) this.skeleton.paused = paused;
	}

	/** Who has fallen stays down, until `action` is written. */
	play(action: string, loop = true, speed = 1) {
		const [name = action, complaint] = misnamed.get(action) ?? [];
		if (complaint) console.error(complaint, this.bodyID);
		if (name && this.action !== Action.DEAD) this.playaction(name, loop, speed);
	}

	/** Pressed down by a blow, and up again. */
	flatten() {
		const art = this.preSp;
		if (!art) return;
		this.side = this.#side;
		const { scaleX, scaleY } = art;
		Object.assign(art, { scaleX: scaleX * FLAT.width, scaleY: scaleY * FLAT.height });
		Tween.to(art, { scaleX, scaleY }, FLAT.lasts, "backOut", null, FLAT.holds);
	}

	getAction() {
		return this.action;
	}

	speak(kind: VoiceKind) {
		MySoundManager.playHeroSound(this.bodyID, kind);
	}

	/** White for a moment: for who is hurt and cannot flinch. */
	blink() {
		if (!this.preSp) return;
		// Any whiter, and a row of blows would hide who is struck.
		this.preSp.flash = 0.5;
		Tween.to(this.preSp, { flash: 0 }, BLINK, "quadOut", null, 0, true);
	}

	/** Seconds from the animation's start to its event "…over"; -1 without one, 0 without art. */
	hasSkeactionTimeOver(name: string) {
		const events = this.skeleton?.data?.events(name);
		return events ? (events.find((event) => event.name === `${name}over`)?.time ?? -1) : 0;
	}

	/** The seconds after which a jump leaves the ground, and lands; the given ones where the art tells none. */
	jumpTimes(action: string, start: number, over: number) {
		const { skeleton } = this;
		const timeOf = (event: string) => skeleton && DisplayUtils.getSkeletonEventTime(skeleton, action, action + event);
		return [timeOf("start") || start, timeOf("over") || over] as const;
	}

	/** The milliseconds that it runs from here to there at single speed. */
	timeTo({ x, y }: Point) {
		return (Math.hypot(x - this.x, y - this.y) / Role.FRIGHT_MOVE_SPEED) * 1000;
	}

	/** Runs there in place of its last move, and runs on the spot until something else is played. */
	moveTo(to: Point, milliseconds = this.timeTo(to), arrived?: Arrived) {
		return this.#run(TweenLite, to, milliseconds * Global.playSpeed, Global.playSpeed, arrived);
	}

	/** The run to a strike: the faster the battle, the shorter. */
	moveToAttack(to: Point, milliseconds = this.timeTo(to), arrived?: Arrived) {
		return this.#run(Tween, to, milliseconds / Global.playSpeed, Math.min(Global.playSpeed, FASTEST_CHARGE), arrived);
	}

	stopMove() {
		this.#move?.stop();
	}

	/** What loops after a single play; nothing keeps the last pose. */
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
		const art = Object.assign(new Node("missing"), { anchorY: 0 });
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
