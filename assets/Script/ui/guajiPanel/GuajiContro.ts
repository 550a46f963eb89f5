import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import { BattleExtraDataSSZH, CombatVideoStruct, type Tongguan } from "../../net/NetData";
import type { MessageValues } from "../../net/wire/protocol";
import { Countdown } from "../../utils/Countdown";

const SHOWN_UNITS = 3;

/** Returns the first number in a stage's name, or 0 if there is none. */
export const stageIn = (name: string) => Number(/\d+/.exec(name)?.[0] ?? 0);

/** Names the values of `GC_BATTLE_QUERY`. */
// biome-ignore format: the values in their groups
const stateOf = ([
	nowBattleID, nodeName, nodeID, needLv, maxBattleID, mapID, mapName, bg, sceneID,
	time, maxTime, canBattle, canMopup, xushang, xushangMax, xsDot, doubleCnt,
	tongguan, extraDataSSZH, videoInfo,
]: MessageValues<"GC_BATTLE_QUERY">) => ({
	nowBattleID, nodeName, nodeID, needLv, maxBattleID, mapID, mapName, bg, sceneID,
	time, maxTime, canBattle, canMopup, xushang, xushangMax, xsDot, doubleCnt,
	tongguan, extraDataSSZH, videoInfo,
});

type State = ReturnType<typeof stateOf>;

/** The data of the idle stage, such as the player's next battle and the idle time. */
export const GuajiContro = store(() => ({
	/** How many times `GC_BATTLE_QUERY` has arrived. Before the first time, the values that it brings are not known. */
	states: 0,
	nowBattleID: 0,
	nodeName: "",
	nodeID: 0,
	needLv: 0,
	maxBattleID: 0,
	mapID: 0,
	mapName: "",
	bg: 0,
	sceneID: 0,
	/** The idle time in seconds when the server last sent it. `guajiTime` is the current value. */
	time: 0,
	maxTime: 0,
	untilFull: new Countdown(),
	canBattle: 0,
	canMopup: 0,
	canGetTongguan: 0,
	xushang: 0,
	xushangMax: 0,
	xsDot: 0,
	doubleCnt: 0,
	tongguan: [] as Tongguan[],
	extraDataSSZH: BattleExtraDataSSZH.of({}),
	videoInfo: CombatVideoStruct.of({}),
	/**
	 * Whether a new chapter has begun. If so, the navigation bar's tab for battles opens the world map the next time,
	 * and not the idle stage.
	 */
	isPlay: false,
	/**
	 * Whether the next `GC_BATTLE_QUERY` should also open a screen: the idle stage, or the world map if `isPlay` is
	 * true.
	 */
	isSortie: false,

	/**
	 * The first goal, if its reward can be claimed. Goals are reached in order, so if the first can't be claimed, no
	 * other can.
	 */
	get claimableGoal() {
		return this.tongguan.slice(0, 1).find(({ status }) => status === 1);
	},
	get guajiTime() {
		return this.maxTime - Math.max(0, this.untilFull.left);
	},
	get ownAllBody() {
		return this.videoInfo.ownBody;
	},
	get enemyAllBody() {
		return this.videoInfo.enemyBody;
	},
	get ownBody() {
		return this.ownAllBody.slice(0, SHOWN_UNITS);
	},
	get enemyBody() {
		return this.enemyAllBody.slice(0, SHOWN_UNITS);
	},

	sortie() {
		this.isSortie = true;
		Msg.CG_BATTLE_QUERY();
	},

	GC_BATTLE_NODE_SET() {
		this.isPlay = true;
	},

	GC_BATTLE_QUERY(...values: MessageValues<"GC_BATTLE_QUERY">) {
		Object.assign<State, State>(this, stateOf(values));
		this.canGetTongguan = 0;
		this.untilFull = Countdown.in(this.maxTime - this.time);
		this.states++;
		this.changed.emit();
	},
}));
