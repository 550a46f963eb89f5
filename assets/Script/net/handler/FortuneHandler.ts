import { PanelManager } from "../../manager/PanelManager";
import { DivinationData } from "../../ui/divination/DivinationData";
import { WheelData } from "../../ui/FindTreasurePanel/WheelData";
import { toast } from "../../ui/Tips/toast";
import type { Handlers } from "../MsgHandler";

/**
 * Returns the screen if it is visible. If the player has left it, the animation is skipped: the rewards are in his bag
 * already.
 */
const inSight = <Name extends "FindTreasurePanel" | "ZhanbuPre">(name: Name) =>
	PanelManager.isInSight(name) ? PanelManager.peek(name) : undefined;

export const ZhuanpanHandler: Handlers = {
	GC_ZHUANPAN_QUERY: (...answer) => WheelData.onSetData(...answer),
	GC_ZHUANPAN_GET_REWARD(_way, hits, extras, rewards) {
		const isAgain = WheelData.end() === "again";
		const screen = inSight("FindTreasurePanel");
		if (screen) screen.onGetReword(hits, extras, rewards, isAgain);
		else PanelManager.openRewardComPanel(rewards);
	},
};

export const ZhanbuHandler: Handlers = {
	GC_ZHANBU_QUERY(offer, hand, odds, level, spent, nextLevelAt, dealPrice, freeDeals) {
		DivinationData.set({ offer, hand, odds, level, spent, nextLevelAt, dealPrice, freeDeals });
		// Open the screen only on request, because the server also sends this message when the cards have changed, and
		// at 0:00.
		if (PanelManager.takeRequest("ZhanbuPre")) PanelManager.show("ZhanbuPre");
	},
	GC_ZHANBU_BUY_CARD(hasMadeHero) {
		const [screen, { traded: card }] = [inSight("ZhanbuPre"), DivinationData];
		if (card && screen) screen.onBought(card, hasMadeHero === 1);
		else if (card && hasMadeHero) PanelManager.openRewardComPanel([card.heroInfo]);
	},
	GC_ZHANBU_SELL_CARD() {
		if (DivinationData.traded) inSight("ZhanbuPre")?.onSold(DivinationData.traded);
	},
	GC_ZHANBU_LVUP: (_odds, level) => toast("占卜等级升到{1}级，看看新的概率吧！", [level]),
	GC_ZHANBU_HEART_HERO_QUERY(wishes, wishable) {
		if (PanelManager.takeRequest("xinyiPre") && inSight("ZhanbuPre"))
			PanelManager.show("xinyiPre", { wishes, wishable });
		else PanelManager.peek("xinyiPre")?.onAnswer();
	},
};
