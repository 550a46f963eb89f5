import { HeroJueXingHeroNet, type ItemData, type SkillNet } from "../../net/NetData";
import { Action } from "../../role/Action";
import { Role } from "../../role/Role";
import { TipsPanel } from "../component/TipsPanel";
import { heroChanges } from "./ChangeListCom";
import { HeroUpgradeStarCom } from "./HeroUpgradeStarCom";

/** A hero has gained a star: it cheers beside what has grown and what has come back. */
export class HeroUpgradeStarPanel extends TipsPanel {
	override preUrl = "Prefab/HeroPanel/HeroUpgradeStarPre";
	override view = HeroUpgradeStarCom;
	override maskopacity = 235;
	override musicwindows = "get" as const;
	old = new HeroJueXingHeroNet();
	raised = new HeroJueXingHeroNet();
	/** The stars' level caps: those of the records are the grades'. */
	caps = [0, 0];
	skills: SkillNet[] = [];
	returned: ItemData[] = [];

	override onShow() {
		super.onShow();
		const { com, old, raised, caps } = this;
		com.light.play("animation", false, "idle");
		com.starsBefore.show(old.simpleData.star);
		com.starsAfter.show(raised.simpleData.star);
		com.changes.show(heroChanges({ ...old.dynamicData, maxLv: caps[0] }, { ...raised.dynamicData, maxLv: caps[1] }));
		com.skills.show(this.skills);
		com.returns.active = this.returned.length > 0;
		com.items.show(this.returned);

		const figure = com.stand.addChild(Role.of(raised.simpleData.body, { scale: 1.5 }));
		this.own(() => figure.destroy());
		figure.play(Action.VICTORY, false);
		figure.speak(Action.Sound_Victory);
	}
}
