// The client interprets every string: "^" and "||" cut it, "\n" breaks it, braces become arguments, and chat is rich
// text. So what a player typed is made harmless before it goes out again.

const HARMLESS: Record<string, string> = {
	"^": "＾",
	"||": "｜｜",
	"\\n": "＼n",
	"<": "&lt;",
	">": "&gt;",
	"&": "&amp;",
};

export const escapeLine = (line: string) => line.replace(/\^|\|\||\\n|[<>&]/g, (mark) => HARMLESS[mark]);

/** For a text that is shown as it stands, not as rich text. */
export const plainText = (text: string) =>
	text.replace(/\p{Cc}/gu, " ").replace(/\^|\|\||\\n/g, (mark) => HARMLESS[mark]);

/** Seven Chinese characters, or fourteen letters of an alphabet. */
const NAME_WIDTH = 14;
/** Alphabets lie below; what comes after is drawn wide. */
const FIRST_WIDE = "\u2000";

export function isValidName(name: string) {
	const width = [...name].reduce((sum, character) => sum + (character < FIRST_WIDE ? 1 : 2), 0);
	const isUnseen = /^\p{Default_Ignorable_Code_Point}*$/u.test(name);
	return !isUnseen && width <= NAME_WIDTH && !/[\^|{}<>&\\\s\p{C}]/u.test(name);
}
