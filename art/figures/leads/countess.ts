import type { Svg } from "../../Recipe";
import { circle, linear, moved, path, turned } from "../../svg";
import {
	face,
	type Gaze,
	GOLD,
	hand,
	jewel,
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

const HAIR: Tones = ["#f8f0ff", "#d3b8fb", "#8f68dc"];
const HAIR_BEHIND: Tones = ["#c6a6f6", "#ac88ee", "#6f48c0"];
const VELVET: Tones = ["#7a48d8", "#4c22a4", "#28105e"];
const CRIMSON: Tones = ["#ff8a9c", "#f82c58", "#a80e3c"];
const PLUM: Tones = ["#b050c0", "#702c9c", "#3c1468"];
const LEAF: Tones = ["#a6ec7c", "#48b858", "#1f7a41"];
const GAZE: Gaze = { iris: ["#ff9aa4", "#e81e50", "#5c0a30"], lashes: "#38163e", lid: 1.1 };
const STRAND = "#9a74e070";

const WING = "M50 70L50 44Q72 44 93 33Q88 42 92 51Q84 53 85 62Q77 62 73 71Z";
const wings = () =>
	paired(
		moulded(WING, PLUM, 4, line("M60 66L92 51M60 68L85 62M60 62L92 34", "#28105e70", 0.7)),
		line("M70 41.5Q82 39 93 33Q88 42 92 51Q84 53 85 62Q77 62 73 71", VELVET[2], 1.8),
		circle(93, 33, 1.7, linear(GOLD)),
	);

const mane = () =>
	moulded(
		"M50 4C67 4 77 16 76.5 33C76 44 80 50 79 58C78.5 65 73 70 66 70H34C27 70 21.5 65 21 58C20 50 24 44 23.5 33C23 16 33 4 50 4Z",
		HAIR_BEHIND,
		3.4,
		path("M36 44H64V72H36Z", "#5a38a8"),
	);

const gown = () =>
	moulded("M42 62H58Q68 63 70 70L68 96H32L30 70Q32 63 42 62Z", CRIMSON, 3) +
	neck +
	moulded("M41 80Q46 80 50 83Q54 80 59 80L61 96H39Z", VELVET, 2) +
	line("M46.5 85L53.5 88L46.5 91M53.5 85L46.5 88L53.5 91", GOLD[1], 0.6) +
	lifted(
		"#28105e80",
		paired(
			moulded(
				"M56 61.5Q68 61.5 74 68C80 75 85 84 88 97H62Q58.5 80 59.5 71Q59.5 65 56 61.5Z",
				VELVET,
				3.4,
				line("M71 74Q75 84 76 95", "#28105e70", 1),
			),
			line("M56 61.5Q59.5 65 59.5 71Q58.5 80 62 97", GOLD[1], 1.2),
		),
	) +
	lifted(
		"#5c0a3070",
		moulded("M47 66H53L56.5 76Q54.5 79 52.5 77.5Q50 81 47.5 77.5Q45.5 79 43.5 76Z", LACE, 1.2),
		moulded("M44.6 60.5Q50 62.5 55.4 60.5L58 67Q56.5 71 53.5 70Q50 74 46.5 70Q43.5 71 42 67Z", LACE, 1.2),
		jewel(50, 65, 2.1, CRIMSON),
	);

const RINGLET =
	"M68 24C75 30 73 42 71.5 49C70.5 55 76 58 75.5 65C75 71 69 72 70.5 78C63 76 63.5 69 65 65C66.5 60 63.5 57 65.5 51C68.5 43 69 34 66 26Z";
const FRINGE =
	"M50 5C66 5 75.5 16 74.5 32Q74 38 71 42Q70.5 30 63 23.5Q60 21 57.5 17.5Q56.5 26 48 31.5Q50 27 49.5 24Q44 31 35.5 32.5Q38 30 38.5 27.5Q31 32 29 42Q26 38 25.5 32C24.5 16 34 5 50 5Z";
const hair = () =>
	lifted(
		"#7a308060",
		paired(moulded(RINGLET, HAIR, 1.8, line("M70.5 40C69.5 48 66.5 53 69.5 59S68 69 68.5 73", STRAND, 0.5))),
		moulded(
			FRINGE,
			HAIR,
			2,
			sheen("#ffffffb0"),
			line("M57.5 17.5Q57.5 11 55 6M49.5 24Q52 17 53 10M38.5 27.5Q43 21 46 13M62 15Q70 22 72 32", STRAND, 0.5),
		),
	);

const crown = () =>
	turned(
		17,
		62,
		7,
		lifted(
			"#4a208080",
			moulded(
				"M53.5 8.5L51.5 -2L57.5 2.5L62 -5.5L66.5 2.5L72.5 -2L70.5 8.5Q62 11.5 53.5 8.5Z",
				GOLD,
				1.5,
				line("M53 6.6Q62 9.6 71 6.6", GOLD[2], 0.6),
			),
			...[
				[51.5, -2.4],
				[62, -6],
				[72.5, -2.4],
			].map(([x, y]) => circle(x, y, 1.4, linear(LACE))),
			jewel(62, 3.8, 1.7, CRIMSON),
		),
	);

/** One brow raised, and a smile that shows one fang. */
const expression = () =>
	line("M56 31.2Q60.5 28.2 65 29.8", "#8558c8", 0.8) +
	path("M51.6 50.9L53.7 50L53 52.7Z", "#fff", { stroke: "#e0909c", "stroke-width": 0.2 }) +
	path("M45.4 49.4Q50.4 52 55.2 48.4Q51.4 53.4 45.4 49.4Z", "#c42850", {
		stroke: "#c42850",
		"stroke-width": 0.45,
		"stroke-linejoin": "round",
	}) +
	circle(65.4, 46, 0.4, "#8a4468");

const bloom = (): Svg =>
	path("M-9 8L-13 14L0 13L13 14L9 8Z", LEAF[1]) +
	moulded("M-12 -9Q-9 -18 0 -16Q9 -19 13 -9L8 6H-8Z", [CRIMSON[1], "#c8143e", CRIMSON[2]], 2.4) +
	moulded("M-7 -11Q0 -16 7.5 -11.5L5 2H-5Z", CRIMSON, 2, line("M-4 -10.5Q1 -13 4 -10.5Q1 -8 -1.5 -10", CRIMSON[2], 1)) +
	lifted("#5c0a3090", moulded("M16 -10Q4 -9 -4 4L0 13Q14 11 13.5 -2Q13.5 -7 16 -10Z", CRIMSON, 3)) +
	lifted("#5c0a3090", moulded("M-16 -10Q-2 -8 7 10Q2 14.5 -4 12.5Q-14 9 -13.5 -2Q-13.5 -7 -16 -10Z", CRIMSON, 3));

/** The face of the game. */
export const countess: Lead = {
	likeness: (eyesShut) => mane() + gown() + face(GAZE, eyesShut) + expression() + hair() + moved(-1, 1.6, crown()),
	wings,
	weapon: () =>
		line("M0 -40Q-2 -14 0 0T-1 24", "#2f9a4c", 2.8) +
		moulded("M-1 -19Q-6 -32 -19 -29Q-15 -17 -1 -19Z", LEAF, 2) +
		moulded("M0 -24Q4 -33 13 -32Q11 -23 0 -24Z", LEAF, 2) +
		moved(0, -50, bloom()) +
		hand(VELVET),
};
