/*
 * Draws the girl with the bell as a single doll. `body` calls the helpers from back to front:
 * first the hair behind her, then the dress, the head, and last the fringe and flowers. `held`
 * draws the bell on its handle around a 0, 0 of its own and ends with the hand, which therefore
 * lies over the handle.
 */
import { circle, linear } from "../../svg";
import type { Doll } from "../doll/Doll";
import { capelet, collar, ribbon } from "../doll/dress";
import { face, head, neck } from "../doll/face";
import { fringe } from "../doll/hair";
import { blessing, hand } from "../doll/held";
import { flower, GOLD, LACE, line, moulded, paired, SKIN, type Tones } from "../doll/vinyl";

const HAIR: Tones = ["#fff6c8", "#ffd772", "#e0922c"];
const HAIR_BEHIND: Tones = ["#ffdc80", "#f7bc50", "#c8761e"];
const CLOAK: Tones = ["#9cf0c0", "#3cc48c", "#17805e"];
const RIBBON: Tones = ["#ffb0c8", "#ff6a98", "#c82c68"];
const SILVER: Tones = ["#ffffff", "#d8ecff", "#6f94d8"];
/**
 * The dark tone of `HAIR` at half opacity, so it has to be changed along with it.
 */
const STRAND = "#e0922c80";

const TAIL = "M68 13C80 6 91 16 89.5 32C88.5 43 85 48 87 55Q88 60 92 61Q86 67 79 62Q79.5 66 82 68.5C72 67 70 57 72 48Z";
/**
 * The back of the hair comes after the two tails, since it has to cover their roots at x 68; it
 * reaches to about 75.
 */
const tails = () =>
	paired(
		moulded(
			TAIL,
			HAIR_BEHIND,
			3,
			line("M78 15C87 24 82 42 81 50Q81 57 84 61", STRAND, 0.6),
			line("M82 16Q86 20 86.4 26", "#fff8d8c0", 1.2),
		),
	) + moulded("M50 5C67 5 76 16 75.5 33C75 46 72 58 62 60H38C28 58 25 46 24.5 33C24 16 33 5 50 5Z", HAIR_BEHIND, 3.4);

/**
 * `moulded` takes an outline, so the circle is written as a path. It needs two half arcs of 6.4
 * across, because an SVG arc that ends where it starts draws nothing.
 */
const smallBell = (x: number, y: number) =>
	moulded(`M${x - 3.2} ${y}a3.2 3.2 0 1 0 6.4 0a3.2 3.2 0 1 0 -6.4 0Z`, GOLD, 1.2) +
	line(`M${x - 3} ${y - 0.4}h6M${x} ${y + 1.2}v1.6`, "#a85a1c", 0.6);

const dress = () =>
	moulded("M40 63H60Q74 68 86 97H14Q26 68 40 63Z", LACE, 3.4) +
	moulded("M37 84Q50 88 63 84L66 97H34Z", CLOAK, 2, line("M37 85Q50 89 63 85", GOLD[1], 1.4)) +
	neck() +
	capelet(CLOAK, GOLD[0]) +
	collar() +
	ribbon(50, 67.6, 1, RIBBON) +
	smallBell(50, 68.6);

/** The girl with the bell, who guides new players. */
export const bellGirl: Doll = {
	body: () => [
		tails(),
		dress(),
		head(SKIN, "pointed"),
		moulded("M49 7Q47 -3 58 -3.5Q51.5 0 53 7Z", HAIR, 1),
		fringe("points", HAIR),
		flower(71.5, 15, 7, RIBBON),
		flower(28.5, 15, 5.6, RIBBON),
	],
	face: face({ iris: ["#b8f8a8", "#22b088", "#0c5450"], lashes: "#54301e", mouth: "laugh" }),
	held: () => [
		line("M0 16V-20", "#b8642c", 5),
		circle(0, 18, 4, linear(GOLD)),
		circle(2, -55, 5, linear([GOLD[1], GOLD[2]])),
		moulded(
			"M-20 -50Q0 -57 20 -50Q20 -46 15 -43C12 -38 14 -19 0 -19S-12 -38 -15 -43Q-20 -46 -20 -50Z",
			SILVER,
			4,
			line("M-15 -43Q0 -47 15 -43", SILVER[2], 1.4),
			line("M7.5 -39Q7.5 -30 5 -26", "#ffffffc0", 2.4),
		),
		moulded("M0 -17Q8 -25 14 -21Q15 -12 0 -17Q-15 -12 -14 -21Q-8 -25 0 -17Z", RIBBON, 2),
		blessing(-22, -68, 5),
		hand(LACE),
	],
};
