/*
 * Simulates heart beats, echoes and queries on a clock of its own, and checks the measured trip
 * time, the doubt about it and when a line counts as dead. `play` moves the clock in steps of 100
 * ms and hands over echoes as they fall due. Those still under way when it ends stay in `due` for
 * the next call.
 */
import { beforeEach, expect, test } from "vitest";
import { Timer } from "#engine/time";
import { RoundTrip } from "./RoundTrip";

const BEAT = 3000;
let now = 0;
/** When the echoes come that are under way. */
let due: number[] = [];
let wasDead = false;
Timer.now = () => now;

/** Beats for so many seconds on a line of this length, to a server that echoes each beat of these. */
function play(seconds: number, trip: number, echoes = (_beat: number) => true) {
	const end = now + seconds * 1000;
	for (let beat = 0; now < end; now += 100) {
		if (now % BEAT === 0) {
			RoundTrip.beat();
			if (echoes(beat++)) due.push(now + trip);
		}
		// Looked at in every step, since a later echo would hide that the line was given up for a
		// while.
		wasDead ||= RoundTrip.isDead;
		// With nothing under way, `due[0]` is undefined and the comparison false, so this skips
		// the step, too.
		if (!(due[0] <= now)) continue;
		due.shift();
		RoundTrip.heard();
		RoundTrip.echo();
	}
}

beforeEach(() => {
	now = 0;
	due = [];
	wasDead = false;
	RoundTrip.reset();
});

// With every other beat answered, the echo at 6.2 s is first matched with the beat at 3 s and
// taken for 3200 ms. The time is right again once only the latest beat is kept.
test.each([
	["a quick line", 200, () => true, [200, false]],
	["a line slower than the beats", 7000, () => true, [7000, false]],
	["a server that answers every other beat", 200, (beat: number) => beat % 2 === 0, [200, false]],
	["a server that answers every tenth beat", 200, (beat: number) => beat % 10 === 9, [200, false]],
	["a server that never answers beats", 200, () => false, [0, false]],
	["a line that dies", 200, (beat: number) => beat < 9, [200, true]],
])("%s", (_, trip, echoes, expected) => {
	play(60, trip, echoes);
	expect([RoundTrip.time, wasDead]).toEqual(expected);
});

test("a server that leaves beats for later is as near as its answers say, until the line gets slower", () => {
	const ask = (trip: number) => {
		RoundTrip.sent("CG_SHOP_QUERY");
		now += trip;
		RoundTrip.received("GC_SHOP_QUERY");
	};
	const times = [];
	for (const late of [1000, 2500, 1500, 2400]) {
		play(12, late);
		ask(100);
		times.push(RoundTrip.time);
	}
	play(12, 2300);
	times.push(RoundTrip.time);
	// The longest echo at the last query was 2500 ms. An echo of 4500 ms is 2000 ms slower, which
	// is added to the answer's 100 ms.
	play(12, 4500);
	times.push(RoundTrip.time);
	expect(times).toEqual([100, 100, 100, 100, 100, 2100]);
});

test("where no beat is answered, a message that came late and was no answer counts only until a query tells", () => {
	const state = () => [RoundTrip.time, RoundTrip.isInDoubt];
	RoundTrip.asked();
	now += 4000;
	RoundTrip.heard();
	expect(state()).toEqual([4000, true]);
	RoundTrip.sent("CG_SHOP_QUERY");
	now += 100;
	RoundTrip.received("GC_SHOP_QUERY");
	expect(state()).toEqual([100, false]);
});

test("a server that answers other things, but not the second beat, is waited for longer", () => {
	play(3, 200);
	expect(RoundTrip.isInDoubt).toBe(false);
	play(6, 200, () => false);
	expect(RoundTrip.isInDoubt).toBe(true);
	RoundTrip.heard();
	// After one echo and an overtaken beat, more than 20 unheard beats are needed. This minute has
	// exactly 20.
	play(60, 200, () => false);
	expect(RoundTrip.isDead).toBe(false);
	play(12, 200, () => false);
	expect(RoundTrip.isDead).toBe(true);
});

test.each([
	["right after its first echo", 3, 0],
	["later", 9, 0],
	["after echoes that were held up", 3, 3],
])("a line that dies %s is dead after 15 seconds of silence in sight, not before", (_, seconds, heldUp) => {
	play(seconds, 200);
	play((heldUp * BEAT) / 1000, 200, () => false);
	// Three echoes at once leave no beat open, so the stride falls back to 1. At 3, the five beats
	// of the silence would not be enough.
	for (let echo = 0; echo < heldUp; echo++) {
		RoundTrip.heard();
		RoundTrip.echo();
	}
	play(14.9, 200, () => false);
	expect(RoundTrip.isDead).toBe(false);
	now += 100;
	expect(RoundTrip.isDead).toBe(true);
	RoundTrip.woke();
	expect(RoundTrip.isDead).toBe(false);
});
