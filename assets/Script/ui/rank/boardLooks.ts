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
	/** The heading above the names. */
	who: string;
	/** The column by which the ranking is sorted. */
	main: Column;
	/** Further columns to the right of `main`, at most two. */
	more?: Column[];
}

/** Returns the text for a value of the server: formatted if it is a number, unchanged otherwise. */
const shown = (value: string, write: (amount: number) => string) =>
	value === "" || Number.isNaN(Number(value)) ? value : write(Number(value));
const counted =
	(text: string) =>
	({ value1 }: BillboardItemNet) =>
		shown(value1, (amount) => LangManager.getLangArg(text, [amount]));
export const amountOf = ({ value1 }: BillboardItemNet) => shown(value1, NumberText.numberFix);
const dayOf = ({ value2 }: BillboardItemNet) => shown(value2, (time) => TimeText.toDate(time, "."));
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
	[BoardKind.arena]: { icon: "trophy", who: "玩家名称", main: { head: "竞技场声望", of: amountOf } },
	[BoardKind.power]: { icon: "fire", who: "玩家名称", main: { head: "总战力", of: amountOf } },
};

export const nameOf = ({ unionData: [guild], roleBase }: BillboardItemNet) => guild?.name ?? roleBase.name;
