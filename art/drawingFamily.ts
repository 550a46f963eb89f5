import { readFileSync } from "node:fs";
import { cachedText } from "./pipeline/cache";
import { loadOnce, requirePackage } from "./project";
import type { Svg } from "./Recipe";

/** The side of a drawing's square, in the drawing's own units. */
export const DRAWING_SIDE = 32;

interface Entry {
	body?: Svg;
	parent?: string;
	hFlip?: boolean;
}

/** The package lacks these light-skinned versions, so `drawing` recolours the yellow ones. */
const ONLY_YELLOW: Record<string, string | undefined> = { "handshake-light": "handshake" };

const PACKAGE = "@iconify-json/fluent-emoji";

/**
 * The package's drawings are in one file of 100 MB. Finding its entries by their indentation is much faster than
 * parsing it.
 */
function readEntries(): Map<string, Buffer> {
	const family = new Map<string, Buffer>();
	const file = readFileSync(requirePackage.resolve(`${PACKAGE}/icons.json`));
	for (let at = file.indexOf('\n\t\t"'); at >= 0; ) {
		const end = file.indexOf("\n\t\t}", at) + 4;
		const name = file.toString("latin1", at + 4, file.indexOf('"', at + 4));
		family.set(name, file.subarray(file.indexOf("{", at), end));
		at = file.indexOf('\n\t\t"', end);
	}
	return family;
}

const entries = () => loadOnce(PACKAGE, readEntries);

let names: Set<string> | undefined;

/** Reads the names from a cached list, because opening the package is slow. */
export function hasDrawing(name: string): boolean {
	const { version } = requirePackage(`${PACKAGE}/package.json`);
	names ??= new Set(cachedText(`drawings-${version}.txt`, () => [...entries().keys()].join("\n")).split("\n"));
	return names.has(ONLY_YELLOW[name] ?? name);
}

// Both draw an inner shadow. `CUT_OUT` replaces `SUBTRACTED`, on which the renderer has crashed.
const SUBTRACTED = '<feComposite in2="hardAlpha" k2="-1" k3="1" operator="arithmetic"/>';
const CUT_OUT = '<feOffset result="soft"/><feComposite in="hardAlpha" in2="soft" operator="out"/>';

export function drawingBody(name: string): Svg {
	const text = entries().get(ONLY_YELLOW[name] ?? name);
	if (!text) throw new Error(`no drawing named "${name}"`);
	const { body, parent = "", hFlip }: Entry = JSON.parse(text.toString());
	if (body) return body.replaceAll(SUBTRACTED, CUT_OUT);
	return hFlip ? `<g transform="matrix(-1 0 0 1 ${DRAWING_SIDE} 0)">${drawingBody(parent)}</g>` : drawingBody(parent);
}
