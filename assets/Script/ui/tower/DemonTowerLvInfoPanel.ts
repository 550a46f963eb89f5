import { Button, Label, Node, Sprite, View } from "#engine";
import { CombatConstant } from "../../configs/CombatConstant";
import { ButtonClickLimit } from "../../core/comps/ButtonClickLimit";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { NumberText } from "../../utils/NumberText";
import { ItemDefine } from "../bag/ItemDefine";
import { PriceCom } from "../bag/PriceCom";
import { spend } from "../bag/spend";
import { BattleData } from "../battle/BattleData";
import { BattleEndData } from "../battleEnd/BattleEndData";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { toast } from "../Tips/toast";
import { type FloorInfo, TowerData } from "./TowerData";

const TOWER = CombatConstant.TYPE_COMBAT_TYPE6;
const TICKET = { id: ItemDefine.ITEM_GUOGUAN_ID, cnt: 1 };
/** In milliseconds; after that a sweep counts as refused. */
const LATEST_ANSWER = 3000;

/** A floor: who guards it and what it gives. It opens with the server's answer. */
export class DemonTowerLvInfoPanel extends TipsPanel {
	override preUrl = "Prefab/tower/DemonTowerLvInfoPre";
	override view = View({
		...{ title: Label, leader: Sprite, power: Label, defenders: HeroRowCom, rewards: ItemRowCom, caption: Label },
		...{ btnFight: Button, btnSweep: Node, ticket: PriceCom, hint: Label },
	});
	/** What showed when a sweep was sent: the next one may have another price. */
	#swept?: FloorInfo;

	override onShow() {
		super.onShow();
		this.#swept = undefined;
		this.watch(TowerData.changed, () => TowerData.info && this.#draw(TowerData.info));
	}

	fight() {
		const { info } = TowerData;
		if (!info || info.floor !== TowerData.page?.next) return toast("请先通关前面的楼层");
		this.close();
		if (BattleData.isRunning(TOWER)) return toast("战斗进行中");
		BattleEndData.currentRound = 0;
		PanelManager.openBuzhen(PanelManager.peek("DemonTowerPanel") ?? null, TOWER, `${info.floor}|0`);
	}

	sweep() {
		const { info } = TowerData;
		if (!info || info === this.#swept || !ButtonClickLimit.isClickToFast(this.com.btnSweep)) return;
		const send = () => {
			this.#swept = info;
			this.after(LATEST_ANSWER, () => {
				if (this.#swept === info) this.#swept = undefined;
			});
			Msg.CG_HUANGJINGTOWER_SAODANG(info.floor);
		};
		if (info.sweepsLeft > 0) send();
		else spend(TICKET, send);
	}

	openRecords() {
		if (TowerData.info) PanelManager.call("DemonTowerWarReportPanel", "open2", TowerData.info.floor);
	}

	#draw({ floor, power, isCleared, sweepsLeft, defenders, firstRewards, rewards }: FloorInfo) {
		const { com } = this;
		const { next, stamina = 0 } = TowerData.page ?? {};
		com.title.string = LangManager.getLangArg("第{1}层", [floor]);
		com.leader.path = `spineLihuiR18/${defenders[0].body}`;
		com.power.string = NumberText.numberFix(power);
		com.defenders.show(defenders);
		com.caption.string = LangManager.getLang(isCleared ? "扫荡奖励" : "挑战奖励");
		com.rewards.show(isCleared ? rewards : firstRewards);
		com.btnFight.node.active = !isCleared;
		com.btnFight.enabled = floor === next;
		com.btnSweep.active = isCleared;
		com.ticket.node.active = isCleared && sweepsLeft === 0;
		com.ticket.price = TICKET;
		com.hint.string = isCleared
			? LangManager.getLangArg("今日还可扫荡{1}次，当前体力{2}", [sweepsLeft, stamina])
			: LangManager.getLang(floor === next ? "通关后可进行扫荡" : "请先通关前面的楼层");
	}
}
