import { Input } from "#engine";
import { Current } from "#engine/time";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { Changed } from "../../core/Changed";
import { Global, layerNames } from "../../Global";
import { MySoundManager } from "../../manager/MySoundManager";
import type { Panel } from "./Panel";

const { mapLayer, topuiLayer, broadcastLayer, loadingLayer } = ZIndexPanel;

/**
 * The parts of the main screen that a panel can hide. "bar" is the navigation bar, which includes "head" and "money".
 * "town" includes "portrait".
 */
export type Fixture = "bar" | "head" | "money" | "town" | "portrait";

/** When a screen was requested: `order` is the number of the request, and `touch` the number of touches until then. */
export interface Moment {
	order: number;
	touch: number;
}

/** The panels that are on a layer or loading. */
const panels = new Set<Panel>();
/** For each layer: openings with a lower order number are cancelled, except for panels with `staysOpen`. */
const cancelledBefore: number[] = [];
let lastOrder = 0;
/** The last screen that the player has requested with a touch, and the number of that touch. */
let lastRequested = { screen: "", touch: 0 };
/** The arguments of the running `asOf`. */
const delayed = new Current<{ panel: Panel; moment: Moment } | undefined>(undefined);

type Rank = Pick<Panel, "zIndexPanel" | "staysOpen">;

const isScreen = (panel: Panel) => panel.zIndexPanel <= topuiLayer;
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
 * Decides which screen is in front: usually the one that was requested last. Requests are numbered in order. `place`
 * puts a panel in front of older ones on its layer, and `closeAbove` closes older ones on the layers above.
 */
export const ScreenStack = {
	/** Emitted when a panel joins or leaves its layer, moves to the front, starts to close or changes what it hides. */
	changed: new Changed(),

	/** The time, in milliseconds, at which `Panel.close` last removed a panel with a mask. */
	windowClosedAt: -Infinity,

	nextOrder: () => ++lastOrder,

	/** Returns the current moment. For the panel of a running `asOf`, it returns the moment given there. */
	now: (panel?: Panel): Moment =>
		panel && delayed.value?.panel === panel
			? delayed.value.moment
			: { order: ScreenStack.nextOrder(), touch: Input.touchCount },

	/** Runs `act`. If it opens or requests the panel, the panel counts as requested at `moment` instead of now. */
	asOf: (panel: Panel, moment: Moment, act: () => void) => delayed.during({ panel, moment }, act),

	/** Call it when a screen is opened or requested. The request counts only if the player's touch has caused it. */
	requested(screen: string) {
		if (Input.isDispatching) lastRequested = { screen, touch: Input.touchCount };
	},

	/**
	 * Whether the last screen that the player has requested is another one, and was requested after the given moment.
	 */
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
		return nodes.filter((panel) => panel.state === "open" && panel.active);
	},

	/** The frontmost screen that blocks touches, and everything in front of it. */
	get visiblePanels(): Panel[] {
		const { openPanels } = ScreenStack;
		const front = openPanels.findLastIndex((panel) => isScreen(panel) && panel.isBlockInputEvents);
		return openPanels.slice(Math.max(0, front));
	},

	/** Whether no screen except for the town is open or loading. Pop-ups don't count. */
	get isTownInFront() {
		const counts = (panel: Panel) =>
			isScreen(panel) && panel.zIndexPanel !== ZIndexPanel.uiLayer && panel.state !== "closing";
		return ![...panels].some(counts);
	},

	/**
	 * Whether a queued pop-up may open now: no other pop-up with a mask and no panel with `delaysPopups` is visible or
	 * loading.
	 */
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

	/**
	 * Moves the panel in front of all others with the same layer and `zIndex`, except for those that were requested
	 * later.
	 */
	place(panel: Panel) {
		const others = (panel.parent?.children ?? []).filter((node) => node !== panel) as Panel[];
		const later = others.findIndex((other) => other.zIndex === panel.zIndex && other.requestOrder > panel.requestOrder);
		panel.siblingIndex = later < 0 ? others.length : later;
		ScreenStack.changed.emit();
	},

	closeAbove(panel: Panel, order = panel.requestOrder) {
		if (isScreen(panel)) for (const other of cancelOlder(panel.zIndexPanel + 1, order)) other.dismiss();
	},

	/**
	 * For the layers from `from` to `broadcastLayer`: cancels the openings that are older than `order`, and returns the
	 * open panels that are older. Panels with `staysOpen` are left out.
	 */
	cancelLoading: (from = mapLayer, order: number = ScreenStack.nextOrder()) =>
		cancelOlder(from, order).filter((panel) => panel.isOpened),

	/** Whether an opening with this order number was cancelled while the panel's code or data was loading. */
	isCancelled: (panel: Rank, order: number) => givesWay(panel) && order < (cancelledBefore[panel.zIndexPanel] ?? 0),

	playMusic() {
		const { openPanels, visiblePanels } = ScreenStack;
		// A screen without music of its own keeps the music of the battle or the map behind it.
		const { musicScreen } =
			visiblePanels.findLast((panel) => panel.musicScreen) ??
			openPanels.findLast((panel) => panel.zIndexPanel === mapLayer) ??
			{};
		if (musicScreen) MySoundManager.playMusic(musicScreen);
		// Don't start the town's music before the login, when only `loadingLayer` has panels.
		else if (openPanels.some((panel) => panel.zIndexPanel < loadingLayer)) MySoundManager.playCityMusic();
	},
};
