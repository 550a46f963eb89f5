import {
	Assets,
	Component,
	type ComponentClass,
	Faults,
	fetchLetters,
	guarded,
	lacksLetters,
	Node,
	Owner,
	type PointerInput,
	PrefabError,
	Timer,
	type Watchable,
} from "#engine";
import { Comopen } from "../../Comopen";
import { ZIndexPanel } from "../../configs/PanelDefine";
import type { MusicName, UISoundName } from "../../configs/SoundDefine";
import { Queries } from "../../core/Queries";
import { Tap } from "../../core/Tap";
import { Global, layerNames } from "../../Global";
import { MySoundManager } from "../../manager/MySoundManager";
import { CLOSE_REQUEST } from "../kit/CloseRequest";
import { EffectType, PanelEffect } from "./PanelEffect";
import { LoadingPlaceholder, loadingFailed, makeMask, preload, type Resource } from "./PanelLogic";
import { type Fixture, type Moment, ScreenStack } from "./ScreenStack";
import { WindowEffect } from "./WindowEffect";

// In milliseconds. A panel counts as read if it was visible for at least `READING_TIME`, or for `GLANCE` if `close` has
// removed it. A queued pop-up that wasn't read may be shown again.
const READING_TIME = 1000;
const GLANCE = 500;

const instances = new Map<unknown, Panel>();
const swallow = (touch: PointerInput) => touch.stopPropagation();

/**
 * The base class of all screens. A screen sets fields such as `preUrl` and `view`, and overrides hooks such as
 * `onShow`: `EmailPanel` is an example. A `click` in its prefab may name a function of the panel.
 */
export class Panel extends Node {
	static readonly changed = ScreenStack.changed;
	/** Shows or hides the loading indicator. Set at the start of the game. */
	static indicateLoading?: (show: boolean, who: Panel) => void;

	preUrl = "";
	/** The component of the prefab's root that becomes `com`. It is added if the prefab doesn't have it. */
	view: ComponentClass = Component;
	zIndexPanel = ZIndexPanel.topuiLayer;
	/** If undefined, a panel with a `WindowEffect` fades, and any other has no effect. */
	effectType?: EffectType;
	blackMask = false;
	maskopacity = 180;
	isClickanyclose = true;
	isshowblackText = true;
	showLoading = false;
	override isBlockInputEvents = true;
	/** The assets that are loaded together with the prefab. */
	uilist: Resource[] = [];
	/** A text whose letters are loaded before the panel opens. */
	preloadText = "";
	/** The assets that the player will probably need next. They are loaded after the panel has opened. */
	preloadAnyList: Resource[] = [];
	/**
	 * The parts of the main screen that are hidden while this panel is visible. If undefined, a panel on `topuiLayer`
	 * hides "head", because the panel's title is at that place.
	 */
	hides?: Fixture[];
	/** Whether the panel stays open when a screen opens on a layer below. */
	staysOpen = false;
	/** Whether queued pop-ups wait while this panel is visible, for example because it shows a battle. */
	delaysPopups = false;
	/**
	 * If true, the panel's queries aren't sent again after an action. For data that the player is editing, or that the
	 * server keeps up to date.
	 */
	noRefetch = false;
	/**
	 * The name under which the panel's queries are remembered. It must be the one that `PanelManager.showOnAnswer` is
	 * called with.
	 */
	requestName = this.name;
	musicScreen?: MusicName;
	/** Whether the panel's music keeps playing when other screens open in front of it. */
	keepsMusic = false;
	musicwindows?: UISoundName;
	isplaydefultMusic = true;

	/**
	 * `ui` is the root node of the prefab, and `com` its component of the class `view`. Both are set before `onfrist`
	 * is called.
	 */
	declare ui: Node;
	declare com: InstanceType<this["view"]>;
	lastPanel?: Panel | null;
	onloadoverCallback?: ((this: Panel, none: null) => void) | null;
	/** The panel id of the selected tab, for screens whose tabs have panel ids. */
	shownTab?: number;
	_open = false;
	ispreloadOver = false;
	initFlag = false;
	/** The order number of the last request to open this panel. `ScreenStack` compares these numbers. */
	requestOrder = 0;
	/** The time, in milliseconds, at which the panel last left the screen after the player had been able to read it. */
	readAt = -Infinity;
	/** The time, in milliseconds, at which `close` last removed the panel. `dismiss` alone doesn't count. */
	closedAt = -Infinity;

	#moment?: Moment;
	#hidesNow?: Fixture[];
	#state: "closed" | "shown" | "closing" = "closed";
	#shownAt = -Infinity;
	#placeholder?: LoadingPlaceholder;
	#builtFrom = "";
	#mask: Node | null = null;
	#indicating = false;
	readonly #showing = new Owner();
	readonly #effect = new PanelEffect(this);

	constructor() {
		super(new.target.name);
		this.box = {};
		this.ownDrawList = true;
		this.on(CLOSE_REQUEST, () => this.close());
	}

	/** Returns the only instance of a screen's class. Creates it if necessary. */
	static of<Screen extends Panel>(type: new () => Screen) {
		if (instances.get(type)?.destroyed !== false) instances.set(type, new type());
		return instances.get(type) as Screen;
	}

	/** Returns the instance of the class with this name, if `Panel.of` has created it. */
	static findByName(name: string) {
		for (const panel of instances.values()) if (panel.constructor.name === name) return panel;
	}

	/**
	 * Returns `Panel.of(this)`, typed as `Panel`. A screen can declare its own type: `declare static readonly instance:
	 * ThatScreen`.
	 */
	static get instance(): Panel {
		return Panel.of(this);
	}

	/** All panels on the layers, from back to front. */
	static get shown() {
		return layerNames.flatMap((name) => Global[name].children.filter((node) => node instanceof Panel));
	}

	static getParentPanel(node: Node | null): Panel | null {
		return !node || node instanceof Panel ? node : Panel.getParentPanel(node.parent);
	}

	get isOpened() {
		return this.#state !== "closed";
	}

	get isClosing() {
		return this.#state === "closing";
	}

	get loading() {
		return !!this.#placeholder;
	}
	/** Set it to false to cancel an opening that is still loading. */
	set loading(loading: boolean) {
		if (!loading) this.#placeholder?.destroy();
	}

	get hiddenFixtures(): Fixture[] {
		return this.#hidesNow ?? this.hides ?? (this.zIndexPanel === ZIndexPanel.topuiLayer ? ["head"] : []);
	}

	/** Replaces `hides` until the next opening. Without an argument, `hides` applies again. */
	hideNow(fixtures?: Fixture[]) {
		this.#hidesNow = fixtures;
		ScreenStack.changed.emit();
	}

	/** Runs `act`. If it opens or requests this panel, the panel counts as requested at `moment` instead of now. */
	asOf(moment: Moment, act: () => void) {
		this.#moment = moment;
		try {
			act();
		} finally {
			this.#moment = undefined;
		}
	}

	get moment() {
		return this.#moment ?? ScreenStack.now();
	}

	/** Loads the prefab and the other assets that an opening would wait for. */
	fetch(): Promise<unknown> {
		return this.#loadParts();
	}

	open() {
		this.requestOrder = this.moment.order;
		if (this.isBlockInputEvents) ScreenStack.requested(this.constructor.name);
		if (this.loading) return;
		const isWhole = Assets.hasAllPictures(this.preUrl, "prefab") && !lacksLetters(this.preloadText, "");
		if (this.#isBuilt && (this.isOpened || isWhole)) this.#show();
		else Tap.trackPromise(this.#load(Tap.bind((fresh) => this.#show(fresh)))).catch(Faults.report);
	}

	close() {
		this.loading = false;
		if (this.#state !== "shown") return;
		this.#state = "closing";
		ScreenStack.changed.emit();
		// Ignore touches during the exit animation. Remove the listener after that, since it makes the panel block
		// touches.
		if (this.isBlockInputEvents) this.on("touchend", swallow, null, true);
		this.own(() => this.off("touchend", swallow, null, true));
		WindowEffect.notify(this, WindowEffect.Event_CloseWindow);
		const leave = () => {
			this.dismiss();
			if (this.blackMask) ScreenStack.windowClosedAt = Timer.currentTime;
			if (this.zIndexPanel === ZIndexPanel.topuiLayer) Comopen.isShowMainpanel(true);
		};
		this.#effect.exit(this.#effectType, this.ui, leave, this.#windowEffect?.outTime);
	}

	/** Closes at once, without the exit effect. `onCloseOver` and `onClose` are still called. */
	dismiss() {
		if (!this.#takeOff()) return;
		guarded(this.onCloseOver, this);
		guarded(this.onClose, this);
	}

	/** Closes at once, without `onCloseOver` and `onClose`. */
	directClose() {
		this.#takeOff();
	}

	/** Removes the panel from the screen. Calls `onBeforHiddren` instead of `onCloseOver` and `onClose`. */
	hide() {
		if (this.isOpened) this.onBeforHiddren();
		this.#takeOff();
	}

	/**
	 * Called before `onShow` when the panel's nodes have been created from the prefab: at the first opening, and at the
	 * next one after `preUrl` has changed. The panel is on its layer already.
	 */
	onfrist() {}

	/** Called at every opening, even if the panel is open already. */
	onShow() {
		this._open = true;
		this.onloadoverCallback?.call(this, null);
	}

	onBeforHiddren() {}
	/**
	 * Called whenever an open panel leaves the screen, also before a reconnect. Only clean up here: don't open
	 * anything.
	 */
	onLeave() {}
	onCloseOver() {}
	onClose() {}

	// Whatever is started with these four functions ends when the panel leaves the screen, and before the next
	// `onShow`.
	readonly watch = (source: Watchable, draw: () => void) => this.#showing.watch(source, draw);
	readonly every = (interval: number, fn: () => void) => this.#showing.every(interval, fn);
	readonly after = (delay: number, fn: () => void) => this.#showing.after(delay, fn);
	readonly own = (end: () => void) => this.#showing.own(end);

	/** Calls `fn` whenever this screen was covered by another one and no longer is. Ends when this screen closes. */
	whenUncovered(fn: () => void) {
		let wasCovered = ScreenStack.isCovered(this);
		const follow = () => {
			const isCovered = ScreenStack.isCovered(this);
			const isBack = wasCovered && !isCovered && !this.isClosing;
			wasCovered = isCovered;
			if (isBack) fn();
		};
		this.own(ScreenStack.changed.watch(follow));
	}

	/**
	 * Runs `request`, and remembers the queries that it sends, so that they are sent again after an action. In
	 * `onShow`, this isn't necessary.
	 */
	protected loadData(request: () => void) {
		Queries.load(this.requestName, request);
	}

	getonCompent<Type extends Component>(type: abstract new () => Type) {
		const component = this.ui.getComponent(type);
		if (!component) throw new Error(`"${this.preUrl}" has no ${type.name}`);
		return component;
	}

	getMask() {
		return this.blackMask ? this.#mask : null;
	}

	inStage() {
		return !!this.parent;
	}

	activeNodesEffect(mode?: number) {
		WindowEffect.notify(this, WindowEffect.Event_ActiveNodes, mode);
	}

	isShowloadingbear(show: boolean) {
		if (show !== this.#indicating) Panel.indicateLoading?.(show, this);
		this.#indicating = show;
	}

	/**
	 * If `isClickanyclose` is true, called when the player taps the mask, or a node that was passed to
	 * `treatAsOutside`.
	 */
	protected onTouchOutside() {
		this.close();
	}

	/** Makes the node react to a tap as the mask does: by default, the panel closes. */
	protected treatAsOutside(node: Node) {
		const act = () => {
			if (!this.isClickanyclose) return;
			MySoundManager.playUISound("click");
			this.onTouchOutside();
		};
		node.on("touchend", () => Tap.run(node, act));
	}

	/** Updates the panel's state here, because any code may add or remove the node. */
	protected override onParentChanged(old: Node | null) {
		ScreenStack.update(this);
		ScreenStack.changed.emit();
		if (this.parent && this.initFlag && !this.isOpened) {
			this.#state = "shown";
			this._open = true;
		}
		if (this.parent || !old) return;
		const wasOpened = this.isOpened;
		const needed = this.isClosing ? GLANCE : READING_TIME;
		if (this.isClosing) this.closedAt = Timer.currentTime;
		if (Timer.currentTime >= this.#shownAt + needed) this.readAt = Timer.currentTime;
		this.#state = "closed";
		this._open = this.loading = false;
		this.isShowloadingbear(false);
		this.#effect.stop();
		this.#showing.end();
		if (wasOpened) guarded(this.onLeave, this);
	}

	get #isBuilt() {
		return this.initFlag && this.#builtFrom === this.preUrl;
	}

	get #layer() {
		return Global[layerNames[this.zIndexPanel]];
	}

	get #windowEffect() {
		return this.getComponent(WindowEffect) ?? this.ui.getComponent(WindowEffect);
	}

	get #effectType() {
		return this.effectType ?? (this.#windowEffect ? EffectType.fade : EffectType.none);
	}

	#loadParts(url = this.preUrl) {
		return Promise.all([
			Assets.load(url, "prefab"),
			fetchLetters(this.preloadText, ""),
			...this.uilist.map(({ url, type }) => Assets.load(url, type)),
		]);
	}

	async #load(show: (fresh?: boolean) => void) {
		const placeholder = new LoadingPlaceholder(() => {
			this.#placeholder = undefined;
			ScreenStack.update(this);
			this.isShowloadingbear(false);
		}, this.isBlockInputEvents);
		this.#placeholder = this.#layer.addChild(placeholder);
		ScreenStack.update(this);
		this.isShowloadingbear(this.showLoading);
		const url = this.preUrl;
		let ui: Node | undefined;
		try {
			const [prefab] = await this.#loadParts(url);
			if (!placeholder.parent) return;
			if (!this.#isBuilt) {
				ui = prefab.instantiate(this.view);
				// Fill the nodes in the next frame, because creating and filling them takes too long for one.
				if (Assets.nextFrame) await Assets.track(Assets.nextFrame());
				if (!placeholder.parent) return ui.destroy();
			}
		} catch (error) {
			if (error instanceof PrefabError) throw error;
			return loadingFailed(error);
		} finally {
			placeholder.destroy();
		}
		if (!ui) return show();
		this.#effect.stop();
		this.ui?.destroy();
		this.ui = ui;
		this.com = this.getonCompent(this.view) as InstanceType<this["view"]>;
		this.#builtFrom = url;
		this.initFlag = false;
		this.addChild(ui);
		this.loadData(() => this.#join());
		this.initFlag = true;
		guarded(this.onfrist, this);
		if (this.parent) show(true);
	}

	#join() {
		if (this.blackMask && !this.#mask) {
			this.#mask = this.addChild(makeMask());
			this.treatAsOutside(this.#mask);
		}
		if (this.#mask) {
			this.#mask.active = this.blackMask;
			this.#mask.get("shade").opacity = this.maskopacity;
			this.#mask.get("hint").active = this.isshowblackText && this.isClickanyclose && this.maskopacity > 0;
		}
		// The coordinates on a map start in the lower left corner, like those of its layer.
		if (this.zIndexPanel === ZIndexPanel.mapLayer) this.anchorX = this.anchorY = 0;
		this.parent = this.#layer;
		ScreenStack.place(this);
		this.updateLayout();
	}

	#show(fresh = false) {
		const enters = fresh || this.#state !== "shown";
		const rises = enters || ScreenStack.isCovered(this);
		if (enters) this.#effect.stop();
		if (rises && !fresh) this.loadData(() => this.#join());
		this.#state = "shown";
		this.#showing.end();
		this.hideNow();
		this.loadData(() => guarded(this.onShow, this));
		if (!rises || this.#state !== "shown") return;

		this.#shownAt = Timer.currentTime;
		ScreenStack.closeAbove(this);
		if (this.musicScreen || this.isplaydefultMusic) ScreenStack.playMusic();
		if (!enters) return;
		this.#effect.enter(this.#effectType, this.ui);
		WindowEffect.notify(this, WindowEffect.Event_OpenWindow);
		if (this.musicwindows) MySoundManager.playUISound(this.musicwindows);
		if (!this.ispreloadOver) preload(this.preloadAnyList).then(() => (this.ispreloadOver = true));
	}

	#takeOff() {
		this.loading = false;
		if (!this.isOpened) return false;
		this.removeFromParent();
		if (this.musicScreen || this.isplaydefultMusic) ScreenStack.playMusic();
		return true;
	}
}
