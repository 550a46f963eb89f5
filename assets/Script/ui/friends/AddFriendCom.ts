import { EditBox, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { onReturn } from "../../comCom/rows";
import { Msg } from "../../net/Msg";
import { FriendData, uuidOf } from "./FriendData";
import { friendRows } from "./FriendItemCom";

export class AddFriendCom extends View({ nameEditBox: EditBox, findBtn: Node, deleteBtn: Node, list: List }) {
	override onEnable() {
		this.listen(this.nameEditBox.node, "text-changed", () => (this.deleteBtn.active = !!this.nameEditBox.string));
		onReturn(this.nameEditBox, this.findBtn);
		this.watch(FriendData.changed, () =>
			this.list.setRows(FriendData.lists.candidates, friendRows("addFriendNode"), uuidOf),
		);
	}

	search() {
		Msg.CG_FRIEND_FIND(this.nameEditBox.string.trim());
		this.list.scrollTo(0);
	}

	recommend() {
		this.nameEditBox.string = "";
		this.deleteBtn.active = false;
		Msg.CG_FRIEND_RECOMMEND_LIST();
		this.list.scrollTo(0);
	}
}
