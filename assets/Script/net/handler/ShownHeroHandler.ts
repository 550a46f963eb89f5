import { PanelManager } from "../../manager/PanelManager";
import { HeroListControl } from "../../ui/HeroListPanel/HeroListControl";
import { type HeroAnswers, HeroControl } from "../../ui/HeroPanel/HeroControl";
import { toast } from "../../ui/Tips/toast";
import type { Handlers } from "../MsgHandler";
import { FuwenMsg } from "../NetData";

/**
 * Creates a handler for an answer that begins with a hero's id and bag index. The answer is ignored if another hero is
 * shown now.
 */
const ofShown =
	<Values extends unknown[]>(fields: (...values: Values) => Partial<HeroAnswers>, then?: () => void) =>
	(id: number, index: number, ...values: Values) => {
		if (!HeroControl.isShown(id, index)) return;
		HeroControl.take(fields(...values));
		then?.();
	};

const equipmentBut = (slot: number) => HeroControl.equipList.filter(({ subType }) => subType !== slot);
const runesBut = (slot: number) => HeroControl.fuwens.filter(({ pos }) => pos !== slot);
const closeEquipmentPicker = () => PanelManager.close("HeroEquipChangePanel");

function showBreakthrough() {
	PanelManager.close("HeroUpLvPanel");
	if (HeroControl.beforeUpgrade) PanelManager.show("HeroBreakthroughPanel");
}

export function confirmLock(state: number, _id: number, index: number) {
	if (HeroControl.locking !== index) return;
	HeroControl.locking = 0;
	toast(state ? "英雄锁定成功" : "英雄解锁成功");
}

/** Handles the answers about the hero on the hero screen. */
export const ShownHeroHandler: Handlers = {
	GC_HERO_BAG_STATIC: (record) => HeroControl.GC_HERO_BAG_STATIC(record),
	GC_HERO_BAG_DYNAMIC(index, dynamicData, ...flags) {
		const { id, lv, quality, star, zhandouli } = dynamicData;
		HeroListControl.updateFields(id, index, { lv, quality, star, zhandouli });
		if (!HeroControl.isShown(id, index)) return;
		const [levelUp, upgrade, equipment, upStar] = flags.map(Boolean);
		HeroControl.take({ dynamicData, dots: { levelUp, upgrade, equipment, upStar } });
	},

	GC_HERO_UPGRADE_QUERY: ofShown(
		(heroUpgadeData) => ({ heroUpgadeData, beforeUpgrade: HeroControl.dynamicData }),
		() => HeroControl.beforeUpgrade && PanelManager.show("HeroUpLvPanel"),
	),
	GC_HERO_UPGRADE_DO: ofShown(() => ({}), showBreakthrough),
	GC_HERO_RESET_QUERY: ofShown((diamonds, lv, quality, items) => ({ resetOffer: { diamonds, lv, quality, items } })),
	GC_HERO_RESET(_id, _index, items) {
		PanelManager.close("HeroResetPanel");
		PanelManager.openRewardComPanel(items);
		toast("重置成功");
	},

	GC_HERO_EQUIP_QUERY: ofShown((equipList, lockFuwen, fuwens, equipDot, fuwenDot) => {
		return { equipList, lockFuwen, fuwens, equipDot, fuwenDot };
	}),
	GC_HERO_EQUIP_PUTON: ofShown(
		(piece) => ({ equipList: [...equipmentBut(piece.subType), piece] }),
		closeEquipmentPicker,
	),
	GC_HERO_EQUIP_PUTOFF: ofShown((slot) => ({ equipList: equipmentBut(slot) }), closeEquipmentPicker),
	GC_FUWEN_PUTON: ofShown(
		(pos, fuwen) => ({ fuwens: [...runesBut(pos), FuwenMsg.of({ pos, fuwen })] }),
		() => PanelManager.close("SelectFuwenPanel"),
	),
	GC_FUWEN_PUTOFF: ofShown((pos) => ({ fuwens: runesBut(pos) })),
	GC_FUWEN_UNLOCK_GRID: (state, pos) =>
		HeroControl.take({ lockFuwen: HeroControl.lockFuwen?.map((old, at) => (at === pos - 1 ? state : old)) }),

	GC_HERO_JUEXING_DO(id, index, old, raised, _allSkills, skills, returned, before, after) {
		const { given } = HeroControl;
		const caps = { before, after };
		HeroListControl.updateFields(id, index, raised.simpleData);
		if (HeroControl.isShown(id, index))
			PanelManager.show("HeroUpgradeStarPanel", { old, raised, given, skills, returned, caps });
	},
	GC_HERO_JUEXING_QUERY(currUpStarData) {
		if (HeroControl.isShown(currUpStarData.id, currUpStarData.index)) HeroControl.take({ currUpStarData });
	},
};
