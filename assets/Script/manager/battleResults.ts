import { CombatType } from "../configs/CombatType";
import { FIGHTS_IN_RUN } from "../configs/sharedNumbers";
import { Ticker } from "../core/ticker/Ticker";
import type { CombatFinishData } from "../net/NetData";
import { BattleData } from "../ui/battle/BattleData";
import { BattleEndData } from "../ui/battleEnd/BattleEndData";
import { isWon, NextStage, outlookOf, roundOf, runGoesOn } from "../ui/battleEnd/ResultRules";
import { Sight } from "../ui/component/Sight";
import { guideManage } from "../ui/guide/guideManage";
import { battles } from "./gates";
import { type ScreenName, Screens } from "./Screens";

const { show, call, preset, isOpened } = Screens;

/** In milliseconds: long enough for the screen to which a result leads back, which would push the next aside. */
const BETWEEN_RESULTS = 1000;

/** By panel: the mode whose result it got last. */
const served = new Map<ScreenName, number>();

/** An unwatched run needs no panel to go on. */
function goesOnUnseen(result: CombatFinishData) {
	const isWatched = battles.shownType() === result.type;
	if (result.type === CombatType.mainLine) {
		const mayGoOn = isWon(result) && outlookOf(result).next !== NextStage.none && BattleEndData.isAutoBattle;
		return mayGoOn && !(isWatched && isOpened("BattleMap")) && !isOpened("guajiPanel");
	}
	return result.type === CombatType.tower && runGoesOn(result) && !isWatched;
}

function mainLine(result: CombatFinishData) {
	call("BattleEndPanel", "setdata", result);
	call("BattleEndPanel", goesOnUnseen(result) ? "nextZhuxian" : "open");
}

/** Takes one half of the league's result. */
export function fileLeagueResult(half: typeof BattleEndData.league) {
	const { finish: data, afterFight } = Object.assign(BattleEndData.league, half);
	if (!data || !afterFight) return;
	BattleEndData.league = {};
	show("BattleJJCEndPanel", { data, afterFight });
}

function demonTower(data: CombatFinishData) {
	BattleEndData.currentRound = roundOf(data) % FIGHTS_IN_RUN;
	if (!goesOnUnseen(data)) return show("BattleWinType6Panel", { data });
	BattleEndData.isBattleIngOpen.tower = false;
	preset("BattleWinType6Panel", { canGoBattle: true });
	call("BattleWinType6Panel", "gotoBattle");
}

type Way = [panel: ScreenName, open: (result: CombatFinishData) => void];
type PlainPanel = `Battle${"JJCzhanshenEnd" | "WinType7" | "GuildEnd" | "WinType14" | "TianTiEnd"}Panel`;

const plain = (panel: PlainPanel): Way => [panel, (data) => show(panel, { data })];

/** By combat type. The other modes have no result panel, or open it on a message of their own. */
const modes: Record<number, Way | undefined> = {
	[CombatType.mainLine]: ["BattleEndPanel", mainLine],
	[CombatType.league]: ["BattleJJCEndPanel", (finish) => guideManage.isNovice || fileLeagueResult({ finish })],
	[CombatType.throne]: plain("BattleJJCzhanshenEndPanel"),
	[CombatType.tower]: ["BattleWinType6Panel", demonTower],
	[CombatType.copy]: plain("BattleWinType7Panel"),
	[CombatType.trial]: plain("BattleWinType7Panel"),
	[CombatType.relic]: ["BattleEndPanel", mainLine],
	[CombatType.guildBoss]: ["BattleWinCommonPanel", (data) => show("BattleWinCommonPanel", { data, isSaodang: false })],
	[CombatType.guildWar]: plain("BattleGuildEndPanel"),
	[CombatType.duel]: plain("BattleWinType14Panel"),
	[CombatType.ladder]: plain("BattleTianTiEndPanel"),
};

/** It goes on on its map. */
const isWonInRelics = (result: CombatFinishData) => result.type === CombatType.relic && isWon(result);

export const hasResultPanel = ({ type }: CombatFinishData) => !!modes[type];

const panels: ScreenName[] = [
	...Object.values(modes).flatMap((way) => (way ? [way[0]] : [])),
	...(["JWSYBattleEndPanel", "BattleWinType20Panel"] as const),
];

/** Another would cover it while its time runs out. */
const showsResult = () => !panels.every(Screens.isGone);

/** For a result that comes by a message of its own: it waits while the player is at another mode's fight or result. */
export function tellResult(type: number, tell: () => void): void {
	const shown = battles.shownType();
	if (shown === type || (shown === 0 && !showsResult())) tell();
	else Ticker.timer.once(BETWEEN_RESULTS, BattleData, () => tellResult(type, tell));
}

function openAfter(panel: ScreenName, result: CombatFinishData) {
	const next = Screens.isGone(panel) ? () => openBattleEndPanel(result) : () => openAfter(panel, result);
	Ticker.timer.once(BETWEEN_RESULTS, BattleData, next);
}

/** The player has not watched this fight, and is at something else. The league's are always skipped. */
const comesUnasked = (result: CombatFinishData) =>
	result.type !== CombatType.league &&
	BattleData.shown?.finish_data !== result &&
	(!!BattleData.shown || Sight.hasWindow || showsResult()) &&
	!goesOnUnseen(result);

/** It waits while it would cover another fight, a result or a pop-up. */
export function openBattleEndPanel(result: CombatFinishData): void {
	const [panel, open] = modes[result.type] ?? [];
	if (!panel) return;
	const isTaken = !Screens.isGone(panel) && (served.get(panel) ?? result.type) !== result.type;
	if (isWonInRelics(result)) battles.relicWon(result);
	else if (isTaken || comesUnasked(result)) openAfter(panel, result);
	else {
		served.set(panel, result.type);
		open?.(result);
	}
}
