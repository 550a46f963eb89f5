import { Button, Label, Node, Sprite, View } from "#engine";
import { CombatType } from "../../configs/CombatType";
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { NumberText } from "../../utils/NumberText";
import { PriceCom } from "../bag/PriceCom";
import { spend } from "../bag/spend";
import { BattleData } from "../battle/BattleData";
import { BattleEndData } from "../battleEnd/BattleEndData";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { toast } from "../Tips/toast";
import { type FloorInfo, TowerData } from "./TowerData";

const TICKET = { id: ItemId.towerTicket, cnt: 1 };

function hintOf({ floor, isCleared, sweepsLeft }: FloorInfo) {
	const { next, stamina = 0 } = TowerData.page ?? {};
	if (!isCleared) return LangManager.getLang(floor === next ? "通关后可进行扫荡" : "请先通关前面的楼层");
	if (sweepsLeft > 0) return LangManager.getLangArg("今日还可扫荡{1}次，当前体力{2}", [sweepsLeft, stamina]);
	return LangManager.getLangArg("再扫荡需要过关令，当前体力{1}", [stamina]);
}

/** Shows a floor with its defenders and rewards. Opens when the server's answer has arrived. */
export class DemonTowerLvInfoPanel extends TipsPanel {
	override preUrl = "Prefab/tower/DemonTowerLvInfoPre";
	override view = View({
		title: Label,
		leader: Sprite,
		power: Label,
		defenders: HeroRowCom,
		rewards: ItemRowCom,
		caption: Label,
		btnFight: Button,
		btnSweep: Node,
		ticket: PriceCom,
		hint: Label,
	});

	override onShow() {
		super.onShow();
		this.watch(TowerData.changed, () => TowerData.info && this.#draw(TowerData.info));
	}

	fight() {
		const { info } = TowerData;
		if (!info || info.floor !== TowerData.page?.next) return toast("请先通关前面的楼层");
		this.close();
		if (BattleData.isRunning(CombatType.tower)) return toast("战斗进行中");
		BattleEndData.currentRound = 0;
		PanelManager.openBuzhen(PanelManager.peek("DemonTowerPanel") ?? null, CombatType.tower, `${info.floor}|0`);
	}

	sweep() {
		const { info } = TowerData;
		if (!info) return;
		const send = () => Msg.CG_HUANGJINGTOWER_SAODANG(info.floor);
		if (info.sweepsLeft > 0) send();
		else spend(TICKET, send);
	}

	openRecords() {
		if (TowerData.info) PanelManager.call("DemonTowerWarReportPanel", "open2", TowerData.info.floor);
	}

	#draw(info: FloorInfo) {
		const { com } = this;
		const { floor, power, isCleared, sweepsLeft, defenders, firstRewards, rewards } = info;
		com.title.string = LangManager.getLangArg("第{1}层", [floor]);
		com.leader.path = defenders.length > 0 ? `spineLihuiR18/${defenders[0].body}` : "";
		com.power.string = NumberText.numberFix(power);
		com.defenders.show(defenders);
		com.caption.string = LangManager.getLang(isCleared ? "扫荡奖励" : "挑战奖励");
		com.rewards.show(isCleared ? rewards : firstRewards);
		com.btnFight.node.active = !isCleared;
		com.btnFight.enabled = floor === TowerData.page?.next;
		com.btnSweep.active = isCleared;
		com.ticket.node.active = isCleared && sweepsLeft === 0;
		com.ticket.price = TICKET;
		com.hint.string = hintOf(info);
	}
}
