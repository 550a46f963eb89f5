import { existsSync } from "node:fs";
import { SLICE_TABLE, slicePath, writeSliceTable } from "../engine/text/sliceTable";
import { type Typeface, typefaces } from "./lettering";
import { work } from "./pipeline/workers";
import { digest, requirePackage, sourceKey } from "./project";
import type { Recipe } from "./Recipe";
import type { Source } from "./sources";

const span = (from: number, to: number) =>
	String.fromCodePoint(...Array.from({ length: to - from + 1 }, (_, i) => from + i));

/**
 * Characters that the main file of each font contains even if no text uses them. Labels measure their line height with
 * |ÉqÅM, and large numbers and countdowns need 万亿天时分秒.
 */
const ALWAYS = `${span(0x20, 0x7e)}${span(0xa1, 0xff)}—…‘’“”、。《》「」【】！（），：；？～％＋－←↑→↓★☆万亿天时分秒`;
/**
 * Source files whose texts appear first: up to the town, and in the first fight. The font's main file contains their
 * characters.
 */
const ON_THE_WAY = /^assets\/.*\/(loading|login|mainpanel|kit|comPrefab)\/|\/(GameWorld|battle\/stories)\.ts$/;
/**
 * Texts of other files that appear as early: the server's name, and in the first fight the fighters, their skills and
 * buffs, and the buttons. Their characters are in the main file, too.
 */
const FIRST_WORDS =
	"晨露 艾琳娜铁锤骨碌苍星绯夜司晨大将偷米鼠 请到这边来禁止通行重击群星坠落血月圆舞横扫 减伤坚守易伤暴击 跳过点击继续";

/**
 * The font's package has numbered parts. From this number on they are sorted by use, the most common characters last.
 */
const FIRST_COMMON_PART = 100;
/**
 * Characters per slice of a common part (see `FIRST_COMMON_PART`). The slices are small, because a screen needs only a
 * few characters of each part.
 */
const COMMON_SLICE = 48;

interface Slice {
	part: string;
	letters: string;
}

/**
 * Splits the characters that aren't in `ALWAYS` into slices. These don't depend on the game's texts, so a new text
 * changes none of them, and players' caches stay valid.
 */
function slices(): Slice[] {
	const parts: Record<string, string> = requirePackage("@fontsource/noto-sans-sc/unicode.json");
	const taken = new Set(ALWAYS);
	return Object.entries(parts)
		.reverse()
		.flatMap(([name, ranges]) => {
			const part = name.replace(/\[|\]/g, "");
			const isCommon = Number(part) >= FIRST_COMMON_PART;
			const all = [...ranges.matchAll(/U\+(\w+)(?:-(\w+))?/g)].flatMap(([, from, to = from]) => [
				...span(Number.parseInt(from, 16), Number.parseInt(to, 16)),
			]);
			// Leave out emoji, because the system draws them in colour.
			const letters = all.filter((one) => !taken.has(one) && !/[\p{C}\p{Z}\p{Emoji_Presentation}]/u.test(one));
			for (const letter of letters) taken.add(letter);
			const size = isCommon ? COMMON_SLICE : Math.max(letters.length, 1);
			return Array.from({ length: Math.ceil(letters.length / size) }, (_, i) => ({
				part,
				letters: letters.slice(i * size, (i + 1) * size).join(""),
			}));
		});
}

const lettersOf = (sources: Source[], more = "") =>
	[...new Set(ALWAYS + more + sources.map(({ text }) => text.replace(/[\t-~]+/g, "")).join(""))].sort().join("");

const subsetter = sourceKey("art/pipeline/worker.mjs");

function cut(path: string, file: string, letters: string) {
	const make = () => work("subset", requirePackage.resolve(file), letters);
	return { kind: "font" as const, path, key: digest(subsetter, file, letters), make };
}

function font(path: string, typeface: Typeface, first: string, rest: Slice[]): Recipe[] {
	const whole = typefaces[typeface];
	const fileOf = (file: string, part: string) => file.replace("chinese-simplified", part);
	const onDisk = requirePackage.resolve(whole);
	return [
		cut(path, whole, first),
		...rest.flatMap(({ part, letters }, i) =>
			existsSync(fileOf(onDisk, part)) ? cut(slicePath(path, i + 1), fileOf(whole, part), letters) : [],
		),
	];
}

export function fonts(sources: Source[]): Recipe[] {
	const first = lettersOf(
		sources.filter(({ path }) => ON_THE_WAY.test(path)),
		FIRST_WORDS,
	);
	const rest = slices();
	const dialog = sources.filter(({ text }) => /askRetry|retryUntilDone/.test(text));
	const table = writeSliceTable([first, ...rest.map(({ letters }) => letters)]);
	return [
		// The font of the web page's retry dialog, which must be readable when nothing else has loaded, even on a
		// system without a Chinese font.
		{ ...cut("retry.woff2", typefaces.text, lettersOf(dialog).replace(/[¡-ÿ]/g, "")), kind: "page" },
		{ kind: "text", path: SLICE_TABLE, key: digest(table), make: () => table },
		...font("font/SourceHanSansCN_Medium", "text", first, rest),
		...font("font/SourceHanSerifCN_Heavy_4", "heavy", first, rest),
		...font("font/Title", "title", first, rest),
	];
}
