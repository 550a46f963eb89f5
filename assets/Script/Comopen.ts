import type { Node, Prefab } from "#engine";
import { MassLoader } from "./core/MassLoader";
import { loadingFailed } from "./ui/component/PanelLogic";

/** Start-up replaces these functions. Until then they do nothing. */
const switches = {
	/** Shows or hides the town. It isn't shown while another screen or a battle is open. */
	isShowMainpanel(_show: boolean) {},
	clearGuajiMap() {},
	clearbattleMap() {},
	/** Shows or hides the loading ring. It stays until each caller (`_who`) that has shown it has hidden it. */
	showLoading(_show: boolean, _who?: unknown) {},
};

function loadPrefab(path: string, asPrefab: true, loaded: (prefab: Prefab) => void): void;
function loadPrefab(path: string, asPrefab: false, loaded: (node: Node) => void): void;
function loadPrefab(path: string, asPrefab: boolean, loaded: (result: never) => void) {
	MassLoader.load(MassLoader.getURL(path, "prefab"), (error, prefab) => {
		if (prefab) loaded((asPrefab ? prefab : prefab.instantiate()) as never);
		else loadingFailed(error);
	});
}

/**
 * Controls the town, the maps and the loading ring, and loads prefabs. Other code can use it without importing those
 * screens.
 */
export const Comopen = {
	...switches,

	/** If loading fails, the player gets a message, and `loaded` isn't called. */
	loadPrefab,

	use(handedDown: Partial<typeof switches>) {
		Object.assign(Comopen, handedDown);
	},

	onReset() {
		Comopen.showLoading(false);
	},
};
