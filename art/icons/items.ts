/*
 * Makes the recipes for item pictures, and for the offers, gifts and empty places that go with
 * them. For a catalogue row, `pictureOf` takes the painter for its id if there is one, then the
 * painter for its kind, and else `plain`. `items` wraps the result in a recipe and picks its
 * sheet. `itemPicture` and `motif` use the same path to set an item inside another picture, so a
 * change to an item's drawing shows there too.
 */
import combat from "../../catalogue/combat.json";
import catalogue from "../../catalogue/items.json";
import operations from "../../catalogue/operations.json";
import { darker, lighter, qualityColours } from "../colour";
import { drawing, type Look } from "../drawing";
import { heroHead } from "../figures/stills";
import { glyph, glyphs } from "../kit/kit";
import { picture, type Recipe, type Svg } from "../Recipe";
import {
	blurred,
	circle,
	clipped,
	ellipse,
	group,
	linear,
	path,
	radial,
	shadowed,
	starPath,
	stroke,
	times,
} from "../svg";
import { gear } from "./gear";
import { chest } from "./marks";
import { caption, disc, edged, halo, star, starColours, sticker, twinkle } from "./parts";

/**
 * A row of the catalogue. `hue` and `of` are passed on to the drawing, `stars` matters to
 * equipment, and `hero` and `camp` to fragments.
 */
interface Item extends Pick<Look, "hue" | "of"> {
	id: number;
	kind: string;
	quality: number;
	drawing: string;
	stars?: number;
	hero?: number;
	camp?: number;
}

const SIDE = 110;
const MIDDLE = SIDE / 2;
const NO_ITEM = 801005;
const VACANT_SEAT = 101001;
/**
 * These two are drawn as badges on items 231 and 232, so they must stay in the catalogue, or
 * drawing those items throws.
 */
const [RUNE, CHAOS_RUNE] = [80001, 80005];
/**
 * Gold, diamonds and the tickets on the buttons of the reward pop-up. They are on another sheet than the other items,
 * because the town waits for them.
 */
const FIRST_SEEN = [101, 102, 118, 124];

/**
 * The piece has knobs at the top and right and a hollow at the left. Its body spans x from 18 to
 * 90 and y from 22 to 96.
 */
const PUZZLE_PIECE =
	"M24 22H45C39 6 71 6 65 22H84a6 6 0 0 1 6 6V48C107 41 107 75 90 68V90a6 6 0 0 1-6 6H24a6 6 0 0 1-6-6V68C31 73 31 43 18 48V28a6 6 0 0 1 6-6Z";

/**
 * Shows the hero's head if the row names a hero, otherwise the sign of its camp. If the camp is
 * absent or unknown, a question mark takes its place.
 */
function fragment({ quality, hero, camp }: Item): Svg {
	const [light, middle, dark] = qualityColours[quality];
	const mark = combat.camps.find(({ id }) => id === camp)?.drawing;
	const inside = hero
		? heroHead(hero, 57, 56, 84, 0)
		: mark
			? edged(mark, 58, 59, 52)
			: glyph(glyphs.help, 57, 59, 54, dark);
	// With a width, the same paint also goes around the edge and makes the piece larger by half
	// that width. The dark layer reaches out 4 and the white one 2.5, so a dark rim of 1.5 remains
	// visible.
	const piece = (paint: Parameters<typeof path>[1], width = 0) =>
		path(PUZZLE_PIECE, paint, width ? stroke(paint, width) : {});
	// Painted from the largest layer to the smallest. The picture is clipped to the piece, because
	// a head of 84 could otherwise spill over its edges.
	return group(
		{ transform: "translate(-3 0)" },
		shadowed(3, 2, "#0a0d2a90", piece(darker(dark, 0.4), 8)),
		piece("#fff", 5),
		piece(radial(["#fff", light, middle], { r: 0.7 })),
		clipped(piece("#fff"), inside),
	);
}

/** A cut stone with a glowing sign from the item's drawing. */
function rune({ quality, drawing: sign }: Item): Svg {
	const [light, middle, dark] = qualityColours[quality];
	// A star with three points whose two radii are equal is a regular hexagon.
	const hexagon = (reach: number) => starPath(MIDDLE, MIDDLE, 3, reach, reach);
	const mark = (colour: string) => drawing(`${sign}#4`, MIDDLE, MIDDLE, 66, { silhouette: colour });
	const rim = linear(["#fff", light, middle, dark], { x2: 0.5 });
	// The sign is painted twice: blurred in the middle tone as its glow, then sharp and nearly
	// white on top.
	return [
		shadowed(3, 2, "#0a0d2a90", path(hexagon(42), dark, stroke(darker(dark, 0.5), 11))),
		path(hexagon(42), rim, stroke(rim, 7)),
		path(hexagon(35), radial([dark, darker(dark, 0.7)]), stroke(darker(dark, 0.6), 3)),
		blurred(3, mark(middle)),
		mark(lighter(light, 0.6)),
		twinkle(30, 26, 9),
	].join("");
}

const orb = () =>
	shadowed(
		3,
		2,
		"#0a0d2a90",
		circle(
			MIDDLE,
			MIDDLE,
			39,
			radial(["#fff2b0", "#ffb52e", "#e2601a"], { cx: 0.4, cy: 0.35, r: 0.7 }),
			stroke("#8a3c08", 1.5),
		),
	) +
	drawing("dragon-face", MIDDLE, 57, 50, { tint: "#f0442a", opacity: 0.85 }) +
	ellipse(42, 31, 13, 7, "#ffffffb0", { transform: "rotate(-28 42 31)" });

/** A crystal with its middle at x, y. `turn` is in degrees clockwise. */
function crystal(colour: string, x: number, y: number, scale: number, turn = 0): Svg {
	const outline = "M0-44L25-20V22L0 44L-25 22V-20Z";
	// The sign of `light` chooses the direction: 0.75 makes the facet lighter by that amount, and
	// -0.22 makes it darker by 0.22.
	const facet = (d: string, light: number) => path(d, light > 0 ? lighter(colour, light) : darker(colour, -light));
	// The outline is centred on 0, 0, so scaling and turning leave the middle of the stone in
	// place, and the move to x, y comes last.
	return group(
		{ transform: `translate(${x} ${y}) rotate(${turn}) scale(${scale})` },
		path(outline, colour, stroke(darker(colour, 0.55), 4)),
		facet("M0-44L-25-20L-12-13L0-25Z", 0.75),
		facet("M0-44L25-20L12-13L0-25Z", 0.4),
		facet("M-25-20V22L-12 15V-13Z", 0.3),
		facet("M25-20V22L0 44V26L12 15V-13Z", -0.22),
		path("M0-25L12-13V15L0 26L-12 15V-13Z", linear([lighter(colour, 0.85), lighter(colour, 0.15)])),
	);
}

/**
 * Returns a function, so that an entry in `special` holds a painter and not a finished picture.
 * The same goes for `rawStone` and `token`.
 */
const cutStone = (colour: string) => () =>
	shadowed(3, 2, "#0a0d2a90", crystal(colour, MIDDLE, 54, 0.98, 14)) + twinkle(38, 30, 12);
/**
 * The two small stones lean outwards, and the large one is painted last to stand in front.
 */
const rawStone = (colour: string) => () =>
	shadowed(
		3,
		2,
		"#0a0d2a90",
		crystal(colour, 34, 66, 0.55, -28),
		crystal(colour, 78, 64, 0.6, 26),
		crystal(colour, 55, 53, 0.9),
	);

const token = (name: string, colour: string) => () =>
	shadowed(3, 2, "#0a0d2a90", disc(MIDDLE, MIDDLE, 84, colour)) + edged(name, MIDDLE, 54, 56);
/**
 * The badge is a function because `special` is filled while the module loads, when `rows` and
 * `plain` below it don't exist yet. Calling `itemPicture` right there would throw.
 */
const badged = (badge: () => Svg) => (item: Item) => plain(item) + badge();
const starBadge = (count: number) =>
	badged(() => star(26, 28, 40, starColours.gold) + caption(`${count}`, 26, 30, 18, "#7a3a08"));

/** A closed chest with a dagger behind it, and with a crystal in the colour of its quality. */
const gearChest = ({ quality }: Item) =>
	edged("dagger", 78, 30, 50, { turn: 180 }) +
	group({ transform: "translate(6 10) scale(1.2)" }, chest(quality > 3 ? "#5a5470" : "#a8682c", true)) +
	crystal(qualityColours[quality][1], 54, 62, 0.36);

/** Draws the items that need more than their `drawing`, by the item's id. */
const special: Record<number, ((item: Item) => Svg) | undefined> = {
	103: badged(() => caption("EXP", MIDDLE, 62, 25, "#a8500a")),
	104: cutStone("#ff9a26"),
	109: token("fleur-de-lis", "#d8405a"),
	110: cutStone("#ff9a26"),
	111: badged(() => caption("EXP", 58, 48, 21, "#1c3f9a")),
	125: rawStone("#3fb4ff"),
	126: cutStone("#d45cff"),
	// A look given here replaces the default from `touches` and isn't merged with it.
	120: (item) => plain(item, { tint: "#c2cbdc", lightness: 1.3 }),
	136: cutStone("#2fd0b0"),
	149: token("ladder", "#4a8cf0"),
	150: token("dragon-face", "#ffb02e"),
	186: orb,
	211: starBadge(3),
	212: starBadge(4),
	213: starBadge(5),
	...Object.fromEntries([221, 222, 223, 224, 225].map((id) => [id, gearChest])),
	231: badged(() => itemPicture(RUNE, 56, 68, 46)),
	232: badged(() => itemPicture(CHAOS_RUNE, 56, 60, 50)),
	252: badged(() => caption("VIP", MIDDLE, 46, 22)),
	536: token("glowing-star", "#7a4be0"),
	// Both the drawing and the hue of the row are replaced. The default look is then searched
	// under the new name, `ticket`.
	538: (item) => plain({ ...item, drawing: "ticket", hue: -70 }) + star(46, 54, 42, starColours.gold),
};

/** Changes of colour for some drawings, by the drawing's name. */
const touches: Record<string, Look | undefined> = {
	"admission-tickets": { saturation: 0.78 },
};

/**
 * `look` is spread last, so its values win over the row's own `hue` and `of`.
 */
const plain = ({ drawing: name, hue, of }: Item, look = touches[name]): Svg =>
	sticker(name, MIDDLE, 54, 86, "#3a1c48", { hue, of, ...look });

/**
 * Kinds that aren't listed are painted by `plain` and go on the sheet `items`.
 */
const byKind: Record<string, { sheet: string; draw(item: Item): Svg } | undefined> = {
	currency: { sheet: "currencies", draw: plain },
	equip: { sheet: "equipment", draw: (item) => gear(item, SIDE) },
	rune: { sheet: "equipment", draw: rune },
	fragment: { sheet: "fragments", draw: fragment },
};

const rows: readonly Item[] = catalogue;
/**
 * An entry by id changes only the painter. The sheet still follows from the item's kind.
 */
const pictureOf = (item: Item): Svg => (special[item.id] ?? byKind[item.kind]?.draw ?? plain)(item);

/** The picture of an item, about `size` wide, with its middle at x, y. */
export function itemPicture(id: number, x: number, y: number, size: number): Svg {
	const item = rows.find((row) => row.id === id);
	if (!item) throw new Error(`no item ${id}`);
	// The point 55, 54, where `plain` centres its drawing, moves to the origin, is scaled, and
	// goes to x, y. A size of 45 halves the picture.
	const transform = `translate(${x} ${y}) scale(${size / 90}) translate(${-MIDDLE} -54)`;
	return group({ transform }, pictureOf(item));
}

/** What a picture shows: the drawing with this name, or the item with this id. */
export interface Motif {
	drawing?: string;
	item?: number;
}

/**
 * If both are given, the item wins.
 */
export const motif = ({ drawing: name = "", item }: Motif, x: number, y: number, size: number): Svg =>
	item ? itemPicture(item, x, y, size) : edged(name, x, y, size);

/** A heap of `count` copies of one drawing, at most 7. The largest one is in front. */
function heap(name: string, count: number): Svg {
	// The x, y and size of each copy in a square of 140, from the front to the back.
	const places = [
		[70, 82, 84],
		[38, 90, 58],
		[104, 92, 54],
		[46, 56, 56],
		[96, 56, 58],
		[70, 36, 52],
		[116, 34, 34],
	];
	// Reversed so that the front copy is painted last. `slice` makes a new array, so `places`
	// keeps its order. A single copy is larger and stands in the middle.
	const shown = count === 1 ? [[70, 70, 108]] : places.slice(0, count).reverse();
	return (
		halo(70, 72, 68, "#fff0b8") +
		shown.map(([x, y, size], i) => edged(name, x, y, size, { turn: i === count - 1 ? 0 : (x - 70) / 2 })).join("") +
		twinkle(28, 30, 10)
	);
}

/**
 * The box grows by 2 with each tier, from 96 at tier 0. The hues repeat after six tiers, and the
 * twinkles stop increasing at three.
 */
function gift(tier: number): Svg {
	const box = edged("wrapped-gift", 70, 74, 96 + tier * 2, {
		saturation: 0.8,
		hue: [0, 70, 160, 230, 290, -25][tier % 6],
	});
	return (
		halo(70, 72, 68, "#fff0b8") +
		box +
		times(Math.min(3, tier), (i) => twinkle([116, 22, 120][i], [32, 50, 104][i], 11 - i))
	);
}

/**
 * Sizes and places are fractions of `side`, because the same figure serves an item of 110 and a
 * head of 100.
 */
const nobody = (side: number) =>
	drawing("bust-in-silhouette", side / 2, side * 0.56, side * 0.86, { silhouette: "#141a40", opacity: 0.6 }) +
	glyph(glyphs.help, side / 2, side * 0.43, side * 0.28);

export function items(): Recipe[] {
	const icon = (id: number, sheet: string, draw: () => Svg) =>
		picture(`image/equipment/${id}`, SIDE, draw, { sheet, density: 1.5 });
	const offer = (path: string, sheet: string, draw: () => Svg) =>
		picture(`image/com/${path}`, 140, draw, { sheet, density: 1.5 });
	// The place of an offer among the diamond offers sets the size of its heap: the first shows
	// one gem and the third shows three. For other offers `indexOf` gives -1, and `Math.max` turns
	// the resulting 0 into 1.
	const diamonds = operations.offers.filter(({ drawing }) => drawing === "gem-stone");
	return [
		...rows.map((item) => {
			const sheet = byKind[item.kind]?.sheet ?? "items";
			// The sheet of the first-seen items overrides the one for their kind.
			return icon(item.id, FIRST_SEEN.includes(item.id) ? "cells" : sheet, () => pictureOf(item));
		}),
		icon(NO_ITEM, "cells", () => nobody(SIDE)),
		picture(`image/head/${VACANT_SEAT}`, 100, () => nobody(100), { sheet: "cells", density: 1.5, narrowShadows: true }),
		...operations.offers.map((row) =>
			offer(`buyIcon/${row.id}`, "offers", () => heap(row.drawing, Math.max(1, diamonds.indexOf(row) + 1))),
		),
		...[0, 1, 2, 3, 4, 5].map((tier) => offer(`HeroActivity/xyxhd_icon_libao${tier}`, "gifts", () => gift(tier))),
	];
}
