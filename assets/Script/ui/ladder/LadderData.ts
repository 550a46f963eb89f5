import { ItemId } from "../../configs/ItemId";
import { store } from "../../core/Store";
import type {
	JjcLadderData,
	JjcLadderLogNet,
	JjcLadderMobaiNet,
	JjcLadderRewardNet,
	JjcLadderRoardNet,
} from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";
import { CountdownData } from "../mainpanel/CountdownData";
import { Ladder, PAUSE, SEASON } from "../mainpanel/CountdownRules";
import { LadderState } from "./LadderRules";

export const LadderData = store(() => ({
	server_data: undefined as JjcLadderData | undefined,
	time: Countdown.in(0),
	/** Whether the next answer brings new opponents, which appear with an animation. */
	anim_flag: false,
	logs: undefined as { own: JjcLadderLogNet[]; best: JjcLadderLogNet[] } | undefined,
	board: undefined as { rows: JjcLadderRoardNet[]; own: JjcLadderRoardNet; rank: number } | undefined,
	rewards: undefined as { tiers: JjcLadderRewardNet[]; rank: number } | undefined,
	kings: undefined as JjcLadderMobaiNet[] | undefined,

	/** The price of the next fight; undefined while fights are free. */
	get price() {
		const { leftCnt = 0, buyCost = 0 } = this.server_data ?? {};
		return leftCnt <= 0 && buyCost > 0 ? { id: ItemId.diamonds, cnt: buyCost } : undefined;
	},

	/** Whether no fights are left today, neither free ones nor ones to buy. */
	get isSpent() {
		const { leftCnt = 0, leftBuyCnt = 0 } = this.server_data ?? {};
		return leftCnt <= 0 && leftBuyCnt <= 0;
	},

	setState(data: JjcLadderData) {
		this.server_data = data;
		this.time = Countdown.in(data.leftTime);
		this.changed.emit();
	},

	/**
	 * Called when the countdown ends. Updates the icon in the town, and ends a running season without waiting for the
	 * server.
	 */
	timeIsUp() {
		if (this.server_data?.state === LadderState.notOpen) CountdownData.setTiantiTime(SEASON, Ladder.running);
		if (this.server_data?.state !== LadderState.running) return;
		CountdownData.setTiantiTime(PAUSE, Ladder.waiting);
		this.amend({ state: LadderState.ended });
	},

	amend(fields: Partial<JjcLadderData>) {
		Object.assign(this.server_data ?? {}, fields);
		this.changed.emit();
	},

	setKings(kings: JjcLadderMobaiNet[]) {
		this.kings = kings;
		this.amend({ mobaiRed: Number(kings.some(({ isMobai }) => !isMobai)) });
	},
}));
