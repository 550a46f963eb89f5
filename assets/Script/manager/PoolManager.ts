import { Engine, type Node } from "#engine";
import { MassLoader } from "../core/MassLoader";

/**
 * Copies of a prefab, created in advance in frames with spare time, so that a screen with many of them opens quickly.
 */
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

	/** Returns a copy of the prefab, which must be loaded. If no copy is ready, it creates one. */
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

	/** Call it after the common prefabs have loaded. */
	init() {
		PoolManager.itemCells.open();
		PoolManager.heroCells.open();
	},
};
