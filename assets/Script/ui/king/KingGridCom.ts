import { Node, View } from "#engine";
import type { HeroSimple } from "../../net/NetData";
import { placeFigure } from "../../role/placeFigure";

/** For each place of a line-up, the index of its cell among the grid's children. Child 0 is the floor. */
const pos_index = [2, 5, 8, 3, 6, 9, 4, 7, 10, 1];
const LOOK = { side: -1, scale: 0.56 };

/** A team in its formation. It looks to the right. The prefab mirrors the grid of the second team. */
export class KingGridCom extends View({ grid: Node }) {
	show(heroes: readonly HeroSimple[]) {
		for (const [at, child] of pos_index.entries()) {
			const [slot, hero] = [this.grid.children[child], heroes.at(at)];
			slot.active = !!hero?.id;
			placeFigure(slot, hero?.id ? hero.body : 0, { ...LOOK, star: hero?.star });
		}
	}

	override onDisable() {
		this.show([]);
	}
}
