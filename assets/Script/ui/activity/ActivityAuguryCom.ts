import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { PanelId } from "../../configs/PanelDefine";
import { Script } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { ItemData, YunYingFuncNet } from "../../net/NetData";
import { spend } from "../bag/spend";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { eventDates } from "../event/eventTexts";
import type { Answer } from "../event/PageData";
import { itemIcon } from "../grid/GridData";
import { PrizeWheelCom } from "../prizeWheel/PrizeWheelCom";
import { ActivityData } from "./ActivityData";

/** A wheel of fortune: each spin costs a token. The reward is only shown when the wheel has stopped. */
export class ActivityAuguryCom extends View({
	wheel: PrizeWheelCom,
	spin: Node,
	ruleToken: Sprite,
	earnedToken: Sprite,
	heldToken: Sprite,
	held: Label,
	earned: Label,
	rule: Label,
	dates: Label,
	won: ItemRowCom,
	nothing: Node,
}) {
	#page?: { prizes: ItemData[]; won: ItemData[] };
	#show?: Script;

	override onEnable() {
		this.#show = undefined;
		ActivityData.hit = 0;
		this.watch(ActivityData.changed, () => ActivityData.hit > 0 && this.#play());
	}

	show(answer: Answer<"GC_ABS_ZHAN_BU_LUA_PAN_QUERY">, { id, startTime, endTime }: YunYingFuncNet) {
		const [token, prizes, [earned, weekly, perHero], won] = answer;
		this.#page = { prizes, won };
		for (const icon of [this.ruleToken, this.earnedToken, this.heldToken]) icon.path = itemIcon(token.icon);
		this.held.string = `${token.cnt}`;
		this.earned.string = `${earned}`;
		this.rule.string = LangManager.getLangArg("每名{1}枚，每周另送{2}枚", [perHero, weekly]);
		this.dates.string = eventDates(startTime, endTime);
		onClick(this.spin, () => this.#request(id, token.id));
		if (!this.#show && ActivityData.hit === 0) this.#drawPrizes(prizes, won);
	}

	onDivine() {
		PanelManager.open(PanelId.divination);
	}

	#drawPrizes(prizes: ItemData[], won: ItemData[]) {
		this.wheel.show(prizes.map((item, i) => ({ id: i + 1, item })));
		this.won.show(won);
		this.nothing.active = won.length === 0;
	}

	/** Pays a token for a spin. While the wheel turns, ends the animation instead. */
	#request(entry: number, token: number) {
		if (this.#show) return this.#show.finish();
		spend({ id: token, cnt: 1 }, () => Msg.CG_ABS_ZHAN_BU_LUA_PAN_GET(entry));
	}

	#play() {
		const { hit } = ActivityData;
		ActivityData.hit = 0;
		MySoundManager.playUISound("starReset");
		this.#show = Script.run(this, async (script) => {
			await this.wheel.spin(script, [hit]);
			this.#show = undefined;
			if (!this.#page) return;
			const { prizes, won } = this.#page;
			this.#drawPrizes(prizes, won);
			PanelManager.openRewardComPanel(prizes.slice(hit - 1, hit));
		});
	}
}
