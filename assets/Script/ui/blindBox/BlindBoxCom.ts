import { assign, Label, Node, ProgressBar, Skeleton, Sprite, Tween, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { GameEvent, GameEventManager } from "../../manager/GameEventManager";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { AbsMangHeMr, ItemData, PremiumGift } from "../../net/NetData";
import { RoleLh } from "../../role/RoleLh";
import { NumberText } from "../../utils/NumberText";
import { BagData } from "../bag/BagData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { eventDates } from "../event/eventTexts";
import { GridType } from "../grid/Grid";
import { itemIcon } from "../grid/GridData";
import { type Goal, goalOf } from "../kit/GoalRules";
import { colors } from "../kit/styles";
import { ShopDefine } from "../shop/ShopDefine";
import { BlindBoxData, type BlindBoxDetail } from "./BlindBoxData";

const KEEPER = "305005";
/** In milliseconds: the tip is visible for this time, then fades out for the same time. */
const TIP_TIME = 2000;

const shortForm = (amount: number) => (amount < 1e8 ? NumberText.ItemCountFix(amount) : NumberText.numberFix(amount));

/**
 * Draws the prize of a task or of the milestone. `GRID_TYPE0` makes the cell ignore taps, because the row handles them.
 */
function drawPrize(row: Node, item: ItemData, { isReached, isClaimed }: Goal) {
	row.get("itemPre", ItemRowCom).show([item], (cell) => (cell.setType(GridType.GRID_TYPE0).grey = isClaimed));
	row.get("nodeHongdian").active = row.get("checkmark").active = isReached && !isClaimed;
	row.get("tick").active = isClaimed;
}

function drawTask(row: Node, { id, desc, item, status, cur, max }: AbsMangHeMr) {
	row.get("txtTaskName", Label).string = LangManager.getLang(desc);
	row.get("txtTaskProgress", Label).string = `(${cur}/${max})`;
	drawPrize(row, item, goalOf(status));
	onClick(row, () => {
		if (status !== 1) GameEventManager.dispatchEvent(GameEvent.OPEN_TIP, item);
		else Msg.CG_ABS_ACT_MANGHE_MR_GET(id);
	});
}

/** The shop of the blind box event, where the player buys one or ten boxes at a time. */
export class BlindBoxCom extends View({
	// the event's dates, and the number of boxes until guaranteed red equipment
	txtTime: Label,
	lableCnt: Label,

	// the shopkeeper's portrait and the animated boxes
	lhNode: Node,
	skNode: Skeleton,
	sk1Node: Skeleton,

	// the choice of one or ten boxes, the price and the button to buy them
	select1: Node,
	select10: Node,
	btnBuy: Node,
	imgBuyIcon: Sprite,
	txtBuyCost: Label,

	// the gift pack, which is sold for real money
	bgLeft: Node,
	nodeGoods: ItemRowCom,
	btnTehui: Node,
	txtShouqin: Node,
	txtThBuyCount: Label,
	txtThBuyPrice: Label,

	// the milestone, the daily tasks, and a hint for the player to tap the milestone
	milestone: Node,
	txtCjProgress: Label,
	progressCj: ProgressBar,
	nodeTask: List,
	nodeDetailsTips: Node,
}) {
	override onLoad() {
		this.lhNode.addChild(new RoleLh()).body = KEEPER;
	}

	override onDisable() {
		Tween.clearAll(this.nodeDetailsTips);
	}

	draw() {
		const { detail, count } = BlindBoxData;
		if (!detail) return;
		this.txtTime.string = eventDates(detail.startTime, detail.endTime, "{1}-{2}限时开启");
		this.lableCnt.string = LangManager.getLangArg("剩余{1}抽必出红装", [detail.bdCnt]);
		this.#drawOrder(count === 1 ? detail.oneNeed : detail.tenNeed);
		this.#drawMilestone(detail.milestone);
		this.bgLeft.active = !!detail.gift;
		if (detail.gift) this.#drawGift(detail.gift);
		this.nodeTask.setRows(detail.mrReward, drawTask, ({ id }) => id);
	}

	stackBoxes() {
		const kind = BlindBoxData.count === 1 ? 1 : 2;
		this.skNode.play(`hit${kind}`, false, "idle");
		this.sk1Node.play(`hit${kind}`, false, `idle${kind}`);
	}

	showTip(show: boolean) {
		const tip = assign(this.nodeDetailsTips, { active: show, opacity: 255 });
		if (show) Tween.to(tip, { opacity: 0 }, TIP_TIME, undefined, null, TIP_TIME, true);
	}

	#drawOrder({ id, cnt, icon }: ItemData) {
		for (const count of [1, 10] as const) {
			const selector = this[`select${count}`];
			const isChosen = count === BlindBoxData.count;
			selector.get("on").active = isChosen;
			selector.get("off").active = !isChosen;
			assign(selector.get(`select${count}Num`, Label), {
				color: isChosen ? colors.brown : colors.white,
				outline: !isChosen,
			});
		}
		this.imgBuyIcon.path = itemIcon(icon);
		this.txtBuyCost.string = `${shortForm(BagData.getAmount(id))}/${cnt}`;
	}

	#drawMilestone(milestone: BlindBoxDetail["milestone"]) {
		const { cjNow, cjMax, cjItem } = milestone;
		this.txtCjProgress.string = `${cjNow}/${cjMax}`;
		this.progressCj.progress = Math.min(1, cjNow / cjMax);
		drawPrize(this.milestone, cjItem, milestone);
		this.milestone.get("nodeCjGrid").active = !milestone.isClaimed;
	}

	#drawGift({ item, cnt, maxCnt, buyMsg: [offer] }: PremiumGift) {
		const isSoldOut = cnt >= maxCnt;
		this.nodeGoods.show(item, (cell) => assign(cell, { grey: isSoldOut, opacity: isSoldOut ? 125 : 255 }));
		this.btnTehui.active = !isSoldOut;
		this.txtShouqin.active = isSoldOut;
		this.txtThBuyCount.string = LangManager.getLangArg("限购{1}", [`${maxCnt - cnt}/${maxCnt}`]);
		this.txtThBuyPrice.string = offer ? ShopDefine.getPrice(offer) : "";
	}
}
