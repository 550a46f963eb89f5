import { byKeys } from "../../core/byKeys";
import type { PendingRequest } from "../../core/RequestTracker";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { BarTaskData, ItemData } from "../../net/NetData";
import type { MessageValues } from "../../net/wire/protocol";
import { Countdown } from "../../utils/Countdown";
import { type Conditions, isDoubleStar, NOT_STARTED } from "./BountyRules";

export interface Bounty extends BarTaskData {
	/** The time until the bounty ends. Undefined until the bounty has started. */
	ends?: Countdown;
}

export const isDone = ({ ends }: Bounty) => !!ends && ends.left <= 0;

const isStarted = ({ leftTime, heroIndex }: BarTaskData) => leftTime !== NOT_STARTED && heroIndex.length > 0;
const timed = (net: BarTaskData): Bounty => ({
	...net,
	ends: isStarted(net) ? Countdown.in(net.leftTime) : undefined,
});

export const BountyData = store(() => ({
	/** Undefined until the server has sent the bounties. */
	bounties: undefined as Bounty[] | undefined,
	dailyCount: 0,
	renewal: Countdown.in(0),
	refresh: { free: 0, card: undefined as ItemData | undefined, diamonds: 0 },
	/**
	 * The last request to replace the bounties that haven't been started. While it is pending, none of them can be
	 * started.
	 */
	refreshRequest: undefined as PendingRequest | undefined,
	doublesLeft: 0,
	/** The reward of a bounty, by its number of stars. `choices` has the rewards that the player can choose from. */
	prizes: new Map<number, ItemData>(),
	choices: new Map<number, ItemData[]>(),
	/** The conditions of the bounty whose conditions were requested last. Undefined until the server has answered. */
	conditions: undefined as Conditions | undefined,

	get waiting(): number {
		return this.bounties?.filter(({ ends }) => !ends).length ?? 0;
	},
	get hasDone(): boolean {
		return !!this.bounties?.some(isDone);
	},

	/**
	 * Returns the ids of the bounties that will probably pay double. Such a bounty must end before the day does.
	 * Started ones come first, in the order in which they end, then those with the most stars.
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

	request() {
		// When the day has ended, remove the bounties that haven't been started, because they have expired.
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
		this.changed.emit();
	},

	GC_BARTASK_UPDATE(net: BarTaskData) {
		this.bounties = this.bounties?.map((bounty) => (bounty.taskID === net.taskID ? timed(net) : bounty));
		this.changed.emit();
	},
}));
