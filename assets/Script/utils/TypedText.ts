const EMOJI = /##(1[1-9]|[2-9]\d)/g;

/** Helpers for texts that players have typed, and for the emoji codes in them. */
export const TypedText = {
	allEmj: Array.from({ length: 89 }, (_, index) => `##${index + 11}`),

	/** Returns the length of the text. A Chinese character counts 2, and so does "^". */
	stringLength: (text: string) => text.length + (text.match(/[\u0080-\uffff^]/g)?.length ?? 0),
	stringKongge: (text: string) => /^ *$/.test(text),

	/** Counts the emoji codes. A "##" without a number may count, too, if a code follows it. */
	findemjNum(text: string) {
		let count = 0;
		for (let rest = text; rest.search(EMOJI) >= 0; rest = rest.slice(rest.indexOf("##") + 4)) count++;
		return count;
	},
	setStremoj: (text: string) => text.replace(EMOJI, "<img src='s$1'/>"),
};
