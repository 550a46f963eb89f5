import { ObjectPool } from "#engine";
import { GameEvent, GameEventManager } from "../../manager/GameEventManager";
import type { HeroSimple, ItemData } from "../../net/NetData";
import { CodeUtils } from "../../utils/CodeUtils";
import { Cell } from "./Cell";
import { GridCom } from "./GridCom";
import { GridLogic } from "./GridLogic";

export const GridType = {
	/** Leaves touches to the code that uses the cell. */
	GRID_TYPE0: 0,
	/** A tap opens the tip. */
	GRID_TYPE1: 1,
	/** A tap opens the tip of a reward, which has no buttons. */
	GRID_TYPE6: 6,
} as const;

/**
 * The cell of an item, a piece of equipment, a rune, a fragment or a hero. By default, it shows the count, and a tap
 * opens the tip.
 */
export class Grid extends Cell {
	static readonly pool = new ObjectPool(
		() => new Grid(),
		(cell) => cell.resetFromPool(),
	);

	readonly gridCom = this.ui.getOrAddComponent(GridCom);
	#type: number = GridType.GRID_TYPE1;

	constructor() {
		super("Grid", CodeUtils.getNewGridPrefab());
		this.isShowCount = true;
	}

	get data() {
		return this.gridCom.gridData;
	}

	getData() {
		return this.data;
	}

	/** Takes a record from the server, or the display data made from one. */
	setData(data?: ItemData | HeroSimple) {
		this.gridCom.gridData = data && GridLogic.create(data);
		return this;
	}

	setType(type: number) {
		this.#type = type;
		if (type === GridType.GRID_TYPE0) this.removeTouchEvent();
		else this.addTouchEvent();
		return this;
	}

	set isShowCount(on: boolean) {
		this.gridCom.showCount = on;
	}

	/** Shows the progress bar. For a fragment it is filled automatically, for anything else with `gridCom.setExp`. */
	set isShowExp(on: boolean) {
		this.gridCom.showExp = on;
	}

	set isShowHongDian(on: boolean) {
		this.gridCom.showHongdian = on;
	}

	unSelected() {
		this.gridCom.unSelected();
	}

	cleanData() {
		this.gridCom.cleanData();
	}

	override resetFromPool() {
		super.resetFromPool();
		this.gridCom.reset();
		this.isShowCount = true;
		this.#type = GridType.GRID_TYPE1;
	}

	protected onTap() {
		const { data } = this;
		if (data)
			GameEventManager.dispatchEvent(GameEvent.OPEN_TIP, this.#type === GridType.GRID_TYPE6 ? data.source : data);
	}
}
