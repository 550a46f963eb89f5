import { assign, Node, Skeleton } from "#engine";
import { Ticker } from "../core/ticker/Ticker";
import { Action } from "./Action";

const spares = new Map<string, Magic[]>();

export const effectPath = (name: string) => `spine/${name}`;

/**
 * An animated effect that plays once or in a loop. Don't use it after `dispose`, because `getMagic` reuses the object.
 */
export class Magic extends Node {
	/** The id of the next effect. Ids of effects start at 1000, so that no effect has the id of a fighter. */
	static ID = 1000;

	id = 0;
	layer = 0;
	/** Called at the end of an effect that doesn't loop. */
	onEnd?: (magic: Magic) => void;
	readonly #art = this.addChild(new Node("art"));
	readonly skeleton = this.#art.addComponent(Skeleton);
	#isUsed = false;

	/**
	 * Returns an effect that plays at the battle's speed. If it doesn't loop, it is disposed at its end, unless `onEnd`
	 * is replaced.
	 */
	static getMagic(name: string, loop = false, path = effectPath(name)) {
		const magic = spares.get(name)?.pop() ?? new Magic(name, path);
		assign(magic, { id: Magic.ID++, layer: 0, x: 0, y: 0, py: 0, scale: 1, angle: 0, opacity: 255, zIndex: 0 });
		magic.#isUsed = true;
		magic.onEnd = () => magic.dispose();
		magic.setRate(Ticker.gameTimer.playSpeed);
		magic.skeleton.play(Action.DEFAULT, loop);
		return magic;
	}

	/** Destroys the effects that are kept for reuse. */
	static dispose() {
		for (const magic of [...spares.values()].flat()) magic.destroy();
		spares.clear();
	}

	private constructor(name: string, path: string) {
		super(name);
		this.skeleton.path = path;
		this.skeleton.setCompleteListener(() => this.onEnd?.(this));
	}

	/** Raises the picture. The drawing order still depends on `y`. */
	set py(lift: number) {
		this.#art.y = lift;
	}

	setRate(rate: number) {
		this.skeleton.timeScale = rate;
	}

	dispose() {
		if (!this.#isUsed || this.destroyed) return;
		this.#isUsed = false;
		this.onEnd = undefined;
		this.removeFromParent(true);
		spares.set(this.name, [...(spares.get(this.name) ?? []), this]);
	}
}
