/*
 * Draws heroes of the demons' camp as lists of SVG pieces, keyed by numeric id. Each hero has a
 * body and something held, some have a layer behind, and the face is made from a set of options.
 * The body lists run from back to front and take no mood, so a mouth or fang drawn there stays put
 * whatever the face does. Rows of beads, teeth and leaves are computed from an index to follow a
 * curve.
 */
import { circle, clipped, ellipse, moved, path, rect, times, turned } from "../../svg";
import { ASH, DUSK, EMBER, VIOLET } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { batWing, coat, featherWing, pauldrons, robe, torso } from "../doll/dress";
import { cheeks, face, fang, head } from "../doll/face";
import { fringe, lock } from "../doll/hair";
import { horn } from "../doll/hats";
import { hand, paw, staff } from "../doll/held";
import { blade, box, heart, mirrored, oval, puffy, spiky } from "../doll/outlines";
import {
	aura,
	BONE,
	ball,
	chip,
	dotted,
	flame,
	GOLD,
	gloss,
	INK,
	jewel,
	LEAF,
	leaf,
	line,
	moulded,
	paired,
	put,
	RUBY,
	raised,
	SKIN,
	seam,
	shade,
	sparkle,
	TAN,
	type Tones,
	tube,
	WOOD,
} from "../doll/vinyl";

/**
 * Shared beyond the ogre: the tengu's mask and tassels and the young troublemaker's horns use
 * these tones too, so a new shade changes all of them.
 */
const OGRE: Tones = ["#ffa088", "#f8604c", "#b82840"];
const DRAGON: Tones = ["#9890c0", "#585080", "#282044"];
const TROLL: Tones = ["#d0f0f0", "#88c0d0", "#4c70a0"];
/**
 * Used for both the ogre's axe and the troll's shield and shoulder stone.
 */
const STONE: Tones = ["#f0ecfa", "#b8b0d4", "#6c6498"];
const BLACK_FIRE: Tones = ["#ffd0ff", "#d060f8", "#6828c8"];

/** A mask with a long nose, seen from the side, around 0, 0. */
const tenguMask = () =>
	raised(
		"M2 -15C12 -15 14 -4 13 3C12 12 6 16 -1 15Q-9 14 -9 7L-9 5Q-20 4 -29 -3Q-18 -3 -9 -2Q-9 -15 2 -15Z",
		OGRE,
		2.4,
		gloss("M-22 -1L-11 .4", 0.9),
	) +
	path("M-6 -4L4 -6Q3 0 -2 -1Z", GOLD[0]) +
	circle(-1.6, -3.2, 1.3, INK) +
	line("M-7 -6.6L7 -10", "#fff", 2.6) +
	line("M-7 9Q-1 7 4 10", INK, 1) +
	raised("M-3 -14L-2 -21L3 -24L8 -20L8 -13Q2 -12 -3 -14Z", DUSK, 1.2, line("M3 -24V-12", GOLD[1], 0.7));

/** Heroes of the demons' camp: the ogre, the tengu, the dragon, the troll and the young troublemaker. */
export const demonBeasts: Dolls = {
	// The ogre of the burning mountain.
	505003: {
		// The beads hang on a parabola with its lowest point at the fourth one: x runs from 32 to
		// 68 in steps of 6, while y is 61.65 at both ends and 72 in the middle. The open mouth
		// belongs to the body, so the tusks can overlap the lip in a fixed order: mouth, tongue,
		// upper teeth, tusks.
		body: () => [
			raised(spiky(50, 38, 29, 26, 12, 10), VIOLET, 3),
			flame(38, 12, 22),
			flame(61, 12, 24),
			flame(49, 12, 30),
			torso(
				OGRE,
				"broad",
				seam("M50 68V82M36 78Q44 84 50 80Q56 84 64 78", 0.9),
				chip("M86 58L64 58L34 97H86Z", GOLD),
				path("M84 68L68 72L84 74ZM80 80L58 82L80 86ZM56 70L66 78L60 66Z", DUSK[2]),
			),
			times(7, (i) => ball(32 + i * 6, 72 - (i - 3) ** 2 * 1.15, 3.6, DUSK)),
			head(OGRE, "pointed", "square"),
			fringe("wild", VIOLET),
			paired(horn("M64 15Q84 16 88 -2Q98 22 70 26Z", BONE, "M73 15L76 25M81 11L87 19"), tube("M66 15L70 26", GOLD, 2)),
			path("M39 49Q50 52 61 49Q60 58 50 58T39 49Z", "#701030"),
			ellipse(50, 56, 5, 2, "#ff8a98"),
			line("M42 50.6Q50 52.6 58 50.6", "#fff", 1.6),
			paired(chip("M55.6 56.6Q58 51 61.6 46Q63 53 59.6 56Z", BONE)),
		],
		top: -15,
		face: face({ iris: GOLD, eyes: "plain", lid: 0.8, slant: 2, brows: [DUSK[2], 2.6] }),
		// The two ember lines retrace the blade's cutting edge, the broad one first and the pale
		// narrow one over it, which gives a glowing rim with a hot core. A new edge curve has to
		// be entered in all three strings.
		held: () => [
			staff(WOOD, 86, 6),
			aura(-16, -62, 36, "#ff7030"),
			moulded(
				"M2 -74Q-16 -76 -24 -92Q-52 -62 -24 -32Q-16 -48 2 -50Z",
				STONE,
				3,
				line("M-24 -92Q-52 -62 -24 -32", EMBER[1], 12),
				line("M-24 -92Q-52 -62 -24 -32", EMBER[0], 5),
			),
			chip("M2 -72L20 -62L2 -52Z", STONE),
			chip("M-4 -84L0 -100L4 -84Z", GOLD),
			jewel(0, -62, 4.6, OGRE),
			hand(OGRE, OGRE, GOLD),
		],
	},
	// The tengu, a spirit of the mountain wind, with a long-nosed mask.
	505005: {
		// The turn of -20 degrees pivots on 66, 66, the same point the wing is given, so the wing
		// tilts without leaving the shoulder.
		behind: () => [paired(turned(-20, 66, 66, featherWing(66, 66, 50, DUSK, VIOLET)))],
		// The mask is drawn around 0, 0 and placed at 33, 14 as the last piece, over the hair and
		// the cord. Its nose reaches 29 to the left, to about x = 4 before the tilt, so there is
		// little room to move it further out.
		body: () => [
			lock(
				"M56 10C58 -12 80 -14 92 -2Q85 -3 82 0Q90 6 88 16Q84 10 79 10Q80 20 74 26Z",
				ASH,
				"M62 4Q70 -8 84 -5M66 8Q76 0 83 6",
			),
			robe(ASH, VIOLET, DUSK, TAN),
			paired(
				line("M62 62L60 97", GOLD[1], 3.4),
				chip(puffy(61.4, 71, 3, 3, 8, 1.2), OGRE),
				chip(puffy(60.6, 81, 3, 3, 8, 1.2), OGRE),
			),
			head(TAN, "pointed", "firm"),
			paired(path("M62 44Q68 43 70 36Q72 45 62 46Z", OGRE[1])),
			ball(50, 45.4, 2.4, OGRE),
			fringe("wild", ASH),
			line("M36 6Q60 6 73 24", OGRE[1], 1.2),
			put(33, 14, 1, 16, tenguMask()),
		],
		top: -11,
		face: face({ iris: GOLD, eyes: "plain", lid: 1.8, slant: 1.6, brows: [OGRE[2], 1.6], mouth: "smirk" }),

		// The leaves are listed from the outside in, so the upright one lands on top. Length
		// shrinks with the lean: 54 at 0 degrees, 54 - 26 * 0.38 = 44.12 at 26 and 22.08 at 84.
		// The jewel covers the point where they all start.
		held: () => [
			tube("M0 20V-30", DUSK, 5),
			...[-84, 84, -54, 54, -26, 26, 0].map((lean) => leaf(0, -26, 54 - Math.abs(lean) * 0.38, lean, EMBER)),
			jewel(0, -26, 4.6, VIOLET),
			hand(ASH, TAN, VIOLET),
		],
	},
	// The dragon of black fire, who collects jewels.
	505006: {
		// The wing is shifted by 4, 4 inside paired, so the shift is reflected with it and both
		// wings move towards or away from the middle together.
		behind: () => [paired(moved(4, 4, batWing(BLACK_FIRE, DRAGON[2])), chip("M95 39L99 30L99 40Z", BONE))],
		// The head is seen at an angle, so its horns are two separate shapes: the far one, in
		// shaded bone, comes before the skull and the near one after it. The lower fangs precede
		// the snout and point up through their negative length; their bases rise with the jaw from
		// y 56.4 to 53.16. The upper fangs follow the snout and hang over its lip.
		body: () => [
			times(4, (i) => chip(`M${72 + i} ${24 + i * 10}l15 ${i - 3}l-11 ${13 - i}Z`, EMBER)),
			torso(
				DRAGON,
				"broad",
				chip(mirrored("M50 56L61 56Q67 76 63 97"), VIOLET),
				seam("M37 70Q50 74 63 70M36 77Q50 81 64 77M36 84Q50 88 64 84", 0.8),
			),
			pauldrons(GOLD, DUSK),
			tube("M35 64Q50 82 65 64", GOLD, 1.8),
			jewel(50, 75, 3.6, RUBY),
			paired(jewel(60, 71, 1.8, "#40d8c0"), jewel(76, 68, 2.2, RUBY)),
			horn("M42 20Q40 2 54 -4Q60 -7 60 -14Q68 -2 56 6Q52 10 52 18Z", shade(BONE), "M43 8L52 12M49 0L56 6"),
			flame(56, 18, 22, BLACK_FIRE),
			raised("M27 52L64 42Q70 56 56 61Q40 65 30 60Q26 57 27 52Z", VIOLET, 2),
			path("M26 50L62 43Q58 55 30 56Z", "#601030"),
			times(4, (i) => fang(31 + i * 7, 56.4 - i * i * 0.36, -3)),
			raised(
				"M56 13C70 13 79 23 78 37Q77 52 64 57Q66 48 60 46Q44 53 26 51Q19 50 19 44L20 38L26 39Q32 38 35 33C36 21 44 13 56 13Z",
				DRAGON,
				3,
				line("M68 42q2 3 4 0q2 3 4 0M67 47q2 3 4 0q2 3 4 0", DRAGON[0], 0.7),
				line("M27 42Q34 42 38 39", "#ffffff60", 1.4),
			),
			fang(28, 50.8, 5),
			fang(38, 51, 3),
			fang(49, 49.4, 4.4),
			chip("M25 40Q23 34 26 29Q28 35 32 38Z", BONE),
			line("M23 44L26 45.4", INK, 1.5),
			horn("M62 19Q66 4 79 1Q87 -2 89 -11Q97 6 81 13Q76 17 74 25Z", BONE, "M68 10L76 17M76 3L82 12M85 -2L90 7"),
		],
		top: -14,
		face: face({
			iris: EMBER,
			eyes: "slit",
			lid: 1.2,
			slant: 2,
			size: 1.05,
			brows: [BLACK_FIRE[1], 1.8],
			shift: [4, -6],
		}),
		grip: [-70, 26, 34],
		// The facet lines reuse the gem's corner points and must move with them. The three claws
		// are laid over the paw and fan out by index, at x -7, 0 and 7 with leans of -14, 0 and 14
		// degrees.
		held: () => [
			aura(0, -36, 38, BLACK_FIRE[1]),
			flame(0, -20, 52, BLACK_FIRE),
			chip("M-17 -32L-9 -42H9L17 -32L0 -8Z", RUBY),
			line("M-17 -32H17M-9 -42L-6 -32L0 -8L6 -32L9 -42M-6 -32L0 -42L6 -32", "#ffffff90", 1),
			sparkle(10, -41, 7),
			paw(DRAGON),
			times(3, (i) => chip(blade(-7 + i * 7, -4, 11, 5, -14 + i * 14), BONE)),
		],
	},
	// The troll who takes the toll under the bridge.
	504002: {
		// Nose and tusks come after the mouth line because they overlap it. The three parts of the
		// hat share one turn of 10 degrees around 54, 14, which keeps band, brim and jewel
		// aligned; the moss beneath stays level.
		body: () => [
			torso(TROLL, "broad"),
			coat(VIOLET, DUSK, GOLD[1]),
			dotted("M40 66Q50 88 60 66", GOLD[1], 3.6, 4.4),
			raised("M68 62L76 55L87 60L89 72L80 77L69 72Z", STONE, 2, seam("M76 55L78 66L89 72M78 66L69 72")),
			paired(moulded("M70 30Q84 26 94 34Q88 48 72 48Z", TROLL, 2, path("M75 34Q83 31 88 35Q84 43 75 44Z", "#c8a0b8"))),
			tube(oval(85, 47, 3), GOLD, 1.3),
			raised(
				mirrored("M50 15C62 15 70 20 72 32C80 44 80 64 50 65"),
				TROLL,
				3,
				dotted("M66 48L71 45L70 52", TROLL[2], 1.6, 5),
			),
			cheeks(49),
			line("M37 54Q50 60 63 54", INK, 1.1),
			paired(chip("M57 56.4L61.4 47L63 54.4Z", BONE)),
			raised(oval(50, 46, 6.4, 5.4), "#e0a0c8", 1.6, gloss("M51 43L53.4 44.4")),
			chip(puffy(50, 19, 19, 4, 11, 2.4), LEAF),
			turned(
				10,
				54,
				14,
				raised("M42 15L39 4Q54 -2 69 4L66 15Z", VIOLET, 1.8, line("M40 12H68", GOLD[1], 2)),
				raised("M38 14H67Q56 21 38 14Z", DUSK, 1),
				jewel(54, 6, 1.8, EMBER),
			),
		],
		face: face({ iris: EMBER, eyes: "plain", lid: 1.6, apart: 11, brows: [LEAF[2], 2.6], shift: [0, -2] }),
		// There is no hand in this list: the stone slab covers the place around 0, 0 where the
		// other heroes here show theirs. The dark square on the gold disc gives it the look of a
		// coin with a hole.
		held: () => [
			moved(
				4,
				0,
				moulded(
					"M-24 -30L-4 -40L22 -33L29 -6L24 28L-2 35L-26 26L-30 -4Z",
					STONE,
					5,
					seam("M-4 -40L-8 -28L-2 -22M29 14L16 18L14 26", 1.4),
					chip(puffy(-18, -32, 14, 6, 8, 3), LEAF),
				),
				chip(oval(0, 0, 14), GOLD),
				path(box(-4, -4, 8, 8, 1), STONE[2]),
			),
		],
	},
	// The young troublemaker, with a burning chilli.
	503001: {
		// The heart is drawn at its own origin, then turned by 210 degrees and set just beyond the
		// tail's end at 91 48.
		behind: () => [
			tube("M74 82Q96 78 88 62Q85 54 91 48", VIOLET, 2.4),
			put(93, 45, 1, 210, chip(heart(0, 0, 5), OGRE)),
		],
		// Head and fringe are clipped to the oval opening of the hood, over a dark fill that shows
		// wherever they leave a gap. The rim is drawn afterwards with the same oval, so both calls
		// need the same numbers. The fangs follow its upper edge: the middle one starts at y 17,
		// just under the oval's top at 16.4, and the outer ones at 20.2.
		body: () => [
			torso(VIOLET, "slim", line("M45 66V76M55 66V76", "#fff", 1), flame(50, 91, 12)),
			paired(horn("M60 11Q70 8 71 -3Q82 8 73 21Z", OGRE, "")),
			raised(mirrored("M50 4C70 4 79 18 79 36C79 56 64 65 50 66"), VIOLET, 3, gloss("M58 8Q65 9 69 14")),
			clipped(
				path(oval(50, 38, 23, 21.6), "#fff"),
				rect(20, 10, 60, 56, 0, VIOLET[2]),
				head(SKIN, "none", "round"),
				moved(0, 2, fringe("short", EMBER)),
			),
			line(oval(50, 38, 23, 21.6), VIOLET[0], 1.6),
			times(5, (i) => fang(38 + i * 6, 17 + (i - 2) ** 2 * 0.8, 3.6)),
		],
		face: face({ iris: OGRE, eyes: "plain", slant: 1.6, lid: 0.8, mouth: "cackle" }),
		// The leafy cap at 0, -19 hides the seam between the stalk, which ends at -18, and the
		// chilli, which starts at -20.
		held: () => [
			tube("M0 16V-18", LEAF, 6),
			flame(-12, -72, 22),
			moulded("M-11 -20C-14 -44 0 -56 -12 -78C14 -66 17 -40 11 -20Z", RUBY, 3, gloss("M6 -30Q8 -46 3 -56", 2.2)),
			chip(spiky(0, -19, 10, 3, 7, 5), LEAF),
			hand(VIOLET, SKIN, DUSK),
		],
	},
};
