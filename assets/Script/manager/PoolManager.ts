import { Engine, type Node } from "#engine";
import { MassLoader } from "../core/MassLoader";

/** Copies of a prefab, made ahead in frames with time to spare, so that a screen full of them opens at once. */
class Stock {
	readonly ready: Node[] = [];
	#isOpen = false;

	constructor(
		private readonly path: string,
		private readonly size: number,
	) {}

	open() {
		this.#isOpen = true;
		Engine.whenIdle(this.#addOne);
	}

	/** The prefab must be loaded. */
	take() {
		if (this.#isOpen) Engine.whenIdle(this.#addOne);
		return this.ready.pop() ?? MassLoader.instantiate(this.path);
	}

	readonly #addOne = () => {
		if (this.ready.length >= this.size || !MassLoader.getcomRes(this.path, "prefab")) return;
		this.ready.push(MassLoader.instantiate(this.path));
		Engine.whenIdle(this.#addOne);
	};
}

export const PoolManager = {
	itemCells: new Stock("Prefab/comPrefab/GridPre", 75),
	heroCells: new Stock("Prefab/comPrefab/HeroGridPre", 40),

	/** Once the common prefabs are loaded. */
	init() {
		PoolManager.itemCells.open();
		PoolManager.heroCells.open();
	},
};
