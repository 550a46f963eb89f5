/*
 * Filters the catalogue once, when the module loads, and shows a page of the result, 24 to a page.
 * The whole argument is the page number, and an empty one means page 1.
 */
import { Assets, assign, Node, Skeleton } from "#engine";
import { effects } from "../../catalogue";
import { contactSheet } from "../contactSheet";
import type { Gallery } from "../galleries";

const layout = { columns: 8, rows: 3 };
const HEIGHTS: Record<string, number> = { bottom: -38, middle: 115, top: 260 };
const lasting = effects.effects.filter(({ ms, motion }) => ms === 0 && motion !== "fly");

/** Shows lasting effects, each on a figure. */
export const buffs: Gallery = (stage, page) => {
	const figures = Assets.list("spine/figure", "skeleton").filter((path) => /\d$/.test(path));
	const names = lasting.map(({ name }) => name);
	contactSheet(stage, names, page, layout, (cell, name) => {
		// The index counts through all pages, so page 2 starts with figure 24, not with figure 0
		// again.
		const index = names.indexOf(name);
		const unit = assign(cell.addChild(new Node()), { y: 30 - cell.height / 2, scale: 0.55 });
		unit.addChild(new Node()).addComponent(Skeleton, { path: figures[index], animation: "idle" });
		const { motion, place = "bottom" } = lasting[index];
		// "cover" ignores `place`. The unit's scale applies too: 260 becomes 143 pixels above the
		// feet.
		const effect = assign(unit.addChild(new Node()), { y: HEIGHTS[motion === "cover" ? "bottom" : place] });
		effect.addComponent(Skeleton, { path: `spine/${name}`, animation: "animation" });
	});
};
