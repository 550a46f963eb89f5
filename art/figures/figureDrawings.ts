// Makes figures usable as drawings: "doll-505003" is the head and shoulders of hero 505003, and "doll-pedlar" those of
// the pedlar.
import { heroes } from "../../catalogue";
import { DRAWING_SIDE } from "../drawingFamily";
import type { Svg } from "../Recipe";
import { clipped, group, path } from "../svg";
import { faceOf } from "./body";
import { dollOf } from "./cast/cast";
import { stallkeepers } from "./cast/stallkeepers";

const PREFIX = "doll-";
const CHEST = 78;
const ABOVE_CHEST = `M-20 -30H120V50H88Q88 ${CHEST} 50 ${CHEST}T12 50H-20Z`;

export const isFigureDrawing = (name: string) => name.startsWith(PREFIX);

export function figureDrawing(name: string): Svg {
	const who = name.slice(PREFIX.length);
	// Stallkeepers are looked up first; any other name must be a hero's id in digits. The prefix
	// is cut off unchecked, so test the name with `isFigureDrawing` before.
	const doll = who in stallkeepers ? stallkeepers[who] : dollOf(heroes.get(Number(who)));
	const top = (doll.top ?? -5) - 1;
	// Applied from right to left. Without a `top`, the drawing starts at -6, so 84 units down to
	// `CHEST` fill the side.
	const transform = `translate(${DRAWING_SIDE / 2} 0) scale(${DRAWING_SIDE / (CHEST - top)}) translate(-50 ${-top})`;
	return group({ transform }, clipped(path(ABOVE_CHEST, "#fff"), ...doll.body()), faceOf(doll, "awake"));
}
