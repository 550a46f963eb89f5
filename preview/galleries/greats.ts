/*
 * Expands each matching effect into eight stills at fixed times, so that a row of the sheet is one
 * effect and a page holds five. Each cell clips its own small scene, in which idle figures stand
 * around the frozen effect.
 */
import { Assets, assign, Mask, Node, plain, Skeleton, Sprite } from "#engine";
import { effects } from "../../catalogue";
import { contactSheet, pagesOf } from "../contactSheet";
import type { Gallery } from "../galleries";

const layout = { columns: 8, rows: 5 };
const SCALE = 0.19;
/**
 * In milliseconds: the eight stills show 180, 320 and so on up to 1160, whatever the effect's
 * length.
 */
const [FIRST, EVERY] = [180, 140];
/** Where five figures stand, from the effect's origin, back to front. */
const FEET = [
	[-140, 15],
	[38, 15],
	[-222, -111],
	[-129, -238],
	[49, -238],
];

const names = (pattern = "") =>
	effects.effects.flatMap(({ name }) => (/^(Great|Skill)\//.test(name) && new RegExp(pattern).test(name) ? name : []));

/**
 * The empty name stands for the empty pattern, which matches everything. 12 effects make 96 stills
 * and the pages "", ",2" and ",3".
 */
export const pages = () => pagesOf("", names().length * layout.columns, layout);

/**
 * "greats:moon" shows the skill effects whose name contains "moon", each as a row of still pictures. "greats:,2" is
 * page 2 of all.
 */
export const greats: Gallery = (stage, argument) => {
	const [pattern, page] = argument.split(",");
	const figures = Assets.list("spine/figure", "skeleton").filter((path) => /\d$/.test(path));
	const stills = names(pattern).flatMap((name) =>
		Array.from({ length: layout.columns }, (_, i) => `${name} ${FIRST + i * EVERY}`),
	);
	contactSheet(stage, stills, page, layout, (cell, still) => {
		const [name, milliseconds] = still.split(" ");
		cell.addComponent(Mask);
		cell.addComponent(Sprite, { sizeMode: "stretch", picture: plain, color: "#3a3560" });
		const scene = assign(cell.addChild(new Node()), { scale: SCALE });
		const freeze = (path: string) => {
			const effect = scene.addChild(new Node()).addComponent(Skeleton, { path, animation: "animation", paused: true });
			effect.whenLoaded(() => (effect.time = Number(milliseconds) / 1000));
		};
		// Not each effect has this second skeleton. It is added before the figures, so that it
		// lies behind them.
		if (Assets.has(`spine/${name}_di`, "skeleton")) freeze(`spine/${name}_di`);
		for (const [at, [x, y]] of FEET.entries()) {
			const figure = assign(scene.addChild(new Node()), { x, y, scale: 0.75 });
			// Takes figures 3, 10, 17, 24 and 31, so the list must hold at least 32.
			figure.addComponent(Skeleton, { path: figures[at * 7 + 3], animation: "idle" });
		}
		freeze(`spine/${name}`);
	});
};
