import type { Node, Prefab } from "#engine";
import { MassLoader } from "./core/MassLoader";
import { loadingFailed } from "./ui/component/PanelLogic";

/** What the screens behind the switches do; each is handed down at start, by a row of `startSteps`. */
const switches = {
	/** True shows the town, unless another screen is left for the player to come back to. */
	isShowMainpanel(_show: boolean) {},
	clearGuajiMap() {},
	clearbattleMap() {},
	/** The loading ring; it stays while somebody else still wants it. */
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

/** Switches of the main screen and the maps, for screens that may not know them. */
export const Comopen = {
	...switches,

	/** A prefab that fails is told to the player, and `loaded` does not run. */
	loadPrefab,

	use(handedDown: Partial<typeof switches>) {
		Object.assign(Comopen, handedDown);
	},

	onReset() {
		Comopen.showLoading(false);
	},
};
