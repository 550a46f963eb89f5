import { Button, Label, Node, ToggleGroup, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { host } from "../../sdk/host";
import { TipsPanel } from "../component/TipsPanel";
import { Grid } from "../grid/Grid";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { PlatformManage } from "./PlatformManage";
import { PrivilegeData } from "./PrivilegeData";
import { GiftState, Privilege } from "./PrivilegeDefine";

/** The gifts of the QQ game hall. */
export class QQzonePanel extends TipsPanel {
	override preUrl = "Prefab/qq/PrivilegePre";
	override view = View({ title: Label, tabs: ToggleGroup, list: List, btnJoin: Node });
	protected readonly kind: number = Privilege.hall;

	override onShow() {
		super.onShow();
		const isForMembers = this.kind === Privilege.member;
		this.com.title.string = isForMembers ? LangManager.getLang("蓝钻特权") : LangManager.getLang("大厅特权");
		this.com.btnJoin.active = isForMembers;
		PrivilegeData.query(this.kind);
		this.watch(PrivilegeData.changed, () => this.#draw());
	}

	turn() {
		this.#draw();
		this.com.list.scrollTo(0);
	}

	join() {
		if (!host("openVipService", PlatformManage.QQ_DATA))
			CenterBroadcast.show(LangManager.getLang("请在QQ游戏大厅中开通"));
	}

	drawGift(row: Node, index: number) {
		const { title, items, state, take } = this.#gifts[index];
		row.get("caption", Label).string = title;
		const cells = row.get("items");
		while (cells.children.length < items.length) cells.addChild(new Grid());
		for (const [i, cell] of cells.children.entries()) {
			cell.active = i < items.length;
			if (cell instanceof Grid) cell.setData(items[i]);
		}
		const button = row.get("take", Button);
		button.enabled = state === GiftState.ready;
		button.node.off("click");
		button.node.on("click", take);
		row.get("take/label", Label).string =
			state === GiftState.taken ? LangManager.getLang("已领取") : LangManager.getLang("领取");
	}

	get #gifts() {
		return PrivilegeData.pages[this.com.tabs.index];
	}

	#draw() {
		this.com.list.numItems = this.#gifts.length;
		for (const [i, { node }] of this.com.tabs.toggles.entries()) node.get("hongdian").active = PrivilegeData.dots[i];
	}
}

/** The same for blue-diamond members. */
export class QQzone_VipPanel extends QQzonePanel {
	protected override readonly kind = Privilege.member;
}
