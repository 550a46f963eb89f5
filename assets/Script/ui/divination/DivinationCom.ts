import { assign, Label, Node, ProgressBar, Skeleton, Tween, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import type { Script } from "../../core/Script";
import { TouchHistory } from "../../core/TouchHistory";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { type CardInfo, HeroBookMsg } from "../../net/NetData";
import { PriceCom } from "../bag/PriceCom";
import { fly } from "../component/fly";
import { itemIcon } from "../grid/GridData";
import { HeroBookItemCom } from "../HeroListPanel/HeroBookItemCom";
import { equalsOf, SET, type Table } from "./DivinationData";
import { HAND_SCALE, HandCom } from "./HandCom";

const TOP_STAR = 5;
const MEETING = { x: 0, y: 50 };

export const clay = (cnt: number) => ({ id: ItemId.clay, cnt });
export const refundOf = ({ price }: CardInfo) => Math.floor(price / 2);

/** The view of the divination screen: the cards for sale, the player's cards, and their animations. */
export class DivinationCom extends View({
	offers: [Node],
	hand: HandCom,
	deck: Node,
	burst: Skeleton,
	level: Label,
	progress: ProgressBar,
	spent: Label,
	odds: [Node],
	btnDeal: PriceCom,
	freeDeals: Label,
	btnSell: Node,
	btnWheel: Node,
	clayCounter: Node,
}) {
	/**
	 * For each place on the table, the id of the hero whose card was last turned up there. Undefined while the card is
	 * face down.
	 */
	readonly #lying: (number | undefined)[] = [];

	show(table: Table, picked?: CardInfo) {
		const { odds, level, spent, nextLevelAt, dealPrice, freeDeals } = table;
		this.#showOffers(table);
		this.hand.show(table.hand, picked);
		this.level.string = `Lv.${level}`;
		this.progress.progress = nextLevelAt ? spent / nextLevelAt : 1;
		this.spent.string = nextLevelAt ? `${spent}/${nextLevelAt}` : LangManager.getLang("已满级");
		for (const [at, row] of this.odds.entries()) row.get("value", Label).string = `${odds.at(at) ?? 0}%`;
		this.btnDeal.price = clay(freeDeals > 0 ? 0 : dealPrice);
		this.btnDeal.node.get("hongdian").active = freeDeals > 0;
		this.freeDeals.string = LangManager.getLangArg("今日免费：{1}次", [freeDeals]);
		this.btnSell.active = !!picked;
		if (picked) this.btnSell.get("num", Label).string = `+${refundOf(picked)}`;
	}

	/** The cards fly from the deck to their places, and turn over. */
	layOut(script: Script, offer: readonly CardInfo[]) {
		const dealOne =
			({ index, heroInfo }: CardInfo, turn: number) =>
			async (dealing: Script) => {
				const [place, card] = [this.offers[index - 1], this.#cardAt(index)];
				const marks = assign(place.get("marks"), { opacity: 0 });
				this.#lying[index - 1] = undefined;
				card.showBack();
				assign(card.node, { ...place.fromStage(this.deck.toStage(this.deck.middle)), scale: 0.5, opacity: 0 });
				await dealing.wait(60 * turn);
				card.node.opacity = 255;
				await dealing.tween(Tween.to(card.node, { x: 0, y: 0, scale: 1 }, 240, "cubicOut"));
				MySoundManager.playUISound(heroInfo.star >= TOP_STAR ? "ding" : "comboFlip", { restart: true });
				await dealing.tween(Tween.to(card.node, { scaleX: 0 }, 80, "quadIn"));
				this.#turnUp(index, heroInfo);
				marks.opacity = 255;
				await dealing.tween(Tween.to(card.node, { scaleX: 1 }, 140, "backOut"));
			};
		return script.all(...offer.filter(({ index }) => index - 1 in this.offers).map(dealOne));
	}

	takeIn(script: Script, card: CardInfo) {
		MySoundManager.playUISound("equip");
		return this.#move(script, this.#lift(card), this.hand.nextPlace, HAND_SCALE, 260);
	}

	/** Animation for a complete set: the three equal cards line up side by side, then merge into one. */
	async unite(script: Script, card: CardInfo) {
		const nodes = [...this.hand.nodesOf(({ heroInfo }) => heroInfo.id === card.heroInfo.id), this.#lift(card)];
		const moveAll = (spread: number, scale: number, time: number) =>
			script.all(
				...nodes.map((node, at) => (one: Script) => {
					const x = spread * ([-1, 1, 0].at(at) ?? 0);
					return this.#move(one, node, { ...MEETING, x }, scale, time);
				}),
			);
		for (const place of this.offers)
			if (place !== this.offers[card.index - 1]) script.tween(Tween.to(place, { opacity: 0 }, 200));
		MySoundManager.playUISound("combo");
		await moveAll(200, 1.1, 380);
		await script.wait(220);
		await moveAll(0, 1.3, 180);
		MySoundManager.playUISound("comboEnd");
		this.burst.node.active = true;
		this.burst.play("animation");
		await script.wait(600);
	}

	async giveBack(script: Script, card: CardInfo) {
		const [node] = this.hand.nodesOf(({ index }) => index === card.index);
		if (!node) return;
		const picture = itemIcon(ItemId.clay);
		fly(this, { picture, from: node.toStage(node.middle), to: this.clayCounter, count: refundOf(card) });
		await script.tween(Tween.to(node, { scale: 0, opacity: 0 }, 220, "backIn"));
	}

	#showOffers({ offer, hand }: Table) {
		this.burst.node.active = false;
		for (const [at, place] of this.offers.entries()) {
			const card = offer.find(({ index }) => index === at + 1);
			const [marks, { node }] = [place.get("marks"), this.#cardAt(at + 1)];
			node.active = marks.active = !!card;
			assign(node, { x: 0, y: 0, scale: 1, opacity: 255 });
			place.opacity = marks.opacity = 255;
			if (!card) continue;
			const held = equalsOf(card, hand).length;
			if (this.#lying[at] !== card.heroInfo.id) this.#turnUp(card.index, card.heroInfo);
			place.get("price", PriceCom).price = clay(card.price);
			place.get("shine").active = held === SET - 1 || card.heroInfo.star >= TOP_STAR;
			place.get("held").active = held > 0;
			place.get("held/label", Label).string =
				held === SET - 1 ? LangManager.getLang("可合成") : LangManager.getLangArg("已有{1}张", [held]);
		}
	}

	#turnUp(index: number, heros: CardInfo["heroInfo"]) {
		this.#lying[index - 1] = heros.id;
		this.#cardAt(index).show(HeroBookMsg.of({ heros }));
		TouchHistory.contentChanged(this.offers[index - 1]);
	}

	#cardAt(index: number) {
		return this.offers[index - 1].get("offered", HeroBookItemCom);
	}

	#lift({ index }: CardInfo) {
		this.offers[index - 1].get("marks").active = false;
		return this.#cardAt(index).node;
	}

	/** Moves a card to `to`, a position inside `hand`. */
	#move(script: Script, node: Node, to: typeof MEETING, scale: number, time: number) {
		const end = node.parent?.fromStage(this.hand.node.toStage(to));
		return script.tween(Tween.to(node, { ...end, scale }, time, "cubicInOut"));
	}
}
