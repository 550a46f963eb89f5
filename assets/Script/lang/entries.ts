import { readdirSync, readFileSync } from "node:fs";
import { extname, join } from "node:path";
import { type ESTree, parseSync } from "vite";

/** Matches a string in double quotes, which may contain escape sequences. */
const TEXT = String.raw`"(?:[^"\\\n]|\\.)*"`;
const LABEL = new RegExp(String.raw`"_string":\s*(${TEXT}|\[(?:${TEXT}|[^"\]])*\])`, "g");
const CHINESE = /\p{Script=Han}/u;
/** Calls whose texts are only for developers. */
const DIAGNOSTIC = /^(console\.\w+|Error)$/;
/** Marks the place where a value is joined to a text. */
const VALUE = "\0";
/** Files that aren't part of the game: tests, and this tool. */
const NOT_THE_GAME = /\.(test|scenes)\.ts$|[\\/](testing|lang)[\\/]\w+\.ts$/;

const quotedIn = (source: string) => source.match(new RegExp(TEXT, "g")) ?? [];
const plainEntry = (quoted: string) => `getLang(${quoted})`;
/** Returns the Chinese parts of a text, because `localise` translates each part of a server's string separately. */
const keysOf = (text: string) => text.split(/\^|\|\|/).filter((key) => CHINESE.test(key));

export const entriesOfPrefab = (source: string) =>
	[...source.matchAll(LABEL)].flatMap(([, texts]) => quotedIn(texts).map(plainEntry));

const entriesOfCatalogue = (source: string) =>
	quotedIn(source)
		.filter((text) => CHINESE.test(text))
		.map(plainEntry);

function textOf(node: ESTree.Node): string {
	if (node.type === "Literal" && typeof node.value === "string") return node.value;
	if (node.type === "TemplateLiteral") return node.quasis.map(({ value }) => value.cooked).join(VALUE);
	return node.type === "BinaryExpression" && node.operator === "+" ? textOf(node.left) + textOf(node.right) : VALUE;
}

const childrenOf = (node: ESTree.Node): ESTree.Node[] =>
	Object.values(node)
		.flat()
		.filter((child) => child?.type);

/**
 * Returns every Chinese text of a script except those for developers, because any of them may reach `getLang` through a
 * variable.
 */
function textsOf(source: string) {
	const found: { text: string; hasArguments?: boolean }[] = [];
	const visit = (node: ESTree.Node, isJoined = false) => {
		let children = childrenOf(node);
		if (node.type === "CallExpression" || node.type === "NewExpression") {
			const callee = source.slice(node.callee.start, node.callee.end);
			const [first] = node.arguments;
			if (DIAGNOSTIC.test(callee)) return;
			if (/\bgetLang(Arg)?$/.test(callee) && first?.type === "Literal") {
				found.push({ text: textOf(first), hasArguments: callee.endsWith("Arg") });
				children = node.arguments.slice(1);
			}
		} else if (!isJoined) found.push(...keysOf(textOf(node)).map((text) => ({ text })));
		for (const child of children) visit(child, node.type === "BinaryExpression" && node.operator === "+");
	};
	const { program, errors } = parseSync("script.ts", source);
	if (errors.length > 0) throw new Error(errors[0].message);
	visit(program);
	return found;
}

export const entriesOfScript = (source: string) =>
	textsOf(source)
		.filter(({ text }) => !text.includes(VALUE))
		.map(({ text, hasArguments }) =>
			hasArguments ? `getLangArg(${JSON.stringify(text)},` : plainEntry(JSON.stringify(text)),
		);

/** Returns the texts that are joined with a value. They can't be translated: they need a placeholder instead. */
export const joinedTexts = (source: string) =>
	textsOf(source).flatMap(({ text }) => (text.includes(VALUE) ? text.replaceAll(VALUE, "…") : []));

/** Returns the files of a folder, depth first and sorted, so that every machine writes the same list. */
function filesUnder(folder: string): string[] {
	return readdirSync(folder, { withFileTypes: true })
		.sort((a, b) => (a.name < b.name ? -1 : 1))
		.flatMap((entry) => (entry.isDirectory() ? filesUnder(join(folder, entry.name)) : [join(folder, entry.name)]));
}

function read(file: string) {
	try {
		return readFileSync(file, "utf8");
	} catch {
		console.error(`获取文件内容失败:${file}`);
		return "";
	}
}

export const scan = (folder: string, extension: string, entriesOf: (source: string) => string[]) =>
	filesUnder(folder)
		.filter((file) => extname(file).toLowerCase() === extension && !NOT_THE_GAME.test(file))
		.flatMap((file) => entriesOf(read(file)));

export const scanPrefabs = (project: string) => scan(join(project, "assets/resources"), ".prefab", entriesOfPrefab);

/**
 * Returns the entries of the client's scripts, of the server and of the catalogue. The client also translates the
 * server's texts.
 */
export const scanSources = (project: string) => [
	...scan(join(project, "assets/Script"), ".ts", entriesOfScript),
	...scan(join(project, "server"), ".ts", entriesOfScript),
	...scan(join(project, "catalogue"), ".json", entriesOfCatalogue),
];
