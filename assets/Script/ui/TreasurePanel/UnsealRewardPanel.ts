import { Label, Node, Skeleton, Sprite, View } from "#engine";
import { type Attr, ChengjiuNet } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { AttrListCom } from "./AttrListCom";
import { medalOf } from "./TreasureDefine";

export class UnsealRewardPanel extends TipsPanel {
	override preUrl = "Prefab/TreasurePanel/UnsealRewardPre";
	override view = View({
		light: Skeleton,
		medal: Sprite,
		goal: Label,
		items: ItemRowCom,
		attrs: AttrListCom,
		badge: Node,
		badgeAttrs: AttrListCom,
	});
	override maskopacity = 225;
	override musicwindows = "get" as const;
	data = ChengjiuNet.of({});
	/** The bonus of the chapter's badge if all goals of the chapter are claimed now, and otherwise empty. */
	badge: Attr[] = [];

	override onShow() {
		super.onShow();
		const { com, data } = this;
		com.light.play("animation", false, "idle");
		com.medal.path = medalOf(data.groupID);
		com.goal.string = data.desc;
		com.items.show(data.items);
		com.attrs.show(data.privilege);
		com.badge.active = this.badge.length > 0;
		com.badgeAttrs.show(this.badge);
	}
}
