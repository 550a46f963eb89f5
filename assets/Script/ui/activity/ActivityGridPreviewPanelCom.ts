import { Label, Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import type { ItemData } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";

export interface PreviewedOffer {
	title?: string;
	note: string;
	items: readonly ItemData[];
	/** The button below the items. Without it, the window only shows them. */
	action?: { text: string; act(): void };
}

export class ActivityGridPreviewPanelCom extends View({ title: Label, note: Label, items: ItemRowCom, act: Node }) {
	show({ title = "开服有礼奖励预览", note, items, action }: PreviewedOffer, close: () => void) {
		this.title.string = LangManager.getLang(title);
		this.note.string = note;
		this.items.show(items);
		this.act.active = !!action;
		if (!action) return;
		this.act.get("label", Label).string = LangManager.getLang(action.text);
		onClick(this.act, () => {
			close();
			action.act();
		});
	}
}
