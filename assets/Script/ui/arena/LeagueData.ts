import { RequestTracker } from "../../core/RequestTracker";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import { ItemData, type JJC_BOX, type JJC_MEMBER, type JJC_RECORD, type JJC_REWARD_ITEM } from "../../net/NetData";
import type { MessageValues } from "../../net/wire/protocol";
import { Countdown } from "../../utils/Countdown";
import { LeagueDot } from "./LeagueRules";
import { type RewardTier, withOwnTier } from "./TierRules";

export interface Prizes {
	tiers: RewardTier[];
	own: ItemData[];
	untilPaid: Countdown;
}

/** The optional fields are undefined until the server has sent them. */
interface Answers {
	opponents?: JJC_MEMBER[];
	rank_data?: JJC_MEMBER[];
	own?: JJC_MEMBER;
	records?: JJC_RECORD[];
	/** The red dots. `LeagueDot` has their indexes. */
	dots: number[];
}

export const LeagueData = store(() => ({
	...({ dots: [] } as Answers),
	rank: 0,
	score: 0,
	season: new Countdown(),
	freeLeft: 0,
	fights: 0,
	chests: [] as JJC_BOX[],
	/** The power of the defence team. */
	power: 0,
	ticket: ItemData.of({}),
	/** The daily and the season prizes, keyed by `PrizeKind`. */
	prizes: {} as Record<number, Prizes | undefined>,

	set(answers: Partial<Answers>) {
		Object.assign(this, answers);
		this.changed.emit();
	},

	GC_JJC_QUERY(...[rank, score, left, freeLeft, fights, dots, chests, power, ticket]: MessageValues<"GC_JJC_QUERY">) {
		Object.assign(this, { rank, score, season: Countdown.in(left), freeLeft, fights, chests, power, ticket });
		this.set({ dots });
	},

	GC_JJC_DAY_REWARD_QUERY(kind: number, rank: number, left: number, rows: JJC_REWARD_ITEM[], own: ItemData[]) {
		const tiers = rows.map(({ minRank, maxRank, items }) => ({ from: minRank, to: maxRank, items }));
		this.prizes[kind] = { tiers: withOwnTier(tiers, rank), own, untilPaid: Countdown.in(left) };
		this.changed.emit();
	},

	like: (uuid: string) => Msg.CG_JJC_CHAMPION_WORSHIP(uuid),

	GC_JJC_CHAMPION_WORSHIP(worshipCnt: number) {
		const uuid = RequestTracker.takeAnswered("CG_JJC_CHAMPION_WORSHIP")?.values[0];
		const row = this.rank_data?.find(({ roleBase }) => roleBase.uuid === uuid);
		if (row) Object.assign(row, { worshipCnt, worshipState: 0 });
		this.changed.emit();
	},

	isShowRecordHongDian(isLit: boolean) {
		this.dots[LeagueDot.records] = Number(isLit);
		this.changed.emit();
	},
}));
