/**
 * The path of a text file with the letters of each slice. Line 0 has the letters that come with the font itself, line n
 * those of slice n.
 */
export const SLICE_TABLE = "font/slices";

export const slicePath = (font: string, slice: number) => `${font}/${slice}`;

/** Writes each letter as its distance from the previous one, which compresses to a third of the size. */
export function writeSliceTable(slices: string[]) {
	const lineOf = (letters: string) =>
		Array.from(letters, (letter) => letter.codePointAt(0) ?? 0).map((code, i, all) => code - (all[i - 1] ?? 0));
	return slices.map(lineOf).join("\n");
}

export function readSliceTable(text: string) {
	return text.split("\n").map((line) => {
		let code = 0;
		return String.fromCodePoint(...line.split(",").map((step) => (code += Number(step))));
	});
}
