/*
 * Draws a single doll from layered SVG strings, with the gown and the rose split into helpers that
 * her art functions call. The helpers join their pieces with plus signs, so the order of the terms
 * is the order of painting. Hair is painted in three passes around the head: the mane behind the
 * gown, then the ringlets and the fringe over the face.
 */
import type { Svg } from "../../Recipe";
import { circle, linear, moved, path } from "../../svg";
import type { Doll } from "../doll/Doll";
import { batWing, cravat } from "../doll/dress";
import { face, head, neck } from "../doll/face";
import { fringe, mane, ringlet } from "../doll/hair";
import { crown } from "../doll/hats";
import { hand } from "../doll/held";
import { GOLD, LEAF, lifted, line, moulded, paired, put, RUBY, SKIN, type Tones } from "../doll/vinyl";

/**
 * The mane, ringlets and fringe all use this palette, so they read as one head of hair.
 */
const HAIR: Tones = ["#f8f0ff", "#d3b8fb", "#8f68dc"];
const VELVET: Tones = ["#7a48d8", "#4c22a4", "#28105e"];
const PLUM: Tones = ["#b050c0", "#702c9c", "#3c1468"];

/**
 * The gold trim retraces the coat's inner edge through the same points, from (56, 61.5) by (59.5,
 * 71) to (62, 97), so reshaping one means reshaping the other. The coat is drawn after the bodice
 * and laces to overlap their sides, and the cravat is last to cover the open collar.
 */
const gown = () =>
	moulded("M42 62H58Q68 63 70 70L68 96H32L30 70Q32 63 42 62Z", RUBY, 3) +
	neck() +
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
	cravat(RUBY);

/**
 * Drawn around its own origin so that the caller can place it. The sepals and back petals come
 * first, and the two front petals fold across them, each with a shadow that separates it from the
 * red beneath. The back petals get a middle tone of their own for the same reason.
 */
const bloom = (): Svg =>
	path("M-9 8L-13 14L0 13L13 14L9 8Z", LEAF[1]) +
	moulded("M-12 -9Q-9 -18 0 -16Q9 -19 13 -9L8 6H-8Z", [RUBY[1], "#c8143e", RUBY[2]], 2.4) +
	moulded("M-7 -11Q0 -16 7.5 -11.5L5 2H-5Z", RUBY, 2, line("M-4 -10.5Q1 -13 4 -10.5Q1 -8 -1.5 -10", RUBY[2], 1)) +
	lifted("#5c0a3090", moulded("M16 -10Q4 -9 -4 4L0 13Q14 11 13.5 -2Q13.5 -7 16 -10Z", RUBY, 3)) +
	lifted("#5c0a3090", moulded("M-16 -10Q-2 -8 7 10Q2 14.5 -4 12.5Q-14 9 -13.5 -2Q-13.5 -7 -16 -10Z", RUBY, 3));

/** The vampire countess. */
export const countess: Doll = {
	behind: () => [paired(batWing(PLUM, VELVET[2]), circle(93, 33, 1.7, linear(GOLD)))],
	body: () => [
		mane("long", HAIR),
		gown(),
		head(SKIN, "pointed"),
		circle(65.4, 46, 0.4, "#8a4468"),
		line("M56 31.2Q60.5 28.2 65 29.8", "#8558c8", 0.8),
		paired(ringlet(HAIR)),
		fringe("swept", HAIR),
		put(60.6, 10, 1, 17, crown(RUBY)),
	],
	top: -7,
	face: face({ iris: ["#ff9aa4", "#e81e50", "#7c0c38"], lashes: "#38163e", lid: 1.1, mouth: "fanged" }),
	// The stem starts at -40, inside the flower placed at -50, so the bloom hides its top end. The
	// hand comes last and closes over the stem.
	held: () => [
		line("M0 -40Q-2 -14 0 0T-1 24", "#2f9a4c", 2.8),
		moulded("M-1 -19Q-6 -32 -19 -29Q-15 -17 -1 -19Z", LEAF, 2),
		moulded("M0 -24Q4 -33 13 -32Q11 -23 0 -24Z", LEAF, 2),
		moved(0, -50, bloom()),
		hand(VELVET),
	],
};
