// Reads the tags of rich text. This needs no renderer, so stores may import it as #engine/markup.

/** The style that a piece of text gets from the tags around it. */
export interface Marks {
	color?: string;
	fontSize?: number;
	underline?: boolean;
	outline?: { color: string; width: number };
	link?: { handler: string; param: string };
}

/** A piece of rich text with one style, or a picture. "\n" in the text breaks the line. */
export interface Run {
	text: string;
	picture?: string;
	marks: Marks;
}

const entities: Record<string, string> = { "<": "&lt;", ">": "&gt;", "&": "&amp;" };
const characters = Object.fromEntries(Object.entries(entities).map(([character, entity]) => [entity, character]));
const TAG = /(<\/\w*\s*>|<(?:color|size|u|b|i|br|outline|img|on)(?:[\s=/][^<>]*)?>)/i;

/** Escapes what a player wrote, so that a rich text shows it as it was typed. */
export const escapeRich = (text: string) => text.replace(/[<>&]/g, (character) => entities[character]);
const unescaped = (text: string) => text.replace(/&(?:lt|gt|amp);/g, (entity) => characters[entity]);
const colorOf = (value = "") => /^#(?:[\da-f]{6}|[\da-f]{3}$)/i.exec(value)?.[0];

function attributesOf(tag: string): Record<string, string | undefined> {
	const pairs = tag.matchAll(/(\w+)\s*=\s*(?:'([^']*)'|"([^"]*)"|([^\s>]*))/g);
	return Object.fromEntries([...pairs].map(([, name, a, b, c]) => [name.toLowerCase(), unescaped(a ?? b ?? c)]));
}

function opened(
	name: string,
	{ color, size, width, click, param = "" }: ReturnType<typeof attributesOf>,
	outer: Marks,
): Marks {
	if (name === "color") return { ...outer, color: colorOf(color) ?? outer.color };
	if (name === "size") return { ...outer, fontSize: Number(size) || outer.fontSize };
	if (name === "u") return { ...outer, underline: true };
	if (name === "outline")
		return { ...outer, outline: { color: colorOf(color) ?? "#000000", width: Number(width) || 1 } };
	if (name === "on" && click) return { ...outer, link: { handler: click, param } };
	return outer;
}

/**
 * Splits a rich text into runs. A closing tag ends the innermost open one, whatever its name is. A tag that is never
 * closed lasts to the end. Unknown opening tags are shown as text.
 */
export function parseRich(source: string) {
	const runs: Run[] = [];
	const open: Marks[] = [];
	for (const [i, piece] of source.split(TAG).entries()) {
		const marks = open.at(-1) ?? {};
		const name = /^<(\w*)/.exec(piece)?.[1].toLowerCase();
		if (i % 2 === 0) {
			if (piece) runs.push({ text: unescaped(piece), marks });
		} else if (!name) open.pop();
		else if (name === "br") runs.push({ text: "\n", marks });
		else if (name === "img") runs.push({ text: "", picture: attributesOf(piece).src, marks });
		else open.push(opened(name, attributesOf(piece), marks));
	}
	return runs;
}

/** The text without its tags. */
export const plainText = (source: string) => parseRich(source).reduce((text, run) => text + run.text, "");
