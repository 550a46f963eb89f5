import systems from "../../catalogue/systems.json";
import type { Recipe } from "../Recipe";
import { type Motif, motif } from "./items";
import { each, sheetOf } from "./parts";

/**
 * Returns what to draw for a row of the catalogue that leads to a panel: the row's own drawing or item, or else that of
 * the system with the same panel.
 */
export const motifOf = ({ panel, ...own }: Motif & { panel?: number }): Motif =>
	own.drawing || own.item ? own : (systems.find((system) => system.panel === panel) ?? own);

/** The icon of every system in the catalogue. */
export const systemIcons = (): Recipe[] =>
	sheetOf(
		"systems",
		"image/system/",
		each(systems, (system) => [`${system.id}`, [96, () => motif(system, 48, 48, 96), { bleed: 6 }]]),
	);
