import { RequestTracker } from "../../core/RequestTracker";
import { PanelManager } from "../../manager/PanelManager";
import { CenterBroadcast } from "../../ui/Tips/CenterBroadcast";
import { RelicData } from "../../ui/yjTreasure/RelicData";
import { yjtTreasureManage } from "../../ui/yjTreasure/yjtTreasureManage";
import { AttrText } from "../../utils/AttrText";
import { Countdown } from "../../utils/Countdown";
import type { Handlers } from "../MsgHandler";

/** Opens the window for what is under the touched slab. Only the answer says for sure what that is. */
function reveal(
	window: "yjTanxianPanel" | "yjTreasureDationePane" | `yjTreasure${"Box" | "Datithree" | "Lianjin"}Panel`,
	content: Parameters<typeof RelicData.set>[0],
) {
	const touch = RequestTracker.latestDone("CG_YJTREASURE_TOUCH_GRID");
	RelicData.set(content);
	if (touch && PanelManager.isInSight("yjTreasureMapPanel"))
		PanelManager.show(window, { slab: Number(touch.values[0]) });
}

const sold = (id: number) => RelicData.markSold(id);

export const YjTreasureHandler: Handlers = {
	GC_YJTREASURE_QUERY(seconds, floor, team, fightsLeft, slabs, kills, potions, dice, shopDot) {
		const reset = Countdown.in(seconds);
		RelicData.set({ reset, floor, team, fightsLeft, kills, dice, hasNewWares: !!shopDot, slabs: [] });
		RelicData.setSlabs(slabs);
		for (const { yaojiType, canUse } of potions) RelicData.setPotions(yaojiType, canUse);
		yjtTreasureManage.onState();
	},
	GC_YJTREASURE_SAVE_QUERY: () => PanelManager.isInSight("yjTreasurePanel") && yjtTreasureManage.enter(),
	GC_YJTREASURE_OUT: () => yjtTreasureManage.onOut(),
	GC_YJTREASURE_GETITEMS: (haul) => RelicData.set({ haul }),
	GC_YJTREASURE_OPENGRIDS: (slabs) => RelicData.turn(slabs),
	GC_YJTREASURE_GRIDS_CHANGE: (slab) => RelicData.setSlabs([slab]),
	GC_YJTREASURE_GET_ITEM(items) {
		const { cast } = RelicData;
		// The dice panel shows the gold itself, after the die has stopped.
		if (cast && !cast.gold && PanelManager.isOpened("yjTreasureLianjinPanel")) cast.gold = items[0];
		else PanelManager.openRewardComPanel(items);
	},

	GC_YJTREASURE_UPDATE_FIGHT: (place) => RelicData.toggleBench(place),
	GC_YJTREASURE_YAOJI_ADD: ({ yaojiType, canUse }) => RelicData.setPotions(yaojiType, canUse),
	GC_YJTREASURE_USE_YAOJI(kind, hero, left) {
		RelicData.team = RelicData.team.map((one) => (one.heroSimple.uuid === hero.heroSimple.uuid ? hero : one));
		RelicData.setPotions(kind, left);
	},
	GC_YJTREASURE_BUFF_GET: (attr) => CenterBroadcast.show(AttrText.gain(attr)),
	GC_YJTREASURE_BUFF_QUERY: (buffs) => RelicData.set({ blessings: buffs.map(({ attr }) => attr) }),
	GC_YJTREASURE_DABIAOREWARD_CHANGE: (kills) => RelicData.set({ kills }),
	GC_YJTREASURE_DABIAOREWARD_QUERY: (goals) => RelicData.set({ goals }),
	GC_YJTREASURE_BILLBOARD: (top, own) => RelicData.set({ ranks: { top, own } }),

	GC_YJTREASURE_BOXREWARD: (box) => reveal("yjTreasureBoxPanel", { box }),
	GC_YJTREASURE_BOXREWARD_OPEN: () => PanelManager.close("yjTreasureBoxPanel"),
	GC_YJTREASURE_QUESTION: (questions, prize, slab) =>
		reveal("yjTreasureDatithreePanel", { riddles: { slab, questions, prize } }),
	GC_YJTREASURE_QUESTION_SELECT: (slab, id, right) => RelicData.solve(slab, id, right),
	GC_YJTREASURE_SOUL: (_id, words, ...answers) => reveal("yjTreasureDationePane", { soul: { words, answers } }),
	GC_YJTREASURE_SOUL_SELECT(words, gift) {
		if (PanelManager.isInSight("yjTreasureDationePane")) RelicData.set({ soul: { words, gift } });
		else PanelManager.openRewardComPanel(gift);
	},
	GC_YJTREASURE_DICE_QUERY: (_slab, dice) => reveal("yjTreasureLianjinPanel", { dice }),
	GC_YJTREASURE_DICE_USE: (pips) => RelicData.set({ cast: { pips: Number(pips) } }),

	GC_YJTREASURE_TREASURESHOP: (wares) => reveal("yjTanxianPanel", { wares }),
	GC_YJTREASURE_ALLSHOP: (wares) => RelicData.set({ wares, hasNewWares: false }),
	GC_YJTREASURE_YJSHOPER: (ware, seconds) => RelicData.set({ bargain: { ware, next: Countdown.in(seconds) } }),
	GC_YJTREASURE_TREASURESHOP_BUY: sold,
	GC_YJTREASURE_ALLSHOP_BUY: sold,
	GC_YJTREASURE_YJSHOPER_BUY() {
		if (RelicData.bargain) RelicData.bargain.ware.isBuy = 1;
		RelicData.changed.emit();
	},
};
