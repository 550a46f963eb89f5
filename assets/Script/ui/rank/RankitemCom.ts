import { Label, type Node, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { BillboardItemNet } from "../../net/NetData";
import { RankRowCom } from "../comPrefab/RankRowCom";
import { boardLooks, type Column, nameOf } from "./boardLooks";
import type { ListedBoard } from "./RankRules";

/** Writes the columns of a row, or the headings above them. */
export function writeColumns(row: Node, kind: ListedBoard, textOf: (column: Column) => string) {
	const { main, more = [] } = boardLooks[kind];
	row.get("value", Label).string = textOf(main);
	for (const at of [0, 1]) {
		const label = row.get(`more${at + 1}`, Label);
		label.node.active = at < more.length;
		if (more[at]) label.string = textOf(more[at]);
	}
}

export class RankitemCom extends View({ rank: RankRowCom, flag: Sprite }) {
	show({ kind, row, isOwn }: { kind: ListedBoard; row: BillboardItemNet; isOwn: boolean }) {
		const { rank, roleBase, unionData } = row;
		const [guild] = unionData;
		const textOf = (column: Column) => (rank > 0 ? column.of(row) : "");
		// Leave out the level of the guild's leader. The row shows the guild's flag instead.
		const player = guild ? { ...roleBase, lv: undefined } : roleBase;
		const note = guild && LangManager.getLangArg("会长：{1}", [roleBase.name]);
		this.rank.show({ rank, name: nameOf(row), player, note, value: textOf(boardLooks[kind].main), isOwn });
		this.flag.node.active = !!guild;
		if (guild) this.flag.path = `image/guildFlag/${guild.bannerID}`;
		writeColumns(this.node, kind, textOf);
	}
}
