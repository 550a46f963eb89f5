/*
 * Maps numeric ids to the boss figures, each made of ordered SVG layers and a face from menace.
 * Body lists work from back to front: horns and crystals whose roots must be hidden come before
 * the head, while helmets, tusks and muzzles come after it. Open mouths are stacked as throat,
 * tongue, teeth and then lip or muzzle. Some entries also set chin and grip, and a face's shift
 * and apart have to agree with where the body puts the head. Palettes are shared between figures,
 * so a change to one can repaint several.
 */
import { circle, ellipse, path, stroke, times, turned } from "../../svg";
import { beak, beastHead, nose, scales } from "../doll/beasts";
import { AZURE, DUSK, EMBER, FOREST, IVORY, JADE, NAVY, SCARLET, SKY, SNOW, SUN } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { armour, coat, featherWing, torso } from "../doll/dress";
import { head } from "../doll/face";
import { crown, topHat } from "../doll/hats";
import { paw, pinion, shield, staff } from "../doll/held";
import {
	crystal,
	glowing,
	limb,
	menace,
	ringed,
	rivets,
	spike,
	spikedPauldrons,
	THROAT,
	talons,
	teeth,
	tentacle,
} from "../doll/monsters";
import { blade, bolt, box, drop, mirrored, oval, puffy, spiky, star } from "../doll/outlines";
import {
	aura,
	BONE,
	ball,
	chip,
	dotted,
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
	TAN,
	type Tones,
	tube,
	twinned,
	WOOD,
} from "../doll/vinyl";

const RUSSET: Tones = ["#ffc070", "#e87830", "#983020"];
/**
 * Besides the ape, these tones colour the rooster's brows and the octopus's coat and hat.
 */
const APE: Tones = ["#9088b8", "#585080", "#282044"];
const SLATE: Tones = ["#e8e4f4", "#aca4c8", "#645c90"];
const SANDSTONE: Tones = ["#fff0c8", "#e0b878", "#98643c"];
/**
 * The sea monster and the hippo use these for their tongues, and the hippo also for its ears and
 * the blush on its muzzle.
 */
const CORAL: Tones = ["#ffa8b8", "#f0588c", "#982060"];
const DEEP: Tones = ["#80b8f0", "#3c6cc0", "#20286c"];
const SHAG: Tones = ["#c89068", "#8c5840", "#4c2830"];
const TEAL: Tones = ["#70e8e0", "#189cb8", "#184888"];
const OLIVE: Tones = ["#d0e888", "#88b050", "#40683c"];
const IRON: Tones = ["#c0cce8", "#7080a8", "#343c68"];
const HIPPO: Tones = ["#d0b8f0", "#9878d0", "#543c90"];

/**
 * The feather is drawn upright from 50, 38 and then turned about that same point, so its root
 * stays put. The eye sits 12 short of the tip: a reach of 56 puts it at y -6, which is 44 above
 * the root. The glint turns with the feather.
 */
const plumeEye = (degrees: number, reach: number) =>
	turned(
		degrees,
		50,
		38,
		chip(blade(50, 38, reach, 19, 0), FOREST),
		chip(oval(50, 50 - reach, 5.6, 7), GOLD),
		ellipse(50, 50 - reach, 3.8, 4.8, NAVY[1]),
		ellipse(50, 50 - reach, 1.1, 3.6, INK),
		circle(51.6, 48 - reach, 0.9, "#fff"),
	);

/**
 * The rivets run at radius 8.3, midway between the skin at 7 and the edge of the drum at 9.6.
 */
const thunderDrum = (x: number, y: number) =>
	ball(x, y, 9.6, SCARLET) + chip(oval(x, y, 7), BONE) + rivets(oval(x, y, 8.3), 5.2) + chip(bolt(x, y, 5.4), DUSK);

/** Bosses, most of which are animals. */
export const greatBeasts: Dolls = {
	// The rooster general.
	602001: {
		// map already yields the list of layers, so it is returned as it is. The colours alternate
		// to keep the three overlapping feathers apart.
		behind: () =>
			["M72 78C96 72 98 60 96 50", "M72 74C84 50 98 46 97 28", "M70 70C74 40 96 30 90 8"].map((curve, i) =>
				limb(curve, i % 2 ? TEAL : FOREST, 12),
			),
		// The comb comes before the head, which covers its base, and its highest point at y -17 is
		// the value given as top. The lower beak and throat precede the upper beak, so the mouth
		// looks open.
		body: () => [
			armour(STEEL, GOLD, SCARLET),
			spikedPauldrons(SCARLET, GOLD, GOLD),
			chip(spiky(50, 82, 4, 4, 10, 3), SUN),
			raised(spiky(50, 50, 23, 15, 13, 9), RUSSET, 2.4),
			raised(
				"M38 20Q24 8 28 -2Q36 -2 39 5Q35 -12 43 -17Q51 -12 51 -1Q55 -16 65 -15Q68 -6 62 4Q69 -4 77 -1Q76 12 62 20Z",
				RUBY,
				2.6,
				gloss("M44 -12Q47 -8 47 -3M62 -11L60 -4"),
			),
			beastHead("tufted", IVORY, paired(chip("M52 40Q58 28 72 28Q74 46 58 47Z", SCARLET))),
			raised(mirrored("M50 12C62 12 72 16 75 26Q60 22 50 30"), GOLD, 1.8, rivets("M31 22Q50 12 70 22")),
			paired(raised(drop(54.6, 65, 4.6), RUBY, 1.4)),
			raised(mirrored("M50 48L60 48Q57 60 50 63"), SUN, 1.4, path(mirrored("M50 48L58 48Q55 57 50 59"), THROAT)),
			beak(46, 8.4),
		],
		top: -17,
		face: menace({ iris: GOLD, eyes: "plain", apart: 12, brow: ["bushy", APE], shift: [0, -1] }),
		// The half outline of the horn starts on x 0, the centre line of held art, where body
		// outlines start on x 50. The oval at its mouth has the same reach of 20 as the outline's
		// top edge.
		held: () => [
			tube("M0 -6C18 -6 18 -38 0 -38", GOLD, 3.4),
			chip("M-2 -48L-30 -44L-24 -33L-30 -22L-2 -20Z", SCARLET),
			moulded(mirrored("M0 -78L20 -78Q4 -66 3 -44L2.4 16"), GOLD, 2.4),
			chip(oval(0, -78, 20, 5.6), shade(GOLD)),
			pinion(IVORY),
		],
	},
	// An ape that is a boxer.
	602002: {
		// The horns grow towards the middle, 13, 17 and then 21 long. They precede the head so
		// that it covers their roots, and the paler face plate, band and nose go on top.
		body: () => [
			moulded(
				"M50 26Q76 26 88 42L96 56L91 58L94 68L87 70L85 97H15L13 70L6 68L9 58L4 56L12 42Q24 26 50 26Z",
				APE,
				4,
				paired(glowing("M78 64l8 3M77 70l7 3", JADE, 0.9)),
			),
			paired(
				raised(
					"M50 62Q66 58 73 66Q74 79 60 80Q52 80 50 76Z",
					SLATE,
					2,
					line("M58 65l-2 9M63 65l-2 9", SCARLET[1], 1.8),
				),
				raised(
					"M74 36L86 30L97 40L98 55L86 58L76 50Z",
					SANDSTONE,
					2.4,
					path("M86 30L97 40L98 55L85 45Z", "#ffffff40"),
					seam("M86 30L85 45L98 55M85 45L76 50"),
				),
			),
			raised("M17 80Q50 86 83 80V97H17Z", SCARLET, 2),
			raised(puffy(50, 85, 10, 7, 12, 1.4), GOLD, 1.6),
			chip(star(50, 85, 5.4), RUBY),
			paired(chip(oval(73, 32, 4.4, 5.4), SLATE)),
			raised(mirrored("M50 -6Q70 -2 73 28Q79 58 50 64"), APE, 3),
			paired(spike(64, 9, 13, 24, SANDSTONE), spike(57, 5, 17, 10, SANDSTONE)),
			spike(50, 4, 21, 0, SANDSTONE),
			raised(mirrored("M50 23Q58 16 67 21Q72 28 67 37Q77 46 70 57Q62 64 50 64"), SLATE, 2),
			tube("M31 13Q50 4 69 13", SCARLET, 6),
			jewel(50, 9, 3, JADE),
			chip(oval(50, 39, 6.6, 3.6), APE),
			paired(ellipse(52.8, 39.4, 1.8, 1.2, INK)),
		],
		top: -16,
		chin: [50, 68],
		face: menace({
			iris: EMBER,
			eyes: "plain",
			size: 0.95,
			apart: 9.5,
			lid: 1.8,
			brow: ["ridge", shade(APE)],
			jaws: 16,
			shift: [0, -3],
		}),
		grip: [-64, 22, 20],
		// The gauntlet covers most of the paw, and the thumb comes last to cross its front. The
		// four crystals run from x -19 to 18.8 and lean from -15 to 15 degrees, so they splay
		// evenly.
		held: () => [
			paw(APE),
			chip(box(-16, -8, 32, 14, 4), SCARLET),
			raised(
				"M-18 -6L-27 -22L-25 -44L-14 -51L16 -51L26 -42L26 -20L17 -6Z",
				SANDSTONE,
				4,
				seam("M-13 -50V-32M0 -51V-31M13 -51V-32", 1.6),
				glowing("M-20 -20L-12 -16L-10 -8", JADE, 1.4),
			),
			times(4, (i) => crystal(-19 + i * 12.6, -47, 13, i * 10 - 15, JADE)),
			raised("M27 -30L2 -28L0 -18L20 -10Z", SANDSTONE, 2.4),
		],
	},
	// The octopus in a top hat.
	602003: {
		behind: () => [
			paired(
				tentacle("M66 70C100 60 76 30 88 16C94 10 99 18 94 22", shade(CORAL), 12),
				tentacle("M70 80C96 78 98 56 92 46", CORAL, 11),
			),
			put(88, 4, 1, 14, chip(box(-7, -10, 14, 19, 1), BONE), seam("M-4 -6h8M-4 -3h8M-4 0h5"), ball(3, 5, 2, RUBY)),
			jewel(12, 9, 4.4, GOLD),
			jewel(92, 43, 3.6, GOLD),
		],
		// The front tentacles start at y 52 and 54, above the head's lower edge at 62. The head is
		// painted after them, so they seem to grow from under it.
		body: () => [
			torso(LACE, "broad"),
			coat(APE, DUSK, GOLD[1]),
			chip("M47 64H53L55 84L50 90L45 84Z", GOLD),
			paired(tentacle("M64 52C74 66 82 62 79 55", CORAL, 10), tentacle("M56 54C58 76 70 76 67 68", CORAL, 10)),
			raised(
				mirrored("M50 -1C76 -1 84 20 76 36Q72 44 73 50Q68 62 50 62"),
				CORAL,
				3.4,
				dotted("M26 22L31 13L35 21M68 14L74 22", CORAL[2], 3, 9),
				gloss("M64 6Q72 10 75 17", 1.6),
			),
			put(46, 3, 1.05, -8, topHat(APE, GOLD)),
		],
		top: -17,
		face: menace({
			iris: GOLD,
			apart: 11.5,
			brow: ["ridge", DUSK],
			jaws: 14,
			// The eyeglass is centred on x 61.5, which is 50 plus the apart value of 11.5, so
			// change the two together. It is not paired, so only one eye gets it. Its fill is
			// about a fifth opaque and lets the eye show through.
			over: () =>
				circle(61.5, 39.5, 7, "#dff4ff30", stroke(GOLD[1], 1.2)) + dotted("M68 42Q73 48 71 55", GOLD[1], 1.2, 1.6),
		}),
		grip: [-66, 40, 10],
		// The handle's ends reach y 8, just below the top of the case at 6, so the case hides
		// them. The tentacle comes last to wrap over the handle.
		held: () => [
			tube("M-9 8V-4H9V8", GOLD, 3),
			moulded(box(-26, 6, 52, 34, 5), SHAG, 3, seam("M-26 20H26", 1.4)),
			jewel(0, 20, 4, GOLD),
			tentacle("M34 4C24 -14 0 -20 -6 -6C-8 0 2 4 4 -2", CORAL, 14),
		],
	},
	// The sea monster that swallows ships.
	602007: {
		behind: () => [
			moulded("M72 84Q92 66 86 42Q76 36 76 22Q84 24 89 32Q92 24 99 22Q100 36 94 43Q100 72 84 88Z", DEEP, 3),
		],
		// The ship is painted before the head, so the head hides its keel and the foam then covers
		// the waterline. In the mouth, the lower row of teeth has a negative height to point
		// upwards, and both lips come last to hide the roots.
		body: () => [
			put(
				50,
				6,
				1,
				-12,
				tube("M0 0V-22", WOOD, 1.8),
				chip("M1 -21Q14 -18 14 -7L10 -9L8 -6L1 -7Z", BONE),
				chip("M-1 -18Q-10 -14 -11 -7H-1Z", SCARLET),
				raised("M-19 -6L-10 -3H12L19 -7Q16 7 6 7H-8Q-16 5 -19 -6Z", WOOD, 1.6, dotted("M-8 1H10", INK, 2, 5)),
			),
			moulded(
				mirrored("M50 9C78 9 88 28 88 52Q88 76 80 97"),
				DEEP,
				4,
				chip(mirrored("M50 58L90 50L90 97"), SNOW),
				paired(seam("M56 78V97M67 76L65 97M77 68L74 97", 0.9)),
				seam("M72 16l6 10M71 21l5 -2M74 25l5 -2", 0.9),
				gloss("M60 14Q68 15 73 19", 1.6),
			),
			chip(puffy(50, 12, 17, 2, 10, 2), SNOW),
			path(mirrored("M50 42Q70 42 83 38Q84 78 50 79"), THROAT),
			chip(mirrored("M50 66Q60 60 68 71Q60 79 50 79"), CORAL),
			teeth(23, 77, 40, 8, 11, 2),
			teeth(27, 73, 68, 6, -10, 11),
			tube("M16 38Q30 42 50 42T84 38", DEEP, 3.4),
			tube("M16 40Q17 78 50 80Q83 78 84 40", SNOW, 3.4),
			ball(22, 29, 2.4, BONE),
			ball(26, 23, 1.7, BONE),
		],
		top: -16,
		chin: [50, 82],
		face: menace({ iris: GOLD, apart: 14, brow: ["ridge", shade(DEEP)], shift: [0, -9] }),
		grip: [-70, 30, 20],
		// The arms curve through a control point at y -90, so their crest reaches only -69 and
		// meets the shank's end at -68. The ring of radius 6 at y 24 just touches the other end at
		// 18.
		held: () => [
			tube("M0 18V-68M-12 -12H12", IRON, 7),
			tube(oval(0, 24, 6), GOLD, 3),
			tube("M-24 -48Q0 -90 24 -48", IRON, 8),
			twinned(spike(22, -54, 20, 158, STEEL)),
			pinion(DEEP),
		],
	},
	// The mammoth.
	602009: {
		// The crystals and ears precede the head, which covers their bases. The tusks and then the
		// trunk come last, so the trunk hangs in front of the mouth.
		body: () => [
			moulded(
				mirrored("M50 30Q84 30 88 62L84 72L86 97"),
				shade(SHAG),
				4,
				paired(seam("M72 70l2 12M64 76l1 12M79 66l2 10", 0.9)),
			),
			paired(
				moulded(
					"M68 18Q90 8 95 28Q96 40 89 44L88 51L82 47L78 53L70 44Z",
					SHAG,
					3,
					chip("M75 24Q88 18 89 30Q88 40 76 42Z", "#d89890"),
				),
			),
			raised(spiky(50, 58, 19, 19, 13, 8), SNOW, 2.4),
			paired(crystal(64, 13, 19, 30, AZURE), crystal(57, 9, 22, 14, SKY)),
			crystal(50, 8, 27, 0, AZURE),
			raised(
				mirrored("M50 2C66 2 72 14 74 30Q78 50 64 57L50 58"),
				SHAG,
				3,
				chip("M20 0H80V20Q72 14 68 22Q64 14 58 19Q54 15 50 24Q46 15 42 19Q36 14 32 22Q28 14 20 20Z", SNOW),
			),
			paired(limb("M61 52C70 80 102 72 94 42", BONE, 10), tube("M59 59L68 55", GOLD, 3), spike(80, 72, 7, 180, SKY)),
			ringed("M50 45C50 62 46 76 54 83C60 87 65 81 62 77", SHAG, 16, 6),
		],
		top: -17,
		chin: [50, 78],
		face: menace({ iris: SKY, eyes: "plain", apart: 12, brow: ["bushy", SNOW], shift: [0, -4] }),
		grip: [-66, 22, 24],
		// The two side crystals go in first, so the long middle one covers the point where they
		// cross.
		held: () => [
			tube("M0 18V-30", WOOD, 8),
			crystal(0, -22, 34, -40, SKY),
			crystal(0, -22, 34, 40, SKY),
			crystal(0, -16, 60, 0, AZURE),
			paw(SHAG),
		],
	},
	// A peacock with eyes on its tail feathers.
	602012: {
		// Eleven feathers run from -125 to 125 degrees in steps of 25. The reach peaks at 56 for i
		// 5 and falls to 49 at both ends, which gives the fan a slightly pointed top.
		body: () => [
			times(11, (i) => plumeEye(-125 + i * 25, 49 + (5 - Math.abs(i - 5)) * 1.4)),
			torso(NAVY, "slim", scales(TEAL[0], 68)),
			paired(featherWing(64, 76, 26, TEAL, GOLD)),
			moulded("M42 50H58Q57 62 62 68Q50 78 38 68Q43 62 42 50Z", NAVY, 2),
			tube("M39 67Q50 78 61 67", GOLD, 2.6),
			jewel(50, 75, 3.2, JADE),
			raised(
				mirrored("M50 17C62 17 69 23 71 32L78 32Q74 50 60 57L50 60"),
				NAVY,
				3,
				paired(chip("M52 42Q56 30 74 30Q70 48 56 47Z", LACE)),
			),
			put(50, 21, 1.15, 0, crown(JADE)),
			beak(49, 6.4),
		],
		top: -14,
		face: menace({ iris: RUBY, eyes: "lashed", lid: 1.6, brow: ["thin", GOLD] }),
		grip: [-66, 26, 22],
		// The frame and the glass share a centre, and their radii differ by 4 both ways, which
		// leaves an even rim.
		held: () => [
			staff(GOLD, 24, 5),
			raised(puffy(0, -42, 16, 20, 12, 3), GOLD, 2),
			moulded(oval(0, -42, 12, 16), SKY, 2, gloss("M-8 -40L4 -54M-5 -33L9 -49", 2.4)),
			pinion(TEAL),
		],
	},
	// The old turtle.
	602203: {
		// Nine spikes turn about 50, 38 from -84 to 84 degrees, 15 long in the middle and 10.2 at
		// the ends. The shell is painted next and hides their roots. The plates are spread because
		// paired takes its shapes as separate arguments.
		body: () => [
			times(9, (i) => turned(-84 + i * 21, 50, 38, spike(50, i % 2 ? -1 : 0, 15 - Math.abs(i - 4) * 1.2, 0, STEEL))),
			moulded(
				mirrored("M50 -2C76 -2 90 18 90 44Q90 72 82 97"),
				shade(IRON),
				4,
				paired(
					...[
						"M52 3L66 6L64 18L52 16Z",
						"M69 8L81 20L74 28L67 20Z",
						"M83 24L87 40L77 42L76 31Z",
						"M87 44L86 60L76 58L77 46Z",
					].map((plate) => chip(plate, IRON)),
				),
			),
			tube("M14 72Q10 58 10 44C10 18 24 -2 50 -2S90 18 90 44Q90 58 86 72", GOLD, 3.4),
			raised(
				mirrored("M50 58L70 60Q78 78 72 97"),
				IRON,
				3,
				paired(chip("M51 72L66 68L72 79L51 83Z", SUN), chip("M51 85L72 81L71 92L51 96Z", SUN)),
			),
			spikedPauldrons(SCARLET, GOLD, STEEL),
			paired(raised("M68 26L80 34L84 52L70 50Z", SCARLET, 1.8, line("M68 36L82 41M68 43L84 48", GOLD[1], 1))),
			raised(mirrored("M50 22C64 22 72 28 73 41Q77 66 50 70"), OLIVE, 3, chip(oval(50, 68, 20, 11), BONE)),
			path(mirrored("M50 52L68 51Q64 66 50 66"), THROAT),
			ellipse(50, 64, 7, 2.4, CORAL[1]),
			paired(spike(60, 63, 6, -8, LACE)),
			raised(mirrored("M50 44Q56 44 60 49L70 49Q68 55 58 55L50 62"), GOLD, 1.6, paired(circle(52.4, 48.4, 0.9, INK))),
			raised(
				mirrored("M50 11Q70 11 75 29Q62 26 50 32"),
				SCARLET,
				2,
				rivets("M29 25Q50 22 72 25"),
				gloss("M60 15Q66 17 69 21"),
			),
			paired(limb("M51 25C64 22 70 10 64 -6", GOLD, 7)),
			jewel(50, 24, 3.4, JADE),
		],
		top: -14,
		chin: [50, 73],
		face: menace({ iris: EMBER, brow: ["bushy", SNOW], apart: 11.5, lid: 1.6, shift: [0, 2] }),
		// The seams form a hexagon with a spoke from each corner towards the rim, and the spiked
		// boss covers its middle.
		held: () => [
			shield(
				"round",
				GOLD,
				FOREST,
				seam(
					"M-10 -16H10L19 0L10 16H-10L-19 0ZM10 -16L17 -28M-10 -16L-17 -28M19 0H32M-19 0H-32M10 16L17 28M-10 16L-17 28",
					2,
				),
				chip(spiky(0, 0, 8, 8, 6, 7), STEEL),
				ball(0, 0, 7, STEEL),
			),
		],
	},
	// A hippo with drums.
	602204: {
		// The drums hang on the ring, which is centred at 50, 34 with radii 40 and 42. Its top is
		// therefore at y -8, where the single drum sits, and a new size for the ring means new
		// places for the drums.
		behind: () => [
			tube(oval(50, 34, 40, 42), GOLD, 2.4),
			paired(thunderDrum(89, 36), thunderDrum(79, 5)),
			thunderDrum(50, -8),
		],
		// The lower jaw, throat, tongue and teeth are all painted before the muzzle, which hides
		// the tops of the front teeth. The face is shifted up by 12 to keep the eyes clear of the
		// muzzle.
		body: () => [
			torso(HIPPO, "broad"),
			spikedPauldrons(DUSK, GOLD, GOLD),
			paired(moulded(oval(69, 13, 5, 6.4), HIPPO, 1.6, ellipse(69, 14, 2.4, 3.6, CORAL[1]))),
			raised(mirrored("M50 10C66 10 72 20 72 34L72 50"), HIPPO, 3),
			chip(bolt(50, 16, 6), GOLD),
			raised(
				mirrored("M50 44L76 46Q82 80 50 81"),
				HIPPO,
				3,
				path(mirrored("M50 46L71 48Q74 75 50 75"), THROAT),
				chip(mirrored("M50 66Q58 61 64 70Q58 75 50 75"), CORAL),
			),
			paired(limb("M64 72C68 68 68 62 66 57", BONE, 6, 2), chip(box(51.4, 52, 6, 8, 1.6), BONE)),
			raised(
				mirrored("M50 36Q58 32 68 34C82 38 82 54 70 55Q60 53 50 54"),
				HIPPO,
				2.6,
				aura(50, 48, 26, CORAL[0]),
				gloss("M68 37Q73 39 74 42"),
			),
			paired(ellipse(60, 41.6, 3, 2.2, DUSK[2])),
			tube("M45 45C42 55 58 55 55 45", GOLD, 1.8),
		],
		top: -8,
		chin: [50, 82],
		face: menace({ iris: GOLD, eyes: "plain", brow: ["bushy", DUSK], size: 0.92, shift: [0, -12] }),
		held: () => [
			staff(WOOD, 46, 7),
			aura(0, -56, 32, GOLD[1]),
			ball(0, -56, 17, SCARLET),
			chip(bolt(0, -56, 12), GOLD),
			paw(HIPPO),
		],
	},
	// The sphinx who asks riddles.
	602209: {
		// Length and angle are read from two lists by the same index, so both need six entries.
		// The shortest feather, 30, lies almost flat at 88 degrees, and the longest, 78, stands at
		// 15. The gold feathers follow and cover the roots.
		behind: () => [
			paired(
				times(6, (i) =>
					chip(blade(68, 66, [30, 35, 41, 53, 68, 78][i], 15, [88, 62, 47, 34, 24, 15][i]), i % 2 ? NAVY : AZURE),
				),
				times(4, (i) => chip(blade(68, 66, 22 + i * 8, 11, 76 - i * 17), GOLD)),
			),
		],
		// The headcloth comes before the head, so it frames the face, and the gold brow band comes
		// after it. The sun disc between the horns also goes in early, and the cloth covers the
		// roots of both.
		body: () => [
			armour(NAVY, GOLD, SUN),
			spikedPauldrons(GOLD, NAVY, AZURE),
			paired(limb("M52 8C70 4 70 -8 60 -18", GOLD, 6)),
			aura(50, -5, 14, SUN[0]),
			ball(50, -5, 8, SCARLET),
			paired(moulded("M60 12L74 -2L77 24Z", SUN, 1.8, path("M67 12L73 5L74 18Z", NAVY[2]))),
			raised(
				mirrored("M50 6C68 6 74 16 80 46L70 58L68 80L60 78L60 56"),
				GOLD,
				2.6,
				paired(
					line(
						"M56 4L54 22M66 8L60 24M74 18L66 28M80 30L68 35M83 41L68 43M78 53L66 51M72 62H58M72 69H58M72 76H58",
						NAVY[2],
						3,
					),
				),
			),
			head(TAN, "none", "firm"),
			paired(line("M65 44L70 45M65 47L68 49", NAVY[1], 1)),
			nose(45, 2.2),
			raised(
				mirrored("M50 10C62 10 71 16 72 28Q60 22 50 30"),
				GOLD,
				1.8,
				line("M28 25Q40 19 50 26Q60 19 72 25", NAVY[1], 2.2),
			),
			jewel(50, 18, 3.4, AZURE),
			jewel(50, 78, 3.4, SCARLET),
		],
		top: -16,
		face: menace({ iris: AZURE, lid: 1.4, brow: ["ridge", shade(NAVY)], jaws: 9 }),
		// The hook ends at y -56 and the gem sits apart from it at -40, so together they read as a
		// question mark.
		held: () => [
			staff(IVORY, 36, 5),
			aura(0, -74, 32, GOLD[1]),
			tube("M-15 -80C-15 -102 17 -102 16 -80C15 -68 0 -70 0 -56", GOLD, 9),
			jewel(0, -40, 5.4, AZURE),
			talons(SUN),
		],
	},
};
