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
const present = new Set<Panel>();
/** By layer: whatever was asked for before this turn is called off. */
const sweptAt: number[] = [];
let turns = 0;
/** The screen that the player has last asked for by himself, and with which touch. */
let wanted = { screen: "", touch: 0 };

const isScreen = (panel: Panel) => panel.zIndexPanel <= topuiLayer;
/** When something was asked for: each opening takes a turn, and several may come of one touch. */
export interface Moment {
	turn: number;
	touch: number;
}

type Rank = Pick<Panel, "zIndexPanel" | "staysOpen">;

const givesWay = (panel: Rank) => !panel.staysOpen && panel.zIndexPanel <= broadcastLayer;

function sweep(from: ZIndexPanel, turn: number) {
	for (let layer = from; layer <= broadcastLayer; layer++) sweptAt[layer] = Math.max(sweptAt[layer] ?? 0, turn);
	const swept = [...present].filter((panel) => givesWay(panel) && panel.zIndexPanel >= from && panel.askedAt < turn);
	for (const panel of swept) panel.loading = false;
	return swept;
}

/**
 * The one rule for screens that cover each other: what was asked for last is in sight. Each opening takes a turn. In
 * its own layer a panel stands in front of the earlier ones; those of the layers above it close, or stop loading.
 */
export const Sight = {
	/** A panel has joined or left its layer, been raised, begun to close or changed what it hides. */
	changed: new Changed(),

	/** When a window with a mask has last closed. */
	windowLeftAt: -Infinity,

	nextTurn: () => ++turns,
	now: (): Moment => ({ turn: Sight.nextTurn(), touch: Input.touches }),

	/** Told for each opening and question. Only what comes of a touch counts: the rest has come by itself. */
	want(screen: string) {
		if (Input.isTelling) wanted = { screen, touch: Input.touches };
	},

	/** The player has asked for another screen since. */
	isForgotten: (screen: string, { touch }: Moment) => wanted.touch > touch && wanted.screen !== screen,

	/** A panel tells whenever it begins or ends to load or to stand. */
	note(panel: Panel) {
		if (panel.parent || panel.loading) present.add(panel);
		else present.delete(panel);
	},

	/** From back to front, without those on their way out. */
	get standing(): Panel[] {
		// A prefab that is shown by itself has no layers around it.
		const nodes = layerNames.flatMap((name) => Global[name]?.children ?? []) as Panel[];
		return nodes.filter((panel) => present.has(panel) && panel.active && !panel.isClosing);
	},

	/** The frontmost screen that takes all touches, and whatever lies over it. */
	get panels(): Panel[] {
		const { standing } = Sight;
		const front = standing.findLastIndex((panel) => isScreen(panel) && panel.isBlockInputEvents);
		return standing.slice(Math.max(0, front));
	},

	/** Nothing but the town, if that, stands or is loading under the bar. */
	get isTownsTurn() {
		const counts = (panel: Panel) => isScreen(panel) && panel.zIndexPanel !== ZIndexPanel.uiLayer && !panel.isClosing;
		return ![...present].some(counts);
	},

	/** The player is at no pop-up, fight or show, and none is loading: what comes unasked may show. */
	get isFree() {
		const isWindow = (panel: Panel) => panel.zIndexPanel >= broadcastLayer && panel.blackMask;
		const loading = [...present].filter((panel) => panel.loading);
		return ![...Sight.panels, ...loading].some((panel) => panel.holdsNotices || isWindow(panel));
	},

	hides: (fixture: Fixture) => Sight.panels.some((panel) => panel.hiddenFixtures.includes(fixture)),

	/** A screen is covered by screens only, a window by the windows of its own rank. */
	isCovered(panel: Panel) {
		const { standing } = Sight;
		const covers = (other: Panel) =>
			isScreen(other) || (other.zIndexPanel === panel.zIndexPanel && other.zIndex === panel.zIndex);
		const at = standing.indexOf(panel);
		return at >= 0 && standing.slice(at + 1).some((other) => other.isBlockInputEvents && covers(other));
	},

	/** Behind a screen or a window. */
	isBehind: (panel: Panel) => Sight.standing.findLast((other) => other.isBlockInputEvents) !== panel,

	/** Puts it behind those of its layer that were asked for after it, and in front of all others. */
	place(panel: Panel) {
		const others = (panel.parent?.children ?? []).filter((node) => node !== panel) as Panel[];
		const later = others.findIndex((other) => other.zIndex === panel.zIndex && other.askedAt > panel.askedAt);
		panel.siblingIndex = later < 0 ? others.length : later;
		Sight.changed.emit();
	},

	clearAbove(panel: Panel, turn = panel.askedAt) {
		if (isScreen(panel)) for (const other of sweep(panel.zIndexPanel + 1, turn)) other.dismiss();
	},

	/** Calls off all that is loading for the layers from this one up, and gives what stands on them. */
	callOff: (from = mapLayer, turn: number = Sight.nextTurn()) => sweep(from, turn).filter((panel) => panel.isOpened),

	/** For a panel that was asked for at that turn, before its code was here. */
	isCalledOff: (panel: Rank, turn: number) => givesWay(panel) && turn < (sweptAt[panel.zIndexPanel] ?? 0),

	playMusic() {
		const { standing, panels } = Sight;
		const lead = standing.find((panel) => panel.holdsMusic) ?? panels.findLast((panel) => panel.musicScreen);
		// A screen may take its music from the map on which it lies.
		const map = standing.findLast((panel) => panel.zIndexPanel === mapLayer);
		const music = lead?.musicScreen ?? map?.musicScreen;
		if (music) MySoundManager.playMusic(music);
		// Before the login there is no town.
		else if (standing.some((panel) => panel.zIndexPanel < loadingLayer)) MySoundManager.playCityMusic();
	},
};
