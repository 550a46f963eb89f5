import { assign } from "#engine";
import { HelpManeger } from "../../manager/HelpManeger";
import { Msg } from "../../net/Msg";
import { TipsPanel } from "../component/TipsPanel";
import { HeroWarpathGrid } from "../grid/HeroWarpathGrid";
import { ForgeControl } from "./ForgeControl";
import { ForgeWarspiritPanelCom } from "./ForgeWarspiritPanelCom";

const TIERS = [1, 2, 3, 4];

/** The skills that runes can carry, tier by tier. */
export class ForgeWarspiritPanel extends TipsPanel {
	override preUrl = "Prefab/ForgePanel/ForgeWarspiritPanel";
	override view = ForgeWarspiritPanelCom;
	override uilist = [HeroWarpathGrid.prefab];

	override onShow() {
		super.onShow();
		const list = assign(this.com.warspiritLvScrollView, { tmpClass: HeroWarpathGrid });
		this.com.warspiritLvButton.open(this, {
			tabs: () => TIERS.map((id) => ({ id, request: () => Msg.CG_FUWEN_RARE_SKILL_QUERY(id) })),
			changed: [ForgeControl.changed],
			onChosen: () => list.scrollTo(0),
			draw: () => list.setRows(ForgeControl.skillInfo, (cell, skill) => (cell as HeroWarpathGrid).setData(skill)),
		});
	}

	onHelpBtnClick() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_36, this.com.helpBtn.toStage(this.com.helpBtn.middle));
	}
}
