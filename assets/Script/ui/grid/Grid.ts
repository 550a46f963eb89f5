import { ObjectPool } from "#engine";
import { GameEvent, GameEventManager } from "../../manager/GameEventManager";
import type { HeroSimple, ItemData } from "../../net/NetData";
import { CodeUtils } from "../../utils/CodeUtils";
import { Cell } from "./Cell";
import { GridCom } from "./GridCom";
import { GridLogic } from "./GridLogic";

export const GridType = {
	/** The cell ignores taps, so that the code that uses it can handle them. */
	GRID_TYPE0: 0,
	/** A tap opens the item's details. */
	GRID_TYPE1: 1,
	/** A tap opens the item's details, without buttons such as "use" and "sell". */
	GRID_TYPE6: 6,
} as const;

/**
 * The cell of an item, a piece of equipment, a rune, a fragment or a hero. By default, it shows the count, and a tap
 * opens the details.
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

	/**
	 * Shows an item or a hero from a message, or display data that was made from one. Without `data`, the cell becomes
	 * empty.
	 */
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

	/** Whether the progress bar is visible. Fragments fill it automatically. For other items, call `gridCom.setExp`. */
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
