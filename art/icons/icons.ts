import type { Recipe } from "../Recipe";
import { cells } from "./cells";
import { emoji } from "./emoji";
import { honours } from "./honours";
import { items } from "./items";
import { marks } from "./marks";
import { skills } from "./skills";
import { systemIcons } from "./systems";
import { vignettes } from "./vignettes";
import { words } from "./words";

/** The engine has its own shader for grey pictures. These files exist only because `assets/paths.json` lists them. */
const materials = ["gray-spine", "graySprite", "normal-spine"].map(
	(name): Recipe => ({ kind: "json", path: `materials/${name}`, make: () => ({}) }),
);

export function icons(): Recipe[] {
	return [
		...items(),
		...skills(),
		...cells(),
		...honours(),
		...words(),
		...emoji(),
		...marks(),
		...systemIcons(),
		...vignettes(),
		...materials,
	];
}
