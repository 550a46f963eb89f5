import { type Typeface, typefaces } from "./lettering";
import { work } from "./pipeline/workers";
import { digest, requirePackage, sourceKey } from "./project";
import type { Recipe } from "./Recipe";
import type { Source } from "./sources";

const span = (from: number, to: number) =>
	String.fromCodePoint(...Array.from({ length: to - from + 1 }, (_, i) => from + i));

/** Labels take their line height from |ÉqÅM. */
const ALWAYS = `${span(0x20, 0x7e)}ÉÅ·×÷—…‘’“”、。《》「」【】！（），：；？～％＋－←↑→↓★☆`;

/** The font's package cuts it into numbered parts by how often the characters are used, the commonest last. */
function commonCharacters(): string {
	const parts: Record<string, string> = requirePackage("@fontsource/noto-sans-sc/unicode.json");
	const ranges = Array.from({ length: 13 }, (_, i) => parts[`[${119 - i}]`]).join();
	const spans = [...ranges.matchAll(/U\+(\w+)(?:-(\w+))?/g)].map(([, from, to = from]) =>
		span(Number.parseInt(from, 16), Number.parseInt(to, 16)),
	);
	return spans.join("").replace(/\P{Script=Han}/gu, "");
}

const charactersOf = (sources: Source[]) => sources.map(({ text }) => text.replace(/[\t-~]+/g, "")).join("");

/** Descriptions and stories are set in the text font, which also lends the heavy one what that lacks. */
const withoutProse = ({ path, text }: Source): Source => ({
	path,
	text: path.startsWith("catalogue/") ? text.replace(/"(text|desc|story)": ?"[^"]*"/g, "") : text,
});

const subsetter = sourceKey("art/pipeline/worker.mjs");

function font(path: string, typeface: Typeface, wanted: string) {
	const characters = [...new Set(ALWAYS + wanted)].sort().join("");
	const make = () => work("subset", requirePackage.resolve(typefaces[typeface]), characters);
	return { kind: "font" as const, path, key: digest(subsetter, typefaces[typeface], characters), make };
}

export function fonts(sources: Source[]): Recipe[] {
	const written = charactersOf(sources);
	const client = sources.filter(({ path }) => /^assets\/.*\.(ts|prefab)$/.test(path));
	const dialog = sources.filter(({ text }) => /askRetry|untilDone/.test(text));
	return [
		// The page's own dialog speaks when nothing else has loaded, also on a system without a Chinese font.
		{ ...font("retry.woff2", "text", charactersOf(dialog)), kind: "page" },
		font("font/SourceHanSansCN_Medium", "text", written + commonCharacters()),
		font("font/SourceHanSerifCN_Heavy_4", "heavy", charactersOf(sources.map(withoutProse))),
		font("font/Title", "title", charactersOf(client)),
	];
}
