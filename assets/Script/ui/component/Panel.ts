import {
	Assets,
	type Component,
	Faults,
	fetchLetters,
	guarded,
	lacksLetters,
	type Node,
	Owner,
	type PointerInput,
	PrefabError,
	Timer,
	type Watchable,
} from "#engine";
import { Comopen } from "../../Comopen";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { Queries } from "../../core/Queries";
import { Tap } from "../../core/Tap";
import { Global, layerNames } from "../../Global";
import { MySoundManager } from "../../manager/MySoundManager";
import { CLOSE_REQUEST } from "../kit/CloseRequest";
import { EffectType, PanelEffect } from "./PanelEffect";
import { LoadingPlaceholder, loadingFailed, makeMask, preload } from "./PanelLogic";
import { PanelSettings } from "./PanelSettings";
import { type Fixture, ScreenStack } from "./ScreenStack";
import { WindowEffect } from "./WindowEffect";

const instances = new Map<unknown, Panel>();
const swallow = (touch: PointerInput) => touch.stopPropagation();

/**
 * The base class of all screens. A screen overrides settings, such as `preUrl` and `view`, and hooks, such as `onShow`:
 * `EmailPanel` is an example. A `click` in its prefab may name a function of the panel.
 *
 * The life of a screen:
 *
 * 1. `Panel.of` creates the only object of the class. Its `state` is "closed".
 * 2. The first `open` loads the prefab, creates `ui` and `com` from it, and calls `onfrist`. Every `open` calls `onShow`.
 *    The state is "open" from then on.
 * 3. `close` plays the exit effect. Meanwhile, the state is "closing", and `open` makes it "open" again.
 * 4. The panel leaves its layer, and its state is "closed" again. Everything that it has started with `watch`, `every`,
 *    `after` or `own` ends. Then `onLeave`, `onCloseOver` and `onClose` are called. `ui` and `com` stay.
 *
 * `loading` is separate from the state, because a map stays open while the prefab of the next one loads.
 */
export class Panel extends PanelSettings {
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
	/** Whether `preloadAnyList` has loaded. */
	ispreloadOver = false;
	/** The order number of the last request to open this panel. `ScreenStack` compares these numbers. */
	requestOrder = 0;
	/** When the panel was last visible, in milliseconds, and whether `close` has removed it, instead of `dismiss`. */
	lastVisit = { start: -Infinity, end: -Infinity, isClosed: false };

	#hidesNow?: Fixture[];
	#shownAt = -Infinity;
	#placeholder?: LoadingPlaceholder;
	/** The path of the prefab from which `ui` was created. Undefined until `onfrist` has run. */
	#builtFrom?: string;
	#mask: Node | null = null;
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

	get state() {
		if (!this.parent || this.#builtFrom === undefined) return "closed";
		return this.#effect.isExiting ? "closing" : "open";
	}

	/** Also true while the panel is closing. */
	get isOpened() {
		return this.state !== "closed";
	}

	/** The same as `isOpened`. */
	get _open() {
		return this.isOpened;
	}

	/** Whether `ui` and `com` have been created from the prefab at `preUrl`, and `onfrist` has run. */
	get initFlag() {
		return this.#builtFrom === this.preUrl;
	}

	/** Whether an opening waits for its prefab or other assets. */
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

	/** Loads the prefab and the other assets that an opening would wait for. */
	fetch(): Promise<unknown> {
		return this.#loadParts();
	}

	open() {
		this.requestOrder = ScreenStack.now(this).order;
		if (this.isBlockInputEvents) ScreenStack.requested(this.constructor.name);
		if (this.loading) return;
		const isWhole = Assets.hasAllPictures(this.preUrl, "prefab") && !lacksLetters(this.preloadText, "");
		if (this.initFlag && (this.isOpened || isWhole)) this.#show();
		else Tap.trackPromise(this.#load(Tap.bind((fresh) => this.#show(fresh)))).catch(Faults.report);
	}

	close() {
		this.loading = false;
		if (this.state !== "open") return;
		const leave = () => {
			this.dismiss();
			if (this.blackMask) ScreenStack.windowClosedAt = Timer.currentTime;
			if (this.zIndexPanel === ZIndexPanel.topuiLayer) Comopen.isShowMainpanel(true);
		};
		this.#effect.exit(this.#effectType, this.ui, leave, this.#windowEffect?.outTime);
		ScreenStack.changed.emit();
		// Ignore touches during the exit animation. Remove the listener after that, since it makes the panel block
		// touches.
		if (this.isBlockInputEvents) this.on("touchend", swallow, null, true);
		this.own(() => this.off("touchend", swallow, null, true));
		WindowEffect.notify(this, WindowEffect.Event_CloseWindow);
	}

	/** Closes at once, without the exit effect. */
	dismiss() {
		this.#leave(this.onCloseOver, this.onClose);
	}

	/** Closes at once, without the exit effect, `onCloseOver` and `onClose`. Calls `onBeforHiddren` before that. */
	directClose() {
		if (this.isOpened) this.onBeforHiddren();
		this.#leave();
	}

	/**
	 * Called before `onShow` when the panel's nodes have been created from the prefab: at the first opening, and at the
	 * next one after `preUrl` has changed. The panel is on its layer already.
	 */
	protected onfrist() {}

	/** Called at every opening, even if the panel is open already. */
	protected onShow() {
		this.onloadoverCallback?.call(this, null);
	}

	protected onBeforHiddren() {}
	/**
	 * Called whenever an open panel leaves the screen, also before a reconnect. Only clean up here: don't open
	 * anything.
	 */
	protected onLeave() {}
	protected onCloseOver() {}
	protected onClose() {}

	// Whatever is started with these four functions ends when the panel leaves the screen, and before the next
	// `onShow`.
	readonly watch = (source: Watchable, draw: () => void) => this.#showing.watch(source, draw);
	readonly every = (interval: number, fn: () => void) => this.#showing.every(interval, fn);
	readonly after = (delay: number, fn: () => void) => this.#showing.after(delay, fn);
	readonly own = (end: () => void) => this.#showing.own(end);

	/** Calls `fn` whenever this screen was covered by another one and no longer is. Ends when this screen closes. */
	protected whenUncovered(fn: () => void) {
		let wasCovered = ScreenStack.isCovered(this);
		const follow = () => {
			const isCovered = ScreenStack.isCovered(this);
			const isBack = wasCovered && !isCovered && this.state === "open";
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

	protected getonCompent<Type extends Component>(type: abstract new () => Type) {
		const component = this.ui.getComponent(type);
		if (!component) throw new Error(`"${this.preUrl}" has no ${type.name}`);
		return component;
	}

	protected getMask() {
		return this.blackMask ? this.#mask : null;
	}

	inStage() {
		return !!this.parent;
	}

	protected activeNodesEffect(mode?: number) {
		WindowEffect.notify(this, WindowEffect.Event_ActiveNodes, mode);
	}

	isShowloadingbear(show: boolean) {
		Comopen.showLoading(show, this);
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

	/** Ends here what the panel has started, because any code may remove the node. */
	protected override onParentChanged(old: Node | null) {
		ScreenStack.update(this);
		ScreenStack.changed.emit();
		if (this.parent || !old) return;
		this.lastVisit = { start: this.#shownAt, end: Timer.currentTime, isClosed: this.#effect.isExiting };
		this.isShowloadingbear(false);
		this.#effect.stop();
		this.#showing.end();
		if (this.#builtFrom !== undefined) guarded(this.onLeave, this);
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
			if (!this.initFlag) {
				ui = prefab.instantiate(this.view);
				// Yield before filling the nodes, because creating and filling them can take too long for one frame.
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
		this.#builtFrom = undefined;
		this.addChild(ui);
		this.loadData(() => this.#join());
		guarded(this.onfrist, this);
		this.#builtFrom = url;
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
		const enters = fresh || this.state !== "open";
		const rises = enters || ScreenStack.isCovered(this);
		if (enters) this.#effect.stop();
		if (rises && !fresh) this.loadData(() => this.#join());
		this.#showing.end();
		this.hideNow();
		this.loadData(() => guarded(this.onShow, this));
		if (!rises || this.state !== "open") return;

		this.#shownAt = Timer.currentTime;
		ScreenStack.closeAbove(this);
		if (this.musicScreen || this.isplaydefultMusic) ScreenStack.playMusic();
		if (!enters) return;
		this.#effect.enter(this.#effectType, this.ui);
		WindowEffect.notify(this, WindowEffect.Event_OpenWindow);
		if (this.musicwindows) MySoundManager.playUISound(this.musicwindows);
		if (!this.ispreloadOver) preload(this.preloadAnyList).then(() => (this.ispreloadOver = true));
	}

	/** Removes the panel from its layer, if it is open, and then calls the hooks. */
	#leave(...hooks: (() => void)[]) {
		this.loading = false;
		if (!this.isOpened) return;
		this.removeFromParent();
		if (this.musicScreen || this.isplaydefultMusic) ScreenStack.playMusic();
		for (const hook of hooks) guarded(hook, this);
	}
}
