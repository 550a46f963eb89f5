import { type PendingRequest, RequestTracker } from "../../core/RequestTracker";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type {
	GodWarCombatGroup,
	GodWarNowState,
	GodWarRank,
	GodWarRankReward,
	GodWarRecord,
	GodWarTeam,
	GodWarTopThree,
	JingCaiRecord,
	JingCaiTeam,
} from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";
import { GROUPS, KingStage } from "./KingRules";

/** The match on the tab "我的比赛" (the player's own match) or "竞猜" (the match that is open to bets). */
export interface KingMatch {
	/** The two teams. Empty if there is no match. */
	teams: GodWarTeam[];
	state: GodWarNowState;
	clock: Countdown;
	vestID: string;
	/** Whether the player has been eliminated from the running tournament. */
	isOut?: boolean;
}

export interface FeaturedMatch extends KingMatch {
	odds: number[];
	yaUuid: string;
	jingcaiBi: number;
	limit: number;
}

const start = () => ({
	data: undefined as { topThree: GodWarTopThree[]; state: number; jieDuan: number } | undefined,
	mygame_data: undefined as KingMatch | undefined,
	jingcai_data: undefined as FeaturedMatch | undefined,
	cur_state: 0,
	enter_item_index: 0,
	danmu_flag: true,

	switch_32_4: true,
	pageview_index: 0,
	/** The brackets of the four groups, followed by that of the last four players. */
	brackets: [] as (GodWarCombatGroup[] | undefined)[],

	board: undefined as { rankList: GodWarRank[]; own: GodWarRank } | undefined,
	prizes: undefined as GodWarRankReward[] | undefined,
	records: undefined as GodWarRecord[] | undefined,
	bets: undefined as JingCaiRecord[] | undefined,

	/** Whether the server has announced the start of a tournament, but not yet its end. */
	hasBegun: false,
});

export const KingData = store(() => ({
	...start(),
	/** The index of the bracket that each request loads. The player may have chosen another one since. */
	places: new WeakMap<PendingRequest, number>(),

	set(fields: Partial<ReturnType<typeof start>>) {
		Object.assign(this, fields);
		this.changed.emit();
	},

	setdata(topThree: GodWarTopThree[], state: number, jieDuan: number) {
		this.set({ data: { topThree, state, jieDuan }, cur_state: state });
	},

	/** Stores the player's match, with his own team on the left. */
	mygame(teams: GodWarTeam[], state: GodWarNowState, vestID: string, isOut: boolean, own: string) {
		const turned = teams[0]?.roleBase.uuid === own ? teams : teams.toReversed();
		const mygame_data = { teams: turned, state, vestID, isOut, clock: Countdown.in(state.leftTime) };
		this.set({ mygame_data, cur_state: state.state });
	},

	jingcai(sides: JingCaiTeam[], state: GodWarNowState, bet: Omit<FeaturedMatch, "teams" | "odds" | "state" | "clock">) {
		this.cur_state = state.state;
		if (state.state && sides.length === 0 && this.jingcai_data?.teams.length) return;
		const [teams, odds] = [sides.map(({ team }) => team), sides.map(({ pei }) => pei)];
		this.set({ jingcai_data: { ...bet, teams, odds, state, clock: Countdown.in(state.leftTime) } });
	},

	get shownBracket(): number {
		return this.switch_32_4 ? this.pageview_index : GROUPS;
	},

	requestBracket() {
		const place = this.shownBracket;
		const [stage, group] = place === GROUPS ? [KingStage.last4, 1] : [KingStage.last32, place + 1];
		this.places.set(Msg.CG_JJCGODWAR_PAIWEI_QUERY(stage, group), place);
	},

	top_player({ state }: GodWarNowState, rounds: GodWarCombatGroup[]) {
		const request = RequestTracker.takeAnswered("CG_JJCGODWAR_PAIWEI_QUERY");
		this.brackets[(request && this.places.get(request)) ?? this.shownBracket] = rounds;
		this.set({ cur_state: state });
	},

	liked(uuid: string, beiMoBai: number) {
		const seat = this.data?.topThree.find((one) => one.uuid === uuid);
		const row = this.board?.rankList.find(({ roleBase }) => roleBase.uuid === uuid);
		for (const entry of [seat, row]) Object.assign(entry ?? {}, { beiMoBai, isMoBai: 0 });
		this.changed.emit();
	},
}));
