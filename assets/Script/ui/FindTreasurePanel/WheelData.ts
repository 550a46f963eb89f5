import { type PendingRequest, RequestTracker } from "../../core/RequestTracker";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { DrawChance, LuckData, RewardData, RewardRecord } from "../../net/NetData";
import type { MessageValues } from "../../net/wire/protocol";
import { Countdown } from "../../utils/Countdown";

export const [LuckyWay, IntroduceWay] = [1, 2];

export interface WheelState {
	/** The time until the next free refresh. Unset while the refresh is free. */
	untilFree?: Countdown;
	refreshPrice: number;
	luck: number;
	luckList: LuckData[];
	records: RewardRecord[];
	rewards: RewardData[];
	maxCount: number;
	chances: DrawChance[];
}

type Action = "draw" | "again" | "refresh" | "claim";

export const WheelData = store(() => ({
	curWay: LuckyWay,
	wheels: new Map<number, WheelState>(),
	/** The player level that unlocks the advanced wheel. */
	limit_lv: 0,
	dots: [false, false],
	/** The last action, until `end` is called. `isShown` means that the wheel's data may already include its result. */
	action: undefined as { kind: Action; request: PendingRequest; isShown: boolean } | undefined,

	get shown(): WheelState | undefined {
		return this.wheels.get(this.curWay);
	},

	request() {
		Msg.CG_ZHUANPAN_QUERY(this.curWay);
	},

	get isWaiting() {
		return !!this.action?.request.isPending;
	},

	begin(kind: Action, request: PendingRequest) {
		const action = { kind, request, isShown: false };
		this.action = action;
		return action;
	},

	/** Ends the current action, if there is one, and returns its kind. */
	end(): Action | undefined {
		const kind = this.action?.kind;
		this.action = undefined;
		return kind;
	},

	onSetData(...answer: MessageValues<"GC_ZHUANPAN_QUERY">) {
		const [way, , seconds, , , refreshPrice, luck, luckList, records, rewards, maxCount, level, , chances, ...dots] =
			answer;
		const untilFree = seconds > 0 ? Countdown.in(seconds) : undefined;
		this.wheels.set(way, { untilFree, refreshPrice, luck, luckList, records, rewards, maxCount, chances });
		if (this.action && this.isWaiting) this.action.isShown = RequestTracker.mayBeDone(this.action.request);
		this.limit_lv = level;
		this.dots = dots.map((dot) => dot > 0);
		this.changed.emit();
	},
}));
