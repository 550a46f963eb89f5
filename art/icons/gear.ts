/*
 * Draws a piece of equipment as SVG. `gear` finds a model by its name and three sets of tones by
 * the quality, and the model returns its parts in a square of 100. The parts are painted in order,
 * so a model lists what lies behind first. `gear` then puts an outline around the whole shape and
 * adds the glow, the edge, the shadow and the twinkles, which depend on the quality and the stars.
 */
import { darker, lighter, qualityColours } from "../colour";
import { GOLD, jewel, line, moulded, paired, type Tones } from "../figures/doll/vinyl";
import type { Svg } from "../Recipe";
import { circle, filtered, group, outline, path, radial, starPath, tag, times, turned } from "../svg";
import { halo, twinkle } from "./parts";

// Pictures of equipment, drawn in a square of 100.

const STEEL: Tones = ["#ffffff", "#cfd8ee", "#6f7b9c"];
const WOOD: Tones = ["#e0b080", "#a8703c", "#5c361c"];
const LINEN: Tones = ["#f3e6d0", "#cdb694", "#86704e"];
const RUBY: Tones = ["#ffb0b0", "#f0304c", "#7a0f2e"];
const AQUA: Tones = ["#e0fffb", "#40e0e0", "#127a9c"];

/**
 * What a model gets to work with. `quality` decides which ornaments appear, and the three sets of
 * tones paint them. A model may ignore some of it.
 */
interface Make {
	quality: number;
	body: Tones;
	trim: Tones;
	gem: Tones;
}

const LEATHER: Tones = ["#d8a070", "#94582c", "#4c2a14"];
const BLACK_STEEL: Tones = ["#a8b0cc", "#4c5270", "#1c2038"];

/** The colours of equipment, by its quality from 0 to 5. */
const materials: [body: Tones, trim: Tones, gem: Tones][] = [
	[LINEN, WOOD, WOOD],
	[LEATHER, ["#c8ffa0", "#4fc048", "#1f5c34"], GOLD],
	[STEEL, ["#b5e4ff", "#2f6ce0", "#1c3c9c"], AQUA],
	[STEEL, ["#e6c0ff", "#8a3be0", "#481c90"], ["#ffe0f8", "#ff70d0", "#a01c80"]],
	[BLACK_STEEL, GOLD, AQUA],
	[BLACK_STEEL, ["#ffb0a0", "#ff3c50", "#8a0a28"], GOLD],
];

/**
 * Adds the parts from a given quality upwards, and otherwise gives an empty string that vanishes
 * when the pieces are joined. The parts are arguments, so they are worked out even when they are
 * then dropped.
 */
const from = (least: number, { quality }: Make, ...parts: Svg[]) => (quality >= least ? parts.join("") : "");
/**
 * A handle 7 wide around x = 50. The curve at its foot reaches 2 below `foot`, because its control
 * point lies 4 below.
 */
const shaft = (top: number, foot: number, tones: Tones) => moulded(`M46.5 ${top}h7V${foot}q-3.5 4 -7 0Z`, tones, 1.6);
/**
 * Long things are modelled upright and then turned, so they may reach outside 0 to 100. A tip at y
 * = -10 is 60 from the centre. After the turn it is about 40 to the side and 45 up, inside the
 * square.
 */
const slanted = (...parts: Svg[]) => turned(42, 50, 50, ...parts);

/**
 * Upright, because the crossed swords turn it by 38 degrees to either side. The guard and the
 * pommel follow the quality's trim, while the blade, grip and jewel keep their colours.
 */
const dragonSword = ({ trim }: Make) =>
	moulded(
		"M50 -6L60 8L57 22L61 28L57 40L60 46L56 68H44L40 46L43 40L39 28L43 22L40 8Z",
		STEEL,
		2,
		line("M50 6V66", RUBY[1], 2.6),
	) +
	shaft(70, 94, [RUBY[1], RUBY[2], RUBY[2]]) +
	paired(moulded("M50 65Q62 68 68 58Q70 76 50 77Z", trim, 1.6)) +
	circle(50, 97, 5, trim[1]) +
	jewel(50, 71, 3.4, AQUA);

/** Functions that draw equipment, by its `drawing` in the catalogue. */
const models: Record<string, ((make: Make) => Svg) | undefined> = {
	dagger: () =>
		slanted(
			moulded("M50 8L59 22V60H41V22Z", STEEL, 2, path("M50 8L59 22V60H50Z", "#6f7b9c50")),
			shaft(62, 86, WOOD),
			moulded("M35 58H65V66H35Z", WOOD, 1.6),
		),
	axe: ({ body }) =>
		slanted(
			shaft(6, 98, WOOD),
			moulded("M62 16V32H46Q34 33 27 48Q8 24 27 1Q34 15 46 16Z", body, 2.4, line("M27 48Q8 24 27 1", "#f4f8ff", 13)),
			moulded("M45 72H55V90H45Z", body, 1.6),
		),
	"bow-and-arrow": ({ body, trim, gem }) =>
		slanted(
			line("M4 56L50 74L96 56", "#fff", 1.6),
			paired(
				moulded("M50 24Q80 24 90 50L100 52Q94 62 86 58Q74 38 50 38Z", body, 2.4, line("M74 26L68 42", trim[0], 3)),
			),
			line("M50 10V92", trim[1], 3.6),
			moulded("M50 -4L59 16L50 13L41 16Z", trim, 1.4),
			paired(moulded("M50 76L58 83V96L50 90Z", gem, 1.2)),
			jewel(50, 31, 4.5, gem),
		),
	"magic-wand": ({ body, trim, gem }) =>
		slanted(
			shaft(40, 102, body),
			paired(moulded("M50 52Q76 44 73 14Q66 36 50 39Z", trim, 2)),
			moulded("M50 -6L65 17L50 40L35 17Z", gem, 2, path("M50 -6L56 17L50 40L44 17Z", "#ffffff90")),
			moulded("M43 52H57V58H43ZM44 92H56L50 108Z", trim, 1.2),
			jewel(50, 46, 3.6, body),
		),
	"trident-emblem": ({ body, trim, gem }) =>
		slanted(
			shaft(40, 104, body),
			paired(moulded("M50 52Q76 50 74 24L80 24L70 4L61 24H66Q68 40 50 42Z", body, 2)),
			moulded("M50 -10L59 14H54V44H46V14H41Z", trim, 1.6),
			moulded("M43 58H57V64H43ZM43 96H57L50 110Z", trim, 1.2),
			jewel(50, 46, 5.4, gem),
		),
	"crossed-swords": (make) => turned(-38, 50, 52, dragonSword(make)) + turned(38, 50, 52, dragonSword(make)),

	armour: (make) => {
		const { quality, body, trim, gem } = make;
		const torso = "M38 16Q50 28 62 16L74 21Q76 44 69 62L76 87Q50 96 24 87L31 62Q24 44 26 21Z";
		// Laces in the dark tone of the trim for qualities 0 and 1, and the joints of metal plates
		// from 2 upwards.
		const seams =
			quality < 2
				? line("M50 26V46M45 31L55 35M55 31L45 35M45 39L55 43M55 39L45 43", trim[2], 1.5)
				: line("M27 46Q40 56 50 48Q60 56 73 46M40 70L37 92M60 70L63 92", body[2], 1.6);
		// The arms come first so that the torso covers their inner ends, and the horns of quality
		// 3 come before the shoulder plates for the same reason. The jewel grows with the quality,
		// from size 4 at quality 2 to 7 at quality 5.
		return [
			paired(moulded("M68 19Q82 22 91 44L77 51L66 36Z", body, 2.4)),
			moulded(torso, body, 3.4, seams, from(1, make, line("M24 87Q50 96 76 87M38 16Q50 28 62 16", trim[1], 8))),
			moulded("M30 60Q50 65 70 60L71 68Q50 73 29 68Z", trim, 1.4),
			from(3, make, paired(moulded("M72 20Q82 16 86 4Q93 18 86 28Z", trim, 1.6))),
			from(
				2,
				make,
				paired(
					moulded(
						"M64 18Q88 12 94 38Q74 40 64 18Z",
						quality > 2 ? body : trim,
						2,
						line("M94 38Q74 40 64 18", trim[1], 6),
					),
				),
			),
			from(2, make, jewel(50, 38, 2 + quality, gem)),
		].join("");
	},
	gauntlet: (make) => {
		const { quality, body, trim, gem } = make;
		// The height of each fingertip. A smaller number is higher up, so the second finger is the
		// longest.
		const tips = [22, 14, 16, 26];
		// Four fingers, each 11 wide, start at x = 33, 44, 55 and 66. They end at 77, the width of
		// the palm, which is painted later and hides their lower ends.
		const finger = (i: number) => {
			const [x, y] = [33 + i * 11, tips[i]];
			return (
				from(4, make, moulded(`M${x + 1} ${y + 2}l4.5 -15l4.5 15Z`, trim, 1)) +
				moulded(
					`M${x} 50V${y + 3}a5.5 6 0 0 1 11 0V50Z`,
					body,
					1.8,
					from(2, make, line(`M${x} ${y + 11}h11`, body[2], 1.4)),
				)
			);
		};
		// The gold-like edging added from quality 3 traces the wide cuff, so the wide shape must
		// be in use by then. It starts at quality 2.
		const cuff = quality < 2 ? "M35 70H73L75 88H33Z" : "M36 68H72L84 92Q54 100 24 92Z";
		return turned(
			-12,
			50,
			50,
			times(4, finger),
			moulded("M33 42H77Q78 62 70 74H38Q26 66 15 48Q16 38 25 42L33 51Z", body, 3),
			from(1, make, moulded("M32 38Q55 32 78 40V47Q55 40 32 46Z", trim, 1.4)),
			moulded(cuff, quality < 3 ? trim : body, 2.4, from(3, make, line("M84 92Q54 100 24 92M36 68H72", trim[1], 8))),
			from(2, make, jewel(54, 56, 2 + quality, gem)),
		);
	},
	boot: (make) => {
		const { quality, body, trim, gem } = make;
		// The y of the boot's top edge by quality, so better boots are taller. The cuff and the
		// jewel are placed relative to it: at quality 2 the top is 20 and the jewel sits at 40.
		const top = [42, 28, 20, 14, 12, 12][quality];
		const leg = `M42 ${top}H76Q73 56 79 72V84H12Q8 66 28 63Q44 60 44 50Z`;
		const plates = from(
			2,
			make,
			moulded("M6 60H26Q34 70 32 86H6Z", trim, 2),
			line("M42 50Q58 56 76 50M38 60Q46 68 45 84", body[2], 1.6),
		);
		// The wing and the spur are painted before the leg, which covers the ends where they join
		// it.
		return [
			from(3, make, moulded("M70 62Q76 40 98 32Q97 44 91 48L95 50Q92 58 85 59L88 62Q80 70 70 68Z", trim, 1.8)),
			from(5, make, moulded("M16 72L1 56L26 64Z", trim, 1.2)),
			moulded(leg, body, 3.4, plates, quality < 2 ? line("M42 56L50 60M36 60L43 66", trim[2], 2) : ""),
			moulded("M10 82H80V92H60V89H52Q30 94 11 90Z", quality < 2 ? WOOD : [body[1], body[2], body[2]], 1.4),
			moulded(`M38 ${top - 3}L59 ${top - (quality > 2 ? 10 : 3)}L80 ${top - 3}L78 ${top + 10}H40Z`, trim, 1.8),
			from(2, make, jewel(60, top + 20, 1.5 + quality, gem)),
		].join("");
	},
};

/**
 * A piece of equipment in a square of `side`. With two stars it has a bright edge, and with three a golden sun behind
 * it.
 */
export function gear(
	{ drawing, quality, stars = 1 }: { drawing: string; quality: number; stars?: number },
	side: number,
): Svg {
	const model = models[drawing];
	if (!model) throw new Error(`no model of equipment is called "${drawing}"`);
	// `quality` must be a whole number from 0 to 5. Anything else finds no entry, and taking it
	// apart throws.
	const [body, trim, gem] = materials[quality];
	const [light, , dark] = qualityColours[quality];
	const inked = filtered(outline(2.4, darker(dark, 0.8)), model({ quality, body, trim, gem }));
	const edge = stars > 1 ? outline(2, stars > 2 ? "#ffe45c" : "#fff") : "";
	// A filter step without an input takes the result of the step before it. The shadow therefore
	// has to follow the edge to include it, and with one star it takes the drawing itself.
	const shadow = tag("feDropShadow", { dx: 0, dy: 2.6, stdDeviation: 1.6, "flood-color": "#0a0d2a90" });
	const sun = path(starPath(50, 50, 12, 55, 35), radial(["#fff", [0.6, "#fff0a0"], "#ffc94a"]));
	// The transforms apply from right to left: the centre goes to the origin, is scaled, and moves
	// to the middle of `side`. Dividing by 118 leaves a margin: at a side of 110 the sun's reach
	// of 55 becomes about 51. There are places for three twinkles, so `stars` must not exceed 3.
	return group(
		{ transform: `translate(${side / 2} ${side / 2}) scale(${side / 118}) translate(-50 -50)` },
		stars > 2 ? sun : quality > 2 ? halo(50, 50, 56, lighter(light, 0.4)) : "",
		filtered(edge + shadow, inked),
		times(stars > 1 ? stars : 0, (i) => twinkle([10, 92, 90][i], [14, 84, 10][i], 11)),
	);
}
