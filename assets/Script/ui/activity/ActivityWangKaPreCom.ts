import { Label, Node, ProgressBar, Sprite, Tween, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { Script } from "../../core/Script";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { YunYingFuncNet } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { fly } from "../component/fly";
import type { Answer } from "../event/PageData";
import { PayButtonCom } from "../event/PayButtonCom";
import { itemIcon } from "../grid/GridData";
import { RewardButtonCom } from "../kit/RewardButtonCom";

/** An album for a year: the player collects one card a day. Today's card is face down until he has collected it. */
export class ActivityWangKaPreCom extends View({
	card: Node,
	face: Node,
	prize: Sprite,
	prizeCount: Label,
	number: Label,
	album: ProgressBar,
	collected: Label,
	pending: ItemRowCom,
	nothing: Node,
	unlocks: ItemRowCom,
	collect: Node,
	tomorrow: Node,
	preview: Node,
	buy: PayButtonCom,
	reward: RewardButtonCom,
}) {
	#collected?: number;
	#turning?: Script;

	override onEnable() {
		this.#collected = undefined;
		this.card.scaleX = 1;
	}

	show(answer: Answer<"GC_ABS_365CARD_QUERY">, { id }: YunYingFuncNet) {
		const [cards, gift, pending, all, collected, claimed, [todays], canCollect, isBought] = answer;
		const isNew = this.#collected !== undefined && collected > this.#collected;
		if (isNew) this.playAnim();
		else if (canCollect || this.#collected === undefined) this.face.active = !canCollect;
		this.#collected = collected;
		this.prize.path = todays ? itemIcon(todays.icon) : "";
		this.prizeCount.string = todays ? `×${todays.cnt}` : "";
		this.number.string = `${collected}`;
		this.album.progress = collected / cards;
		this.collected.string = `${collected}/${cards}`;
		this.pending.show(pending);
		this.nothing.active = pending.length === 0;
		this.unlocks.show(gift.item, (cell) => (cell.grey = isBought > 0));
		this.collect.active = canCollect > 0;
		this.tomorrow.active = !canCollect && collected < cards;
		this.buy.show(gift.buyMsg[0], isBought > 0);
		const goal = { isReached: isBought > 0 && pending.length > 0, isClaimed: claimed > 0 && pending.length === 0 };
		this.reward.show(goal, { claim: () => claim(id) }, { notYet: isBought ? "领取" : "待激活" });
		const collect = () => canCollect > 0 && Msg.CG_ABS_365CARD_DRAW(id);
		for (const node of [this.collect, this.card]) onClick(node, collect);
		onClick(this.preview, () => PanelManager.show("ActivityWangKaRewordPreviewPre", { items: all }));
	}

	/** Flips the card, then its prize flies to the album. */
	playAnim() {
		this.#turning?.cancel();
		this.#turning = Script.run(this, async (script) => {
			MySoundManager.playUISound("comboFlip");
			for (const [turn, time] of [110, 140, 220].entries()) {
				await script.tween(Tween.to(this.card, { scaleX: 0 }, time, "quadIn"));
				this.face.active = turn % 2 === 0 && !this.collect.active;
				await script.tween(Tween.to(this.card, { scaleX: 1 }, time, "backOut"));
			}
			const onArrive = () => MySoundManager.playUISound("ding");
			await script.join(fly(script, { picture: this.prize.path, from: this.card, to: this.album.node, onArrive }));
		});
	}
}

function claim(entry: number) {
	PanelManager.preset("RewardCommonPanel", { WangKaAnim: true });
	Msg.CG_ABS_365CARD_GET(entry);
}
