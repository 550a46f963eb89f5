import { Label, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { LinkAction } from "../../configs/EventDefine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { YunYingFuncNet } from "../../net/NetData";
import { DayCellCom } from "../event/DayCellCom";
import type { Answer } from "../event/PageData";
import { goalOf } from "../kit/GoalRules";
import { FeaturedHeroCom } from "./FeaturedHeroCom";

/** Shows the hero that the player has chosen for this week, and the fragments for each login day. */
export class HeroLinkPageCom extends View({ featured: FeaturedHeroCom, choose: Node, days: Label, list: List }) {
	onChoose() {
		PanelManager.show("HeroActcsSelectPanel");
	}

	show([states, place, heroes, rewards, , days]: Answer<"GC_ABS_ACT_HERO_LOGIN_PICK_QUERY">, entry: YunYingFuncNet) {
		this.featured.show(heroes[place - 1]);
		this.choose.active = place === 0;
		this.days.string = LangManager.getLangArg("本周已登录{1}天", [days]);
		const cells = states.map((state, i) => ({
			...goalOf(state),
			day: i + 1,
			items: rewards.slice(i, i + 1),
			claim: () => Msg.CG__ABS_ACT_HERO_LOGIN_PICK(LinkAction.claim, entry.id, i + 1),
		}));
		this.list.setRows(cells, DayCellCom);
	}
}
