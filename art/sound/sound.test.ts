import { expect, test } from "vitest";
import table from "../../assets/paths.json";
import scenes from "../../catalogue/scenes.json";
import { closeLoop, statedLoop } from "../../engine/audio/samples";
import { launchChromium } from "../../tools/chromium";
import { renderJingle } from "./Jingle";
import { loopingMp3 } from "./mp3";
import { chordOf, pitchOf, stepsOf } from "./notation";
import { barsOf, renderSong } from "./Song";
import { jingles, songs, soundRecipes } from "./soundRecipes";
import { RATE } from "./synth";

const peak = (sound: Float32Array) => sound.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);
/** The share of samples that the limiter distorts. A large share is audible. */
const shareSqueezed = (sound: Float32Array) => sound.filter((sample) => Math.abs(sample) > 0.6).length / sound.length;

test("every sound and track that the resource table and the scenes name has a recipe", () => {
	const idsOf = (path: string) => table.find((entry) => entry.path === path)?.ids ?? ["no such entry"];
	const wanted = [
		...idsOf("sound/<folder>/<name>").map((name) => `sound/ui/${name}`),
		...idsOf("sound/<folder>/<skill sound id>").map((id) => `sound/skill/${id}`),
		...idsOf("sound/<folder>/<hero body><kind>").map((kind) => `sound/hero/105004${kind}`),
		...[...idsOf("sound/bgm/<name>"), ...scenes.map((scene) => scene.music)].map((name) => `sound/bgm/${name}`),
	];
	expect(soundRecipes().map(({ path }) => path)).toEqual(expect.arrayContaining(wanted));
});

test.each(Object.entries(songs))("%s: the melody fits its chords, and the mix does not distort", (_, song) => {
	for (const [{ chords, melody }] of song().sections) {
		expect(barsOf(melody)).toBe(barsOf(chords));
		const clashes = stepsOf(chords).filter(({ sign, at }) => {
			const note = stepsOf(melody).find((note) => note.at === at);
			return note && !chordOf(sign).tones.some((tone) => (pitchOf(note.sign) - tone) % 12 === 0);
		});
		expect(clashes.filter(({ sign }) => !sign.endsWith("sus"))).toEqual([]);
	}
	const round = renderSong(song());
	expect(peak(round)).toBeGreaterThan(0.2);
	expect(shareSqueezed(round)).toBeLessThan(0.001);
});

test("short sounds start and end in silence and do not distort", () => {
	const faulty = jingles().filter(([path, jingle]) => {
		if (path.startsWith("sound/hero/") && !path.startsWith("sound/hero/1050")) return false;
		const sound = renderJingle(jingle);
		const edge = Math.max(Math.abs(sound[0]), Math.abs(sound[sound.length - 1]));
		return !(peak(sound) > 0.1 && edge < 0.01 && shareSqueezed(sound) < 0.005);
	});
	expect(faulty.map(([path]) => path)).toEqual([]);
});

test.each([44_100, 48_000])("the town's music, decoded by a browser at %i Hz, repeats without a seam", async (rate) => {
	const round = renderSong(songs.town());
	const file = new Uint8Array(await loopingMp3(round));
	expect(file.length).toBeLessThan(370_000);

	const browser = await launchChromium();
	const decoded = await (await browser.newPage())
		.evaluate(
			async ({ file, rate }) =>
				(await new OfflineAudioContext(1, 1, rate).decodeAudioData(file.buffer)).getChannelData(0),
			{ file, rate },
		)
		.finally(() => browser.close());
	const buffer = { sampleRate: rate, length: decoded.length, numberOfChannels: 1, getChannelData: () => decoded };
	const { loop } = closeLoop(buffer as unknown as AudioBuffer, statedLoop(file.buffer));
	expect(loop.length).toBeCloseTo(round.length / RATE, 6);

	// When the loop jumps back to its start, the sound must continue as it would without the jump, except for the
	// encoder's noise.
	const [start, end] = [loop.start, loop.start + loop.length].map((seconds) => Math.round(seconds * rate));
	const afterJump = decoded.subarray(start, start + rate / 10);
	expect(peak(afterJump.map((sample, at) => sample - decoded[end + at]))).toBeLessThan(peak(afterJump) / 5);
	expect(decoded[end - 1]).toBeCloseTo(decoded[start - 1], 5);
});
