import { beforeAll, expect, test } from "vitest";
import { Skeleton } from "#engine";
import { RolePreConfig } from "../../assets/Script/configs/RolePreConfig";
import { heroes } from "../../catalogue";
import { openStage, showPrefab } from "../../tests/stage";
import { holds } from "./holds";
import { leads } from "./leads/leads";
import { fist } from "./weapons";

beforeAll(openStage);

test("a battle figure brings its measures and stands breathing", async () => {
	const figure = await showPrefab("Prefab/HeroPrefab/305004");
	expect(figure.getComponent(RolePreConfig)).toMatchObject({ roleHeight: figure.height, rangeAttack: 2 });
	expect(figure.getComponent(Skeleton)).toMatchObject({ animation: "idle", loop: true, loading: false });
});

test("a portrait has its foot at the origin, takes touches above it, and holds a hidden still", async () => {
	const portrait = await showPrefab("Prefab/HerolhPrefab/105004");
	expect([portrait.position, portrait.get("105004").position]).toEqual([
		{ x: 0, y: 0 },
		{ x: 0, y: 0 },
	]);
	expect([portrait.contains(0, 400), portrait.contains(0, -100)]).toEqual([true, false]);
	expect(portrait.get("105004", Skeleton).data?.has("show")).toBe(true);
	expect(portrait.get("105004R18").active).toBe(false);
});

test("no weapon floats: whoever has no fist has another hold on it", () => {
	const handless = heroes.all.filter((hero) => !leads[hero.id] && !fist(hero));
	expect(handless.map(({ drawing }) => drawing).filter((drawing) => !holds[drawing])).toEqual([]);
});
