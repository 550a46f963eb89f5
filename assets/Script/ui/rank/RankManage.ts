import { store } from "../../core/Store";
import type { BillboardAimNet, BillboardAimRoleNet, BillboardItemNet, BillboardMainNet } from "../../net/NetData";
import { GUILD_BOARDS } from "./RankRules";

/** A row with a guild is that guild's. Some servers also name the guild to which a player belongs. */
const rowOf = (kind: number, row: BillboardItemNet) => (GUILD_BOARDS.includes(kind) ? row : { ...row, unionData: [] });

/** The boards as last told, by `BoardKind`. What has not been answered yet is undefined. */
export const RankManage = store(() => ({
	leaders: undefined as BillboardMainNet[] | undefined,
	/** The own row has rank 0 while it is not on the board. */
	boards: new Map<number, { rows: BillboardItemNet[]; own: BillboardItemNet }>(),
	milestones: new Map<number, BillboardAimNet[]>(),
	/** By milestone. */
	pioneers: new Map<number, BillboardAimRoleNet[]>(),

	GC_BILLBOARD_MAINLIST(leaders: BillboardMainNet[]) {
		this.leaders = leaders.map((board) => ({
			...board,
			topData: board.topData.map((row) => rowOf(board.boardType, row)),
		}));
		this.changed.emit();
	},

	GC_BILLBOARD_QUERY(kind: number, rows: BillboardItemNet[], own: BillboardItemNet) {
		this.boards.set(kind, { rows: rows.map((row) => rowOf(kind, row)), own: rowOf(kind, own) });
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
