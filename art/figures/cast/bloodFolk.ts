/*
 * Draws the blood camp's dolls as layered SVG pieces, kept in a table keyed by hero id. An entry's
 * functions return lists of pieces, and since SVG paints in order, a later piece covers an earlier
 * one; moving a line changes what is hidden. Body art is laid out around the centre line x 50 with
 * y growing downwards, while the held art has its own origin, with the grip near 0 and the item
 * rising into negative y. The art functions run only when called, but the face calls run as soon
 * as the module loads. Features are shared between the two, so a change to eye spacing or shift
 * has to be matched against the sockets, masks and muzzles drawn in the body.
 */
import { circle, ellipse, moved, path, radial, times, turned } from "../../svg";
import { beastHead, belly, ears, nose, whiskers } from "../doll/beasts";
import { NIGHT, WINE } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { batWing, buttons, capelet, collar, ribbon, scarf, torso } from "../doll/dress";
import { cheeks, face, head, neck, stitches } from "../doll/face";
import { braid, fringe, lock, mane } from "../doll/hair";
import { plume } from "../doll/hats";
import { bell, blessing, hand, orb, paw, shield } from "../doll/held";
import { blade, box, crescent, mirrored, oval, puffy } from "../doll/outlines";
import {
	aura,
	BONE,
	ball,
	chip,
	dotted,
	flower,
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
	RUBY,
	raised,
	STEEL,
	seam,
	sparkle,
	type Tones,
	tube,
	twinned,
	WOOD,
} from "../doll/vinyl";

/**
 * In this palette and the four below, the tones run light, middle, dark. Keep that order, because
 * single tones are picked by index, as BAT[2] is for the wings. Two dolls wear this one on face
 * and neck, so a change recolours both.
 */
const MINT: Tones = ["#e4fbe8", "#b0e0c4", "#6ca8a0"];
const PALLOR: Tones = ["#f4f6ff", "#d8e0f6", "#98a0d4"];
const CAT: Tones = ["#a094d4", "#6858a0", "#342860"];
const BAT: Tones = ["#d89cc8", "#a8609c", "#602c6c"];
const SPIDER: Tones = ["#d8a8ff", "#a068e0", "#5c34a0"];

/** The blood camp's heroes with up to four stars. */
export const bloodFolk: Dolls = {
	// The man who sewed himself together.
	104001: {
		// The face is set to one eye, and the crossed ruby disc at (60.5, 38.6) fills the place of
		// the other, so the two must change together. The steel bolts come before the head so that
		// their inner ends at x 72 slip under the jaw, which reaches about 73. The upper pin ends
		// in a ball at y -5 with radius 2.8, so the art reaches -7.8, which the top of -8 just
		// takes in.
		body: () => [
			torso(
				WINE,
				"broad",
				path("M50 50H90V100H56Z", NIGHT[1]),
				stitches(51, 66, 30, 82, "#ffe8c0"),
				chip(box(62, 76, 11, 10, 1), GOLD),
				stitches(62, 76, 11, 0),
			),
			neck(MINT),
			collar(BONE),
			paired(tube("M72 47H80", STEEL, 3.4), chip(box(79, 42.6, 4, 8.8, 1.4), STEEL)),
			raised(
				mirrored("M50 10L66 10Q73 10 73 18L73.5 44Q73 60 50 60"),
				MINT,
				2.6,
				path("M52 10H80V60H62Q66 46 56 47Q50 34 52 10Z", "#c8c0f0a0"),
			),
			cheeks(),
			stitches(55, 47, 16, 8),
			stitches(33, 28, 13, -6),
			lock(
				"M25 30V11Q25 5 32 5H68Q75 5 75 11V30L71 22L66 26L62 20L56 25L51 19L45 24L40 19L34 24L30 21Z",
				NIGHT,
				"M40 19V9M51 19V9M62 20V9",
				path("M33 4H40V26H33Z", "#fff"),
				gloss("M58 9H68"),
			),
			tube("M63 5L68 -5", STEEL, 1.1),
			ball(68.4, -5, 2.8, RUBY),
			tube("M70 6L79 0", STEEL, 1.1),
			ball(80, -0.6, 2.4, GOLD),
			raised(
				oval(60.5, 38.6, 6),
				RUBY,
				1.4,
				line(oval(60.5, 38.6, 4.2), RUBY[2], 0.6),
				line("M58.8 37l3.4 3.4m0 -3.4l-3.4 3.4", "#fff", 0.9),
			),
		],
		top: -8,
		face: face({ iris: GOLD, eyes: "plain", slant: -1, oneEye: true, mouth: "smile", brows: [NIGHT[2], 1.2] }),
		// The red thread starts inside the needle's eye at (17, -69). On the shield, the two discs
		// at x 9 are doubled to the other side, giving holes at 9 and -9 both ways, and the bone
		// cross runs exactly through those four points. Move the holes and the cross must follow.
		held: () => [
			tube("M-14 34L16 -66", STEEL, 4),
			line(oval(17, -69, 3, 6), STEEL[1], 2),
			line("M17 -70Q-14 -78 -12 -50", RUBY[1], 1.6),
			shield(
				"round",
				WINE,
				RUBY,
				twinned(circle(9, -9, 4.6, WINE[2]), circle(9, 9, 4.6, WINE[2])),
				line("M-9 -9L9 9M9 -9L-9 9", BONE[1], 4),
			),
		],
		// The held list above ends with the shield and draws no hand, so it is supplied separately
		// here. Its colours repeat the torso's wine and the head's mint.
		hand: () => hand(WINE, MINT),
	},
	// The hopping traveller, with a charm on his hat.
	104003: {
		// The braid comes first so that the torso covers its root, and the fringe and plume come
		// before the hat so that the brim hides where they begin. The paper charm is turned as one
		// group around (50, 14), close to its top edge at 13, so it hangs from the hat: its lower
		// edge, 22 below the pivot, swings about 1.9 sideways while the top hardly moves.
		body: () => [
			braid(72, 42, -26, 5, NIGHT, RUBY),
			torso(
				NIGHT,
				"slim",
				chip(box(41, 75, 18, 16, 2), WINE),
				line(box(41, 75, 18, 16, 2), GOLD[1], 0.9),
				path(puffy(50, 83, 3.4, 2, 5, 2), GOLD[1]),
			),
			chip(mirrored("M50 59L58 58L66 64Q60 72 50 72"), WINE),
			dotted("M37 63Q38 78 50 77T63 63", "#8cf0c8", 3, 3.6),
			head(PALLOR, "round", "round"),
			fringe("short", NIGHT),
			plume(52, 2, 0.8, 62, "#40c8b0"),
			moulded("M32 14Q34 -1 50 -1T68 14Z", RUBY, 2, seam("M50 0L40 12M50 0V12M50 0L60 12")),
			ball(50, -2.6, 3, GOLD),
			raised(
				mirrored("M50 10Q68 10 81 6Q80 18 73 26Q62 22 50 22"),
				NIGHT,
				2.4,
				line("M19 6Q32 10 50 10T81 6", GOLD[1], 2.4),
			),
			turned(
				-5,
				50,
				14,
				raised(
					box(45, 13, 10, 23, 0.6),
					"#ffe070",
					1,
					line(
						"M47 18.6L50 15.6L53 18.6M50 19V33M47.4 22q2.6 -2 5.2 0t-2.6 3t2.6 3q-2.6 2 -5.2 1M47.4 32v1.6M52.6 32v1.6",
						RUBY[1],
						0.8,
					),
				),
			),
		],
		face: face({ iris: "#a060e8", eyes: "plain", lid: 2.4, apart: 11.4, mouth: "fanged" }),
		// The staff bends over to (-12, -70), and the short red cord drops from that point to -60
		// to carry the bell. The hand is last so that it closes over the pole.
		held: () => [
			tube("M0 16V-14Q0 -70 -12 -70", WOOD, 4),
			line("M-12 -70V-60", RUBY[1], 2),
			moved(-14, 0, bell(-34, 0.9, GOLD)),
			ribbon(-10, -68, 1.3, RUBY),
			blessing(-34, -66, 5),
			hand(NIGHT, PALLOR, WINE),
		],
	},
	// The skeleton.
	103001: {
		// The three ribs are given for one side and start at x 50, so their mirror images meet
		// there, and the spine is drawn afterwards to cover the joins. The lower jaw comes before
		// the skull, which overlaps it, and the tooth lines come after both because they cross
		// that seam. The sockets sit at x 61, which is 50 plus the face's spacing of 11, so the
		// glowing eyes land inside them; change one and the other must follow.
		body: () => [
			torso(
				NIGHT,
				"slim",
				paired(tube("M50 74Q58 76 63 72M50 80Q58 82 63 78M50 86Q57 88 62 84", BONE, 2.6)),
				tube("M50 60V96", BONE, 3.4),
			),
			moulded(blade(72, 22, 20, 9, 62) + blade(72, 22, 18, 8, 108), RUBY, 1.4),
			scarf(WINE),
			raised(box(38, 50, 24, 11, 5), BONE, 1.8),
			raised(mirrored("M50 9C67 9 76 20 76 34Q76 48 64 50L63 55L50 56"), BONE, 2.8),
			seam("M38 55.4H62M43 51.6V59M47.6 52V59.6M52.4 52V59.6M57 51.6V59", 0.7),
			paired(chip(oval(61, 38, 8, 8.4), [NIGHT[2], INK, INK])),
			path(mirrored("M50 43.6L52.6 48.6L50 47.8"), INK),
			raised(
				"M24.5 29C23 14 35 6 50 6S76 13 75.5 25Q48 18 24.5 29Z",
				RUBY,
				2.2,
				dotted("M31 20Q48 9 70 17", "#fff", 2.6, 8),
			),
		],
		face: face({ iris: ["#ffc8d4", "#ff5078", "#a80e3c"], eyes: "lights", size: 0.72, apart: 11, shift: [0, -1] }),
		held: () => [
			moulded(
				mirrored("M0 -72C6 -86 24 -74 14 -62Q7 -58 6 -50L4 14C14 20 6 32 0 24"),
				BONE,
				3.4,
				line("M-8 -34L8 -38M-8 -28L8 -32", RUBY[1], 3.4),
			),
			hand(NIGHT, BONE, WINE),
		],
	},
	// The cat who tells fortunes.
	103002: {
		// The tail starts at x 74, so its root lies behind the body and only the curl up to (95,
		// 42) shows clear of it.
		behind: () => [tube("M74 82Q94 78 90 60T95 42", CAT, 6.4), ribbon(89, 56, 0.7, RUBY, 20)],
		body: () => [
			torso(CAT, "slim", belly(LACE)),
			capelet(WINE, GOLD[1]),
			ears("pointed", CAT),
			line(oval(78, 19, 2.6), GOLD[1], 1),
			beastHead("round", CAT, ellipse(50, 53, 11, 8, "#d8d0f4")),
			raised(mirrored("M50 10Q60 10 65 15Q62 24 50 27"), WINE, 1.6),
			dotted("M35.6 17Q39 25 50 28Q61 25 64.4 17", GOLD[1], 2.2, 3.3),
			chip(crescent(50, 18.6, 4.4), GOLD),
			nose(47, 1.9, "#ff8aa8"),
			whiskers("#f0e8ff"),
			jewel(50, 67, 2.6, "#60e0d0"),
		],
		face: face({
			iris: "#d8e840",
			eyes: "slit",
			lid: 1,
			slant: 0.8,
			size: 1.15,
			apart: 12,
			mouth: "cat",
			lashes: "#1c1038",
		}),
		// The ball is centred at -33 with radius 19, so it ends at -14. The stand's rim dips to
		// -14.5 in the middle, which makes the ball look seated; resize the ball and the rim needs
		// the same shift.
		held: () => [
			orb(-33, 19, "#b878ff", sparkle(-3, -31, 9), sparkle(8, -24, 4)),
			raised("M-15 -18Q0 -11 15 -18L11 -7H-11Z", GOLD, 2),
			paw(CAT, LACE),
		],
	},
	// The lady who is late for tea.
	103003: {
		// The hair comes first so that it falls behind the shoulders. Brim, crown, band, flower
		// and stalk share one turn of ten degrees around (50, 16), so anything added to the hat
		// belongs inside that call or it will sit at a different tilt.
		body: () => [
			mane("straight", "#78b0a8"),
			torso(WINE, "slim", path(mirrored("M50 66L60 66L56 97"), BONE[1]), buttons(50, 76, 3, NIGHT)),
			neck(MINT),
			collar(BONE),
			head(MINT, "none"),
			stitches(58, 49.6, 10, -24),
			fringe("curtain", "#78b0a8"),
			turned(
				-10,
				50,
				16,
				raised(puffy(50, 16, 31, 4.4, 16, 2.6), BONE, 1.4),
				raised(oval(50, 14.6, 30, 4.6), WINE, 1.6),
				raised("M34 14Q34 1 50 1T66 14Q50 18 34 14Z", WINE, 2.2, line("M33 12Q50 16 67 12", NIGHT[1], 3.4)),
				flower(63, 11, 6, "#d8b8f8"),
				tube("M44 2Q43 -4 39 -5", LEAF, 1),
				leaf(43, -2, 7, 50),
			),
		],
		face: face({ iris: "#c878d8", lid: 3.2, slant: -1, mouth: "yawn" }),
		// The arch is 50 wide and open at its foot, at y 28. The base runs from -29 to 29 and
		// starts at 25, so it hides that open edge as well as the lower leaves. Both share one
		// shift of 4 and stay aligned.
		held: () => [
			moved(
				4,
				0,
				moulded(
					mirrored("M0 -44Q25 -44 25 -18L25 28"),
					"#b0b4d4",
					4,
					line(
						"M-14 -20H12V-12Q10 0 -1 0T-14 -12ZM12 -17Q21 -16 11 -7M-16 6H14M-5 -26Q-8 -30 -4 -34M3 -26Q0 -30 4 -34",
						"#60649c",
						2.2,
					),
					chip(puffy(-14, 27, 14, 6, 8, 4), LEAF),
				),
				raised(box(-29, 25, 58, 9, 3), "#9094bc", 2),
			),
		],
	},
	// The little bat.
	102001: {
		// The shift sits inside the pairing, so the mirrored wing moves the opposite way and both
		// spread outwards. Wrapped the other way round, both wings would slide to the same side.
		behind: () => [paired(moved(5, 8, batWing(WINE, BAT[2])))],
		body: () => [
			torso(BAT, "plump", belly("#ffe0ec")),
			paired(
				moulded(
					"M55 18Q60 -4 86 -8Q92 16 73 33Z",
					BAT,
					2.4,
					chip("M63 19Q67 3 82 -2Q85 14 72 26Z", "#ffa8c0"),
					seam("M70 14L79 11M69 19L78 17"),
				),
			),
			beastHead("round", BAT, ellipse(50, 52, 13, 9, "#ffe0ec")),
			chip("M44 16Q43 8 48 6Q48 10 51 11Q53 7 57 8Q54 12 55 16Z", BAT),
			nose(46, 2.2, "#ff7a9c"),
			ribbon(50, 64.6, 0.95, RUBY),
		],
		top: -8,
		face: face({ iris: RUBY, eyes: "beads", size: 1.2, apart: 12, mouth: "cackle" }),
		// The disc reaches down to -30 and the stick up to -34, so they overlap by 4 and no gap
		// shows. The swirl is a single line of relative curves from the centre; altering one curve
		// moves everything after it.
		held: () => [
			tube("M0 18V-34", LACE, 4),
			moulded(
				oval(0, -50, 20),
				LACE,
				3,
				line("M0 -50q5 -4 1 -7c-9 -4 -14 9 -4 13c14 5 22 -14 8 -22c-16 -7 -30 8 -22 24", RUBY[1], 4.6),
			),
			paw(BAT),
		],
	},
	// The spider, with gloves.
	101002: {
		// Three legs are built for one side and then mirrored, making six. They belong behind the
		// body so that their inner ends at x 62 are covered.
		behind: () => [
			paired(
				times(3, (i) => {
					// Both values are "x y" pairs ready to drop into a path. For i 0 the knee is
					// at (80, 2) and the foot at (92, 42); for i 2 they are (88, 46) and (98, 72),
					// so the legs fan downwards. The foot is used twice, as the leg's end and as
					// the start of the wider red glove.
					const [knee, foot] = [`${80 + i * 4} ${2 + i * 22}`, `${92 + i * 3} ${42 + i * 15}`];
					return (
						tube(`M62 ${58 + i * 7}Q${70 + i * 4} ${18 + i * 18} ${knee}L${foot}`, SPIDER, 6) +
						tube(`M${foot}l1 4`, RUBY, 8)
					);
				}),
			),
		],
		// Each zigzag repeat moves 8 to the right and returns to its starting height. Eight
		// repeats from x 18 end at 82, and the hat's seven from 22 end at 78, so both bands stay
		// centred on 50; change a count and the start must move too. The small dark eyes are part
		// of the body, while the face adds the large pair, shifted 4 down to clear them.
		body: () => [
			torso(WINE, "plump", line(`M18 78${"l4 4l4 -4".repeat(8)}`, "#fff", 1.8), dotted("M20 88H80", "#ffc0d0", 2.2, 5)),
			tube("M33 62Q50 71 67 62", RUBY, 7),
			raised(
				puffy(50, 40, 27, 22, 18, 2.2),
				SPIDER,
				3,
				ellipse(50, 48, 24, 17, radial(["#f8e8ff", [0.7, "#ecd4ff"], "#ecd4ff00"])),
			),
			cheeks(51, "#ff6f94", 68),
			paired(ball(59, 29, 2.6, INK), ball(68, 31, 1.9, INK)),
			raised(
				mirrored("M50 -2C68 -2 77 9 77 24Q63 19 50 19"),
				RUBY,
				2.6,
				line(`M22 12${"l4 4l4 -4".repeat(7)}`, "#fff", 1.8),
			),
			tube("M25 24Q50 14 75 24", LACE, 6),
			raised(puffy(50, -6, 7, 7, 11, 2), LACE, 2),
		],
		top: -15,
		face: face({ iris: RUBY, eyes: "beads", size: 1.4, apart: 11, mouth: "fanged", shift: [0, 4] }),
		// Both needles are one path and come first, so the ball hides their middles. It ends at
		// -59, leaving the tips at -74 and -72 showing above it.
		held: () => [
			tube("M-2 16L10 -74M2 16L-12 -72", STEEL, 3),
			aura(0, -38, 36, "#a8f060"),
			moulded(
				oval(0, -38, 21),
				"#a8e860",
				3.4,
				seam("M-20 -45Q0 -52 17 -28M-21 -37Q-2 -43 11 -21M-17 -27Q-7 -32 2 -17M-5 -59Q10 -55 20 -40", 1.5),
			),
			paw(SPIDER, RUBY),
		],
	},
};
