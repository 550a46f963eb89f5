import { Input } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { Changed } from "../../core/Changed";
import { Global, layerNames } from "../../Global";
import { MySoundManager } from "../../manager/MySoundManager";
import type { Panel } from "./Panel";

const { mapLayer, topuiLayer, broadcastLayer, loadingLayer } = ZIndexPanel;

/**
 * The parts of the main screen that a panel can hide. "bar" includes "head" and "money", and "town" includes
 * "portrait".
 */
export type Fixture = "bar" | "head" | "money" | "town" | "portrait";

/** The panels that are on a layer or loading. */
const panels = new Set<Panel>();
/** By layer: openings with a lower order are cancelled. */
const cancelledBefore: number[] = [];
let lastOrder = 0;
/** The last screen that the player has requested with a touch, and the number of that touch. */
let lastRequested = { screen: "", touch: 0 };

const isScreen = (panel: Panel) => panel.zIndexPanel <= topuiLayer;
/** When a screen was requested. `order` is unique for each request, but one touch can cause several requests. */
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
 * Decides which screen is in front: the one that was requested last. Each request has an order number. Within its
 * layer, a panel is drawn in front of those that were requested before it. On the layers above, such panels close or
 * stop loading.
 */
export const ScreenStack = {
	/** Emitted when a panel joins or leaves its layer, moves to the front, starts to close or changes what it hides. */
	changed: new Changed(),

	/** When a window with a mask was last closed. */
	windowClosedAt: -Infinity,

	nextOrder: () => ++lastOrder,
	now: (): Moment => ({ order: ScreenStack.nextOrder(), touch: Input.touchCount }),

	/** Call it when a screen is opened or requested. The request counts only if the player's touch has caused it. */
	requested(screen: string) {
		if (Input.isDispatching) lastRequested = { screen, touch: Input.touchCount };
	},

	/** Whether the player has requested another screen since then. */
	isSuperseded: (screen: string, { touch }: Moment) => lastRequested.touch > touch && lastRequested.screen !== screen,

	/** Call it whenever a panel starts or stops loading, and when it joins or leaves a layer. */
	update(panel: Panel) {
		if (panel.parent || panel.loading) panels.add(panel);
		else panels.delete(panel);
	},

	/** The open panels from back to front, without those that are closing. */
	get openPanels(): Panel[] {
		// The layers don't exist if a prefab is shown without the game.
		const nodes = layerNames.flatMap((name) => Global[name]?.children ?? []) as Panel[];
		return nodes.filter((panel) => panels.has(panel) && panel.active && !panel.isClosing);
	},

	/** The frontmost screen that blocks touches, and everything in front of it. */
	get visiblePanels(): Panel[] {
		const { openPanels } = ScreenStack;
		const front = openPanels.findLastIndex((panel) => isScreen(panel) && panel.isBlockInputEvents);
		return openPanels.slice(Math.max(0, front));
	},

	/** Whether no screen is open or loading, except for the town. */
	get isTownInFront() {
		const counts = (panel: Panel) => isScreen(panel) && panel.zIndexPanel !== ZIndexPanel.uiLayer && !panel.isClosing;
		return ![...panels].some(counts);
	},

	/** Whether a queued pop-up may open now: no other pop-up, battle or the like is visible or loading. */
	get canShowPopup() {
		const isWindow = (panel: Panel) => panel.zIndexPanel >= broadcastLayer && panel.blackMask;
		const loading = [...panels].filter((panel) => panel.loading);
		return ![...ScreenStack.visiblePanels, ...loading].some((panel) => panel.delaysPopups || isWindow(panel));
	},

	hides: (fixture: Fixture) => ScreenStack.visiblePanels.some((panel) => panel.hiddenFixtures.includes(fixture)),

	/**
	 * Whether another panel that blocks touches is in front of this one. Pop-ups don't cover screens, and only cover
	 * pop-ups with the same layer and `zIndex`.
	 */
	isCovered(panel: Panel) {
		const { openPanels } = ScreenStack;
		const covers = (other: Panel) =>
			isScreen(other) || (other.zIndexPanel === panel.zIndexPanel && other.zIndex === panel.zIndex);
		const at = openPanels.indexOf(panel);
		return at >= 0 && openPanels.slice(at + 1).some((other) => other.isBlockInputEvents && covers(other));
	},

	/** Whether the panel isn't the frontmost one that blocks touches. */
	isBehind: (panel: Panel) => ScreenStack.openPanels.findLast((other) => other.isBlockInputEvents) !== panel,

	/** Moves the panel in front of all others on its layer, except for those that were requested later. */
	place(panel: Panel) {
		const others = (panel.parent?.children ?? []).filter((node) => node !== panel) as Panel[];
		const later = others.findIndex((other) => other.zIndex === panel.zIndex && other.requestOrder > panel.requestOrder);
		panel.siblingIndex = later < 0 ? others.length : later;
		ScreenStack.changed.emit();
	},

	closeAbove(panel: Panel, order = panel.requestOrder) {
		if (isScreen(panel)) for (const other of cancelOlder(panel.zIndexPanel + 1, order)) other.dismiss();
	},

	/** Cancels what is loading for this layer and those above it, and returns the panels that are open there. */
	cancelLoading: (from = mapLayer, order: number = ScreenStack.nextOrder()) =>
		cancelOlder(from, order).filter((panel) => panel.isOpened),

	/** Whether an opening with this order was cancelled while the panel's code or data was loading. */
	isCancelled: (panel: Rank, order: number) => givesWay(panel) && order < (cancelledBefore[panel.zIndexPanel] ?? 0),

	playMusic() {
		const { openPanels, visiblePanels } = ScreenStack;
		const lead = openPanels.find((panel) => panel.keepsMusic) ?? visiblePanels.findLast((panel) => panel.musicScreen);
		// A screen without music of its own keeps that of the map behind it.
		const map = openPanels.findLast((panel) => panel.zIndexPanel === mapLayer);
		const music = lead?.musicScreen ?? map?.musicScreen;
		if (music) MySoundManager.playMusic(music);
		// Before the login, only `loadingLayer` has panels.
		else if (openPanels.some((panel) => panel.zIndexPanel < loadingLayer)) MySoundManager.playCityMusic();
	},
};
