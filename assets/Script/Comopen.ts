import type { Node, Prefab } from "#engine";
import { Changed } from "./core/Changed";
import { MassLoader } from "./core/MassLoader";
import { loadingFailed } from "./ui/component/PanelLogic";

/** What the screens behind the switches do; each is handed down at start, by a row of `startSteps`. */
const switches = {
	isShowMainpanel(_show: boolean) {},
	clearGuajiMap() {},
	clearbattleMap() {},
	/** The loading ring. */
	showLoading(_show: boolean) {},
};

function loadPrefab(path: string, asPrefab: true, loaded: (prefab: Prefab) => void): void;
function loadPrefab(path: string, asPrefab: false, loaded: (node: Node) => void): void;
function loadPrefab(path: string, asPrefab: boolean, loaded: (result: never) => void) {
	MassLoader.load(MassLoader.getURL(path, "prefab"), (error, prefab) => {
		if (prefab) loaded((asPrefab ? prefab : prefab.instantiate()) as never);
		else loadingFailed(error);
	});
}

/** Switches of the main screen and the maps, for screens that may not know them. The bars draw from its state. */
export const Comopen = {
	...switches,
	changed: new Changed(),
	isHeadShown: true,
	isMoneyShown: true,
	/** A full screen other than the town asked for the money bar. */
	isMoneyOverScreen: false,

	/** A prefab that fails is told to the player, and `loaded` does not run. */
	loadPrefab,

	use(handedDown: Partial<typeof switches>) {
		Object.assign(Comopen, handedDown);
	},

	showHead(show: boolean) {
		Comopen.isHeadShown = show;
		Comopen.changed.emit();
	},

	showMainMoney(show: boolean, overScreen = false) {
		Comopen.isMoneyShown = show;
		Comopen.isMoneyOverScreen = overScreen;
		Comopen.changed.emit();
	},

	onReset() {
		Comopen.showLoading(false);
		Comopen.showHead(true);
		Comopen.showMainMoney(true);
	},
};
