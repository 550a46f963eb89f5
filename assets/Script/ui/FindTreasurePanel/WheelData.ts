import { Fence, type Question } from "../../core/Fence";
import { Refusal } from "../../core/Refusal";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { DrawChance, LuckData, RewardData, RewardRecord } from "../../net/NetData";
import type { MessageValues } from "../../net/wire/protocol";
import { Countdown } from "../../utils/Countdown";

export const [LuckyWay, IntroduceWay] = [1, 2];

export interface WheelState {
	/** Unset while the refresh is free. */
	untilFree?: Countdown;
	refreshPrice: number;
	luck: number;
	luckList: LuckData[];
	records: RewardRecord[];
	rewards: RewardData[];
	maxCount: number;
	chances: DrawChance[];
}

type Deed = "draw" | "again" | "refresh" | "claim";

export const WheelData = store(() => ({
	curWay: LuckyWay,
	wheels: new Map<number, WheelState>(),
	/** The role level that the advanced way needs. */
	limit_lv: 0,
	dots: [false, false],
	/** What was asked for last, until its answer. */
	deed: undefined as { kind: Deed; question: Question; isTold: boolean } | undefined,

	get shown(): WheelState | undefined {
		return this.wheels.get(this.curWay);
	},

	request() {
		Msg.CG_ZHUANPAN_QUERY(this.curWay);
	},

	/** For its own answer, not just any. */
	get isWaiting() {
		return Refusal.isAwaited(this.deed?.question);
	},

	begin(kind: Deed) {
		const deed = { kind, question: Fence.ask(), isTold: false };
		this.deed = deed;
		return deed;
	},

	/** Gives what has been answered. */
	end(): Deed | undefined {
		const kind = this.deed?.kind;
		this.deed = undefined;
		return kind;
	},

	onSetData(...answer: MessageValues<"GC_ZHUANPAN_QUERY">) {
		const [way, , seconds, , , refreshPrice, luck, luckList, records, rewards, maxCount, level, , chances, ...dots] =
			answer;
		const untilFree = seconds > 0 ? Countdown.in(seconds) : undefined;
		this.wheels.set(way, { untilFree, refreshPrice, luck, luckList, records, rewards, maxCount, chances });
		// A page may be older than the deed, or come after its refusal.
		if (this.deed && this.isWaiting) this.deed.isTold = Fence.known >= this.deed.question.number;
		this.limit_lv = level;
		this.dots = dots.map((dot) => dot > 0);
		this.changed.emit();
	},
}));
