import { assign } from "#engine";
import { HeroGrid, type HeroRecord } from "../grid/HeroGrid";
import { CellRow } from "./CellRow";

const FIGHTERS = 5;

/** A row of heroes. By default, the sixth one is marked as the reinforcement. A hero's `isYuan` overrides that. */
export class HeroRowCom extends CellRow<HeroRecord, HeroGrid> {
	protected makeCell() {
		return assign(HeroGrid.pool.getNew(), { isShowLock: false });
	}

	protected fill(cell: HeroGrid, hero: HeroRecord, index: number) {
		cell.setData(hero).isYuan = hero.isYuan ?? index === FIGHTERS;
	}
}
