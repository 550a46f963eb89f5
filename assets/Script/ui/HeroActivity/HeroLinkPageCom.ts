import { Label, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { DayCellCom } from "../event/DayCellCom";
import { goalOf } from "../kit/GoalRules";
import { FeaturedHeroCom } from "./FeaturedHeroCom";
import { HeroActivityData, HeroPage, LinkDeed } from "./HeroActivityData";

/** A hero chosen for the week, and its fragments for each login day. */
export class HeroLinkPageCom extends View({ featured: FeaturedHeroCom, choose: Node, days: Label, list: List }) {
	override onEnable() {
		this.watch(HeroActivityData.changed, () => this.#draw());
	}

	onChoose() {
		PanelManager.show("HeroActcsSelectPanel");
	}

	#draw() {
		if (!HeroActivityData.link) return;
		const { states, place, heroes, rewards, days } = HeroActivityData.link;
		this.featured.show(heroes[place - 1]);
		this.choose.active = place === 0;
		this.days.string = LangManager.getLangArg("本周已登录{1}天", [days]);
		const cells = states.map((state, i) => ({
			...goalOf(state),
			day: i + 1,
			items: rewards.slice(i, i + 1),
			claim: () => Msg.CG__ABS_ACT_HERO_LOGIN_PICK(LinkDeed.claim, HeroActivityData.actId(HeroPage.link), i + 1),
		}));
		this.list.setRows(cells, DayCellCom);
	}
}
