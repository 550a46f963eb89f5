import { TipsPanel } from "../component/TipsPanel";
import { AddFriendCom } from "./AddFriendCom";
import { FriendData } from "./FriendData";

export class AddFriendPanel extends TipsPanel {
	override preUrl = "Prefab/friends/AddFriendPre";
	override view = AddFriendCom;
	override isshowblackText = false;

	override onShow() {
		super.onShow();
		FriendData.beginSearch();
		this.com.recommend();
	}
}
