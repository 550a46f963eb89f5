// The client interprets the strings that it receives: it splits them at "^" and "||", replaces "\n" by a line break and
// placeholders such as "{1}" by values, and shows chat as rich text. So escape or check what players type with these
// functions.

const HARMLESS: Record<string, string> = {
	"^": "＾",
	"||": "｜｜",
	"\\n": "＼n",
	"<": "&lt;",
	">": "&gt;",
	"&": "&amp;",
};

export const escapeLine = (line: string) => line.replace(/\^|\|\||\\n|[<>&]/g, (mark) => HARMLESS[mark]);

/** Escapes a text that is not shown as rich text. */
export const plainText = (text: string) =>
	text.replace(/\p{Cc}/gu, " ").replace(/\^|\|\||\\n/g, (mark) => HARMLESS[mark]);

/** The maximum width of a name: seven Chinese characters, or fourteen letters of an alphabet. */
const NAME_WIDTH = 14;
/** The first character that counts twice. The common alphabets come before it, and Chinese characters after it. */
const FIRST_WIDE = "\u2000";

export function isValidName(name: string) {
	const width = [...name].reduce((sum, character) => sum + (character < FIRST_WIDE ? 1 : 2), 0);
	const isUnseen = /^\p{Default_Ignorable_Code_Point}*$/u.test(name);
	return !isUnseen && width <= NAME_WIDTH && !/[\^|{}<>&\\\s\p{C}]/u.test(name);
}
