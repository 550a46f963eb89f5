import { View } from "#engine";
import { List } from "../../comCom/List";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { HeroGrid } from "../grid/HeroGrid";
import { CampBarCom } from "../HeroListPanel/CampBarCom";
import { heroCells } from "../HeroListPanel/HeroListCom";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { CAMPS, leastFirst } from "../HeroListPanel/HeroOrderRules";
import { fillSlots, isFull } from "../HeroPanel/MaterialRules";
import { MaterialSlotsCom } from "../HeroPanel/MaterialSlotsCom";
import { AltarCom } from "./AltarCom";
import { HeroPalaceControl } from "./HeroPalaceControl";
import { isFree, isSpare } from "./PickRules";

/** The bag index that the request names for the new hero, because it isn't in the bag yet. */
const NEW_HERO = 0;

/** The page on which the player makes a hero out of others. */
export class EvolutionCom extends View({ altar: AltarCom, camps: CampBarCom, list: List, slots: MaterialSlotsCom }) {
	#wanted = 0;

	/**
	 * `id` is the id of one of the player's heroes, or 0. Selects the recipe for this hero, or the first recipe if
	 * there is none.
	 */
	begin(id: number) {
		this.#wanted = id;
		this.list.tmpClass = HeroGrid;
		const camp = HeroListControl.dataArr.find((hero) => hero.id === id)?.camp || CAMPS[0];
		const turn = () => {
			this.#request();
			this.#draw();
			this.list.scrollTo(0);
		};
		this.camps.open(camp, turn, false);
		turn();
	}

	override onEnable() {
		this.own(HeroPalaceControl.changed.watch(this.#draw));
		// Request the recipes again, because the red dots depend on the heroes in the bag.
		this.own(HeroListControl.changed.watch(this.#request));
	}

	showDetail() {
		if (this.#recipe) PanelManager.show("HeroDetailPanel", { dataHero: this.#recipe.heroSimple });
	}

	evolve() {
		const hero = this.#recipe?.heroSimple;
		if (hero) this.slots.offer((ids, indexes) => Msg.CG_HERO_JUEXING_DO(hero.id, NEW_HERO, ids, indexes));
	}

	get #recipes() {
		return HeroPalaceControl.recipes.get(this.camps.camp);
	}

	get #recipe() {
		return this.#recipes?.find(({ heroSimple }) => heroSimple.id === this.#wanted) ?? this.#recipes?.at(0);
	}

	readonly #request = () => Msg.CG_HECHENG_QUERY(this.camps.camp);

	readonly #draw = () => {
		const { heroSimple: wanted, conditionList: conditions = [] } = this.#recipe ?? {};
		const stock = { heroes: HeroListControl.dataArr.filter(isSpare).sort(leastFirst), isFree, isSpare };
		const possible = this.#recipes
			?.filter(({ conditionList }) => fillSlots(conditionList, stock).every(isFull))
			.map(({ heroSimple }) => heroSimple);
		this.camps.showDots(HeroPalaceControl.reds);
		this.altar.show(wanted, wanted?.jobDesc);
		this.slots.show({ key: String(wanted?.id), conditions });
		this.list.setRows(
			this.#recipes?.map(({ heroSimple }) => heroSimple),
			heroCells({
				mark(cell, hero) {
					cell.selectKuang = true;
					cell.selected(hero === wanted);
					cell.closeLvLabel();
					cell.isShowHongDian = !!possible?.includes(hero);
				},
				onTap: ({ id }) => {
					this.#wanted = id;
					this.#draw();
				},
			}),
			({ id }) => id,
		);
	};
}
