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
	/** In their order, of all camps. Asked again after each change of the hero bag or of `changed`. */
	heroes(): readonly HeroSimple[];
	draw: Draw<HeroSimple>;
	changed?: readonly Watchable[];
	/** The one chosen at first. */
	camp?: number;
	onCamp?(camp: number): void;
}

interface CellUse {
	/** Selection, locks and marks. The cell is neutral before, and shows the hero. */
	mark?(cell: HeroGrid, hero: HeroSimple): void;
	onTap(hero: HeroSimple, cell: HeroGrid): void;
}

/** Draws heroes as cells. A cell shows one hero after another, so a choice is the caller's to keep. */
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

/** Heroes under camp buttons. Its rows are hero cells unless the list has a `cell` of its own. */
export class HeroListCom extends View({ camps: CampBarCom, list: List }) {
	#source?: HeroSource;

	/** Those of the chosen camp. */
	get shown() {
		return ofCamp(this.#source?.heroes() ?? [], this.camps.camp);
	}

	/** It works for as long as `owner`, a panel or a component, shows. */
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
