// Backgrounds of pages such as events and offers, most with a hero on the left. If a page is wider than its background,
// the part between x 600 and the right border stretches.
import { drawing } from "../../drawing";
import { figure, fist } from "../../figures/stills";
import { picture, type Recipe, type Svg } from "../../Recipe";
import { clipped, moved, rect, stroke, turned } from "../../svg";
import { glow } from "../parts/light";
import { centred, type Placed, stand, standing } from "../parts/pieces";
import { PAGE, rooms, textShade } from "./posterRooms";

/**
 * A drawing for a figure's hand. Its middle is `up` above the hand and `aside` to its right, in pixels of the unscaled
 * figure.
 */
const held = (name: string, size: number, up: number, aside = 0, turn = 0, flip = false) =>
	drawing(name, aside, -up, size, { turn, flip });

/**
 * Draws things that have no ground under them: the y of each is its middle. For `standing`, it is
 * the line on which the thing stands, so an entry can't move from one to the other without a new
 * y. The result is a single string, as the `draw` functions return a list of such strings.
 */
const floating = (...things: Placed[]) => things.map((thing) => centred(...thing)).join("");

/** An open gift box, drawn in front of what comes out of it. */
const surprise = (x: number, y: number, size: number, inside: Svg) =>
	inside +
	drawing("wrapped-gift#2-7", x, y - size * 0.44, size) +
	rect(x - size * 0.09, y - size * 0.41, size * 0.18, size * 0.47, 0, "#e2304c") +
	turned(
		-24,
		x - size * 0.4,
		y - size * 0.9,
		drawing("wrapped-gift#0-1,8-13", x - size * 0.52, y - size * 0.42, size * 0.8),
	);

/**
 * Ties the first entry of each row below to the rooms that exist, so a misspelt or renamed room
 * fails to compile. The third entry is a function, so that figures are drawn when their page is
 * and not when the module loads. Its list goes from back to front: a `fist` repeats the figure's
 * id and comes after the object that the figure grips, which puts the hand in front. On
 * festivalDays the horse comes in two halves with the rider between them. An empty list leaves the
 * room and the shade alone.
 */
type Room = keyof typeof rooms;

// biome-ignore format: a table
const pages: Record<string, [room: Room, colour: string, draw: () => Svg[]]> = {
	festivalDays: ["tent", "#e86a2a", () => [
		drawing("carousel-horse#0-3", 200, 400, 300),
		figure(303002, 222, 400, 240, { seated: true, mood: "glad" }),
		drawing("carousel-horse#4-", 200, 400, 300), fist(303002, 168, 340, 240),
		standing(["balloon", 356, 560, 100]),
	]],
	customGift: ["shop", "#c04a9c", () => [
		figure(104001, 246, 528, 270, { holds: held("scissors", 84, 30, 0, 20) }),
		standing(["thread", 80, 544, 110], ["ribbon", 350, 560, 80]),
	]],
	prayer: ["roof", "#c8502e", () => [
		floating(["lantern", 60, 190, 70], ["lantern", 350, 240, 90], ["lantern", 300, 160, 44], ["lantern", 40, 330, 50]),
		figure(405008, 230, 528, 270, { holds: held("red-paper-lantern", 92, -30) }),
	]],
	heroDescent: ["stage", "#a82858", () => [standing(["rose", 44, 566, 84], ["wine-glass", 356, 566, 84])]],
	wishGifts: ["shop", "#e0609a", () => [
		figure(305011, 236, 528, 270, { holds: held("bouquet", 120, 46, 0, 45), mood: "glad" }),
		standing(["love-letter", 60, 556, 84], ["wrapped-gift", 352, 560, 96]),
	]],
	exclusiveTasks: ["library", "#6a56d8", () => [
		standing(["clipboard", 76, 530, 160]),
		figure(205008, 246, 528, 270, { holds: held("magnifying-glass-tilted-left", 110, 44, -10, 10) }),
	]],
	mergeReward: ["harbour", "#2f8fd0", () => [
		figure(503001, 104, 524, -220, { holds: null, mood: "glad" }), figure(404001, 296, 524, 220, { holds: null, mood: "glad" }),
		glow(200, 450, 80, 80, "#fff4d0"), centred("wrapped-gift", 200, 446, 92),
		fist(503001, 162, 470, -220), fist(404001, 238, 470, 220),
		standing(["red-standard", 22, 566, 84], ["blue-standard", 380, 566, 84]),
	]],
	mergeSale: ["shop", "#e0483e", () => [
		drawing("kick-scooter", 190, 414, 300), figure(302001, 226, 476, 224, { holds: null }), fist(302001, 110, 300, 224),
		floating(["high-voltage", 352, 220, 90]), standing(["stopwatch", 356, 566, 90]),
	]],
	mergeRebate: ["roof", "#2fa07a", () => [
		floating(["money-with-wings", 70, 240, 100], ["money-with-wings", 340, 200, 84], ["money-with-wings", 350, 360, 110]),
		figure(201002, 200, 524, 270, { holds: held("gem-stone", 84, 36) }),
		standing(["coin", 70, 566, 66], ["coin", 330, 566, 74], ["coin", 272, 578, 60]),
	]],
	mergeGifts: ["tent", "#d8842a", () => [
		surprise(200, 536, 240, figure(505009, 200, 440, 250, { seated: true, mood: "glad" })),
		standing(["party-popper", 44, 556, 90]),
	]],
	mergeGrail: ["library", "#5a48c8", () => [
		glow(200, 300, 180, 180, "#9fd8ff", 0.8), figure(505008, 200, 366, 220, { seated: true }), stand("trophy", 200, 546, 250),
		floating(["glowing-star", 70, 250, 60], ["glowing-star", 340, 220, 44]),
	]],
	loginDays: ["library", "#22a0a8", () => [
		stand("tear-off-calendar", 108, 530, 220), figure(203002, 280, 528, 250),
	]],
	levelFund: ["shop", "#2fa868", () => [
		stand("potted-plant", 92, 504, 200), floating(["gem-stone", 58, 360, 40], ["gem-stone", 124, 376, 36]),
		figure(202001, 284, 484, 270, { holds: held("pouring-liquid", 110, 52, -10, 0, true), mood: "glad" }),
	]],
	openSummon: ["tent", "#8a4ae0", () => [
		figure(505004, 200, 510, 290, { holds: "" }), stand("crystal-ball", 200, 560, 150),
	]],
	summonRace: ["stage", "#3f6ae0", () => []],
	openSingle: ["roof", "#e0622e", () => [
		figure(104003, 236, 528, 270, { holds: held("red-envelope", 92, 50), mood: "glad" }),
		standing(["coin", 60, 562, 76], ["gem-stone", 352, 562, 76]),
	]],
	openSpend: ["shop", "#1fa0b8", () => [
		figure(205012, 244, 528, 270, { holds: held("shopping-bags", 110, -46), mood: "glad" }),
		standing(["gem-stone", 352, 562, 74]),
	]],
	rechargeRace: ["tent", "#c8324a", () => []],
	crossRecharge: ["roof", "#b87420", () => []],
	crossSummon: ["tent", "#6a3cc8", () => []],
	cycleSummon: ["stage", "#b048d0", () => [
		figure(205004, 262, 528, 280, { holds: held("magic-wand", 110, 46, -26, -90) }),
		drawing("rabbit-face", 84, 398, 110), drawing("top-hat", 84, 508, 150, { turn: 180 }),
	]],
	cycleSpend: ["shop", "#2a9c8c", () => [
		figure(204003, 286, 524, 290, { holds: null }),
		floating(["wrapped-gift", 78, 386, 80], ["teddy-bear", 136, 380, 80]), stand("shopping-cart", 110, 558, 200), fist(204003, 188, 392, 290),
	]],
	cycleRecharge: ["harbour", "#c8902a", () => [
		figure(305008, 168, 420, 230, { seated: true, mood: "glad" }), stand("whale", 200, 576, 310),
		floating(["coin", 60, 250, 54], ["coin", 120, 200, 46], ["coin", 30, 330, 44]),
	]],
	cycleSingle: ["tent", "#d83c6a", () => [
		figure(305007, 200, 528, 260),
		floating(["red-envelope", 50, 350, 64], ["gem-stone", 90, 240, 60], ["red-envelope", 200, 190, 64], ["gem-stone", 310, 240, 60], ["red-envelope", 352, 350, 64]),
	]],
	cycleFate: ["roof", "#3848b8", () => [
		floating(["ringed-planet", 76, 210, 110]), figure(305006, 290, 528, 250, { holds: "" }), stand("telescope", 116, 548, 220),
	]],
	confetti: ["stage", "#d84ca8", () => [
		figure(205010, 170, 528, -270, { holds: held("party-popper", 130, 60, -30, 0, true), mood: "glad" }),
		floating(["confetti-ball", 70, 220, 80]), standing(["balloon", 40, 556, 100]),
	]],
	vip: ["stage", "#6a3cc8", () => [figure(405006, 48, 560, -130), figure(105006, 352, 560, 130), glow(200, 582, 150, 34, "#1c1038", 0.9)]],
	dailyGifts: ["harbour", "#e07038", () => [
		figure(405003, 250, 524, 280, { holds: held("wrapped-gift", 90, 46, -14), mood: "glad" }),
	]],
	weeklyGifts: ["harbour", "#2a9ab8", () => [
		figure(203003, 246, 390, 230, { seated: true, mood: "glad" }), stand("delivery-truck", 196, 572, 310),
		fist(203003, 196, 346, 230), fist(203003, 296, 346, -230), standing(["package", 54, 584, 70]),
	]],
	monthlyGifts: ["roof", "#4a4ac8", () => [
		figure(103002, 262, 526, 280, { holds: null }), stand("luggage", 104, 560, 190), fist(103002, 112, 404, 280),
	]],
	dailyDeals: ["tent", "#1f9a78", () => [figure(104003, 348, 470, 150, { mood: "glad" }), figure(405008, 52, 470, -150)]],
	eliteSummon: ["tent", "#7a48e0", () => [standing(["crystal-ball", 46, 566, 84], ["ticket", 352, 566, 80])]],
	heroLog: ["library", "#2f8fd0", () => [
		figure(304003, 200, 510, 280, { holds: "" }), stand("open-book", 200, 566, 170),
	]],
	heroGifts: ["shop", "#e0485e", () => [
		figure(304002, 200, 510, 280, { seated: true, mood: "glad" }), stand("teddy-bear", 200, 566, 190), fist(304002, 120, 480, 280), fist(304002, 280, 480, -280),
	]],
	dailyTasks: ["library", "#3f7cf0", () => [
		figure(301002, 246, 528, 270, { holds: held("clipboard", 92, 30) }), stand("alarm-clock", 80, 552, 120),
	]],
	taskTrials: ["harbour", "#1f9a88", () => [
		figure(303003, 200, 512, 270, { seated: true }), stand("world-map", 200, 568, 190), fist(303003, 118, 500, 270), fist(303003, 282, 500, -270),
	]],
	signIn: ["tent", "#e8683a", () => [
		figure(102001, 200, 376, 260, { seated: true, mood: "glad" }), stand("spiral-calendar", 200, 510, 230), fist(102001, 120, 316, 240), fist(102001, 280, 316, -240),
	]],
	levelGifts: ["roof", "#5a58e0", () => [
		figure(205006, 176, 408, 240, { seated: true, lean: 14 }), drawing("rocket", 206, 430, 330, { turn: 22 }),
		fist(205006, 250, 366, 240, 40),
	]],
	welfareGifts: ["shop", "#d8489a", () => [
		figure(204001, 200, 510, 280, { seated: true, mood: "glad" }), stand("birthday-cake", 200, 566, 170), fist(204001, 116, 520, 280), fist(204001, 284, 520, -280),
	]],
	giftCode: ["library", "#8a4ad8", () => [
		stand("package", 100, 540, 170), figure(105007, 270, 528, 260, { holds: held("old-key", 110, 30, 0, 100) }),
	]],
	dragonField: ["tent", "#a8402c", () => [
		figure(405006, 110, 524, -230), figure(505006, 330, 524, 230),
		standing(["red-standard", 24, 566, 84], ["blue-standard", 420, 566, 84]),
	]],
	heroLink: ["roof", "#d8509c", () => [standing(["love-letter", 44, 562, 76], ["puzzle-piece", 352, 562, 76])]],
	referral: ["harbour", "#2aa8a0", () => [
		figure(403001, 200, 500, 250, { holds: held("love-letter", 100, 30) }),
	]],
};

/**
 * Builds a complete page from its row in the table: the room in its colour, the shade for the
 * text, the things of the page, and the border. The name must be a key of `pages`, as an unknown
 * one gives nothing to take apart on the next line. The callers below pass the table's own keys
 * and "referral", which is one of them.
 */
function page(name: string) {
	const [room, colour, draw] = pages[name];
	// The size comes from the file of the rooms, because they paint their walls and floors to
	// exactly these bounds.
	const [width, height] = PAGE;
	// Serves as the shape that clips and is not painted as a background, which works because each
	// room covers the whole page. Its fill is therefore not a colour that one would see. The
	// corners have the same radius as the border, so nothing shows outside it.
	const sheet = rect(2, 2, width - 4, height - 4, 24, "#fff");
	const frame = rect(2, 2, width - 4, height - 4, 24, "none", stroke("#ffffff", 4));
	// The shade goes over the room but under the things of the page, so a flag at x 420 keeps its
	// full colour although the shade starts at 380. The things move up by 20 together: what the
	// table places at y 566 stands at 546, on the floor that begins at 470. The border is added
	// outside the clipping and so lies over all of them, also where a figure crosses the edge.
	return clipped(sheet, ...rooms[room](colour), textShade(), moved(0, -20, ...draw())) + frame;
}

/**
 * The slice keeps 40 at the top, right and bottom and 600 at the left, so x 600 to 980 is what
 * widens. This relies on the rooms: `furnished` has faded out by x 570, and the shade has reached
 * its even tone by 572. Furniture further to the right would be pulled out of shape on a wide
 * page. The page is drawn inside a callback, so listing the posters costs no drawing.
 */
const poster = (path: string, name: string) =>
	picture(path, PAGE, () => page(name), { density: 1.5, slice: [40, 40, 40, 600] });

/**
 * Gives one picture per row of the table, named after its key, so a new row needs no change here,
 * while a renamed key changes a path. The "referral" page is listed three times: under its own key
 * and under two more paths that differ in their suffix. A change to its row therefore shows in all
 * three pictures.
 */
export const posters = (): Recipe[] => [
	...Object.keys(pages).map((name) => poster(`image/poster/${name}`, name)),
	...["", "_R18"].map((edition) => poster(`image/com/fuli/fltjm_frame_tuijianma${edition}`, "referral")),
];
