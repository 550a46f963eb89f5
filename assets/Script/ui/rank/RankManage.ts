import { store } from "../../core/Store";
import type { BillboardAimNet, BillboardAimRoleNet, BillboardItemNet, BillboardMainNet } from "../../net/NetData";

/** The server's last answers about the rankings. Except for `leaders` and `pioneers`, they are keyed by `BoardKind`. */
export const RankManage = store(() => ({
	leaders: undefined as BillboardMainNet[] | undefined,
	/** `own` has rank 0 if the player isn't in the ranking. */
	boards: new Map<number, { rows: BillboardItemNet[]; own: BillboardItemNet }>(),
	milestones: new Map<number, BillboardAimNet[]>(),
	/** The first players who have reached a milestone, keyed by the milestone's id. */
	pioneers: new Map<number, BillboardAimRoleNet[]>(),

	GC_BILLBOARD_MAINLIST(leaders: BillboardMainNet[]) {
		this.leaders = leaders;
		this.changed.emit();
	},

	GC_BILLBOARD_QUERY(kind: number, rows: BillboardItemNet[], own: BillboardItemNet) {
		this.boards.set(kind, { rows, own });
		this.changed.emit();
	},

	GC_BILLBOARD_AIM_LIST(kind: number, milestones: BillboardAimNet[]) {
		this.milestones.set(kind, milestones);
		const card = this.leaders?.find(({ boardType }) => boardType === kind);
		if (card) card.hasAimRed = Number(milestones.some(({ status }) => status === 1));
		this.changed.emit();
	},

	GC_BILLBOARD_AIM_DETAIL(id: number, pioneers: BillboardAimRoleNet[]) {
		this.pioneers.set(id, pioneers);
		this.changed.emit();
	},
}));
