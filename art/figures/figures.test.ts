/*
 * Checks figures both as finished prefabs and as raw drawings. The first two tests load prefabs on
 * the stage that is opened once beforehand. The others go through the catalogue or sample the
 * battle animations directly, without showing a prefab.
 */
import { beforeAll, expect, test } from "vitest";
import { Skeleton } from "#engine";
import { RolePreConfig } from "../../assets/Script/configs/RolePreConfig";
import { heroes } from "../../catalogue";
import type { AnimationFile } from "../../engine/skeleton/SkeletonFile";
import { sample } from "../../engine/skeleton/track";
import { openStage, showPrefab } from "../../tests/stage";
import { body, moodOf } from "./body";
import { hasDoll } from "./cast/cast";
import { MOODS } from "./doll/Doll";
import { motionsOf } from "./motions";
import { weapon } from "./weapons";

beforeAll(openStage);

test("a battle figure has its height and range, and plays its idle animation", async () => {
	const figure = await showPrefab("Prefab/HeroPrefab/305004");
	// `rangeAttack` is 2 for a hero that `shoots` and 1 for the rest.
	expect(figure.getComponent(RolePreConfig)).toMatchObject({ roleHeight: figure.height, rangeAttack: 2 });
	expect(figure.getComponent(Skeleton)).toMatchObject({ animation: "idle", loop: true, loading: false });
});

test("a portrait has its foot at the origin, takes touches above it, and contains a hidden still picture", async () => {
	const portrait = await showPrefab("Prefab/HerolhPrefab/105004");
	expect([portrait.position, portrait.get("105004").position]).toEqual([
		{ x: 0, y: 0 },
		{ x: 0, y: 0 },
	]);
	// The box has `anchorY` 0, so it starts at the foot: 400 above is inside, 100 below is
	// outside.
	expect([portrait.contains(0, 400), portrait.contains(0, -100)]).toEqual([true, false]);
	expect(portrait.get("105004", Skeleton).data?.has("show")).toBe(true);
	expect(portrait.get("105004R18").active).toBe(false);
});

test("every row of the catalogue has a doll of its own", () => {
	expect(heroes.all.filter((hero) => !hasDoll(hero)).map(({ id }) => id)).toEqual([]);
});

test("every doll has valid outlines and a face for each mood", () => {
	const flawed = heroes.all.filter((hero) => {
		const faces = (["awake", "hurt", "asleep"] as const).map((mood) => moodOf(hero, mood));
		// Fewer than three different strings means that two moods share a face. A missing
		// coordinate or failed sum ends up as text in the path data, where the pattern finds it.
		return new Set(faces).size < 3 || /NaN|undefined/.test([body(hero), weapon(hero), ...faces].join());
	});
	expect(flawed.map(({ id }) => id)).toEqual([]);
});

test.each([
	["idle", 0, "awake"],
	["idle", 1.55, "blinking"],
	["hit", 0.1, "hurt"],
	["stun", 0.5, "dizzy"],
	["die", 1.5, "asleep"],
	["victory", 0.5, "glad"],
])("a doll has one face at a time: in %s after %d s it is %s", (name, time, mood) => {
	const { bones, length } = motionsOf.battle.make().animations[name] as AnimationFile;
	// A face without an alpha track counts as fully visible. Comparing the whole list catches two
	// faces at once as well as none.
	expect(MOODS.filter((each) => sample(bones[each].alpha ?? { baked: [1] }, time, length) > 0)).toEqual([mood]);
});
