import { Assets, Component, Node, type Prefab, placeholder, Skeleton, Sprite, timer } from "#engine";
import { Action } from "./Action";
import { trimOf } from "./trimOf";

/** On a stand-in: asks for the real art for as long as it shows. */
class RetryLoad extends Component {
	load = () => {};

	override onEnable() {
		this.every(Assets.retryAfter, () => this.load());
	}
}

/** Loads a prefab with all that it shows, for what is sure to come. Gives their paths. */
export async function fetchWhole(path: string) {
	try {
		return [path, ...(await (await Assets.load(path, "prefab")).loadSkeletons())];
	} catch (error) {
		Assets.report(path, error);
		return [];
	}
}

/** A hero's figure or portrait. */
export const fetchFigure = (folder: "HeroPrefab" | "HerolhPrefab", body: string | number) =>
	fetchWhole(`Prefab/${folder}/${body}`);

/**
 * A node that shows the animated art of a body id. Hidden, it stands still and lets go of its pictures; shown again,
 * it plays on. Art that fails leaves a placeholder and counts as loaded, so that nobody waits for ever.
 */
export abstract class GameUnit extends Node {
	/** The art that is loaded or loading. */
	bodyID = "";
	preSp?: Node;
	skeleton?: Skeleton;
	action: string = Action.STAND;
	actionLoop = true;
	playSpeed = 1;
	/** The size of the art, and its offset; both are read when it arrives and by `setScales`. */
	scaleSize = 1;
	px = 0;
	py = 0;
	/** Art that it drops leaves the loader too: for a unit that shows many bodies in turn. */
	autoGc = false;
	/** Runs once, when the art is ready. */
	onResLoaderOver?: () => void;
	/** Runs at the end of every single play. */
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

	/** The hero's stars: many show on the rim of its base. */
	get star() {
		return this.#star;
	}
	set star(star: number) {
		this.#star = star;
		if (this.skeleton) this.skeleton.skin = trimOf(star);
	}

	get loading() {
		return !!this.#request && !this.preSp;
	}

	/** A placeholder stands for the art. */
	get hasFailed() {
		return !!this.preSp?.getComponent(RetryLoad) || !!this.skeleton?.hasFailed;
	}

	/** What the loader keeps for it. */
	get artPaths() {
		return this.bodyID ? [this.pathOf(this.bodyID), this.skeleton?.path ?? ""] : [];
	}

	getSk() {
		return this.skeleton;
	}

	/** -1 mirrors the art. */
	setScales(x: number, y: number) {
		this.#scales = { x, y };
		this.#place();
	}

	getScalesX() {
		return this.#scales.x;
	}

	/** `next` loops after a single play. What is asked before the art is there starts then. */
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

	/** Drops the art, also one that is still on its way. */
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

	/** Shows in place of art that has failed. */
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
				const standIn = this.showPlaceholder();
				standIn.addComponent(RetryLoad, { load: () => this.#load() });
				this.#take(standIn);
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
