const PARAMETER = /\s*(?:"([^"]*)"|'([^']*)'|([^,]*?))\s*(?:,|$)/gy;

function valueOfWord(word: string) {
	if (word === "true" || word === "false") return word === "true";
	return word === "" || Number.isNaN(Number(word)) ? word : Number(word);
}

export const StringUtils = {
	/** Converts "#RRGGBB", "RRGGBB" or "0xAARRGGBB" to the engine's format: "#rrggbb" or "#rrggbbaa". */
	getColor(text: string) {
		const [, opaque, alpha, tinted] = /^(?:#?([\da-f]{6})|0x([\da-f]{2})([\da-f]{6}))$/i.exec(text) ?? [];
		if (!opaque && !tinted) throw new Error(`"${text}" is no colour`);
		return `#${opaque ?? tinted + alpha}`.toLowerCase();
	},

	getNumberList: (texts: readonly string[]) => texts.map(Number),

	/** Parses a list of values: `3, true, bag, "a, b"` returns a number, a boolean and two strings. */
	toFunctionParams(text: string) {
		const found = [...text.trim().matchAll(PARAMETER)].filter(([whole]) => whole !== "");
		return found.map(([, double, single, word]) => double ?? single ?? valueOfWord(word));
	},

	/**
	 * Copies a text to the clipboard. Returns whether that worked. Call it directly in the handler of a tap, because
	 * browsers refuse it at other times. `navigator.clipboard` isn't used, because it only exists in secure contexts.
	 */
	webCopyString(text: string) {
		const field = Object.assign(document.createElement("textarea"), { value: text, readOnly: true });
		field.style.cssText = "position: fixed; opacity: 0";
		document.body.append(field);
		field.select();
		field.setSelectionRange(0, text.length);
		const copied = document.execCommand("copy");
		field.remove();
		return copied;
	},
};
