/*
 * Holds the drawing recipes for five figures, keyed by number and built from small SVG fragments.
 * SVG paints in document order, so the order of pieces in a list is their layering, and moving a
 * piece can hide it. Body art is laid out around the vertical line x = 50, while held art has its
 * own coordinates around 0, 0. The layer functions build their pieces when called, but face(...)
 * runs while the module loads, so the tones it reads, such as HONEY, must stay declared above the
 * table.
 */
import { circle, ellipse, moved, path, radial, starPath, stroke, times, turned } from "../../svg";
import { beak, beastHead, belly, ears, muzzle, nose, scales } from "../doll/beasts";
import { FOREST, JADE } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { armour, buttons, capelet, featherWing, pauldrons, robe, torso } from "../doll/dress";
import { cheeks, face } from "../doll/face";
import { lock } from "../doll/hair";
import { horn } from "../doll/hats";
import { paw, pinion, shield } from "../doll/held";
import { blade, crescent, drop, mirrored, oval, puffy, star } from "../doll/outlines";
import {
	aura,
	BONE,
	ball,
	chip,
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
	seam,
	shade,
	sparkle,
	type Tones,
	tube,
	WOOD,
} from "../doll/vinyl";

const FOX: Tones = ["#ffc880", "#ff9038", "#d04c20"];
const BEAR: Tones = ["#d8a070", "#a86c44", "#643828"];
const HONEY: Tones = ["#fff0a0", "#ffc030", "#e08010"];
const GALAXY: Tones = ["#d8b8ff", "#9878f0", "#5444b8"];
const OWL: Tones = ["#d0b090", "#987058", "#58383c"];
const CAP: Tones = ["#ffa088", "#f85450", "#b02444"];

/**
 * Returns one joined string in absolute coordinates that lie over the unicorn's back mane, roughly
 * x 56 to 97. Nothing ties the two together, so a reshaped mane needs these strands moved by hand.
 */
const nebula = () =>
	line("M56 6Q84 6 80 30Q94 38 97 22", JADE[1], 4) +
	line("M62 14Q80 20 78 38T86 60", "#ffa8d8", 4) +
	sparkle(89, 38, 2.8) +
	sparkle(87, 52, 2) +
	sparkle(77, 14, 2);

/** Heroes of the elves' camp with four or five stars: animals and a mushroom. */
export const elfBeasts: Dolls = {
	// A fox with a fan.
	305007: {
		behind: () => [
			lock(
				"M68 88C100 82 102 54 96 38Q92 26 95 14Q84 20 80 30L78 26Q70 44 76 58Z",
				FOX,
				"M92 50Q94 68 82 78",
				path("M70 10H102V44L95 38L92 46L86 38L82 45L76 38Z", "#fff8f0"),
			),
			aura(9, 14, 9, "#70f0d0"),
			flame(9, 19, 12, JADE),
		],
		body: () => [
			robe(JADE, LACE, RUBY, LACE, flower(70, 76, 4, LACE), flower(30, 78, 3.4, LACE)),
			ball(50, 87, 3, GOLD),
			ears("tall", FOX, LACE, path("M60 -10H90V6L70 2Z", "#6c3430")),
			beastHead("tufted", FOX, path(mirrored("M50 44Q56 46 62 45Q74 44 86 36L86 64"), "#fff8f0")),
			path(drop(50, 26, 2.2), RUBY[1]),
			paired(ellipse(58, 28, 2.6, 1.5, "#fff8f0"), line("M68 47L75 45.4M68 50.4L73 50", RUBY[1], 1)),
			nose(46.4, 2.3),
			leaf(46, 16, 17, 28),
		],
		top: -7,
		face: face({ iris: JADE, eyes: "lashed", lid: 2.2, slant: 1.8, apart: 11.4, lashes: "#8c1c30", mouth: "cat" }),
		// Seven fan blades share the pivot 0, -4 and turn by 15 degrees a step, from -56 through
		// -11 to 34. At 48 from the pivot a blade is 14 wide, about 16.6 degrees, so neighbours
		// overlap a little; a wider step would open gaps. The paw comes last so that it lies over
		// the fan.
		held: () => [
			aura(-6, -62, 30, "#ff9040"),
			flame(-6, -48, 34),
			times(7, (i) =>
				put(
					0,
					-4,
					1,
					-56 + i * 15,
					chip("M0 0L-7 -48Q0 -52 7 -48Z", i % 2 ? LACE : BONE),
					line("M-6 -47Q0 -50 6 -47", RUBY[1], 4),
					line("M0 0V-22", GOLD[2], 1.4),
				),
			),
			flower(-6, -34, 9, JADE),
			paw(JADE, "#7c4034"),
		],
	},
	// The bear who guards the honey.
	305009: {
		behind: () => [
			put(
				89,
				38,
				1,
				10,
				ellipse(1, -4, 2.4, 3.4, "#ffffffd0"),
				chip(oval(0, 0, 4.4, 3.2), HONEY),
				line("M0 -3V3M2.4 -2.4V2.4", INK, 1),
				circle(-2.6, -0.4, 0.6, INK),
			),
		],
		// The hive hat is three ovals at y 16, 9 and 2 with half-widths 19, 14.4 and 9.8. They
		// stand 7 apart but are 11.2 tall, so they overlap by 4.2 and leave no gap. The door and
		// the honey drip follow, because the rings would cover them.
		body: () => [
			torso(BEAR, "broad"),
			raised(
				mirrored("M50 62L66 62L67 97"),
				WOOD,
				2,
				seam("M42 62V97M50 62V97M58 62V97"),
				line("M30 84H70", GOLD[1], 2.6),
			),
			pauldrons(FOREST),
			paired(times(3, (i) => leaf(50 + i * 7, 59, 15, 172 - i * 18))),
			ears("round", BEAR, "#f0c8a0"),
			beastHead("cheeky", BEAR),
			muzzle("#ffe8c8", 11),
			line("M50 48V51M44.6 51Q47.4 54.4 50 51Q52.6 54.4 55.4 51", INK, 0.85),
			times(3, (i) => raised(oval(50, 16 - i * 7, 19 - i * 4.6, 5.6), HONEY, 1.8)),
			path("M46.4 20Q46 12.6 50 12.6T53.6 20Z", BEAR[2]),
			chip("M58 19H66V25Q64 29 62.6 25V22Q59 25 58 19Z", HONEY),
			leaf(50, -2, 9, 50),
		],
		top: -8,
		face: face({
			iris: HONEY,
			eyes: "plain",
			size: 0.85,
			slant: 0.7,
			apart: 13,
			brows: [BEAR[2], 2.4],
			shift: [0, -1.4],
		}),
		// The honeycomb has one cell in the middle and six around it at distance 19, as 1.047
		// radians is about 60 degrees. The test on i puts cell 0 at the centre; without it that
		// cell would fall on 0, 19, the place of cell 6. Equal inner and outer radii turn the
		// three-pointed star into a hexagon. Cells 0, 3 and 6 take the pale colour.
		held: () => [
			shield(
				"round",
				GOLD,
				HONEY,
				times(7, (i) =>
					put(
						i ? Math.sin(i * 1.047) * 19 : 0,
						i ? Math.cos(i * 1.047) * 19 : 0,
						1,
						30,
						path(starPath(0, 0, 3, 9.6, 9.6), i % 3 ? "#f09818" : "#fff0a0", stroke("#b86410", 1.4)),
					),
				),
			),
			chip("M-14 22H8V34Q4 42 0 34V30Q-4 28 -6 40Q-12 44 -12 32Z", HONEY),
			leaf(14, -28, 18, 30),
			leaf(14, -28, 16, -40),
		],
	},
	// The unicorn.
	305010: {
		behind: () => [turned(-6, 68, 74, featherWing(68, 74, 34, LACE, JADE))],
		// The head looks sideways, so its outline is written out whole instead of mirrored. One
		// ear is painted before the head and the other after it, which gives depth. The horn goes
		// on last and turns by -16 about 50, 18, the foot of its outline, so it tilts without
		// leaving the forehead.
		body: () => [
			lock("M52 6C74 0 86 14 84 28Q96 28 97 18Q103 38 88 44Q94 54 86 62Q84 56 78 60L56 60Z", GALAXY, "", nebula()),
			armour(JADE, GOLD, LACE),
			moulded("M46 50L72 40Q70 54 66 62Q54 70 41 62Z", LACE, 2.4),
			tube("M41 62Q54 70 66 62", GOLD, 2.6),
			chip(star(52, 74, 5.6), GOLD),
			moulded(blade(42, 20, 22, 11, -22), shade(LACE), 1.4),
			raised(
				"M54 12C68 12 77 22 76 36C75 48 66 54 55 55Q47 56 42 60C34 65 23 61 24 52Q25 47 30 43Q33 39 33 32C34 19 42 12 54 12Z",
				LACE,
				2.8,
				ellipse(26, 56, 16, 15, radial(["#ffc4dc", [0.6, "#ffd4e6"], "#ffd4e600"])),
			),
			ellipse(66, 45, 6, 4, radial(["#ff6f9490", "#ff6f9400"])),
			line("M29 51Q30.6 49.4 32 51M32 58Q39 58 43 53", "#a85080", 1),
			raised(blade(68, 22, 25, 12, 24), LACE, 1.6, path(blade(70, 18, 16, 5, 24), "#ffb8d4")),
			lock(
				"M56 8C40 4 28 14 28 30Q32 25 36 25Q35 28 37 30Q47 26 52 19Q58 26 69 25C70 14 64 8 56 8Z",
				GALAXY,
				"",
				line("M52 11Q38 13 32 25", JADE[1], 2.6),
				line("M52 14Q46 22 40 26M56 12Q63 15 66 22", "#ffa8d8", 2.4),
			),
			turned(
				-16,
				50,
				18,
				aura(50, -11, 8, "#fff4b0"),
				horn(mirrored("M50 -15L55 15Q53 18 50 18"), GOLD, "M46 12L54.4 8M47 5L53.4 1.6M48 -2L52 -4.6"),
			),
		],
		top: -14,
		face: face({ iris: GALAXY, slant: 0.6, apart: 10.4, lashes: "#44307c", shift: [3, -3] }),
		grip: [-72, 40, 16],
		held: () => [
			tube("M0 24V-20", JADE, 5),
			moulded("M0 -96L11 -22H-11Z", LACE, 2.4, line("M-12 -30L10 -42M-10 -48L8 -58M-6 -66L6 -73", GALAXY[1], 3.6)),
			raised("M-18 -12Q0 -38 18 -12Z", GOLD, 2.4),
			aura(0, -92, 16, "#fff0a0"),
			chip(star(0, -92, 11), GOLD),
			paw(LACE, GOLD),
		],
	},
	// The mushroom.
	304001: {
		// Thirteen gill lines fan out from 50, 22 to x 8, 15 and so on up to 92, and the pale face
		// is then painted over their middle. A row of the spot table is x, y and radius; the
		// height is squashed, so radius 7 gives an oval of 7 by 5.32.
		body: () => [
			torso(HONEY, "plump", seam("M50 66V97"), buttons(54, 78, 2, FOREST)),
			capelet(FOREST, "#fff"),
			raised(puffy(50, 61, 17, 4, 12, 2.6), LACE, 1.4),
			moulded(oval(50, 27, 41, 9), "#e8c0a0", 1.4, seam(times(13, (i) => `M50 22L${8 + i * 7} 38`))),
			raised(mirrored("M50 22L68 22C78 36 80 60 50 60"), BONE, 2.8),
			cheeks(50),
			raised(
				"M6 27C8 2 30 -8 50 -8S92 2 94 27Q50 17 6 27Z",
				CAP,
				3.6,
				...[
					[30, 8, 7],
					[56, 0, 6],
					[76, 13, 6.4],
					[50, 15, 4],
					[15, 20, 3.6],
				].map(([x, y, r]) => chip(oval(x, y, r, r * 0.76), BONE)),
				gloss("M66 -1Q75 2 81 7"),
			),
			chip(drop(92, 35, 2), "#90d8ff"),
		],
		top: -9,
		face: face({ iris: LEAF, eyes: "plain", size: 1.1, apart: 11, slant: -0.8, mouth: "smile", shift: [0, 2] }),
		// Nine veins leave the middle 40 degrees apart (0.698 radians), and the added half step
		// starts them at 20 degrees. The cosine is negated because y grows downwards in SVG: vein
		// 0 ends at 10.9, -30.1.
		held: () => [
			moved(
				2,
				2,
				moulded(
					puffy(0, 0, 27, 29, 9, 4),
					LEAF,
					4,
					seam(
						times(
							9,
							(i) =>
								`M0 0L${(Math.sin((i + 0.5) * 0.698) * 32).toFixed(1)} ${(-Math.cos((i + 0.5) * 0.698) * 32).toFixed(1)}`,
						),
						1.4,
					),
				),
				ball(0, 0, 5, WOOD),
				ball(13, -14, 4, "#b0e8ff"),
				ball(-12, 14, 3, "#b0e8ff"),
			),
		],
	},
	// The owl who reads at night.
	304003: {
		body: () => [
			torso(OWL, "plump", belly(BONE), scales("#b08868")),
			capelet(FOREST, GOLD[1]),
			paired(moulded("M58 18Q72 12 84 0Q86 8 83 12L87 12Q85 24 74 30Z", shade(OWL), 2)),
			beastHead(
				"round",
				OWL,
				paired(chip(oval(61.4, 39.6, 13.6, 14), BONE)),
				line("M45 18l2 2l2 -2M51 18l2 2l2 -2M48 22l2 2l2 -2", BONE[1], 0.8),
			),
			paired(raised("M51 32Q60 20 80 19Q74 24 76 26Q62 25 51 32Z", LACE, 1)),
			beak(48, 4.2),
			jewel(50, 67, 2.4, GALAXY),
		],
		face: face({
			iris: HONEY,
			eyes: "plain",
			lid: 2.6,
			size: 1.25,
			apart: 11.4,
			// The spectacles depend on the eye distance: 50 plus the apart value of 11.4 gives the
			// ring centre 61.4, which the pale eye patches in body use too. With radius 9 the
			// ring's inner edge is at 52.4, exactly where the bridge ends, so a new radius or
			// distance needs new bridge ends.
			over: () => paired(line(oval(61.4, 40, 9), GOLD[2], 1)) + line("M47.6 39Q50 37 52.4 39", GOLD[2], 1),
		}),
		held: () => [
			aura(0, -42, 42, "#a878ff"),
			moulded(
				"M-17 -66H17Q12 -40 17 -14H-17Q-22 -40 -17 -66Z",
				BONE,
				2.4,
				path(crescent(-2, -48, 9), GALAXY[1]),
				line("M-11 -32H8M-11 -25H4", GALAXY[2], 1.6),
			),
			tube("M-20 -67H20M-20 -13H20", FOREST, 6),
			sparkle(-14, -82, 7, "#e8d8ff"),
			pinion(OWL),
		],
	},
};
