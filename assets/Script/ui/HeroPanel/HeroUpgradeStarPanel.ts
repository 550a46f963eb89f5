import type { Script } from "../../core/Script";
import { HeroJueXingHeroNet, type ItemData, type SkillNet } from "../../net/NetData";
import { Role } from "../../role/Role";
import { TipsPanel } from "../component/TipsPanel";
import { heroChanges } from "./ChangeListCom";
import { HeroUpgradeStarCom } from "./HeroUpgradeStarCom";

/** Shown after a hero has gained a star: an animation, then the improved values and the returned items. */
export class HeroUpgradeStarPanel extends TipsPanel {
	override preUrl = "Prefab/HeroPanel/HeroUpgradeStarPre";
	override view = HeroUpgradeStarCom;
	override maskopacity = 235;
	old = new HeroJueXingHeroNet();
	raised = new HeroJueXingHeroNet();
	/** The icons of the heroes that were used up for the star. */
	given: readonly number[] = [];
	/**
	 * The level caps before and after the new star. `maxLv` in the heroes' data is another cap, which depends on the
	 * grade.
	 */
	caps = { before: 0, after: 0 };
	skills: SkillNet[] = [];
	returned: ItemData[] = [];

	override onShow() {
		super.onShow();
		const { com, old, raised, caps } = this;
		com.starsBefore.show(old.simpleData.star);
		com.starsAfter.show(raised.simpleData.star);
		com.changes.show(
			heroChanges({ ...old.dynamicData, maxLv: caps.before }, { ...raised.dynamicData, maxLv: caps.after }),
		);
		com.skills.show(this.skills);
		com.returns.active = this.returned.length > 0;
		com.items.show(this.returned);

		const { body, star } = old.simpleData;
		const figure = com.rise.stand.addChild(Role.of(body, { scale: 1.5, star }));
		this.own(() => figure.destroy());
		this.present((script) => this.#rise(script, figure));
	}

	async #rise(script: Script, figure: Role) {
		const { rise, words } = this.com;
		const { x } = rise.node;
		script.own(() => {
			rise.node.x = x;
			words.active = true;
		});
		rise.node.x = 0;
		words.active = false;
		await rise.present(script, figure, this.given, this.raised.simpleData.star);
		words.active = true;
		await rise.stepAside(script, x);
	}
}
