/*
 * Draws further heroes of the demons' camp as layered SVG pieces, keyed by numeric id. The layer
 * behind and the body are set around x = 50, while what a hero holds is set around 0, 0. Pieces
 * with several parts are drawn at their own origin and then shifted or tilted as a whole. Later
 * entries cover earlier ones, and many rely on that to hide a seam or a loose end.
 */
import { ellipse, moved, path, starPath, times } from "../../svg";
import { ASH, DUSK, EMBER, VIOLET } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { armour, torso } from "../doll/dress";
import { face, head, neck } from "../doll/face";
import { fringe, lock, mane } from "../doll/hair";
import { horn, plume } from "../doll/hats";
import { hand } from "../doll/held";
import { blade, box, crescent, mirrored, oval, star } from "../doll/outlines";
import {
	aura,
	ball,
	chip,
	dotted,
	GOLD,
	gloss,
	jewel,
	LACE,
	line,
	moulded,
	paired,
	put,
	raised,
	SKIN,
	STEEL,
	seam,
	sparkle,
	type Tones,
	tube,
} from "../doll/vinyl";

/**
 * Local tones, from light to dark; darkLords.ts has a HEX of its own with other values, so the two
 * are not interchangeable.
 */
const HEX: Tones = ["#ffb8f8", "#e858d8", "#9020a0"];
const SHADOW: Tones = ["#dcc8ff", "#b098ec", "#7058b8"];
const DJINN: Tones = ["#c0f0ff", "#70b8f8", "#4868d0"];

/** Some five-star heroes of the demons' camp. */
export const demons: Dolls = {
	// The masked witch.
	505004: {
		// The card is centred on 0, 0 before it is placed and tilted, which lets the glow, card
		// and star share one centre.
		behind: () => [
			put(
				91,
				40,
				1,
				20,
				aura(0, 0, 10, HEX[1]),
				chip(box(-4.4, -6.4, 8.8, 12.8, 1.4), LACE),
				path(starPath(0, 0, 2, 4.4, 2.8), HEX[2]),
			),
		],
		// The collar is a fan of five blades on each side. From the first to the last, x goes from
		// 54 to 68.4, y from 70 to 66 and the lean from 170 to 66 degrees, so they swing from
		// nearly straight down to outwards and up; even ones are dusk, odd ones violet. The gold
		// trim repeats the half outline of the mask and has to change with it.
		body: () => [
			mane("waves", HEX),
			torso(
				DUSK,
				"slim",
				path(mirrored("M50 76L60 72L62 97"), VIOLET[1]),
				line("M46 80L54 84L46 88M54 80L46 84L54 88", GOLD[1], 0.7),
			),
			neck(),
			paired(times(5, (i) => chip(blade(54 + i * 3.6, 70 - i, 17, 7, 170 - i * 26), i % 2 ? VIOLET : DUSK))),
			line("M45 60Q50 62.6 55 60", DUSK[2], 2),
			jewel(50, 63.6, 1.8, EMBER),
			head(SKIN, "none"),
			fringe("sidelong", HEX),
			paired(
				horn(
					"M57 10C66 -6 92 -2 92 14C92 24 80 27 77 19Q83 21 84 14C83 6 72 8 69 18Z",
					GOLD,
					"M65 3L71 13M74 0L76 9M84 2L81 10M91 11L84 14M89 21L82 18",
				),
			),
			raised(
				mirrored("M50 35Q58 28 68 29Q76 27 81 20Q82 34 76 39L78 44Q66 50 57 46Q53 44 50 42"),
				LACE,
				1.4,
				paired(
					line("M50 35Q58 28 68 29Q76 27 81 20Q82 34 76 39L78 44Q66 50 57 46Q53 44 50 42", GOLD[1], 1.8),
					ellipse(60.4, 39, 7.6, 6, VIOLET[0]),
				),
			),
			jewel(50, 34, 1.7, HEX),
		],
		face: face({ iris: EMBER, lid: 1.6, slant: 1.5, mouth: "fanged" }),
		// The three cards share a pivot at 0, -4 and lean by -34, -7 and 20 degrees. The last lies
		// on top and is the one with the moon and the darker face; the other two carry stars. The
		// handle and the hand then cover the pivot.
		held: () => [
			aura(0, -40, 42, HEX[1]),
			times(3, (i) =>
				put(
					0,
					-4,
					1,
					-34 + i * 27,
					chip(box(-12, -56, 24, 40, 3), LACE),
					path(box(-9, -53, 18, 34, 2), i === 2 ? DUSK[1] : VIOLET[1]),
					chip(i === 2 ? crescent(0, -37, 7) : star(0, -42, 5), GOLD),
				),
			),
			tube("M0 0V-18", GOLD, 4),
			hand(DUSK, VIOLET),
		],
	},
	// A lord with a padlock.
	505007: {
		// The gold line follows the wing's jagged edge from 72 36 to 86 60, with the same points
		// as the filled shape.
		behind: () => [
			paired(
				moulded(
					"M50 70V36L72 36L80 22L83 36L96 32L90 46L98 52L86 60L84 76Z",
					["#4c48b8", "#2c2480", "#181048"],
					2.4,
					sparkle(84, 44, 2.4),
					sparkle(89, 53, 1.6),
					sparkle(79, 33, 1.4),
				),
				line("M72 36L80 22L83 36L96 32L90 46L98 52L86 60", GOLD[1], 1.2),
			),
		],
		// The glow comes before the keyhole so that the keyhole stays crisp. Its round top is the
		// long way round a circle of radius 2.8 between two points 2.8 apart; with the short arc
		// chosen instead, it would be almost flat.
		body: () => [
			mane("long", ASH),
			paired(chip("M74 62L86 51L83 68Z", GOLD)),
			armour(DUSK, GOLD, VIOLET),
			chip(crescent(50, 77, 5), EMBER),
			head(SHADOW, "pointed", "firm"),
			fringe("curtain", ASH),
			raised(mirrored("M50 -14L56 2L63 -8L65 5L76 -4L72 20Q60 14 50 20"), DUSK, 2),
			paired(
				line("M50 -14L56 2L63 -8L65 5L76 -4L72 20", GOLD[1], 1),
				tube("M50 19Q60 13 72 19", GOLD, 2.4),
				ball(63, -8, 1.7, EMBER),
				ball(76, -4, 1.7, EMBER),
			),
			aura(50, 6, 9, "#ffc860"),
			path("M48.6 6a2.8 2.8 0 1 1 2.8 0L52.6 12H47.4Z", GOLD[0]),
		],
		top: -14,
		face: face({ iris: GOLD, eyes: "slit", lid: 1.8, slant: 1.2, brows: [DUSK[1], 1.1], mouth: "stern" }),
		// The shackle comes first, so its ends at y -16 vanish behind the lock, whose top lies at
		// -28 + 6 = -22 after the shift. That shift also centres the lock on x = 4, halfway
		// between the shackle's legs at -13 and 21.
		held: () => [
			tube("M-13 -16V-30C-13 -54 21 -54 21 -30V-16", STEEL, 8),
			moved(
				4,
				6,
				moulded(mirrored("M0 -28L27 -28Q34 14 0 32"), GOLD, 3),
				moulded(mirrored("M0 -22L22 -22Q27 10 0 25"), DUSK, 4, sparkle(-13, -13, 3.4), sparkle(14, -8, 2.6)),
				aura(0, -2, 18, "#ffc860"),
				path("M-3 -2a6.4 6.4 0 1 1 6 0L6 13H-6Z", GOLD[0]),
			),
		],
	},
	// The genie of the lamp.
	505008: {
		// The curl of smoke narrows towards 92 48, and the sparkles continue its path upwards.
		behind: () => [
			moulded("M70 88C98 80 98 62 90 58Q86 54 92 48Q78 50 80 62Q80 70 68 72Z", HEX, 2.4),
			sparkle(93, 40, 3.4),
			sparkle(86, 30, 2),
		],
		// Beard and moustache are laid over the head, and the turban comes after them to cover the
		// top of the skull. The plume's foot at 50, 13 is hidden by the jewel at 50, 15, so the
		// two belong together.
		body: () => [
			torso(
				DJINN,
				"broad",
				paired(
					chip("M60 56L73 58Q70 76 75 97H57Q64 76 60 56Z", VIOLET),
					line("M60 58Q64 76 57 97", GOLD[1], 1.3),
					line("M74 78L86 75", GOLD[1], 3.4),
				),
				line("M30 90H70", EMBER[1], 7),
			),
			dotted("M39 62Q50 82 61 62", GOLD[1], 2.6, 2.9),
			jewel(50, 75, 2.8, HEX),
			head(DJINN, "pointed", "round"),
			paired(tube(oval(74, 49, 3.6, 4.2), GOLD, 1.4)),
			lock("M44 56H56Q57 66 50 68Q47 69 49 72Q41 68 44 56Z", DUSK),
			paired(tube("M51 47.6Q57 46 61 48.6T66 45", DUSK, 1.9)),
			raised(
				mirrored("M50 -6C62 -6 82 2 81 17Q80 26 72 30Q60 28 50 21"),
				VIOLET,
				3,
				seam("M50 21Q60 6 76 6M54 24Q66 14 80 16M50 21Q40 6 24 6M46 24Q34 14 20 16M46 10Q50 0 62 -3", 0.9),
				line("M28 30Q40 28 50 21Q60 28 72 30", GOLD[1], 2.6),
				gloss("M64 0Q71 2 75 7"),
			),
			plume(50, 13, 0.95, -14, LACE),
			jewel(50, 15, 4, EMBER),
		],
		top: -16,
		face: face({ iris: GOLD, eyes: "plain", lid: 1.4, slant: 0.4, brows: [DUSK[2], 1.6], mouth: "grin" }),
		// The smoke and the handle precede the lamp, whose body hides the places where they join
		// it. The lid's base at -33 meets the lamp's upper edge, and the knob sits on the lid's
		// top.
		held: () => [
			aura(-18, -62, 30, HEX[1]),
			tube("M-30 -40Q-36 -54 -22 -58T-14 -76", HEX, 5),
			sparkle(-12, -84, 9),
			tube("M14 -30Q32 -36 27 -22Q24 -16 14 -18", GOLD, 3.4),
			moulded("M-34 -38Q-22 -30 -12 -33H18Q22 -16 5 -13L10 -7H-10L-5 -13Q-22 -16 -34 -38Z", GOLD, 3),
			raised("M-9 -33Q3 -47 15 -33Z", GOLD, 2),
			ball(3, -43, 3, HEX),
			jewel(2, -23, 3.4, VIOLET),
			hand(DJINN, DJINN, GOLD),
		],
	},
};
