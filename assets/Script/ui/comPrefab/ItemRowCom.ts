import type { HeroSimple, ItemData } from "../../net/NetData";
import { Grid, GridType } from "../grid/Grid";
import { CellRow } from "./CellRow";

/** Rewards or costs. A tap opens the item's tip, which has no buttons here. */
export class ItemRowCom extends CellRow<ItemData | HeroSimple, Grid> {
	protected makeCell() {
		return Grid.pool.getNew().setType(GridType.GRID_TYPE6);
	}

	protected fill(cell: Grid, record: ItemData | HeroSimple) {
		cell.setData(record);
	}
}
