/*
 * Shows the privilege gifts as tabs with a list of rows, for the hall or, in the subclass, for
 * members. Opening the panel queries PrivilegeData for its kind, and the tabs redraw when that
 * store changes. A row's button runs the gift's own `take`, so claims go through the store as
 * well.
 */
import { Button, Label, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { host } from "../../sdk/host";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { TipsPanel } from "../component/TipsPanel";
import { toast } from "../Tips/toast";
import { PlatformManage } from "./PlatformManage";
import { PrivilegeData, type PrivilegeGift } from "./PrivilegeData";
import { GiftState, Privilege } from "./PrivilegeDefine";

function drawGift(row: Node, { title, items, state, take }: PrivilegeGift) {
	row.get("caption", Label).string = title;
	row.get("items", ItemRowCom).show(items);
	const button = row.get("take");
	// Gifts that are not yet available and gifts that are ready have the same label, so only the
	// enabled state tells them apart.
	row.get("take", Button).enabled = state === GiftState.ready;
	onClick(button, take);
	row.get("take/label", Label).string =
		state === GiftState.taken ? LangManager.getLang("已领取") : LangManager.getLang("领取");
}

/** The gifts of the QQ game hall. */
export class QQzonePanel extends TipsPanel {
	override preUrl = "Prefab/qq/PrivilegePre";
	override view = View({ title: Label, tabs: TabStripCom, list: List, btnJoin: Node });
	/**
	 * The subclass overrides this field, and `onShow` derives the title, the join button and the
	 * query from it.
	 */
	protected readonly kind: number = Privilege.hall;

	override onShow() {
		super.onShow();
		const isForMembers = this.kind === Privilege.member;
		this.com.title.string = isForMembers ? LangManager.getLang("蓝钻特权") : LangManager.getLang("大厅特权");
		this.com.btnJoin.active = isForMembers;
		// Runs before the tabs open, because it clears the pages left by the other kind of screen.
		PrivilegeData.query(this.kind);
		const { tabs, list } = this.com;
		tabs.open(this, {
			// The index of a dot serves as the tab's id and as the index in `pages`, so both
			// arrays must keep the same order.
			tabs: () => PrivilegeData.dots.map((dot, id) => ({ id, dot })),
			changed: [PrivilegeData.changed],
			onChosen: () => list.scrollTo(0),
			draw: ({ id }) => list.setRows(PrivilegeData.pages[id], drawGift),
		});
	}

	join() {
		// The toast appears when the host call returns a falsy result.
		if (!host("openVipService", PlatformManage.QQ_DATA)) toast("请在QQ游戏大厅中开通");
	}
}

/** The gifts for players with the game hall's membership "blue diamond". */
export class QQzone_VipPanel extends QQzonePanel {
	protected override readonly kind = Privilege.member;
}
