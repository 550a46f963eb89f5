import { ObjectPool } from "#engine";
import { GameEvent, GameEventManager } from "../../manager/GameEventManager";
import type { HeroSimple, ItemData } from "../../net/NetData";
import { CodeUtils } from "../../utils/CodeUtils";
import { Cell } from "./Cell";
import { GridCom } from "./GridCom";
import { GridLogic } from "./GridLogic";

export const GridType = {
	/** Leaves touches to its owner. */
	GRID_TYPE0: 0,
	/** A touch opens the tip. */
	GRID_TYPE1: 1,
	/** A preview of a reward: its tip offers nothing to do. */
	GRID_TYPE6: 6,
} as const;

/** The cell of an item, a piece of equipment, a rune, a fragment or a hero. A new one shows its count and opens its tip. */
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

	/** Takes display data, or the record to make it from. */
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

	/** The progress bar: a fragment fills it, or `gridCom.setExp`. */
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
