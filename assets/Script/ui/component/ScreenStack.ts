import { Input } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { Changed } from "../../core/Changed";
import { Global, layerNames } from "../../Global";
import { MySoundManager } from "../../manager/MySoundManager";
import type { Panel } from "./Panel";

const { mapLayer, topuiLayer, broadcastLayer, loadingLayer } = ZIndexPanel;

/** What a screen can hide: the whole navigation bar, or its head or money; the town's page and portrait, or the latter. */
export type Fixture = "bar" | "head" | "money" | "town" | "portrait";

/** The panels that stand on a layer or are loading. */
const panels = new Set<Panel>();
/** By layer: whatever was asked for before this turn is called off. */
const cancelledBefore: number[] = [];
let lastOrder = 0;
/** The screen that the player has last asked for by himself, and with which touch. */
let lastRequested = { screen: "", touch: 0 };

const isScreen = (panel: Panel) => panel.zIndexPanel <= topuiLayer;
/** When something was asked for: each opening takes a turn, and several may come of one touch. */
export interface Moment {
	order: number;
	touch: number;
}

type Rank = Pick<Panel, "zIndexPanel" | "staysOpen">;

const givesWay = (panel: Rank) => !panel.staysOpen && panel.zIndexPanel <= broadcastLayer;

function cancelOlder(from: ZIndexPanel, order: number) {
	for (let layer = from; layer <= broadcastLayer; layer++)
		cancelledBefore[layer] = Math.max(cancelledBefore[layer] ?? 0, order);
	const older = [...panels].filter(
		(panel) => givesWay(panel) && panel.zIndexPanel >= from && panel.requestOrder < order,
	);
	for (const panel of older) panel.loading = false;
	return older;
}

/**
 * The one rule for screens that cover each other: what was asked for last is in sight. Each opening takes a turn. In
 * its own layer a panel stands in front of the earlier ones; those of the layers above it close, or stop loading.
 */
export const ScreenStack = {
	/** A panel has joined or left its layer, been raised, begun to close or changed what it hides. */
	changed: new Changed(),

	/** When a window with a mask has last closed. */
	windowClosedAt: -Infinity,

	nextOrder: () => ++lastOrder,
	now: (): Moment => ({ order: ScreenStack.nextOrder(), touch: Input.touchCount }),

	/** Told for each opening and question. Only what comes of a touch counts: the rest has come by itself. */
	requested(screen: string) {
		if (Input.isDispatching) lastRequested = { screen, touch: Input.touchCount };
	},

	/** The player has asked for another screen since. */
	isSuperseded: (screen: string, { touch }: Moment) => lastRequested.touch > touch && lastRequested.screen !== screen,

	/** A panel tells whenever it begins or ends to load or to stand. */
	update(panel: Panel) {
		if (panel.parent || panel.loading) panels.add(panel);
		else panels.delete(panel);
	},

	/** From back to front, without those on their way out. */
	get openPanels(): Panel[] {
		// A prefab that is shown by itself has no layers around it.
		const nodes = layerNames.flatMap((name) => Global[name]?.children ?? []) as Panel[];
		return nodes.filter((panel) => panels.has(panel) && panel.active && !panel.isClosing);
	},

	/** The frontmost screen that takes all touches, and whatever lies over it. */
	get visiblePanels(): Panel[] {
		const { openPanels } = ScreenStack;
		const front = openPanels.findLastIndex((panel) => isScreen(panel) && panel.isBlockInputEvents);
		return openPanels.slice(Math.max(0, front));
	},

	/** Nothing but the town, if that, stands or is loading under the bar. */
	get isTownInFront() {
		const counts = (panel: Panel) => isScreen(panel) && panel.zIndexPanel !== ZIndexPanel.uiLayer && !panel.isClosing;
		return ![...panels].some(counts);
	},

	/** The player is at no pop-up, fight or show, and none is loading: what comes unasked may show. */
	get canShowPopup() {
		const isWindow = (panel: Panel) => panel.zIndexPanel >= broadcastLayer && panel.blackMask;
		const loading = [...panels].filter((panel) => panel.loading);
		return ![...ScreenStack.visiblePanels, ...loading].some((panel) => panel.delaysPopups || isWindow(panel));
	},

	hides: (fixture: Fixture) => ScreenStack.visiblePanels.some((panel) => panel.hiddenFixtures.includes(fixture)),

	/** A screen is covered by screens only, a window by the windows of its own rank. */
	isCovered(panel: Panel) {
		const { openPanels } = ScreenStack;
		const covers = (other: Panel) =>
			isScreen(other) || (other.zIndexPanel === panel.zIndexPanel && other.zIndex === panel.zIndex);
		const at = openPanels.indexOf(panel);
		return at >= 0 && openPanels.slice(at + 1).some((other) => other.isBlockInputEvents && covers(other));
	},

	/** Behind a screen or a window. */
	isBehind: (panel: Panel) => ScreenStack.openPanels.findLast((other) => other.isBlockInputEvents) !== panel,

	/** Puts it behind those of its layer that were asked for after it, and in front of all others. */
	place(panel: Panel) {
		const others = (panel.parent?.children ?? []).filter((node) => node !== panel) as Panel[];
		const later = others.findIndex((other) => other.zIndex === panel.zIndex && other.requestOrder > panel.requestOrder);
		panel.siblingIndex = later < 0 ? others.length : later;
		ScreenStack.changed.emit();
	},

	closeAbove(panel: Panel, order = panel.requestOrder) {
		if (isScreen(panel)) for (const other of cancelOlder(panel.zIndexPanel + 1, order)) other.dismiss();
	},

	/** Calls off all that is loading for the layers from this one up, and gives what stands on them. */
	cancelLoading: (from = mapLayer, order: number = ScreenStack.nextOrder()) =>
		cancelOlder(from, order).filter((panel) => panel.isOpened),

	/** For a panel that was asked for at that turn, before its code was here. */
	isCancelled: (panel: Rank, order: number) => givesWay(panel) && order < (cancelledBefore[panel.zIndexPanel] ?? 0),

	playMusic() {
		const { openPanels, visiblePanels } = ScreenStack;
		const lead = openPanels.find((panel) => panel.keepsMusic) ?? visiblePanels.findLast((panel) => panel.musicScreen);
		// A screen may take its music from the map on which it lies.
		const map = openPanels.findLast((panel) => panel.zIndexPanel === mapLayer);
		const music = lead?.musicScreen ?? map?.musicScreen;
		if (music) MySoundManager.playMusic(music);
		// Before the login there is no town.
		else if (openPanels.some((panel) => panel.zIndexPanel < loadingLayer)) MySoundManager.playCityMusic();
	},
};
