import { store } from "../../core/Store";
import type { BillboardAimNet, BillboardAimRoleNet, BillboardItemNet, BillboardMainNet } from "../../net/NetData";

/** The boards as last told, by `BoardKind`. What has not been answered yet is undefined. */
export const RankManage = store(() => ({
	leaders: undefined as BillboardMainNet[] | undefined,
	/** The own row has rank 0 while it is not on the board. */
	boards: new Map<number, { rows: BillboardItemNet[]; own: BillboardItemNet }>(),
	milestones: new Map<number, BillboardAimNet[]>(),
	/** By milestone. */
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
