import { Label, Node, Skeleton, View } from "#engine";
import { PanelManager } from "../../manager/PanelManager";
import { Action } from "../../role/Action";
import { Role } from "../../role/Role";
import { TipsPanel } from "../component/TipsPanel";
import { ChangeListCom } from "./ChangeListCom";
import { HeroControl } from "./HeroControl";
import { showUpgrade } from "./HeroUpLvPanel";
import { skillsOf } from "./SkillRowCom";

/** The result of an upgrade. A skill that it has opened shows once this is closed. */
export class HeroBreakthroughPanel extends TipsPanel {
	override preUrl = "Prefab/HeroPanel/HeroBreakthroughPre";
	override view = View({ light: Skeleton, stand: Node, changes: ChangeListCom, oldGrade: Label, newGrade: Label });
	override maskopacity = 225;
	override musicwindows = "get" as const;

	override onShow() {
		super.onShow();
		showUpgrade(this.com);
		this.com.light.play("animation", false, "idle");
		const role = this.com.stand.addChild(Role.of(HeroControl.dataHero?.body ?? 0, { scale: 1.5 }));
		role.play(Action.VICTORY, false);
		this.own(() => role.dispose());
	}

	override close() {
		const grade = HeroControl.beforeUpgrade?.quality ?? Number.NaN;
		const skill = skillsOf(HeroControl).find(({ need }) => need === grade + 1);
		if (skill && this.isOpened && !this.isClosing) PanelManager.show("HeroGetNewSkillsPanel", { skill });
		super.close();
	}
}
