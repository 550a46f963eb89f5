import { store } from "../../core/Store";
import { Tap } from "../../core/Tap";
import { Msg } from "../../net/Msg";
import type { Attr, ChengjiuList, ChengjiuNet } from "../../net/NetData";
import { goalOf } from "../kit/GoalRules";
import { BADGE, SealQuery } from "./TreasureDefine";

export const SealData = store(() => ({
	/** The page that has sent the last request: a value of `SealQuery`. */
	kind: SealQuery.chapters as number,
	/** The requested chapter. With 0, the server chooses one. */
	groupID: 0,
	goals: [] as ChengjiuNet[],
	/** The badge of the goals' chapter, if the server has sent it. */
	badge: undefined as ChengjiuNet | undefined,
	chapters: [] as ChengjiuList[],
	/** The sum of the bonuses of all claimed goals and all badges that the player has. */
	attrs: [] as Attr[],

	/**
	 * Clears the goals and requests those of a chapter. For a page that opens, so that it doesn't show another page's
	 * goals.
	 */
	begin(groupID: number, kind: number) {
		Object.assign(this, { kind, goals: [], badge: undefined });
		this.request(groupID);
		this.changed.emit();
	},

	request(groupID?: number) {
		this.groupID = groupID ?? this.groupID;
		Msg.CG_CHENGJIU_QUERY(this.groupID, this.kind);
	},

	GC_CHENGJIU_QUERY(records: ChengjiuNet[], chapters: ChengjiuList[], attrs: Attr[], _group: number, kind: number) {
		const groupID = records.at(0)?.groupID ?? 0;
		if (kind !== this.kind || (this.groupID && groupID !== this.groupID)) return;
		this.groupID = groupID;
		this.goals = records.filter(({ taskID }) => taskID !== BADGE);
		this.badge = records.find(({ taskID }) => taskID === BADGE);
		Object.assign(this, { chapters, attrs });
		this.changed.emit();
	},

	/**
	 * Marks a goal as claimed and returns it, with the badge's bonus if all goals of its chapter are claimed now.
	 * Returns undefined if the goal isn't in `goals`.
	 */
	takeClaim(taskID: number) {
		const data = this.goals.find((goal) => goal.taskID === taskID);
		this.goals = this.goals.map((goal) => (goal === data ? { ...goal, state: 2 } : goal));
		Tap.detached(() => this.request());
		this.changed.emit();
		const isComplete = this.goals.every(({ state }) => goalOf(state).isClaimed);
		return data && { data, badge: (isComplete && this.badge?.privilege) || [] };
	},
}));
