import { byKeys } from "../../core/byKeys";
import type { PendingRequest } from "../../core/RequestTracker";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { BarTaskData, ItemData } from "../../net/NetData";
import type { MessageValues } from "../../net/wire/protocol";
import { Countdown } from "../../utils/Countdown";
import { type Conditions, isDoubleStar, NOT_STARTED } from "./BountyRules";

export interface Bounty extends BarTaskData {
	/** None until it has started. */
	ends?: Countdown;
}

export const isDone = ({ ends }: Bounty) => !!ends && ends.left <= 0;

const isStarted = ({ leftTime, heroIndex }: BarTaskData) => leftTime !== NOT_STARTED && heroIndex.length > 0;
const timed = (net: BarTaskData): Bounty => ({
	...net,
	ends: isStarted(net) ? Countdown.in(net.leftTime) : undefined,
});

export const BountyData = store(() => ({
	/** None until the first answer. */
	bounties: undefined as Bounty[] | undefined,
	dailyCount: 0,
	renewal: Countdown.in(0),
	refresh: { free: 0, card: undefined as ItemData | undefined, diamonds: 0 },
	/** What hangs there is taken down. */
	refreshRequest: undefined as PendingRequest | undefined,
	doublesLeft: 0,
	/** By star: what its bounties pay, as far as told, and what they could. */
	prizes: new Map<number, ItemData>(),
	choices: new Map<number, ItemData[]>(),
	/** Of the bounty that was last asked about. */
	conditions: undefined as Conditions | undefined,

	get waiting(): number {
		return this.bounties?.filter(({ ends }) => !ends).length ?? 0;
	},
	get hasDone(): boolean {
		return !!this.bounties?.some(isDone);
	},

	/**
	 * The ids of those that today's doubles are for, if all goes on as it stands: of what can end today, first what ends
	 * first. Whatever waits comes after it, the best first.
	 */
	get doubled(): number[] {
		const today = this.renewal.left;
		return (this.bounties ?? [])
			.filter(({ star, needTime, ends }) => isDoubleStar(star) && (ends?.left ?? needTime) < today)
			.sort(
				byKeys(
					({ ends }) => !ends,
					({ ends }) => Math.max(0, ends?.left ?? 0),
					({ star }) => -star,
				),
			)
			.slice(0, this.doublesLeft)
			.map(({ taskID }) => taskID);
	},

	/** Until the server tells which one is chosen, the first stands for all. */
	prizeOf(star: number): ItemData | undefined {
		return this.prizes.get(star) ?? this.choices.get(star)?.at(0);
	},

	request() {
		// Those that did not start were for that day.
		if (this.renewal.left <= 0) this.bounties = this.bounties?.filter(({ ends }) => ends);
		this.changed.emit();
		Msg.CG_BARTASK_QUERY();
	},

	requestConditions(id: number) {
		this.conditions = undefined;
		Msg.CG_BARTASK_GET_QUERY(id);
	},

	GC_BARTASK_QUERY(...page: MessageValues<"GC_BARTASK_QUERY">) {
		const [seconds, card, diamonds, dailyCount, , , free, doublesLeft, , , rows] = page;
		Object.assign(this, { dailyCount, doublesLeft });
		this.refresh = { free, card, diamonds };
		this.renewal = Countdown.in(seconds);
		this.bounties = rows.map(timed);
		for (const star of new Set(rows.map((row) => row.star))) if (!this.prizeOf(star)) Msg.CG_BARTASK_REWARD_QUERY(star);
		this.changed.emit();
	},

	GC_BARTASK_UPDATE(net: BarTaskData) {
		this.bounties = this.bounties?.map((bounty) => (bounty.taskID === net.taskID ? timed(net) : bounty));
		this.changed.emit();
	},
}));
