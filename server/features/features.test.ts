/*
 * Guards two lists that are kept by hand: the features that the server runs, and the systems that
 * have no guide. Both tests compare a list with what the code or the catalogue declares, so an
 * addition that was forgotten fails here.
 */
import { expect, test } from "vitest";
import { System } from "../../assets/Script/configs/SystemDefine";
import { systems } from "../../catalogue";
import { features } from "./features";
import { guidedSystems } from "./guide/lessons";

const modules = import.meta.glob<Record<string, object>>(["./**/*.ts", "!./**/*.test.ts"], { eager: true });

test("every feature is listed, because the rules of others would never run", () => {
	const declared = Object.values(modules).flatMap((module) =>
		Object.entries(module).filter(([name]) => name.endsWith("Feature")),
	);
	// Without this, a glob that matches nothing would let the next check pass.
	expect(declared.length).toBeGreaterThan(0);
	expect(declared.flatMap(([name, feature]) => (features.some((one) => one === feature) ? [] : name))).toEqual([]);
});

/** Systems without a guide of their own: their icon is enough, or the guide to the screen that contains them. */
const NEED_NO_WAY = [
	System.reports,
	System.heroDecomposition,
	System.fragments,
	System.rebirth,
	System.regression,
	System.replacement,
	System.salvage,
	System.timetable,
	System.guildDonation,
	System.guildTasks,
	System.guildDetails,
	System.adventure,
	System.forest,
	System.league,
	System.dragon,
];

test("the guide shows the way to every later system: a row of `ways` in guide/lessons.ts", () => {
	// Systems open from level 1 are left out. The comparison is exact, so `NEED_NO_WAY` must keep
	// the catalogue's order and lose an entry once that system gets a guide.
	const unguided = systems.all.filter(({ id, lv }) => lv > 1 && !guidedSystems.includes(id));
	expect(
		unguided.map(({ id }) => System[id]),
		"only what needs no hand of its own may stand in the list",
	).toEqual(NEED_NO_WAY.map((id) => System[id]));
});
