import type { Scene, Scenes } from "../../../../tests/scenes/Scene";

/**
 * A scene with one part of the battle that the command `show` opens. Its picture is taken `rest` milliseconds after the
 * text `words` has appeared. Overlaps are allowed, because units pass each other and numbers fly over them.
 */
const act = (number: number, words: string, rest: number): Scene => ({
	way: [{ gm: `show ${number}` }, 0, { until: `BattleField/${words}` }],
	shows: "BattleField",
	rest,
	allows: /./,
	busy: true,
});

export const scenes: Scenes = {
	shots: act(4, "fireType 4", 450),
	states: act(103, "眩晕", 900),
	critical: act(104, "暴击", 150),
	portrait: act(105, "lie", 500),
};
