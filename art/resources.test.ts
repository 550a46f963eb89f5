/*
 * Tests the way from recipes and real files to an index and the bytes of each file. Most tests
 * open resources from a few small recipes and a temporary folder, look up a path in the index, and
 * read the file that it names. Pixels are checked on the finished sheet, so layout, drawing and
 * encoding are tested together. The tests of icons and fonts pass in made-up sources, or the
 * project's own to check its real content.
 */
import { randomUUID } from "node:crypto";
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { create, type Font } from "fontkit";
import sharp from "sharp";
import { expect, onTestFinished, test, vi } from "vitest";
import { stories } from "../assets/Script/ui/battle/stories";
import { buffs, heroes, skills } from "../catalogue";
import { readSliceTable, SLICE_TABLE, slicePath } from "../engine/text/sliceTable";
import { drawing } from "./drawing";
import { hasDrawing } from "./drawingFamily";
import { fonts } from "./fonts";
import { drawingIcons } from "./icons/drawingIcons";
import { picture, type Recipe } from "./Recipe";
import { openResources, type Resources } from "./resources";
import { readSources } from "./sources";
import { blurred, rect } from "./svg";

/**
 * Opens only the given recipes and files. Each call has a new folder, so the project's own
 * resources can't replace a test's pictures.
 */
function open(recipes: Recipe[], realFiles: Record<string, string | Buffer> = {}): Resources {
	const folder = mkdtempSync(join(tmpdir(), "resources-"));
	// Registered before any file is written, so the folder is also removed when the test fails.
	onTestFinished(() => rmSync(folder, { recursive: true }));
	for (const [name, content] of Object.entries(realFiles)) {
		mkdirSync(dirname(join(folder, name)), { recursive: true });
		writeFileSync(join(folder, name), content);
	}
	return openResources(recipes, folder);
}

/**
 * Returns the colour of a pixel as "#rrggbbaa". `x` and `y` are counted from the upper left corner of the picture's
 * frame on its sheet.
 */
async function colourAt({ index, read }: Resources, path: string, x: number, y: number) {
	const { file, frame } = index.pictures[path];
	// `x` and `y` may be negative, which reaches the repeated edge outside the frame.
	const pixel = { left: frame[0] + x, top: frame[1] + y, width: 1, height: 1 };
	return `#${(
		await sharp(await read(file))
			.ensureAlpha()
			.extract(pixel)
			.raw()
			.toBuffer()
	).toString("hex")}`;
}

/**
 * Lossless, because the tests compare exact colours, which lossy WebP would shift. The shared
 * sheet name puts all squares into one file.
 */
const square = (path: string, colour: string, bleed = 0) =>
	picture(path, 10, () => rect(0, 0, 10, 10, 0, colour), { sheet: "s", lossless: true, bleed });

test("a sheet contains each picture at its frame, with its bleed and its repeated edge around it", async () => {
	const resources = open([square("red", "#f00"), square("blue", "#00f"), square("green", "#0f0", 3)]);
	expect(resources.files).toHaveLength(1);
	expect(resources.index.pictures.green).toMatchObject({ size: [10, 10], bleed: 3 });
	// A square of 10 units is 20 pixels wide, so 0 and 19 are its corners, and -2 and 21 the
	// outermost pixels of the rim of 2. Red is checked along one diagonal and blue along the
	// other.
	for (const at of [-2, 0, 19, 21]) {
		expect(await colourAt(resources, "red", at, at)).toBe("#ff0000ff");
		expect(await colourAt(resources, "blue", at, 19 - at)).toBe("#0000ffff");
	}
	// The bleed of 3 units takes 6 pixels: pixel 5 is still transparent, and pixel 6 is the first
	// of the square.
	expect(await colourAt(resources, "green", 5, 5)).toMatch(/00$/);
	expect(await colourAt(resources, "green", 6, 6)).toBe("#00ff00ff");
});

test("creating the index draws nothing, and pictures that don't fit on one sheet are split into several files", () => {
	const draw = vi.fn(() => "");
	const { index, files } = open([1, 2, 3, 4, 5].map((i) => picture(`big/${i}`, 500, draw, { sheet: "big" })));
	expect(draw).not.toHaveBeenCalled();
	// Each picture takes 1000 pixels and a rim of 2 on both sides. Two of them need 2008 of the
	// 2048 pixels, so four fit on a sheet and the fifth starts another.
	expect(files).toHaveLength(2);
	for (const { frame } of Object.values(index.pictures)) {
		expect(Math.max(frame[0] + frame[2], frame[1] + frame[3])).toBeLessThanOrEqual(2048);
	}
});

test("a changed recipe is drawn again, and an unchanged one comes from the cache", async () => {
	expect(await colourAt(open([square("a", "#f00")]), "a", 5, 5)).toBe("#ff0000ff");
	expect(await colourAt(open([square("a", "#00f")]), "a", 5, 5)).toBe("#0000ffff");

	const make = vi.fn(() => new Uint8Array([1, 2, 3]));
	// Random keys, so that results cached by an earlier run can't be found.
	const [first, second] = [randomUUID(), randomUUID()];
	const names = [];
	for (const key of [first, first, second]) {
		// Opened anew in each round, so the second round can avoid `make` only through the cache
		// that outlives the `Resources` object.
		const { files, read } = open([{ kind: "audio", path: "ding", format: "wav", key, make }]);
		expect([...(await read(files[0]))]).toEqual([1, 2, 3]);
		names.push(files[0]);
	}
	expect(make).toHaveBeenCalledTimes(2);
	// The key is part of what decides the file name: equal keys share a name, and a new key gives
	// a new one.
	expect(new Set(names).size).toBe(2);
});

test.each(["png", "jpg", "webp"] as const)(
	"a real .%s replaces the generated picture and is shown at its size",
	async (format) => {
		const real = await sharp({ create: { width: 30, height: 40, channels: 3, background: "#fff" } })
			.toFormat(format === "jpg" ? "jpeg" : format)
			.toBuffer();
		const { index, read } = open([square("image/a", "#f00", 3)], {
			[`image/a.${format}`]: real,
			[`image/b.${format}`]: real,
		});
		// The frame comes from the real file, but the size stays that of the recipe, so the layout
		// of the game doesn't change. The recipe's bleed of 3 must be gone, since `toEqual` fails
		// on an extra property with a value.
		expect(index.pictures["image/a"]).toEqual({ file: expect.any(String), frame: [0, 0, 30, 40], size: [10, 10] });
		// Without a recipe, the file's own pixels are the only source for the size.
		expect(index.pictures["image/b"].size).toEqual([30, 40]);
		expect(await read(index.pictures["image/a"].file)).toEqual(real);
	},
);

test("the index lists other real files by their kind, except prefabs", async () => {
	const real = { "spine/a.json": "[1]", "configs/b.json": "{}", "configs/c.txt": "c", "Prefab/d.prefab": "{}" };
	// The recipe makes the path a skeleton, and its `[0]` differs from the file's `[1]` to show
	// which one is served.
	const { index, files, read } = open([{ kind: "skeleton", path: "spine/a", make: () => [0] }], real);
	expect(`${await read(index.files.skeleton["spine/a"])}`).toBe("[1]");
	expect([index.files.json, index.files.text].flatMap(Object.keys)).toEqual(["configs/b", "configs/c"]);
	expect(files).toHaveLength(3);
});

test("an error names the faulty recipe or file", async () => {
	expect(() => open([square("a", "#f00"), square("a", "#00f")])).toThrow('two recipes for the picture "a"');
	// Opening succeeds, because a drawing's fault appears only when its file is read.
	const { files, read } = open([picture("image/x", 10, () => drawing("no-such-thing", 5, 5, 10))]);
	await expect(read(files[0])).rejects.toThrow('cannot draw "image/x": no drawing named "no-such-thing"');
	await expect(read("../package.json")).rejects.toThrow("no resource file");
});

test("a picture that crashes the renderer is still drawn", async () => {
	// The random comment changes the SVG and so its cache key. Otherwise, a picture from an
	// earlier run would be returned without starting the renderer.
	const farOutside = () =>
		`<!-- ${randomUUID()} -->${rect(0, 0, 10, 10, 0, "#f00")}${blurred(2, rect(-900, 0, 10, 10, 0, "#fff"))}`;
	expect(await colourAt(open([picture("a", 10, farOutside, { lossless: true })]), "a", 5, 5)).toBe("#ff0000ff");
});

test("drawings that prefabs and client code name become icons", () => {
	const icons = drawingIcons([
		{
			path: "assets/resources/Prefab/Main/A.prefab",
			text: '{ "icon": "coin" }, { "icon": ["axe", "image/x"] }, { "name": "bell" }',
		},
		{
			path: "assets/Script/ui/Bag/B.ts",
			text: '{ icon: "crown" }, { icon: "no-drawing" }, show("image/icon/old-key"), { icon: "coin" }',
		},
		{ path: "server/C.ts", text: '{ icon: "fire" }' },
	]);
	// "bell" is missing because it isn't under `icon`, "image/x" and "no-drawing" because they
	// name no drawing, and "fire" because server code doesn't count. "coin" is named twice but
	// listed once.
	expect(icons.map(({ path }) => path.replace("image/icon/", "")).sort()).toEqual(["axe", "coin", "crown", "old-key"]);
});

test("icons of hands and people have light skin, because the yellow ones belong to the chat", () => {
	const icons = drawingIcons(readSources()).map(({ path }) => path.replace("image/icon/", ""));
	// An icon fails here if a "-light" variant of its drawing exists, as it should then have used
	// that one.
	expect(icons.filter((name) => hasDrawing(`${name}-light`))).toEqual([]);
});

test("a font's main file has the characters of the first screens, and all others are in the slices that the table names", async () => {
	const { index, read } = open(
		fonts([
			{ path: "assets/resources/Prefab/mainpanel/MainPre.prefab", text: "城" },
			{ path: "assets/resources/Prefab/Shop/ShopPre.prefab", text: "饕" },
		]),
	);
	const table = readSliceTable(new TextDecoder().decode(await read(index.files.text[SLICE_TABLE])));
	// Returns the letters without a glyph, so an empty string means that the font has them all.
	// `charCodeAt` limits this to letters of a single UTF-16 unit.
	const lacks = async (path: string, letters: string) => {
		const font = create(Buffer.from(await read(index.files.font[path]))) as Font;
		return [...letters].filter((letter) => !font.hasGlyphForCodePoint(letter.charCodeAt(0))).join("");
	};
	for (const font of ["font/SourceHanSansCN_Medium", "font/SourceHanSerifCN_Heavy_4"]) {
		// The main screen's prefab brings in "城", while the shop's "饕" must stay out. The other
		// characters are expected although neither source contains them.
		expect(await lacks(font, "城|ÉqÅMéñü，！…饕")).toBe("饕");
		for (const letter of "饕李陈张Жā") {
			// The position of a line in the table is also the number of its slice.
			const slice = table.findIndex((line) => line.includes(letter));
			expect(await lacks(slicePath(font, slice), letter)).toBe("");
		}
	}
});

test("a font's main file has all characters of the story's dialogues, and of its speakers' names, skills and buffs", async () => {
	const { index, read } = open(fonts(readSources()));
	// The table's first line holds the characters of the main file.
	const [first] = readSliceTable(new TextDecoder().decode(await read(index.files.text[SLICE_TABLE])));
	const words = Object.values(stories)
		.flat()
		.flatMap(([body, line]) => {
			const hero = heroes.get(body);
			// Only active skills count, together with the names of the buffs that their effects
			// give. Effects without a buff add nothing.
			const shown = hero.skills.map(skills.get).filter(({ kind }) => kind === "active");
			const effects = shown.flatMap(({ effects }) => effects.flatMap(({ buff }) => (buff ? buffs.get(buff).name : [])));
			return [line, hero.name, ...shown.map(({ name }) => name), ...effects];
		});
	// Compares with an empty list instead of a boolean, so that a failure shows the missing
	// characters.
	expect([...words.join("")].filter((letter) => !first.includes(letter))).toEqual([]);
});
