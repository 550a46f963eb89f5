// Pictures of fire, ice, water and the like, for the effects of battles. Most have a halo in their colour, so that they
// stand out from the map.
import { darker, lighter } from "../colour";
import type { Svg } from "../Recipe";
import { faded } from "../scenery/parts/light";
import { circle, clipped, ellipse, group, linear, path, radial, starPath, stroke, times, turned } from "../svg";
import { piece } from "./pieces";

/** Width and colour of the lines around a shape, from the outermost one inwards. */
const haloOf = (colour: string) =>
	[
		[10, faded(colour, 0.3)],
		[7, faded(colour, 0.5)],
		[3.4, darker(colour, 0.12)],
	] as const;

/** A filled shape with a halo. `marks` are clipped to its outline. */
const solid = (outline: string, colour: string, ...marks: Svg[]) =>
	haloOf(colour)
		.map(([width, paint]) => path(outline, "none", stroke(paint, width)))
		.join("") +
	path(outline, linear([lighter(colour, 0.45), [0.45, colour], darker(colour, 0.25)], { x1: 0.8, x2: 0.2 })) +
	clipped(path(outline, "#fff"), ...marks);

/** The bright core of a shape: its outline again, scaled around the point x, y. */
const core = (outline: string, x: number, y: number, scale: number, colour = "#fff") =>
	group({ transform: `translate(${x} ${y}) scale(${scale}) translate(${-x} ${-y})` }, path(outline, colour));

const gleam = (x: number, y: number, size: number) => turned(35, x, y, ellipse(x, y, size, size * 0.5, "#ffffffe0"));
const round = (x: number, y: number, r: number) =>
	`M${x - r} ${y}a${r} ${r} 0 1 1 ${2 * r} 0a${r} ${r} 0 1 1 ${-2 * r} 0Z`;
const shape = (name: string, size: number | [number, number], draw: () => Svg) =>
	piece("battle", name, size, draw, 1.25);

const FLAME = "M52 6Q50 34 68 46Q74 38 73 28Q96 58 88 92Q80 122 48 122Q12 120 8 84Q8 62 24 44Q24 58 32 62Q26 26 52 6Z";
export const flame = shape("flame", [96, 128], () =>
	solid(FLAME, "#ff5a1e", core(FLAME, 48, 120, 0.72, "#ffc42e"), core(FLAME, 48, 118, 0.42)),
);

const SHARD = "M32 5L58 50L46 122H18L6 50Z";
export const shard = shape("shard", [64, 128], () =>
	solid(
		SHARD,
		"#4ec0ff",
		path("M32 5L58 50L46 122H34L40 52Z", "#fff"),
		path("M32 5L40 52L34 122H28L22 52Z", "#c8f2ff"),
	),
);

const DROP = "M32 5Q38 28 54 50Q66 88 32 91Q-2 88 10 50Q26 28 32 5Z";
const dropOf = (name: string, colour: string) => shape(name, [64, 96], () => solid(DROP, colour, gleam(42, 58, 11)));
export const [drop, bloodDrop] = [dropOf("drop", "#2f9cff"), dropOf("bloodDrop", "#f0234c")];

const CROWN =
	"M30 104Q28 70 6 44Q34 48 46 68Q44 34 54 14Q72 36 80 62Q92 24 112 8Q112 44 116 66Q130 44 154 40Q132 72 130 104Q80 118 30 104Z";
export const splash = shape("splash", [160, 118], () => solid(CROWN, "#2f9cff", core(CROWN, 80, 108, 0.55, "#e8faff")));

const BLADE = "M20 8Q116 20 120 80Q116 140 20 152Q82 124 84 80Q82 36 20 8Z";
/** A crescent with its thick side to the right, like a closing bracket. */
export const gust = shape("gust", [128, 160], () =>
	solid(BLADE, "#3fe0a8", path("M40 12Q112 34 112 80Q112 126 40 148", "none", stroke("#fff", 11))),
);

/** A whirlwind, drawn as bands with gaps, so that the figures behind it stay visible. */
export const twister = shape("twister", [160, 200], () =>
	times(6, (i) => {
		const x = 80 + 10 * Math.sin(i * 1.3);
		const y = 182 - i * 31;
		const r = 15 + i * 10.5;
		const band = `M${x - r} ${y - 8}Q${x} ${y + 12} ${x + r} ${y - 10}Q${x + r * 0.8} ${y + 12} ${x} ${y + 14}Q${x - r * 0.8} ${y + 12} ${x - r} ${y - 8}Z`;
		return solid(band, "#3fe0a8", ellipse(x + r * 0.2, y + 5, r * 0.6, 4, "#fff"));
	}),
);

const ROCK = "M28 10L66 6L90 36L84 74L52 91L14 78L6 40Z";
export const rock = shape("rock", 96, () =>
	solid(
		ROCK,
		"#b9793c",
		path("M28 10L66 6L90 36L56 44L26 36Z", "#f4cf94"),
		path("M6 40L26 36L40 66L52 91L14 78Z", "#6e4018a0"),
		gleam(62, 22, 9),
	),
);

const CRAG = "M8 122L22 62L40 70L58 6L80 56L94 44L120 122Z";
export const crag = shape("crag", 128, () =>
	solid(
		CRAG,
		"#b9793c",
		path("M58 6L80 56L84 122H62ZM94 44L120 122H100Z", "#f4cf94"),
		path("M58 6L66 26L58 34L52 26Z", "#fff"),
	),
);

const SPARK = "M64 4Q70 58 124 64Q70 70 64 124Q58 70 4 64Q58 58 64 4Z";
export const spark = shape("spark", 128, () => solid(SPARK, "#ffb81e", core(SPARK, 64, 64, 0.72)));

const TALON = "M40 5Q50 90 8 155Q12 70 40 5Z";
const talonOf = (name: string, colour: string) =>
	shape(name, [56, 160], () =>
		solid(TALON, colour, core(TALON, 28, 80, 0.45), path(TALON, "none", stroke(lighter(colour, 0.6), 5))),
	);
export const [darkTalon, redTalon] = [talonOf("darkTalon", "#8a3cf0"), talonOf("redTalon", "#f0234c")];

/** A dark ball. Its bright edge makes it stand out on dark maps. */
export const voidOrb = shape(
	"voidOrb",
	128,
	() =>
		circle(64, 64, 60, "#f0dcff") +
		circle(64, 64, 55, radial(["#08031c", [0.62, "#22084e"], "#a04cff"])) +
		times(3, (i) => turned(i * 120, 64, 64, path("M64 64Q96 50 92 22Q112 62 64 64Z", "#c890ff"))) +
		circle(64, 64, 9, "#fff"),
);

const BOLT = "M44 5H78L56 96H88L50 196H74L24 314L34 222H8L36 124H10Z";
export const bolt = shape("bolt", [96, 320], () =>
	solid(BOLT, "#ffcf1e", path("M58 10L32 110H62L30 208H52L36 272", "none", stroke("#fff", 8))),
);

const PUFFS = [
	[38, 62, 26],
	[70, 40, 33],
	[108, 48, 28],
	[128, 68, 22],
	[84, 68, 25],
];
const cloudOf = (name: string, colour: string) =>
	shape(
		name,
		[160, 100],
		() =>
			haloOf(colour)
				.map(([width, paint]) => group({}, ...PUFFS.map(([x, y, r]) => circle(x, y, r + width / 2, paint))))
				.join("") +
			PUFFS.map(([x, y, r]) =>
				circle(
					x,
					y,
					r,
					radial([lighter(colour, 0.6), [0.5, colour], darker(colour, 0.3)], { cx: 0.64, cy: 0.26, r: 0.82 }),
				),
			).join("") +
			gleam(82, 22, 10),
	);
export const stormCloud = cloudOf("stormCloud", "#6c6ab8");
export const fumes = cloudOf("fumes", "#7ad030");
export const smoke = cloudOf("smoke", "#e8c9a0");

export const blister = shape("blister", 64, () =>
	solid(round(32, 32, 28), "#7ad030", circle(32, 35, 17, "#8a3cd080"), gleam(41, 19, 9)),
);

const PENTACLE = starPath(48, 50, 5, 43, 21);
export const charm = shape("charm", 96, () => solid(PENTACLE, "#d060ff", core(PENTACLE, 48, 50, 0.52)));

export const runes = shape("runes", 200, () =>
	[stroke("#d060ff60", 14), stroke("#b040f0", 9), stroke("#d880ff", 7), stroke("#fff", 2.5)]
		.map(
			(line) =>
				circle(100, 100, 92, "none", line) +
				times(2, (i) => turned(i * 45, 100, 100, path("M100 10L190 100L100 190L10 100Z", "none", line))),
		)
		.join(""),
);

const BLOOM = starPath(80, 80, 11, 76, 50);
export const fireball = shape("fireball", 160, () =>
	solid(BLOOM, "#ff5a1e", turned(16, 80, 80, core(BLOOM, 80, 80, 0.74, "#ffc42e")), core(BLOOM, 80, 80, 0.44)),
);

/** A thin line with pointed ends. */
export const cut = shape("cut", [256, 28], () =>
	solid("M5 14Q128 -4 251 14Q128 32 5 14Z", "#ffe9b0", ellipse(128, 14, 110, 5, "#fff")),
);

/** An upper jaw. */
export const fangs = shape(
	"fangs",
	[160, 84],
	() =>
		solid(
			"M14 30L30 79L46 26L58 50L70 24H90L102 50L114 26L130 79L146 30Q80 4 14 30Z",
			"#f4f0e4",
			path("M0 0H160V90H80Z", "#fff"),
		) + solid("M6 34Q6 6 80 5Q154 6 154 34Q80 12 6 34Z", "#f0405c"),
);

/** The part of an arrow that sticks out of its target. It points to the right and has no head. */
export const shaft = shape(
	"shaft",
	[128, 40],
	() =>
		solid("M8 17H123V23H8Z", "#c08848") +
		solid("M5 5H32L46 20L32 35H5L17 20Z", "#f0404c", path("M14 20H46", "none", stroke("#fff", 4))),
);

/** Stone around the foot and the sides of a figure, with cracks. */
export const stoneShell = shape("stoneShell", [200, 190], () =>
	solid(
		"M8 182L14 96L30 44L48 84L58 118L84 106L112 122L140 108L152 78L172 36L188 100L192 182Q100 192 8 182Z",
		"#9a9cb0",
		path("M30 44L48 84L36 128L14 96ZM172 36L188 100L164 132L152 78ZM84 106L112 122L104 150L70 144Z", "#d8dae8"),
		path(
			"M36 128L50 160L40 184M36 128L58 118M70 144L50 160M104 150L122 186M104 150L144 146L164 132M144 146L156 184",
			"none",
			stroke("#4a4c64", 3),
		),
	),
);
