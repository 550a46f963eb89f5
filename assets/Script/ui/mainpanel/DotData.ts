import { PanelId } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { store } from "../../core/Store";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { BagData } from "../bag/BagData";
import { ChatData } from "../chat/ChatData";
import { BannerData } from "./BannerData";
import { YunyingData } from "./YunyingData";

interface Row {
	/** The path of the dot's node in the navigation bar. The town's icons refer to their dots in `entries.ts`. */
	bar?: string;
	/** The dot is shown if the server has set a dot for one of these systems. */
	systems?: number[];
	/** Whether the dot is updated even if the server lists none of its systems. */
	alwaysUpdated?: true;
	/** The dot is shown if the server has set the dot of this system to exactly 1. */
	red?: number;
	/** The dot is shown if the icon of one of these panels in `YunyingData` has a dot. */
	panels?: number[];
	/** Decides whether the dot is shown. `isLit` is what `systems`, `red` and `panels` have decided. */
	rule?(isLit: boolean): boolean;
}

/** Whether the player hasn't opened this cross-server ranking yet. Only then does its icon have a red dot. */
const isUnseen = (race: number): boolean => !DotData.seenRaces.has(race);

const rows = {
	setChatHongDian: { red: System.chat, rule: (isLit): boolean => isLit || ChatData.unreadCount > 0 },
	setZhanBaoHongDian: { red: System.reports },
	setRankHongDian: { red: System.rankings },
	setEmailHongDian: { red: System.mail },
	setFriendHongDian: { red: System.friends },
	setTaskHongDian: { systems: [System.tasks, System.taskTrials], alwaysUpdated: true },
	setZhaoHuanHongDian: {
		systems: [System.summon, System.fateSummon],
		alwaysUpdated: true,
	},
	setXunXingHongDian: { systems: [System.divination] },
	setShopHongDian: { systems: [System.shop] },
	setDuanZaoHongDian: {},
	setJingJiHongDian: {
		systems: [System.arena],
		rule: (isLit): boolean => (isLit || DotData.zhanshenDot) && RoleSystemDefiine.isOpen(System.arena, false),
	},
	setGuildWarHongDian: { systems: [System.guildWar] },
	setHuoDongHongDian: {
		panels: [PanelId.activities],
		rule: (isLit) =>
			YunyingData.has(PanelId.activities) && (isLit || !YunyingData.isOpenedChangZhu || YunyingData.hasActivityTabDot),
	},
	setFuLiHongDian: { panels: [PanelId.welfare] },
	setKaiFuHongDian: { panels: [PanelId.opening] },
	setLiBaoHongDian: {},
	setDaGongHongDian: { panels: [PanelId.workPass] },
	setTianTiHongDian: { red: System.ladder, panels: [PanelId.ladder] },
	setXianShiHongDian: { panels: [PanelId.cycle, PanelId.secondCycle] },
	setZorvaneChongZhiHongDian: { panels: [PanelId.crossRecharge], rule: () => isUnseen(PanelId.crossRecharge) },
	setZorvaneZhaoHuanHongDian: { panels: [PanelId.crossSummon], rule: () => isUnseen(PanelId.crossSummon) },

	setHeadHongdian: { bar: "heroHead/hongdian", systems: [System.looks] },
	setHeroHongdian: {
		bar: "cm_tab_YingXiong1/hongdian",
		systems: [System.heroes, System.heroBook],
		alwaysUpdated: true,
	},
	setBagHongdian: {
		bar: "cm_tab_CangKu1/hongdian",
		systems: [System.bag],
		rule: (isLit): boolean => isLit || BagData.hasCompleteFragment,
	},
	setChuJiHongdian: { bar: "cm_icon_ChuJi/hongdian", systems: [System.idle] },
	setMaoXianHongDian: {
		bar: "cm_tab_MaoXian1/hongdian",
		systems: [System.tower, System.trial, System.abyss, System.copies, System.relic, System.destiny, System.lair],
		alwaysUpdated: true,
	},
	setGongHuiHongDian: { bar: "cm_tab_GongHui1/hongdian", systems: [System.guild] },
	setBaoJuHongDian: { bar: "cm_tab_MoShen1/hongdian", systems: [System.seals, System.dragon], alwaysUpdated: true },
	setZuanShiHongdian: { bar: "zuanshi/hongdian", panels: [PanelId.diamondPacks, PanelId.storeRebates] },
	setJingBiHongdian: { bar: "tongqian/hongdian", systems: [System.gold] },
	setQQVipHongdian: { bar: "qqvip/hd", systems: [System.qqVip] },
	setQQGameHongdian: { bar: "qqgame/hd", systems: [System.qqHall] },
} satisfies Record<string, Row>;

export type Dot = keyof typeof rows;
const dots = Object.entries(rows) as [Dot, Row][];

function isDue({ systems = [], red = 0, panels = [], rule = (isLit) => isLit }: Row) {
	const onIcon = YunyingData.hongDianYunYingList.some((icon) => icon.red > 0 && panels.includes(icon.panelID));
	return rule(onIcon || RoleSystemDefiine.hasDot(...systems) || RoleSystemDefiine.isRed(red));
}

const setters = Object.fromEntries(dots.map(([dot]) => [dot, (isLit: boolean) => DotData.set(dot, isLit)])) as Record<
	Dot,
	(isLit: boolean) => void
>;

/**
 * The red dots of the town and the navigation bar. New data from the server can overwrite a dot that the client has
 * set.
 */
export const DotData = store(() => ({
	...setters,
	lit: new Set<Dot>(),
	/**
	 * Whether the war-god hall has a red dot. The dot disappears when the player enters the hall from the arena's
	 * screen.
	 */
	zhanshenDot: true,
	/** The panel ids of the cross-server rankings that the player has opened. */
	seenRaces: new Set<number>(),
	isnewHerodot: false,
	/** Whether an icon in `YunyingData` has a dot, as of the last call of `set`. */
	isYydot: false,

	/** Whether the town's tab has a red dot. */
	get isCityLit(): boolean {
		const isOnEntry = this.lit.has("setHuoDongHongDian") || this.lit.has("setJingJiHongDian");
		return this.isYydot || isOnEntry || BannerData.isRed || RoleSystemDefiine.isSystemdot || this.isnewHerodot;
	},

	/** Whether an entry of the town has a red dot. Without a `dot`, this depends on its `system` and `panel`. */
	isOn({ dot, system, panel }: { dot?: Dot; system?: System; panel?: number }): boolean {
		return dot ? this.lit.has(dot) : isDue({ systems: system && [system], panels: panel ? [panel] : [] });
	},

	/** For each dot with a `bar`: that path, and whether the dot is shown. */
	get onBar(): [path: string, isLit: boolean][] {
		return dots.flatMap(([dot, { bar }]) => (bar ? [[bar, this.lit.has(dot)]] : []));
	},

	set(dot: Dot, isLit: boolean): void {
		if (isLit) this.lit.add(dot);
		else this.lit.delete(dot);
		// Also change the dot in the icon's data, because `isYydot` and later updates are computed from it.
		if (dot === "setHuoDongHongDian")
			for (const icon of YunyingData.hongDianYunYingList)
				if (icon.panelID === PanelId.activities) icon.red = Number(isLit);
		this.isYydot = YunyingData.hongDianYunYingList.some((icon) => icon.red > 0);
		this.changed.emit();
	},

	showHongDian(): void {
		if (!RoleSystemDefiine.isOpen(System.throne, false)) this.zhanshenDot = false;
		for (const [dot, row] of dots)
			if (row.red || row.alwaysUpdated || row.systems?.some((id) => RoleSystemDefiine.getRolesystem(id)))
				this.set(dot, isDue(row));
	},

	showBagHongDian(): void {
		this.set("setBagHongdian", isDue(rows.setBagHongdian));
	},

	seeRace(panel: number): void {
		this.seenRaces.add(panel);
		this.showYunYingHongDian();
	},

	showYunYingHongDian(): void {
		if (YunyingData.hongDianYunYingList.length === 0) return;
		for (const [dot, row] of dots) if (row.panels) this.set(dot, isDue(row));
	},
}));
