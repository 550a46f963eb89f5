import { LangManager } from "../../manager/LangManager";
import type { BillboardItemNet } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { TimeText } from "../../utils/TimeText";
import { BoardKind, type ListedBoard } from "./RankRules";

export interface Column {
	head: string;
	of(row: BillboardItemNet): string;
}

interface BoardLook {
	icon: string;
	/** The head of the names. */
	who: string;
	/** What the board is ordered by. */
	main: Column;
	/** Right of it; two at most. */
	more?: Column[];
}

const counted = (text: string) => (row: BillboardItemNet) => LangManager.getLangArg(text, [row.value1]);
const amount = ({ value1 }: BillboardItemNet) => NumberText.numberFix(Number(value1));
const dayOf = ({ value2 }: BillboardItemNet) => TimeText.toDate(Number(value2), ".");
const ofGuild =
	(text: (guild: BillboardItemNet["unionData"][number]) => string) =>
	({ unionData: [guild] }: BillboardItemNet) =>
		guild ? text(guild) : "";

export const boardLooks: Record<ListedBoard, BoardLook> = {
	[BoardKind.stage]: { icon: "world-map", who: "玩家名称", main: { head: "关卡进度", of: counted("第{1}关") } },
	[BoardKind.tower]: {
		icon: "japanese-castle",
		who: "玩家名称",
		main: { head: "层数", of: counted("第{1}层") },
		more: [{ head: "通关时间", of: dayOf }],
	},
	[BoardKind.guilds]: {
		icon: "shield",
		who: "公会名称",
		main: { head: "总战力", of: ofGuild(({ zhandouli }) => NumberText.numberFix(zhandouli)) },
		more: [
			{ head: "等级", of: ofGuild(({ lv }) => `${lv}`) },
			{ head: "成员", of: ofGuild(({ curCnt, maxCnt }) => `${curCnt}/${maxCnt}`) },
		],
	},
	[BoardKind.arena]: { icon: "trophy", who: "玩家名称", main: { head: "竞技场声望", of: amount } },
	[BoardKind.power]: { icon: "crossed-swords", who: "玩家名称", main: { head: "总战力", of: amount } },
};

export const nameOf = ({ unionData: [guild], roleBase }: BillboardItemNet) => guild?.name ?? roleBase.name;
