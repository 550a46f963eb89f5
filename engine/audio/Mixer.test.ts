import { afterEach, expect, test, vi } from "vitest";
import { assign } from "../assign";
import { Mixer } from "./Mixer";

const RATE = 1000;
const settle = () => new Promise((done) => setImmediate(done));
const param = () => ({
	value: 1,
	setTargetAtTime(value: number) {
		this.value = value;
	},
});

class Wired {
	gain?: { value: number };
	to?: Wired;
	connect(to: Wired) {
		this.to = to;
	}
	disconnect() {}
}

class FakeSource extends Wired {
	buffer?: { name: string };
	playbackRate = param();
	loopStart = 0;
	loopEnd = 0;
	from?: number;
	stopped = false;
	start(_when: number, from: number) {
		this.from = from;
	}
	stop() {
		this.stopped = true;
	}
}

/**
 * Each file contains its own path. Except for "broken", it decodes to ten seconds of sound that begin with 25 ms of
 * silence.
 */
function setUp() {
	const sources: FakeSource[] = [];
	const node = () => Object.assign(new Wired(), { context, gain: param(), threshold: param(), knee: param() });
	const context: Record<string, unknown> & { currentTime: number; onstatechange(): void } = {
		state: "suspended",
		currentTime: 0,
		onstatechange() {},
		async resume() {
			await null;
			context.state = "running";
			context.onstatechange();
		},
		createGain: node,
		createDynamicsCompressor: node,
		createBufferSource: () => sources[sources.push(new FakeSource()) - 1],
		async decodeAudioData(file: ArrayBuffer) {
			const name = new TextDecoder().decode(file);
			if (name === "broken") throw new Error("not audio");
			const samples = new Float32Array(10 * RATE).fill(0.5, 25);
			const shape = { sampleRate: RATE, length: samples.length, duration: 10, numberOfChannels: 1 };
			return { name, ...shape, getChannelData: () => samples };
		},
	};
	const load = vi.fn(async (path: string) => new TextEncoder().encode(path).buffer);
	const audio = new Mixer({ open: () => context as unknown as AudioContext, load });
	const live = () => sources.filter((source) => !source.stopped);
	async function after(seconds = 0) {
		await settle();
		context.currentTime += seconds;
		return live().map((source) => source.buffer?.name);
	}
	return { audio, load, live, after };
}

async function touched() {
	const rig = setUp();
	rig.audio.unlock();
	await settle();
	return rig;
}

afterEach(() => vi.restoreAllMocks());

test("the first touch starts the music and the effect that were requested last before it", async () => {
	const { audio, after } = setUp();
	for (const path of ["loading", "town"]) audio.music.play(path);
	for (const path of ["page", "main"]) audio.effects.play(path);
	expect(await after()).toEqual([]);
	audio.unlock();
	expect((await after()).sort()).toEqual(["main", "town"]);
});

test("a track that loads slowly doesn't replace a later one, and playing the current one again doesn't restart it", async () => {
	const { audio, after, load } = await touched();
	let arrive = (_: ArrayBuffer) => {};
	load.mockReturnValueOnce(new Promise((done) => (arrive = done)));
	audio.music.play("slow");
	audio.music.play("town");
	await after();
	arrive(new TextEncoder().encode("slow").buffer);
	audio.music.play("town");
	expect(await after()).toEqual(["town"]);
	expect(load).toHaveBeenCalledTimes(2);
});

test.each([
	["the whole file", "town", [0, 10], 3],
	["the loop that the file names", "ID3 LOOP\u00000.5+8", [0.5, 8.5], 5.5],
	["the whole file if the named loop doesn't fit", "ID3 LOOP\u00000.5+80", [0, 10], 3],
])("music repeats %s, and after a pause continues where it was", async (_, path, round, place) => {
	const { audio, after, live } = await touched();
	audio.music.play(path);
	await after(13);
	audio.music.pause();
	expect(await after(60)).toEqual([]);
	audio.music.resume();
	expect(live()).toMatchObject([{ loopStart: round[0], loopEnd: round[1], from: place }]);
});

test("a channel's volume changes the sounds that it is playing, but no other channel", async () => {
	const { audio, after, live } = await touched();
	audio.voices.volume = 0.25;
	audio.music.play("town");
	audio.effects.play("hit");
	audio.voices.play("line");
	await after();
	audio.music.volume = 0;
	const loudness = (node?: Wired): number => (node ? (node.gain?.value ?? 1) * loudness(node.to) : 1);
	const volumes = Object.fromEntries(live().map((source) => [source.buffer?.name, loudness(source)]));
	expect([volumes.town, volumes.line / volumes.hit]).toEqual([0, 0.25]);
});

test("sound plays only while the player has it switched on and the page is visible", async () => {
	const { audio, after } = await touched();
	audio.music.play("town");
	audio.effects.play("voice");
	await after();
	for (const [enabled, hidden] of [
		[true, true],
		[false, true],
		[false, false],
	]) {
		assign(audio, { enabled, hidden });
		audio.effects.play("click");
		expect(await after()).toEqual([]);
	}
	audio.enabled = true;
	expect(await after()).toEqual(["town"]);
});

test("stopping all effects also stops those that are loading, but not later ones, and can be undone", async () => {
	const { audio, after, live } = await touched();
	audio.effects.play("long", { rate: 2 });
	await after(1);
	audio.effects.play("loading");
	audio.effects.stopAll();
	audio.effects.play("voice");
	expect(await after()).toEqual(["voice"]);
	audio.effects.resumeAll();
	expect(await after()).toEqual(["voice", "long", "loading"]);
	expect(live().map((source) => source.from)).toEqual([0.025, 2.025, 0.025]);
});

test.each([
	["at the same moment play once", 0, false, 1],
	["in a row play at most three at once", 0.1, false, 3],
	["with restart cut each other off", 0.1, true, 1],
])("nine hits %s", async (_, gap, restart, sounding) => {
	const { audio, after, load } = await touched();
	for (let hit = 0; hit < 9; hit++) {
		audio.effects.play("hit", { restart });
		await after(gap);
	}
	expect(await after()).toHaveLength(sounding);
	expect(load).toHaveBeenCalledTimes(1);
});

test("a broken or missing sound is reported once, and a failed load is retried by the next call", async () => {
	const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
	const { audio, after, load } = await touched();
	load.mockRejectedValueOnce(new Error("offline")).mockRejectedValueOnce(new Error("offline"));
	const playAll = () => {
		audio.music.play("town");
		audio.effects.play("click");
		audio.effects.play("broken");
		return after();
	};
	expect(await playAll()).toEqual([]);
	expect((await playAll()).sort()).toEqual(["click", "town"]);
	expect(warn).toHaveBeenCalledTimes(3);
});
