import { store } from "../../core/Store";
import { Tap } from "../../core/Tap";
import { Msg } from "../../net/Msg";
import type { Attr, ChengjiuList, ChengjiuNet } from "../../net/NetData";
import { goalOf } from "../kit/GoalRules";
import { BADGE, SealQuery } from "./TreasureDefine";

export const SealData = store(() => ({
	/** Who asked last: the chapters' page or the dragon's. */
	kind: SealQuery.chapters as number,
	/** The chapter that is wanted; 0 leaves the choice to the server. */
	groupID: 0,
	goals: [] as ChengjiuNet[],
	badge: undefined as ChengjiuNet | undefined,
	chapters: [] as ChengjiuList[],
	/** The sum of all that has been unsealed. */
	attrs: [] as Attr[],

	/** For a page that opens: it must not show what was asked for another. */
	begin(groupID: number, kind: number) {
		Object.assign(this, { kind, goals: [], badge: undefined });
		this.request(groupID);
		this.changed.emit();
	},

	request(groupID?: number) {
		this.groupID = groupID ?? this.groupID;
		Msg.CG_CHENGJIU_QUERY(this.groupID, this.kind);
	},

	GC_CHENGJIU_QUERY(records: ChengjiuNet[], chapters: ChengjiuList[], attrs: Attr[], _shown: number, kind: number) {
		const [{ groupID }] = records;
		if (kind !== this.kind || (this.groupID && groupID !== this.groupID)) return;
		this.groupID = groupID;
		this.goals = records.filter(({ taskID }) => taskID !== BADGE);
		this.badge = records.find(({ taskID }) => taskID === BADGE);
		Object.assign(this, { chapters, attrs });
		this.changed.emit();
	},

	/** Gives the goal, with the badge if it was the chapter's last. */
	takeClaim(taskID: number) {
		const data = this.goals.find((goal) => goal.taskID === taskID);
		this.goals = this.goals.map((goal) => (goal === data ? { ...goal, state: 2 } : goal));
		Tap.detached(() => this.request());
		this.changed.emit();
		const isComplete = this.goals.every(({ state }) => goalOf(state).isClaimed);
		return data && { data, badge: (isComplete && this.badge?.privilege) || [] };
	},
}));
