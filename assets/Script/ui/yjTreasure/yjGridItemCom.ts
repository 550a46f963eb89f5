import { assign, Node, ProgressBar, Sprite, Tween, View } from "#engine";
import { Slab } from "../../configs/RelicDefine";
import { Script } from "../../core/Script";
import type { YjGridDataNet } from "../../net/NetData";
import { StandCom } from "./StandCom";
import { slabLook } from "./slabs";
import { sumOf } from "./teamRow";

const CARVINGS = 4;
const HALF_TURN = 130;
const LIFT = 22;

export interface SlabState {
	/** What is under the slab. Undefined while the slab is closed. */
	under?: YjGridDataNet;
	canTurn: boolean;
}

/** A slab on the board of the relics. The player turns it over to see what is under it. */
export class yjGridItemCom extends View({
	stone: Node,
	face: Sprite,
	reach: Node,
	shine: Node,
	dust: Node,
	find: Node,
	picture: Sprite,
	guard: StandCom,
	life: ProgressBar,
}) {
	#state: SlabState = { canTurn: false };
	#motion?: Script;
	#isTurning = false;

	get kind() {
		return this.#state.under?.type;
	}

	/**
	 * Without `delay`, draws the new state at once. With it, changes are animated: a slab that was opened or closed
	 * turns over after `delay` milliseconds.
	 */
	show(state: SlabState, delay?: number) {
		const old = this.kind;
		this.#state = state;
		if (delay === undefined) this.#motion?.cancel();
		else if (!old !== !this.kind) return this.turnOver(delay);
		if (this.#isTurning) return;
		this.#draw();
		if (delay !== undefined && old !== this.kind) this.#move((script) => this.#pop(script));
	}

	turnOver(delay: number) {
		this.#move(async (script) => {
			const { stone } = this;
			this.#isTurning = true;
			await script.wait(delay);
			this.find.scale = 0;
			await script.tween(Tween.to(stone, { scaleY: 0, scaleX: 1.12, y: LIFT }, HALF_TURN, "quadIn"));
			this.#isTurning = false;
			this.#draw();
			await script.tween(Tween.to(stone, { scaleY: 1, scaleX: 1, y: 0 }, HALF_TURN, "quadOut"));
			if (this.kind) await this.#pop(script);
		});
	}

	/** Shakes the slab to show that it probably can't be turned yet. */
	rattle() {
		if (!this.#motion?.running) this.#move((script) => script.tween(Tween.yoyo(this.stone, { angle: 5 }, 45, 3)));
	}

	async #pop(script: Script) {
		assign(this.dust, { active: true, scale: 0.5, opacity: 255 });
		this.find.scale = 0;
		script.branch((puff) => puff.tween(Tween.to(this.dust, { scale: 1.5, opacity: 0 }, 380, "quadOut")));
		await script.tween(Tween.to(this.find, { scale: 1 }, 380, "backOut"));
	}

	#move(body: (script: Script) => Promise<unknown>) {
		this.#motion?.cancel();
		this.#motion = Script.run(this, async (script) => {
			script.own(() => {
				this.#isTurning = this.dust.active = false;
				assign(this.stone, { scale: 1, angle: 0, y: 0 });
				this.find.scale = 1;
			});
			await body(script);
		});
	}

	#draw() {
		const { under, canTurn } = this.#state;
		const { picture } = under ? slabLook(under.type) : {};
		const foes = under?.monster ?? [];
		const carving = (this.node.parent?.children.indexOf(this.node) ?? 0) * 1.4;
		const closed = `${canTurn ? "slab" : "dim"}${Math.floor(carving) % CARVINGS}`;
		this.face.path = `image/relic/${!under ? closed : under.type === Slab.guard ? "lair" : "floor"}`;
		this.reach.active = canTurn;
		this.shine.active = this.picture.node.active = !!picture;
		if (picture) this.picture.path = picture;
		this.guard.show(foes[0]?.heroSimple.body);
		this.life.node.active = foes.length > 0;
		if (foes.length > 0) this.life.progress = sumOf(foes, "hp") / sumOf(foes, "hpMax");
	}
}
