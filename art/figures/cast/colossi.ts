/*
 * Draws the largest foes as layered SVG pieces in a table keyed by hero id, with two small helpers
 * for gear wheels and warning stripes. Lists go from back to front, so roots of horns, crystals
 * and limbs are placed before the piece that should cover them. The eyes and brows come from the
 * menace call, made at load time. The mouth comes either from its jaws setting or from shapes in
 * the body list, never both, so a boss with a hand-drawn mouth should not be given jaws as well.
 * Body art is centred on x 50 and held art on x 0.
 */
import { circle, group, linear, path, radial, stroke, times, turned } from "../../svg";
import { AZURE, EMBER, FOREST, IVORY, JADE, NAVY, SCARLET, SKY, SNOW, SUN, VIOLET, WINE } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { torso } from "../doll/dress";
import { crown } from "../doll/hats";
import { hand, hilt, orb, paw, staff, sword } from "../doll/held";
import { crystal, glowing, limb, menace, rivets, spike, spikedPauldrons, talons, teeth } from "../doll/monsters";
import { bolt, box, heart, mirrored, oval, puffy } from "../doll/outlines";
import {
	aura,
	BONE,
	ball,
	chip,
	type Dye,
	dotted,
	GOLD,
	gloss,
	INK,
	jewel,
	LACE,
	LEAF,
	leaf,
	line,
	moulded,
	paired,
	put,
	RUBY,
	raised,
	STEEL,
	seam,
	shade,
	TAN,
	type Tones,
	tube,
	twinned,
	WOOD,
} from "../doll/vinyl";

/**
 * The nine palettes here run light, middle, dark, and code picks tones by index. Some places also
 * append two hex digits to a tone for transparency, so entries need the full six-digit form.
 */
const GRANITE: Tones = ["#e8dcd0", "#a89898", "#5c5070"];
/**
 * Darker than the granite above, tone for tone, which keeps the giant's chest and jaw apart from
 * his head and shoulders. Its last tone also fills his eye hollows.
 */
const FLINT: Tones = ["#9c90b0", "#685c84", "#342c50"];
const STORM: Tones = ["#b8c0e8", "#7078b0", "#383868"];
const GALE: Tones = ["#f0ffff", "#a0e0e8", "#5088b8"];
const BRASS: Tones = ["#ffe0a0", "#d89040", "#84441c"];
const IRON: Tones = ["#a8b4d8", "#5c6894", "#2c3058"];
const ALIEN: Tones = ["#d8ffa0", "#88d860", "#388858"];
const JELLY: Tones = ["#ffc0d8", "#ff6098", "#b82068"];
const BARK: Tones = ["#c89868", "#8c5c3c", "#482828"];

/**
 * Each tooth is drawn straight above the centre and then turned by its share of the circle. With
 * radius 32, 12 teeth and centre (50, 28), the step is 30 degrees and a tooth runs from y -11.68
 * to 1.12. The disc begins at -4 and is drawn afterwards, so it covers the roots; put it first and
 * the teeth would lie on top of the wheel.
 */
const cog = (x: number, y: number, radius: number, count: number, dye: Dye) =>
	times(count, (i) =>
		turned(
			(i * 360) / count,
			x,
			y,
			chip(box(x - radius * 0.15, y - radius * 1.24, radius * 0.3, radius * 0.4, 0.8), dye),
		),
	) + moulded(oval(x, y, radius), dye, 2, seam(oval(x, y, radius * 0.76), 0.9), circle(x, y, radius * 0.3, INK));

/**
 * The 14 slashes start at x 8 and step by 6.4, the last ending at 93.8. They rise from 1.8 below
 * the given y to 1.8 above it, inside a band that reaches 2.5 either way. The band spans 0 to 100
 * whatever wears it, so hand it to a shape as a detail instead of drawing it alone.
 */
const hazard = (y: number) =>
	line(`M0 ${y}H100`, GOLD[1], 5) +
	line(
		times(14, (i) => `M${8 + i * 6.4} ${y + 1.8}l2.6 -3.6`),
		INK,
		2,
	);

/** Bosses such as the stone giant, the lord of storms and the ancient tree. */
export const colossi: Dolls = {
	// The stone giant.
	602004: {
		// Crystals come before the rock they grow from, so their lower ends are buried. The mouth
		// is a glowing panel with the jaw laid over its lower part, and the tusks go between the
		// two. The four upper teeth start at 37.4, 44, 50.6 and 57.2 and are 5.4 wide, so the row
		// ends at 62.6 and is centred on 50.
		body: () => [
			moulded(
				mirrored("M50 30L78 36L86 68L80 97"),
				FLINT,
				4,
				aura(50, 80, 30, SUN[1]),
				paired(glowing("M74 56L80 66L76 80L80 90", SUN)),
			),
			paired(
				crystal(82, 28, 38, 6, SUN),
				crystal(88, 32, 21, 26, SUN),
				raised(
					"M72 32L82 22L96 29L99 50L90 62L75 56Z",
					GRANITE,
					3,
					path("M82 22L96 29L99 50L85 41Z", "#ffffff50"),
					path("M85 41L99 50L90 62L75 56Z", "#28104c38"),
					glowing("M94 34L89 42L92 50", SUN, 0.7),
					chip("M70 20H98V30L92 33L88 29L84 35L80 30L72 36Z", LEAF),
				),
				raised("M58 73L71 68L76 78L70 89L59 87Z", GRANITE, 2),
			),
			aura(50, 82, 15, SUN[1]),
			crystal(50, 72, 19, 180, SUN),
			paired(crystal(62, 11, 15, 22, SUN)),
			crystal(50, 8, 25, 0, SUN),
			raised(
				"M31 14L40 4L52 7L65 4L72 18L70 54H30L27 26Z",
				GRANITE,
				3,
				path("M52 7L65 4L72 18L58 18Z", "#ffffff60"),
				path("M31 14L40 4L42 20L27 26Z", "#28104c24"),
				glowing("M52 7L48 14L52 19L50 26", SUN, 0.8),
			),
			paired(path("M53 34L69 28L67 41L55 42Z", FLINT[2])),
			path("M31 45H69V60H31Z", linear([FLINT[2], EMBER[2], EMBER[0]])),
			times(4, (i) => chip(`M${37.4 + i * 6.6} 44.6h5.4l-2.7 6.4Z`, BONE)),
			paired(crystal(64, 58, 16, 8, IVORY)),
			raised(
				"M25 50L32 57H44L47 54L51 57H68L75 50L73 65L60 72H40L27 65Z",
				FLINT,
				2.6,
				path("M25 50L32 57H68L75 50L70 61H30Z", "#ffffff38"),
				seam("M58 57L55 63L58 71"),
			),
		],
		top: -16,
		chin: [50, 73],
		face: menace({ iris: SUN, eyes: "lights", size: 1.05, lid: 2, brow: ["ridge", FLINT], shift: [0, -3] }),
		grip: [-68, 22, 24],
		// The fist is drawn as plain stone instead of using the hand helper, and it comes last so
		// that it wraps the shaft.
		held: () => [
			staff(WOOD, 40, 8),
			raised(
				"M-28 -60L-18 -68H20L28 -60V-38L20 -31H-18L-28 -38Z",
				FLINT,
				4,
				glowing("M-10 -56H10L0 -42Z", SUN, 1.8),
				line("M-19 -68V-31M20 -68V-31", GOLD[1], 4),
			),
			raised("M-13 -9L4 -13L15 -4L26 20L12 26L-12 11Z", GRANITE, 3, seam("M-13 -2H-2M-12 5H-2", 1.2)),
		],
	},
	// The lord of storms.
	602005: {
		// This bolt peeks out from behind the shoulders. The body in front of it is a funnel of
		// five rings, built from the bottom up: the first is centred at (53, 91) with half-width
		// 12, the last at (50, 61.4) with 36. They rise by 7.4 but are 12.8 tall, so each covers
		// part of the one below and no gaps show.
		behind: () => [chip(bolt(89, 54, 15), GOLD)],
		body: () => [
			times(5, (i) =>
				raised(
					oval(50 + [3, -2, 3, -1, 0][i], 91 - i * 7.4, 12 + i * 6, 6.4),
					i % 2 ? GALE : STORM,
					2,
					gloss(`M52 ${94 - i * 7.4}q${6 + i * 3} 0 ${9 + i * 4} -3`),
				),
			),
			raised(puffy(50, 24, 41, 21, 11, 6), STORM, 4, paired(glowing("M92 14L83 22L88 26L80 38", GOLD, 0.9))),
			paired(put(70, -1, 1, 14, aura(0, 0, 15, GOLD[1]), chip(bolt(0, 0, 17), GOLD))),
			spikedPauldrons(NAVY, GOLD, GOLD),
			raised(mirrored("M50 14C64 14 72 20 72 34C78 42 76 60 50 62"), GALE, 3),
			raised(puffy(50, 18, 22, 6, 9, 3.6), SNOW, 2.4),
			put(50, 16, 1.4, 0, crown(AZURE)),
			paired(limb("M65 49C78 58 92 48 86 40C82 36 77 40 81 43", SNOW, 8, 1.6)),
			raised(puffy(50, 64, 12, 3, 8, 2.4), SNOW, 1.6),
			limb("M50 66C56 72 44 74 50 82", SNOW, 11),
		],
		top: -16,
		face: menace({ iris: GOLD, eyes: "plain", lid: 1.8, brow: ["bushy", shade(NAVY)], jaws: 12, throat: NAVY[2] }),
		grip: [-66, 36, 20],
		// The canopy is drawn over the pole, leaving only the tip and handle in view. Its hem has
		// points at multiples of 16 from -32 to 32, and the two pale panels start and end on those
		// points; change the scallops and the panels have to follow.
		held: () => [
			tube("M0 -82V16Q0 26 -10 22", GOLD, 4),
			moulded(
				"M-32 -48C-30 -84 30 -84 32 -48Q24 -56 16 -47Q8 -56 0 -47Q-8 -56 -16 -47Q-24 -56 -32 -48Z",
				SCARLET,
				3,
				path("M0 -76Q-14 -66 -16 -46H0ZM0 -76Q30 -72 33 -46H16Q14 -66 0 -76Z", LACE[1]),
			),
			chip(bolt(0, -88, 11), GOLD),
			hand(STORM, GALE, GOLD),
		],
	},
	// The machine made of gears, with a heart in its chest.
	602011: {
		// The order is smoke, pipe, then rim, because the rim spans y -2 to 3 and hides the pipe's
		// open end at 2.
		behind: () => [
			cog(86, 56, 10, 8, STEEL),
			chip(puffy(88, -9, 6, 4, 7, 3), SNOW),
			tube("M74 34Q87 30 87 16V2", IRON, 7),
			chip(box(81, -2, 12, 5, 1.6), BRASS),
		],
		// The iron dial has radius 24 inside a wheel of 32, and the rivets run at 28.4 so that
		// they sit on the brass between them. A small ball covers the point where the two clock
		// hands meet. The two rows of teeth have opposite signs for their length, so they point
		// towards each other. In the chest, the dark hole and its glow come before the heart,
		// which stays crisp on top.
		body: () => [
			cog(22, 4, 10, 8, STEEL),
			torso(IRON, "broad", paired(rivets("M66 76V96"))),
			spikedPauldrons(BRASS, IRON, STEEL),
			cog(50, 28, 32, 12, BRASS),
			rivets(oval(50, 28, 28.4), 7.4),
			raised(
				oval(50, 31, 24),
				IRON,
				3,
				paired(path("M52 28L70 22L69 37L54 38Z", INK)),
				line("M50 8v4M40 10l1.6 3.6M60 10l-1.6 3.6", BONE[0], 1),
			),
			line("M50 20L57 13M50 20L46 15", GOLD[1], 1.4),
			ball(50, 20, 2, GOLD),
			raised(
				mirrored("M50 42L70 40L66 58L50 63"),
				STEEL,
				2,
				path(mirrored("M50 45L66 44L63 55L50 58"), linear(EMBER)),
				teeth(38, 62, 44, 5, 7),
				teeth(41, 59, 56, 4, -6, 2),
			),
			raised(oval(50, 79, 11.4), BRASS, 1.6),
			circle(50, 79, 8.6, INK),
			aura(50, 79, 15, RUBY[1]),
			chip(heart(50, 79, 6.4), RUBY),
		],
		top: -13,
		chin: [50, 68],
		face: menace({ iris: SKY, eyes: "lights", brow: ["ridge", BRASS], shift: [0, -7] }),
		// The notch in the spanner is 14 wide and 20 deep, and the spark is drawn within it,
		// between the prongs.
		held: () => [
			tube("M0 20V-50", STEEL, 9),
			moulded("M-7 -84V-64H7V-84C28 -76 24 -46 0 -44C-24 -46 -28 -76 -7 -84Z", STEEL, 3),
			glowing("M-6 -76L-1 -82L1 -72L6 -78", SKY, 1.6),
			hand(IRON, BRASS, STEEL),
		],
	},
	// The alien in a flying saucer.
	602013: {
		// The dome outline appears twice and both copies must match: a dark one behind the head,
		// and a nearly clear one (alpha 20 hex, about 13 percent) in front, so the alien looks
		// enclosed in glass. The hull follows and hides the dome's open foot. The lamps follow the
		// hull's curve: the middle one is at (50, 68.6), and the outer ones, at x 20 and 80, are
		// raised to 64.2. The notes are joined by hand because a plain map leaves an array.
		body: () => [
			path("M36 72H64L78 97H22Z", linear([`${JADE[0]}f0`, `${JADE[1]}70`])),
			paired(
				tube("M68 4L78 -9", STEEL, 1.6),
				aura(79, -11, 8, RUBY[1]),
				ball(79, -11, 3.4, RUBY),
				spike(88, 60, 17, 24, RUBY),
			),
			path(mirrored("M50 -8C80 -8 86 28 80 60"), `${NAVY[2]}b0`),
			raised(mirrored("M50 14L74 20Q76 42 64 53Q58 60 50 61"), ALIEN, 3),
			raised(
				puffy(50, 13, 22, 11, 11, 3),
				JELLY,
				2.4,
				paired(line("M50 0V25M55 6q6 -2 6 4t7 3M55 16q4 -4 7 2q3 3 6 1", JELLY[2], 0.8)),
			),
			path(mirrored("M50 -8C80 -8 86 28 80 60"), "#c4ecff20", stroke("#e0f8ffd0", 1.1)),
			gloss("M62 -2Q73 4 76 18", 2.2),
			moulded(oval(50, 73, 27, 8), IRON, 2),
			raised(mirrored("M50 59Q70 59 81 54Q94 58 98 65Q84 77 50 77"), STEEL, 3, line("M2 66Q50 86 98 66", VIOLET[1], 5)),
			times(5, (i) => jewel(20 + i * 15, 68.6 - (i - 2) ** 2 * 1.1, 2.4, i % 2 ? JADE : RUBY)),
			[
				[76, 40, 14],
				[73, 49, -10],
			]
				.map(([x, y, lean]) =>
					put(x, y, 1, lean, chip(box(-4, -5, 8, 10, 0.6), GOLD), line("M-2 -2h4M-2 1h3", RUBY[2], 0.7)),
				)
				.join(""),
		],
		top: -14,
		face: menace({ iris: VIOLET, size: 1.15, apart: 11, brow: ["ridge", shade(ALIEN)], jaws: 9, shift: [0, -1] }),
		// The two rings narrow towards the muzzle: half-width 12 at -44, then 9 at -52, with the
		// glowing tip beyond them at -64.
		held: () => [
			tube("M0 10V-58", STEEL, 5),
			moulded(oval(0, -24, 12, 17), RUBY, 3, gloss("M4 -34Q8 -28 7 -20", 2)),
			times(2, (i) => chip(oval(0, -44 - i * 8, 12 - i * 3, 3), GOLD)),
			orb(-64, 7, JADE[1]),
			hand(STEEL, ALIEN, VIOLET),
		],
	},
	// The giant jelly.
	602202: {
		// The swallowed sword, bone and jewel sit in one group at 60 percent opacity, so they fade
		// together as if seen through the jelly. The cones follow the dripping cream, and the top
		// swirl then covers the middle. The cherry is drawn over its stalk: the stalk starts at -6
		// and the cherry reaches -8, so the join is hidden. The face is shifted 4 down to clear
		// the cream.
		body: () => [
			moulded(
				mirrored("M50 14Q70 12 76 22Q80 30 80 42Q92 46 91 62Q90 72 85 78L84 97"),
				JELLY,
				5,
				aura(50, 72, 34, SUN[0]),
				paired(line("M66 20Q71 32 71 44M80 50Q83 64 77 90", "#ffffff50", 3), seam("M80 42Q74 46 68 46", 0.9)),
				group(
					{ opacity: 0.6 },
					put(68, 84, 0.3, 34, sword(80, 9), hilt(RUBY)),
					put(34, 76, 1, -20, tube("M-6 0H6", BONE, 3), twinned(ball(7, -1.6, 2.2, BONE), ball(7, 1.6, 2.2, BONE))),
					jewel(51, 84, 3, GOLD),
				),
				dotted("M22 56L26 64L20 70M76 58L58 72", "#ffffff90", 2.4, 9),
			),
			raised(
				"M25 24Q24 12 38 11H62Q76 12 75 24Q72 30 69 24Q66 20 62 24Q58 27 55 22Q50 19 46 23Q42 27 38 22Q34 20 32 26Q27 32 25 24Z",
				LACE,
				2,
			),
			paired(
				put(
					68,
					14,
					1,
					34,
					moulded("M-6 0L0 -26L6 0Z", TAN, 1.6, seam("M-6 -2L4 -10M-5 -9L3 -16M6 -2L-4 -10M5 -9L-3 -16")),
				),
			),
			raised(puffy(50, 9, 11, 4, 8, 2.4), LACE, 2),
			line("M50 -6Q51 -14 58 -16", LEAF[2], 1.3),
			ball(50, -1, 7, RUBY),
			gloss("M84 52Q87 56 87 62", 2),
		],
		top: -15,
		face: menace({ iris: GOLD, eyes: "plain", size: 1.1, apart: 12, brow: ["ridge", WINE], jaws: 19, shift: [0, 4] }),
		// The bowl reaches down to -44 and the handle up to -50, so the overlap hides the joint.
		held: () => [
			tube("M0 20V-50", STEEL, 6),
			moulded(
				oval(0, -66, 16, 22),
				STEEL,
				3,
				chip(oval(0, -66, 11, 16), shade(STEEL)),
				gloss("M4 -78Q8 -72 7 -64", 2.4),
			),
			paw(JELLY),
		],
	},
	// The robot that is out of control.
	602205: {
		// The missiles start at -12, just inside the launcher's top edge at -13, and are drawn
		// first so that the box covers their tails. On the belly, the arc has radius 4.6 and ends
		// 3.4 either side of the middle, which puts its centre near y 81.1, matching the iron disc
		// at 81; the gap at the top holds the upright stroke. The crest halves meet at x 50, where
		// the jewel covers the join.
		body: () => [
			torso(IRON, "broad"),
			paired(
				tube("M70 62L84 46", IRON, 8),
				put(
					85,
					32,
					1,
					10,
					spike(-5, -12, 15, 0, RUBY),
					spike(5, -12, 15, 0, RUBY),
					raised(
						box(-11, -13, 22, 30, 3),
						SUN,
						2.4,
						rivets("M-7 -9H8"),
						chip(box(-7, -3, 14, 14, 2), IRON),
						glowing("M-4 1h8M-4 7h8", EMBER),
					),
				),
			),
			raised(mirrored("M50 60L76 60L82 72L68 82L66 97"), SUN, 3, hazard(66)),
			raised(oval(50, 81, 8), IRON, 1.6),
			glowing("M46.6 78A4.6 4.6 0 1 0 53.4 78M50 75.6V81", RUBY),
			aura(50, 0, 18, RUBY[1]),
			moulded("M42 10V0Q50 -12 58 0V10Z", RUBY, 2, gloss("M52 -3Q55 0 55 4")),
			raised(
				mirrored("M50 9L66 9L74 19L74 48L65 60L50 60"),
				SUN,
				3,
				chip(mirrored("M50 30L71 24L70 42L50 43"), [IRON[2], INK, INK]),
				seam("M68 12L63 18L66 22"),
			),
			paired(raised("M50 26L52 19L76 -12L66 18Z", STEEL, 1.4)),
			jewel(50, 22, 2.8, RUBY),
			raised(
				mirrored("M50 46L70 43L72 52L63 64L50 64"),
				STEEL,
				2,
				path(mirrored("M50 49L66 47L62 59L50 60"), INK),
				teeth(38, 62, 48, 5, 6),
				teeth(41, 59, 60, 4, -6),
			),
		],
		top: -12,
		face: menace({ iris: RUBY, eyes: "lights", brow: ["ridge", IRON], shift: [0, -3] }),
		grip: [-64, 26, 34],
		// The paw comes first here, so the yellow housing lies over it and the drill seems fixed
		// to the arm.
		held: () => [
			paw(IRON),
			moulded("M-17 -16L0 -78L17 -16Z", STEEL, 3, seam("M-17 -20L14 -32M-13 -34L10 -45M-9 -48L6 -57", 2)),
			raised(box(-20, -18, 40, 20, 5), SUN, 3, rivets("M-14 -8H16", 7)),
		],
	},
	// The ancient tree.
	602208: {
		// Dark foliage goes behind the boughs, and the trunk then hides where they join. The five
		// leaves on each side step outwards by 8 and down by 3, with odd ones dropped a further 6:
		// (55, -2), (63, 7), and so on to (87, 10), which keeps the row ragged. The leafy beard is
		// laid over the lower edge of the glowing mouth, and the nose is last so that it overlaps
		// both eyes and mouth.
		body: () => [
			raised(puffy(50, 12, 42, 21, 13, 5), shade(FOREST), 4),
			paired(
				limb("M62 36C80 34 88 24 88 8", BARK, 12, 2),
				limb("M68 66C86 66 94 58 95 42", BARK, 13),
				limb("M86 62C82 56 83 52 85 46", BARK, 5),
				limb("M92 56C95 55 97 53 98 50", BARK, 3),
			),
			moulded(
				mirrored("M50 12L72 12Q75 40 74 62Q74 78 86 84L84 97"),
				BARK,
				4,
				paired(seam("M70 22Q73 40 70 58T77 90M62 72Q60 82 66 94", 0.9)),
				aura(50, 84, 14, GOLD[1]),
				glowing("M50 85q-3 -2 0 -4c6 0 6 8 0 8c-9 0 -9 -13 0 -13", GOLD, 0.8),
			),
			paired(limb("M64 70C72 74 70 84 80 86", WOOD, 7), raised(puffy(80, 10, 12, 8, 8, 3.4), FOREST, 2.4)),
			raised(puffy(50, 0, 24, 11, 11, 4), FOREST, 3),
			paired(
				times(5, (i) => leaf(55 + i * 8, -2 + i * 3 + (i % 2) * 6, 10, 30 + i * 22)),
				ball(78, 18, 2.8, GOLD),
			),
			raised(
				mirrored("M50 -6L55 10L64 0L65 14L75 8L73 26Q60 20 50 30"),
				WOOD,
				2,
				paired(seam("M55 12L54 22M65 15L64 21")),
			),
			jewel(50, 19, 3, JADE),
			paired(path("M53 37L69 31Q70 45 61 45Q53 44 53 37Z", "#301820")),
			path(
				"M31 48L37 51L41 48L45 53L50 49L55 53L59 48L63 51L69 48L66 63L61 59L57 66L50 61L43 66L39 59L34 63Z",
				radial([GOLD[0], [0.45, EMBER[2]], "#301820"]),
				stroke("#301820", 1.2),
			),
			raised("M32 64L39 63L43 69L50 65L57 69L61 63L68 64L64 74L60 71L56 79L50 73L45 78L41 72L36 75Z", LEAF, 1.6),
			raised("M48 35H52L54 46Q50 48 46 46Z", WOOD, 1.2),
		],
		top: -15,
		chin: [50, 74],
		face: menace({ iris: GOLD, eyes: "lights", lid: 2, brow: ["bushy", LEAF] }),
		grip: [-66, 26, 22],
		// The thorns come before the club so that the wood covers their roots. The club's path
		// starts at the hand, so its width grows from 8 there to 26 at the far end; reversing the
		// path would put the thick end in the fist.
		held: () => [
			spike(-10, -50, 15, -70),
			spike(10, -42, 15, 80),
			spike(-7, -30, 12, -80),
			limb("M0 18C2 -10 -4 -30 0 -56", WOOD, 8, 26, seam("M-4 -20Q-7 -40 -4 -60M5 -36V-62", 1.2)),
			leaf(2, -66, 20, 30),
			talons(BARK, WOOD),
		],
	},
};
