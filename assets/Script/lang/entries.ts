import { readdirSync, readFileSync } from "node:fs";
import { extname, join } from "node:path";

/** A quoted text with its escapes as they are written. */
const TEXT = String.raw`"(?:[^"\\\n]|\\.)*"`;
const LABEL = new RegExp(String.raw`"_string":\s*(${TEXT})`, "g");
// The formatter may move a long text to a line of its own.
const CALL = new RegExp(String.raw`\b(getLang(?:Arg)?)\(\s*(${TEXT})\s*[,)]`, "g");
const CALL_WITH_ARGUMENT = /\bgetLang(?:Arg)?\((?:[^(),]|\([^()]*\))*/g;
const CHINESE = /\p{Script=Han}/u;

const plainEntry = (text: string) => `getLang(${text})`;

export const entriesOfPrefab = (source: string) => [...source.matchAll(LABEL)].map(([, text]) => plainEntry(text));

export const entriesOfScript = (source: string) =>
	[...source.matchAll(CALL)].map(([, call, text]) => (call === "getLang" ? plainEntry(text) : `${call}(${text},`));

/** A table whose texts reach `getLang` as values. */
export const entriesOfTable = (source: string) =>
	(source.match(new RegExp(TEXT, "g")) ?? []).filter((text) => CHINESE.test(text)).map(plainEntry);

/** Calls with a text that the list would miss: in other quotes, joined with a value, or chosen by a condition. */
export const unlistedCalls = (source: string) =>
	(source.replace(CALL, "").match(CALL_WITH_ARGUMENT) ?? []).filter((call) => CHINESE.test(call));

/** Depth first and sorted, so that every machine writes the same list. */
function filesUnder(folder: string): string[] {
	return readdirSync(folder, { withFileTypes: true })
		.sort((a, b) => (a.name < b.name ? -1 : 1))
		.flatMap((entry) => (entry.isDirectory() ? filesUnder(join(folder, entry.name)) : [join(folder, entry.name)]));
}

export function scan(folder: string, extension: string, entriesOf: (source: string) => string[]) {
	return filesUnder(folder)
		.filter((file) => extname(file).toLowerCase() === extension && !file.endsWith(".test.ts"))
		.flatMap((file) => {
			try {
				return entriesOf(readFileSync(file, "utf8"));
			} catch {
				console.error(`获取文件内容失败:${file}`);
				return [];
			}
		});
}

/** Below the script folder. */
const TABLES = ["configs/PanelDefine.ts", "role/RoleAttr.ts"];

export const scanScripts = (folder: string) => [
	...scan(folder, ".ts", entriesOfScript),
	...TABLES.flatMap((table) => entriesOfTable(readFileSync(join(folder, table), "utf8"))),
];
