/*
 * Loads the matching skeletons before it draws, because the rows depend on the animations in their
 * data. Each still is kept in a map under its caption, as `contactSheet` hands only that text back
 * to the callback.
 */
import { Assets, Node, Skeleton } from "#engine";
import { contactSheet } from "../contactSheet";
import type { Gallery } from "../galleries";

const layout = { columns: 8, rows: 5 };

export const pages = ["figure/105004", "spine/Hit", "spine/Big"];

/**
 * "frames:spine/Hit,2,0.5" shows each animation of the skeletons whose path matches, as a row of still pictures. The
 * numbers are the page and the scale.
 */
export const frames: Gallery = async (stage, argument) => {
	const [pattern, page, scale] = argument.split(",");
	const paths = Assets.paths("skeleton").filter((path) => new RegExp(pattern).test(path));
	const skeletons = await Promise.all(paths.map((path) => Assets.load(path, "skeleton")));
	const stills = new Map<string, Partial<Skeleton>>(
		skeletons.flatMap((data) =>
			[...data.rig.animations].flatMap(([animation, { length }]) =>
				Array.from({ length: layout.columns }, (_, i) => {
					// The middle of each of eight equal slices: a length of 2 gives 0.125, 0.375
					// and so on up to 1.875.
					const time = (length * (i + 0.5)) / layout.columns;
					return [`${data.path} ${animation} ${time.toFixed(2)}`, { data, animation, time }] as const;
				}),
			),
		),
	);
	contactSheet(stage, [...stills.keys()], page, layout, (cell, name) => {
		const node = cell.addChild(new Node());
		node.addComponent(Skeleton, { ...stills.get(name), paused: true });
		// A missing scale becomes NaN and falls back to fitting the width, at most 0.45.
		node.scale = Number(scale) || Math.min(0.45, cell.width / node.width);
		node.y = /figure|Buff/.test(name) ? 10 - cell.height / 2 : 0;
	});
};
