import { circle, group, linear, path, stroke, times, turned } from "../../svg";
import { EMBER, FOREST, JADE, NAVY, SCARLET, SKY, SNOW, SUN, VIOLET, WINE } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { torso } from "../doll/dress";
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

const GRANITE: Tones = ["#e8dcd0", "#a89898", "#5c5070"];
const STORM: Tones = ["#b8c0e8", "#7078b0", "#383868"];
const GALE: Tones = ["#f0ffff", "#a0e0e8", "#5088b8"];
const BRASS: Tones = ["#ffe0a0", "#d89040", "#84441c"];
const IRON: Tones = ["#a8b4d8", "#5c6894", "#2c3058"];
const ALIEN: Tones = ["#d8ffa0", "#88d860", "#388858"];
const JELLY: Tones = ["#ffc0d8", "#ff6098", "#b82068"];
const BARK: Tones = ["#c89868", "#8c5c3c", "#482828"];

const cog = (x: number, y: number, radius: number, count: number, dye: Dye) =>
	times(count, (i) =>
		turned(
			(i * 360) / count,
			x,
			y,
			chip(box(x - radius * 0.15, y - radius * 1.24, radius * 0.3, radius * 0.4, 0.8), dye),
		),
	) + moulded(oval(x, y, radius), dye, 2, seam(oval(x, y, radius * 0.76), 0.9), circle(x, y, radius * 0.3, INK));

const hazard = (y: number) =>
	line(`M0 ${y}H100`, GOLD[1], 5) +
	line(
		times(14, (i) => `M${8 + i * 6.4} ${y + 1.8}l2.6 -3.6`),
		INK,
		2,
	);

/** The bosses of stone, wood, weather and iron. */
export const colossi: Dolls = {
	// Deaf to reason, and to jokes as well.
	602004: {
		body: () => [
			moulded(mirrored("M50 36L78 40L86 68L80 97"), shade(GRANITE), 4),
			paired(
				crystal(82, 28, 32, 8, SUN),
				crystal(88, 32, 20, 28, SUN),
				raised(
					"M70 32L82 22L96 29L99 50L90 64L73 58Z",
					GRANITE,
					3,
					path("M82 22L96 29L99 50L85 41Z", "#ffffff38"),
					seam("M82 22L85 41L73 58M85 41L99 50", 0.8),
				),
				raised("M52 68L72 62L80 72L72 86L54 84Z", GRANITE, 2.4),
			),
			aura(50, 78, 15, SUN[1]),
			glowing("M50 70L57 78L50 87L43 78ZM50 76V80", SUN, 1.3),
			crystal(57, 10, 22, 12, SUN),
			raised(
				"M32 14L42 2L52 8L66 5L73 20L72 54H28L26 28Z",
				GRANITE,
				3,
				path("M52 8L66 5L73 20L58 19Z", "#ffffff40"),
				glowing("M44 3L47 13L43 19L48 26", SUN, 0.8),
				chip(puffy(33, 12, 9, 6, 8, 2), LEAF),
			),
			paired(path("M53 33L69 28L68 41L55 42Z", "#302040")),
			path("M31 46H69V58H31Z", "#302040"),
			aura(50, 52, 14, SUN[1]),
			times(4, (i) => chip(`M${37 + i * 7} 45h5.4l-1 5h-3.4Z`, GRANITE)),
			raised(
				"M24 48L31 43L35 54L43 55L46 52L50 55L65 54L69 43L76 48L73 64L60 70H40L27 64Z",
				GRANITE,
				2.6,
				seam("M58 56L55 62L58 69"),
			),
		],
		top: -12,
		chin: [50, 71],
		face: menace({ iris: SUN, eyes: "lights", size: 1.05, brow: ["ridge", shade(GRANITE)], shift: [0, -3] }),
		grip: [-68, 26, 20],
		held: () => [
			staff(WOOD, 40, 8),
			raised("M-28 -60L-18 -68H20L28 -60V-38L20 -31H-18L-28 -38Z", GRANITE, 4, glowing("M-10 -56H10L0 -42Z", SUN, 1.8)),
			raised("M-13 -9L4 -13L15 -4L26 20L12 26L-12 11Z", GRANITE, 3, seam("M-13 -2H-2M-12 5H-2", 1.2)),
		],
	},
	// One sneeze, and three windmills turned for a year.
	602005: {
		behind: () => [chip(bolt(90, 56, 14), GOLD), leaf(86, 72, 9, 50)],
		body: () => [
			times(5, (i) =>
				raised(
					oval(50 + [3, -2, 3, -1, 0][i], 91 - i * 7.4, 11 + i * 6, 6.4),
					i % 2 ? STORM : GALE,
					2,
					gloss(`M52 ${94 - i * 7.4}q${6 + i * 3} 0 ${9 + i * 4} -3`),
				),
			),
			paired(put(72, -3, 1, 14, aura(0, 0, 15, GOLD[1]), chip(bolt(0, 0, 15), GOLD))),
			raised(puffy(50, 26, 41, 19, 11, 6), STORM, 4, paired(line("M80 30c8 2 10 -8 4 -9c-4 0 -4 4 -1 4", STORM[0], 1))),
			raised(mirrored("M50 14C64 14 72 20 72 34C82 42 78 60 50 62"), GALE, 3),
			raised(puffy(50, 16, 22, 7, 9, 3.6), SNOW, 2.4),
			jewel(50, 18, 3.2, JADE),
			paired(limb("M66 50C80 60 94 50 88 42C84 38 79 42 83 45", SNOW, 8, 1.6)),
			limb("M50 62C56 70 44 72 50 80", SNOW, 11),
		],
		top: -15,
		face: menace({ iris: GOLD, eyes: "plain", brow: ["bushy", shade(STORM)], jaws: 12, throat: NAVY[2] }),
		held: () => [
			tube("M0 -84V16Q0 26 -10 22", WOOD, 4),
			moulded(
				"M0 -46Q-26 -54 -30 -84Q-20 -74 -13 -86Q0 -74 13 -86Q20 -74 30 -84Q26 -54 0 -46Z",
				SCARLET,
				3,
				path("M0 -46L-13 -88H13Z", LACE[1]),
			),
			hand(STORM, GALE, GOLD),
		],
	},
	// It once stopped to think, and the world ran a second late.
	602011: {
		behind: () => [
			cog(86, 56, 10, 8, STEEL),
			chip(puffy(88, -9, 6, 4, 7, 3), SNOW),
			tube("M74 34Q87 30 87 16V2", IRON, 7),
			chip(box(81, -2, 12, 5, 1.6), BRASS),
		],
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
		held: () => [
			tube("M0 20V-50", STEEL, 9),
			moulded("M-7 -84V-64H7V-84C28 -76 24 -46 0 -44C-24 -46 -28 -76 -7 -84Z", STEEL, 3),
			glowing("M-6 -76L-1 -82L1 -72L6 -78", SKY, 1.6),
			hand(IRON, BRASS, STEEL),
		],
	},
	// His parking tickets paper three galaxies.
	602013: {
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
		held: () => [
			tube("M0 10V-58", STEEL, 5),
			moulded(oval(0, -24, 12, 17), RUBY, 3, gloss("M4 -34Q8 -28 7 -20", 2)),
			times(2, (i) => chip(oval(0, -44 - i * 8, 12 - i * 3, 3), GOLD)),
			orb(-64, 7, JADE[1]),
			hand(STEEL, ALIEN, VIOLET),
		],
	},
	// Punch it, and your fist goes hungry.
	602202: {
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
	// The off switch is on the inside.
	602205: {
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
		held: () => [
			paw(IRON),
			moulded("M-17 -16L0 -78L17 -16Z", STEEL, 3, seam("M-17 -20L14 -32M-13 -34L10 -45M-9 -48L6 -57", 2)),
			raised(box(-20, -18, 40, 20, 5), SUN, 3, rivets("M-14 -8H16", 7)),
		],
	},
	// Its rings are full of other people's names.
	602208: {
		body: () => [
			raised(puffy(50, 10, 42, 19, 13, 5), shade(FOREST), 4),
			paired(
				limb("M62 36C80 34 86 24 86 8", BARK, 11, 2),
				limb("M68 64C86 64 94 56 95 42", BARK, 11),
				limb("M86 60C84 54 84 50 86 46", BARK, 4),
				leaf(94, 46, 9, -10),
			),
			moulded(
				mirrored("M50 12L58 4L62 16L72 12Q74 40 73 62Q74 78 86 84L84 97"),
				BARK,
				4,
				paired(seam("M68 22Q71 40 68 58T76 90M60 68Q58 80 64 94M56 14L55 26", 0.9)),
				glowing("M50 84q-3 -2 0 -4c6 0 6 8 0 8c-9 0 -9 -13 0 -13", LEAF, 0.8),
			),
			paired(raised(puffy(78, 6, 13, 8, 8, 3.4), FOREST, 2.4), ball(80, 10, 2.8, RUBY)),
			raised(puffy(50, 1, 20, 11, 10, 4), LEAF, 3),
			ball(42, 4, 2.8, RUBY),
			ball(58, -4, 2.6, RUBY),
			paired(path("M53 36L69 31Q71 45 61 45Q53 44 53 36Z", "#301820")),
			raised("M32 57Q50 64 68 57L66 68L61 65L58 73L53 68L50 75L46 68L41 72L39 65L34 68Z", FOREST, 1.6),
			raised("M48 35H52L54 46Q50 48 46 46Z", BARK, 1.2),
			chip("M72 74Q76 64 85 72Z", SCARLET),
		],
		top: -15,
		face: menace({ iris: GOLD, eyes: "lights", brow: ["bushy", LEAF], jaws: 14, throat: "#301820" }),
		grip: [-66, 26, 22],
		held: () => [
			spike(-10, -50, 15, -70),
			spike(10, -42, 15, 80),
			spike(-7, -30, 12, -80),
			limb("M0 18C2 -10 -4 -30 0 -56", BARK, 8, 26, seam("M-4 -20Q-7 -40 -4 -60M5 -36V-62", 1.2)),
			leaf(2, -66, 20, 30),
			talons(BARK, WOOD),
		],
	},
};
