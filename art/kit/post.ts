// The paper, the stamp and the owl of the mail screen.
import { drawing } from "../drawing";
import { picture, type Recipe } from "../Recipe";
import { circle, clipped, ellipse, linear, masked, path, rect, shadowed, stroke, times, turned } from "../svg";

const WIDTH = 760;
const HEIGHT = 520;
const RIM = 12;
const STRIPE = 26;

function airmail() {
	// Each stripe moves left by the full height on its way down, and the gap after it shows the
	// cream sheet.
	const stripe = (i: number) =>
		path(`M${i * 2 * STRIPE} 0h${STRIPE}l${-HEIGHT} ${HEIGHT}h${-STRIPE}z`, i % 2 ? "#6495e8" : "#ee6a80");
	const sheet = rect(0, 0, WIDTH, HEIGHT, 14, "#fff6e6");
	const paper = rect(RIM, RIM, WIDTH - 2 * RIM, HEIGHT - 2 * RIM, 4, linear(["#fffaf0", "#ffeccb"]));
	// The slant means that stripes must start as far right as WIDTH + HEIGHT: 1280 / 52 rounds up
	// to 25. The paper goes on top and leaves only the rim striped.
	return sheet + clipped(sheet, times(Math.ceil((WIDTH + HEIGHT) / (2 * STRIPE)), stripe)) + paper;
}

function stamp() {
	// Centred on the edges of `blank`, so that half of each hole bites into the paper. The corner
	// holes are drawn twice, which changes nothing.
	const holes =
		times(9, (i) => circle(12 + i * 12, 10, 3.5, "#000") + circle(12 + i * 12, 130, 3.5, "#000")) +
		times(11, (i) => circle(12, 10 + i * 12, 3.5, "#000") + circle(108, 10 + i * 12, 3.5, "#000"));
	const blank = rect(12, 10, 96, 120, 0, "#fff");
	const face = rect(22, 20, 76, 100, 3, linear(["#a9d8ff", "#ffe1ee"])) + drawing("castle", 60, 76, 66);
	// White in the mask keeps the paper and black cuts the holes. The shadow is applied after the
	// mask, so it follows the toothed edge.
	return turned(5, 60, 70, shadowed(2, 2, "#8a5a2a66", masked(blank + holes, blank)), face);
}

/**
 * The order matters: the owl covers the dish behind it, and the letter lies over both.
 */
const postOwl = () =>
	ellipse(110, 146, 66, 14, "#8a5a2a33") +
	path("M48 122v12a62 18 0 0 0 124 0v-12z", linear(["#c8741a", "#ffd86b", "#c8741a"], { x2: 1, y2: 0 })) +
	ellipse(110, 122, 62, 18, "#ffc94d", stroke("#fff1b8", 3)) +
	ellipse(110, 122, 46, 12, "#e0922a") +
	drawing("owl", 110, 70, 124) +
	drawing("love-letter", 46, 92, 54, { turn: -14 });

export const post = (): Recipe[] => [
	picture("image/com/EmailPanel/airmail", [WIDTH, HEIGHT], airmail, { density: 1.5 }),
	picture("image/com/EmailPanel/stamp", [120, 140], stamp, { sheet: "post" }),
	picture("image/com/EmailPanel/owl", [180, 164], postOwl, { sheet: "post" }),
	picture("image/com/EmailPanel/fold", [680, 2], () => times(57, (i) => rect(i * 12, 0, 7, 2, 1, "#dcb98a")), {
		sheet: "post",
	}),
];
