import { CombatType } from "../configs/CombatType";
import { FIGHTS_IN_RUN } from "../configs/sharedNumbers";
import { Msg } from "../net/Msg";
import type { CombatFinishData } from "../net/NetData";
import { ChallengeData } from "../ui/arena/ChallengeData";
import { BattleData } from "../ui/battle/BattleData";
import { BattleEndData } from "../ui/battleEnd/BattleEndData";
import { isWon, NextStage, outlookOf, roundOf, runGoesOn } from "../ui/battleEnd/ResultRules";
import { guideManage } from "../ui/guide/guideManage";
import { battles } from "./gates";
import { PopupQueue } from "./PopupQueue";
import { type ScreenName, Screens } from "./Screens";

const { show, call, preset, isOpened } = Screens;

const isWatched = (type: number) => battles.shownType() === type && !BattleData.shown?.isVideo;

/** Whether the next fight starts without a result panel, because the player isn't watching. */
function goesOnUnseen(result: CombatFinishData) {
	// Without a connection, the next fight can't be requested.
	if (!Msg.isConnect) return false;
	const isSeen = isWatched(result.type);
	if (result.type === CombatType.mainLine) {
		const mayGoOn = isWon(result) && outlookOf(result).next !== NextStage.none && BattleEndData.isAutoBattle;
		return mayGoOn && !(isSeen && isOpened("BattleMap")) && !isOpened("guajiPanel");
	}
	return result.type === CombatType.tower && runGoesOn(result) && !isSeen && BattleEndData.mylv > 0;
}

function goOn(result: CombatFinishData) {
	if (result.type === CombatType.mainLine) {
		call("BattleEndPanel", "setdata", result);
		return call("BattleEndPanel", "nextZhuxian");
	}
	BattleEndData.currentRound = roundOf(result);
	BattleEndData.isBattleIngOpen.tower = false;
	preset("BattleWinType6Panel", { canGoBattle: true });
	call("BattleWinType6Panel", "gotoBattle");
}

function mainLine(result: CombatFinishData) {
	call("BattleEndPanel", "setdata", result);
	show("BattleEndPanel");
}

/**
 * The server sends a league result in two messages. Stores one of them, and shows the result when both have arrived.
 */
export function storeLeagueResult(half: typeof BattleEndData.league) {
	const { finish: data, afterFight } = Object.assign(BattleEndData.league, half);
	if (!data || !afterFight) return;
	BattleEndData.league = {};
	const open = () => show("BattleJJCEndPanel", { data, afterFight });
	// Don't queue the result if the player skips the fight, because he is waiting for it.
	if (ChallengeData.skipsFight) open();
	else queueResult(data.type, "BattleJJCEndPanel", open);
}

function demonTower(data: CombatFinishData) {
	BattleEndData.currentRound = roundOf(data) % FIGHTS_IN_RUN;
	show("BattleWinType6Panel", { data });
}

type Way = [panel: ScreenName, open: (result: CombatFinishData) => void];
type PlainPanel = `Battle${"JJCzhanshenEnd" | "WinType7" | "GuildEnd" | "WinType14" | "TianTiEnd"}Panel`;

const plain = (panel: PlainPanel): Way => [panel, (data) => show(panel, { data })];

/** How to show a result, by combat type. Other modes have no result panel, or open it when another message arrives. */
const modes: Record<number, Way | undefined> = {
	[CombatType.mainLine]: ["BattleEndPanel", mainLine],
	[CombatType.league]: ["BattleJJCEndPanel", (finish) => storeLeagueResult({ finish })],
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

/** Whether the result is a victory in the relic expedition, which then continues on its map. */
const isWonInRelics = (result: CombatFinishData) => result.type === CombatType.relic && isWon(result);

/**
 * Whether `openBattleEndPanel` handles the result. During the tutorial, it ignores the league's result, whose panel
 * would cover the guide.
 */
export const hasResultPanel = ({ type }: CombatFinishData) =>
	!!modes[type] && !(type === CombatType.league && guideManage.isNovice);

export const resultPanelOf = (type: number): ScreenName | undefined => modes[type]?.[0];

/**
 * Shows the result at once if the player is watching the fight. Otherwise it is queued, and dropped if the next fight
 * of the same mode begins.
 */
export function queueResult(type: number, screen: ScreenName, show: () => void): void {
	if (isWatched(type)) show();
	else
		PopupQueue.add({
			kind: `${screen} ${type}`,
			screen,
			show,
			isRelevant: () => !BattleData.isRunning(type),
			isResult: true,
		});
}

export function openBattleEndPanel(result: CombatFinishData): void {
	const way = hasResultPanel(result) && modes[result.type];
	if (!way) return;
	const [panel, open] = way;
	if (isWonInRelics(result)) battles.continueRelics(result);
	else if (goesOnUnseen(result)) goOn(result);
	// A league result comes in two messages, so `storeLeagueResult` shows it when both have arrived.
	else if (result.type === CombatType.league) open(result);
	else queueResult(result.type, panel, () => open(result));
}
