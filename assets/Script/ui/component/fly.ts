import {
	assign,
	type EaseName,
	type Easing,
	Engine,
	easing,
	Node,
	ObjectPool,
	type Point,
	Sprite,
	Tween,
} from "#engine";
import { Script, type ScriptOwner } from "../../core/Script";
import { Global } from "../../Global";

export interface Flight {
	picture: string;
	/** Points on the stage, or nodes, which are followed if they move. */
	from: Node | Point;
	to: Node | Point;
	count?: number;
	size?: number;
	/**
	 * In pixels. The pictures first spread out around the start by up to this distance. By default, they only do so if
	 * there are several.
	 */
	scatter?: number;
	/**
	 * In milliseconds. `time` is the duration of one flight, and `gap` the time between the starts of two successive
	 * flights.
	 */
	time?: number;
	gap?: number;
	/** If `easeX` and `easeY` differ, the path is curved. */
	easeX?: EaseName | Easing;
	easeY?: EaseName | Easing;
	/** In pixels. Bends the path upwards: halfway, the pictures are this much higher. */
	arc?: number;
	/** The node to which the pictures are added. By default, this is the layer of the pop-ups. */
	layer?: Node;
	onArrive?(index: number): void;
}

/** The most pictures that one call shows. Further ones are left out, because nobody would notice them. */
const MAX_PICTURES = 30;
const BURST_TIME = 260;
const ARRIVING_SCALE = 0.7;
/**
 * In radians: the angle between two pictures that spread out one after the other. With this angle, any number of them
 * is evenly spread around the start.
 */
const GOLDEN_ANGLE = 2.4;

const pool = new ObjectPool(() => new Node("flying"));

/**
 * Returns a function that returns the current position on the stage. If the node has disappeared, that is its last
 * position.
 */
function tracking(place: Node | Point) {
	if (!(place instanceof Node)) return () => place;
	let last = place.toStage(place.middle);
	return () => {
		if (place.activeInHierarchy) last = place.toStage(place.middle);
		return last;
	};
}

/**
 * Lets pictures fly from one place to another. They disappear when they arrive, or when the owner ends. To wait for the
 * end, a script can pass the result to `join`.
 */
export function fly(owner: ScriptOwner, flight: Flight) {
	const { picture, count = 1, size = 48, scatter = count > 1 ? 80 : 0, time = 550, gap = 45 } = flight;
	const { layer = Global.broadcastLayer, arc = 0, onArrive } = flight;
	const [easeX, easeY] = [easing(flight.easeX ?? "quadIn"), easing(flight.easeY ?? "backIn")];
	const [from, to] = [tracking(flight.from), tracking(flight.to)];

	async function flyOne(script: Script, index: number) {
		const thing = layer.addChild(pool.getNew());
		script.own(() => {
			thing.removeFromParent();
			if (!thing.destroyed) pool.put(thing);
		});
		assign(thing.getOrAddComponent(Sprite), { sizeMode: "contain", path: picture });
		thing.setContentSize(size, size);

		const reach = scatter * Math.sqrt((index + 1) / count);
		const aside = { x: reach * Math.cos(index * GOLDEN_ANGLE), y: reach * Math.sin(index * GOLDEN_ANGLE) };
		const state = { burst: scatter > 0 ? 0 : 1, way: 0 };
		const place = () => {
			const start = from();
			const end = to();
			const { burst, way } = state;
			const along = (axis: "x" | "y", share: number) =>
				(start[axis] + aside[axis] * burst) * (1 - share) + end[axis] * share;
			thing.position = layer.fromStage({
				x: along("x", easeX(way)),
				y: along("y", easeY(way)) + 4 * arc * way * (1 - way),
			});
			thing.scale = burst * (1 - (1 - ARRIVING_SCALE) * way);
		};
		place();
		Engine.on("update", place);
		script.own(() => Engine.off("update", place));

		if (scatter > 0) await script.tween(Tween.to(state, { burst: 1 }, BURST_TIME, "backOut"));
		await script.tween(Tween.to(state, { way: 1 }, time, null, null, index * gap));
		onArrive?.(index);
	}

	return Script.run(owner, async (script) => {
		for (let index = 0; index < Math.min(count, MAX_PICTURES); index++)
			script.branch((branch) => flyOne(branch, index));
	});
}
