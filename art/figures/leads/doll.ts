// What the heroes who are drawn by hand share. A likeness fills a square of 100, y down; what it holds is in pixels.
import type { Svg } from "../../Recipe";
import {
	blurred,
	circle,
	clipped,
	ellipse,
	group,
	linear,
	moved,
	path,
	radial,
	rect,
	shadowed,
	stroke,
} from "../../svg";

export interface Lead {
	likeness(eyesShut: boolean): Svg;
	/** Behind the figure, and too wide for its head picture. */
	wings?(): Svg;
	/** Upright in its hand, the grip at 0, 0. */
	weapon(): Svg;
}

export type Tones = readonly [light: string, middle: string, dark: string];

export const GOLD: Tones = ["#fff3b8", "#ffc94a", "#d9821a"];
export const LACE: Tones = ["#ffffff", "#fdf6ff", "#cdbde8"];
export const SKIN: Tones = ["#fff6ee", "#ffe6d8", "#f5b4a4"];

/** A shape of soft vinyl, lit from the upper right like the drawings beside it. `marks` lie on it. */
export function moulded(outline: string, [light, middle, dark]: Tones, depth = 2, ...marks: Svg[]): Svg {
	const rim = (dx: number, dy: number, colour: string, width: number) =>
		blurred(width * 0.45, moved(dx, dy, path(outline, "none", stroke(colour, width))));
	return (
		path(outline, linear([light, [0.45, middle], middle], { x1: 0.7, x2: 0.35 })) +
		clipped(path(outline, "#fff"), ...marks, rim(depth * 0.25, -depth * 0.3, dark, depth))
	);
}

/** The right half and its mirror image. */
export const paired = (...half: Svg[]) => half.join("") + group({ transform: "matrix(-1 0 0 1 100 0)" }, ...half);

export const line = (outline: string, colour: string, width: number) => path(outline, "none", stroke(colour, width));
export const lifted = (colour: string, ...parts: Svg[]) => shadowed(0.9, 0.7, colour, ...parts);

export const jewel = (x: number, y: number, radius: number, [light, middle, dark]: Tones) =>
	circle(x, y, radius * 1.35, linear(GOLD)) +
	circle(x, y, radius, radial([light, middle, dark], { cy: 0.75, r: 0.75 })) +
	circle(x + radius * 0.3, y - radius * 0.38, radius * 0.3, "#ffffffe0");

/** The band of light on a head of hair. */
export const sheen = (colour: string) =>
	blurred(0.9, line("M31 20Q38 13 50 12.6Q62 13 69 20", colour, 3)) +
	line("M56 12.4Q60 13 63 14.6M65.6 16.2L66.4 16.8", "#ffffffd8", 1.2);

const FACE =
	"M29 33C29 18 38 12 50 12S71 18 71 33C71 40 70.5 45 66 50C61.5 54.6 55 57.2 50 57.2S38.5 54.6 34 50C29.5 45 29 40 29 33Z";
const EYE = { x: 60, y: 39.5 };

export interface Gaze {
	iris: Tones;
	lashes: string;
	/** How far the upper lid has come down. */
	lid: number;
}

function openEyes({ iris: [light, middle, dark], lashes, lid }: Gaze): Svg {
	const top = -5.4 + lid;
	const arch = `M-5.2 .8C-4.8 ${top + 1.6} -2 ${top} .8 ${top}C3.4 ${top} 5.3 ${top + 1.6} 6 -.8`;
	const white = `${arch}C5.8 2.8 3.6 4.9 .3 4.9C-2.8 4.9 -4.8 3.4 -5.2 .8Z`;
	const lash = `${arch}Q7.4 -1.8 8.2 ${top + 0.8}Q6.8 ${top + 1.6} 5.8 ${top + 1}C3 ${top - 2.2} -4.6 ${top - 2.4} -5.2 .8Z`;
	const ball = clipped(
		path(white, "#fff"),
		path(white, linear(["#cfc4e8", [0.45, "#fff"], "#fff"])),
		ellipse(-0.1, 0.1, 3.9, 4.9, linear([dark, [0.55, middle], light]), stroke(dark, 0.4)),
		ellipse(-0.1, -0.3, 1.7, 2.4, dark),
		ellipse(-0.1, 3.2, 2.3, 1.2, radial(["#ffffffa0", "#ffffff00"])),
	);
	const crease = line(`M-2.6 ${top - 1.7}Q1 ${top - 3} 4.4 ${top - 1.4}`, "#e09a9490", 0.35);
	const glint = (x: number) =>
		circle(x + 1.5, EYE.y + top + 2.6, 1.3, "#fff") + circle(x - 1.7, EYE.y + 2.1, 0.6, "#ffffffe0");
	return paired(moved(EYE.x, EYE.y, ball, crease, path(lash, lashes))) + glint(EYE.x) + glint(100 - EYE.x);
}

const smilingEyes = ({ lashes }: Gaze) =>
	paired(
		moved(
			EYE.x,
			EYE.y,
			path("M-5 2.2C-3.4 -3.4 3.2 -3.6 5.6 .2L7.8 -.4Q7 1.6 5.2 2.2C2.8 -1.6 -2.6 -1.4 -5 2.2Z", lashes),
		),
	);

/** Covers all that differs between open and shut eyes. */
export const eyeSockets = rect(30.5, 30, 39, 16, 4, "#fff");

/** Pointed ears, cheeks, nose and eyes. Brows and mouth make the character, and are the hero's own. */
export const face = (gaze: Gaze, eyesShut: boolean): Svg =>
	paired(
		moulded(
			"M68 35Q75 33.5 81.5 29Q80.5 41 68 46Z",
			SKIN,
			1.4,
			blurred(0.5, path("M71 38L78 33.4Q76 40 71 42Z", "#f5a0a0")),
		),
	) +
	lifted("#7a305050", moulded(FACE, SKIN, 2.2)) +
	paired(ellipse(63.6, 46.6, 5.6, 3.6, radial(["#ff6f9490", "#ff6f9400"]))) +
	blurred(0.25, ellipse(49.8, 45.6, 1, 0.65, "#eea090")) +
	circle(50.4, 44.6, 0.45, "#ffffffc0") +
	(eyesShut ? smilingEyes(gaze) : openEyes(gaze));

export const neck = moulded("M45.4 52H54.6V60Q56 63 62 64L50 74L38 64Q44 63 45.4 60Z", SKIN, 1.6);

/** A small hand closed round a stem at 0, 0, out of a frilled sleeve. */
export function hand(sleeve: Tones): Svg {
	const frill = "M0 9L13 -2Q19 -2 18 3Q22 6 18 10Q19 15 13 15Q12 21 6 19Q0 20 1 14Q-3 13 0 9Z";
	const fingers = "M-7 -7Q-3 -10 4 -8Q11 -6 11 2Q11 11 3 11Q-5 12 -6 8Q-9 6 -7.5 3Q-10 0 -8 -2.5Q-9.5 -5 -7 -7Z";
	return (
		moulded("M4 15L16 4Q30 10 31 23Q28 32 18 31Q8 27 4 15Z", sleeve, 4) +
		moulded(frill, LACE, 2.4) +
		lifted("#7a305050", moulded(fingers, SKIN, 2.4, line("M-8 -2.5L0 -2M-7.5 3L0 3M-6 7.6L0 7.4", "#eeaa9c", 0.8))) +
		moulded("M8 -2Q9 -10 2 -11.5Q-3 -12 -2.6 -8.6Q-2 -6 2 -5Z", SKIN, 1.4)
	);
}
