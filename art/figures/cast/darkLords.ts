/*
 * Holds the drawings of a group of bosses, keyed by numeric id, as functions that return lists of
 * SVG pieces. Bodies are laid out around the middle line x = 50 and held things around 0, 0, which
 * is why the former are doubled with paired and the latter with twinned. Within a list the order
 * is the layering, from back to front, so moving an entry changes what covers what. Most faces
 * come from menace with options; the void boss passes its own function, which picks its shapes by
 * mood.
 */
import type { Svg } from "../../Recipe";
import { circle, clipped, ellipse, linear, path, radial, times, turned } from "../../svg";
import { scales } from "../doll/beasts";
import { ASH, DUSK, EMBER, IVORY, JADE, NAVY, NIGHT, SKY, SUN, VIOLET, WINE } from "../doll/camps";
import type { Dolls, Mood } from "../doll/Doll";
import { armour, coat, torso } from "../doll/dress";
import { head, neck } from "../doll/face";
import { fringe, lock, mane } from "../doll/hair";
import { plume } from "../doll/hats";
import { hand, hilt, orb, staff } from "../doll/held";
import {
	crystal,
	glowing,
	limb,
	menace,
	ringed,
	spike,
	spikedPauldrons,
	THROAT,
	talons,
	teeth,
	tentacle,
} from "../doll/monsters";
import { box, crescent, drop, mirrored, oval, puffy, spiky, star, tapered } from "../doll/outlines";
import {
	aura,
	BONE,
	ball,
	chip,
	dotted,
	flame,
	GOLD,
	gloss,
	jewel,
	LACE,
	line,
	moulded,
	paired,
	put,
	RUBY,
	raised,
	STEEL,
	seam,
	shade,
	sparkle,
	TAN,
	type Tones,
	tube,
	twinned,
	WOOD,
} from "../doll/vinyl";

/**
 * The tones run from light through middle to dark, and the drawings below pick single colours by
 * index: 0 for highlights, 2 for outlines and hollows.
 */
const FIEND: Tones = ["#e8d8ff", "#b498e8", "#6848b0"];
const JET: Tones = ["#6c5ca0", "#382868", "#180c38"];
const HEX: Tones = ["#ffe0ff", "#f860e0", "#a020b0"];
const IMP: Tones = ["#ffb088", "#f86848", "#b82848"];
const MOON: Tones = ["#fffef0", "#fff0b0", "#d0a868"];
const GLASS: Tones = ["#ffffff", "#a8e8f8", "#6880d8"];

/** The face of the void boss: a single large eye. */
function greatEye(mood: Mood): Svg {
	// Moods with a closed or squeezed eye return early with a plain line, so no white or iris is
	// drawn. The test also narrows mood to the four keys of lid; a mood added to the type needs an
	// entry here or a branch of its own.
	if (mood !== "awake" && mood !== "dizzy") {
		const lid = {
			glad: "M28 46Q50 26 72 46",
			hurt: "M28 34L46 42L28 48M72 34L54 42L72 48",
			blinking: "M27 40Q50 50 73 40",
			asleep: "M27 40Q50 56 73 40M38 47l-2 4M50 48v5M62 47l2 4",
		};
		return line(lid[mood], JET[2], 2.6);
	}
	// Just the right half is written out, from 50 32 to 50 56.6, and mirrored supplies the left.
	// The result serves as clip, fill and outline, so the three stay aligned.
	const white = mirrored("M50 32Q62 26 74 28Q75 56 50 56.6");
	// A dizzy eye swaps the iris for a spiral. Otherwise the layers go from iris through rays and
	// slit pupil to the two glints, which must come last to stay visible.
	const iris =
		mood === "dizzy"
			? line("M50 43q3 -2 0 -4c-6 -2 -8 7 -1 9c9 1 12 -11 2 -14c-9 -1 -14 7 -11 14", HEX[2], 1.8)
			: circle(49, 41, 12.4, radial([GOLD[0], [0.5, HEX[1]], VIOLET[2]])) +
				line(spiky(49, 41, 6, 6, 14, 4), "#ffffff60", 0.5) +
				ellipse(49, 41, 2.8, 9.6, JET[2]) +
				circle(55, 37, 2.4, "#fff") +
				circle(44, 47, 1.1, "#fff");
	// The first shape is the clip for the rest. It trims the iris, whose top at 41 - 12.4 = 28.6
	// rises above the white's edge at 32. The outline is added outside the clip, since the outer
	// half of its 1.6 stroke would otherwise be cut off.
	return (
		clipped(
			path(white, "#fff"),
			path(white, linear(["#c8b0e8", [0.4, "#fff"], "#ffe0f0"])),
			paired(line("M74 38l-5 2l-3 -2M69 40l-3 4", "#f8608c", 0.5)),
			iris,
		) + line(white, JET[2], 1.6)
	);
}

/** Bosses such as the demon lord, the skeleton pirate and the queen of the desert. */
export const darkLords: Dolls = {
	// The demon lord.
	602102: {
		// The gold line retraces the wing's outer edge point for point from 98 22 to 96 60, so a
		// change to the wing's outline has to be made in both strings.
		behind: () => [
			aura(50, 30, 49, HEX[2]),
			paired(
				moulded(
					"M50 70L60 40L98 22Q92 32 98 44Q91 46 96 60Q88 60 86 80Z",
					WINE,
					4,
					seam("M66 60L97 44M68 64L95 60", 0.8),
				),
				line("M70 35.4L98 22Q92 32 98 44Q91 46 96 60", GOLD[1], 1.2),
			),
		],
		// The back hair opens the list and the fringe follows the head, so the face sits between
		// the two. The flame comes before the crown and seems to rise from inside it. The last
		// tube and spike stand outside paired and appear on one side only; the spike starts at 83
		// 25, where the tube ends.
		body: () => [
			lock(spiky(50, 42, 26, 26, 12, 7), shade(ASH)),
			armour(JET, GOLD, WINE),
			glowing("M38 72L43 79L50 76L57 79L62 72", HEX),
			aura(50, 79, 11, HEX[1]),
			jewel(50, 79, 4, HEX),
			spikedPauldrons(JET, GOLD, HEX),
			paired(moulded("M68 34L88 25Q84 42 68 47Z", FIEND, 1.6, path("M72 37L83 30Q80 39 72 43Z", FIEND[2]))),
			spike(50, 59, 12, 180, ASH),
			raised(mirrored("M50 12C62 12 72 17 72 31L73 46L64 59L50 63"), FIEND, 3),
			paired(line("M51.4 45.4L53 44.2", FIEND[2], 1)),
			paired(line("M71 42L65 46L68 49", HEX[2], 1)),
			fringe("slick", ASH),
			paired(
				ringed("M66 19C92 22 98 0 80 -17", JET, 14),
				glowing("M84 15C93 8 90 -6 82 -15", HEX, 0.6),
				tube("M69 12Q73 19 69 26", GOLD, 2.6),
			),
			aura(50, -4, 14, HEX[1]),
			flame(50, 4, 22, HEX),
			raised(mirrored("M50 1L55 10L62 -2L65 17Q56 18 50 26"), GOLD, 1.6, seam("M36 14Q44 15 50 21Q56 15 64 14")),
			jewel(50, 15, 3, RUBY),
			tube("M72 33L83 25", SUN, 2.4),
			spike(83, 25, 4.6, 54, TAN),
		],
		top: -17,
		face: menace({ iris: RUBY, brow: ["bushy", JET], lid: 1.8, jaws: 12 }),
		// The slit shares the orb's centre at 0, -74. The two prongs start together at 0, -52,
		// pass around the orb and end above it at -98; the jewel covers the joint where they meet.
		held: () => [
			staff(JET, 56, 6),
			orb(-74, 16, HEX[1], ellipse(0, -74, 3, 11, JET[2])),
			twinned(limb("M0 -52C22 -56 26 -78 13 -98", GOLD, 8)),
			jewel(0, -52, 4, RUBY),
			hand(JET, FIEND, GOLD),
		],
	},
	// The skeleton pirate, with the red cross of a treasure map on his ribs.
	602008: {
		behind: () => [moulded("M70 60L97 44L93 54L99 58L91 64L95 71L82 80Z", shade(WINE), 3)],
		// Each rib is the same curve moved down by 7: the ends lie at y 73, 80 and 87 and the
		// middles 3 higher, at 70, 77 and 84. The rib ends at x 38 and 62 reach under the coat
		// fronts, which therefore have to follow them. The plume comes before the hat so that the
		// brim hides its foot.
		body: () => [
			torso(JET, "broad", aura(50, 78, 16, JADE[1])),
			tube("M50 58V96", BONE, 3.4),
			times(3, (i) => tube(`M38 ${73 + i * 7}Q50 ${67 + i * 7} 62 ${73 + i * 7}`, BONE, 3)),
			line("M43 76l4 4M47 76l-4 4", RUBY[1], 1.2),
			paired(
				raised("M60 59Q78 60 83 70Q87 80 86 97H58Q64 76 60 59Z", WINE, 3),
				line("M60 60Q64 76 58 97", GOLD[1], 1.6),
				line("M72 67v7M76 67v8M80 68v8M84 68v7", GOLD[1], 2),
				raised(oval(78, 65, 10, 4), GOLD, 1.4),
			),
			paired(dotted("M73 32Q78 42 76 54", JET[0], 5, 4), ball(76, 56, 2.2, GOLD)),
			raised(mirrored("M50 14C66 14 74 22 74 35Q74 44 67 47Q68 62 50 63"), BONE, 3, seam("M33 24l4 5l-2 3")),
			paired(path("M53 36L68 31Q71 44 61 44Q53 44 53 36Z", JET[2])),
			path("M50 42L52.6 47H47.4Z", JET[2]),
			plume(62, 4, 0.9, 26, RUBY),
			raised(mirrored("M50 -10C70 -10 72 10 84 10Q92 10 96 4Q96 28 76 27Q62 22 50 23"), JET, 3),
			paired(line("M50 -10C70 -10 72 10 84 10Q92 10 96 4", GOLD[1], 2)),
			tube("M41 2L59 16M59 2L41 16", BONE, 2.4),
			chip(oval(50, 7, 6, 5.4) + box(46.6, 10, 6.8, 5, 1), BONE),
			paired(circle(52.4, 7.6, 1.6, JET[2])),
		],
		top: -12,
		face: menace({ iris: JADE, eyes: "lights", size: 0.8, brow: ["ridge", shade(BONE)], jaws: 12, throat: JET[2] }),
		held: () => [
			aura(-8, -56, 34, JADE[1]),
			moulded("M5 -14Q10 -60 -14 -100L-18 -82L-26 -78Q-8 -50 -7 -14Z", STEEL, 2.4, gloss("M2 -22Q3 -60 -14 -90")),
			hilt(JADE),
			hand(WINE, BONE),
		],
	},
	// The man in the mirror.
	602014: {
		behind: () => [
			crystal(90, 30, 17, 24, GLASS),
			crystal(88, 58, 12, 50, GLASS),
			crystal(10, 22, 15, -24, GLASS),
			crystal(86, 4, 11, 30, GLASS),
		],
		// The gold frame is 4 units larger than the glass both ways, 32 by 41 against 28 by 37,
		// which leaves an even rim. Clothes and face are split down the middle: the right half is
		// painted over in the other colour, and the two diamonds on the chest swap colours so that
		// each shows against its own half. The tear and the star are unpaired for the same reason.
		body: () => [
			paired(limb("M56 -4C64 -18 76 -12 70 -5", GOLD, 5, 2)),
			spike(50, -5, 14, 0, GOLD),
			raised(puffy(50, 36, 32, 41, 22, 2.6), GOLD, 2.4),
			moulded(
				oval(50, 36, 28, 37),
				GLASS,
				3,
				line("M22 22L56 -4M24 32L68 -2", "#ffffff90", 3),
				line("M50 30L66 4M50 30L78 22M50 30L32 6M50 30L22 44M60 14L70 24M40 17L60 14", NAVY[1], 0.6),
			),
			jewel(50, -4, 2.8, HEX),
			torso(
				JET,
				"broad",
				path("M50 50H90V97H50Z", ASH[1]),
				path("M36 74l5 7l-5 7l-5 -7Z", ASH[1]),
				path("M64 74l5 7l-5 7l-5 -7Z", JET[1]),
			),
			paired(crystal(74, 70, 20, 26, GLASS), crystal(78, 73, 14, 60, GLASS)),
			raised(spiky(50, 62, 19, 6, 14, 5), WINE, 1.6),
			raised(
				mirrored("M50 19Q62 18 73 8Q77 36 69 51Q62 63 50 67"),
				LACE,
				2.6,
				path("M50 10L47 26L52 33L48 44L51 70H80V0Z", JET[1]),
			),
			chip(drop(34, 47, 1.8), SKY),
			chip(star(66, 24, 3), GOLD),
		],
		top: -16,
		face: menace({ iris: HEX, eyes: "plain", brow: ["thin", GOLD], lashes: HEX[2], jaws: 13 }),
		// The mask's eyes and mouth are laid on top of its outline, and the hand closes over the
		// staff below them.
		held: () => [
			staff(GOLD, 40, 4),
			moulded(mirrored("M0 -76Q10 -76 20 -82Q24 -44 0 -32"), SKY, 3),
			twinned(path("M4 -62Q10 -68 16 -58Q9 -57 4 -62Z", JET[2])),
			line("M-8 -43Q0 -52 8 -43", JET[2], 3),
			hand(JET, LACE),
		],
	},
	// The boss who has eaten half of the moon.
	602206: {
		// Thirteen rays turn around 50, 28 in steps of 22 degrees, from -132 to 132, leaving a gap
		// of 96 degrees at the bottom. Even ones are long and ruby, odd ones short and ember. Ray
		// 6 stands at -132 + 132 = 0, straight up, so both halves match.
		behind: () => [
			aura(50, 28, 48, RUBY[1]),
			times(13, (i) =>
				turned(
					-132 + i * 22,
					50,
					28,
					chip(tapered(i % 2 ? "M50 -4C47 -8 52 -10 50 -13" : "M50 -4C45 -10 54 -13 50 -19", 7), i % 2 ? EMBER : RUBY),
				),
			),
		],
		// The full round face is painted dark first and the moon piece is laid over its left side.
		// The ragged inner edge of that piece is what shows as the bite, so the dark oval must
		// stay beneath it.
		body: () => [
			glowing(oval(50, 28, 35), EMBER, 1.6),
			circle(50, 28, 34.4, radial([WINE[2], JET[2]])),
			armour(NIGHT, MOON, JET),
			paired(limb("M72 68C88 70 96 60 94 46", MOON, 11), sparkle(60, 76, 2.4)),
			chip(crescent(50, 78, 6.4), MOON),
			jewel(52, 76, 1.8, RUBY),
			raised(
				oval(51, 35, 26, 27),
				WINE,
				3,
				aura(68, 52, 26, JET[1]),
				circle(66, 18, 3.4, "#28104c40"),
				circle(56, 15, 2, "#28104c40"),
			),
			raised(
				"M60 -2Q51 2 54 8Q45 10 47 18Q39 20 40 27Q32 30 33 38Q30 46 37 55Q50 64 72 56Q56 72 36 63C8 50 14 -2 60 -2Z",
				MOON,
				2.2,
				circle(30, 22, 3, "#d0a86860"),
				circle(40, 10, 2, "#d0a86860"),
				circle(26, 40, 2.2, "#d0a86860"),
			),
		],
		top: -9,
		face: menace({ iris: GOLD, brow: ["bushy", JET], jaws: 14, throat: JET[2], shift: [4, -2] }),
		held: () => [
			staff(WINE, 84, 6),
			moulded("M6 -90C-20 -106 -48 -84 -46 -50Q-32 -80 4 -74Z", MOON, 3),
			jewel(0, -82, 4.4, RUBY),
			hand(JET, ASH, GOLD),
		],
	},
	// The huge eye of the void.
	602210: {
		// The three eye stalks are listed as curve, x and y, with as const keeping each row a
		// typed tuple for the destructuring. The white sits 0.8 below the centre of its ball: with
		// radii 6.6 and 4.6 that leaves 2.8 of lid above and 1.2 below. The large eye itself is
		// left to the face, because it changes with the mood.
		body: () => [
			aura(50, 36, 49, HEX[2]),
			paired(
				...(
					[
						["M60 16C70 8 60 0 66 -8", 67, -10],
						["M72 26C88 24 80 12 89 6", 90, 5],
						["M76 46C90 52 92 44 92 36", 92, 34],
					] as const
				).map(
					([curve, x, y]) =>
						limb(curve, VIOLET, 7, 3.4) +
						ball(x, y, 6.6, VIOLET) +
						ball(x, y + 0.8, 4.6, LACE) +
						circle(x - 0.6, y + 1, 2.6, HEX[2]) +
						ellipse(x - 0.6, y + 1, 0.8, 2, JET[2]),
				),
				tentacle("M62 62C66 88 84 88 84 68", DUSK, 12),
				tentacle("M56 66C54 80 64 84 62 97", VIOLET, 12),
			),
			spike(50, 11, 18, 0, GOLD),
			raised(oval(50, 42, 33, 33), VIOLET, 4, dotted("M36 16Q50 11 66 16", VIOLET[2], 2.4, 7)),
			raised(mirrored("M50 23Q64 16 80 17Q80 23 76 25Q62 24 50 30"), JET, 1.6),
			jewel(50, 23, 2.6, HEX),
			path(mirrored("M50 61Q62 61 72 55Q68 71 50 71"), THROAT),
			teeth(34, 66, 58.4, 7, 5.6, 2.6),
			teeth(41, 59, 69.6, 4, -4, 1.2),
		],
		top: -16,
		chin: [50, 77],
		face: { draw: greatEye },
		grip: [-66, 26, 26],
		// The ring has the orb's centre and a radius of 19 to its 18, so it hugs the rim. A
		// tentacle takes the place of a hand and comes last, to coil in front of the shaft.
		held: () => [
			tube("M0 16V-28", JET, 6),
			orb(-46, 18, SKY[1]),
			tube(oval(0, -46, 19), GOLD, 4.4),
			tentacle("M28 26C10 24 -14 14 -8 2C-4 -6 12 -2 8 -12", VIOLET, 15),
		],
	},
	// The naughty little demon.
	602201: {
		// The rocket is built upright around its own origin, then placed at 76, 44 with a tilt of
		// 16 degrees, so stick, stripes and cap lean as one piece.
		behind: () => [
			put(
				76,
				44,
				1,
				16,
				tube("M0 0V40", WOOD, 2),
				moulded(box(-8, -42, 16, 46, 2), LACE, 2.4, line("M-9 -30l18 -7M-9 -17l18 -7M-9 -4l18 -7", RUBY[1], 5)),
				raised("M-11 -41L0 -61L11 -41Q0 -37 -11 -41Z", GOLD, 2),
			),
			limb("M72 84C98 80 84 66 93 58", IMP, 4, 2),
			spike(92, 60, 10, 30, JET),
		],
		// The crackers step 8 across and 5 down, from 36, 73 to 60, 88, to follow the belt, which
		// falls 26 over 42. At x = 36 the belt is at about 72.95, so they hang right on it. The
		// horns are written separately, not paired, because the right one is a short stump.
		body: () => [
			torso(IMP, "slim"),
			coat(JET, DUSK, GOLD[1]),
			tube("M28 68L70 94", WOOD, 5),
			times(4, (i) =>
				put(
					36 + i * 8,
					73 + i * 5,
					1,
					28,
					chip(box(-2.4, -5.4, 4.8, 11, 1), RUBY),
					line("M-2 -3h4M0 -5.4v-2", GOLD[1], 1),
				),
			),
			paired(
				moulded(
					"M68 30Q84 28 99 16Q98 32 92 36L94 39L88 41Q84 50 70 50Z",
					IMP,
					2.4,
					path("M74 35Q85 33 94 24Q90 42 74 45Z", WINE[1]),
				),
			),
			tube(oval(14, 47, 3.4), GOLD, 1.4),
			flame(42, 22, 24),
			flame(57, 22, 25),
			flame(49, 22, 38),
			raised(mirrored("M50 17C66 17 75 24 76 38Q77 52 64 59Q56 63 50 64"), IMP, 3),
			ringed("M36 22C26 16 26 6 31 -2", JET, 9),
			ringed("M64 22C68 19 70 16 70 13", JET, 9, 6),
			put(50, 44, 1, -12, chip(box(-4.4, -1.5, 8.8, 3, 1.2), BONE)),
		],
		top: -14,
		face: menace({ iris: GOLD, size: 1.1, apart: 12, brow: ["ridge", JET], jaws: 16 }),
		// The ball's top lies at -26 - 21 = -47, and the steel cap from -51 to -44 straddles it.
		// The fuse begins inside the cap and ends near 12, -59, where the spark is centred.
		held: () => [
			line("M0 -44Q0 -58 10 -58", BONE[2], 2.4),
			aura(12, -59, 16, EMBER[1]),
			sparkle(12, -59, 11),
			ball(0, -26, 21, JET),
			chip(box(-6, -51, 12, 7, 2), STEEL),
			chip(star(0, -26, 9), EMBER),
			talons(IMP, JET),
		],
	},
	// The queen of the desert.
	602006: {
		behind: () => [limb("M70 88C100 78 84 60 95 48", SUN, 14), sparkle(92, 16, 4), sparkle(8, 12, 3)],
		// The striped hood comes first and stands behind hair and head. The collar follows the
		// neck but precedes the head, so the chin falls over it. The gold band is added after the
		// crown to cover its lower edge.
		body: () => [
			moulded(
				mirrored("M50 6C80 2 94 20 88 40Q82 58 66 72"),
				DUSK,
				3.4,
				paired(line("M70 18L86 12M72 27L92 25M72 36L90 39M70 45L84 52M66 53L76 63", GOLD[1], 3)),
			),
			mane("straight", JET),
			torso(VIOLET, "slim", scales(GOLD[1], 78)),
			neck(TAN),
			raised(mirrored("M50 66Q57 65 59 60L73 66Q68 82 50 83"), GOLD, 1.6, line("M31 66Q50 90 69 66", JADE[1], 3)),
			paired(raised("M66 63Q80 62 90 54Q90 72 74 75Z", GOLD, 2, seam("M72 68Q82 66 87 60"))),
			jewel(50, 77, 3, RUBY),
			head(TAN, "none"),
			fringe("blunt", JET),
			paired(chip(box(62, -1, 7, 20, 1), IVORY), chip(drop(65.5, -3, 4), JADE), chip(drop(74, 52, 2.4), GOLD)),
			raised(box(39, 2, 22, 17, 1), IVORY, 1.6, paired(path("M53 14V9Q55.5 4 58 9V14Z", DUSK[1]))),
			raised(drop(50, -3, 8), GOLD, 2, gloss("M52 -8Q56 -4 56 -1")),
			tube("M27 23Q50 12 73 23", GOLD, 4),
			jewel(50, 19, 3, JADE),
		],
		top: -17,
		face: menace({ iris: JADE, eyes: "lashed", lid: 1.6, brow: ["thin", JET], mouth: "cackle" }),
		// The snake climbs from the staff's top to its own hood, which hides the end of the body;
		// eyes and fangs are then doubled across x = 0.
		held: () => [
			staff(GOLD, 46, 4),
			aura(0, -70, 30, SUN[1]),
			limb("M0 -44C18 -54 -10 -58 0 -72", JADE, 7, 9),
			moulded(mirrored("M0 -94C20 -94 20 -70 0 -58"), JADE, 3),
			chip(oval(0, -82, 8, 9), GOLD),
			twinned(line("M2 -83l4 -2", RUBY[2], 2), spike(3, -76, 7, 180, LACE)),
			hand(VIOLET, TAN, GOLD),
		],
	},
};
