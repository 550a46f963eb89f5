/*
 * Groups the skeletons by the first folder of their path and offers pages for each group. The
 * chosen page starts one skeleton per cell, and once loaded, each is scaled to its cell and begins
 * its endless round of animations.
 */
import { Assets, Node, Skeleton } from "#engine";
import { contactSheet, pagesOf } from "../contactSheet";
import type { Gallery } from "../galleries";

const layout = { columns: 6, rows: 3 };
const kindOf = (path: string) => path.split("/")[0];
const all = () => Assets.paths("skeleton").filter((path) => !/^spine\/(figure|portrait)\//.test(path));
const pathsOf = (kind: string) => all().filter((path) => kindOf(path) === kind);

export const pages = () =>
	[...new Set(all().map(kindOf))].flatMap((kind) => pagesOf(kind, pathsOf(kind).length, layout));

/**
 * "effects:uispine,2" is page 2 of the skeletons in that folder, except for figures and portraits. Each plays its
 * animations in turn.
 */
export const effects: Gallery = (stage, argument) => {
	const [kind, page] = argument.split(",");
	contactSheet(stage, pathsOf(kind), page, layout, (cell, path) => {
		const skeleton = cell.addChild(new Node()).addComponent(Skeleton, { path });
		skeleton.whenLoaded(() => {
			const names = [...(skeleton.data?.rig.animations.keys() ?? [])];
			// An unknown name has index -1, so "" starts the first animation, and the last one
			// leads back to it. Without animations, `% 0` gives NaN and "" is played.
			const playAfter = (name: string) => skeleton.play(names[(names.indexOf(name) + 1) % names.length] ?? "");
			skeleton.node.scale = Math.min(0.6, cell.width / (skeleton.node.width || 1));
			skeleton.setCompleteListener(playAfter);
			playAfter("");
		});
	});
};
