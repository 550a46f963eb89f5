/*
 * Builds one cast figure as strings of SVG, split into what stands behind it, its body, its face
 * and what it holds. Within a list, later entries paint over earlier ones, so the order is part of
 * the drawing. Body art is laid out around x 50, while held art has its own zero point, with
 * negative y upwards.
 */
import { blurred, circle, ellipse, linear, path, radial, stroke } from "../../svg";
import type { Doll } from "../doll/Doll";
import { face } from "../doll/face";
import { flame, GOLD, jewel, lifted, line, moulded, paired, type Tones } from "../doll/vinyl";

const SHEET: Tones = ["#ffffff", "#eef2ff", "#94a4e8"];
const FROST: Tones = ["#e0fbff", "#6fd0ff", "#2f66d6"];

const SHROUD =
	"M52 7C60 3 70 2 77 8C72 8 69 11 70 15C78 23 80 36 78 48C78 58 84 63 90 62C92 72 85 76 82 76L86 96H14L19 72C20 64 22 58 22 48C20 28 30 11 52 7Z";
const HOOD = "M50 20C63 21 71 31 71 42C71 53 61 58 50 58S29 53 29 42C29 31 38 23 50 20Z";

/**
 * The glow and the flame both scale from size: wisp(88, 38, 16) gives a glow of radius 11.2 and a
 * flame of size 14.4 at y 45.2.
 */
const wisp = (x: number, y: number, size: number) =>
	circle(x, y, size * 0.7, radial(["#6fd0ff90", "#6fd0ff00"])) + flame(x, y + size * 0.45, size * 0.9, FROST);

/**
 * The link turns about its own centre, so changing the angle doesn't move it along the chain.
 */
const link = (x: number, y: number, turn: number) =>
	ellipse(x, y, 3.8, 2.2, "none", { ...stroke(linear(GOLD), 1.5), transform: `rotate(${turn} ${x} ${y})` });

/** A ghost with glowing eyes in a hood, and with a chain around its neck. */
export const ghost: Doll = {
	behind: () => [wisp(88, 38, 16), wisp(16, 20, 11)],
	body: () => [
		moulded(
			SHROUD,
			SHEET,
			4,
			blurred(1.2, line("M36 68Q31 82 32 96M52 76V96M66 68Q72 82 71 96", "#a8b4f0", 2.4)),
			path("M0 72H100V100H0Z", linear(["#6fd0ff00", "#6fb0ffd0"])),
		),
		path(HOOD, radial(["#3a3fa0", "#171a4e"], { cy: 0.7, r: 0.7 }), stroke(linear(["#fff", "#b9c6f8"]), 2.6)),
		paired(ellipse(64, 48.5, 3.4, 1.8, "#ff8fc870")),
		line("M46 50.5Q48 48.5 50 50.5T54 50.5", "#aef0ff", 1),
		lifted(
			"#2a3f9e70",
			paired(link(73, 58, -52), link(68, 63, -38), link(62, 66.6, -24), link(55.5, 68.6, -10)),
			jewel(50, 72, 4, FROST),
		),
	],
	face: face({ iris: ["#aef0ff", "#4fc0ff", "#2f66d6"], eyes: "lights", slant: -1, apart: 9.5 }),
	held: () => [
		circle(0, -66, 30, radial(["#6fd0ffa0", "#6fd0ff00"])),
		moulded("M-7 -50Q0 -53 7 -50V-14H-7Z", ["#fff", "#fff4dc", "#d8b890"], 3),
		flame(0, -52, 30, FROST),
		moulded("M-19 -18H19Q15 -8 4 -8V14H-4V-8Q-15 -8 -19 -18Z", GOLD, 3),
		moulded("M-10 0Q-10 -9 0 -8Q14 -6 26 2Q30 18 20 24Q8 12 -2 10Q-10 8 -10 0Z", SHEET, 4),
	],
};
