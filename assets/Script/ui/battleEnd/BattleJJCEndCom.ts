import { Label, Node, Sprite, View } from "#engine";
import { CombatType } from "../../configs/CombatType";
import { LangManager } from "../../manager/LangManager";
import type { CombatFinishData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { rankText } from "../arena/rankText";
import type { AfterFight } from "./BattleEndData";
import { isWon } from "./ResultRules";
import { VersusSideCom } from "./VersusSideCom";

/** The result of a fight in the champion league, with the scores, or in the ladder, with the ranks. */
export class BattleJJCEndCom extends View({
	self_node: VersusSideCom,
	enemy_node: VersusSideCom,
	Magic: Node,
	btn_back: Node,
	btn_sure: Node,
	hint: Node,
	/** The arrow for a rise, then the one for a fall. `score_color` has the text colours in the same order. */
	score_spriteframe: [Sprite],
	score_color: [Label],
}) {
	show(finish: CombatFinishData, after?: AfterFight) {
		const isLeague = finish.type === CombatType.league;
		const wins = isWon(finish);
		const score = (points: number, change: number, rises: boolean) => ({
			text: LangManager.getLangArg(isLeague ? "积分:{1}" : "排名:{1}", [isLeague ? points : rankText(points)]),
			change,
			arrow: this.score_spriteframe[rises ? 0 : 1].path,
			color: this.score_color[rises ? 0 : 1].color,
		});
		const own = after && score(after.atkPoint, after.atkPointChange, wins);
		const other = after && score(after.defPoint, after.defPointChange, !wins);
		this.self_node.show(after?.atkRole ?? finish.self, Hero.roleBase.lv, wins, own);
		this.enemy_node.show(after?.defRole ?? finish.target, finish.target.lv, !wins, other);
		this.btn_back.active = this.btn_sure.active = isLeague;
		this.hint.active = !isLeague;
		this.Magic.active = wins;
	}
}
