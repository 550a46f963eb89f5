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

/** The table of screens declares its rows into this, so that not even its types are imported from below. */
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

/** Lets the player through, or tells them why not. */
export type Gate = () => boolean;

/** What may be handed to `open` with a panel id. */
export interface OpenArguments {
	item?: ItemData;
	hero?: HeroSimple;
	heroId?: number;
	/** The screen to return to. */
	back?: Panel;
}

export interface Route {
	/** The id counts as open while this screen shows. */
	screen?: ScreenName;
	/** A further condition for that, for the tab of a shared screen. */
	isOpen?(screen: Panel): boolean;
	gates?: Gate[];
	/** Without one the id opens nothing. */
	open?(id: PanelId, handed: OpenArguments): void;
	/** Opens it on the server's answer to what `open` has asked. */
	openOnAnswer?(id: PanelId, entries?: YunYingFuncNet[]): void;
}

export interface ScreenTables {
	/** By class name: loads the module that exports it. */
	loaders: Record<string, (() => Promise<object>) | undefined>;
	routes: Record<PanelId, Route>;
}

/** In milliseconds; after that a request counts as refused or lost. */
const ANSWER_TIMEOUT = 15_000;

/** The latest question for each screen. */
const requests = new Map<string, Moment & { time: number; isOpen: boolean }>();
let tables: ScreenTables | undefined;
const classes = new Map<string, new () => Panel>();
let isCaching = false;

async function load(name: string) {
	const type = Reflect.get((await tables?.loaders[name]?.()) ?? {}, name);
	if (!type) throw new Error(`no screen "${name}" in its module`);
	classes.set(name, type);
	// Another screen may have opened it directly; only now can it be found by name.
	Panel.changed.emit();
}

/** Nobody waits for it yet; after a failure the first opening asks again. */
const loadCode = (name: string) => Assets.track(load(name)).catch((error) => Assets.report(name, error));

async function untilIdle() {
	await Assets.idle();
	await new Promise<void>((idle) => Engine.whenIdle(idle));
}

/** Also on a device whose frames never have time to spare: what only crosses the line costs them none. */
async function untilNetworkIdle() {
	do {
		await Assets.idle();
		// What has come may lead to the next load.
		await new Promise<void>((next) => timer.once(0, Screens, next));
	} while (Assets.busy);
}

/** Meanwhile the screen counts as on its way. */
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

/** Reaches screens by name and by id, so that nobody has to import one. */
export const Screens = {
	/** A screen has come, gone or been covered. */
	changed: ScreenStack.changed,

	/** The screens named in `atOnce` are fetched now; any other comes with its feature when it is first needed. */
	async use(handedDown: ScreenTables, atOnce = Object.keys(handedDown.loaders)): Promise<void> {
		tables = handedDown;
		for (const name of atOnce) await loadCode(name);
	},

	/**
	 * Loads at once what an opening would wait for; the opening itself comes later, and asks again after a failure. Tells
	 * whether all has come; the player hears nothing.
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
	 * One after the other, whenever nothing else is loading, so that their first opening need not wait. The files of the
	 * pictures come last, and only as far as the browser's cache: there they take no memory.
	 */
	async prefetch(names: ScreenName[], pictures = (): string[] => []): Promise<void> {
		for (const name of names.filter((one) => !classes.has(one))) {
			await untilIdle();
			await loadCode(name);
		}
		if (isCaching) return;
		isCaching = true;
		const next = () => pictures().find((path) => !Assets.isCached(path));
		// After a failure, the line may be down: the next call goes on.
		for (let path = next(), goesOn = true; path && goesOn; path = next()) {
			await untilNetworkIdle();
			goesOn = await Assets.prefetch(path);
		}
		isCaching = false;
	},

	/**
	 * Like `prefetch`, each with all that it shows: for the screens that are sure to come next. It comes in parts, since
	 * what the player needs meanwhile must not wait for the whole.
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

	/** The screen's object, if its code is here already. */
	peek<Name extends ScreenName>(name: Name): ScreenOf<Name> | undefined {
		const type = classes.get(name);
		// Another screen may have imported and made it directly.
		return (type ? Panel.of(type) : Panel.findByName(name)) as ScreenOf<Name> | undefined;
	},

	isOpened: (name: ScreenName): boolean => Screens.peek(name)?.isOpened ?? false,

	/** Open, and neither covered nor on its way out. */
	isInSight(name: ScreenName): boolean {
		const screen: Panel | undefined = Screens.peek(name);
		return !!screen?.isOpened && !screen.isClosing && !ScreenStack.isCovered(screen);
	},

	/** Runs at once if the screen's code is here, else when it has come. */
	with<Name extends ScreenName>(name: Name, act: (screen: ScreenOf<Name>) => void): void {
		const screen = Screens.peek(name);
		if (screen) act(screen);
		else {
			const moment = ScreenStack.now();
			ScreenStack.requested(name);
			const arrive = Tap.bind(
				(screen: Panel) =>
					ScreenStack.isCancelled(screen, moment.order) || screen.asOf(moment, () => act(screen as ScreenOf<Name>)),
			);
			whenLoaded(name, load(name), () => Screens.with(name, (screen) => arrive(screen as Panel)));
		}
	},

	/** Runs once the screen could open at once, unless the player has asked for another since: until then he stays. */
	whenFetched(name: ScreenName, act: () => void): void {
		const moment = ScreenStack.now();
		const arrive = Tap.bind(() => ScreenStack.isSuperseded(name, moment) || act());
		Screens.with(name, (screen) => whenLoaded(name, (screen as Panel).fetch(), arrive));
	},

	/** Sets the fields that are given, then opens. */
	show<Name extends ScreenName>(name: Name, preset?: Preset<Name>): void {
		Screens.with(name, (screen) => setFields(screen as Panel, preset).open());
	},

	/**
	 * Like `show`, for what comes unasked: it waits until the player is free, and is dropped if it does not hold then, or
	 * a newer one is `about` the same.
	 */
	queuePopup<Name extends ScreenName>(
		name: Name,
		preset?: Preset<Name>,
		{ holds = (): boolean => true, about = "" } = {},
	): void {
		PopupQueue.add({ kind: name + about, screen: name, show: () => Screens.show(name, preset), isRelevant: holds });
	},

	/** Some screen is still loading; a HUD is none. */
	get isAnyLoading(): boolean {
		const isAwaited = (node: Node) => node instanceof LoadingPlaceholder && node.isForScreen;
		return layerNames.some((layer) => Global[layer].children.some(isAwaited));
	},

	/** Neither shown nor on its way: what a script waits for after `show`. */
	isGone(name: ScreenName): boolean {
		const screen: Panel | undefined = Screens.peek(name);
		return !screen?.loading && !screen?.isOpened && !Global.loadingLayer.getChildByName(`awaits ${name}`);
	},

	/** Sets the fields for an opening that comes later. */
	preset<Name extends ScreenName>(name: Name, preset: Preset<Name>): void {
		Screens.with(name, (screen) => setFields(screen as Panel, preset));
	},

	/** Sets the fields of a screen whose code is here; any other has none to be cleared. */
	setIfLoaded<Name extends ScreenName>(name: Name, fields: Preset<Name>): void {
		Object.assign(Screens.peek(name) ?? {}, fields);
	},

	/** Also calls off an opening that waits for the screen's code. */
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

	/** For a screen that opens on the server's answer. */
	showOnAnswer(name: ScreenName, request: () => void): void {
		if (!classes.has(name)) loadCode(name);
		const screen: Panel | undefined = Screens.peek(name);
		requests.set(name, { ...(screen?.moment ?? ScreenStack.now()), time: Timer.currentTime, isOpen: true });
		ScreenStack.requested(name);
		Queries.forget(name);
		Queries.load(name, request);
	},

	/** It has its answer. The next one may be to somebody who has not asked. */
	dropRequest: (name: ScreenName): boolean => requests.delete(name),

	/** The connection on which the answers would have come is gone. */
	dropRequests: (): void => requests.clear(),

	/**
	 * For the answer to a `showOnAnswer` that only shows something: the player has asked for another screen since, or left the
	 * place where this one would stand, or has closed it already, so it should open nothing.
	 */
	isSuperseded(name: ScreenName): boolean {
		if (Queries.isReadingRefetch && !Screens.isInSight(name)) return true;
		const request = requestFor(name);
		const rank = Screens.peek(name) ?? { zIndexPanel: ZIndexPanel.topuiLayer, staysOpen: false };
		return !!request && (ScreenStack.isSuperseded(name, request) || ScreenStack.isCancelled(rank, request.order));
	},

	/** Opens what an answer shows, unless it is too late for that. */
	showRequested<Name extends ScreenName>(name: Name, preset?: Preset<Name>): void {
		if (!Screens.isSuperseded(name)) Screens.show(name, preset);
	},

	/** For an answer that also comes unasked: whether its screen was asked for and is still wanted. It says so once. */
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
		return !!screen?.parent && screen.active && !screen.isClosing && (routeOf(id).isOpen?.(screen) ?? true);
	},

	open(id: number, handed: OpenArguments = {}): void {
		const { gates = [], open } = routeOf(id);
		const shown = Screens.getPanelOpen(id) && Screens.getPanel(id);
		if (shown && !ScreenStack.isCovered(shown)) ScreenStack.closeAbove(shown, ScreenStack.nextOrder());
		else if (gates.every((gate) => gate())) open?.(id as PanelId, handed);
	},

	answer: (id: number, entries?: YunYingFuncNet[]): void => routeOf(id).openOnAnswer?.(id as PanelId, entries),

	/** A link that the player has pressed. Unlike `open`, it also asks for the system to which the screen belongs. */
	follow(id: number): void {
		if (Screens.mayOpen(id)) Screens.open(id);
	},

	/** For a link that must close something first. A locked system or a gate that stops it tells the player why. */
	mayOpen(id: number): boolean {
		if (!Screens.canOpen(id)) return false;
		const system = RoleSystemDefiine.systemOfPanel(id);
		return (!system || RoleSystemDefiine.isOpen(system.id)) && (routeOf(id).gates ?? []).every((gate) => gate());
	},

	/** Whether the id is fit to be a link. */
	canOpen: (id: number): boolean => !!routeOf(id).open,
};
