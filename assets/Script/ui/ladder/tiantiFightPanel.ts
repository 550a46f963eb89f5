import { Label, View } from "#engine";
import { CombatType } from "../../configs/CombatType";
import { REINFORCEMENT_CELL } from "../../configs/sharedNumbers";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { JjcLadderRankNet } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { PriceCom } from "../bag/PriceCom";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { TipsPanel } from "../component/TipsPanel";
import { ButtonFace } from "../kit/ButtonFace";
import { LadderData } from "./LadderData";
import { LadderState, ofServer } from "./LadderRules";

export class tiantiFightPanel extends TipsPanel {
	override preUrl = "Prefab/JingjiPrefab/tianti/tiantiFightPanel";
	override view = View({
		head: PlayerHeadCom,
		nick: Label,
		guild: Label,
		rank: Label,
		power: Label,
		team: HeroRowCom,
		btn_fight: PriceCom,
	});
	#foe = new JjcLadderRankNet();

	setdata(foe: JjcLadderRankNet) {
		this.#foe = foe;
		this.open();
	}

	override onShow() {
		super.onShow();
		const { head, nick, guild, rank, power, team, btn_fight } = this.com;
		const foe = this.#foe;
		head.show(foe);
		nick.string = ofServer(foe.svrName, foe.name);
		guild.node.active = foe.unionName !== "";
		guild.string = LangManager.getLangArg("工会：{1}", [foe.unionName]);
		rank.string = LangManager.getLangArg("排名：{1}", [foe.rank]);
		power.string = NumberText.numberFix(foe.zhandouli);
		// Mark the reinforcement here, because `HeroRowCom` only marks the sixth hero, and a smaller team can have one,
		// too.
		team.show(foe.heroList, (cell, { order }) => (cell.isYuan ||= order === REINFORCEMENT_CELL));
		this.watch(LadderData.changed, () => {
			const isRunning = LadderData.server_data?.state === LadderState.running;
			btn_fight.price = LadderData.price;
			btn_fight.node.getOrAddComponent(ButtonFace).isShut = !isRunning || LadderData.isSpent;
		});
	}

	fight() {
		Msg.CG_COMBAT_BEGIN(`${this.#foe.rank}|${this.#foe.uuid}`, CombatType.ladder);
		this.close();
	}

	editDefence() {
		PanelManager.openBuzhen(PanelManager.peek("tiantiPanel") ?? null, CombatType.ladderDefence, "");
		this.close();
	}
}
