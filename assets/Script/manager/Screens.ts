import { Assets, Engine, Faults, type Node, Timer, timer } from "#engine";
import { isPanelId, type PanelId, ZIndexPanel } from "../configs/PanelDefine";
import { Queries } from "../core/Queries";
import { Tap } from "../core/Tap";
import { Global, layerNames } from "../Global";
import type { HeroSimple, ItemData, YunYingFuncNet } from "../net/NetData";
import { Panel } from "../ui/component/Panel";
import { LoadingPlaceholder, loadingFailed, preload } from "../ui/component/PanelLogic";
import { type Moment, ScreenStack } from "../ui/component/ScreenStack";
import { PopupQueue } from "./PopupQueue";
import { RoleSystemDefiine } from "./RoleSystemDefiine";

/** `ui/screens.ts` adds the types of its rows to this interface, so that this file needn't import them. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by ui/screens.ts
export interface ScreenLoaders {}
export type ScreenName = keyof ScreenLoaders;

type ScreenOf<Name extends ScreenName> = Name extends unknown
	? Awaited<ReturnType<ScreenLoaders[Name]>> extends Record<Name, new () => infer Screen>
		? Screen
		: never
	: never;
type Preset<Name extends ScreenName> = Partial<ScreenOf<Name>>;
type Arguments<Method> = Method extends (...values: infer Values) => unknown ? Values : never;

/** Returns whether the player may open a screen. If not, it tells him why or opens another screen. */
export type Gate = () => boolean;

/** The arguments that `open` may pass to a screen. */
export interface OpenArguments {
	item?: ItemData;
	hero?: HeroSimple;
	heroId?: number;
	/** The screen to return to. */
	back?: Panel;
}

export interface Route {
	/** The panel id counts as open while this screen is open. */
	screen?: ScreenName;
	/** A further condition for the panel id to count as open, if it belongs to one tab of the screen. */
	isOpen?(screen: Panel): boolean;
	gates?: Gate[];
	/** Opens the panel id. Without this function, a link to the panel id does nothing. */
	open?(id: PanelId, handed: OpenArguments): void;
	/** Opens the screen when the server has answered the request that `open` has sent. */
	openOnAnswer?(id: PanelId, entries?: YunYingFuncNet[]): void;
}

export interface ScreenTables {
	/** For the class name of each screen, a function that loads its module. */
	loaders: Record<string, (() => Promise<object>) | undefined>;
	routes: Record<PanelId, Route>;
}

/** In milliseconds; after that a request counts as refused or lost. */
const ANSWER_TIMEOUT = 15_000;

/** The latest request for each screen. */
const requests = new Map<string, Moment & { time: number; isOpen: boolean }>();
let tables: ScreenTables | undefined;
const classes = new Map<string, new () => Panel>();
let isCaching = false;

async function load(name: string) {
	const type = Reflect.get((await tables?.loaders[name]?.()) ?? {}, name);
	if (!type) throw new Error(`no screen "${name}" in its module`);
	classes.set(name, type);
	// Notify the listeners, because `peek` finds the screen from now on.
	ScreenStack.changed.emit();
}

/** Loads the code of a screen in advance. After a failure, the first opening tries again. */
const loadCode = (name: string) => Assets.track(load(name)).catch((error) => Assets.report(name, error));

async function untilIdle() {
	await Assets.idle();
	await new Promise<void>((idle) => Engine.whenIdle(idle));
}

/** Unlike `untilIdle`, it doesn't wait for a frame with spare time, because a download needs none. */
async function untilNetworkIdle() {
	do {
		await Assets.idle();
		// Code that has waited for the last file may request the next one now.
		await new Promise<void>((next) => timer.once(0, Screens, next));
	} while (Assets.busy);
}

/**
 * Calls `then` when `work` has resolved, unless the opening was cancelled before. Meanwhile, the screen counts as
 * loading.
 */
function whenLoaded(name: ScreenName, work: Promise<unknown>, then: () => void) {
	const placeholder = Global.loadingLayer.addChild(new LoadingPlaceholder());
	placeholder.name = `awaits ${name}`;
	Tap.trackPromise(Assets.track(work))
		.then(() => placeholder.parent && then(), loadingFailed)
		.catch(Faults.report)
		.finally(() => placeholder.destroy());
}

const setFields = (screen: Panel, preset: object = {}) =>
	Object.assign(screen, Object.fromEntries(Object.entries(preset).filter(([, value]) => value !== undefined)));

function requestFor(name: string) {
	const request = requests.get(name);
	if (request && Timer.currentTime - request.time <= ANSWER_TIMEOUT) return request;
}

const routeOf = (id: number): Route => (isPanelId(id) && tables?.routes[id]) || {};

/** Opens and closes screens by name or panel id, so that nobody has to import them. */
export const Screens = {
	/** Emitted when a screen was opened, closed or covered. */
	changed: ScreenStack.changed,

	/**
	 * Sets the tables of screens, and loads the code of the screens in `atOnce`. Without `atOnce`, loads the code of
	 * all screens.
	 */
	async use(handedDown: ScreenTables, atOnce = Object.keys(handedDown.loaders)): Promise<void> {
		tables = handedDown;
		for (const name of atOnce) await loadCode(name);
	},

	/**
	 * Loads everything that the screen needs to open, without opening it. Returns whether that has succeeded. After a
	 * failure, the opening will try again.
	 */
	async fetch(name: ScreenName): Promise<boolean> {
		if (!classes.has(name)) await loadCode(name);
		const screen = Screens.peek(name) as Panel | undefined;
		try {
			await screen?.fetch();
			return !!screen;
		} catch (error) {
			Assets.report(name, error);
			return false;
		}
	},

	/**
	 * Loads the code of these screens in advance, one after the other, whenever nothing else is loading. After that, it
	 * downloads the pictures that `pictures` lists, but only into the browser's cache.
	 */
	async prefetch(names: ScreenName[], pictures = (): string[] => []): Promise<void> {
		for (const name of names.filter((one) => !classes.has(one))) {
			await untilIdle();
			await loadCode(name);
		}
		if (isCaching) return;
		isCaching = true;
		const next = () => pictures().find((path) => !Assets.isCached(path));
		// Stop after a failure, because the connection may be lost. The next call continues.
		for (let path = next(), goesOn = true; path && goesOn; path = next()) {
			await untilNetworkIdle();
			goesOn = await Assets.prefetch(path);
		}
		isCaching = false;
	},

	/**
	 * Loads these screens in advance, with everything that they need to open, including their pictures. Before each
	 * part, it waits until nothing else is loading.
	 */
	async prefetchWithPictures(...names: ScreenName[]): Promise<void> {
		for (const name of names) {
			await Screens.prefetch([name]);
			const screen = Screens.peek(name) as Panel | undefined;
			for (const part of screen?.uilist ?? []) {
				await Assets.idle();
				await preload([part]);
			}
			await untilIdle();
			await Screens.fetch(name);
		}
	},

	/** Returns the screen's object if its code has loaded. */
	peek<Name extends ScreenName>(name: Name): ScreenOf<Name> | undefined {
		const type = classes.get(name);
		// Another screen may have imported the class and created the object directly.
		return (type ? Panel.of(type) : Panel.findByName(name)) as ScreenOf<Name> | undefined;
	},

	isOpened: (name: ScreenName): boolean => Screens.peek(name)?.isOpened ?? false,

	/** Whether the screen is open, and neither covered nor closing. */
	isInSight(name: ScreenName): boolean {
		const screen: Panel | undefined = Screens.peek(name);
		return screen?.state === "open" && !ScreenStack.isCovered(screen);
	},

	/**
	 * Calls `act` with the screen's object. If the screen's code hasn't loaded yet, loads it first, and then calls
	 * `act` unless the opening was cancelled.
	 */
	with<Name extends ScreenName>(name: Name, act: (screen: ScreenOf<Name>) => void): void {
		const screen = Screens.peek(name);
		if (screen) act(screen);
		else {
			const moment = ScreenStack.now();
			ScreenStack.requested(name);
			const arrive = Tap.bind(
				(screen: Panel) =>
					ScreenStack.isCancelled(screen, moment.order) ||
					ScreenStack.asOf(screen, moment, () => act(screen as ScreenOf<Name>)),
			);
			whenLoaded(name, load(name), () => Screens.with(name, (screen) => arrive(screen as Panel)));
		}
	},

	/**
	 * Loads everything that the screen needs to open. Then calls `act`, unless the player has requested another screen
	 * in the meantime.
	 */
	whenFetched(name: ScreenName, act: () => void): void {
		const moment = ScreenStack.now();
		const arrive = Tap.bind(() => ScreenStack.isSuperseded(name, moment) || act());
		Screens.with(name, (screen) => whenLoaded(name, (screen as Panel).fetch(), arrive));
	},

	/** Sets the given fields and opens the screen. */
	show<Name extends ScreenName>(name: Name, preset?: Preset<Name>): void {
		Screens.with(name, (screen) => setFields(screen as Panel, preset).open());
	},

	/**
	 * Like `show`, for a pop-up that the player hasn't requested: it waits until he isn't busy. It is dropped if
	 * `isRelevant` returns false by then, or if a newer one of the same screen has the same `topic`.
	 */
	queuePopup<Name extends ScreenName>(
		name: Name,
		preset?: Preset<Name>,
		{ isRelevant = (): boolean => true, topic = "" } = {},
	): void {
		PopupQueue.add({ kind: name + topic, screen: name, show: () => Screens.show(name, preset), isRelevant });
	},

	/** Whether a screen is still loading. Panels that let touches through, such as a HUD, don't count. */
	get isAnyLoading(): boolean {
		const isAwaited = (node: Node) => node instanceof LoadingPlaceholder && node.isForScreen;
		return layerNames.some((layer) => Global[layer].children.some(isAwaited));
	},

	/** Whether the screen is neither open nor loading. A script can wait for this after `show`. */
	isGone(name: ScreenName): boolean {
		const screen: Panel | undefined = Screens.peek(name);
		return !screen?.loading && !screen?.isOpened && !Global.loadingLayer.getChildByName(`awaits ${name}`);
	},

	/** Sets the fields for an opening that comes later. */
	preset<Name extends ScreenName>(name: Name, preset: Preset<Name>): void {
		Screens.with(name, (screen) => setFields(screen as Panel, preset));
	},

	/** Sets the fields only if the screen's code has loaded. Unlike `preset`, it never loads the code. */
	setIfLoaded<Name extends ScreenName>(name: Name, fields: Preset<Name>): void {
		Object.assign(Screens.peek(name) ?? {}, fields);
	},

	/** Closes the screen. Also cancels an opening that is still loading the screen's code. */
	close(name: ScreenName): void {
		for (const node of [...Global.loadingLayer.children]) if (node.name === `awaits ${name}`) node.destroy();
		Screens.peek(name)?.close();
	},

	call<Name extends ScreenName, Key extends keyof ScreenOf<Name>>(
		name: Name,
		method: Key,
		...values: Arguments<ScreenOf<Name>[Key]>
	): void {
		Screens.with(name, (screen) => Reflect.apply(Reflect.get(screen as Panel, method), screen, values));
	},

	/** Sends the request of a screen that opens when the server has answered. */
	showOnAnswer(name: ScreenName, request: () => void): void {
		if (!classes.has(name)) loadCode(name);
		const screen: Panel | undefined = Screens.peek(name);
		requests.set(name, { ...ScreenStack.now(screen), time: Timer.currentTime, isOpen: true });
		ScreenStack.requested(name);
		Queries.forget(name);
		Queries.load(name, request);
	},

	/** Call it when the answer arrives, so that a later message doesn't count as the answer. */
	dropRequest: (name: ScreenName): boolean => requests.delete(name),

	/** Forgets all requests. For a lost connection, on which no answers will come. */
	dropRequests: (): void => requests.clear(),

	/**
	 * Whether an answer must not open its screen: the player has requested another screen since, the opening was
	 * cancelled, or the answer only refreshes the data of a screen that isn't visible.
	 */
	isSuperseded(name: ScreenName): boolean {
		if (Queries.isReadingRefetch && !Screens.isInSight(name)) return true;
		const request = requestFor(name);
		const rank = Screens.peek(name) ?? { zIndexPanel: ZIndexPanel.topuiLayer, staysOpen: false };
		return !!request && (ScreenStack.isSuperseded(name, request) || ScreenStack.isCancelled(rank, request.order));
	},

	/** Opens the screen for an answer, unless `isSuperseded` returns true. */
	showRequested<Name extends ScreenName>(name: Name, preset?: Preset<Name>): void {
		if (!Screens.isSuperseded(name)) Screens.show(name, preset);
	},

	/**
	 * For a message that may also come without a request. Returns true once if the screen was requested with
	 * `showOnAnswer` and it isn't too late to open it.
	 */
	takeRequest(name: ScreenName): boolean {
		const request = requestFor(name);
		if (!request?.isOpen) return false;
		request.isOpen = false;
		return !Screens.isSuperseded(name);
	},

	getPanel(id: number): Panel | null {
		const { screen } = routeOf(id);
		return (screen && Screens.peek(screen)) ?? null;
	},

	getPanelOpen(id: number): boolean {
		const screen = Screens.getPanel(id);
		return screen?.state === "open" && screen.active && (routeOf(id).isOpen?.(screen) ?? true);
	},

	open(id: number, handed: OpenArguments = {}): void {
		const { gates = [], open } = routeOf(id);
		const shown = Screens.getPanelOpen(id) && Screens.getPanel(id);
		if (shown && !ScreenStack.isCovered(shown)) ScreenStack.closeAbove(shown, ScreenStack.nextOrder());
		else if (gates.every((gate) => gate())) open?.(id as PanelId, handed);
	},

	openOnAnswer: (id: number, entries?: YunYingFuncNet[]): void => routeOf(id).openOnAnswer?.(id as PanelId, entries),

	/** Opens a link that the player has tapped, if `mayOpen` returns true. */
	follow(id: number): void {
		if (Screens.mayOpen(id)) Screens.open(id);
	},

	/**
	 * Whether `follow` would open this panel id. Call it before closing a window for a link, so that the window stays
	 * open if the link is locked.
	 */
	mayOpen(id: number): boolean {
		if (!Screens.canOpen(id)) return false;
		const system = RoleSystemDefiine.systemOfPanel(id);
		return (!system || RoleSystemDefiine.isOpen(system.id)) && (routeOf(id).gates ?? []).every((gate) => gate());
	},

	/** Whether this panel id can open anything. */
	canOpen: (id: number): boolean => !!routeOf(id).open,
};
