/*
 * Shows the throne that was picked before and starts the fight for it, either directly or by way
 * of the formation editor. The throne's id, its `vestId` and the chosen `evolveCount` are shared
 * through `ChallengeData.throne`, while `ThroneData.chosen` supplies the details to show. Both
 * ways to fight pass through the same check of ownership and rank.
 */
import { CombatType } from "../../configs/CombatType";
import { battles } from "../../manager/gates";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { TipsPanel } from "../component/TipsPanel";
import { AlertManege } from "../Tips/AlertManege";
import { toast } from "../Tips/toast";
import { ChallengeData } from "./ChallengeData";
import { ThroneData } from "./ThroneData";
import { EVOLUTIONS, Holding, isRankEnough } from "./ThroneRules";
import { zhanshenFightCom } from "./zhanshenFightCom";

/** Shows a throne with its holder, its bonuses and its guards. */
export class zhanshenFightPanel extends TipsPanel {
	override preUrl = "Prefab/JingjiPrefab/zhanshen/zhanshenFightPre";
	override view = zhanshenFightCom;

	override onShow() {
		super.onShow();
		this.watch(
			ThroneData.changed,
			() => ThroneData.chosen && this.com.show(ChallengeData.throne.id, ThroneData.chosen),
		);
		// Sets the count and the displayed choice together, so that a count from an earlier
		// opening doesn't stay in the shared throne.
		this.evolve(0);
	}

	evolve(option: number) {
		ChallengeData.throne.evolveCount = EVOLUTIONS[option];
		this.com.showChoice(EVOLUTIONS[option]);
	}

	challenge() {
		const { id, evolveCount, vestId } = ChallengeData.throne;
		this.#ifAllowed(() => Msg.CG_THE_STARS_CHALLENGE(id, evolveCount, vestId));
	}

	/** Opens the formation editor. Its button sends the challenge. */
	lineUp() {
		this.#ifAllowed(() => PanelManager.openBuzhen(PanelManager.peek("zhanshenPanel") ?? null, CombatType.throne, ""));
	}

	openRecords() {
		PanelManager.show("zhanshenRecordPanel");
	}

	toLeague() {
		this.close();
		PanelManager.openJingjiGuanjun();
	}

	/**
	 * Does nothing until the throne's details are there. A player who holds another throne must
	 * confirm first. The rank is checked after that, and a rank that is too low leaves the panel
	 * open.
	 */
	#ifAllowed(start: () => void) {
		if (!ThroneData.chosen) return;
		const { isKing, rank, needRank } = ThroneData.chosen;
		const tryIt = () => {
			if (!isRankEnough(rank, needRank)) return toast("您的排名不足以挑战");
			// If a throne battle is resumed, no new one is started.
			if (!battles.resumeBattle(CombatType.throne)) start();
			this.close();
		};
		if (isKing === Holding.this) return toast("您已占有该王座了");
		if (isKing === Holding.none) return tryIt();
		AlertManege.confirm("您当前已占有一个神位,若挑战其他神位成功将失去原有神位,是否继续挑战", [], tryIt);
	}
}
