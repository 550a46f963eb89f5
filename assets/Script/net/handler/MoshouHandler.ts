import { Queries } from "../../core/Queries";
import { PanelManager } from "../../manager/PanelManager";
import { toast } from "../../ui/Tips/toast";
import { DragonData, withUnlocked } from "../../ui/TreasurePanel/DragonData";
import { GuardDragonTab } from "../../ui/TreasurePanel/TreasureDefine";
import type { Handlers } from "../MsgHandler";

export const MoshouHandler: Handlers = {
	GC_MOSHOU_PREVIEW([dragon]) {
		if (!dragon) return toast("未获取到守护之龙ID");
		DragonData.set({ dragon });
		// Request the dragon's level for the other tabs, too, because the answer contains their red dots. The level tab
		// requests it itself.
		if (DragonData.tab !== GuardDragonTab.UpGrade) DragonData.requestLevel();
	},
	GC_MOSHOU_LVUP_QUERY: (level, _finery, reds) => DragonData.set({ level, reds }),
	GC_MOSHOU_LVUP_UP(moshouLv, lvAttrs, moshouLvUp) {
		// Mark the screen's data as fresh. Otherwise, the screen would request all of it again after each step while
		// the player holds the button.
		for (const page of ["GC_CHENGJIU_QUERY", "GC_MOSHOU_LVUP_QUERY"]) Queries.received(page);
		const { level } = DragonData.answers;
		if (!level) return;
		DragonData.set({ level: { ...level, moshouLv, lvAttrs, moshouLvUp } });
		if (moshouLv <= level.moshouLv || !PanelManager.isOpened("TreasurePanel")) return;
		PanelManager.show("DragonUpgradePanel", { level: moshouLv, oldAttrs: level.lvAttrs, newAttrs: lvAttrs });
		// Drop the data of the skills and the finery, because the new level may have unlocked the next step there.
		if (DragonData.tab === GuardDragonTab.UpGrade) DragonData.set({ skills: undefined, finery: undefined });
		DragonData.requestLevel();
	},
	GC_MOSHOU_SKILL_QUERY: (_id, skills, _max, reason, cost) =>
		DragonData.set({ skills: { list: withUnlocked(skills), reason, cost } }),
	GC_MOSHOU_JINGLIAN_QUERY: (_cap, now, next, cost, attrs) => DragonData.set({ finery: { now, next, cost, attrs } }),
	GC_MOSHOU_XILIAN_QUERY(parts, attrs, current) {
		if (parts.length > 0) DragonData.set({ baptism: { parts, attrs, current } });
	},
};
