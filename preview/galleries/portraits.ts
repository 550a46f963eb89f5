/*
 * Shows the portrait skeletons on contact sheets of eight, all playing the animation named in the
 * argument.
 */
import { Assets, assign, Node, Skeleton } from "#engine";
import { contactSheet, pagesOf } from "../contactSheet";
import type { Gallery } from "../galleries";

const layout = { columns: 4, rows: 2 };
const paths = () => Assets.list("spine/portrait", "skeleton");

/**
 * This is a function because the paths can be listed only once an asset source is in use.
 */
export const pages = () => pagesOf("idle", paths().length, layout);

/** "portraits:show,2" is page 2 of all portraits, playing the animation "show". */
export const portraits: Gallery = (stage, argument) => {
	// An empty argument leaves `page` undefined and the animation empty, which then becomes
	// "idle".
	const [animation, page] = argument.split(",");
	contactSheet(stage, paths(), page, layout, (cell, path) => {
		const node = assign(cell.addChild(new Node()), { y: 44 - cell.height / 2, scale: 0.62 });
		node.addComponent(Skeleton, { path, animation: animation || "idle" });
	});
};
