/** A text: its first line has the letters that come with each font itself, line n those of its slice n. */
export const SLICE_TABLE = "font/slices";

export const slicePath = (font: string, slice: number) => `${font}/${slice}`;

/** Each letter is written as its distance from the one before, which packs to a third. */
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
