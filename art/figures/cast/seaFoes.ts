/*
 * Draws creatures of water and ice as SVG, in a table keyed by number and shaped like the one in
 * `meadowFoes.ts`. The functions of an entry return lists of markup in painting order, so roots of
 * limbs, fins and spikes come first and the shapes that hide them later. The crab and the lobster
 * share one claw drawing, which stands on 0, 0: it is used at the grip in `held` and, scaled down
 * and moved, as the free claw in `body`.
 */
import { circle, ellipse, times, turned } from "../../svg";
import { beak, beastHead, belly, ears, muzzle } from "../doll/beasts";
import { AZURE, DUSK, IVORY, JADE, NAVY, SCARLET, SKY, SNOW, SUN, WINE } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { buttons, coat, featherWing, ribbon, scarf, torso } from "../doll/dress";
import { cheeks, face } from "../doll/face";
import { dome, goggles } from "../doll/hats";
import { orb, paw, pinion } from "../doll/held";
import { crystal, limb, menace, spike, THROAT, tentacle } from "../doll/monsters";
import { bolt, box, mirrored, oval, puffy, star } from "../doll/outlines";
import {
	aura,
	ball,
	chip,
	type Dye,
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
	type Tones,
	tube,
	twinned,
	WOOD,
} from "../doll/vinyl";

const SHELL: Tones = ["#ffb890", "#ff7050", "#b83040"];
const SAND: Tones = ["#fff4c0", "#ffd070", "#d08840"];
/**
 * The polar bear also uses this palette of the jellyfish for fine lines, as it uses `SHARK` for
 * its brows.
 */
const GLOW: Tones = ["#f0f0ff", "#a8b8ff", "#7060e0"];
const SHARK: Tones = ["#b8d0f0", "#7090c8", "#384880"];
const SQUID: Tones = ["#ffd0f8", "#e880e0", "#9038a8"];

/** A claw that stands on 0, 0 and opens at the top. */
const pincer = (dye: Dye) =>
	raised(
		"M0 2C-22 -2 -24 -34 -4 -48Q-8 -30 0 -20Q8 -28 8 -40C24 -28 20 -2 0 2Z",
		dye,
		3.4,
		gloss("M13 -26Q15 -18 11 -11", 2),
	);

/** Common opponents from the sea, the shore and the snow. */
export const seaFoes: Dolls = {
	// A crab.
	601009: {
		// The free claw is `pincer` at 0.6 of its size; 48 units become about 29, so from y 40 it
		// reaches up to about y 11. The shell follows the limbs and stalks to cover their roots.
		// The eyes must land on the stalk balls at x 61, y 29: `apart` 11 gives 50 + 11 = 61, and
		// the shift of -9 lifts them to that height. Move the balls and the face together.
		body: () => [
			paired(tube("M66 72L80 70L84 82M62 78L73 80L74 92", SHELL, 4.4)),
			tube("M76 58Q88 54 87 40", SHELL, 5),
			put(86, 40, 0.6, 6, pincer(SHELL)),
			paired(spike(72, 44, 9, 36, SHELL), tube("M60 46L61 32", SHELL, 5), ball(61, 29, 9.4, SHELL)),
			raised(oval(50, 62, 34, 24), SHELL, 4, chip(oval(50, 84, 24, 13), SAND), seam("M42 72V88M58 72V88")),
			cheeks(56, "#ff3060", 68),
			line("M42 57Q50 51 58 57", THROAT, 1.4),
			paired(spike(55, 55.4, 4.4, 0, LACE)),
			chip(star(68, 46, 5), GOLD),
		],
		chin: [50, 76],
		face: menace({ iris: NAVY, eyes: "plain", apart: 11, brow: ["ridge", shade(SHELL)], shift: [0, -9] }),
		top: 2,
		// The arm comes first, so the foot of the claw hides its end at the grip.
		held: () => [tube("M0 0L26 18", SHELL, 10), pincer(SHELL)],
	},
	// A puffer fish.
	601010: {
		behind: () => [chip(puffy(50, 88, 26, 8, 9, 4), SKY), featherWing(78, 54, 22, SUN)],
		// Fourteen spikes at steps of 25.7 degrees make 359.8, practically a full circle, around
		// the centre of the body. The body has radius 34, so its edge is at y 12, and the spikes
		// start at y 14; the body must follow them to hide those 2 units.
		body: () => [
			times(14, (i) => turned(i * 25.7, 50, 46, spike(50, 14, 11, 0))),
			raised(oval(50, 46, 34), SAND, 4, chip(oval(50, 76, 34, 22), IVORY), dotted("M30 26Q50 12 72 26", SAND[2], 3, 8)),
			cheeks(52, "#ff6f94", 70),
			chip(oval(50, 54, 5.4, 4.4), "#ff8a98"),
			ellipse(50, 54, 2, 1.6, THROAT),
		],
		face: menace({ iris: AZURE, eyes: "plain", size: 1.1, apart: 13, brow: ["thin", WOOD], shift: [0, 2] }),
		// The ring has its centre at y -32 and radius 8, so it touches the stick exactly where
		// that ends, at y -24.
		held: () => [
			tube("M0 10V-24", RUBY, 3),
			tube(oval(0, -32, 8), RUBY, 3),
			orb(-44, 14, SKY[1]),
			put(0, 0, 0.8, 0, pinion(SUN)),
		],
	},
	// A jellyfish.
	601011: {
		// The bell comes after the tentacles and the frill and covers their upper ends.
		body: () => [
			aura(50, 36, 44, GLOW[1]),
			paired(limb("M68 54C86 62 70 74 82 80", GLOW, 6, 2), limb("M56 56C68 70 52 80 64 94", SQUID, 8, 3)),
			raised(puffy(50, 56, 30, 4, 14, 3), SQUID, 1.6),
			raised(mirrored("M50 6C74 6 84 28 83 52Q66 58 50 58"), GLOW, 4, gloss("M64 14Q73 19 76 29", 2.2)),
			chip(bolt(50, 19, 8), GOLD),
			cheeks(47, "#ff6f94", 69),
		],
		face: face({ iris: NAVY, eyes: "beads", apart: 12, mouth: "yawn" }),
		// `twinned` does for things held around x 0 what `paired` does for the body around x 50:
		// one prong at x 5 gives two. The prongs and the cable end inside the block, which is
		// painted later and hides both ends.
		held: () => [
			aura(0, -50, 24, GOLD[1]),
			twinned(tube("M5 -38V-54", GOLD, 4)),
			limb("M30 14C4 24 0 6 0 -20", GLOW, 9, 6),
			raised("M-12 -40H12V-28Q10 -18 0 -16Q-10 -18 -12 -28Z", SNOW, 2.4),
		],
	},
	// A shark.
	601019: {
		behind: () => [
			moulded("M74 86Q88 74 86 60Q78 52 80 42Q88 46 90 54Q94 48 99 48Q98 58 94 62Q96 80 82 92Z", SHARK, 2.4),
		],
		// The fin precedes the body, which covers its foot. The white belly and the gills are
		// details of the body shape and not entries of their own.
		body: () => [
			moulded("M42 16Q46 -4 66 -10Q60 4 62 18Z", SHARK, 2.4),
			moulded(
				mirrored("M50 8C70 10 80 34 80 58Q82 80 78 97"),
				SHARK,
				4,
				chip(mirrored("M50 42Q66 42 73 50Q74 76 66 97"), SNOW),
				paired(seam("M74 56l5 -1M74 61l5 -1M74 66l5 -1", 0.9)),
			),
			chip(puffy(67, 60, 4, 3, 6, 2), LACE),
			tube("M22 80Q50 90 78 80", SCARLET, 8),
		],
		top: -9,
		face: menace({ iris: NAVY, eyes: "plain", size: 0.9, apart: 13, brow: ["ridge", shade(SHARK)], jaws: 18 }),
		// The white block ends at x -2 and the stick, 6 wide, begins at x -3, so they overlap by 1
		// unit.
		held: () => [
			tube("M0 18V-66", RUBY, 6),
			chip(box(-15, -68, 13, 24, 2), SNOW),
			limb("M-16 -46C-22 -54 -14 -60 -20 -70", JADE, 7),
			pinion(SHARK),
		],
	},
	// A lobster.
	601020: {
		// The free claw has scale 0.62 and the held one 1.2, so the latter looks nearly twice as
		// large. The feelers come first to start behind the head.
		body: () => [
			paired(limb("M55 16C58 -12 80 -18 88 -4", SCARLET, 2.6)),
			tube("M74 72Q88 70 87 56", SCARLET, 6),
			put(86, 58, 0.62, 6, pincer(SCARLET)),
			torso(SCARLET, "slim", belly(SAND), seam("M35 78H65M34 85H66", 0.9)),
			paired(chip(oval(72, 66, 8, 3.4), GOLD)),
			beastHead("egg", SCARLET),
			raised(mirrored("M50 2Q66 4 78 24Q62 20 50 26"), NAVY, 2),
			jewel(50, 15, 3, GOLD),
			paired(limb("M51 48C60 46 64 56 72 50", SAND, 4)),
		],
		top: -10,
		face: face({ iris: GOLD, eyes: "plain", lid: 1.2, slant: 2, brows: [WINE[2], 1.8], mouth: "stern" }),
		held: () => [tube("M0 0L26 20", SCARLET, 11), put(0, 0, 1.2, 0, pincer(SCARLET))],
	},
	// A squid.
	601021: {
		// Three tentacles for one side become six. They start between y 60 and 62, and the mantle,
		// which reaches y 63 in the middle, is painted over them.
		body: () => [
			paired(
				tentacle("M64 60C86 78 96 60 88 50", SQUID, 10),
				tentacle("M58 62C62 84 76 88 78 78", SQUID, 11),
				tentacle("M53 62C52 76 58 84 56 96", SQUID, 10),
			),
			moulded(mirrored("M50 -16Q66 -4 82 14Q72 20 62 20"), shade(SQUID), 2.4),
			raised(mirrored("M50 -10C64 4 74 24 74 44Q74 62 50 63"), SQUID, 3.4, chip(puffy(60, 18, 4, 4, 7, 2), DUSK)),
			cheeks(48),
			ribbon(50, 65, 1.2, DUSK),
		],
		top: -15,
		face: face({ iris: DUSK, eyes: "plain", lid: 2.2, apart: 11, brows: [SQUID[2], 1.2], mouth: "yawn" }),
		// The slit of the nib runs from the tip to y -48 and ends inside the hole, which spans y
		// -49 to -45. The barrel stops at y -34, where the nib begins.
		held: () => [
			tube("M0 16V-34", NAVY, 9),
			moulded(mirrored("M0 -68L9 -46L5 -34"), GOLD, 2, seam("M0 -68V-48", 1.2), circle(0, -47, 2, INK)),
			tentacle("M30 26C10 24 -14 14 -8 2C-4 -6 12 -2 8 -12", SQUID, 13),
		],
	},
	// A penguin.
	601022: {
		// The goggles follow the helmet because they rest on it. The spike starts at y 3 and is 11
		// high, so it ends at y -8, the value of `top`.
		body: () => [
			limb("M72 60C84 62 90 68 92 76", NAVY, 12, 3),
			moulded(
				mirrored("M50 12C70 12 77 28 77 46Q84 70 78 97"),
				shade(NAVY),
				4,
				chip(mirrored("M50 34Q58 22 68 32Q74 44 67 54Q76 76 68 97"), SNOW),
			),
			cheeks(48),
			scarf(SCARLET),
			beak(47, 5.4, SUN),
			dome(STEEL),
			goggles(17, SKY),
			spike(50, 3, 11, 0, GOLD),
		],
		top: -8,
		face: face({ iris: NAVY, eyes: "plain", lid: 1, slant: 1.8, size: 0.92 }),
		held: () => [tube("M0 22V-58Q0 -68 -22 -72", WOOD, 7), line("M-8 -68L-18 -71", LACE[1], 7), pinion(shade(NAVY))],
	},
	// A polar bear.
	601023: {
		// The three crystals stand at x 43, 50 and 57, turned by -22, 0 and 22 degrees. The middle
		// one is 18 long and the others 12, which makes a crown.
		body: () => [
			torso(SNOW, "plump"),
			coat(AZURE, SNOW),
			ears("round", SNOW, SKY),
			beastHead("cheeky", SNOW),
			paired(line("M55 44.6Q60 46.6 65 44.6", GLOW[1], 1)),
			muzzle(IVORY),
			times(3, (i) => crystal(43 + i * 7, 17, i === 1 ? 18 : 12, i * 22 - 22, SKY)),
		],
		face: face({
			iris: AZURE,
			eyes: "plain",
			lid: 2,
			slant: 1.4,
			apart: 11.5,
			size: 0.9,
			brows: [SHARK[1], 1.8],
			mouth: "fanged",
		}),
		// The pieces are stacked from the bottom up and must overlap: the lower scoop reaches y
		// -51 and the upper starts at y -43, and the cherry dips 2 units into the upper one.
		held: () => [
			moulded("M-13 -28L0 18L13 -28Z", SAND, 2, seam("M-12 -24L6 -8M12 -24L-6 -8", 1)),
			ball(0, -36, 15, "#ffa0c0"),
			ball(0, -55, 12, JADE),
			ball(0, -69, 4, RUBY),
			paw(SNOW),
		],
	},
	// A snowman.
	601024: {
		// The hat is drawn around its own 0, 0 and then tilted by 14 degrees. The carrot comes
		// last; its angle of -98 degrees lays it to the left, slightly downwards.
		body: () => [
			tube("M76 70L92 54M86 60L85 51M86 60L95 62", WOOD, 2.4),
			moulded(oval(50, 84, 32, 27), SNOW, 4),
			buttons(46, 78, 2, DUSK),
			beastHead("round", SNOW),
			scarf(JADE),
			put(
				56,
				17,
				1,
				14,
				raised("M-17 0L-12 -22H12L17 0Q0 5 -17 0Z", SCARLET, 2.4, seam("M-16 -5Q0 0 16 -5", 1)),
				chip(puffy(0, -22, 11, 2, 8, 2), SNOW),
			),
			spike(51, 46, 16, -98, SUN),
		],
		top: -10,
		face: face({ iris: NAVY, eyes: "beads", slant: 2.4, apart: 11, brows: [WOOD[2], 1.6], mouth: "smirk" }),
		// Six crystals at steps of 60 degrees fill the circle around 0, -50, the centre of the
		// glow.
		held: () => [
			tube("M26 18L0 0V-36", WOOD, 4.4),
			aura(0, -50, 26, SKY[1]),
			times(6, (i) => crystal(0, -50, 22, i * 60, SKY)),
		],
	},
};
