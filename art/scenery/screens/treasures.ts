// The screen of the seals and the guardian dragon: the cave, the medals, the parts of the dragon, the treasure and the
// egg.
import tasks from "../../../catalogue/tasks.json";
import { glitter } from "../../effects/parts";
import { glow, piece } from "../../effects/pieces";
import { disc, edged, twinkle } from "../../icons/parts";
import { sway } from "../../keys";
import { picture, type Recipe, type Svg } from "../../Recipe";
import { loop, skeleton } from "../../skeleton";
import {
	circle,
	ellipse,
	linear,
	moved,
	path,
	radial,
	rect,
	shadowed,
	starPath,
	stroke,
	times,
	turned,
} from "../../svg";

const WIDTH = 1577;
const HEIGHT = 720;
const FLOOR = 470;
// biome-ignore format: a table
const ENAMELS = ["#3fae5a", "#e08a2e", "#d8484e", "#22a8a0", "#e05c9c", "#5a48c0", "#b04ad8", "#3a96e8", "#2f3f9e", "#7c8f38"];
/**
 * The place in this list gives the number in the name, part1 for the tooth.
 */
const PARTS = ["tooth", "postal-horn", "wing", "paw-prints", "shield", "comet"];
const gilt = linear(["#fff3b0", "#ffc23c", "#c27a18"]);

/** Returns an irregular number from 0 to 1, always the same one for the same arguments. */
const scatter = (i: number, turn: number) => (i * i * turn * 0.137 + i * 0.618) % 1;

/**
 * The foot is at 0 and the tip at minus the height. The second shape lightens the right half,
 * which gives the crystal an edge in the middle.
 */
const crystal = (height: number, tint: string) =>
	path(`M-16 0L-22 ${-0.75 * height}L0 ${-height}L22 ${-0.75 * height}L16 0Z`, linear([tint, "#2c2878"])) +
	path(`M0 0V${-height}L22 ${-0.75 * height}L16 0Z`, "#ffffff28");

/**
 * The tint must have six hex digits, because two more are added for its opacity. The three
 * crystals are 90, 124 and 158 high. The tallest comes last, almost upright, in front of the two
 * that lean outwards.
 */
const crystals = (x: number, tint: string) =>
	circle(x, FLOOR - 60, 140, radial([`${tint}60`, `${tint}00`])) +
	moved(x, FLOOR + 14, ...[-28, 24, -3].map((angle, i) => turned(angle, 0, 30, crystal(90 + i * 34, tint))));

/**
 * Each stone stays within its own share of the width, so none of the ceiling is left bare for
 * long. The irregular number moves it inside that share and sets its reach between 40% and 100% of
 * the length. Stone 0 gets 0 for both: it hangs at the left edge and, with a length of 260,
 * reaches 104.
 */
const dripstones = (n: number, length: number, colour: string) =>
	times(n, (i) => {
		const [x, reach] = [(WIDTH * (i + scatter(i, n))) / n, length * (0.4 + 0.6 * scatter(i, 3))];
		return path(`M${x - 70} 0Q${x - 20} ${reach / 3} ${x} ${reach}Q${x + 20} ${reach / 3} ${x + 70} 0Z`, colour);
	});

/**
 * The long, lighter dripstones come before the short, darker ones, which then seem nearer. The
 * twinkles stay between 110 and 440, above the floor at 470.
 */
const vault = () =>
	rect(0, 0, WIDTH, HEIGHT, 0, linear(["#15174e", "#2a3a8c", "#1f2a70"])) +
	dripstones(15, 260, "#232a74") +
	dripstones(21, 130, "#141648") +
	rect(0, FLOOR, WIDTH, HEIGHT - FLOOR, 0, linear(["#3c3c9c", "#191a52"])) +
	[70, 230, 560, 1040, 1330, 1510].map((x, i) => crystals(x, i % 2 ? "#5fe0e8" : "#b48cff")).join("") +
	times(22, (i) => twinkle(WIDTH * scatter(i, 5), 110 + 330 * scatter(i, 11), 3 + (i % 3))) +
	rect(0, 0, WIDTH, HEIGHT, 0, radial(["#10123c00", "#10123c90"], { r: 0.75 }));

/**
 * The enamel is 142 across, so it covers the golden circle of radius 76 except for a ring of 5.
 */
const medal = (drawing: string, enamel: string) =>
	shadowed(4, 3, "#0a0d2a80", path(starPath(104, 102, 16, 95, 82), gilt, stroke("#ffc23c", 6))) +
	circle(104, 102, 76, linear(["#a8620f", "#ffe9a0"])) +
	disc(104, 102, 142, enamel) +
	edged(drawing, 104, 102, 96) +
	twinkle(156, 48, 14);

/**
 * The darker ellipse 4 lower is the thickness of the coin.
 */
const coin = (x: number, y: number) =>
	ellipse(x, y + 4, 19, 9, "#b8741c") + ellipse(x, y, 19, 9, linear(["#fff3b0", "#ffc23c"]), stroke("#e09a28", 1.2));

/**
 * Coins go down by 0.92 each, so later ones overlap those above. Their spread follows the heap: 80
 * to each side at the top, 195 from about coin 48 to 71, then narrower again, down to 124 for coin
 * 89.
 */
const hoard = () =>
	ellipse(230, 122, 228, 44, radial(["#0a0d2ac0", "#0a0d2a00"])) +
	path("M30 118Q90 52 230 48Q370 52 430 118Q230 168 30 118Z", gilt) +
	times(90, (i) => coin(230 + (2 * scatter(i, 7) - 1) * Math.min(195, 80 + i * 2.4, 480 - i * 4), 54 + i * 0.92)) +
	edged("gem-stone", 78, 92, 50) +
	edged("crown", 384, 84, 62) +
	twinkle(130, 68, 10) +
	twinkle(330, 122, 12);

const SHELL = "M120 10C180 10 226 120 226 182C226 246 178 282 120 282C62 282 14 246 14 182C14 120 60 10 120 10Z";
/**
 * Nine links, 25 apart and 36 long, overlap by 11 and change between flat and edge-on. They run
 * from 2 to 238, so the turn around 120 keeps their middle under the lock.
 */
const chain = (angle: number) =>
	turned(
		angle,
		120,
		172,
		times(9, (i) => rect(2 + i * 25, 172 - (i % 2 ? 3 : 10), 36, i % 2 ? 6 : 20, 10, "none", stroke("#ffcf55", 6))),
	);

/**
 * The spots spread further the lower they are, from 70 to 158 in total, because the shell is
 * narrow at the top. The lock is drawn last, over the crossing of the two chains.
 */
const egg = piece(
	"toys",
	"dragonEgg",
	[240, 290],
	() =>
		path(SHELL, radial(["#e8fff4", "#6fdcc0", "#1c7f92"], { cx: 0.38, cy: 0.3, r: 0.8 })) +
		times(12, (i) =>
			ellipse(120 + (scatter(i, 9) - 0.5) * (70 + i * 8), 54 + i * 18, 8 + (i % 3) * 3, 7 + (i % 2) * 3, "#1c7f9250"),
		) +
		shadowed(3, 1.5, "#0a3a4a90", chain(-26), chain(26)) +
		edged("locked", 120, 170, 92),
);

const treasure = (name: string, size: number | [number, number], draw: () => Svg, sheet = "treasures") =>
	picture(`image/com/TreasurePanel/${name}`, size, draw, { sheet });

/**
 * The enamels are taken by place, so the list needs one for each seal. The egg rests until 1.8,
 * rocks near its foot and is back at 0 at 3, the length of the loop, so the repeat has no jump.
 */
export const treasures = (): Recipe[] => [
	picture("image/com/TreasurePanel/vault", [WIDTH, HEIGHT], vault, { density: 1 }),
	...tasks.seals.map(({ id, drawing }, i) => treasure(`seal${id}`, 208, () => medal(drawing, ENAMELS[i]), "seals")),
	...PARTS.map((name, i) => treasure(`part${i + 1}`, 92, () => disc(46, 46, 90, "#22a8a0") + edged(name, 46, 44, 56))),
	treasure("hoard", [460, 170], hoard),
	...skeleton("uispine/dragonEgg", loop(3), [
		{ picture: glow, tint: "#3ae0c0", add: true, size: 520, at: [0, 140], alpha: sway(3, 0.35, 0.7) },
		{ picture: egg, pivot: [0.5, 0.95], angle: "0 0, 1.8 0, 1.95 -6, 2.15 6, 2.35 -3, 3 0 wobble" },
		glitter("#e8fff4", 5, [300, 240], 3, { at: [0, 140], size: 24 }),
	]),
];
