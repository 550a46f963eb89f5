import { Label, Node, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { BillboardItemNet } from "../../net/NetData";
import { boardLooks, nameOf } from "./boardLooks";
import type { ListedBoard } from "./RankRules";

/** One of the first places in a ranking, with figure, name and result. */
export class RankLeaderStandCom extends View({ figure: Sprite, vacant: Node, nick: Label, feat: Label }) {
	/** `rows` is undefined until the server has sent the ranking. Until then, the place isn't shown as vacant. */
	show(kind: ListedBoard, rows: readonly BillboardItemNet[] | undefined, place = 0) {
		const row = rows?.[place];
		this.figure.node.active = !!row;
		this.vacant.active = !!rows && !row;
		if (row) this.figure.path = `spineLihuiR18/${row.roleBase.body}`;
		this.nick.string = row ? nameOf(row) : rows ? LangManager.getLang("虚位以待") : "";
		this.feat.string = row ? boardLooks[kind].main.of(row) : "";
	}
}
