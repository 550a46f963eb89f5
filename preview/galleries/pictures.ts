/*
 * Groups the pictures by folder and shows one page of a group as a contact sheet. The page list
 * and the drawing both take their grid from `layoutOf`, so the page numbers agree with what is
 * drawn.
 */
import { Assets, Node, Sprite } from "#engine";
import { contactSheet, pagesOf } from "../contactSheet";
import type { Gallery } from "../galleries";

/**
 * "image/kit/glow" gives "kit".
 */
const kindOf = (path: string) => path.replace(/^image\//, "").split("/")[0];
const pathsOf = (kind: string) => Assets.paths("picture").filter((path) => kindOf(path) === kind);

function layoutOf(kind: string) {
	const widths = pathsOf(kind)
		.map((path) => Assets.picture(path).width)
		.sort((a, b) => a - b);
	// The middle width decides, so one unusually wide picture doesn't change the grid: 100, 100,
	// 200 and 700 give 200, hence 6 by 4.
	const usual = widths[widths.length >> 1];
	return usual > 600 ? { columns: 3, rows: 3 } : usual > 160 ? { columns: 6, rows: 4 } : { columns: 12, rows: 6 };
}

export const pages = () =>
	[...new Set(Assets.paths("picture").map(kindOf))].flatMap((kind) =>
		pagesOf(kind, pathsOf(kind).length, layoutOf(kind)),
	);

/** "pictures:equipment,2" is page 2 of the pictures in that folder. */
export const pictures: Gallery = (stage, argument) => {
	const [kind, page] = argument.split(",");
	contactSheet(stage, pathsOf(kind), page, layoutOf(kind), (cell, path) => {
		const node = cell.addChild(new Node());
		node.addComponent(Sprite, { path });
		// Large pictures shrink to fit the cell, and small ones keep their size.
		node.scale = Math.min(1, cell.width / node.width, cell.height / node.height);
	});
};
