import { textWidth } from "./fonts";
import type { Run } from "./markup";
import { lineHeightOf, type TextLook } from "./styles";
import { lettersOf, words } from "./wrap";

/** The part of a `Run` that is in one line. `left` is its distance from the start of the line. */
export interface Piece {
	run: Run;
	text: string;
	left: number;
	width: number;
}

interface Line {
	pieces: Piece[];
	width: number;
	height: number;
}

/** The character that stands for a picture while the text is split into words. */
const PICTURE = "\ufffc";

/**
 * Breaks runs into lines of this width. A word may span several runs, so a change of colour within a word doesn't break
 * the line.
 */
export function flow(runs: Run[], look: TextLook, room: number) {
	const lineHeight = lineHeightOf(look);
	const letters = runs.flatMap((run) =>
		run.picture
			? [{ run, text: PICTURE, width: lineHeight }]
			: lettersOf(run.text).map((text) => ({
					run,
					text,
					width: textWidth(text, look.font, run.marks.fontSize ?? look.fontSize),
				})),
	);
	const lines: Line[] = [];
	const begin = () => lines[lines.push({ pieces: [], width: 0, height: lineHeight }) - 1];
	let line = begin();
	let next = 0;
	let at = 0;
	let end = 0;
	const makeRoom = (width: number) => {
		if (line.width > 0 && line.width + width > room + 0.01) line = begin();
	};

	for (const word of words(letters.map(({ text }) => text).join(""))) {
		end += word.length;
		const own: typeof letters = [];
		// Compare the lengths of the texts instead of counting letters. A run can begin with a combining mark, which
		// belongs to the last letter of the previous run.
		for (; next < letters.length && at < end; at += letters[next++].text.length) own.push(letters[next]);
		if (!word.includes("\n")) makeRoom(own.reduce((total, { text, width }) => total + (text === " " ? 0 : width), 0));
		for (const { run, text, width } of own) {
			if (text === "\n") {
				line = begin();
				continue;
			}
			if (text !== " ") makeRoom(width);
			else if (line.width + width > room) continue;
			if (line.pieces.at(-1)?.run !== run) line.pieces.push({ run, text: "", left: line.width, width: 0 });
			const piece = line.pieces[line.pieces.length - 1];
			piece.text += text;
			piece.width += width;
			line.width += width;
			line.height = Math.max(line.height, Math.round((run.marks.fontSize ?? 0) * 1.3));
		}
	}
	return lines;
}
