// Cards and flags that are shown in front of the backgrounds of event pages.
import { darker, lighter } from "../../colour";
import { picture, type Recipe, type Svg } from "../../Recipe";
import { circle, clipped, linear, path, rect, stroke, times } from "../../svg";
import { ball, barrel, glow } from "../parts/light";
import { centred } from "../parts/pieces";
import { rays, stars } from "../parts/sky";

const GOLD = "#ffd86b";

function card([width, height]: [number, number], colour: string, rim: string, ...parts: Svg[]) {
	// Used as clip shape and as background. `x2: 1` slants the gradient, so the light falls from
	// the upper left to the lower right corner.
	const face = rect(
		4,
		4,
		width - 8,
		height - 8,
		22,
		linear([lighter(colour, 0.3), colour, darker(colour, 0.4)], { x2: 1 }),
	);
	// The rim lies outside the clip, so its full stroke shows. The inset of 4 leaves 1.5 free
	// beyond it.
	return clipped(face, face, ...parts) + rect(4, 4, width - 8, height - 8, 22, "none", stroke(rim, 5));
}

const PLASTIC: [number, number] = [430, 250];
/**
 * The rays, the glow and the toy share the centre 336, 104 and must move together. `more` is
 * painted last, over the toy and the shine.
 */
const plastic = (colour: string, rim: string, toy: string, ...more: Svg[]) =>
	card(
		PLASTIC,
		colour,
		rim,
		rays(336, 104, 300, 16, "#ffffff60"),
		path("M120 0h60L60 250H0Z", "#ffffff20"),
		stars([20, 14, 390, 220], 16),
		glow(336, 104, 120, 120, "#ffffff", 0.6),
		centred(toy, 336, 104, 160),
		...more,
	);

const PLAYING: [number, number] = [220, 316];
/**
 * Leaves 16 free on every side of a card of 220 by 316, so its size depends on `PLAYING`.
 */
const inset = (colour: string) => rect(16, 16, 188, 284, 12, "none", stroke(colour, 2));
/**
 * Two sets of 14 diagonals, 40 apart, each falling 316, the height of the card. One set starts as
 * far left as -320, the other as far right as 520, because the slanting lines would otherwise miss
 * the lower corners. The clip in `card` removes what sticks out.
 */
const lattice = () =>
	times(14, (i) => path(`M${i * 40 - 320} 0l316 316M${i * 40} 0l-316 316`, "none", stroke("#ffffff28", 2)));

/**
 * The rod and its knobs are painted last, to cover the upper edge of the cloth. Everything is
 * centred on 125, half of the flag's width of 250.
 */
const flag = (colour: string) =>
	path("M12 10H238V396L125 436L12 396Z", linear([lighter(colour, 0.15), darker(colour, 0.45)]), stroke(GOLD, 4)) +
	path("M22 10V389L125 425L228 389V10", "none", stroke("#ffd86b70", 1.5)) +
	glow(125, 86, 100, 80, "#fff4d0", 0.6) +
	rect(4, 4, 242, 14, 7, barrel("#ffc93c")) +
	[10, 240].map((x) => circle(x, 11, 10, ball("#ffc93c"))).join("");

/**
 * The key is the file name. The size given here must be the one the drawing is made for, so the
 * cards use the same constant in both places.
 */
const props: Record<string, [size: [number, number], draw: () => Svg]> = {
	monthCard: [PLASTIC, () => plastic("#2f9cf0", "#d8f4ff", "gem-stone")],
	lifeCard: [PLASTIC, () => plastic("#9440d8", GOLD, "crown")],
	weekCard: [
		PLASTIC,
		() =>
			plastic(
				"#a8bcd8",
				"#ffffff",
				"glowing-star",
				rect(40, 70, 76, 58, 10, barrel("#ffc93c"), stroke("#b07818", 2)),
				times(4, (i) => rect(40 + 88 * i, 196, 72, 14, 7, "#ffffffb0")),
			),
	],
	kingCardBack: [
		PLAYING,
		() =>
			card(
				PLAYING,
				"#c8284c",
				GOLD,
				lattice(),
				inset(GOLD),
				glow(110, 158, 100, 100, GOLD, 0.8),
				centred("crown", 110, 154, 140),
			),
	],
	kingCardFace: [
		PLAYING,
		() =>
			card(
				PLAYING,
				"#fff0c8",
				GOLD,
				glow(110, 144, 170, 200, "#ffffff"),
				rays(110, 144, 190, 16, "#ffc93c90"),
				inset("#d8a040"),
			),
	],
	nobleFlag1: [[250, 440], () => flag("#2f80d8")],
	nobleFlag2: [[250, 440], () => flag("#1c9c70")],
	nobleFlag3: [[250, 440], () => flag("#d83050")],
};

export const fairgroundProps = (): Recipe[] =>
	Object.entries(props).map(([name, [size, draw]]) => picture(`image/poster/${name}`, size, draw, { density: 1.5 }));
