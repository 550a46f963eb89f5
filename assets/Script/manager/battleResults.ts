import type { CombatFinishData } from "../net/NetData";
import { BattleEndData } from "../ui/battleEnd/BattleEndData";
import { guideManage } from "../ui/guide/guideManage";
import { battles } from "./gates";
import { type ScreenName, Screens } from "./Screens";

const { show, call, preset, isOpened } = Screens;

const WON = 1;
const RELICS = 10;
const FIGHTS_IN_RUN = 5;

function mainLine(result: CombatFinishData) {
	const mayGoOn = result.ret === WON && result.param.split("|")[2] !== "0" && BattleEndData.isAutoBattle;
	const isWatched = (isOpened("BattleMap") && battles.shownType() === result.type) || isOpened("guajiPanel");
	call("BattleEndPanel", "setdata", result);
	call("BattleEndPanel", mayGoOn && !isWatched ? "nextZhuxian" : "open");
}

function championLeague(battledata: CombatFinishData) {
	if (guideManage.isNovice) return;
	BattleEndData.battledata_finish = true;
	(BattleEndData.data_finish ? show : preset)("BattleJJCEndPanel", { battledata });
}

function demonTower(result: CombatFinishData) {
	const round = result.ret === WON ? Number.parseInt(result.param, 10) || 0 : 0;
	if (round > 0) BattleEndData.currentRound = round % FIGHTS_IN_RUN;
	const goesOnUnseen = round > 0 && round < FIGHTS_IN_RUN && battles.shownType() !== result.type;
	if (!goesOnUnseen) return withData("BattleWinType6Panel", result);
	BattleEndData.isBattleIngOpen.tower = false;
	preset("BattleWinType6Panel", { canGoBattle: true });
	call("BattleWinType6Panel", "gotoBattle");
}

function withData(
	panel: "BattleEndPanel" | "BattleWinType6Panel" | "BattleJJCzhanshenEndPanel" | "BattleGuildEndPanel",
	result: CombatFinishData,
) {
	call(panel, "setdata", result);
	show(panel);
}

const dungeon = (data: CombatFinishData) => show("BattleWinType7Panel", { data, type: data.type });

/** By combat type. The other modes have no result panel, or open it on a message of their own. */
// biome-ignore format: a table
const modes: Record<number, [panel: ScreenName, open: (result: CombatFinishData) => void] | undefined> = {
	1: ["BattleEndPanel", mainLine],
	2: ["BattleJJCEndPanel", championLeague],
	5: ["BattleJJCzhanshenEndPanel", (result) => withData("BattleJJCzhanshenEndPanel", result)],
	6: ["BattleWinType6Panel", demonTower],
	7: ["BattleWinType7Panel", dungeon],
	9: ["BattleWinType7Panel", dungeon],
	10: ["BattleEndPanel", (result) => (result.ret === WON ? battles.relicWon(result) : withData("BattleEndPanel", result))],
	11: ["BattleWinCommonPanel", (data) => show("BattleWinCommonPanel", { data, isSaodang: false })],
	12: ["BattleGuildEndPanel", (result) => withData("BattleGuildEndPanel", result)],
	14: ["BattleWinType14Panel", (data) => show("BattleWinType14Panel", { data })],
	15: ["BattleTianTiEndPanel", (battledata) => show("BattleTianTiEndPanel", { battledata })],
};

/** A won fight of the relic expedition goes on on its map. */
export const hasResultPanel = ({ type, ret }: CombatFinishData) =>
	Screens.isBuilt(type === RELICS && ret === WON ? "yjTreasureMapPanel" : modes[type]?.[0]);

export function openBattleEndPanel(result: CombatFinishData): void {
	const [panel, open] = modes[result.type] ?? [];
	if (Screens.isBuilt(panel)) open?.(result);
}
