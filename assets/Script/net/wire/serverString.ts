const SEPARATOR = "||";
const PLACEHOLDER = /\{([1-9])\}/g;

type LookUp = (text: string) => string;

/**
 * Translates a text from the server and inserts its arguments. The text has the form `head^body||argument||argument`,
 * in which only the body is required.
 */
export function localise(text: string, lookUp: LookUp) {
	if (!text.includes("^") && !text.includes(SEPARATOR)) return lookUp(breakLine(text));
	const pieces = text.split("^");
	const head = pieces.length > 1 ? lookUp(breakLine(pieces[0])) : "";
	const [body, ...args] = pieces[pieces.length > 1 ? 1 : 0].split(SEPARATOR);
	const parts = [head + lookUp(breakLine(body)), ...args.map((arg) => translateInnerKey(arg, lookUp))];
	return stringFormat(parts.join(SEPARATOR), lookUp);
}

/** Replaces the two characters `\n` with a line break, but only where they occur first. */
const breakLine = (text: string) => text.replace("\\n", "\n");

function translateInnerKey(arg: string, lookUp: LookUp) {
	const open = arg.indexOf("{");
	if (open < 0) return arg;
	const close = arg.indexOf("}");
	return lookUp(arg.substring(open + 1, close)) + arg.slice(close + 1);
}

function stringFormat(text: string, lookUp: LookUp) {
	const parts = text.split(SEPARATOR);
	if (parts.length === 1) return text;
	return lookUp(parts[0]).replace(PLACEHOLDER, (_, digit: string) => {
		const arg = parts[Number(digit)];
		return arg ? lookUp(arg) : digit;
	});
}
