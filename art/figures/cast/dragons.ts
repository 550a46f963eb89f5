/*
 * Draws the dragons, the tyrannosaur and the crocodile among the bosses as layered SVG pieces,
 * keyed by numeric id. A head is built like a sandwich: throat and glow, then teeth and lower jaw,
 * then the upper teeth and the muzzle over their roots. Spikes, crystals and teeth take their
 * place, size and lean from an index, with 0 degrees pointing up and 180 down. The faces come from
 * menace, shifted to where each skull has its eyes. The smaller dragon head is a helper drawn at
 * its own origin, so it can be placed and reflected whole.
 */
import { circle, path, times } from "../../svg";
import { AZURE, DUSK, EMBER, FOREST, JADE, NAVY, SKY, SNOW, SUN, VIOLET, WINE } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { torso } from "../doll/dress";
import { crown } from "../doll/hats";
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
} from "../doll/monsters";
import { drop, mirrored, puffy } from "../doll/outlines";
import {
	aura,
	BONE,
	chip,
	dotted,
	flame,
	GOLD,
	gloss,
	INK,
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
	type Tones,
	tube,
	WOOD,
} from "../doll/vinyl";

const FROST: Tones = ["#e8fcff", "#8cd4f8", "#3c74c8"];
const GLACIER: Tones = ["#78b8f8", "#3c70d8", "#202c88"];
const ICE: Tones = ["#ffffff", "#a8f0ff", "#48a0e8"];
const BLOOD: Tones = ["#ff8c70", "#e03838", "#801434"];
const BASALT: Tones = ["#c88068", "#8c4440", "#481c34"];
/**
 * HIDE and CREAM hold the same values as HIDE and BELLY in crocodile.ts. They are separate copies,
 * so recolouring one crocodile leaves the other as it was.
 */
const HIDE: Tones = ["#a6f08c", "#48b860", "#1c6e4c"];
const CREAM: Tones = ["#fffbd8", "#f0e49c", "#b0a050"];

/** One of the dragon king's two smaller heads, drawn around 0, 0. It looks to the right. */
const lesserHead = () =>
	limb("M-4 -6C-10 -10 -10 -17 -4 -23", BONE, 5.4) +
	times(3, (i) => spike(-6, -2 + i * 4, 8, -70 - i * 26, GOLD)) +
	path("M0 0L17 1L14 11L0 9Z", THROAT) +
	aura(11, 6, 7, EMBER[1]) +
	teeth(6, 13, 10, 3, -3.4) +
	raised("M-6 3Q3 9 15 10Q14 15 5 14Q-6 13 -6 3Z", BLOOD, 1.4) +
	teeth(6, 15, 2, 3, 4.4) +
	spike(14, -4, 6, 8, GOLD) +
	raised("M-9 0Q-9 -10 0 -10Q6 -10 8 -5L16 -5Q19 -1 17 3Q6 2 2 4Q-8 10 -9 0Z", BLOOD, 1.8) +
	chip("M-3 -6L5 -3Q0 2 -3 -6Z", GOLD) +
	line("M1 -4v2M-4 -7L6.4 -3M14 -2h1", INK, 1.2);

/** The dragons, the tyrannosaur and the crocodile among the bosses. */
export const dragons: Dolls = {
	// The ancient ice dragon.
	602101: {
		// The membrane, the arm along its front edge and the crystal meet at the wing's tip near
		// 90, -6. Moving that tip means changing all three.
		behind: () => [
			paired(
				moulded(
					"M58 70L66 22L90 -6Q92 12 99 22Q90 28 98 46Q88 47 91 64Q80 62 76 76Z",
					GLACIER,
					4,
					aura(95, 40, 26, ICE[1]),
					line("M89 0Q86 24 97 46M89 0Q78 34 90 64", ICE[1], 1),
				),
				limb("M64 56C66 24 78 10 90 -6", GLACIER, 5, 2.4),
				crystal(89, -4, 14, 14, ICE),
			),
		],
		// The far horn, in shaded snow, comes before the skull and the near one ends the list.
		// Both rows of teeth precede the jaw that holds them, so their roots are covered. The
		// lower row rises from y 64 to 56 as 64 - i * i * 0.5, and its first tooth is 9 long
		// instead of 6. The ice under the chin leans 172 degrees, almost straight down, with
		// lengths 11, 13, 11 and 9.
		body: () => [
			times(4, (i) => crystal(71 + i, 36 + i * 8, 22 - i, 68 + i * 7, ICE)),
			torso(GLACIER, "broad"),
			raised(
				"M42 36H76Q72 56 74 74Q72 90 64 97H34Q30 76 42 58Z",
				GLACIER,
				3,
				chip("M36 50H60Q56 62 61 76Q62 88 57 97H30Z", FROST),
				seam("M34 74Q47 79 60 74M33 81Q47 86 61 81M33 88Q47 93 60 88", 0.8),
				line("M63 64q2 3 4 0q2 3 4 0M65 70q2 3 4 0q2 3 4 0", FROST[1], 0.6),
			),
			paired(
				crystal(77, 72, 19, 14, ICE),
				crystal(80, 74, 16, 48, ICE),
				raised("M68 70L77 65L86 72L84 82L72 81Z", STEEL, 1.8, seam("M77 65L76 74L84 82M76 74L68 70")),
			),
			aura(47, 84, 12, ICE[1]),
			jewel(47, 84, 3.6, AZURE),
			ringed("M46 14C40 2 44 -8 54 -17", shade(SNOW), 9),
			crystal(53, 14, 22, 8, ICE),
			crystal(60, 14, 29, 20, ICE),
			crystal(41, 19, 12, -16, ICE),
			path("M14 38L66 32L64 52L24 66Z", "#141850"),
			aura(30, 52, 20, ICE[1]),
			limb("M60 50C48 48 42 58 32 56", VIOLET, 6, 2),
			times(4, (i) => crystal(29 + i * 8, 68 - i * 2, 13 - Math.abs(i - 1) * 2, 172, ICE)),
			times(5, (i) => spike(22 + i * 7, 64 - i * i * 0.5, i ? 6 : 9, -8, LACE)),
			raised(
				"M16 64Q42 63 56 51L66 40Q74 56 58 64Q40 73 22 71Q16 69 16 64Z",
				FROST,
				2.4,
				line("M22 72Q40 73 60 64", "#fff", 5),
			),
			teeth(29, 53, 41.6, 5, 5.4, 1),
			spike(13, 40, 12, 176, LACE),
			spike(21, 41, 16, 180, LACE),
			raised(
				"M54 9C68 8 78 17 77 30L85 38L76 40L80 50L66 50Q66 41 58 40Q40 45 14 42Q7 41 5 36L9 27L17 29Q28 29 33 24C36 15 43 10 54 9Z",
				FROST,
				3,
				chip("M4 26L17 28Q28 28 33 22L42 6H70L60 17L53 25L46 21Q38 34 22 34Z", GLACIER),
				line("M22 29q-2 3 -1 5M27 28q-2 3 -1 5M32 26q-2 3 -1 5", FROST[1], 0.7),
				seam("M65 36q2 3 4 0q2 3 4 0M67 41q2 3 4 0q2 3 4 0M40 38Q52 38 60 36"),
			),
			crystal(17, 31, 17, -14, ICE),
			crystal(25, 30, 9, -8, ICE),
			line("M10 34.6L14 36.4", NAVY[2], 1.8),
			ringed("M68 17C82 14 84 0 76 -16", SNOW, 11),
		],
		top: -17,
		chin: [46, 72],
		face: menace({ iris: GOLD, brow: ["bushy", SNOW], size: 1.05, lid: 1.4, shift: [3, -12] }),
		grip: [-64, 12, 40],
		// The two side crystals lean 30 degrees either way and come first, so the tall upright one
		// stands in front of them; the claws close over all three feet.
		held: () => [
			aura(0, -30, 30, ICE[1]),
			crystal(-3, -6, 28, -30, AZURE),
			crystal(3, -6, 26, 30, AZURE),
			crystal(0, -4, 48, 0, ICE),
			sparkle(9, -38, 7),
			talons(GLACIER, ICE),
		],
	},
	// The dragon king with three heads.
	602015: {
		behind: () => [
			paired(
				moulded("M60 74L76 36L99 42Q92 48 98 58Q90 59 92 69Q86 70 84 80Z", WINE, 3, seam("M78 38L97 57M78 38L91 68")),
			),
		],
		// Each side neck ends at 79 14 and its head is placed at 80, 11, over the end. The helper
		// looks to the right, so the reflected copy looks left and both face away from the middle.
		// The torso follows and hides the roots of the necks. The chin spikes fan out at 200, 180
		// and 160 degrees, the middle one 13 long and the others 9. The muzzle is added after the
		// flame and the upper teeth, so the fire stays inside the mouth.
		body: () => [
			paired(ringed("M66 72C92 56 74 40 79 14", shade(BLOOD), 15, 11), put(80, 11, 1, -8, lesserHead())),
			torso(
				BLOOD,
				"broad",
				chip(mirrored("M50 56L62 56Q68 76 62 97"), SUN),
				seam("M36 79Q50 85 64 79M36 86Q50 92 64 86", 0.9),
			),
			spikedPauldrons(DUSK, GOLD, GOLD),
			paired(ringed("M60 20C72 12 58 0 65 -17", BONE, 10), chip("M68 30L82 30L77 37L84 42L76 45L79 52L66 50Z", SUN)),
			raised(
				mirrored("M50 12L62 14Q73 20 73 34L70 48L64 56L50 58"),
				BLOOD,
				3,
				chip(mirrored("M50 10L58 12L53 30L50 34"), shade(BLOOD)),
				paired(seam("M63 42q2 3 4 0q2 3 4 0")),
			),
			times(3, (i) => spike(43 + i * 7, 70, i === 1 ? 13 : 9, 200 - i * 20, BONE)),
			raised(
				mirrored("M50 46L67 46Q68 72 50 74"),
				BLOOD,
				2.4,
				path(mirrored("M50 48L63.6 48Q63 68 50 69.6"), THROAT),
				aura(50, 62, 13, EMBER[1]),
				flame(50, 68, 14),
			),
			paired(spike(58, 66, 7, -6, LACE), spike(62, 51, 11, 184, LACE)),
			teeth(44, 56, 53, 4, 4.4, 1),
			raised(
				mirrored("M50 34Q54 34 56 40Q68 40 67 49Q64 54 50 55"),
				BLOOD,
				2,
				seam("M47 38h6M46 41h8"),
				gloss("M59 42.6Q63 43 64.4 45.6"),
			),
			paired(line("M55 49L59 46.6", THROAT, 2.2)),
			spike(50, 47, 10, 0),
			put(50, 16, 1.3, 0, crown(RUBY)),
		],
		top: -16,
		chin: [50, 76],
		face: menace({ iris: GOLD, brow: ["bushy", DUSK], apart: 12, shift: [0, -7] }),
		grip: [-66, 22, 22],
		// The charter, its seal and the flame are reduced together to 0.85. The claws stay outside
		// that group and keep their full size.
		held: () => [
			aura(0, -36, 36, EMBER[1]),
			put(
				0,
				0,
				0.85,
				0,
				moulded(
					"M-18 -8Q-22 -36 -18 -64H12L20 -54Q16 -30 20 -8L12 -12L6 -6L-2 -12L-10 -6Z",
					BONE,
					3,
					seam("M-12 -54H6M-12 -47H12M-12 -40H10", 1.6),
				),
				chip(puffy(3, -25, 6, 6, 9, 1.6), RUBY),
				flame(16, -52, 26),
			),
			talons(BLOOD),
		],
	},
	// The lava tyrannosaur, with short arms.
	602010: {
		behind: () => [limb("M74 84C96 78 98 62 94 46", BASALT, 15), flame(93, 50, 18)],
		// The plates along the back shrink and tip over as they go down: the first is 13 long at
		// 70 degrees, the fourth 10 long at 82. The small arm ends at 54 78, where two claws at
		// -70 and -110 degrees point left. It comes after the torso, since it lies across the
		// chest. Upper and lower teeth both come before the jaw that covers their roots.
		body: () => [
			aura(70, 2, 20, EMBER[1]),
			flame(69, 3, 21),
			moulded(
				"M52 16L62 0Q69 3 76 0L88 34L70 40Z",
				shade(BASALT),
				2.4,
				chip("M60 -2H78L80 10Q77 13 75 7Q74 20 70 17Q68 8 66 8Q62 12 60 6Z", EMBER),
			),
			times(4, (i) => spike(80 - i * 0.5, 34 + i * 10, 13 - i, 70 + i * 4, EMBER)),
			moulded(
				"M44 40H82Q80 60 85 76L84 97H26Q26 74 44 60Z",
				BASALT,
				3,
				chip("M20 60H54Q60 80 54 97H20Z", SUN),
				seam("M30 76H56M26 83H57M26 90H56", 0.9),
				glowing("M80 58L72 66L76 74L70 84M76 74L83 78", EMBER),
			),
			limb("M64 74C62 80 58 80 54 78", BASALT, 7, 5),
			spike(53, 77, 5, -70),
			spike(53, 80, 5, -110),
			path("M14 38H68V56L20 64Z", THROAT),
			aura(42, 52, 18, EMBER[1]),
			limb("M58 54C44 50 38 58 28 54", EMBER, 7, 3),
			teeth(20, 52, 61, 6, -7),
			raised(
				"M14 60Q44 63 60 54L70 42Q78 62 60 69Q36 74 20 70Q14 67 14 60Z",
				BASALT,
				3,
				glowing("M34 72L38 67L46 69", EMBER, 0.8),
			),
			teeth(12, 56, 42.6, 7, 8, 1.6),
			raised(
				"M54 9C72 8 82 20 80 36Q79 50 70 53Q68 44 60 43Q36 47 11 44Q5 42 5 32Q5 19 18 19Q28 20 34 17Q41 9 54 9Z",
				BASALT,
				3.4,
				glowing("M80 30L73 35L75 43M73 35L66 37M22 19L25 26L22 32M25 26L31 29", EMBER, 0.9),
				line("M11 24Q15 21 20 22", "#ffffff70", 1.4),
			),
			glowing("M10 29L14 31", EMBER, 1.6),
		],
		top: -14,
		chin: [44, 74],
		face: menace({ iris: GOLD, brow: ["ridge", EMBER], apart: 9.5, shift: [4, -12] }),
		grip: [-56, 12, 44],
		// The three prongs start at x -4, 0 and 4 and bend left to end at -14, -7 and 0, all at y
		// -52, so the tips spread wider than the roots. The claws are scaled to 0.7, to suit the
		// short arms.
		held: () => [
			tube("M0 14V-40", BONE, 4),
			times(3, (i) => limb(`M${i * 4 - 4} -38C${i * 7 - 7} -46 ${i * 8 - 10} -52 ${i * 7 - 14} -52`, BONE, 5)),
			put(0, 0, 0.7, 0, talons(BASALT)),
		],
	},
	// The crocodile king of the swamp.
	602207: {
		behind: () => [moulded("M76 92Q100 82 97 46L92 56L89 52L87 64L83 61L82 72L76 74Z", HIDE, 2.4)],
		// The coat fronts are two separate shapes, as the body is turned and they differ in width.
		// The gold tooth is placed among the upper teeth before the snout, which hides its root as
		// it does theirs. The back spikes keep a length of 13 and lean from 70 to 88 degrees,
		// following the curve of the back. The tear and the crown come last, so the head cannot
		// cover them.
		body: () => [
			times(4, (i) => spike(74 + i, 26 + i * 9, 13, 70 + i * 6, FOREST)),
			moulded(
				"M42 40H78L82 97H30Z",
				HIDE,
				3,
				chip("M40 56H62L64 97H38Z", CREAM),
				seam("M38 74H64M38 81H64M38 88H64", 0.8),
			),
			raised("M40 62Q20 66 17 97H43Q38 78 40 62Z", WINE, 3),
			raised("M64 62L78 57Q87 72 86 97H57Q64 78 64 62Z", WINE, 3),
			raised(puffy(73, 64, 11, 5, 10, 2), LACE, 1.6, dotted("M66 65L82 62", INK, 1.6, 6)),
			dotted("M40 70Q50 88 63 70", GOLD[1], 3, 3.2),
			jewel(51, 81, 3, JADE),
			path("M12 42H68V58L16 60Z", THROAT),
			teeth(18, 54, 59, 5, -6),
			raised("M11 58Q40 61 62 52L72 46Q74 64 54 68Q30 71 15 66Q10 63 11 58Z", CREAM, 2.4),
			teeth(11, 58, 46.6, 7, 7, 1),
			spike(19, 47, 8, 180, GOLD),
			raised(
				"M4 40Q2 30 10 29Q16 27 20 32Q30 34 35 30Q34 16 45 16Q51 16 54 20Q58 15 66 17Q80 22 79 40Q78 52 70 54Q68 48 62 47Q36 50 10 48Q4 47 4 40Z",
				HIDE,
				3,
				gloss("M20 36Q28 38 35 35"),
				dotted("M74 37L70 42L75 45M26 42H44", HIDE[2], 2, 5),
			),
			line("M9 33.6v1.6M15 34v1.6", HIDE[2], 2.4),
			chip(drop(66, 40, 2.6), SKY),
			put(58, 16, 1.7, 8, crown(RUBY)),
		],
		top: -11,
		chin: [43, 72],
		face: menace({ iris: GOLD, brow: ["ridge", shade(FOREST)], apart: 9, shift: [4, -10] }),
		grip: [-58, 12, 36],
		// The blade, its bright edge and the hole have the same coordinates as in crocodile.ts,
		// and the grip values match too; a change to one drawing does not reach the other.
		held: () => [
			tube("M0 16V-20", WOOD, 8),
			moulded(
				"M6 -16H-26Q-30 -44 -26 -68H6Z",
				STEEL,
				3,
				line("M-25 -16Q-29 -44 -25 -68", "#fff", 6),
				circle(-2, -60, 3, "#515b82"),
			),
			talons(HIDE),
		],
	},
};
