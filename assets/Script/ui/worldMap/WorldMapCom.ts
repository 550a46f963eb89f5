import {
	assign,
	clamp,
	FrameBudget,
	Input,
	Node,
	type Point,
	type PointerInput,
	Sprite,
	Stage,
	Timer,
	Tween,
	View,
} from "#engine";
import type { BattleWorldMap } from "../../net/NetData";
import { WeakGuideCom } from "../guide/WeakGuideCom";
import { worldMapItemCom } from "./worldMapItemCom";

export const tiles = Array.from(
	{ length: 45 },
	(_, at) => `map/worldMap/map/images/world_${`${at + 1}`.padStart(2, "0")}`,
);

/**
 * Limits that keep the empty sea at the map's edges out of view. Of the width that doesn't fit on the screen, the map
 * can only scroll over the share `SIDEWAYS`. `RIM` is the share of the map's height that stays hidden at the top, and
 * also at the bottom.
 */
const [SIDEWAYS, RIM] = [0.71, 0.15425];
/** In pixels. A smaller movement counts as a tap. */
const DRAG_THRESHOLD = 10;
/**
 * In milliseconds. If the finger rested for longer than `RESTED` before it was lifted, the map stops at once. Otherwise
 * the map moves on by the distance that the finger would have covered within `MOMENTUM`.
 */
const [RESTED, MOMENTUM] = [80, 160];
const islands = new FrameBudget(5);

/** The map with an island for each chapter. The player can drag it. */
export class WorldMapCom extends View({ map: Node, sea: [Node], btn: Node, fanhui: Node, pointer: WeakGuideCom }) {
	buildList: Node[] = [];
	places: worldMapItemCom[] = [];
	#toDraw: (() => void)[] = [];
	#lastMove = { at: -Infinity, speed: { x: 0, y: 0 } };

	override onLoad() {
		this.buildList = this.map.children.filter(({ name }) => name.startsWith("node"));
		this.places = this.buildList.map((slot) => slot.get("wordMapItemPre", worldMapItemCom));
		for (const [at, tile] of this.sea.entries())
			assign(tile.getOrAddComponent(Sprite), { sizeMode: "stretch", path: tiles[at] });
	}

	override onEnable() {
		this.listen(this.map, "touchstart", () => Tween.stopMoves(this.map));
		this.listen(this.map, "touchmove", this.#drag);
		this.listen(this.map, "touchend", this.#letGo);
	}

	/**
	 * Draws the current chapter at once, and the others as soon as there is time for them. Chapters without a place on
	 * the map are left out.
	 */
	show(chapters: readonly BattleWorldMap[], current: number) {
		const draw = (at: number) => {
			const place = this.places[at];
			place.node.active = at < chapters.length;
			if (place.node.active) place.setdata(chapters[at], at === current);
		};
		const [nearest, ...others] = [...this.places.keys()].sort((a, b) => Math.abs(a - current) - Math.abs(b - current));
		draw(nearest);
		this.#toDraw = others.map((at) => () => draw(at));
		this.update();
	}

	override update() {
		while (this.#toDraw.length > 0 && islands.hasTime) islands.run(() => this.#toDraw.shift()?.());
	}

	setPosition({ x, y }: Point, milliseconds = 1500) {
		const { map } = this;
		const view = map.parent ?? Stage;
		const reachX = (SIDEWAYS * (map.width - view.width)) / 2;
		const reachY = (map.height - view.height) / 2 - RIM * map.height;
		const place = { x: clamp(x, -reachX, reachX), y: clamp(y, -reachY, reachY) };
		Tween.stopMoves(map);
		if (milliseconds > 0) Tween.to(map, place, milliseconds, "cubicOut");
		else map.position = place;
	}

	#drag({ location, startLocation, delta, dragged }: PointerInput) {
		if (!dragged && Math.hypot(location.x - startLocation.x, location.y - startLocation.y) <= DRAG_THRESHOLD) return;
		Input.takeOver(this.map);
		this.setPosition({ x: this.map.x + delta.x, y: this.map.y + delta.y }, 0);
		const at = Timer.now();
		const passed = Math.max(8, at - this.#lastMove.at);
		this.#lastMove = { at, speed: { x: delta.x / passed, y: delta.y / passed } };
	}

	#letGo({ dragged }: PointerInput) {
		const { at, speed } = this.#lastMove;
		if (!dragged || Timer.now() - at > RESTED) return;
		this.setPosition({ x: this.map.x + speed.x * MOMENTUM, y: this.map.y + speed.y * MOMENTUM }, 3 * MOMENTUM);
	}
}
