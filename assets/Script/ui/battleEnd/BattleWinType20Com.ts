/*
 * Shows the damage of a boss fight, the day's best damage with its rank, and the progress of that
 * best towards the next reward. The texts for `CombatType.lair` name the ice dragon, and those for
 * any other type the demon lord.
 */
import { Label, Node, ProgressBar, RichText, View } from "#engine";
import { CombatType } from "../../configs/CombatType";
import { LangManager } from "../../manager/LangManager";
import type { CombatFinishData } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import type { BossDamage } from "./BattleEndData";

const dragon = { next: "今日对冰龙造成<color=#ffd86b>{1}</color>伤害，可获得奖励", none: "本次没有奖励" };
const demonLord = {
	next: "今日对魔主造成<color=#ffd86b>{1}</color>伤害，可获得奖励",
	none: "达成的奖励可在“次元魔珠”领取",
};

export class BattleWinType20Com extends View({
	txtCurHurt: Label,
	txtMaxHurt: Label,
	txtMaxHurtRank: Label,
	txtNextHurtDes: RichText,
	nodeBar: ProgressBar,
	nodeExReward: Node,
	none: Label,
}) {
	show({ type, double }: CombatFinishData, { rank, hurt, dayHurt, nextHurt }: BossDamage) {
		const { next, none } = type === CombatType.lair ? dragon : demonLord;
		this.txtCurHurt.string = hurt;
		this.txtMaxHurt.string = NumberText.numberFix(dayHurt);
		this.txtMaxHurtRank.string = rank > 0 ? rank : LangManager.getLang("未上榜");
		this.txtNextHurtDes.string = LangManager.getLangArg(next, [NumberText.numberFix(nextHurt)]);
		this.none.string = LangManager.getLang(none);
		this.txtNextHurtDes.node.active = this.nodeBar.node.active = nextHurt > 0;
		// A `dayHurt` of 300 with a `nextHurt` of 1200 fills a quarter of the bar. If `nextHurt`
		// is 0, the quotient isn't finite, but the bar has been hidden above.
		this.nodeBar.progress = dayHurt / nextHurt;
		this.nodeExReward.active = !!double;
	}
}
