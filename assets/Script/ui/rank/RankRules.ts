export const BoardKind = {
	stage: 1,
	tower: 2,
	guilds: 3,
	arena: 4,
	power: 5,
	abyss: 7,
	demonLord: 8,
	demonLordGuilds: 9,
} as const;

/** The rankings that `RankPanel` and `RankListPanel` show, in their order. The others have their own screens. */
export const LISTED_BOARDS = [
	BoardKind.stage,
	BoardKind.tower,
	BoardKind.guilds,
	BoardKind.arena,
	BoardKind.power,
] as const;

export type ListedBoard = (typeof LISTED_BOARDS)[number];

export const BOARD_NAMES: Record<ListedBoard, string> = {
	[BoardKind.stage]: "主线进度",
	[BoardKind.tower]: "恶魔之塔",
	[BoardKind.guilds]: "公会排名",
	[BoardKind.arena]: "竞技排名",
	[BoardKind.power]: "战力排名",
};
