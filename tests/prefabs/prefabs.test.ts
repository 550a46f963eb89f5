import { afterAll, afterEach, beforeAll, describe, expect, test } from "vitest";
import { Assets, Label, type Node, Prefab, RichText, Stage } from "#engine";
import { headless } from "#engine/headless";
import { Global } from "../../assets/Script/Global";
import { kit } from "../../assets/Script/ui/kit/kit";
import { openStage, showPrefab } from "../stage";
import { demandOn, unmet } from "./demands";
import { brokenReferences, crowdedTexts, layoutFlaws, textFlaws } from "./flaws";

const SETTLED = 1500;
/** In CSS pixels on a phone: the minimum height of texts in a language with long words. */
const MIN_OF_LONG_WORDS = 5.5;

beforeAll(openStage);
afterEach(() => Stage.scene.destroyAllChildren());

/**
 * Returns the flaws that `look` finds at these widths of the stage. A node with the key `show` shows only one of its
 * children, so each child is checked in turn.
 */
function flawsOfPages(root: Node, widths: number[], look: (root: Node) => string[]) {
	const flaws = new Set<string>();
	const pages = [...root.walk()].filter((node) => Prefab.sourceOf(node)?.plan.show).flatMap((node) => node.children);
	const turnTo = (page: Node) => {
		for (const sibling of page.parent?.children ?? []) sibling.active = sibling === page;
	};
	for (const width of widths)
		for (const page of [undefined, ...pages]) {
			const first = page?.parent?.children.find((sibling) => sibling.active);
			Stage.width = width;
			if (page) turnTo(page);
			headless.step(SETTLED);
			for (const flaw of look(root)) flaws.add(flaw);
			if (first) turnTo(first);
		}
	return [...flaws];
}

const flawsOf = (root: Node) => [
	...brokenReferences(root),
	...flawsOfPages(root, [Stage.maxWidth, Stage.minWidth], layoutFlaws),
];

/** Replaces the Chinese characters by English words that need more space. */
const inLongWords = (text: string) =>
	text
		.replace(/\p{Script=Han}{1,2}/gu, (characters) => (characters.length > 1 ? "Fortress " : "Fort "))
		.replace(/ +(?=$|\W)/g, "");

test.each(Object.keys(kit.sources))(
	"%s has no flaws, and contains what the table of resources requires",
	async (path) => {
		const root = await showPrefab(path);
		const demand = demandOn(path, root);
		const fresh = (await Assets.load(path, "prefab")).instantiate();
		const lacking = demand
			? unmet(demand, fresh, kit.sources[path]).map((entry) => `${path}.prefab lacks ${entry}`)
			: [];
		expect([...textFlaws(kit.sources[path], `${path}.prefab`), ...lacking, ...flawsOf(root)]).toEqual([]);
	},
);

describe("another language", () => {
	const { GLOBAL_LANG } = Global;
	const { translate } = RichText;
	beforeAll(() => {
		Global.GLOBAL_LANG = "en";
		Label.onLoaded = (label) => (label.string = inLongWords(label.string));
		RichText.translate = inLongWords;
	});
	afterAll(() => {
		Global.GLOBAL_LANG = GLOBAL_LANG;
		Label.onLoaded = undefined;
		RichText.translate = translate;
	});

	const ofTheGame = Object.keys(kit.sources).filter((path) => !path.startsWith("Prefab/preview/"));
	test.each(ofTheGame)("%s has room for long words", async (path) => {
		Assets.release(path);
		const crowded = (root: Node) => crowdedTexts(root, 0, MIN_OF_LONG_WORDS);
		expect(flawsOfPages(await showPrefab(path), [Stage.minWidth], crowded)).toEqual([]);
	});
});

test("no two prefabs share a file name", () => {
	const names = Object.keys(kit.sources).map((path) => path.split("/").at(-1));
	expect(names.filter((name, i) => names.indexOf(name) !== i)).toEqual([]);
});

describe("the check finds a planted fault", () => {
	const plant = (nodes: string, keys = '"name": "root"') => {
		kit.sources.Planted = `{ ${keys},\n"nodes": [\n${nodes}\n] }`;
		Assets.release("Planted");
		return showPrefab("Planted");
	};

	test.each([
		['{ "spine": "nothing" }', /no skeleton "nothing"/],
		['{ "_string": "太长太长太长太长", "width": 60 }', /shrinks to 38 %/],
		['{ "_string": "文字", "x": 700 }', /at 1280, "文字" is off the stage/],
		['{ "_string": "文字", "x": 0 }, { "_string": "别的", "x": 10 }', /"别的" lies over "文字"/],
		['{ "row": 0, "width": 50, "nodes": [{ "width": 60 }] }', /longer than their room/],
	])("%s", async (nodes, flaw) => {
		const flaws = flawsOf(await plant(nodes));
		expect(flaws).toContainEqual(expect.stringMatching(flaw));
		expect(flaws[0]).toMatch(/^Planted.prefab:3: /);
	});

	test("a text that would be missing in the list of strings", () => {
		expect(
			textFlaws('{ "name": "a", "_string" : "末" }\n{ "label": "字" }\n{ "_string": "好", "x": 1 }', "f"),
		).toHaveLength(2);
	});

	test("missing nodes and texts that the table requires", async () => {
		const root = await plant('{ "name": "a", "nodes": [{ "_string": "好", "name": "b<1..2>" }] }');
		const met = ["a/b<1..2>", 'a "好"', "a/<2 tabs>", "b1+Label"];
		const lacking = ["a/b<1..3>", 'a "坏"', "a/<3 tabs>", "b1/a", "+Button", ".member"];
		expect(unmet({ path: "", nodes: [...met, ...lacking] }, root, "")).toEqual(lacking);
	});
});
