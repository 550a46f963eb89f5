import { Label, Node, Sprite, Toggle, Tween, View } from "#engine";
import { CombatType } from "../../configs/CombatType";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { TimeText } from "../../utils/TimeText";
import { BagData } from "../bag/BagData";
import { Panel } from "../component/Panel";
import { BoxBarCom } from "../event/BoxBarCom";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { CountdownCom } from "../kit/CountdownCom";
import { goalOf } from "../kit/GoalRules";
import { ChallengeData } from "./ChallengeData";
import { LeagueData } from "./LeagueData";
import { OpponentCom } from "./OpponentCom";

const COOL_DOWN = 3000;
/** A league team with less than this share of the power of the player's team for the idle stages counts as too weak. */
const MIN_POWER_SHARE = 0.9;

/**
 * Whether the league team is too weak, compared with the team for the idle stages. The player should then improve it
 * before he attacks.
 */
function isTeamOutgrown() {
	const power = HeroListControl.getTeamPower(CombatType.league);
	return power > 0 && power < MIN_POWER_SHARE * HeroListControl.getTeamPower(CombatType.mainLine);
}

/** The opponents of the champion league, and the chests that the player can open after a certain number of fights. */
export class LeagueChallengeCom extends View({
	time_label: CountdownCom,
	free: Label,
	skip: Toggle,
	cm_btn_BanTou1: Sprite,
	opponents: Node,
	chests: BoxBarCom,
}) {
	draw() {
		const { season, freeLeft, fights, chests, opponents = [], ticket } = LeagueData;
		this.time_label.show(season, { format: TimeText.toDateTwo, over: "结算中" });
		this.free.string = LangManager.getLangArg("今日免费：{1}次", [freeLeft]);
		this.skip.isChecked = ChallengeData.skipsFight;
		for (const [at, place] of this.node.getComponentsInChildren(OpponentCom).entries())
			place.show(opponents.at(at), freeLeft > 0 ? undefined : ticket, (uuid) => this.#attack(uuid));
		const boxes = chests.map(({ item: items, reachCnt, state }, at) => ({
			...goalOf(state),
			need: reachCnt,
			items,
			claim: () => Msg.CG_JJC_CHAMPION_BOX_GET(at + 1),
			preview: () => PanelManager.show("baoxiangTipsPanel", { items }),
		}));
		this.chests.show(fights, boxes);
	}

	override onEnable() {
		this.cm_btn_BanTou1.fillType = "horizontal";
		// Hide the cool-down unless its animation is still running.
		if (!this.#isCoolingDown) this.cm_btn_BanTou1.fillRange = 0;
	}

	toggleSkip() {
		ChallengeData.skipsFight = !ChallengeData.skipsFight;
		this.skip.isChecked = ChallengeData.skipsFight;
	}

	refresh() {
		if (this.#isCoolingDown) return;
		this.cm_btn_BanTou1.fillRange = 1;
		Tween.to(this.cm_btn_BanTou1, { fillRange: 0 }, COOL_DOWN);
		MySoundManager.playUISound("refresh");
		Msg.CG_JJC_TARGET_FIND(1);
	}

	get #isCoolingDown() {
		return Tween.isAnimating(this.cm_btn_BanTou1, "fillRange");
	}

	#attack(uuid: string) {
		const { freeLeft, ticket } = LeagueData;
		if (freeLeft <= 0 && BagData.lacking([ticket]))
			return PanelManager.showOnAnswer("itembuyPre", () => Msg.CG_ITEM_BUY_QUERY(ticket.id));
		// If the player skips league fights and his team is strong enough, attack without opening the formation editor.
		if (ChallengeData.skipsFight && !isTeamOutgrown()) return Msg.CG_COMBAT_BEGIN(uuid, CombatType.league);
		ChallengeData.fight_mode = 1;
		PanelManager.openBuzhen(Panel.getParentPanel(this.node), CombatType.league, uuid);
	}
}
