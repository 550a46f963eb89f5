import { Button, Label, Node, Sprite, View } from "#engine";
import { TRIAL_HERO } from "../../configs/ActivityType";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { type FirstChargeNet, HeroSimple } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TabStripCom } from "../comPrefab/TabStripCom";
import type { Answer } from "../event/PageData";
import { FeaturedHeroCom } from "../HeroActivity/FeaturedHeroCom";
import { canClaim, goalOf } from "../kit/GoalRules";
import { ActivityData } from "./ActivityData";

/** In yuan: how much the player must have paid in total for the rewards of each tab. */
const NEEDS = [6, 98];
const star = HeroSimple.of({ body: TRIAL_HERO, name: "星鬃", grade: 4 });

function drawBlock(block: Node, { items, status }: FirstChargeNet) {
	const { isReached, isClaimed } = goalOf(status);
	for (const name of ["isGet", "getOverEquipNode"]) block.get(name).active = isClaimed;
	for (const name of ["tip", "equipNode"]) block.get(name).active = !isClaimed;
	block.get(isClaimed ? "getOverEquipNode" : "equipNode", ItemRowCom).show(items, (cell) => {
		cell.grey = isClaimed;
		cell.isShowHongDian = isReached && !isClaimed;
	});
}

export class ActivityFirstRechargeCom extends View({
	bg: Sprite,
	featured: FeaturedHeroCom,
	btnType: TabStripCom,
	value: Label,
	node1: Node,
	node2: Node,
	getBtn: Node,
	rechargeBtn: Node,
	overLabel: Node,
}) {
	#dots: number[] = [];

	override onEnable() {
		this.featured.show(star);
		this.btnType.open(this, {
			tabs: () => NEEDS.map((_, i) => ({ id: i + 1, dot: this.#dots[i] === 1 })),
			changed: [ActivityData.changed],
			onChosen({ id }) {
				if (id === ActivityData.tier) return;
				ActivityData.tier = id;
				Msg.CG_FIRST_CHARGE_GIFT_QUERY(id);
			},
		});
	}

	show([tier, rows, yuan, dots]: Answer<"GC_FIRST_CHARGE_GIFT_QUERY">) {
		if (tier !== ActivityData.tier) return;
		const isOver = rows.every(({ status }) => goalOf(status).isClaimed);
		this.#dots = dots;
		ActivityData.changed.emit();
		this.value.string = LangManager.getLangArg("已充值{1}元", [yuan]);
		for (const [i, row] of rows.entries()) drawBlock(i === 0 ? this.node1 : this.node2, row);
		this.rechargeBtn.active = yuan < NEEDS[tier - 1];
		this.getBtn.active = !this.rechargeBtn.active && !isOver;
		const isReady = rows.some(({ status }) => canClaim(goalOf(status)));
		this.getBtn.getOrAddComponent(Button).enabled = isReady;
		this.getBtn.get("label", Label).string = LangManager.getLang(isReady ? "领取" : "明天再来");
		this.overLabel.active = isOver;
	}

	onGet() {
		Msg.CG_FIRST_CHARGE_GIFT_GET(ActivityData.tier);
	}

	onRecharge() {
		PanelManager.close("ActivityPanel");
		PanelManager.openRecharge();
	}

	onPlay() {
		PanelManager.close("ActivityPanel");
		Msg.CG_ABS_ACT_HERO_COME_COMBAT(TRIAL_HERO);
	}
}
