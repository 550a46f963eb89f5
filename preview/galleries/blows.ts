/*
 * Turns the chosen kind of effect into strings of name and milliseconds, one per moment, and lets
 * `contactSheet` cut a page out of them. The callback splits each string again and builds a scaled
 * scene of idle figures with the effect frozen at that time. The map joins the stage before the
 * cells, so that it lies behind them.
 */
import { Assets, assign, Node, Skeleton, Sprite } from "#engine";
import { effects } from "../../catalogue";
import { contactSheet, pagesOf } from "../contactSheet";
import type { Gallery } from "../galleries";

/** `moments` are shares of the effect's length; `feet` are where the figures stand, from the effect's origin. */
const kinds = {
	Hit: { layout: { columns: 12, rows: 5 }, scale: 0.36, moments: [0.15, 0.35, 0.55, 0.75], feet: [[30, -115]] },
	Big: {
		layout: { columns: 6, rows: 3 },
		scale: 0.26,
		moments: [0.25, 0.42, 0.62],
		feet: [
			[-150, 0],
			[150, 0],
			[-220, -110],
			[100, -110],
			[-150, -230],
		],
	},
};

const rowsOf = (kind: string) => effects.effects.filter(({ name }) => name.startsWith(`${kind}/`));

/**
 * With 20 effects, `Hit` has 80 stills for 60 cells, which gives "Hit,1" and "Hit,1,2" for chapter
 * 1.
 */
export const pages = Object.entries(kinds).flatMap(([kind, { layout, moments }]) =>
	[1, 8, 9].flatMap((chapter) => pagesOf(`${kind},${chapter}`, rowsOf(kind).length * moments.length, layout)),
);

/**
 * "blows:Hit,9,2" is page 2 of the effects in `Hit/`, over the map of chapter 9. Each effect is shown on figures, at
 * several moments.
 */
export const blows: Gallery = (stage, argument) => {
	const [kind, chapter, page] = argument.split(",");
	const { layout, scale, moments, feet } = kinds[kind as keyof typeof kinds];
	const map = assign(stage.addChild(new Node()), { y: stage.height * 0.75, scale: 8 });
	map.addComponent(Sprite, { path: `image/com/map/${chapter}` });
	const figures = Assets.list("spine/figure", "skeleton").filter((path) => /\d$/.test(path));
	// The callback splits at the space, so a name must not contain one. A share of 0.35 of 800 ms
	// gives 280.
	const stills = rowsOf(kind).flatMap(({ name, ms }) => moments.map((share) => `${name} ${Math.round(share * ms)}`));
	contactSheet(stage, stills, page, layout, (cell, still) => {
		const [name, milliseconds] = still.split(" ");
		const scene = assign(cell.addChild(new Node()), { scale });
		const freeze = (path: string) => {
			const effect = scene.addChild(new Node()).addComponent(Skeleton, { path, animation: "animation", paused: true });
			effect.whenLoaded(() => (effect.time = Number(milliseconds) / 1000));
		};
		// Added before the figures, and the main effect after them, so the figures stand between
		// the two.
		if (kind === "Big") freeze(`spine/${name}_di`);
		for (const [at, [x, y]] of feet.entries()) {
			const figure = assign(scene.addChild(new Node()), { x, y, scale: kind === "Big" ? 0.75 : 0.87 });
			figure.addComponent(Skeleton, { path: figures[at], animation: "idle" });
		}
		freeze(`spine/${name}`);
	});
};
