import { Label, Node, Skeleton, View } from "#engine";
import { List } from "../../comCom/List";
import { CombatConstant } from "../../configs/CombatConstant";
import { ButtonClickLimit } from "../../core/comps/ButtonClickLimit";
import { Script } from "../../core/Script";
import { battles, notFighting, unlocked } from "../../manager/gates";
import { LangManager } from "../../manager/LangManager";
import { PanelManager as go } from "../../manager/PanelManager";
import { notOpenYet } from "../../manager/RoleSystemDefiine";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/Sight";
import { TipsPanel } from "../component/TipsPanel";
import { wakeBoss } from "../lair/wakeBoss";

const lairGates = [unlocked(1209), notFighting(CombatConstant.TYPE_COMBAT_TYPE20)];
/** The server has no ranking of this boss: both tabs show these places. */
const SAMPLE_RANKS = Array.from({ length: 15 }, (_, rank) => rank);

function drawRank(row: Node, rank: number) {
	row.get("txtRank", Label).string = `${rank}`;
	row.get("txtNick", Label).string = LangManager.getLangArg("玩家{1}", [rank]);
	row.get("txtArea", Label).string = LangManager.getLangArg("{1}区", [rank]);
	row.get("txtHurt", Label).string = `${10 * rank}`;
}

/** The demon lord's hall. Its fight is the ice dragon's, under the lair's rules. */
export class MozhuPanel extends Panel {
	override preUrl = "Prefab/MozhuPanel/moZhuPre";
	override view = View({ skNode: Skeleton, btnBattle: Node, toggleTab: TabStripCom, scrollRankList: List });
	override hides: Fixture[] = ["head", "bar"];

	override onShow() {
		super.onShow();
		if (battles.resumeBattle(CombatConstant.TYPE_COMBAT_TYPE23)) return;
		const { toggleTab, scrollRankList: list, skNode } = this.com;
		toggleTab.open(this, {
			tabs: () => [{ id: "players" }, { id: "guilds" }],
			onChosen: () => list.scrollTo(0),
			draw: () => list.setRows(SAMPLE_RANKS, drawRank),
		});
		Script.run(this, (script) => wakeBoss(script, skNode, ["skill1"]));
	}

	onTraits() {
		go.show("MzCTiaoPanel");
	}

	onRewards() {
		notOpenYet();
	}

	fight() {
		if (!ButtonClickLimit.isClickToFast(this.com.btnBattle) || !lairGates.every((gate) => gate())) return;
		go.openBuzhen(this, CombatConstant.TYPE_COMBAT_TYPE20, "");
	}
}

export class MzCTiaoPanel extends TipsPanel {
	override preUrl = "Prefab/MozhuPanel/mzCTiaoPre";
}
