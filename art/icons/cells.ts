/*
 * Draws the frames, backgrounds and badges that surround items and heroes in the interface.
 * Helpers return rows, which pair a picture's name with its size, a drawing function and options;
 * `cells` gathers the rows by sheet and folder and turns them into recipes. Colours come from
 * `qualityColours`, and from the combat catalogue for rarities and camps. Picture names are built
 * from list positions, so reordering a list reassigns pictures without any error.
 */
import combat from "../../catalogue/combat.json";
import { darker, lighter, mix, qualityColours } from "../colour";
import { drawing } from "../drawing";
import { cell, emptyCell, medal, rays } from "../kit/kit";
import { type Plate, plate } from "../kit/plate";
import { text } from "../lettering";
import type { Recipe, Svg } from "../Recipe";
import { clipped, filtered, group, linear, radial, rect, stroke, tag } from "../svg";
import { disc, each, edged, edgedRow, halo, INK, plateRow, type Rows, sheetOf, star, starColours } from "./parts";

const SIDE = 110;
const RADIUS = 22;
/**
 * Qualities count from 1 but `qualityColours` from 0, hence `quality - 1` in the helpers. The `7 -
 * quality` in `cells` also relies on 6 being the highest.
 */
const QUALITIES = [1, 2, 3, 4, 5, 6];

/** The digits in the pictures' names, for the camps 1 to 5. `JOB_DIGITS` has those for the jobs 1 to 5. */
const CAMP_DIGITS = [2, 4, 5, 1, 0];
/**
 * Paired by position with `combat.jobs`: the first job's icon ends in 1, the second's in 0. A
 * sixth job would get "undefined" in its name.
 */
const JOB_DIGITS = [1, 0, 2, 3, 4];

const cellRow = (look: Plate): Rows[string] => [SIDE, () => plate(SIDE, SIDE, look), { bleed: 8, density: 1.5 }];

/**
 * The cell of an item. It is dark, so that the item stands out. The quality shows in the frame and in a faint light
 * behind the item.
 */
function itemCell(quality: number) {
	const [light, middle, dark] = qualityColours[quality - 1];
	const fill = radial([mix(dark, middle, 0.25), [0.55, darker(dark, 0.45)], darker(dark, 0.72)], { cy: 0.42, r: 0.75 });
	// The spread must come first, so that the dark fill, the border and the light replace those of
	// the ordinary cell.
	return cellRow({ ...cell(quality, RADIUS), fill, border: [5, mix(middle, light, 0.25)], light: [2, "#ffffff40"] });
}

function heroFrame(quality: number): Svg {
	const [light, middle, dark] = qualityColours[quality - 1];
	// The corner radius shrinks with the inset, which keeps the outlines parallel around the
	// corners: inset 4 gives a side of 102 and a radius of 18.
	const line = (inset: number, paint: Parameters<typeof stroke>[0], width: number) =>
		rect(inset, inset, SIDE - 2 * inset, SIDE - 2 * inset, RADIUS - inset, "none", stroke(paint, width));
	// A dark strip behind the stars, which separates them from the face and from the cell's colour.
	const foot = clipped(
		rect(2, 2, SIDE - 4, SIDE - 4, RADIUS - 2, "#fff"),
		rect(0, SIDE - 26, SIDE, 26, 0, linear([`${INK}d8`, `${INK}f8`])),
	);
	// Strokes are centred on their path, so the bright line covers 0 to 4 and just touches the
	// picture's edge. The dark one covers 2.5 to 5.5 and is drawn first, leaving only its inner
	// part visible.
	return foot + line(4, `${darker(dark, 0.4)}90`, 3) + line(2, linear([lighter(light, 0.5), light, middle]), 4);
}

function rarityTag({ tag, colour }: { tag: string; colour: string }, height: number): Rows[string] {
	// The width follows the number of letters: two letters at height 24 give 24 × 1.55 = 37.2,
	// rounded to 37.
	const width = Math.round(height * (0.45 + tag.length * 0.55));
	const style = { italic: true, fill: linear([lighter(colour, 0.85), lighter(colour, 0.1)]), spacing: -height * 0.02 };
	return [
		[width, height],
		() => text(tag, width / 2, height / 2, height * 0.9, { ...style, edges: [[INK, height * 0.12]] }),
		{ bleed: 2 },
	];
}

/**
 * Keeps only the outline of the shape: the flood of colour survives where the shape is opaque, and
 * the shape's own colours are lost.
 */
const silhouette = (colour: string, shape: Svg) =>
	filtered(
		tag("feFlood", { "flood-color": colour }) + tag("feComposite", { in2: "SourceAlpha", operator: "in" }),
		shape,
	);

/** A white sign on a coloured disc. */
const campMark = (name: string, colour: string): Rows[string] => [
	32,
	() =>
		plate(32, 32, { ...medal, fill: colour, border: [1.5, "#fff"] }) +
		silhouette(darker(colour, 0.45), drawing(name, 16, 17.2, 22)) +
		silhouette("#fff", drawing(name, 16, 16, 22)),
	{ bleed: 4, density: 3 },
];

const stars = (side: number) =>
	each([starColours.gold, starColours.red, starColours.ice], (colours, i) => [
		`cm_icon_XingXing${i + 1}`,
		[side, () => star(side / 2, side / 2, side, colours), { bleed: 1 }],
	]);

/**
 * The background and the frame share this size so that they line up. The numbers in `shine` and
 * `frame` are fitted to it, such as 76 for the middle, and must change with it.
 */
const CARD: [number, number] = [152, 236];

/**
 * The parts of a hero's card, which looks like the packaging of a toy: the background, the frame with a transparent
 * cover, and the name plate.
 */
function wrapping(quality: number, name: string, frameName: string): Rows {
	const [light, middle, dark] = qualityColours[quality - 1];
	const [width, height] = CARD;
	const fill = linear(
		[
			[0, light],
			[0.36, middle],
			[1, dark],
		],
		{ x2: 0.5 },
	);
	// The rays grow stronger with quality, from an opacity of 0.12 to 0.72. The clip has the
	// plate's radius, so no light passes the rounded corners.
	const shine = () =>
		clipped(
			rect(0, 0, width, height, 18, "#fff"),
			group({ opacity: 0.12 * quality }, rays(76, 108, 130)),
			halo(76, 108, 70),
		);
	// Uses no colour of the quality, so the frames differ only in name.
	const frame = () =>
		rect(1.5, 1.5, width - 3, height - 3, 16.5, "none", stroke("#fff", 3)) +
		rect(59, 10, 34, 10, 5, "#231a52b0", stroke("#ffffff80", 1)) +
		rect(13, 40, 126, 138, 22, linear(["#ffffff30", "#ffffff00", "#ffffff14"]), stroke("#ffffffa0", 2)) +
		rect(21, 52, 9, 56, 5, linear(["#ffffffb0", "#ffffff10"]));
	const ground = () => plate(width, height, { radius: 18, fill, shadow: [6, 10, "#0a0d2a99"] }) + shine();
	return {
		[`cm_frame_kadi${name}`]: [CARD, ground, { bleed: 14, density: 1.5 }],
		[`cm_frame_kakuang${frameName}`]: [CARD, frame, { density: 1.5 }],
		[`cm_frame_kawenzidi${name}`]: plateRow(132, 32, {
			radius: 12,
			fill: `${darker(dark, 0.5)}d0`,
			border: [1.5, `${light}90`],
		}),
	};
}

export function cells(): Recipe[] {
	// In order of quality, from 1 to 6. From the fourth on, the card frame's name gets an extra
	// "i": `zi` gives `cm_frame_kakuangizi`, but `cm_frame_kadizi` for the background.
	const colours = ["bai", "lv", "lan", "zi", "cheng", "hong"];
	const capital = (name: string) => name[0].toUpperCase() + name.slice(1);
	return [
		...sheetOf("cells", "image/comHeroGrid/", {
			m_frame_ZB0: [SIDE, () => group({ transform: `scale(${SIDE / 84})` }, emptyCell()), { density: 1.5 }],
			...each(QUALITIES, (quality) => [`m_frame_ZB${quality}`, itemCell(quality)]),
			...each(QUALITIES, (quality) => [`cm_frame_TouXiangDi${7 - quality}`, cellRow(cell(quality, RADIUS))]),
			...each(QUALITIES, (quality) => [
				`cm_frame_TouXiangKuang${7 - quality}`,
				[SIDE, () => heroFrame(quality), { density: 1.5 }],
			]),
			...each(combat.rarities, (rarity) => [`cm_tag_${rarity.tag}1`, rarityTag(rarity, 24)]),
			...each(combat.camps, (camp, i) => [`cm_icon_ZhenYing${CAMP_DIGITS[i]}`, campMark(camp.drawing, camp.colour)]),
			...stars(24),
			cm_icon_ZhenYing3: campMark("rainbow", "#7f92ea"),
			cm_icon_SuiPian: edgedRow("puzzle-piece", 30),
		}),
		...sheetOf("cells", "image/common/", {
			...each(combat.rarities, (rarity) => [`cm_tag_${rarity.tag}2`, rarityTag(rarity, 52)]),
			...each(combat.jobs, ({ drawing }, i) => [
				`cm_icon_ZhiYe${JOB_DIGITS[i]}`,
				[36, () => disc(18, 18, 36, "#6f86ea") + edged(drawing, 18, 18, 26)],
			]),
			...stars(48),
		}),
		...colours.flatMap((name, i) =>
			sheetOf("cards", "image/common/", wrapping(i + 1, name, i < 3 ? name : `i${name}`)),
		),
		...sheetOf(
			"hero",
			"image/cn/HeroPanel/",
			each(colours, (name, i) => [`yx_frame_ZB${capital(name)}`, itemCell(i + 1)]),
		),
		...sheetOf(
			"wheel",
			"image/com/FindTreasurePanel/",
			each(QUALITIES, (quality) => [
				`xb_frame_wuping${quality}`,
				[SIDE, () => plate(SIDE, SIDE, cell(quality, SIDE)), { bleed: 8, density: 1.5 }],
			]),
		),
	];
}
