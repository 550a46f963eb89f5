/*
 * Tests the idle fight without graphics, by stepping a `Skirmish` through minutes of simulated
 * time. A recording listener stands in for `FieldCom`, and the random numbers have a fixed seed,
 * so each run is the same. The tests check rules that hold over many waves, not exact positions.
 */
import { expect, test } from "vitest";
import { seeded } from "../../../../../server/random";
import { BattleBody, CombatSkillConf } from "../../../net/NetData";
import type { Blow } from "./guajiAi";
import { Skirmish } from "./Skirmish";
import { slotsOf } from "./SlotRules";

const VIEW = 1280;
const attack = (attackAction: string) => CombatSkillConf.of({ attackAction });
const body = (atkType = 1, skill = "skill1") =>
	BattleBody.of({ body: 1, hp: 1000, atkType, atkId: attack("attack"), skill: attack(skill) });

function skirmish({ own = [body(), body(2), body(1, "")], foes = [body(), body(), body(2)], lap = Infinity } = {}) {
	// Must exist before the `Skirmish`, whose constructor already calls `enter` for the player's
	// units. `lying` counts drops that were dropped but not yet collected, and each `enter` notes
	// its value.
	const seen = { swings: [] as Blow[], damage: [] as number[], lying: 0, lyingAtWaves: [] as number[] };
	const fight = new Skirmish(
		{ own, foes: () => foes, viewWidth: () => VIEW, lap, random: seeded(7) },
		{
			// A fixed timing replaces the durations that `FieldCom` reads from the loaded
			// skeletons.
			timing: () => ({ length: 700, hit: 300 }),
			swing: (blow) => seen.swings.push(blow),
			hit: (_, damage) => seen.damage.push(damage),
			enter: () => seen.lyingAtWaves.push(seen.lying),
			dropLoot: (_, drops) => (seen.lying += drops.length),
			collectLoot: (drops) => (seen.lying -= drops.length),
			shoot() {},
			leave() {},
		},
	);
	const play = (seconds: number, frame = 16, look = () => {}) => {
		for (let passed = 0; passed < seconds * 1000; passed += frame) {
			fight.step(frame);
			look();
		}
	};
	return { fight, seen, play };
}

test("melee and ranged units take the slots of their own groups", () => {
	const slots = slotsOf([body(), body(2), body()], "enemy", 1500);
	expect(slots.map(({ row, x }) => [row, x])).toEqual([
		[1, 1650],
		[2, 1800],
		[3, 1650],
	]);
});

// 250 ms is the longest frame that `step` doesn't shorten.
test.each([16, 250])("with frames of %i ms, each wave starts after the cat has collected all drops", (frame) => {
	const { fight, seen, play } = skirmish();
	// Leaves out the start, when the cat still has to catch up from the left edge.
	play(5, frame);
	let outOfSight = 0;
	// The cat is out of sight when it is more than 640 pixels behind the camera. That may add up
	// to less than 6 of the 300 seconds.
	play(300, frame, () => (outOfSight += fight.cameraX - fight.cat.x > VIEW / 2 ? frame : 0));
	expect(fight.waves).toBeGreaterThan(15);
	expect(new Set(seen.lyingAtWaves)).toEqual(new Set([0]));
	expect(outOfSight).toBeLessThan(6000);
	expect(fight.ownRole.map(({ hp }) => hp)).toEqual([1000, 1000, 1000]);
	expect(seen.damage.filter((damage) => damage < 166 || damage >= 300)).toEqual([]);
});

test("after a run, the cat never stands for only a single frame", () => {
	const { fight, play } = skirmish();
	const states: string[] = [];
	play(120, 16, () => states.push(fight.cat.state));
	// Matches an idle frame between a run and another state. Two idle frames in a row are allowed.
	expect(states.join(" ")).not.toMatch(/run idle (?!idle)/);
});

test("every fourth attack is a skill, but only for the player's units that have one", () => {
	const { fight, seen, play } = skirmish();
	play(120);
	const [skilled, shooter] = fight.ownRole;
	// Writes each swing as the first letter of its action, "a" for `attack` and "s" for `skill1`,
	// so three attacks and a skill give "aaas".
	const pattern = (isOne: (blow: Blow) => boolean) =>
		seen.swings
			.filter(isOne)
			.map(({ conf }) => conf.attackAction[0])
			.join("");
	expect(pattern(({ by }) => by === skilled)).toMatch(/^a{1,3}(saaa){5,}(sa{0,2})?$/);
	// This also covers the enemies, which use only normal attacks although their bodies have
	// `skill1`.
	expect(pattern(({ by }) => by !== skilled && by !== shooter)).toMatch(/^a+$/);
});

test("a frame of eight hours doesn't cause many attacks at once", () => {
	const { fight, seen, play } = skirmish();
	play(5);
	const [swings, waves] = [seen.swings.length, fight.waves];
	// `step` cuts this to 250 ms, enough for at most one swing by each of the six units.
	fight.step(8 * 3_600_000);
	expect(fight.waves).toBe(waves);
	expect(seen.swings.length - swings).toBeLessThanOrEqual(6);
});

test("after a lap, all positions are moved back together", () => {
	const [lapping, straight] = [skirmish({ lap: 5000 }), skirmish()];
	for (const { play } of [lapping, straight]) play(200);
	// With 1500 pixels a wave, the offset reaches 6000 at the fourth wave. The fifth exceeds the
	// lap of 5000, so it first moves back to 1000 and then starts at 2500.
	expect(lapping.fight.cameraX).toBeLessThan(9000);
	expect(Math.abs(lapping.fight.cameraX - lapping.fight.cat.x)).toBeLessThan(VIEW / 2);
	expect(lapping.fight.waves).toBe(straight.fight.waves);
});

test.each([{ own: [] }, { foes: [] }])("no wave starts with %o", (cast) => {
	const { fight, play } = skirmish(cast);
	play(10);
	expect(fight.waves).toBe(0);
});
