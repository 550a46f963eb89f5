/*
 * Checks the client's table of resource paths against the resources that `openResources` gives.
 * `pathsOf` turns a table entry, which may contain placeholders, into concrete paths, and `exists`
 * looks these up in the index. For animations and nodes, `json` reads and parses the skeleton or
 * prefab itself, and `animationsOf` and `nodesOf` flatten what it returns. The later tests go
 * beyond single entries: they look at pixels, at events in battle animations, and at references
 * from skeletons and prefabs to other files.
 */
import sharp from "sharp";
import { describe, expect, test } from "vitest";
import paths from "../assets/paths.json";
import { Editions } from "../assets/Script/configs/Editions";
import { soundPath } from "../assets/Script/configs/SoundDefine";
import { buffs, effects, guild, heroes, items, looks, offers, scenes, skills, story } from "../catalogue";
import type { FileKind } from "../engine/assets/ResourceIndex";
import type { AnimationFile, SkeletonFile } from "../engine/skeleton/SkeletonFile";
import { openResources } from "./resources";

/**
 * `path` may contain placeholders in angle brackets, which `pathsOf` fills from `ids` and the
 * tables below. `com` names the component whose members `nodes` may ask for.
 */
interface Entry {
	path: string;
	kind: string;
	ids?: (string | number)[];
	size?: number[];
	animations?: string[];
	com?: string;
	nodes?: string[];
}

/**
 * `com` is either the name of one component or an object from component names to their members.
 * Code that reads it must handle both forms.
 */
interface PrefabNode {
	name?: string;
	spine?: string;
	skin?: string;
	com?: string | Record<string, object>;
	nodes?: PrefabNode[];
}

const table = paths as Entry[];
/**
 * Opened while the module loads, not in a hook, because `test.each` needs the list of samples from
 * `index` before any test runs.
 */
const { index, pages, read } = openResources();

const idsOf = (rows: readonly { id: number }[]) => rows.map(({ id }) => id);
/**
 * A path that isn't in the table gives an empty list, so a filter that uses it then excludes
 * nothing.
 */
const listed = (path: string) => table.find((entry) => entry.path === path)?.ids ?? [];
const bodies = idsOf(heroes.all);
const QUALITIES = [0, 1, 2, 3, 4, 5];
const buildings = story.chapters.map(({ building }) => building);

/** By path: the values of the variable in angle brackets, in addition to the `ids` that the table lists. */
const values: Record<string, (string | number)[] | undefined> = {
	...Object.fromEntries(
		["bg", "loding", "logo"].map((name) => [`image/bigImage/Brenwick/<appid>/${name}`, [...Editions.brenwickAppIds]]),
	),
	"image/buffers/<icon>": idsOf(buffs.all),
	"image/com/FindTreasurePanel/xb_frame_wuping<rare>": [1, 2, 3, 4, 5, 6],
	"image/com/HeroActivity/xyxhd_icon_libao<n>": [0, 1, 2, 3, 4, 5],
	"image/com/buyIcon/<icon>": idsOf(offers.all),
	"image/com/map/<id>": idsOf(story.chapters),
	"image/equipment/<icon>": idsOf(items.all),
	"image/guildFlag/<id>": idsOf(guild.flags),
	"image/head/<id>": bodies,
	"image/headFrame/<id>": idsOf(looks.frames),
	"image/skill/<icon>": idsOf(skills.all),
	"map/worldMap/JuDian<build>/JuDian<build>": buildings.filter(
		(id) => !listed("map/worldMap/<build>").includes(`${id}`),
	),
	"spine/<name>": effects.effects.map(({ name }) => name),
	"spineLihuiR18/<body>": bodies,
	"Prefab/HeroPrefab/<body>": bodies,
	"Prefab/HerolhPrefab/<body>": bodies,
	"Prefab/bigImage/<id>": idsOf(looks.backgrounds),
	"Prefab/mapprefabs/<id>": idsOf(scenes.all),
};

/** By an entry's path: a function that returns the paths of all files for which the entry stands. */
const spelledOut: Record<string, ((entry: Entry) => string[]) | undefined> = {
	"image/<code>/banner/<id>": ({ ids = [] }) =>
		[...ids, ...idsOf(looks.banners), ...looks.heroBanners].map((id) => `image/cn/banner/${id}`),
	"sound/<folder>/<name>": ({ ids = [] }) => ids.map((name) => soundPath.ui(`${name}`)),
	"sound/<folder>/<skill sound id>": () => idsOf(effects.sounds).map(soundPath.skill),
	"sound/<folder>/<hero body><kind>": ({ ids = [] }) =>
		bodies.flatMap((body) => ids.map((kind) => soundPath.hero(body, Number(kind)))),
	"sound/bgm/<name>": ({ ids = [] }) =>
		[...ids, ...scenes.all.map(({ music }) => music)].map((name) => soundPath.music(`${name}`)),
};

/** Entries that stand for a whole folder. They aren't tested, because they name no single file. */
const OPEN_ENDED = /^image\/(<code>\/<name>|(comHeroGrid|imageNumber)\/<frame>)$/;

/** Expands "s<08..10>" to s08, s09 and s10. */
function counted(name: string): string[] {
	// "s<08..10>" gives from = "08" and to = "10", so 10 - 8 + 1 = 3 names, padded to the two
	// digits of "08". Without an upper end, as in "a<1..>", the range runs to the highest quality,
	// 5. Only the first range in a name is expanded.
	const [range, from, to] = /<(\d+)\.\.(\d*)>/.exec(name) ?? [];
	if (!range) return [name];
	const last = to ? Number(to) : Math.max(...QUALITIES);
	return Array.from({ length: last - Number(from) + 1 }, (_, i) =>
		name.replace(range, `${Number(from) + i}`.padStart(from.length, "0")),
	);
}

/**
 * Atlas entries list frames in `ids`, so they are handled before the path is searched for
 * placeholders. Other entries are a plain or counted path, a rule in `spelledOut`, or a path
 * filled with `ids` and `values`, in this order.
 */
function pathsOf(entry: Entry): string[] {
	const { path, kind, ids = [] } = entry;
	if (kind === "atlas") {
		// The id "<head id>" stands for one frame per hero. Any other id may itself be a range.
		const frames = ids.flatMap((id) => (id === "<head id>" ? bodies.map(String) : counted(`${id}`)));
		// A frame takes the place of the last part of the path, so "image/a/b" with frame "c"
		// becomes "image/a/c".
		return frames.map((frame) => path.replace(/[^/]+$/, `${frame}`));
	}
	// A placeholder that starts with a letter needs values from outside. Without one, the path has
	// at most a numeric range, which `counted` expands.
	if (!/<[a-z]/.test(path)) return counted(path);
	// Each placeholder in a path gets the same id: 3 turns "JuDian<build>/JuDian<build>" into
	// "JuDian3/JuDian3". If there are no ids at all, the result is empty, which the test of
	// existence rejects.
	return spelledOut[path]?.(entry) ?? [...ids, ...(values[path] ?? [])].map((id) => path.replace(/<.*?>/g, `${id}`));
}

/**
 * Kinds in the table whose files are indexed under another name. A kind that isn't here is looked
 * up under its own name.
 */
const fileKinds: Record<string, FileKind | undefined> = { sound: "audio", music: "audio", material: "json" };

function exists({ kind }: Entry, path: string): boolean {
	// A picture may be missing from the index if it is a page file, but then its path must have an
	// extension.
	if (kind === "picture" || kind === "atlas")
		return path in index.pictures || (/\.\w+$/.test(path) && pages.includes(path));
	return path in index.files[fileKinds[kind] ?? (kind as FileKind)];
}

/** Caches parsed files by name, because many figures share one large file of animations. */
const parsed = new Map<string, unknown>();

/**
 * Checks the index first, so that a wrong path fails with its kind and name. The cache is keyed by
 * file, not by path, so paths that share a file are parsed once. Callers get the same object each
 * time and must not change it.
 */
async function json<T>(kind: FileKind, path: string): Promise<T> {
	if (!(path in index.files[kind])) throw new Error(`no ${kind} at "${path}"`);
	const file = index.files[kind][path];
	if (!parsed.has(file)) parsed.set(file, JSON.parse(new TextDecoder().decode(await read(file))));
	return parsed.get(file) as T;
}

/**
 * Follows `animationsFrom` from skeleton to skeleton. The skeleton's own animations are spread
 * last, so they win over inherited ones with the same name.
 */
async function animationsOf(skeleton: string): Promise<Record<string, AnimationFile | string>> {
	const { animations, animationsFrom } = await json<SkeletonFile>("skeleton", skeleton);
	return { ...(animationsFrom ? await animationsOf(animationsFrom) : {}), ...animations };
}

/**
 * Lists a node before its descendants, so `figureOf` finds the first `spine` in that order.
 */
const everyNode = (node: PrefabNode): PrefabNode[] => [node, ...(node.nodes ?? []).flatMap(everyNode)];
const nodesOf = async (prefab: string) => everyNode(await json<PrefabNode>("prefab", prefab));
/**
 * If no node has a `spine`, the text returned here isn't a path. `json` then throws with it, and
 * the message names the prefab at fault.
 */
const figureOf = async (prefab: string) =>
	(await nodesOf(prefab)).find(({ spine }) => spine)?.spine ?? `the figure of ${prefab}`;

/** Returns an animation's name in the skeleton. In the table, a name in angle brackets is a constant of the client. */
const actionName = (name: string) =>
	({ "<STAND>": "idle", "<DEFAULT>": "animation" })[name] ??
	name.replace(/<(.*)>/, (_, action) => action.toLowerCase());

/**
 * Of the prefabs, only those with a row in `values` and the cat are tested. Other kinds are all
 * kept.
 */
const isMade = ({ path, kind }: Entry) => kind !== "prefab" || path in values || path === "Prefab/HeroPrefab/cat";
const entries = table.filter((entry) => isMade(entry) && !OPEN_ENDED.test(entry.path));
/**
 * Puts the path first in each pair, because `%s` in a test's title prints the first argument.
 */
const rows = (chosen: Entry[]) => chosen.map((entry) => [entry.path, entry] as const);

describe("the table of resources", () => {
	test.each(rows(entries))("%s exists", (_, entry) => {
		const wanted = pathsOf(entry);
		// Without this line, an entry that expands to nothing would pass, because filtering an
		// empty list gives an empty list.
		expect(wanted.length).toBeGreaterThan(0);
		expect(wanted.filter((path) => !exists(entry, path))).toEqual([]);
		if (entry.size) for (const path of wanted) expect(index.pictures[path].size, path).toEqual(entry.size);
	});

	test.each(rows(entries.filter(({ animations }) => animations)))("%s has its animations", async (_, entry) => {
		for (const path of pathsOf(entry)) {
			// A prefab has no animations of its own, so those of the skeleton in its figure count.
			const animations = await animationsOf(entry.kind === "prefab" ? await figureOf(path) : path);
			expect(
				entry.animations?.map(actionName).filter((name) => !(name in animations)),
				path,
			).toEqual([]);
		}
	});

	test.each(rows(entries.filter(({ nodes }) => nodes)))("%s has its nodes and members", async (_, entry) => {
		for (const path of pathsOf(entry)) {
			const nodes = await nodesOf(path);
			// Collects what the table may ask for in three spellings: a node's name, ".member" for
			// a member of the entry's component, and "<layer>+Component" for a component on a
			// node. A component given as a string has no members.
			const offered = nodes.flatMap(({ name, com = {} }) => {
				const components = typeof com === "string" ? { [com]: {} } : com;
				const members = Object.keys(components[entry.com ?? ""] ?? {}).map((member) => `.${member}`);
				return [name, ...members, ...Object.keys(components).map((component) => `<layer>+${component}`)];
			});
			// "<body>" stands for the last part of the prefab's path, so for "Prefab/HeroPrefab/7"
			// it becomes "7".
			const asked = entry.nodes?.map((node) => node.replace("<body>", path.slice(path.lastIndexOf("/") + 1)));
			expect(
				asked?.filter((node) => !offered.includes(node)),
				path,
			).toEqual([]);
		}
	});
});

test("an animation that a screen plays on a node exists in the skeleton with that node's name", async () => {
	// Names of the form "node:animation" are taken from the whole table, including entries that
	// the tests above leave out.
	const wanted = table.flatMap(({ animations = [] }) =>
		animations.filter((name) => name.includes(":")).flatMap(counted),
	);
	expect(wanted.length).toBeGreaterThan(0);
	// "sp" before a digit stands for the folder "tab", so "sp3:idle" asks for "idle" in
	// "uispine/tab/3".
	for (const [node, animation] of wanted.map((name) => name.split(":")))
		expect(await animationsOf(`uispine/${node.replace(/^sp(?=\d)/, "tab/")}`), node).toHaveProperty(animation);
});

/**
 * Pictures from different folders. Each is on the folder's sheet with the fewest pictures, because small sheets are
 * usually drawn faster.
 */
const samples = new Map<string, string>();
/**
 * Has one element per picture, so a file's number of occurrences is the number of pictures on its
 * sheet.
 */
const sheets = Object.values(index.pictures).map(({ file }) => file);
const company = (path: string) => sheets.filter((file) => file === index.pictures[path].file).length;
for (const path of Object.keys(index.pictures)) {
	const family = path.replace(/^image\//, "").split("/")[0];
	// For a new family, the first comparison sets the path against itself and is false, so the
	// second condition adds it. In a tie, the earlier path stays.
	if (company(path) < company(samples.get(family) ?? path) || !samples.has(family)) samples.set(family, path);
}

test.concurrent.each([...samples.values()])("%s is not blank", { timeout: 600_000 }, async (path) => {
	const { file, frame } = index.pictures[path];
	const [left, top, width, height] = frame;
	// The cut-out is written to a buffer first, because sharp's `stats` measures the input image
	// and ignores pending steps such as `extract`.
	const cut = await sharp(await read(file))
		.extract({ left, top, width, height })
		.ensureAlpha()
		.png()
		.toBuffer();
	const { channels } = await sharp(cut).stats();
	// `ensureAlpha` guarantees a fourth channel. Values go up to 255, so some pixel must be more
	// than about a fifth opaque.
	expect(channels[3].max, "its opacity").toBeGreaterThan(50);
	// One varying channel is enough, and opacity counts, so a shape in a single colour on a
	// transparent ground passes.
	expect(Math.max(...channels.map(({ stdev }) => stdev)), "its variety").toBeGreaterThan(4);
});

test("the animations of every battle figure have events for leaping, landing and hitting", async () => {
	for (const body of bodies) {
		const animations = await animationsOf(await figureOf(`Prefab/HeroPrefab/${body}`));
		const eventsOf = (name: string): string[] => {
			// An animation given as a string is another name for a different animation, whose
			// events then count.
			const animation = animations[name];
			return typeof animation === "string" ? eventsOf(animation) : (animation.events ?? []).map((event) => event.name);
		};
		for (const jump of ["jump1", "jump2"])
			expect(eventsOf(jump), `${body}`).toEqual(expect.arrayContaining([`${jump}start`, `${jump}over`]));
		for (const strike of ["attack", "skill1", "skill2", "skill3"])
			expect(eventsOf(strike), `${body} ${strike}`).not.toEqual([]);
	}
});

test("all pictures and skeletons that skeletons and generated prefabs use exist", async () => {
	const lacking: string[] = [];
	// Skips references that are undefined or empty. Others are collected, so that a failure lists
	// everything that is lacking at once.
	const need = (user: string, path: string | undefined, among: object) =>
		path && !(path in among) && lacking.push(`${user}: ${path}`);
	for (const path of Object.keys(index.files.skeleton)) {
		const { slots, skins = {} } = await json<SkeletonFile>("skeleton", path);
		const pictures = [
			...slots.map(({ picture }) => picture),
			...Object.values(skins).flatMap((skin) => Object.values(skin)),
		];
		for (const picture of pictures) need(path, picture, index.pictures);
	}
	for (const path of Object.keys(index.files.prefab)) {
		for (const { spine, skin } of await nodesOf(path)) {
			need(path, spine, index.files.skeleton);
			need(path, skin, index.pictures);
		}
	}
	expect(lacking).toEqual([]);
});
