/*
 * Presents a single skill in a window, with a light effect, an icon, a name and a description.
 */
import { Label, RichText, Skeleton, Sprite, View } from "#engine";
import { SkillNet } from "../../net/NetData";
import { TipsPanel } from "../component/TipsPanel";
import { skillIcon } from "../grid/GridData";

export class HeroGetNewSkillsPanel extends TipsPanel {
	override preUrl = "Prefab/HeroPanel/HeroGetNewSkillsPre";
	override view = View({ light: Skeleton, skillIcon: Sprite, skillName: Label, skillDesc: RichText });
	override maskopacity = 225;
	override musicwindows = "starChange" as const;
	/**
	 * Read only in onShow, so it must be set before then. Until it is set, it is a blank skill.
	 */
	skill = new SkillNet();

	override onShow() {
		super.onShow();
		const { com, skill } = this;
		com.light.play("animation", false, "idle");
		com.skillIcon.path = skillIcon(skill.icon);
		com.skillName.string = skill.name;
		com.skillDesc.string = skill.desc;
	}
}
