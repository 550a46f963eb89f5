import { type EaseName, type Node, Tween } from "#engine";

/** The opacity of a node that is hidden until its entrance effect begins. */
const hiddrenAlpha = 0.00001;

const looks = ["opacity", "scaleX", "scaleY", "angle"] as const;
const axes = ["x", "y"] as const;
type Look = (typeof looks)[number];

/** How far an effect moves each property away from its resting value, which is the value without effects. */
export interface Offsets extends Partial<Record<Look | "x" | "y", number>> {
	/** Bends the path upwards: halfway, the node is this many pixels higher. */
	arc?: number;
}

/**
 * Offsets are rounded to 1/64 pixel, because such fractions add up without rounding errors. Otherwise, an effect could
 * leave a node slightly beside its place.
 */
const STEPS = 64;

const all = new WeakMap<Node, Displacement>();

/**
 * The changes that effects have made to a node. All effects of the node share this object. It is deleted when the node
 * is back at rest, so that a reused node keeps no old values. Positions change by differences, so that the layout can
 * move the node at the same time.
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

	/**
	 * Animates the node from the offsets to its resting values. If `away` is true, animates it to the offsets instead,
	 * where it stays.
	 */
	play(offsets: Offsets, away: boolean, duration: number, ease: EaseName) {
		for (const look of looks) if (offsets[look]) this.#touched.add(look);
		this.#offsets = offsets;
		this.share = away ? 0 : 1;
		const done = () => away || Displacement.stop(this.node, true);
		Tween.clearAll(this.node);
		return Tween.to<Displacement>(this, { share: away ? 1 : 0 }, duration, ease, done, 0, true);
	}

	/** How much of the offsets is applied: 0 is none, 1 is all. */
	get share() {
		return this.#share;
	}
	set share(share: number) {
		const [node, offsets] = [this.node, this.#offsets];
		this.#share = share;
		for (const look of this.#touched) node[look] = this.rest[look] + (offsets[look] ?? 0) * share;
		for (const axis of axes) {
			// If other code, such as a list, has moved the node, its new position is the resting place. This doesn't
			// apply to nodes that the layout places, because the layout keeps the offset when it moves them.
			if (node[axis] !== this.#written[axis] && !node.layoutPosition) this.#moved[axis] = 0;
			const bend = axis === "y" ? 4 * (offsets.arc ?? 0) * share * (1 - share) : 0;
			const offset = Math.round(((offsets[axis] ?? 0) * share + bend) * STEPS) / STEPS;
			if (offset !== this.#moved[axis]) node[axis] += offset - this.#moved[axis];
			this.#moved[axis] = offset;
			this.#written[axis] = node[axis];
		}
	}
}
