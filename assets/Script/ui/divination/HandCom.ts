import { assign, clamp, Input, type Node, type PointerInput, Tween, View } from "#engine";
import { Tap } from "../../core/Tap";
import { MySoundManager } from "../../manager/MySoundManager";
import { type CardInfo, HeroBookMsg } from "../../net/NetData";
import { HeroBookItemCom } from "../HeroListPanel/HeroBookItemCom";

export const HAND_SIZE = 7;
export const HAND_SCALE = 0.72;
const SPACING = 118;
const ROW_Y = -246;
const LIFT = 20;
/** In pixels. A smaller movement counts as a tap. */
const DRAG_FROM = 14;

export interface HandUse {
	isBusy(): boolean;
	onTap(card: CardInfo): void;
	onSorted(cards: CardInfo[]): void;
}

/** The cards that the player has bought. A tap selects a card, a drag moves it to another place. */
export class HandCom extends View({ cards: [HeroBookItemCom] }) {
	use?: HandUse;
	#held: readonly CardInfo[] = [];
	#drag?: { from: number; to: number };

	static placeOf = (at: number) => ({ x: (at - (HAND_SIZE - 1) / 2) * SPACING, y: ROW_Y });

	override start() {
		for (const [at, { node }] of this.cards.entries()) {
			node.on("touchmove", (touch) => this.#follow(at, touch));
			node.on("touchcancel", () => Tap.run(node, () => this.#drop()));
			node.on("touchend", () => Tap.run(node, () => (this.#drag ? this.#drop() : this.use?.onTap(this.#held[at]))));
		}
	}

	show(held: readonly CardInfo[], picked?: CardInfo) {
		const before = this.#held;
		this.#held = held;
		this.#drag = undefined;
		for (const [at, card] of this.cards.entries()) {
			const { x, y } = HandCom.placeOf(at);
			Tween.clearAll(card.node);
			card.node.active = at < held.length;
			if (!card.node.active) continue;
			assign(card.node, {
				x,
				y: held[at] === picked ? y + LIFT : y,
				scale: HAND_SCALE,
				opacity: 255,
				zIndex: 0,
			});
			card.node.get("picked").active = held[at] === picked;
			if (held[at] !== before[at]) card.show(HeroBookMsg.of({ heros: held[at].heroInfo }));
		}
	}

	nodesOf(isMeant: (card: CardInfo) => boolean): Node[] {
		return this.#held.flatMap((card, at) => (isMeant(card) ? (this.cards.at(at)?.node ?? []) : []));
	}

	get nextPlace() {
		return HandCom.placeOf(this.#held.length);
	}

	#follow(from: number, { location, startLocation }: PointerInput) {
		const way = location.x - startLocation.x;
		if (!this.#drag && (Math.abs(way) < DRAG_FROM || this.use?.isBusy())) return;
		Input.takeOver(this.cards[from].node);
		const last = this.#held.length - 1;
		const x = clamp(HandCom.placeOf(from).x + way, HandCom.placeOf(0).x, HandCom.placeOf(last).x);
		const to = Math.round((x - HandCom.placeOf(0).x) / SPACING);
		assign(this.cards[from].node, { x, y: ROW_Y + LIFT, zIndex: 1 });
		if (to === this.#drag?.to) return;
		this.#drag = { from, to };
		for (const [place, at] of this.#order(from, to).entries())
			if (at !== from) Tween.to(this.cards[at].node, HandCom.placeOf(place), 120, "quadOut", null, 0, true);
	}

	#drop() {
		if (!this.#drag) return;
		const { from, to } = this.#drag;
		const sorted = this.#order(from, to).map((at) => this.#held[at]);
		MySoundManager.playUISound("comboFlip");
		this.show(sorted);
		this.use?.onSorted(sorted);
	}

	#order(from: number, to: number) {
		return [...this.#held.keys()].toSpliced(from, 1).toSpliced(to, 0, from);
	}
}
