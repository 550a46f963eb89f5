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

// In milliseconds. What had to leave sooner has not been read, nor what was closed by a tap that was about what lay there.
const READING_TIME = 1000;
const GLANCE = 500;

const instances = new Map<unknown, Panel>();
const swallow = (touch: PointerInput) => touch.stopPropagation();

/**
 * A screen. It states its fields and overrides hooks:
 *
 *     export class MailPanel extends TipsPanel {
 *         override preUrl = "Prefab/Email/EmailPre";
 *         override view = View({ list: List }); // or the class that the prefab names as its `com`
 *         override onShow() {
 *             super.onShow();
 *             this.watch(MailData.changed, () => this.com.list.setRows(MailData.mails, MailRowCom));
 *         }
 *     }
 *
 * A `click` in its prefab may name a function of the panel.
 */
export class Panel extends Node {
	static readonly changed = ScreenStack.changed;
	/** Shows or hides the loading indicator; start-up hands it down. */
	static indicateLoading?: (show: boolean, who: Panel) => void;

	preUrl = "";
	/** The component of the prefab's root that becomes `com`; it is added if the prefab does not bring it. */
	view: ComponentClass = Component;
	zIndexPanel = ZIndexPanel.topuiLayer;
	/** Unless given, a panel with a `WindowEffect` fades. */
	effectType?: EffectType;
	blackMask = false;
	maskopacity = 180;
	isClickanyclose = true;
	isshowblackText = true;
	showLoading = false;
	override isBlockInputEvents = true;
	/** Loaded with the prefab. */
	uilist: Resource[] = [];
	/** What a window has to say: it opens once these letters are there. */
	preloadText = "";
	/** Loaded once the panel shows. */
	preloadAnyList: Resource[] = [];
	/** What is hidden while it is in sight. Unless given, a full screen hides the head: its title stands there. */
	hides?: Fixture[];
	/** It does not give way to a screen that opens under it. */
	staysOpen = false;
	/** A line-up, a fight, its result or a show: what comes unasked waits until it is over. */
	delaysPopups = false;
	/** What it has asked to fill itself it asks only once: the player works on it, or the server keeps it fresh. */
	noRefetch = false;
	/** The name under which `PanelManager.showOnAnswer` knows it. */
	requestName = this.name;
	musicScreen?: MusicName;
	/** Its music wins over that of the screens above it. */
	keepsMusic = false;
	musicwindows?: UISoundName;
	isplaydefultMusic = true;

	/** `ui` and `com` are there from `onfrist` on. */
	declare ui: Node;
	declare com: InstanceType<this["view"]>;
	lastPanel?: Panel | null;
	onloadoverCallback?: ((this: Panel, none: null) => void) | null;
	/** Of a hub: the panel id of the tab that shows. */
	shownTab?: number;
	_open = false;
	ispreloadOver = false;
	initFlag = false;
	/** The turn at which it was last asked for; see `ScreenStack`. */
	requestOrder = 0;
	/** When it has last left after somebody could read it. */
	readAt = -Infinity;
	/** When it has last been closed, and not just made room. */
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

	/** The one object of a screen's class. */
	static of<Screen extends Panel>(type: new () => Screen) {
		if (instances.get(type)?.destroyed !== false) instances.set(type, new type());
		return instances.get(type) as Screen;
	}

	/** The object of the class of this name, if `Panel.of` has made it. */
	static findByName(name: string) {
		for (const panel of instances.values()) if (panel.constructor.name === name) return panel;
	}

	/** `Panel.of` without the screen's own type. A screen types it with `declare static readonly instance: Itself`. */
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
	/** False calls off an opening that is still loading. */
	set loading(loading: boolean) {
		if (!loading) this.#placeholder?.destroy();
	}

	get hiddenFixtures(): Fixture[] {
		return this.#hidesNow ?? this.hides ?? (this.zIndexPanel === ZIndexPanel.topuiLayer ? ["head"] : []);
	}

	/** Takes the place of `hides` until the next `onShow` at the latest; without a list, `hides` holds again. */
	hideNow(fixtures?: Fixture[]) {
		this.#hidesNow = fixtures;
		ScreenStack.changed.emit();
	}

	/** An opening or a question within `act` counts as asked for at that earlier moment. */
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

	/** Loads what an opening would wait for. */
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
		// A window on its way out must not answer a second tap. Not for good: whoever listens, takes touches.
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

	/** Closes at once, with the hooks of a close but without its effect. */
	dismiss() {
		if (!this.#takeOff()) return;
		guarded(this.onCloseOver, this);
		guarded(this.onClose, this);
	}

	/** Closes at once, without `onCloseOver` and `onClose`. */
	directClose() {
		this.#takeOff();
	}

	/** Takes it off the screen without closing it. */
	hide() {
		if (this.isOpened) this.onBeforHiddren();
		this.#takeOff();
	}

	/** Once for each prefab; the panel is on its layer already. */
	onfrist() {}

	/** At every opening, also of a panel that is shown. */
	onShow() {
		this._open = true;
		this.onloadoverCallback?.call(this, null);
	}

	onBeforHiddren() {}
	/** Once on every way off the screen, a reconnect too: for clearing up, never for opening something else. */
	onLeave() {}
	onCloseOver() {}
	onClose() {}

	// What is started through these four ends before the next `onShow` and on every way off the screen.
	readonly watch = (source: Watchable, draw: () => void) => this.#showing.watch(source, draw);
	readonly every = (interval: number, fn: () => void) => this.#showing.every(interval, fn);
	readonly after = (delay: number, fn: () => void) => this.#showing.after(delay, fn);
	readonly own = (end: () => void) => this.#showing.own(end);

	/** Like those four, for one showing: runs whenever a screen that has covered this one has left. */
	whenUncovered(fn: () => void) {
		let wasCovered = false;
		const follow = () => {
			const isBack = wasCovered && !ScreenStack.isCovered(this);
			wasCovered = ScreenStack.isCovered(this);
			if (isBack) fn();
		};
		this.own(ScreenStack.changed.watch(follow));
	}

	/** For questions beside the opening: they, too, are asked again when the player has done something. */
	protected fill(request: () => void) {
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

	/** A touch beside it. */
	protected onTouchOutside() {
		this.close();
	}

	/** Touches there lie beside it. One that was about what had been there before counts for nothing. */
	protected treatAsOutside(node: Node) {
		const act = () => {
			if (!this.isClickanyclose) return;
			MySoundManager.playUISound("click");
			this.onTouchOutside();
		};
		node.on("touchend", () => Tap.run(node, act));
	}

	/** The one place where the state follows the node, whoever has moved it. */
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
		const reservation = new LoadingPlaceholder(() => {
			this.#placeholder = undefined;
			ScreenStack.update(this);
			this.isShowloadingbear(false);
		}, this.isBlockInputEvents);
		this.#placeholder = this.#layer.addChild(reservation);
		ScreenStack.update(this);
		this.isShowloadingbear(this.showLoading);
		const url = this.preUrl;
		let ui: Node | undefined;
		try {
			const [prefab] = await this.#loadParts(url);
			if (!reservation.parent) return;
			if (!this.#isBuilt) {
				ui = prefab.instantiate(this.view);
				// Building and filling are too much for one frame.
				if (Assets.nextFrame) await Assets.track(Assets.nextFrame());
				if (!reservation.parent) return ui.destroy();
			}
		} catch (error) {
			if (error instanceof PrefabError) throw error;
			return loadingFailed(error);
		} finally {
			reservation.destroy();
		}
		if (!ui) return show();
		this.#effect.stop();
		this.ui?.destroy();
		this.ui = ui;
		this.com = this.getonCompent(this.view) as InstanceType<this["view"]>;
		this.#builtFrom = url;
		this.initFlag = false;
		this.addChild(ui);
		this.fill(() => this.#join());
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
		// A map counts from the lower left corner, like its layer.
		if (this.zIndexPanel === ZIndexPanel.mapLayer) this.anchorX = this.anchorY = 0;
		this.parent = this.#layer;
		ScreenStack.place(this);
		this.updateLayout();
	}

	#show(fresh = false) {
		const enters = fresh || this.#state !== "shown";
		const rises = enters || ScreenStack.isCovered(this);
		if (enters) this.#effect.stop();
		if (rises && !fresh) this.fill(() => this.#join());
		this.#state = "shown";
		this.#showing.end();
		this.hideNow();
		this.fill(() => guarded(this.onShow, this));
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
