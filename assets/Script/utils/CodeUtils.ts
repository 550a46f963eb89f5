import { TextReveal } from "#engine";
import { PoolManager } from "../manager/PoolManager";

export const CodeUtils = {
	/** The last step of start-up: texts fade in from now on, and cells are made ahead. */
	resetNodes() {
		TextReveal.enabled = true;
		PoolManager.init();
	},

	getNewGridPrefab: () => PoolManager.itemCells.take(),
};
