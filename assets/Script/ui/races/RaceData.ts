import { RaceType, ReachKind } from "../../configs/ActivityType";
import { PanelId } from "../../configs/PanelDefine";
import { store } from "../../core/Store";
import type {
	ItemData,
	OpenServerOnwerData,
	OpenServerRankList,
	OpenServerSChargeList,
	OpenServerTConsumeList,
	RankListNet,
} from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";
import { canClaim, claimableFirst, goalOf } from "../kit/GoalRules";
import { YunyingData } from "../mainpanel/YunyingData";

export const OpeningTab = { summons: 0, summonRace: 1, singles: 2, spending: 3, rechargeRace: 4 } as const;

const VACANT = "-1";
const CROSS_RECHARGE = [721, 722];

export interface Place {
	/** The rank, from 1. Below 1 if the player isn't ranked. */
	rank: number;
	/** The amount that this rank requires. Unset in the player's own row. */
	need?: number;
	value: number;
	items: ItemData[];
	holder?: { uuid?: string; name: string; head: number; headFrame: number };
}

/** A ranking in the event for a player's first days, or a ranking of the players on all servers. */
export interface Board {
	/** What the players are ranked by: a `RaceType`. */
	type: number;
	places: Place[];
	own: Place;
}

export type Step = OpenServerTConsumeList & { value: number };

interface OpeningPage {
	tab: number;
	/** Counts down to the end of the event. Unset if the event has no end. */
	ends?: Countdown;
	rows: readonly unknown[];
	board?: Board;
}

export const isRecharge = (type: number) => type === RaceType.rechargeToday || type === RaceType.recharge;
export const isOfToday = (type: number) => type === RaceType.rechargeToday || type === RaceType.summonsToday;
export const needIn = ({ desc }: RankListNet) => Number(desc.replace(/\D/g, ""));

const sorted = <Row extends { state: number }>(rows: Row[]) =>
	rows.toSorted((a, b) => claimableFirst(goalOf(a.state), goalOf(b.state)));

/** Returns the server's event for a tab of `ZVkaifuPanel`. The server lists the events in the order of the tabs. */
export const openingEntry = (tab: number) => YunyingData.groups.get(PanelId.races)?.at(tab);

export const RaceData = store(() => ({
	/** The last answer for `ZVkaifuPanel`. It decides which page of the panel is visible. */
	page: undefined as OpeningPage | undefined,
	cross: undefined as (Board & { bands: RankListNet[] }) | undefined,

	turnTo(tab: number, leftTime: number, rows: readonly unknown[], board?: Board) {
		this.page = { tab, rows, board, ends: leftTime > 0 ? Countdown.in(leftTime) : undefined };
		this.changed.emit();
	},

	/** Also updates the tab's red dot, because the goals are newer than the server's list of events. */
	turnToGoals(tab: number, leftTime: number, goals: readonly { state: number }[]) {
		const event = openingEntry(tab);
		if (event) event.red = Number(goals.some(({ state }) => canClaim(goalOf(state))));
		this.turnTo(tab, leftTime, goals);
	},

	GC_OPEN_SERVER_REACH_QUERY(kind: number, value: number, rows: OpenServerTConsumeList[], leftTime: number) {
		const steps = sorted(rows).map((row): Step => ({ ...row, value }));
		if (kind === ReachKind.summons) this.turnToGoals(OpeningTab.summons, leftTime, steps);
		else if (kind === ReachKind.diamonds) this.turnToGoals(OpeningTab.spending, leftTime, steps);
	},

	GC_OPEN_SERVER_SINGLE_CHARGE_QUERY(rows: OpenServerSChargeList[], leftTime: number) {
		this.turnToGoals(OpeningTab.singles, leftTime, sorted(rows));
	},

	GC_OPEN_SERVER_RANK_QUERY(type: number, rows: OpenServerRankList[], mine: OpenServerOnwerData, leftTime: number) {
		if (type < RaceType.rechargeToday || type > RaceType.summons) return;
		const places = rows.map(({ rank, rankNeedValue: need, rankValue: value, items, uid, name, head, headFrame }) => ({
			rank,
			need,
			value,
			items,
			holder: uid === VACANT ? undefined : { uuid: uid, name, head, headFrame },
		}));
		const own = { rank: mine.rank, value: mine.rankValue, items: mine.items };
		const tab = isRecharge(type) ? OpeningTab.rechargeRace : OpeningTab.summonRace;
		this.turnTo(tab, leftTime, places, { type, places, own });
	},

	GC_ABS_BILLBOARD_QUERY(rows: RankListNet[], mine: RankListNet, bands: RankListNet[], activity: number) {
		const placeOf = ({ rank, param, item }: RankListNet) => ({ rank, value: param, items: item });
		this.cross = {
			type: CROSS_RECHARGE.includes(activity) ? RaceType.recharge : RaceType.summons,
			places: rows.map((row) => ({ ...placeOf(row), need: needIn(row), holder: row.roleBase.at(0) })),
			own: placeOf(mine),
			bands,
		};
		this.changed.emit();
	},
}));
