import { CombatType } from "../../configs/CombatType";
import { PanelId } from "../../configs/PanelDefine";
import { PanelManager } from "../../manager/PanelManager";
import type { ScreenName } from "../../manager/Screens";
import { Msg } from "../../net/Msg";
import type { CombatFinishData } from "../../net/NetData";
import { AbyssData } from "../abyss/AbyssData";
import { ChallengeData } from "../arena/ChallengeData";
import { BattleEndData } from "../battleEnd/BattleEndData";
import { CopyData } from "../copies/CopyData";
import { CombatControl } from "../formation/CombatControl";
import { BattleData } from "./BattleData";

/**
 * Parts of the game that have battles. Each value is also the name of the node that shows that a battle is running
 * there.
 */
export type BattleArea = "jingJiBattle" | "TianTiBattle" | "chuJiBattle" | "maoXianBattle" | "gongHuiBattle";

interface Mode {
	badge?: BattleArea;
	/** Whether the player's team runs in at the start, instead of jumping in. Slow devices leave out the run. */
	runsIn?: boolean;
	/** Whether the first foe is a boss that wakes up before the fight. */
	wakesBoss?: boolean;
	/** A factor for the size of the first foe. */
	bossScale?: number;
	/** The zoom of the map. Below 1, the camera is further away. */
	mapScale?: number;
	/** Returns false if a new battle should run in the background. */
	isWanted?(): boolean;
	/** Returns true if a new battle should not be shown, but end as soon as its frames have arrived. */
	isSkipped?(): boolean;
	/** Whether the player can return to the battle even after all its frames were played. */
	resumesPlayedOut?: boolean;
	/** Whether the player's team stays on the map if the next battle has the same mode and the same map. */
	keepsTeam?: boolean;
	/** In milliseconds, from the end of the battle to the request for the result. */
	finishDelay?: number;
	/** Whether the battle ends without a result if it is skipped or not shown. */
	endsInTown?: boolean;
	/** The mode's result panel, if another message than the battle's result opens it. */
	endsIn?: ScreenName;
	/**
	 * Opens the screen to which the player returns after the battle. By default, the panels that the result names are
	 * opened.
	 */
	back?(): void;
	/** Returns the screen where the battle began. It opens if the result names none. */
	home?(): PanelId;
	/** The tab of the war report, counted from 1, to which a replay returns if it was started there. */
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
	[CombatType.copy]: { badge: "maoXianBattle", runsIn: true, home: () => PanelId.goldCopy + CopyData.lastFought - 1 },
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

/** Opens the screens to which the player returns after a battle. */
export function goBack({ type, panelIDs }: Pick<CombatFinishData, "type" | "panelIDs">) {
	const { back, home } = modeOf(type);
	if (back) back();
	else if (panelIDs.length === 0 && home) PanelManager.open(home());
	else for (const id of new Set(panelIDs)) PanelManager.open(id);
}

/**
 * Whether a battle is running in this part of the game. The answer can change whenever `BattleData.changed` is emitted.
 * For a single mode, use `BattleData.isRunning`.
 */
export const isMarked = (area: BattleArea) => [...BattleData.datas.keys()].some((type) => modeOf(type).badge === area);
