import { Button, Label, Node, Toggle, Tween, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Setting, SystemSettingManager } from "../../manager/SystemSettingManager";
import { VIPManager } from "../../manager/VIPManager";
import { Msg } from "../../net/Msg";
import { VipPowerNet } from "../../net/NetData";
import { buyFor, offerPrice } from "../bag/offerPrice";
import { PriceCom } from "../bag/PriceCom";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import type { Answer } from "../event/PageData";
import { goalOf } from "../kit/GoalRules";
import { showDiscount } from "../shop/discount";
import { toast } from "../Tips/toast";
import { vipWord } from "./RechargeDefine";

const priceOf = ({ libaoPriceNew }: VipPowerNet) => offerPrice({ diamonds: libaoPriceNew });
const isForSale = ({ lv }: VipPowerNet) => VIPManager.vipLv >= lv;

/** A VIP level with its privileges and its gift. A button shows the extra items for owners of a month card. */
export class VIPCom extends View({
	crest: Node,
	level: Label,
	previous: Button,
	next: Button,
	heading: Label,
	lines: List,
	giftTitle: Label,
	giftItems: ItemRowCom,
	former: Node,
	oldPrice: Label,
	discount: Label,
	buyBtn: PriceCom,
	soldOut: Node,
	monthCard: Node,
	hidesVip: Toggle,
}) {
	#power = new VipPowerNet();

	override onEnable() {
		const { hidesVip } = this;
		this.listen(hidesVip.node, "toggle", () => SystemSettingManager.turn(Setting.hidesVip, hidesVip.isChecked));
		this.watch(SystemSettingManager.changed, () => (hidesVip.isChecked = SystemSettingManager.has(Setting.hidesVip)));
	}

	show([power]: Answer<"GC_VIP_POWER_QUERY">) {
		const { lv, descs, yuekaState } = power;
		if (lv !== this.#power.lv) this.#pop();
		this.#power = power;
		this.level.string = vipWord() + lv;
		this.heading.string = LangManager.getLangArg("{1}{2}特权", [vipWord(), lv]);
		this.previous.node.active = lv > 1;
		this.next.node.active = lv < VIPManager.maxLv;
		this.monthCard.get("hongdian").active = yuekaState === 1;
		this.lines.setRows(descs, (line, { desc, isNew }) => {
			line.get("words", Label).string = LangManager.getLang(desc);
			line.get("risen").active = isNew > 0;
		});
		this.#drawGift(power);
	}

	turn(_touch: unknown, by: string) {
		MySoundManager.playUISound("page");
		Msg.CG_VIP_POWER_QUERY(this.#power.lv + Number(by));
	}

	buy() {
		const power = this.#power;
		if (isForSale(power)) buyFor(priceOf(power), () => Msg.CG_VIP_LIBAO_BUY(power.lv));
		else toast("{1}{2}才能购买", [vipWord(), power.lv]);
	}

	openMonthCard() {
		PanelManager.show("MonthCardRewardPanel");
	}

	#drawGift(power: VipPowerNet) {
		const { lv, libaoItems, libaoPriceNew, libaoPriceOld } = power;
		const isBought = goalOf(power.libaoState).isClaimed;
		this.giftTitle.string = LangManager.getLangArg("{1}{2}专属，仅此一次", [vipWord(), lv]);
		this.giftItems.show(libaoItems, (cell) => (cell.grey = isBought));
		this.former.active = libaoPriceOld > libaoPriceNew;
		this.oldPrice.string = libaoPriceOld;
		showDiscount(this.discount, Math.round((10 * libaoPriceNew) / libaoPriceOld));
		this.buyBtn.price = priceOf(power);
		this.buyBtn.node.active = !isBought && libaoItems.length > 0;
		this.buyBtn.node.get("lock").active = !isForSale(power);
		this.soldOut.active = isBought;
	}

	#pop() {
		this.crest.scale = 0.8;
		Tween.to(this.crest, { scale: 1 }, 320, "backOut", null, 0, true);
	}
}
