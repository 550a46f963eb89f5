const opening = "（《「『【“‘(\\[";
const closing = "，。、；：！？）》」』】”’…,.;:!?)\\]%";
/** Writing systems that put no spaces between words. */
const unspaced = ["Han", "Hiragana", "Katakana", "Thai", "Lao", "Khmer", "Myanmar"].map((name) => `\\p{scx=${name}}`);
const inWord = `(?![${unspaced.join("")}])[\\p{L}\\p{M}0-9'_+-]`;
const unbreakable = new RegExp(`[${opening}]*(?:(?:${inWord})+|[^]\\p{M}*)[${closing}]* *`, "gu");

/** Splits a text into characters, each with its combining marks. */
export const lettersOf = (text: string): string[] => text.match(/\n|.\p{M}*/gsu) ?? [];

/**
 * Returns the pieces between which a line may break: words, or single characters with the punctuation that belongs to
 * them.
 */
export function words(text: string) {
	return text.match(unbreakable) ?? [];
}

/** Shortens a text that is too long for its room, and ends it with "…". */
export function shortened(text: string, room: number, widthOf: (text: string) => number) {
	if (widthOf(text) <= room) return text;
	const kept = lettersOf(text);
	while (kept.length > 0 && widthOf(`${kept.join("")}…`) > room) kept.pop();
	return `${kept.join("")}…`;
}

export function wrapLines(text: string, room: number, widthOf: (text: string) => number) {
	const lines: string[] = [];
	for (const paragraph of text.split("\n")) {
		let line = "";
		let width = 0;
		const pieces = words(paragraph).flatMap((word) => (widthOf(word) > room ? lettersOf(word) : word));
		for (const piece of pieces) {
			if (line && width + widthOf(piece.trimEnd()) > room + 0.01) {
				lines.push(line.trimEnd());
				[line, width] = ["", 0];
			}
			line += piece;
			width += widthOf(piece);
		}
		lines.push(line);
	}
	return lines;
}

/** Breaks a text at the space nearest its middle. The text must contain a space. */
export function inTwo(text: string) {
	const middle = text.length / 2;
	const [before, after] = [text.lastIndexOf(" ", middle), text.indexOf(" ", middle)];
	const blank = after < 0 || (before >= 0 && middle - before < after - middle) ? before : after;
	return [text.slice(0, blank).trimEnd(), text.slice(blank).trimStart()];
}
