import sharp from "sharp";
import { expect, test } from "vitest";
import { scenes } from "../../../catalogue";
import { openResources } from "../../resources";
import { maps } from "./maps";

const { index, read } = openResources([...new Set(maps())]);

/** The first row with each value of a column. */
const samples = (column: "range" | "floor") =>
	scenes.all.filter((row, i, all) => all.findIndex((other) => other[column] === row[column]) === i).map(({ id }) => id);

test.each([
	...samples("range").map((id) => `${id}/far`),
	...samples("floor").map((id) => `${id}/ground`),
	"1101/middle",
])(
	"the tile %s meets itself",
	async (tile) => {
		const file = await read(index.pictures[`map/scene/${tile}`].file);
		// By brightness: compression keeps a colour only for each second pixel.
		const { data, info } = await sharp(file).flatten().greyscale().raw().toBuffer({ resolveWithObject: true });
		const { width, height } = info;
		const step = (from: number, to: number, y: number) => Math.abs(data[y * width + from] - data[y * width + to]);
		// A drawing's own outline may cross the seam; a cut shows as a step with calm on both sides.
		const cutRows = Array.from({ length: height }, (_, y) => y).filter(
			(y) => step(width - 1, 0, y) > 10 + 2 * Math.max(step(width - 2, width - 1, y), step(0, 1, y)),
		);
		// Compression spoils up to a dozen rows; a tile that does not meet has thirty and more.
		expect(cutRows.length).toBeLessThan(20);
	},
	120_000,
);
