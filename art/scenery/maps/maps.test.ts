import sharp from "sharp";
import { expect, test } from "vitest";
import { scenes } from "../../../catalogue";
import { openResources } from "../../resources";
import { maps } from "./maps";

const { index, read } = openResources([...new Set(maps())]);

/** For each value of a column, the first map that has it. */
const samples = (column: "range" | "floor") =>
	scenes.all.filter((row, i, all) => all.findIndex((other) => other[column] === row[column]) === i).map(({ id }) => id);

test.each([
	...samples("range").map((id) => `${id}/far`),
	...samples("floor").map((id) => `${id}/ground`),
	"1101/middle",
])(
	"the tile %s repeats without a visible seam",
	async (tile) => {
		const file = await read(index.pictures[`map/scene/${tile}`].file);
		// Compares only the brightness, because the compression stores one colour for several pixels.
		const { data, info } = await sharp(file).flatten().greyscale().raw().toBuffer({ resolveWithObject: true });
		const { width, height } = info;
		const step = (from: number, to: number, y: number) => Math.abs(data[y * width + from] - data[y * width + to]);
		// The rows of pixels whose brightness changes much more at the seam than beside it.
		const cutRows = Array.from({ length: height }, (_, y) => y).filter(
			(y) => step(width - 1, 0, y) > 10 + 2 * Math.max(step(width - 2, width - 1, y), step(0, 1, y)),
		);
		// The compression can cause a few such rows.
		expect(cutRows.length).toBeLessThan(20);
	},
	120_000,
);
