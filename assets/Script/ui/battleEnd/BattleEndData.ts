import { store } from "../../core/Store";

/** What decides whether a battle's result shows. The result panels and the screens of the modes write it. */
export const BattleEndData = store(() => ({
	/** The main line goes on by itself after a win. */
	isAutoBattle: false,
	/** False lets the next battle of that mode run unseen. */
	isBattleIngOpen: { mainLine: true, tower: true },
	/** A main-line battle has ended during the guide, so its panel has not opened. */
	nowBattleIsover: false,
	/** The replay of the last duel. */
	videoUuid: "",
	/** The fight of the demon tower's run of five; 0 outside a run. */
	currentRound: 0,
	/** The champion league's result comes in two halves, the battle's and its own; the later one opens the panel. */
	battledata_finish: false,
	data_finish: false,
}));
