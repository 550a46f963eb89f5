/*
 * Draws five heroes of the blood camp in layers, from back to front. The duellist and the hostess
 * have a human head from `head`, while the wolf, the assassin and the pumpkin count build theirs
 * from other shapes. art/figures/body.ts treats them alike and lays the face over the finished
 * body. Only the face depends on the mood, so features drawn in `body`, such as the wolf's muzzle
 * or the pumpkin's carved mouth, stay the same in each mood.
 */
import { linear, path, stroke, times } from "../../svg";
import { beastHead, ears, nose } from "../doll/beasts";
import { NIGHT, WINE } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { armour, buttons, cape, coat, cravat, highCollar, pauldrons, ribbon, robe, scarf, torso } from "../doll/dress";
import { face, fang, head, neck } from "../doll/face";
import { fringe, lock, mane } from "../doll/hair";
import { crown, plume, topHat } from "../doll/hats";
import { blessing, hand, hilt, paw, shield, sword } from "../doll/held";
import { box, crescent, heart, mirrored, oval } from "../doll/outlines";
import {
	aura,
	BONE,
	ball,
	chip,
	dotted,
	flame,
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
	put,
	RUBY,
	raised,
	SKIN,
	STEEL,
	seam,
	shade,
	sparkle,
	type Tones,
	tube,
} from "../doll/vinyl";

const PALE: Tones = ["#fffaff", "#fbe8ee", "#dcb0c8"];
const WOLF: Tones = ["#dce6fa", "#9aa8d4", "#58609c"];
const RIND: Tones = ["#ffc868", "#ff9224", "#c84c14"];
const ROSE: Tones = ["#ff9cb4", "#f04878", "#a01850"];

/** Five-star heroes of the blood camp. */
export const bloodCourt: Dolls = {
	// The duellist, with a cavalier's hat and a rapier.
	105005: {
		behind: () => [cape(WINE, GOLD[1])],
		// Both plumes come before the hat, so that its crown and brim hide their roots near y 12.
		// The gold line repeats the lower and right edge of the brim point by point, from 12, 27
		// to 72, 3; if the brim changes, this line must change too.
		body: () => [
			lock("M68 40Q84 44 82 60Q81 68 86 72Q72 72 70 56Z", shade(STEEL), "M74 46Q79 56 78 66"),
			torso(WINE, "slim", buttons(50, 83, 2)),
			neck(PALE),
			coat(NIGHT, RUBY, GOLD[1]),
			paired(chip(box(66, 62.5, 13, 4.4, 2), GOLD), dotted("M68 68.4H80", GOLD[1], 2, 2.4)),
			cravat(RUBY),
			head(PALE, "pointed", "firm"),
			fringe("swept", STEEL),
			plume(60, 12, 1.05, 30, LACE),
			plume(58, 12, 0.95, 0, RUBY),
			raised("M31 19Q29 2 46 0Q62 -2 67 13Z", NIGHT, 2.6, line("M30 15Q48 14 66 7", RUBY[1], 4)),
			raised("M12 27Q22 16 42 15Q62 13 72 3Q84 8 82 17Q70 23 50 22Q28 23 12 27Z", NIGHT, 2),
			line("M12 27Q28 23 50 22Q70 23 82 17Q84 8 72 3", GOLD[1], 1.1),
			jewel(72, 13, 2.4, RUBY),
		],
		top: -14,
		face: face({ iris: RUBY, eyes: "plain", lid: 1.8, slant: 1.3, brows: ["#6c6ca0", 1], mouth: "fanged" }),
		// Here the hand is not the last layer: the guard and the bow beside the grip are drawn
		// over it, so that the fingers seem to be inside them.
		held: () => [
			sword(104, 3.6),
			hand(NIGHT, LACE),
			tube("M-12 -12Q-20 10 0 18", GOLD, 2.6),
			raised("M-15 -10Q0 -30 15 -10Z", GOLD, 2.4),
			jewel(0, -15, 2.6, RUBY),
			sparkle(3, -88, 8),
		],
	},
	// The wolf king, with a blade like a crescent moon.
	105006: {
		behind: () => [
			lock(
				"M74 84Q98 78 98 54Q98 44 92 37Q91 45 86 48L85 44Q78 54 80 62L72 66Z",
				WOLF,
				"M90 54Q91 66 82 74",
				path("M80 30H100V52L94 48L91 55L86 50L80 56Z", "#fff"),
			),
		],
		// The ears come before the head, which covers their roots, and the muzzle comes after it.
		// Nose, fangs and mouth then need the muzzle beneath them, and the crown lies on top of
		// all.
		body: () => [
			armour(NIGHT, GOLD, WINE),
			raised(mirrored("M50 50L70 52L73 62L66 62L66 70L59 68L57 76L53 74L50 81"), LACE, 2.2),
			ears("tall", WOLF, NIGHT),
			beastHead(
				"tufted",
				WOLF,
				path(mirrored("M50 34Q53 44 60 46Q70 47 86 40L86 64"), "#f6f6ff"),
				path(mirrored("M50 12L58 12L55 22L53 20L50 32"), WOLF[2]),
			),
			raised(mirrored("M50 40Q55 40 57 45Q62 49 59.6 54Q56 59 50 59"), LACE, 1.6),
			nose(45.6, 3.6),
			paired(fang(55, 52.4, 3.8)),
			line("M50 48V51M42 50.6Q45.6 54.4 50 51Q54.4 54.4 58 50.6", INK, 0.85),
			line("M67 28L64.6 33M63.6 45L62.6 48", "#c83c64", 1.1),
			put(50, 13.6, 1.05, 0, crown(RUBY)),
		],
		face: face({
			iris: GOLD,
			eyes: "plain",
			lid: 1.4,
			slant: 1.9,
			apart: 11.5,
			brows: [NIGHT[1], 1.7],
			shift: [0, -2],
		}),
		held: () => [
			aura(-8, -56, 44, "#cfe0ff"),
			moulded(
				"M6 -16C-34 -24 -40 -80 6 -100C-14 -76 -14 -44 10 -30Z",
				["#fff", "#fff6cc", "#c8b070"],
				3,
				gloss("M-8 -26C-26 -40 -28 -68 -10 -86", 2),
			),
			hilt(RUBY),
			paw(WOLF, LACE),
		],
	},
	// The assassin, with a mask that leaves only the eyes free.
	105007: {
		// The wrapping lies on the line of the handle: at x 79, the handle is at about y 45.3. The
		// gold guard crosses it there almost at a right angle, so the three strokes have to be
		// turned together.
		behind: () => [
			tube("M62 66L85 38", "#d8c8f0", 3.6),
			dotted("M79 45.4L85 38", NIGHT[2], 2, 2.8),
			tube("M74 44L81.6 50", GOLD, 2.2),
			moulded("M62 60Q80 56 86 60Q92 63 99 58Q98 68 88 69L94 74Q78 76 64 68Z", RUBY, 2),
		],
		// No `head` is drawn. The dark hood takes its place, and a skin-coloured opening from
		// about y 30 to 47 is laid on it, into which the face puts the eyes. The scarf comes last
		// and covers the lower edge of the hood.
		body: () => [
			moulded("M70 22Q80 8 97 11Q90 14 88 19Q80 18 72 26ZM70 24Q84 22 95 31Q82 33 71 28Z", RUBY, 1.6),
			lock("M44 10Q38 -2 48 -7Q48 -3 52 -3Q58 -9 68 -5Q60 -3 57 10Z", STEEL, "M50 8Q48 2 52 -3"),
			robe(NIGHT, shade(NIGHT), RUBY, NIGHT),
			paired(
				raised("M65 64Q77 62 81 74L70 78Z", STEEL, 1.6, seam("M67 69L79 67M68 73L81 71")),
				ball(72, 66.4, 1, GOLD),
			),
			raised(mirrored("M50 6C66 6 75 18 75 34C75 50 63 60 50 60"), NIGHT, 3.2),
			moulded(mirrored("M50 31Q62 29 69 31Q72 39 68 46Q58 47 50 43"), SKIN, 2),
			seam("M38 51Q50 55 62 51M50 44V50"),
			raised("M25.5 22Q50 14 74.5 22L75 30Q50 23 25 30Z", RUBY, 1.4),
			raised(box(40, 17.6, 20, 9, 2), STEEL, 1.2, path(crescent(50, 22, 3), NIGHT[1])),
			scarf(RUBY),
		],
		top: -7,
		face: face({ iris: "#b060f0", eyes: "plain", lid: 1.8, slant: 2, brows: [NIGHT[2], 1.3] }),
		// The four blades are one shape turned about 0, -32 in steps of 90 degrees, plus a tilt of
		// 8: i = 1 gives 98. The jewel has the same centre and comes last, to cover the place
		// where they meet.
		held: () => [
			aura(0, -32, 40, "#b060f0"),
			times(4, (i) => put(0, -32, 1, i * 90 + 8, chip("M-7 -6Q-12 -22 3 -35Q1 -20 9 -7Z", STEEL))),
			jewel(0, -32, 7, RUBY),
			hand(NIGHT, SKIN, RUBY),
		],
	},
	// The count with a pumpkin for a head, and a candle on his hat.
	105009: {
		behind: () => [highCollar(WINE, GOLD[1])],
		// The pumpkin's ribs are drawn from the outside in, so that each overlaps the one beside
		// it. On the right, the outer one spans x 50 to 80 and the next 44 to 72, and the single
		// middle one lies over both from 40 to 60. The carved holes must follow the ribs, and the
		// face then puts its lights over them.
		body: () => [
			torso(WINE, "broad", buttons(50, 78, 3)),
			coat(NIGHT, RIND, GOLD[1]),
			pauldrons(NIGHT),
			paired(moulded(oval(65, 38, 15, 20), shade(RIND), 3), raised(oval(58, 38, 14, 22), RIND, 2.6)),
			moulded(oval(50, 38, 10, 22.6), RIND, 1.6),
			paired(path("M53 42L58 27L69 39Q62 45 53 42Z", "#6c1c14", stroke("#6c1c14", 2))),
			path(
				"M33 46L40 49L43 47L46 51H54L57 47L60 49L67 46Q63 57 55 57L53 54.6H47L45 57Q37 57 33 46Z",
				linear(["#ff9a24", "#fff6b0"]),
				stroke("#8c2c10", 1),
			),
			ribbon(50, 64.6, 1.15, LEAF),
			tube("M36 19Q28 12 23 16T27 21", LEAF, 1.4),
			leaf(40, 19, 13, -50),
			put(
				54,
				17,
				1.05,
				9,
				topHat(
					NIGHT,
					RUBY,
					jewel(0, -2.4, 2, GOLD),
					aura(0, -26, 10, "#ffc040"),
					chip("M-4 -23H4V-17Q5 -12 2.6 -13V-16Q0 -14 -1 -17Q-5 -15 -4 -23Z", BONE),
					flame(0, -23, 10),
				),
			),
		],
		top: -17,
		face: face({ iris: ["#ffe870", "#ffa820", "#c85010"], eyes: "lights", size: 0.72, slant: 1.2, shift: [0, -1.6] }),
		held: () => [
			shield("kite", GOLD, NIGHT, aura(0, -2, 30, "#ff9224"), flame(0, 16, 42), line("M-12 20H12", GOLD[1], 3)),
		],
	},
	// The hostess of the feast, with curls, a small hat and a full glass.
	105010: {
		// The curls are stacked upwards, and each new one is wider and overlaps the one below:
		// they are 12.8 high but only 9.4 apart. For i = 3, the curl is at 84.2, 36.8 with a half
		// width of 8.5, in the shaded tones because i is odd. The small hat, its plume and its
		// flower are scaled by 0.76 and tilted as one group.
		body: () => [
			paired(
				times(5, (i) =>
					lock(
						oval(83 + i * 0.4, 65 - i * 9.4, 4 + i * 1.5, 6.4),
						i % 2 ? shade(ROSE) : ROSE,
						`M${79 - i} ${63 - i * 9.4}q5 4 ${9 + i * 2} -1`,
					),
				),
				ribbon(76, 19, 0.8, NIGHT, 40),
			),
			mane("bob", ROSE),
			torso(LACE, "slim", path(mirrored("M50 83L60 74L64 97"), NIGHT[1]), buttons(50, 86, 2)),
			neck(PALE),
			coat(WINE, NIGHT, GOLD[1]),
			ribbon(50, 65, 0.85, NIGHT),
			jewel(50, 65, 1.6, RUBY),
			flower(70, 74, 4.4, LACE),
			head(PALE, "none"),
			fringe("blunt", ROSE),
			put(41, 9, 0.76, -16, plume(8, -4, 0.7, 8, LACE), topHat(NIGHT, GOLD), flower(7, -3, 5, RUBY)),
			path(heart(65, 47, 1.4), RUBY[1]),
		],
		top: -9,
		face: face({ iris: "#ffb030", lid: 1, slant: 0.4, mouth: "cackle", lashes: "#4c1034" }),
		// The stem goes up to y -24, one unit into the bowl, which is drawn over it and leaves no
		// gap. The gold rim repeats the bowl's upper edge, from -16 to 16 at y -58.
		held: () => [
			tube("M0 16V-24", GOLD, 3.6),
			chip(oval(0, 17, 11, 3.4), GOLD),
			moulded(
				mirrored("M0 -58L16 -58C21 -36 12 -24 0 -23"),
				["#fff", "#f0e4ff", "#b8a0e0"],
				2,
				chip("M-20 -47Q-8 -53 0 -47T20 -48V-20H-20Z", RUBY),
				gloss("M11 -52Q13 -40 8 -32", 2),
			),
			tube("M-16 -58H16", GOLD, 2.4),
			blessing(0, -73, 8),
			hand(WINE, PALE),
		],
	},
};
