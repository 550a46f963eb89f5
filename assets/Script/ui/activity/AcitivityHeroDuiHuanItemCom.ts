import { Label, Node, ProgressBar, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { AbsJiFenDraw } from "../../net/NetData";
import { Action } from "../../role/Action";
import { Role } from "../../role/Role";
import { cellFrame } from "../grid/GridData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { canClaim } from "../kit/GoalRules";
import { RewardButtonCom } from "../kit/RewardButtonCom";
import { AlertManege } from "../Tips/AlertManege";

/** A hero that the player can buy with summon points. If `hero` has no `body`, the player gets a random hero. */
export class AcitivityHeroDuiHuanItemCom extends View({
	checkmark: Node,
	stand: Node,
	random: Node,
	camp: Sprite,
	heroName: Label,
	limit: Label,
	saved: ProgressBar,
	cost: Label,
	take: RewardButtonCom,
}) {
	#figure?: Role;

	show({ id, hero, cur, max, cost, actId, score }: AbsJiFenDraw & { actId: number; score: number }) {
		const goal = { isReached: score >= cost, isClaimed: cur >= max };
		const name = LangManager.getLang(hero.name);
		this.checkmark.active = canClaim(goal);
		this.heroName.string = name;
		this.camp.path = hero.camp ? cellFrame(HeroConstant.heroCampSmallArr[hero.camp]) : "";
		this.limit.string = LangManager.getLangArg("限购({1}/{2})", [max - cur, max]);
		this.saved.progress = Math.min(1, score / cost);
		this.cost.string = `${Math.min(score, cost)}/${cost}`;
		this.take.show(
			goal,
			{
				claim: () =>
					AlertManege.confirm("是否花费{1}召唤积分兑换{2}？", [cost, name], () =>
						PanelManager.showOnAnswer("DrawMainPanel", () => Msg.CG_ABS_ACT_JIFEN_DRAW_BUY(id, actId)),
					),
			},
			{ claim: "兑换", notYet: "兑换", claimed: "已兑完" },
		);
		// No red dot, because that would promise a free reward.
		this.take.hongdian.active = false;
		this.random.active = !hero.body;
		this.stand.active = !!hero.body;
		if (hero.body) this.#drawFigure(hero.body);
	}

	#drawFigure(body: number) {
		this.#figure ??= this.stand.addChild(Role.of(body, { scale: 0.6 }));
		const figure = this.#figure;
		if (figure.bodyID !== String(body)) figure.body = body;
		onClick(this.node.get("showcase"), () => {
			figure.play(Action.VICTORY, false);
			figure.speak(Action.Sound_Add);
		});
	}
}
