import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import type { AbsWeekLyCard } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { TimeText } from "../../utils/TimeText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { dayName } from "../event/eventTexts";
import { showEnd } from "../event/hub";
import type { Answer } from "../event/PageData";
import { PayButtonCom } from "../event/PayButtonCom";
import { itemIcon } from "../grid/GridData";
import { CountdownCom } from "../kit/CountdownCom";
import type { EventEntry } from "../mainpanel/YunyingData";

/**
 * The weekly card: after the purchase, the player receives a mail with items on each of seven days. A tap on a day
 * shows the items of its mail.
 */
export class ActivityPlatinumZhouKaPreCom extends View({
	imgBg: Sprite,
	imgItemIcon: Sprite,
	labItemCnt: Label,
	btnBuy: PayButtonCom,
	labBuyPrice: Label,
	labTime: CountdownCom,
	labPreviewTips: Label,
	layPreviewItem: ItemRowCom,
	imgSelect: Node,
	day: Node,
}) {
	#days: AbsWeekLyCard[] = [];
	#sent = 0;
	#previewed = 0;

	override onEnable() {
		this.#previewed = 0;
		this.imgBg.path = `image/cn/ActivityPanel/bjzk_image_bg${Global.isTishen ? "2" : ""}`;
	}

	show([, gift, days, isBought, day]: Answer<"GC_ABS_WEEK_LYCARD_QUERY">, entry: EventEntry) {
		const [first] = gift.item;
		this.#days = days;
		// The purchase is on day 1, and the first mail comes at the start of day 2.
		this.#sent = isBought ? day - 1 : 0;
		this.imgItemIcon.path = itemIcon(first.icon);
		this.labItemCnt.string = NumberText.numberFix(first.cnt);
		this.btnBuy.show(gift.buyMsg[0], isBought > 0);
		if (isBought) this.labTime.stop("每日凌晨0点邮件发放奖励");
		else showEnd(this.labTime, entry, { text: "限购倒计时:{1}", format: TimeText.toDateTwo1 });
		for (const [i, node] of this.day.children.entries()) {
			node.get("label", Label).string = dayName(i + 1);
			node.get("grid", ItemRowCom).show(days.at(i)?.items.slice(0, 1) ?? []);
			onClick(node.get("btn"), () => this.#preview(i));
		}
		this.#preview(this.#previewed);
	}

	#preview(place: number) {
		this.#previewed = place;
		this.imgSelect.parent = this.day.children[place];
		for (const [i, node] of this.day.children.entries()) node.get("img_tag").active = i < this.#sent && i !== place;
		this.labPreviewTips.string = LangManager.getLangArg("第{1}天奖励预览", [place + 1]);
		this.layPreviewItem.show(this.#days.at(place)?.items ?? []);
	}
}
