import { Assets, Component, Node, type Prefab, placeholder, Skeleton, Sprite, timer } from "#engine";
import { Action } from "./Action";
import { trimSkin } from "./trims";

/** A component for placeholders: retries the load of the real figure while the placeholder is visible. */
class RetryLoad extends Component {
	load = () => {};

	override onEnable() {
		this.every(Assets.retryAfter, () => this.load());
	}
}

/** Loads a prefab and its skeletons in advance. Returns their paths, or none if the prefab can't be loaded. */
export async function fetchWhole(path: string) {
	try {
		return [path, ...(await (await Assets.load(path, "prefab")).loadSkeletons())];
	} catch (error) {
		Assets.report(path, error);
		return [];
	}
}

/** Loads a hero's figure or portrait in advance. */
export const fetchFigure = (folder: "HeroPrefab" | "HerolhPrefab", body: string | number) =>
	fetchWhole(`Prefab/${folder}/${body}`);

/**
 * A node that shows the animated figure or portrait whose id is set as `body`. While it is hidden, its animation stops
 * and its pictures may be evicted. If the figure can't be loaded, a placeholder is shown and counts as loaded, so that
 * nothing waits forever.
 */
export abstract class GameUnit extends Node {
	/** The id of the figure that is loaded or loading. */
	bodyID = "";
	preSp?: Node;
	skeleton?: Skeleton;
	action: string = Action.STAND;
	actionLoop = true;
	playSpeed = 1;
	/**
	 * `scaleSize` is the scale of the figure, `px` and `py` are its offset. If you change them after the figure has
	 * loaded, call `setScales`.
	 */
	scaleSize = 1;
	px = 0;
	py = 0;
	/**
	 * Whether `cleanSke` also removes the figure from the cache. For units that show many figures, one after another.
	 */
	autoGc = false;
	/** Called once, when the figure has loaded or failed to load. */
	onResLoaderOver?: () => void;
	/** Called at the end of each animation that doesn't loop. */
	playOverCom?: () => void;

	#star = 0;
	#scales = { x: 1, y: 1 };
	#next = "";
	#request?: object;

	protected abstract pathOf(body: string): string;
	protected onloadOver?(art: Node): void;
	protected onEndEvent?(): void;

	set body(body: string | number) {
		this.cleanSke();
		this.bodyID = String(body);
		this.#load();
	}

	/** The number of the hero's stars. It decides how the base of the figure is decorated. */
	get star() {
		return this.#star;
	}
	set star(star: number) {
		this.#star = star;
		if (this.skeleton) this.skeleton.skin = trimSkin(star);
	}

	get loading() {
		return !!this.#request && !this.preSp;
	}

	/** Whether a placeholder is shown instead of the figure. */
	get hasFailed() {
		return !!this.preSp?.getComponent(RetryLoad) || !!this.skeleton?.hasFailed;
	}

	/** The paths of the figure's prefab and skeleton. */
	get artPaths() {
		return this.bodyID ? [this.pathOf(this.bodyID), this.skeleton?.path ?? ""] : [];
	}

	getSk() {
		return this.skeleton;
	}

	/** Scales the figure. A negative `x` also mirrors it. */
	setScales(x: number, y: number) {
		this.#scales = { x, y };
		this.#place();
	}

	getScalesX() {
		return this.#scales.x;
	}

	/**
	 * Plays an animation. If `loop` is false and `next` is given, the animation `next` follows and repeats. If the
	 * figure is still loading, the animation starts when it has loaded.
	 */
	playaction(name: string, loop = true, speed = 1, next = "") {
		this.action = name;
		this.actionLoop = loop;
		this.playSpeed = speed;
		this.#next = next;
		timer.clear(this, this.#ended);
		if (this.preSp && !this.skeleton && !loop) timer.frameOnce(1, this, this.#ended);
		if (!this.skeleton) return;
		this.skeleton.timeScale = speed;
		this.skeleton.play(name, loop, next);
	}

	/** Removes the figure, even if it is still loading. */
	cleanSke() {
		if (this.autoGc) for (const path of this.artPaths) Assets.release(path);
		this.preSp?.destroy();
		this.#request = this.preSp = this.skeleton = undefined;
		this.bodyID = "";
	}

	dispose() {
		this.cleanSke();
		this.onResLoaderOver = this.playOverCom = undefined;
		this.destroy();
	}

	/** Creates the node that is shown if the figure can't be loaded. */
	protected showPlaceholder() {
		const art = new Node("missing");
		art.anchorY = 0;
		art.addComponent(Sprite, { picture: placeholder });
		return art;
	}

	#load() {
		const request = {};
		this.#request = request;
		const isWanted = () => this.#request === request && !this.destroyed;
		const path = this.pathOf(this.bodyID);
		Assets.load(path, "prefab").then(
			(prefab: Prefab) => isWanted() && this.#take(prefab.instantiate()),
			(error) => {
				Assets.report(path, error);
				if (!isWanted() || this.preSp) return;
				const substitute = this.showPlaceholder();
				substitute.addComponent(RetryLoad, { load: () => this.#load() });
				this.#take(substitute);
			},
		);
	}

	#take(art: Node) {
		const request = this.#request;
		const [skeleton] = art.getComponentsInChildren(Skeleton);
		const show = () => {
			if (this.#request !== request || this.destroyed) return art.destroy();
			art.box = { x: 0, y: 0, ...art.box };
			this.preSp?.destroy();
			this.preSp = this.addChild(art);
			this.skeleton = skeleton;
			this.star = this.#star;
			skeleton?.setCompleteListener(() => this.#ended());
			this.#place();
			this.playaction(this.action, this.actionLoop, this.playSpeed, this.#next);
			this.onloadOver?.(art);
			const loaded = this.onResLoaderOver;
			this.onResLoaderOver = undefined;
			loaded?.();
		};
		if (skeleton) skeleton.whenLoaded(show);
		else show();
	}

	#place() {
		if (!this.preSp) return;
		this.preSp.setPosition(this.px, this.py);
		this.preSp.scaleX = this.#scales.x * this.scaleSize;
		this.preSp.scaleY = this.#scales.y * this.scaleSize;
	}

	#ended() {
		if (this.#next) {
			this.action = this.#next;
			this.actionLoop = true;
			this.#next = "";
		}
		this.onEndEvent?.();
		this.playOverCom?.();
	}
}
