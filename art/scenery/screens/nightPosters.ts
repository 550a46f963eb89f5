// Backgrounds of event pages with a night sky: one with seven stars, and the festival's with fireworks. Also the
// festival's drum and firecracker.
import { drawing } from "../../drawing";
import { figure } from "../../figures/stills";
import { picture, type Recipe, type Svg } from "../../Recipe";
import { circle, clipped, linear, path, rect, shadowed, stroke, times, turned } from "../../svg";
import { fairyLights } from "../parts/buildings";
import { glow } from "../parts/light";
import { centred, hanging, standing } from "../parts/pieces";
import { cloudBank, stars } from "../parts/sky";

const [WIDTH, HEIGHT] = [1020, 608];

/**
 * The page is passed twice: first as the shape that clips, then as the background to paint. The
 * white border comes after the clipping, so things that cross the edge, such as lights at x -10,
 * can't cover it. Its stroke of 4 around a rectangle inset by 2 fills the outermost 4 pixels.
 */
function framed(sky: Parameters<typeof linear>[0], ...things: Svg[]) {
	const page = rect(2, 2, WIDTH - 4, HEIGHT - 4, 24, linear(sky));
	return clipped(page, page, ...things) + rect(2, 2, WIDTH - 4, HEIGHT - 4, 24, "none", stroke("#ffffff", 4));
}

/** A line through the seven stars that the prefab `NewHeroComingBaoXiangPre` shows on the page. */
const STAR_LINE = "M96 300L246 250L396 262L556 170L660 330L860 320L900 130L556 170";

/**
 * The figure comes before the moon, so that it sits behind the moon's curve. The star line ends on
 * its fourth point again, which closes the bowl with seven distinct points. It is drawn as a wide,
 * faint band and then as dots: dashes of 2 with round caps.
 */
const starChests = () =>
	framed(
		["#10154a", [0.55, "#3a3498"], "#b070c8"],
		turned(-16, 560, 240, glow(560, 240, 640, 130, "#9fb8ff", 0.4)),
		stars([0, 0, WIDTH, 440], 170),
		figure(103002, 684, 112, 110, { seated: true }),
		centred("crescent-moon", 700, 104, 110),
		path(STAR_LINE, "none", { ...stroke("#9fd8ff40", 12), "stroke-linejoin": "round" }),
		path(STAR_LINE, "none", { ...stroke("#e8f4ff", 3), "stroke-dasharray": "2 10", "stroke-linecap": "round" }),
		cloudBank([-30, 486, WIDTH + 60, 30], 50, "#c8a8f0", "#6a4cb8"),
	);

/**
 * The colour must have six hex digits, since the trail appends "00" to it to fade out towards the
 * centre.
 */
const firework = (x: number, y: number, radius: number, colour: string) =>
	glow(x, y, radius * 1.4, radius * 1.4, colour, 0.45) +
	times(18, (i) => {
		// Each trail is drawn upwards and then turned by 20 degrees per step. For radius 74, odd
		// trails reach 74 and even ones 51.8; both leave the inner 45 percent empty.
		const reach = i % 2 ? radius : 0.7 * radius;
		const trail = rect(x - 1.5, y - reach, 3, 0.55 * reach, 1.5, linear([colour, `${colour}00`]));
		return turned(i * 20, x, y, trail, circle(x, y - reach - 4, 3, "#fff8e0"));
	});

/** The background of the festival's carnival page. Its middle is plain, so that it can stretch. */
const carnival = () =>
	framed(
		["#3a1048", [0.45, "#b82844"], [0.66, "#ff8a4a"], [0.67, "#8a2030"], "#4a1028"],
		stars([0, 0, 480, 240], 30, "#ffe9b8"),
		stars([540, 0, 480, 240], 30, "#ffe9b8"),
		firework(230, 110, 74, "#ffd86b"),
		firework(110, 220, 50, "#7fe0ff"),
		firework(800, 100, 66, "#ff9ad8"),
		firework(912, 210, 56, "#9dff8a"),
		standing(["pagoda", 70, 424, 170], ["pagoda", 950, 424, 170]),
		fairyLights([-10, 8], [490, -6], 26, 5),
		fairyLights([530, -6], [1030, 8], 26, 5),
		hanging(["lantern", 56, 84, 84], ["lantern", 964, 84, 84]),
		figure(104003, 62, 500, -124, { mood: "glad" }),
		figure(201002, 958, 500, 124, { mood: "hurt" }),
	);

/**
 * The drawing's middle is 5 above the middle of the picture, which leaves more room below it for
 * the shadow.
 */
const festivalPicture = (name: string) =>
	picture(`image/com/festival/${name}`, 270, () => shadowed(8, 4, "#2a082070", drawing(name, 135, 130, 256)), {
		density: 1.5,
	});

/**
 * The slice of the carnival page keeps 500 at the left and right, so just x 500 to 520 stretches.
 * Its stars, lights and figures stay out of that strip; put nothing there that would look wrong
 * when widened.
 */
export const nightPosters = (): Recipe[] => [
	picture("image/poster/starChests", [WIDTH, HEIGHT], starChests, { density: 1.5 }),
	picture("image/poster/carnival", [WIDTH, HEIGHT], carnival, { density: 1.5, slice: [40, 500, 40, 500] }),
	festivalPicture("drum"),
	festivalPicture("firecracker"),
];
