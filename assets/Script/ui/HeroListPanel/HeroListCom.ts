import { type Node, type Owner, View, type Watchable } from "#engine";
import { List } from "../../comCom/List";
import type { Draw } from "../../comCom/rows";
import type { HeroSimple } from "../../net/NetData";
import { HeroGrid } from "../grid/HeroGrid";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { CampBarCom } from "./CampBarCom";
import { HeroListControl } from "./HeroListControl";
import { ALL_CAMPS, ofCamp } from "./HeroOrderRules";

export interface HeroSource {
	/**
	 * Returns the heroes of all camps in the order to show. Called again when the hero bag or one of `changed` changes.
	 */
	heroes(): readonly HeroSimple[];
	draw: Draw<HeroSimple>;
	changed?: readonly Watchable[];
	/** The camp that is selected at first. */
	camp?: number;
	onCamp?(camp: number): void;
}

interface CellUse {
	/** Adds marks such as a lock or the selection. Called whenever the cell has been reset and shows a hero. */
	mark?(cell: HeroGrid, hero: HeroSimple): void;
	onTap(hero: HeroSimple, cell: HeroGrid): void;
}

/**
 * Returns a function that draws heroes as cells. Cells are reused for other heroes, so the caller must remember which
 * heroes are selected.
 */
export const heroCells =
	({ mark, onTap }: CellUse) =>
	(row: Node, hero: HeroSimple) => {
		const cell = row as HeroGrid;
		cell.initData();
		cell.setData(hero);
		mark?.(cell, hero);
		cell.off(HeroConstant.EVT_ICON_TOUCHED);
		cell.on(HeroConstant.EVT_ICON_TOUCHED, () => onTap(hero, cell));
	};

/**
 * A list of heroes, with buttons for the camps. Its cells are of the class `HeroGrid`, unless the list's node in the
 * prefab has the key `cell`.
 */
export class HeroListCom extends View({ camps: CampBarCom, list: List }) {
	#source?: HeroSource;

	/** The heroes of the selected camp. */
	get shown() {
		return ofCamp(this.#source?.heroes() ?? [], this.camps.camp);
	}

	/** Shows the heroes and keeps them up to date until `owner`, a panel or a component, is hidden. */
	open(owner: Pick<Owner, "own">, source: HeroSource) {
		const refresh = () => this.refresh();
		this.#source = source;
		if (!this.list.tmpPrefab) this.list.tmpClass = HeroGrid;
		this.camps.open(source.camp ?? ALL_CAMPS, (camp) => {
			source.onCamp?.(camp);
			this.refresh();
			this.list.scrollTo(0);
		});
		for (const changed of [HeroListControl.changed, ...(source.changed ?? [])]) owner.own(changed.watch(refresh));
		owner.own(() => (this.#source = undefined));
		this.refresh();
	}

	refresh() {
		if (this.#source) this.list.setRows(this.shown, this.#source.draw, ({ id, index }) => `${id}:${index}`);
	}
}
