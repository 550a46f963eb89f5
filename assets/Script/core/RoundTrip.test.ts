import { beforeEach, expect, test } from "vitest";
import { Timer } from "#engine/time";
import { RoundTrip } from "./RoundTrip";

const BEAT = 3000;
let now = 0;
Timer.now = () => now;

/** Beats for so many seconds on a line of this length, to a server that echoes each beat of these. */
function play(seconds: number, trip: number, echoes = (_beat: number) => true) {
	const end = now + seconds * 1000;
	const due: number[] = [];
	for (let beat = 0; now < end; now += 100) {
		if (now % BEAT === 0) {
			RoundTrip.beat();
			if (echoes(beat++)) due.push(now + trip);
		}
		if (now !== due[0]) continue;
		due.shift();
		RoundTrip.heard();
		RoundTrip.echo();
	}
}

beforeEach(() => {
	now = 0;
	RoundTrip.reset();
});

test.each([
	["a quick line", 200, () => true, [200, false]],
	["a line slower than the beats", 7000, () => true, [7000, false]],
	["a server that answers every other beat", 200, (beat: number) => beat % 2 === 0, [200, false]],
	["a server that never answers beats", 200, () => false, [0, false]],
	["a line that dies", 200, (beat: number) => beat < 9, [200, true]],
])("%s", (_, trip, echoes, expected) => {
	play(60, trip, echoes);
	expect([RoundTrip.time, RoundTrip.isDead]).toEqual(expected);
});

test("a line is dead after 15 seconds of silence in sight, not before", () => {
	play(9, 200);
	play(14.9, 200, () => false);
	expect(RoundTrip.isDead).toBe(false);
	now += 100;
	expect(RoundTrip.isDead).toBe(true);
	RoundTrip.woke();
	expect(RoundTrip.isDead).toBe(false);
});
