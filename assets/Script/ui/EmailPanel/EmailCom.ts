import { Button, Label, Node, Prefab, RichText, ScrollView, Tween, View } from "#engine";
import { escapeRich } from "#engine/markup";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Emailcontro, type Letter } from "./Emailcontro";
import { ageOf, EmailItemCom } from "./EmailItemCom";

/** Converts the plain text of a mail to rich text with highlighted numbers. */
const inked = (body: string) =>
	body
		.split(/(\d+)/)
		.map((piece, i) => (i % 2 ? `<color=#d2601a><b>${piece}</b></color>` : escapeRich(piece)))
		.join("");

export class EmailCom extends View({
	// tabs and list
	tabs: TabStripCom,
	youjianButtonTip: Node,
	youjianNode: Node,
	noEmail: Node,
	haveEmail: Node,
	youjianScrollView: List,

	// selected mail
	letter: Node,
	stamp: Node,
	youjianName: Label,
	youjianTime: Label,
	youjianContent: RichText,
	youjianContentScr: ScrollView,

	// attached items
	receiveButton: Button,
	tipReceive: Node,
	gridScrollView: ItemRowCom,
	gridPrefab: Prefab,

	// notice
	gonggaoNode: Node,
	gonggaoContent: RichText,
}) {
	#shown?: Letter;

	drawMails() {
		const { mailList, selected, letter } = Emailcontro;
		this.noEmail.active = mailList?.length === 0;
		this.haveEmail.active = !!mailList?.length;
		this.youjianScrollView.setRows(mailList, EmailItemCom, ({ uuid }) => uuid);
		this.letter.active = !!selected;
		this.receiveButton.node.active = !!selected?.flag;
		if (!selected || !letter) return;

		this.youjianName.string = letter.subject;
		this.youjianTime.string = ageOf(selected);
		this.youjianContent.string = inked(letter.body);
		this.tipReceive.active = letter.items.length > 0;
		this.receiveButton.enabled = !selected.get;
		this.gridScrollView.show(selected.flag ? letter.items : [], (cell) => {
			const badge = cell.getChildByName("claimedMark") ?? cell.addChild(this.gridPrefab.instantiate());
			badge.name = "claimedMark";
			badge.active = cell.ui.grey = !!selected.get;
		});
		if (letter.uuid !== this.#shown?.uuid) this.#unfold();
		this.#shown = letter;
	}

	drawNotice() {
		const { notices, letter } = Emailcontro;
		const title = notices && (notices.at(0)?.senderName ?? LangManager.getLang("暂无公告"));
		this.gonggaoContent.string = letter?.body ?? title ?? "";
	}

	#unfold() {
		this.youjianContentScr.scrollToOffset(0);
		this.gridScrollView.scroll.offset = 0;
		this.stamp.scale = 1.5;
		Tween.to(this.stamp, { scale: 1 }, 260, "backOut");
	}
}
