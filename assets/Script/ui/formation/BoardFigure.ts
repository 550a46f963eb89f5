import { assign, clamp, Node, type Point, Sprite, Tween } from "#engine";
import type { HeroSimple } from "../../net/NetData";
import { Action } from "../../role/Action";
import { HpPanel } from "../../role/HpPanel";
import { Role } from "../../role/Role";

const SCALE = 0.66;
const REACH = { side: 56, below: 28, above: 145 };
/** In pixels, relative to the cell: the place from which a figure jumps in, and to which it jumps off. */
const OFF_BOARD = -150;
const LIFT = 34;
const IN_HAND = 1000;
const MAX_TILT = 14;

/** A hero on the board. When he jumps or is picked up, his picture rises, but not this node or his shadow. */
export class BoardFigure extends Node {
	cell = 0;
	readonly #shadow = this.addChild(new Node("shadow"));
	readonly #body = this.addChild(new Node("body"));
	readonly #role: Role;
	readonly #bar = this.#body.addChild(new HpPanel());

	constructor(readonly hero: HeroSimple) {
		super(String(hero.id));
		this.#shadow.addComponent(Sprite, { path: "image/com/board/shadow" });
		this.#role = this.#body.addChild(Role.of(hero.body, { side: -1, scale: SCALE, star: hero.star }));
		this.#bar.init(-1, hero.lv, hero.camp, !!hero.isGongMing);
		this.#bar.setHp(hero.hpMax > 0 ? hero.hp / hero.hpMax : 1, true);
		assign(this.#bar, { y: -24, zIndex: 1 });
	}

	isAt({ x, y }: Point) {
		return Math.abs(x - this.x) < REACH.side && y > this.y - REACH.below && y < this.y + REACH.above;
	}

	/** Lets the figure jump into its cell. The node is there from the start, so the player can drag it at once. */
	jumpIn(to: Point, delay: number) {
		Object.assign(this, { x: to.x, y: to.y, zIndex: -to.y, opacity: 0 });
		this.#shadow.x = this.#body.x = OFF_BOARD;
		this.#role.onResLoaderOver = () => {
			Tween.to<Node>(this, { opacity: 255 }, 120, null, () => this.#hop(Action.JUMP1, 0), delay);
		};
	}

	/** Moves to a cell, either from the player's finger or with a hop from another cell. */
	goTo(to: Point) {
		const isHeld = this.zIndex === IN_HAND;
		const time = isHeld ? 130 : 280;
		this.#still();
		this.zIndex = -to.y;
		Tween.to<Node>(this, { x: to.x, y: to.y }, time, "quadOut");
		const fall = () => Tween.to(this.#body, { x: 0, y: 0, angle: 0, scale: 1 }, 130, "quadIn", () => this.#land());
		if (isHeld) fall();
		else Tween.to(this.#body, { y: LIFT * 1.6 }, time - 130, "quadOut", fall);
	}

	pickUp() {
		this.#still();
		this.zIndex = IN_HAND;
		Tween.to(this.#body, { x: 0, y: LIFT, scale: 1.1 }, 140, "backOut");
	}

	/** The figure tilts as it moves, and is transparent where letting go would remove it. */
	carry({ x, y }: Point, isOverCell: boolean) {
		this.#body.angle = clamp(this.#body.angle * 0.7 + (this.x - x) * 0.25, -MAX_TILT, MAX_TILT);
		this.setPosition(x, y);
		this.opacity = isOverCell ? 255 : 150;
	}

	jumpOff() {
		const { opacity } = this;
		this.#still();
		this.opacity = opacity;
		this.#hop(Action.JUMP2, OFF_BOARD);
		Tween.to<Node>(this, { opacity: 0 }, 300, "quadIn", () => this.destroy());
	}

	/**
	 * Moves the figure sideways while it jumps. The jump's animation lifts the hero's picture, but not his health bar
	 * or his shadow.
	 */
	#hop(action: string, x: number) {
		const [start, over] = this.#role.jumpTimes(action, 0.1, 0.5);
		this.#role.play(action, false);
		for (const part of [this.#shadow, this.#body])
			Tween.to(part, { x }, (over - start) * 1000, null, null, start * 1000);
	}

	#land() {
		assign(this.#body, { scaleX: 1.12, scaleY: 0.86 });
		Tween.to(this.#body, { scaleX: 1, scaleY: 1 }, 260, "backOut");
	}

	#still() {
		this.#role.onResLoaderOver = undefined;
		Tween.clearAll(this);
		Tween.clearAll(this.#body);
		Tween.clearAll(this.#shadow);
		this.#shadow.x = 0;
		this.opacity = 255;
	}
}
