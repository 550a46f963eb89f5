/**
 * The path of a text file that lists the letters in each font file. Line 0 has those of the font's main file. Line n
 * has those of slice n, which is an extra file.
 */
export const SLICE_TABLE = "font/slices";

export const slicePath = (font: string, slice: number) => `${font}/${slice}`;

/**
 * Writes each letter as the difference between its character code and that of the previous letter, because this
 * compresses better.
 */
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
