import { Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { PanelManager } from "../../manager/PanelManager";
import type { HeroSimple } from "../../net/NetData";
import { FigurineCom } from "./FigurineCom";
import { HeroListCom } from "./HeroListCom";
import { HeroListControl } from "./HeroListControl";
import { ALL_CAMPS } from "./HeroOrderRules";

/** The player's heroes, shown as figures on shelves. */
export class CabinetCom extends View({ heroes: HeroListCom, shelves: Node, storey: Node, toys: Node }) {
	/** The selected camp. The page starts with it. */
	camp = ALL_CAMPS;

	override onEnable() {
		this.heroes.open(this, {
			heroes: () => HeroListControl.onHeroSortByHeroDataArr(),
			draw: (row, hero) => this.#draw(row, hero),
			camp: this.camp,
			onCamp: (camp) => (this.camp = camp),
		});
	}

	// Makes the shelves scroll with the list. They jump back after each shelf height, so that a few of them look
	// endless.
	override update() {
		const { height } = this.storey;
		const { offset, content } = this.heroes.list.scrollView;
		this.shelves.y = offset - Math.floor(offset / height) * height;
		// Toys decorate the second shelf until heroes need it.
		this.toys.active = content.height <= height;
	}

	#draw(row: Node, hero: HeroSimple) {
		row.getOrAddComponent(FigurineCom).show(hero);
		row.get("fights").active = HeroListControl.getFighters().has(hero.index);
		row.get("lock").active = !!hero.isLock;
		row.get("hongdian").active = HeroListControl.dotted.has(hero.index);
		onClick(row, () => PanelManager.openHeroMain(hero, this.camp));
	}
}
