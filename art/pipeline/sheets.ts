import { MaxRectsPacker } from "maxrects-packer/dist/maxrects-packer.mjs";
import { type PictureRecipe, pixelSize } from "../Recipe";

const LARGEST_SIDE = 2048;

export interface Placed {
	recipe: PictureRecipe;
	frame: [x: number, y: number, width: number, height: number];
}

/** One image file, with one or more pictures. */
export interface Sheet {
	name: string;
	width: number;
	height: number;
	/**
	 * In pixels: how far the edge of each picture is repeated around it, so that its neighbours don't show through when
	 * it is stretched.
	 */
	rim: number;
	pictures: Placed[];
}

function alone(recipe: PictureRecipe): Sheet {
	const [width, height] = pixelSize(recipe);
	return { name: recipe.path, width, height, rim: 0, pictures: [{ recipe, frame: [0, 0, width, height] }] };
}

function packed(name: string, recipes: PictureRecipe[]): Sheet[] {
	const rim = 2;
	// Makes the sides even, because lossy WebP stores one colour for each block of two by two pixels. So no block
	// contains parts of two pictures.
	const room = (side: number) => side + (side % 2) + 2 * rim;
	const packer = new MaxRectsPacker(LARGEST_SIDE, LARGEST_SIDE, 0, { smart: true, pot: false });
	const sized = recipes.map((recipe) => ({ recipe, size: pixelSize(recipe).map(room) }));
	for (const { recipe, size } of sized.sort((a, b) => Math.max(...b.size) - Math.max(...a.size))) {
		if (Math.max(...size) > LARGEST_SIDE) throw new Error(`"${recipe.path}" is too large for the sheet "${name}"`);
		packer.add(size[0], size[1], recipe);
	}
	return packer.bins.map(({ width, height, rects }, page) => ({
		name: page === 0 ? name : `${name}-${page}`,
		width,
		height,
		rim,
		pictures: rects.map(({ x, y, data }) => ({ recipe: data, frame: [x + rim, y + rim, ...pixelSize(data)] })),
	}));
}

/** Places the pictures on sheets by their sizes, without drawing them. */
export function layOut(recipes: PictureRecipe[]): Sheet[] {
	const sheets: Sheet[] = [];
	const groups = new Map<string, PictureRecipe[]>();
	for (const recipe of recipes) {
		if (!recipe.sheet) sheets.push(alone(recipe));
		else if (!groups.get(recipe.sheet)?.push(recipe)) groups.set(recipe.sheet, [recipe]);
	}
	return [...sheets, ...[...groups].flatMap(([name, members]) => packed(name, members))];
}
