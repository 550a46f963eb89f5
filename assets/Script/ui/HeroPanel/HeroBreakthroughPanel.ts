/*
 * Stages a finished upgrade in two steps: onShow first sets up the plinth and the hero, then a
 * script screws on the new trim before the light and the victory pose follow. The new grade is
 * derived from the data saved before the upgrade, both for the animation and for finding the
 * unlocked skill on closing.
 */
import { Label, Skeleton, View } from "#engine";
import { PanelManager } from "../../manager/PanelManager";
import { Action } from "../../role/Action";
import { Role } from "../../role/Role";
import { TipsPanel } from "../component/TipsPanel";
import { ChangeListCom } from "./ChangeListCom";
import { GradeTrimCom } from "./GradeTrimCom";
import { HeroControl } from "./HeroControl";
import { showUpgrade } from "./HeroUpLvPanel";
import { skillsOf } from "./SkillRowCom";

/**
 * Shows the result of an upgrade to the next grade. If the upgrade has unlocked a skill, closing the window shows the
 * skill.
 */
export class HeroBreakthroughPanel extends TipsPanel {
	override preUrl = "Prefab/HeroPanel/HeroBreakthroughPre";
	override view = View({
		light: Skeleton,
		plinth: GradeTrimCom,
		changes: ChangeListCom,
		oldGrade: Label,
		newGrade: Label,
	});
	override maskopacity = 225;
	override musicwindows = "get" as const;

	override onShow() {
		super.onShow();
		showUpgrade(this.com);
		const { light, plinth } = this.com;
		light.node.active = false;
		const { body = 0, star = 0 } = HeroControl.dataHero ?? {};
		const role = plinth.stand.addChild(Role.of(body, { scale: 1.5, star }));
		this.own(() => role.dispose());
		// If the quality was 2, the grade is 3: show makes the first three trims visible, and
		// screwOn then animates the third.
		const grade = (HeroControl.beforeUpgrade?.quality ?? 0) + 1;
		plinth.show(grade);
		this.present(async (script) => {
			await plinth.screwOn(script, grade);
			light.node.active = true;
			light.play("animation", false, "idle");
			role.play(Action.VICTORY, false);
			role.speak(Action.Sound_Victory);
		});
	}

	override close() {
		// NaN matches no skill. A default of 0 would look for skills of grade 1 although no
		// upgrade is known.
		const grade = HeroControl.beforeUpgrade?.quality ?? Number.NaN;
		const skill = skillsOf(HeroControl).find(({ need }) => need === grade + 1);
		if (skill && this.state === "open") PanelManager.show("HeroGetNewSkillsPanel", { skill });
		super.close();
	}
}
