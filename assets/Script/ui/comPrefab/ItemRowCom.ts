import type { HeroSimple, ItemData } from "../../net/NetData";
import { Grid, GridType } from "../grid/Grid";
import { CellRow } from "./CellRow";

/** A row of rewards or costs. By default, a tap on one shows its details, without buttons such as "sell". */
export class ItemRowCom extends CellRow<ItemData | HeroSimple, Grid> {
	protected makeCell() {
		return Grid.pool.getNew().setType(GridType.GRID_TYPE6);
	}

	protected fill(cell: Grid, record: ItemData | HeroSimple) {
		cell.setData(record);
	}
}
