import { TextReveal } from "#engine";
import { PoolManager } from "../manager/PoolManager";

export const CodeUtils = {
	/** The last step of start-up. Lets texts fade in from now on, and creates cells in advance. */
	resetNodes() {
		TextReveal.enabled = true;
		PoolManager.init();
	},

	getNewGridPrefab: () => PoolManager.itemCells.take(),
};
