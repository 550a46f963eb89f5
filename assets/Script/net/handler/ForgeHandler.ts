/*
 * Turns server answers about equipment synthesis, salvage and runes into state on ForgeControl,
 * and opens the windows that show the goods. Query answers are mostly stored there for the panels
 * to read. The outcome of a forging goes through afterForging(), which sets the result at once and
 * delays the window.
 */
import { Owner } from "#engine";
import { REFINED_RUNE } from "../../configs/sharedNumbers";
import { PanelManager } from "../../manager/PanelManager";
import { ForgeControl, type ForgeResult } from "../../ui/ForgePanel/ForgeControl";
import { GridLogic } from "../../ui/grid/GridLogic";
import type { Handlers } from "../MsgHandler";
import type { FuWen, ItemData } from "../NetData";

/** In milliseconds. The result opens after this time, because its window would cover the strikes of the hammer. */
const BLOW_TIME = 700;
/**
 * Belongs to the module and not to a panel, so the delay isn't tied to the panel that started the
 * forging.
 */
const pending = new Owner();

/**
 * Sets the result at once and runs the callback 700 ms later. The callback must therefore check
 * for itself whether its screen is still wanted.
 */
function afterForging(result: ForgeResult, then: () => void) {
	ForgeControl.setResult(result);
	pending.after(BLOW_TIME, then);
}

const present = (goods: ItemData[], result: ForgeResult = "strike") =>
	afterForging(result, () => PanelManager.openRewardComPanel(goods));

/**
 * Builds a text for comparing skills by value. Skills 5 at level 2 and 7 at level 1 give "5 2,7
 * 1". The order counts: the same skills in another order give a different text.
 */
const skillsOf = ({ skills }: FuWen) => skills.map(({ skillID, lv }) => `${skillID} ${lv}`).join();

export const ForgeHandler: Handlers = {
	GC_EQUIP_HECHENG_QUERY(slot, equipList, oneKey, dots) {
		// An answer for a slot that is no longer selected is dropped, so it can't replace the
		// recipes of the current one.
		if (slot === ForgeControl.selectEquipType)
			ForgeControl.set({ recipes: { slot, equipList, oneKey }, slotDots: dots });
	},
	GC_EQUIP_HECHENG_DO: (product) => present([product]),
	GC_EQUIP_HECHENG_ONE_KEY_RETURN(products) {
		PanelManager.close("ForgeEquipSynthesisQueryPanel");
		present(products);
	},
	GC_EUQIP_HECHENG_LOG_QUERY: (equipLogs) =>
		PanelManager.showRequested("ForgeEquipSynthesisRecordPanel", { equipLogs }),

	GC_EQUIP_FEN_JIE_QUERY: (salvage) => ForgeControl.set({ salvage }),
	// This message brings no goods, so the window shows those of the last salvage query. They are
	// read now, before the delay, and a later query can't change them.
	GC_EQUIP_FEN_JIE_DO: () => present(ForgeControl.salvage),
	// An empty list leaves the rolled equipment undefined, but the price is still stored.
	GC_EQUIP_RAMDOM_QUERY: (_, [piece], price) => ForgeControl.set({ reset: { rolled: piece?.equip.at(0), price } }),

	GC_FUWEN_SMELT_VAL_QUERY: (smelt) => ForgeControl.set({ smelt }),
	GC_FUWEN_HECHENG_QUERY: (chance, gold, product, smelt, smeltNeed, promise, hint, lowest, highest) =>
		ForgeControl.set({ smelt, smeltNeed, merge: { chance, gold, product, promise, hint, lowest, highest } }),
	GC_FUWEN_HECHENG_SUCCESS: (rune) => present([rune]),
	GC_FUWEN_HECHENG_FAIL(gained, smelt, rune) {
		ForgeControl.set({ smelt, smeltGained: gained });
		present([rune], "fizzle");
	},
	GC_FUWEN_EXCHANGE_QUERY: (smeltPrize) => ForgeControl.set({ smeltPrize }),
	GC_FUWEN_EXCHANGE(prize) {
		PanelManager.close("LingliRewardPanel");
		PanelManager.openRewardComPanel([prize]);
	},

	GC_FUWEN_REFRESH_QUERY(now, rolled, price) {
		// A roll counts only if it has skills and they differ from the current ones. Otherwise
		// undefined is stored, which means that there is no roll to show.
		const isRolled = rolled.skills.length > 0 && skillsOf(rolled) !== skillsOf(now);
		ForgeControl.set({ recast: { now, rolled: isRolled ? rolled : undefined, price } });
	},
	GC_FUWEN_REFRESH_DO: (recastRune) => ForgeControl.set({ recastRune }),
	GC_FUWEN_RARE_SKILL_QUERY: (skillInfo) => ForgeControl.set({ skillInfo }),

	GC_FUWEN_ALL_LIST: (page, last) => ForgeControl.GC_FUWEN_ALL_LIST(page, last),
	GC_FUWEN_REFINE_PREVIEW_QUERY(previewData) {
		// This is the preview for an empty dialog. Ignore it if the player has chosen a rune since the request.
		if (!ForgeControl.refining) ForgeControl.set({ previewData });
	},
	GC_FUWEN_REFINE_QUERY: (...answer) => ForgeControl.GC_FUWEN_REFINE_QUERY(...answer),
	GC_FUWEN_REFINE_DO(rune) {
		ForgeControl.GC_FUWEN_REFINE_DO(rune);
		// A rune with this id is shown as a reward. For another id, the rune's tip opens after the
		// delay, if the refining panel is still open then.
		if (rune.id === REFINED_RUNE) return present([rune]);
		afterForging("strike", () => {
			if (PanelManager.isOpened("ForgeRuneRefinePanel")) PanelManager.openfuWenGridTip(GridLogic.create(rune), []);
		});
	},
};
