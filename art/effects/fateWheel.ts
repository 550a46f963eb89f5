// The wheel on which the player chooses a camp of heroes for a summon, and lights of the summon screen.
import { steady, sway } from "../keys";
import { picture, type Recipe, type Svg } from "../Recipe";
import { loop, skeleton } from "../skeleton";
import { circle, linear, path, radial, starPath, stroke, times, turned } from "../svg";
import { glitter, sunburst } from "./parts";
import { GOLD, glow, ring } from "./pieces";

const part = (name: string, size: number | [number, number], draw: () => Svg) =>
	picture(`image/com/DrawCard/${name}`, size, draw, { sheet: "fateWheel", density: 1.5 });

const brass = () => linear(["#fff3c4", "#f0a830"]);

const wheel = () =>
	circle(250, 250, 248, brass(), stroke("#fff", 3)) +
	circle(250, 250, 232, radial(["#8a5ae8", [0.55, "#43289c"], "#241868"]), stroke("#b8590c", 3)) +
	times(12, (i) => turned(i * 30, 250, 250, path("M250 250L220 20Q250 16 280 20Z", "#ffffff12"))) +
	times(24, (i) => turned(i * 15, 250, 250, circle(250, 10, 5, i % 2 ? "#fff" : "#ff6f70"))) +
	circle(250, 250, 146, "none", stroke("#ffd86b90", 2));

const starRing = () =>
	circle(150, 150, 138, "none", { ...stroke(GOLD, 2.5), "stroke-dasharray": "1 8.03" }) +
	times(12, (i) => turned(i * 30, 150, 150, path(starPath(150, 12, 4, i % 2 ? 7 : 11, 3), "#fff3c4")));

const pointer = () => path("M24 4L44 58L24 46L4 58Z", linear(["#ff8f80", "#e8483f"]), stroke("#fff", 4));

export const fateWheel = (): Recipe[] => [
	part("wheel", 500, wheel),
	part("starRing", 300, starRing),
	part("pointer", [48, 64], pointer),
	...skeleton("uispine/iconSelectMagic", loop(2), [
		{ picture: glow, tint: GOLD, size: 190, at: [0, 7], alpha: sway(2, 0.7, 1) },
		{ picture: ring, tint: GOLD, size: 104, at: [0, 7], scale: sway(2, 1, 1.08) },
		sunburst(GOLD, 230, 2, { at: [0, 7] }),
		glitter("#fff3c4", 4, [120, 120], 2),
	]),
	...skeleton("uispine/tabSelectMagic", loop(2), [glitter("#ffffff", 3, [150, 56], 2, { size: 26 })]),
	...skeleton("uispine/fazhengMagic", loop(3), [
		{ name: "floor", scaleY: 0.2 },
		{ picture: glow, parent: "floor", tint: "#e0c0ff", size: 900, alpha: sway(3, 0.4, 0.7) },
		{
			picture: ring,
			parent: "floor",
			tint: GOLD,
			size: 860,
			n: 2,
			every: 1.5,
			scale: steady(3, 0.45, 1),
			alpha: "0 0, .6 .9, 3 0",
		},
	]),
];
