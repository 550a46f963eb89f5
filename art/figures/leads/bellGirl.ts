import { drawing } from "../../drawing";
import { circle, clipped, ellipse, linear, path } from "../../svg";
import {
	face,
	type Gaze,
	GOLD,
	hand,
	LACE,
	type Lead,
	lifted,
	line,
	moulded,
	neck,
	paired,
	sheen,
	type Tones,
} from "./doll";

const HAIR: Tones = ["#fff6c8", "#ffd772", "#e0922c"];
const HAIR_BEHIND: Tones = ["#ffdc80", "#f7bc50", "#c8761e"];
const CLOAK: Tones = ["#9cf0c0", "#3cc48c", "#17805e"];
const RIBBON: Tones = ["#ffb0c8", "#ff6a98", "#c82c68"];
const SILVER: Tones = ["#ffffff", "#d8ecff", "#6f94d8"];
const GAZE: Gaze = { iris: ["#b8f8a8", "#22b088", "#0c4448"], lashes: "#54301e", lid: 0 };
const STRAND = "#e0922c80";

const TAIL = "M68 13C80 6 91 16 89.5 32C88.5 43 85 48 87 55Q88 60 92 61Q86 67 79 62Q79.5 66 82 68.5C72 67 70 57 72 48Z";
const mane = () =>
	paired(
		moulded(
			TAIL,
			HAIR_BEHIND,
			3,
			line("M78 15C87 24 82 42 81 50Q81 57 84 61", STRAND, 0.6),
			line("M82 16Q86 20 86.4 26", "#fff8d8c0", 1.2),
		),
	) + moulded("M50 5C67 5 76 16 75.5 33C75 46 72 58 62 60H38C28 58 25 46 24.5 33C24 16 33 5 50 5Z", HAIR_BEHIND, 3.4);

const smallBell = (x: number, y: number) =>
	moulded(`M${x - 3.2} ${y}a3.2 3.2 0 1 0 6.4 0a3.2 3.2 0 1 0 -6.4 0Z`, GOLD, 1.2) +
	line(`M${x - 3} ${y - 0.4}h6M${x} ${y + 1.2}v1.6`, "#a85a1c", 0.6);

const dress = () =>
	moulded("M40 63H60Q74 68 86 97H14Q26 68 40 63Z", LACE, 3.4) +
	moulded("M37 84Q50 88 63 84L66 97H34Z", CLOAK, 2, line("M37 85Q50 89 63 85", GOLD[1], 1.4)) +
	neck +
	lifted(
		"#17805e70",
		paired(
			moulded(
				"M50 66Q55 64 56 60.5Q67 61 73 67Q79 73 81.5 82Q72 87 61 82Q53 77 50 66Z",
				CLOAK,
				3,
				line("M81 80Q72 85 62 80.4Q55 76 51.6 66", GOLD[0], 1),
			),
			moulded("M50 66Q54.5 63.5 55.4 59.6Q61 60 63.5 63Q61 71.5 50 66Z", LACE, 1.2),
			moulded("M50 67Q56 63.5 58.5 66Q59.5 70 57 72Q53 71 50 67ZM50 68L55.5 77L52 76.4Z", RIBBON, 1.2),
		),
		smallBell(50, 68.6),
	);

const FRINGE =
	"M50 5.5C66 5.5 75.5 16 74.5 32C74 42 72 50 66 55Q69.5 44 68 33Q66 29 64.5 24Q64 28 61.5 30.5Q57.5 27 56 21Q55 28 50.5 32Q45.5 28 44.5 21Q42.5 27 38.5 30.5Q36 28 35.5 24Q34 29 32 33Q30.5 44 34 55C28 50 26 42 25.5 32C24.5 16 34 5.5 50 5.5Z";
const hair = () =>
	moulded("M49 7Q47 -3 58 -3.5Q51.5 0 53 7Z", HAIR, 1) +
	lifted(
		"#a8502060",
		moulded(FRINGE, HAIR, 2, sheen("#ffffffa0"), paired(line("M56 21Q55.5 13 52 7M64.5 24Q63 15 57 9", STRAND, 0.5))),
		drawing("cherry-blossom", 71.5, 15, 15, { turn: 10 }),
		drawing("cherry-blossom", 28.5, 15, 12, { turn: 40 }),
	);

const MOUTH = "M46 48.8Q50 49.8 54 48.8Q53.6 53.6 50 53.6T46 48.8Z";
const laugh = () => path(MOUTH, "#a82444") + clipped(path(MOUTH, "#fff"), ellipse(50, 53.6, 3.2, 2.3, "#ff8a98"));

/** The guide. */
export const bellGirl: Lead = {
	likeness: (eyesShut) => mane() + dress() + face(GAZE, eyesShut) + laugh() + hair(),
	weapon: () =>
		line("M0 16V-20", "#b8642c", 5) +
		circle(0, 18, 4, linear(GOLD)) +
		circle(2, -55, 5, linear([GOLD[1], GOLD[2]])) +
		moulded(
			"M-20 -50Q0 -57 20 -50Q20 -46 15 -43C12 -38 14 -19 0 -19S-12 -38 -15 -43Q-20 -46 -20 -50Z",
			SILVER,
			4,
			line("M-15 -43Q0 -47 15 -43", SILVER[2], 1.4),
			line("M7.5 -39Q7.5 -30 5 -26", "#ffffffc0", 2.4),
		) +
		moulded("M0 -17Q8 -25 14 -21Q15 -12 0 -17Q-15 -12 -14 -21Q-8 -25 0 -17Z", RIBBON, 2) +
		hand(LACE),
};
