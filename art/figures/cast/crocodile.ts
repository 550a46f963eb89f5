/*
 * Builds one crocodile as SVG markup from fixed coordinates. The two small helpers return strings,
 * which the doll's layers combine with ready shapes. Only the face receives a mood, and it reduces
 * that to a single question, awake or not. The tail, body and held arm take no argument, so they
 * look the same in every mood.
 */
import { drawing } from "../../drawing";
import { blurred, circle, ellipse, path, times } from "../../svg";
import type { Doll } from "../doll/Doll";
import { GOLD, jewel, LACE, lifted, line, moulded, type Tones } from "../doll/vinyl";

const HIDE: Tones = ["#a6f08c", "#48b860", "#1c6e4c"];
const BELLY: Tones = ["#fffbd8", "#f0e49c", "#b0a050"];
const COAT: Tones = ["#e87a8c", "#b02e54", "#5c1438"];

/**
 * Base 4.8 wide, centred on x, with the tip length units below y; a negative length points the
 * tooth up. For 21, 59.5, -5 the base runs from 18.6 to 23.4 and the tip is at 21, 54.5.
 */
const tooth = (x: number, y: number, length: number) => moulded(`M${x - 2.4} ${y}h4.8l-2.4 ${length}Z`, LACE, 0.6);

/**
 * A shut eye keeps the same circle but takes the hide colour and loses its pupil and glint. The
 * lid and its dark edge come last in both cases, so they cover the top of an open eye.
 */
const eye = (x: number, y: number, shut: boolean) =>
	circle(x, y, 5.2, shut ? HIDE[1] : "#ffe45c") +
	(shut ? "" : ellipse(x - 1.4, y + 0.6, 1.3, 3.4, "#231a52") + circle(x + 1.2, y, 1, "#fff")) +
	path(`M${x - 6} ${y - 1}A6 6 0 0 1 ${x + 6} ${y - 4}Z`, HIDE[1]) +
	line(`M${x - 5.6} ${y - 1}L${x + 5.4} ${y - 3.6}`, HIDE[2], 1.3);

/** The landlord of the swamp, who weeps while he collects the rent. */
export const crocodile: Doll = {
	behind: () => [moulded("M76 92Q98 86 96 54L92 60L89 57L87 66L83 64L82 73L76 74Z", HIDE, 2.4)],
	// The head is layered from the back: mouth, lower jaw, teeth, then the snout, whose edge hides
	// the roots of the upper row. The lower teeth climb with the jaw line, at y 59.5, 59.05, 57.7
	// and 55.45, while the upper ones shorten from 6 to 4.4 towards the cheek.
	body: () => [
		times(4, (i) => moulded(`M${72 + i * 1.5} ${27 + i * 9}l11 2l-8 9Z`, [HIDE[1], HIDE[2], HIDE[2]], 1)),
		moulded("M42 44H78L82 96H30Z", HIDE, 3),
		moulded("M40 56H62L64 96H38Z", BELLY, 2, line("M36 72H66M36 79H66M36 86H66", "#c0b060", 0.8)),
		lifted(
			"#141a4070",
			moulded("M40 62Q22 68 20 96H43Q38 78 40 62Z", COAT, 3),
			moulded("M64 62L78 57Q87 72 86 96H57Q64 78 64 62Z", COAT, 3),
		),
		line("M63 82Q70 90 79 80", GOLD[1], 1.4),
		jewel(63, 81, 1.8, GOLD),
		path("M14 46H66V60H18Z", "#7a1838"),
		lifted("#141a4070", moulded("M13 58Q40 60 64 50L72 48Q72 64 54 67Q30 70 16 65Q11 63 13 58Z", BELLY, 2.4)),
		times(4, (i) => tooth(21 + i * 9.5, 59.5 - i * i * 0.45, -5)),
		times(5, (i) => tooth(15 + i * 9.5, 49.5, 6 - i * 0.4)),
		lifted(
			"#141a4060",
			moulded(
				"M6 43Q4 34 11 33Q16 31 20 36Q30 38 38 35Q38 24 46 24Q51 24 53 27Q57 22 64 24Q79 28 78 44Q78 54 70 57Q68 51 62 50Q36 53 12 51Q6 50 6 43Z",
				HIDE,
				3,
				blurred(1, line("M20 40Q30 42 38 40", "#d6ffc9", 2)),
				circle(72, 40, 1.6, HIDE[2]) + circle(69, 45, 1.2, HIDE[2]) + circle(74, 46, 1, HIDE[2]),
			),
		),
		ellipse(11, 38, 1.3, 1.8, HIDE[2]),
		ellipse(16.5, 38.5, 1.3, 1.8, HIDE[2]),
		drawing("droplet", 64, 45, 8),
		lifted("#141a4070", drawing("crown", 60, 15, 26, { turn: 10 })),
	],
	face: { draw: (mood) => eye(45, 35.5, mood !== "awake") + eye(60, 35.5, mood !== "awake") },
	grip: [-58, 12, 36],
	// Drawn around 0, 0, where the fist closes. The handle's top at -20 tucks under the blade,
	// which starts at -16, and the fist comes last to wrap the handle.
	held: () => [
		moulded("M-4 -20H4V16Q0 20 -4 16Z", ["#c89068", "#8a5a3c", "#54301c"], 2),
		moulded(
			"M6 -16H-26Q-30 -44 -26 -68H6Z",
			["#fff", "#cfd8ee", "#7f8ab0"],
			3,
			line("M-25 -16Q-29 -44 -25 -68", "#fff", 6),
			circle(-2, -60, 3, "#515b82"),
		),
		moulded(
			"M-10 -4Q-8 -11 2 -10Q14 -8 14 3Q14 14 2 14Q-12 14 -10 -4Z",
			HIDE,
			3,
			line("M-10 -2H0M-10 5H0", HIDE[2], 1),
		),
	],
};
