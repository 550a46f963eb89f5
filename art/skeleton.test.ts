/*
 * Checks the skeletons that the recipes make by playing them with the engine's own `Rig` and
 * `Pose`. The recipes are built once and shared: the first tests go through all of those files, or
 * those of the great skills, the resource table and the heroes. The last ones use a tiny skeleton
 * and short key strings, whose results can be worked out by hand.
 */
import { expect, test } from "vitest";
import table from "../assets/paths.json";
import { heroes } from "../catalogue";
import { Pose } from "../engine/skeleton/Pose";
import { Rig } from "../engine/skeleton/Rig";
import type { SkeletonFile } from "../engine/skeleton/SkeletonFile";
import { readKeys } from "./keys";
import type { Recipe } from "./Recipe";
import { recipes } from "./recipes";
import { loop, type Part, skeleton, type Timing } from "./skeleton";

const filesOf = (all: Recipe[]) =>
	new Map(all.flatMap((recipe) => (recipe.kind === "skeleton" ? [[recipe.path, recipe.make() as SkeletonFile]] : [])));

const all = recipes();
/**
 * The skeletons are made while the module loads, so an error in a single recipe stops all tests
 * here.
 */
const files = filesOf(all);

function rigOf(path: string) {
	const file = files.get(path);
	if (!file) throw new Error(`no skeleton at "${path}"`);
	// A skeleton can take its animations from another one, whose file the rig then needs too.
	return new Rig(file, files.get(file.animationsFrom ?? ""));
}

test("every skeleton shows only pictures that exist, and moves by real numbers", () => {
	const pictures = new Set(all.filter(({ kind }) => kind === "picture").map(({ path }) => path));
	for (const [path, { slots, skins = {} }] of files) {
		// Slots without a picture are dropped, while the pictures of all skins count as well.
		const named = [...slots.flatMap(({ picture }) => picture || []), ...Object.values(skins).flatMap(Object.values)];
		const missing = named.filter((picture) => !pictures.has(picture));
		expect(missing, path).toEqual([]);

		const rig = rigOf(path);
		const pose = new Pose(rig);
		for (const [name, animation] of rig.animations) {
			// A time within the animation also tests the values between keyframes.
			pose.set(animation, animation.length * 0.4, 0);
			expect(pose.bones.flatMap(Object.values).every(Number.isFinite), `${path}: ${name}`).toBe(true);
		}
	}
});

test("every great skill has faded out when it ends", () => {
	const burning = [...files.keys()].filter((path) => {
		if (!path.startsWith("spine/Great/")) return false;
		const { slots } = files.get(path) as SkeletonFile;
		const rig = rigOf(path);
		const pose = new Pose(rig);
		const animation = rig.animations.get("animation");
		pose.set(animation, animation?.length ?? 0, 0);
		// Bones without a slot show nothing, so their alpha doesn't matter.
		return slots.some(({ bone }) => pose.bones[rig.bone(bone)].alpha > 0);
	});
	expect(burning).toEqual([]);
});

test("the effects and figures of the resource table have their animations", () => {
	const rows = table.filter(({ kind, path }) => kind === "skeleton" && !/BraveManTried|worldMap/.test(path));
	for (const { path, ids = [""], animations = ["animation"] } of rows)
		for (const id of ids) {
			const names = [...rigOf(path.replace("<name>", id)).animations.keys()];
			// Further animations are allowed.
			expect(names, path).toEqual(
				expect.arrayContaining(animations.map((name) => name.replace("<DEFAULT>", "animation"))),
			);
		}
});

test("every hero has a unit's animations, with the events that a battle is timed by", () => {
	const timed = {
		jump1: ["jump1start", "jump1over"],
		jump2: ["jump2start", "jump2over"],
		...Object.fromEntries(["attack", "skill", "skill1", "skill2", "skill3"].map((name) => [name, ["hit"]])),
		...Object.fromEntries("idle idle0 idle1 run hit stun die victory show".split(" ").map((name) => [name, []])),
	};
	for (const { id } of heroes.all) {
		const events = [...rigOf(`spine/figure/${id}`).animations].map(([name, { events }]) => [
			name,
			events.map((event) => event.name),
		]);
		// Additional animations pass, but the lists of events must match exactly, so `idle` must
		// have none.
		expect(Object.fromEntries(events), `${id}`).toMatchObject(timed);
	}
});

/**
 * The second copy, `dot.1`, runs 0.5 seconds late and moves 100 per second.
 */
const slides: Part = { name: "dot", n: 2, every: 0.5, x: "1 100 line" };

test.each<[string, number | Timing, Part, number, { tx: number; alpha: number }]>([
	["waits unseen", 2, slides, 0.25, { tx: 0, alpha: 0 }],
	["starts late", 2, slides, 0.75, { tx: 25, alpha: 1 }],
	["wraps round in a loop", loop(1), slides, 0.25, { tx: 75, alpha: 1 }],
	["goes out along its direction", 2, { ...slides, fan: [180, 180], out: "1 40 line" }, 1, { tx: 30, alpha: 1 }],
])("the second copy of a part %s", (_, timing, part, time, expected) => {
	const [file] = filesOf(skeleton("test", timing, [part])).values();
	const rig = new Rig(file);
	const pose = new Pose(rig);
	pose.set(rig.animations.get("animation"), time, 0);
	expect(pose.bones[rig.bone("dot.1")]).toMatchObject(expected);
});

// The times of the first run backwards, and the last has a time without a value.
test.each(["1 0, .5 1", "0 1 quadout", "0"])("the keys %j are refused", (keys) => {
	expect(() => readKeys("x", keys)).toThrow("bad key");
});
