/*
 * Lists the chests of a finished war and lets the player open one. Opening the view clears the
 * stored chests and requests them again, and each change of the store redraws the hint, the
 * countdown and the rows. A click on a closed chest goes through `unwrap`, which is handed the
 * request that claims it.
 */
import { Label, Node, Sprite, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { HelpManeger } from "../../manager/HelpManeger";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { UnionWarBoxNet } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { TimeText } from "../../utils/TimeText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { unwrap } from "../comPrefab/Unwrapping";
import { CountdownCom } from "../kit/CountdownCom";
import { GuildWarData } from "./GuildWarData";
import { WAR_DOTS } from "./GuildWarRules";

const TIME = { format: TimeText.toDateminute1, text: "请在 {1} 内领取宝箱奖励", over: "宝箱已过期" };

/** The chests after a war. Each member who had a stronghold in that war can open one. */
export class GuildWarBoxCom extends View({
	list: List,
	null: Node,
	tipLabel: Label,
	timeLabel: CountdownCom,
}) {
	override onEnable() {
		GuildWarData.refetch("chests", () => Msg.CG_UNION_WAR_BOX());
		this.watch(GuildWarData.changed, () => {
			const { chests } = GuildWarData.answers;
			const hasChests = !!chests?.list.length;
			// Before the answer, both this note and the tip are hidden. An empty list shows only
			// the note, and a filled one only the tip.
			this.null.active = !!chests && !hasChests;
			this.tipLabel.node.active = hasChests;
			this.tipLabel.string = LangManager.getLang(chests?.isWin ? "公会战荣誉黄金宝箱" : "公会战荣誉青铜宝箱");
			if (hasChests) this.timeLabel.show(chests.time, TIME);
			else this.timeLabel.stop();
			this.list.setRows(chests?.list, (cell, chest, index) => this.#drawChest(cell, chest, index));
		});
	}

	help() {
		const button = this.node.get("help");
		HelpManeger.showHelp(HelpManeger.HELP_MISC_32, button.toStage(button.middle));
	}

	#drawChest(cell: Node, { isOpen, item, name }: UnionWarBoxNet, index: number) {
		const { chests, dots } = GuildWarData.answers;
		// An opened chest carries its opener's name. If one of them has the player's name, he has
		// had his chest, and the others no longer shine for him.
		const hasOpened = chests?.list.some((chest) => chest.name === Hero.roleBase.name);
		const mayOpen = !isOpen && !hasOpened && !!dots?.[WAR_DOTS.indexOf("chests")];
		cell.get("chest", Sprite).path = `image/guildWar/${chests?.isWin ? "gold" : "bronze"}${isOpen ? "Open" : ""}`;
		cell.get("shine").active = mayOpen;
		cell.get("items", ItemRowCom).show(item);
		cell.get("nick", Label).string = isOpen ? name : LangManager.getLang(mayOpen ? "点击开启" : "未开启");
		// The server is told the chest's position in its list, so the rows must stay in the order
		// in which they arrived.
		const open = () => Msg.CG_UNION_WAR_BOX_GET(index);
		for (const part of ["chest", "plate"])
			onClick(cell.get(part), () => isOpen || unwrap(chests?.isWin ? "gold" : "wood", open));
	}
}
