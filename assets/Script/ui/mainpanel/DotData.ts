import { System } from "../../configs/SystemDefine";
import { store } from "../../core/Store";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { BagData } from "../bag/BagData";
import { BannerData } from "./BannerData";
import { YunyingData } from "./YunyingData";

interface Row {
	/** The path of its node below the main screen or the navigation bar. */
	main?: string;
	bar?: string;
	/** Any dot on one of these systems lights it. */
	systems?: number[];
	/** It goes out also when the server lists none of its systems. */
	isCounted?: true;
	/** A dot of exactly 1 on this system does. */
	red?: number;
	/** A dot on the operation icon of one of these panels does. */
	panels?: number[];
	/** Has the last word. */
	rule?(isLit: boolean): boolean;
}

const ACTIVITY_HUB = 3301;

/** A race has nothing to claim: its dot asks for a look. */
const isUnseen = (race: number): boolean => !DotData.seenRaces.has(race);

const rows = {
	setChatHongDian: { main: "msg/hongdian", red: System.chat },
	setZhanBaoHongDian: { main: "zhanbao/hongdian", red: System.reports },
	setRankHongDian: { main: "rank/hongdian", red: System.rankings },
	setEmailHongDian: { main: "email/hongdian", red: System.mail },
	setFriendHongDian: { main: "haoyou/hongdian", red: System.friends },
	setTaskHongDian: { main: "task/hongdian", systems: [System.tasks, System.taskTrials], isCounted: true },
	setZhaoHuanHongDian: {
		main: "zjm_btn_zhaohuan/hongdian",
		systems: [System.summon, System.fateSummon],
		isCounted: true,
	},
	setXunXingHongDian: { main: "zjm_btn_xunbao/hongdian", systems: [System.divination] },
	setShopHongDian: { main: "shop/hongdian", systems: [System.shop] },
	setDuanZaoHongDian: { main: "duanZao/hongdian" },
	setJingJiHongDian: {
		main: "zjm_btn_jingji/hongdian",
		systems: [System.arena],
		rule: (isLit): boolean => (isLit || DotData.zhanshenDot) && RoleSystemDefiine.isOpen(System.arena, false),
	},
	setGuildWarHongDian: { main: "zjm_icon_ghz/hongdian", systems: [System.guildWar] },
	setHuoDongHongDian: {
		main: "zjm_icon_huodong/hongdian",
		panels: [ACTIVITY_HUB],
		rule: (isLit) =>
			YunyingData.has(ACTIVITY_HUB) && (isLit || !YunyingData.isOpenedChangZhu || YunyingData.hasActivityTabDot),
	},
	setFuLiHongDian: { main: "zjm_icon_FuLi/hongdian", panels: [3501] },
	setKaiFuHongDian: { main: "zjm_icon_kaifu/hongdian", panels: [3601] },
	setLiBaoHongDian: { main: "zjm_icon_libao/hongdian" },
	setDaGongHongDian: { main: "zjm_icon_dagong/hongdian", panels: [3610] },
	setTianTiHongDian: { main: "zjm_icon_tianti/hongdian", red: System.ladder, panels: [3402] },
	setXianShiHongDian: { main: "zjm_icon_xianshihuodong/hongdian", panels: [7010, 7021] },
	setZorvaneChongZhiHongDian: { main: "zjm_icon_kuafuchongzhi/hongdian", panels: [7031], rule: () => isUnseen(7031) },
	setZorvaneZhaoHuanHongDian: { main: "zjm_icon_kuafuzhaohuan/hongdian", panels: [7041], rule: () => isUnseen(7041) },

	setHeadHongdian: { bar: "heroHead/hongdian", systems: [System.looks] },
	setHeroHongdian: { bar: "cm_tab_YingXiong1/hongdian", systems: [System.heroes, System.heroBook], isCounted: true },
	setBagHongdian: {
		bar: "cm_tab_CangKu1/hongdian",
		systems: [System.bag],
		rule: (isLit): boolean => isLit || BagData.hasCompleteFragment,
	},
	setChuJiHongdian: { bar: "cm_icon_ChuJi/hongdian", systems: [System.idle] },
	setMaoXianHongDian: {
		bar: "cm_tab_MaoXian1/hongdian",
		systems: [System.tower, System.trial, System.abyss, System.copies, System.relic, System.destiny, System.lair],
		isCounted: true,
	},
	setGongHuiHongDian: { bar: "cm_tab_GongHui1/hongdian", systems: [System.guild] },
	setBaoJuHongDian: { bar: "cm_tab_MoShen1/hongdian", systems: [System.seals, System.dragon], isCounted: true },
	setZuanShiHongdian: { bar: "zuanshi/hongdian", panels: [3101, 3106] },
	setJingBiHongdian: { bar: "tongqian/hongdian", systems: [System.gold] },
	setQQVipHongdian: { bar: "qqvip/hd", systems: [System.qqVip] },
	setQQGameHongdian: { bar: "qqgame/hd", systems: [System.qqHall] },
} satisfies Record<string, Row>;

type Dot = keyof typeof rows;
const dots = Object.entries(rows) as [Dot, Row][];

function isDue({ systems = [], red = 0, panels = [], rule = (isLit) => isLit }: Row) {
	const onIcon = YunyingData.hongDianYunYingList.some((icon) => icon.red > 0 && panels.includes(icon.panelID));
	return rule(onIcon || RoleSystemDefiine.hasDot(...systems) || RoleSystemDefiine.isRed(red));
}

const setters = Object.fromEntries(dots.map(([dot]) => [dot, (isLit: boolean) => DotData.set(dot, isLit)])) as Record<
	Dot,
	(isLit: boolean) => void
>;

/** The red dots of the town and the bar. What a setter writes holds until the server's tables are read again. */
export const DotData = store(() => ({
	...setters,
	lit: new Set<Dot>(),
	/** The war-god hall has not been visited yet. */
	zhanshenDot: true,
	/** By panel. */
	seenRaces: new Set<number>(),
	isnewHerodot: false,
	/** An operation icon had a dot when one was last written: deleting the last icon writes none. */
	isYydot: false,

	/** The town tab gathers what no other tab shows. */
	get isCityLit(): boolean {
		const isOnEntry = this.lit.has("setHuoDongHongDian") || this.lit.has("setJingJiHongDian");
		return this.isYydot || isOnEntry || BannerData.isRed || RoleSystemDefiine.isSystemdot || this.isnewHerodot;
	},

	on(screen: "main" | "bar"): [path: string, isLit: boolean][] {
		return dots.flatMap(([dot, row]) => (row[screen] ? [[row[screen], this.lit.has(dot)]] : []));
	},

	set(dot: Dot, isLit: boolean): void {
		if (isLit) this.lit.add(dot);
		else this.lit.delete(dot);
		// The hub knows better than the icon that the server sent some time ago.
		if (dot === "setHuoDongHongDian")
			for (const icon of YunyingData.hongDianYunYingList) if (icon.panelID === ACTIVITY_HUB) icon.red = Number(isLit);
		this.isYydot = YunyingData.hongDianYunYingList.some((icon) => icon.red > 0);
		this.changed.emit();
	},

	showHongDian(): void {
		if (!RoleSystemDefiine.isOpen(System.throne, false)) this.zhanshenDot = false;
		for (const [dot, row] of dots)
			if (row.red || row.isCounted || row.systems?.some((id) => RoleSystemDefiine.getRolesystem(id)))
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
