import { CombatType } from "../../configs/CombatType";
import { PanelId } from "../../configs/PanelDefine";
import { PanelManager } from "../../manager/PanelManager";
import type { ScreenName } from "../../manager/Screens";
import { Msg } from "../../net/Msg";
import { AbyssData } from "../abyss/AbyssData";
import { ChallengeData } from "../arena/ChallengeData";
import { BattleEndData } from "../battleEnd/BattleEndData";
import { CopyData } from "../copies/CopyData";
import { CombatControl } from "../formation/CombatControl";
import { BattleData } from "./BattleData";

/** The areas in which a battle can run, named like their badges. */
export type BattleArea = "jingJiBattle" | "TianTiBattle" | "chuJiBattle" | "maoXianBattle" | "gongHuiBattle";

interface Mode {
	badge?: BattleArea;
	/** The team runs up to its foes; otherwise both sides jump in. */
	runsIn?: boolean;
	/** The foe is one figure that rises from its sleep. */
	wakesBoss?: boolean;
	/** Of the first foe. */
	bossScale?: number;
	/** Below 1 the camera draws back. */
	mapScale?: number;
	/** False lets a new battle run unseen. */
	isWanted?(): boolean;
	/** A new battle is not shown, and ends as soon as it is here. */
	isSkipped?(): boolean;
	/** The player can come back also when all its frames are played. */
	resumesPlayedOut?: boolean;
	/** The team stays where it stands when the next battle is of this mode too. */
	keepsTeam?: boolean;
	/** Milliseconds from its end to the request for the result. */
	finishDelay?: number;
	/** Skipped or unseen, it ends without a result. */
	endsInTown?: boolean;
	/** The panel that a message of its own brings after the result. */
	endsIn?: ScreenName;
	/** Where it leads back; without one, to what its result names, or else to `home`, or the town. */
	back?(): void;
	home?(): PanelId;
	/** The tab of the war report to which a replay returns that came from there. */
	report?: number;
}

const shows = (screen: ScreenName) => () => PanelManager.show(screen);
const guildWar: Mode = { badge: "gongHuiBattle", back: () => PanelManager.open(PanelId.guildWar) };

function isInAbyss() {
	return BattleData.type === CombatType.abyss || AbyssData.isBattle || CombatControl.combatType === CombatType.abyss;
}

// biome-ignore format: a table
const modes: Record<number, Mode | undefined> = {
	[CombatType.mainLine]: { badge: "chuJiBattle", runsIn: true, isWanted: () => BattleEndData.isBattleIngOpen.mainLine, back: () => PanelManager.open(PanelId.idle) },
	[CombatType.league]: { badge: "jingJiBattle", isSkipped: () => ChallengeData.skipsFight, back: () => PanelManager.openJingjiGuanjun(), report: 1 },
	[CombatType.leagueDefence]: { badge: "jingJiBattle" },
	[CombatType.king]: { badge: "jingJiBattle", back: () => PanelManager.openJingjiWangzhe(), report: 2 },
	[CombatType.throne]: { badge: "jingJiBattle", back: () => PanelManager.showOnAnswer("zhanshenPanel", Msg.CG_THE_STARS_QUERY) },
	[CombatType.tower]: { badge: "maoXianBattle", isWanted: () => BattleEndData.isBattleIngOpen.tower, resumesPlayedOut: true, back: shows("DemonTowerPanel") },
	[CombatType.copy]: { badge: "maoXianBattle", runsIn: true, home: () => PanelId.goldCopy + CopyData.fought - 1 },
	[CombatType.abyss]: { badge: "maoXianBattle", isWanted: isInAbyss, resumesPlayedOut: true, keepsTeam: true, finishDelay: 1000, endsIn: "JWSYBattleEndPanel" },
	[CombatType.trial]: { badge: "maoXianBattle", runsIn: true, home: () => PanelId.trial },
	[CombatType.relic]: { badge: "maoXianBattle", home: () => PanelId.relic },
	[CombatType.guildBoss]: { badge: "gongHuiBattle", runsIn: true, bossScale: 1.4, home: () => PanelId.guildBoss },
	[CombatType.guildWar]: guildWar,
	[CombatType.secondGuildWar]: guildWar,
	[CombatType.duel]: { report: 4 },
	[CombatType.ladder]: { badge: "TianTiBattle", back: () => PanelManager.open(PanelId.ladder), report: 3 },
	[CombatType.prologue]: { runsIn: true },
	[CombatType.lair]: { badge: "maoXianBattle", runsIn: true, wakesBoss: true, bossScale: 1.7, endsIn: "BattleWinType20Panel", back: shows("BinglongPanel") },
	[CombatType.giant]: { mapScale: 0.6, bossScale: 2 },
	[CombatType.heroTrial]: { endsInTown: true },
	[CombatType.demonLord]: { runsIn: true, bossScale: 1.7, endsIn: "BattleWinType20Panel", back: shows("MozhuPanel") },
};

export const modeOf = (type: number): Mode => modes[type] ?? {};

/** From a battle of that mode to what its result names, or else to where it began. */
export function openNext(type: number, panelIDs: readonly number[] = []) {
	const home = modeOf(type).home?.();
	const next = panelIDs.length > 0 || !home ? panelIDs : [home];
	for (const id of new Set(next)) PanelManager.open(id);
}

/** Whether a battle runs in that area. Watch `BattleData.changed`; a tile of one mode asks `BattleData.isRunning`. */
export const isMarked = (area: BattleArea) => [...BattleData.datas.keys()].some((type) => modeOf(type).badge === area);
