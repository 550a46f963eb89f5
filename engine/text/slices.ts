// The main file of a font has the letters of the first screens. Other letters are in extra files, the slices, which
// load when a text needs them.
import { Assets } from "../assets/Assets";
import { Fonts, fontFamily, lettersArrived } from "./fonts";
import { readSliceTable, SLICE_TABLE, slicePath } from "./sliceTable";

interface SliceTable {
	lines: string[];
	sliceOf: Map<string, number>;
}

declare module "../assets/Assets" {
	interface AssetTypes {
		sliceTable: SliceTable;
		fontSlice: { path: string; letters: string };
	}
}

const PLAIN = /^[\n -~]*$/;

Assets.addReader("sliceTable", async (path) => {
	const lines = readSliceTable(await Assets.textOf("text", path));
	const sliceOf = new Map<string, number>();
	for (const [slice, line] of lines.entries())
		for (const letter of line) if (!sliceOf.has(letter)) sliceOf.set(letter, slice);
	return { lines, sliceOf };
});

Assets.addReader("fontSlice", async (path) => {
	const [, font, slice] = /(.*)\/(\d+)$/.exec(path) ?? [];
	const { lines } = await Assets.load(SLICE_TABLE, "sliceTable");
	const letters = lines[Number(slice)];
	await Assets.addFont(path, fontFamily(font), letters);
	return { path, letters };
});

const announced = new WeakSet<object>();

/**
 * Reports new letters to the texts, once for each asset. Call it after `Assets.load`, not in the readers, because an
 * asset counts as loaded only after its reader has returned.
 */
function announceOnce(asset: SliceTable | { letters: string }) {
	if (announced.has(asset)) return;
	announced.add(asset);
	lettersArrived("letters" in asset ? asset.letters : "");
}

/**
 * Returns what must still be loaded to show the text in this font. Until the slice table has loaded, that is the table
 * alone, or nothing for a text of printable ASCII characters.
 */
function missing(text: string, font: string): [path: string, kind: "sliceTable" | "fontSlice"][] {
	if (PLAIN.test(text) || !Assets.has(SLICE_TABLE, "text")) return [];
	const table = Assets.get(SLICE_TABLE, "sliceTable");
	if (!table) return [[SLICE_TABLE, "sliceTable"]];
	const slices = new Set(Array.from(text, (letter) => table.sliceOf.get(letter) ?? 0));
	slices.delete(0);
	return [...slices]
		.map((slice) => slicePath(font || Fonts.standard, slice))
		.filter((path) => Assets.has(path, "font") && !Assets.get(path, "fontSlice"))
		.map((path) => [path, "fontSlice"]);
}

export const lacksLetters = (text: string, font: string) => missing(text, font).length > 0;
Fonts.lacks = lacksLetters;

/**
 * Loads the letters that the text needs. Resolves when all have loaded or failed. The next call requests the failed
 * ones again.
 */
export async function fetchLetters(text: string, font: string) {
	const fetchMissing = () =>
		Promise.all(
			missing(text, font).map(([path, kind]) =>
				Assets.load(path, kind).then(announceOnce, (error) => Assets.report(path, error)),
			),
		);
	const hadTable = Assets.get(SLICE_TABLE, "sliceTable");
	await fetchMissing();
	if (!hadTable && Assets.get(SLICE_TABLE, "sliceTable")) await fetchMissing();
}
