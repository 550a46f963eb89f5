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
	#searched = "";

	override onfrist() {
		onReturn(this.com.input, this.com.find);
	}

	override onShow() {
		super.onShow();
		this.com.input.string = this.#searched = "";
		this.watch(GuildManage.changed, () =>
			this.com.list.setRows(
				GuildManage.guilds,
				(row, guild) => row.getOrAddComponent(GuildListItemCom).show(guild, () => this.#withdraw(guild.unionUuid)),
				({ unionUuid }) => unionUuid,
			),
		);
		this.com.list.scrollTo(0);
	}

	search() {
		this.#searched = this.com.input.string.trim();
		Msg.CG_UNION_FIND(this.#searched);
		this.com.list.scrollTo(0);
	}

	found() {
		PanelManager.show("GuildCreatPanel");
	}

	#withdraw(uuid: string) {
		Msg.CG_UNION_CANCEL_APPLY(uuid);
		// Its answer lists all guilds.
		if (this.#searched) Msg.CG_UNION_FIND(this.#searched);
	}
}
