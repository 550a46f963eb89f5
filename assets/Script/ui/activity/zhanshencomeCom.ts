import { Label, Node, ProgressBar, View } from "#engine";
import { List } from "../../comCom/List";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import { linkButton } from "../comPrefab/linkButton";
import { GoalRowCom } from "../event/GoalRowCom";
import type { Answer } from "../event/PageData";
import { FeaturedHeroCom } from "../HeroActivity/FeaturedHeroCom";
import { goalOf } from "../kit/GoalRules";

/** Goals for the number of seals that the player has broken. Their rewards are fragments of the hero that is shown. */
export class zhanshencomeCom extends View({
	featured: FeaturedHeroCom,
	total: ProgressBar,
	seals: Label,
	goals: List,
	btnGo: Node,
}) {
	override onEnable() {
		this.watch(RoleSystemDefiine.changed, () => linkButton(this.btnGo, PanelId.seals, "前往解封>"));
	}

	show([, goals, seals, , hero]: Answer<"GC_PRESENT_KING_WORLD_QUERY">) {
		const most = Math.max(1, ...goals.map(({ maxCnt }) => maxCnt));
		this.featured.show(hero);
		this.total.progress = Math.min(1, seals / most);
		this.seals.string = `${Math.min(seals, most)}/${most}`;
		const rows = goals.map(({ id, state, desc, nowCnt, maxCnt, item }) => ({
			id,
			...goalOf(state, nowCnt, maxCnt),
			text: LangManager.getLang(desc),
			progress: nowCnt,
			need: maxCnt,
			items: item,
			claim: () => Msg.CG_PRESENT_KING_WORLD_GET(id),
		}));
		this.goals.setRows(rows, GoalRowCom, ({ id }) => id);
	}

	onGo() {
		PanelManager.open(PanelId.seals);
	}
}
