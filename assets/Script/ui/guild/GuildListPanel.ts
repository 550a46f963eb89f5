/*
 * Lists guilds and searches them by the text in the input. `search` only sends the request; the
 * rows are drawn from `GuildManage.guilds` when the store changes.
 */
import { EditBox, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { onReturn } from "../../comCom/rows";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { Panel } from "../component/Panel";
import { GuildListItemCom } from "./GuildListItemCom";
import { GuildManage } from "./GuildManage";

export class GuildListPanel extends Panel {
	override preUrl = "Prefab/Guild/GuildListPre";
	override view = View({ input: EditBox, find: Node, list: List });

	override onfrist() {
		onReturn(this.com.input, this.com.find);
	}

	override onShow() {
		super.onShow();
		this.com.input.string = "";
		// A list that is already stored is shown again without a request. The input must be reset
		// before this, because `search` sends its text.
		if (!GuildManage.guilds) this.search();
		this.watch(GuildManage.changed, () =>
			this.com.list.setRows(GuildManage.guilds, GuildListItemCom, ({ unionUuid }) => unionUuid),
		);
		this.com.list.scrollTo(0);
	}

	search() {
		Msg.CG_UNION_FIND(this.com.input.string.trim());
		this.com.list.scrollTo(0);
	}

	found() {
		PanelManager.show("GuildCreatPanel");
	}
}
