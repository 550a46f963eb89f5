import systems from "../../catalogue/systems.json";
import type { Recipe } from "../Recipe";
import { motif } from "./items";
import { each, sheetOf } from "./parts";

/** The icon of every system that a level unlocks. */
export const systemIcons = (): Recipe[] =>
	sheetOf(
		"systems",
		"image/system/",
		each(systems, (system) => [`${system.id}`, [96, () => motif(system, 48, 48, 96), { bleed: 6 }]]),
	);
