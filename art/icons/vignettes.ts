/*
 * Paints two sets of scenes on a floating island: a treasure in a glade for each type of
 * adventure, and a stronghold for each roof colour. Both are strings of SVG joined from back to
 * front, so the order of the parts decides what covers what. `vignettes` gives them the same frame
 * and density.
 */
import { adventures } from "../../catalogue";
import { picture, type Recipe, type Svg } from "../Recipe";
import { type Masonry, palace, standard, tower } from "../scenery/parts/buildings";
import { islet } from "../scenery/parts/land";
import { standing } from "../scenery/parts/pieces";
import { group } from "../svg";
import { type Motif, motif } from "./items";
import { halo, twinkle } from "./parts";

const SIDE = 260;
const TURF_Y = 176;

/** A treasure on a floating island with trees and mushrooms. */
const glade = (treasure: Motif): Svg =>
	halo(130, 100, 98, "#fff0b8") +
	islet(130, TURF_Y, 108, "#7cc46a", "#8a6aa8") +
	standing(["evergreen-tree", 48, 176, 76], ["deciduous-tree", 212, 174, 66]) +
	motif(treasure, 130, 112, 140) +
	standing(["mushroom", 70, 200, 38], ["brown-mushroom", 190, 200, 32]) +
	twinkle(58, 54, 12) +
	twinkle(208, 72, 9);

/**
 * The position in this list gives the file its number, from 1, so new colours belong at the end.
 */
const ROOFS = ["#f2456e", "#4a8cf0", "#38ac6a", "#a25df5", "#ff9a2e", "#22b0c0"];

function stronghold(roof: string, number: number): Svg {
	const stone: Masonry = { wall: "#eee4ee", roof, pane: "#5b4bd8" };
	// Scales a part about its own origin and then puts that origin at x, y.
	const at = (x: number, y: number, scale: number, part: Svg) =>
		group({ transform: `translate(${x} ${y}) scale(${scale})` }, part);
	// The big middle tower comes last, because it stands nearer and must cover the inner sides of
	// the other two.
	const towers = [tower(86, 182, 42, 62, stone), tower(174, 182, 42, 62, stone), tower(130, 192, 58, 96, stone)];
	// `number` counts from 0, so war_1 has three towers, war_2 a palace, and so on in turn.
	const keep = number % 2 ? at(130, 190, 1.6, palace(stone)) : towers.join("");
	return (
		islet(130, TURF_Y, 108, "#a8c070", "#a8795c") +
		keep +
		at(42, 190, 0.7, standard(roof)) +
		at(212, 192, 0.7, standard(roof))
	);
}

/** Small scenes on floating islands. */
export function vignettes(): Recipe[] {
	const scene = (path: string, draw: () => Svg) => picture(`image/com/${path}`, [SIDE, 312], draw, { density: 1.5 });
	return [
		...adventures.copyTypes.map((kind) => scene(`FuBen/nwsl_image_${kind.type}`, () => glade(kind))),
		...ROOFS.map((roof, i) => scene(`Guild/war/war_${i + 1}`, () => stronghold(roof, i))),
	];
}
