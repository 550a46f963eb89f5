import { type EaseName, type Node, Tween } from "#engine";

/** Stands for "hidden" while a node waits for its entrance. */
const hiddrenAlpha = 0.00001;

const looks = ["opacity", "scaleX", "scaleY", "angle"] as const;
const axes = ["x", "y"] as const;
type Look = (typeof looks)[number];

/** How far each property is away from its resting value. */
export interface Offsets extends Partial<Record<Look | "x" | "y", number>> {
	/** Halfway it is so much higher. */
	arc?: number;
}

/** Of a pixel. Such fractions add up exactly, so a node comes back to the very place it had. */
const STEPS = 64;

const all = new WeakMap<Node, Displacement>();

/**
 * What effects have done to one node, shared by all of them. It lasts only until the node is back at rest, so a
 * pooled cell takes no old values to its next owner. Places change by differences and never fight the layout.
 */
export class Displacement {
	readonly rest: Record<Look, number>;
	#offsets: Offsets = {};
	#share = 0;
	readonly #touched = new Set<Look>();
	readonly #moved = { x: 0, y: 0 };
	readonly #written = { x: 0, y: 0 };

	private constructor(private readonly node: Node) {
		this.rest = { opacity: node.opacity, scaleX: node.scaleX, scaleY: node.scaleY, angle: node.angle };
	}

	static of(node: Node) {
		const displacement = all.get(node) ?? new Displacement(node);
		all.set(node, displacement);
		return displacement;
	}

	static stop(node: Node, restore: boolean) {
		const displacement = all.get(node);
		if (!displacement) return;
		Tween.clearAll(displacement);
		if (!restore) return;
		displacement.share = 0;
		all.delete(node);
	}

	hide() {
		Tween.clearAll(this);
		this.#touched.add("opacity");
		this.node.opacity = hiddrenAlpha;
	}

	/** From the offset state to rest, or away from rest and staying there. */
	play(offsets: Offsets, away: boolean, duration: number, ease: EaseName) {
		for (const look of looks) if (offsets[look]) this.#touched.add(look);
		this.#offsets = offsets;
		this.share = away ? 0 : 1;
		const done = () => away || Displacement.stop(this.node, true);
		Tween.clearAll(this.node);
		return Tween.to<Displacement>(this, { share: away ? 1 : 0 }, duration, ease, done, 0, true);
	}

	/** How much of the offsets is applied. */
	get share() {
		return this.#share;
	}
	set share(share: number) {
		const [node, offsets] = [this.node, this.#offsets];
		this.#share = share;
		for (const look of this.#touched) node[look] = this.rest[look] + (offsets[look] ?? 0) * share;
		for (const axis of axes) {
			// The layout keeps our offset when it moves a node; code, such as a list, gives it a new resting place.
			if (node[axis] !== this.#written[axis] && !node.layoutPosition) this.#moved[axis] = 0;
			const bend = axis === "y" ? 4 * (offsets.arc ?? 0) * share * (1 - share) : 0;
			const offset = Math.round(((offsets[axis] ?? 0) * share + bend) * STEPS) / STEPS;
			if (offset !== this.#moved[axis]) node[axis] += offset - this.#moved[axis];
			this.#moved[axis] = offset;
			this.#written[axis] = node[axis];
		}
	}
}
