// The guild war: a sky for the floating strongholds of each side, a destroyed stronghold, and the chests with the cloud
// below them.
import { chest } from "../../icons/marks";
import { picture, type Recipe } from "../../Recipe";
import { blurred, circle, group, linear, path, rect, type Stops, stroke, times, turned } from "../../svg";
import { arch, standard } from "../parts/buildings";
import { backdrop } from "../parts/Diorama";
import { islet, pebble } from "../parts/land";
import { glow, HIGH, hazed, vignette, WIDE } from "../parts/light";
import { centred, standing } from "../parts/pieces";
import { cloudBank, rays, sky, veils } from "../parts/sky";

/**
 * `stops` paints the sky, `haze` is the tint laid over the far islets, and `keep` names the
 * drawing of the stronghold on them. `cloud` and `shade` are the light and dark colours of the far
 * clouds.
 */
interface Weather {
	stops: Stops;
	haze: string;
	cloud: string;
	shade: string;
	keep: string;
}

// biome-ignore format: a table
const skies: Record<string, Weather> = {
	guildWar: { stops: ["#3a2470", [0.4, "#9a3f8c"], [0.72, "#f0706a"], [0.92, "#ffc080"]], haze: "#c8587c", cloud: "#ffc8b0", shade: "#a0508c", keep: "dark-palace" },
	guildWarHome: { stops: ["#2848b0", [0.4, "#4a8cf0"], [0.75, "#9cd8ff"], [0.92, "#fff0d0"]], haze: "#7ab8f8", cloud: "#ffffff", shade: "#98b4ec", keep: "palace" },
};

// biome-ignore format: a table
const FAR_ISLETS = [[130, 330, 46], [520, 420, 34], [900, 300, 30], [1230, 440, 42], [1500, 310, 36]];

/**
 * Layers from back to front. The near cloud bank takes `shade` as its light colour, so it looks
 * darker than the bank behind it. Each keep stands 4 below its islet's middle and is 1.4 times the
 * islet's size: 64.4 for 46.
 */
const heavens = ({ stops, haze, cloud, shade, keep }: Weather) =>
	[
		sky(stops),
		glow(800, 600, 760, 380, "#fff0c0", 0.55),
		rays(800, 620, 1000, 16, "#fff2cc30", [180, 360]),
		veils([0, 150, WIDE, 300], 10),
		hazed(
			haze,
			0.72,
			...FAR_ISLETS.map(
				([x, y, size]) => islet(x, y, size, "#a8c070", "#a8795c") + standing([keep, x, y + 4, size * 1.4]),
			),
		),
		cloudBank([-40, 600, WIDE + 80, 30], 50, cloud, shade),
		cloudBank([-60, HIGH - 50, WIDE + 120, 24], 62, shade, "#4a4498"),
		vignette(0.4),
	].join("");

/** The lower part of a broken tower. */
function stump(x: number, y: number, width: number, height: number) {
	// `x` is the middle of the stump and `y` its foot.
	const left = x - width / 2;
	const top = y - height;
	const step = width / 4;
	// The broken rim, from left to right. The left corner keeps the full height, and the right one
	// ends 18 lower. The offsets are fixed, so `height` must be well above 26.
	const edge = `L${left + step} ${top + 14}L${x} ${top + 6}L${x + step} ${top + 26}L${left + width} ${top + 18}`;
	const stone = linear(["#8c86a8", "#cfc8dc", "#a8a0bc"], { x2: 1, y2: 0 });
	// The foot bulges 4.5 below `y`, which makes the tower look round. The three dark stones
	// alternate between left and right while they climb by a fifth of the height: for a height of
	// 84, they lie 12, 28.8 and 45.6 above the foot.
	return (
		path(`M${left} ${y}V${top}${edge}V${y}Q${x} ${y + 9} ${left} ${y}Z`, stone, stroke("#5c567c", 2)) +
		times(3, (i) => rect(left + 5 + (i % 2) * step * 2, y - 12 - (i * height) / 5, step, 4, 2, "#5c567c60"))
	);
}

/**
 * The smoke and two stumps come before the fire, and the third stump and its arch after it, so the
 * fire burns between them. Each puff of smoke takes two hex digits from the string as its alpha,
 * from `c8` for the lowest to `44` for the highest, so the smoke grows wider and fainter as it
 * rises. The string needs two digits for each puff.
 */
const ruin = () =>
	islet(130, 176, 108, "#8c8478", "#6c5c68") +
	blurred(
		3,
		times(5, (i) =>
			circle(142 + i * 9 - (i % 2) * 14, 98 - i * 16, 12 + i * 3, `#4a4460${"c8a4886444".slice(i * 2, i * 2 + 2)}`),
		),
	) +
	stump(80, 180, 42, 52) +
	turned(9, 178, 180, stump(178, 180, 40, 44)) +
	glow(140, 112, 44, 40, "#ffb04a", 0.7) +
	centred("fire", 140, 108, 50) +
	stump(128, 190, 58, 84) +
	arch(128, 192, 20, 30, "#35304f") +
	group({ transform: "translate(208 194) rotate(24) scale(0.6)" }, standard("#7c7898")) +
	times(5, (i) => pebble(52 + i * 34, 190 + 8 * Math.sin(i * 0.8), 12 + (i % 2) * 5, "#b0a8c4"));

/**
 * The sine makes the middle puff the largest: the radii are 20, 25.7, 28, 25.7 and 20. `dy` moves
 * the whole row, so that a second row can show below the first as its shadow.
 */
const puffs = (fill: string, dy: number) =>
	times(5, (i) => circle(30 + i * 30, 36 + dy, 20 + 8 * Math.sin((i / 4) * Math.PI), fill));

/**
 * The keys of `skies` and of the metals become parts of the picture names, so renaming a key
 * renames its pictures. The blue puffs are painted 6 lower than the white ones and show as the
 * cloud's shaded underside.
 */
export const guildWar = (): Recipe[] => [
	...Object.entries(skies).map(([name, weather]) => backdrop(`image/scene/${name}`, () => heavens(weather))),
	picture("image/guildWar/ruin", [260, 312], ruin, { density: 1.5 }),
	picture("image/guildWar/cloud", [180, 72], () => puffs("#a8c0f0", 4) + puffs("#ffffff", -2)),
	...Object.entries({ gold: "#ffb62e", bronze: "#b9773c" }).flatMap(([metal, colour]) => [
		picture(`image/guildWar/${metal}`, 80, () => chest(colour, true), { density: 3.5 }),
		picture(`image/guildWar/${metal}Open`, 80, () => chest(colour, false), { density: 3.5 }),
	]),
];
