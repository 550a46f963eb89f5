// Hands and the things that they hold, with the grip at 0, 0. They are drawn in pixels of a figure 200 high.

import { lighter } from "../../colour";
import type { Svg } from "../../Recipe";
import { circle, moved, radial, rect, times } from "../../svg";
import { blade, heart, mirrored, oval } from "./outlines";
import {
	aura,
	BONE,
	ball,
	chip,
	type Dye,
	GOLD,
	gloss,
	jewel,
	LACE,
	line,
	moulded,
	put,
	raised,
	SKIN,
	STEEL,
	seam,
	shade,
	tones,
	tube,
	twinned,
} from "./vinyl";

const SLEEVE = "M4 15L16 4Q30 10 31 23Q28 32 18 31Q8 27 4 15Z";

/** A small hand closed around a handle, with a sleeve. If `cuff` is `LACE`, the cuff has a wavy edge. */
export function hand(sleeve: Dye, skin: Dye = SKIN, cuff: Dye = LACE): Svg {
	const frill = "M0 9L13 -2Q19 -2 18 3Q22 6 18 10Q19 15 13 15Q12 21 6 19Q0 20 1 14Q-3 13 0 9Z";
	const band = "M0 11L14 -2Q19 1 20 7L8 20Q2 18 0 11Z";
	const fingers = "M-7 -7Q-3 -10 4 -8Q11 -6 11 2Q11 11 3 11Q-5 12 -6 8Q-9 6 -7.5 3Q-10 0 -8 -2.5Q-9.5 -5 -7 -7Z";
	return (
		moulded(SLEEVE, sleeve, 4) +
		moulded(cuff === LACE ? frill : band, cuff, 2.4) +
		raised(fingers, skin, 2.4, line("M-8 -2.5L0 -2M-7.5 3L0 3M-6 7.6L0 7.4", tones(skin)[2], 0.8)) +
		moulded("M8 -2Q9 -10 2 -11.5Q-3 -12 -2.6 -8.6Q-2 -6 2 -5Z", skin, 1.4)
	);
}

export const paw = (fur: Dye, toes: Dye = fur) =>
	moulded("M-2 9L9 -5Q30 6 33 22Q30 33 19 31Q6 24 -2 9Z", fur, 4) +
	raised(oval(1, 1, 11, 10.5), toes, 3, line("M-10 -2.4H-3M-10 4H-3", tones(toes)[2], 1));

/** A wing that is used as a hand. */
export const pinion = (dye: Dye) => times(3, (i) => raised(blade(32, 27, 58 - i * 4, 19, -40 - i * 10), dye, 2.4));

export const staff = (dye: Dye, height: number, width = 5) =>
	tube(`M0 26V${-height}`, dye, width) + ball(0, 27, width * 0.75, GOLD);

export const hilt = (gem: Dye, metal: Dye = GOLD) =>
	tube("M0 -10V15", "#6c3c44", 6) +
	ball(0, 18, 4.4, metal) +
	raised(mirrored("M0 -20Q9 -16 18 -22Q19 -11 0 -10"), metal, 2) +
	jewel(0, -15, 3, gem);

export const sword = (length: number, width: number, metal: Dye = STEEL) =>
	moulded(
		mirrored(`M0 ${-length}L${width} ${width * 1.8 - length}L${width * 0.8} -14`),
		metal,
		2,
		rect(-width, -length, width, length, 0, "#28104c24"),
		gloss(`M0 ${6 - length}V-18`),
	);

const shields = {
	heater: "M0 -38Q14 -30 28 -31C30 2 20 24 0 36",
	round: "M0 -32C18 -32 31 -18 31 0C31 18 18 32 0 32",
	tower: "M0 -42Q16 -42 25 -35L25 26Q14 36 0 38",
	kite: "M0 -44L13 -32L29 -34L24 -10Q22 18 0 42",
};

/** A shield that covers the hand. `marks` are drawn on it, with 0, 0 in its middle. */
export function shield(kind: keyof typeof shields, rim: Dye, field: Dye, ...marks: Svg[]): Svg {
	const outline = mirrored(shields[kind]);
	return moved(
		4,
		-2,
		moulded(outline, rim, 3),
		put(0, 0, 0.8, 0, moulded(outline, field, 5, ...marks, line("M10 -25Q18 -23 21 -14", "#ffffff70", 3))),
	);
}

export const orb = (y: number, radius: number, colour: string, ...inside: Svg[]) =>
	aura(0, y, radius * 2, colour) +
	circle(0, y, radius, radial([lighter(colour, 0.8), [0.55, colour], tones(colour)[2]], { cy: 0.7, r: 0.75 })) +
	inside.join("") +
	gloss(
		`M${radius * 0.15} ${y - radius * 0.75}q${radius * 0.45} ${radius * 0.1} ${radius * 0.58} ${radius * 0.5}`,
		radius * 0.16,
	);

export const openBook = (y: number, cover: Dye) =>
	moved(
		0,
		y,
		twinned(
			chip("M0 6L27 1L29 -22L0 -16Z", cover),
			moulded(
				"M0 3Q10 -4 24 -2L25 -26Q10 -28 0 -19Z",
				BONE,
				2,
				seam("M5 -16Q12 -21 20 -20M5 -11Q12 -16 20 -15M5 -6Q12 -11 20 -10", 1),
			),
		),
	);

/** A bell with its lower edge at y. */
export const bell = (y: number, scale: number, dye: Dye) =>
	put(
		0,
		y,
		scale,
		0,
		ball(0, 3, 4.4, shade(dye)),
		moulded(
			mirrored("M0 -30C14 -30 11 -12 15 -7Q20 -4 20 0Q10 3 0 3"),
			dye,
			3.4,
			seam("M-15 -7Q0 -4 15 -7", 1.2),
			gloss("M5 -24Q8 -20 8 -13", 2.2),
		),
	);

/** A glowing heart, the sign of the priests. */
export const blessing = (x: number, y: number, size: number) =>
	aura(x, y, size * 2, "#ffb0d0") +
	chip(heart(x, y, size), "#ff7aa8") +
	circle(x + size * 0.4, y - size * 0.35, size * 0.18, "#fff");
