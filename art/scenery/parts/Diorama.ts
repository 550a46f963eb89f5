import { picture, type Recipe, type Svg } from "../../Recipe";
import type { Part } from "../../skeleton";
import { living, prop } from "./life";
import { HIGH, WIDE } from "./light";

/** A still picture that fills the stage. */
export const backdrop = (path: string, draw: () => Svg) => picture(path, [WIDE, HIGH], draw, { density: 1.5 });

/** A scene that fills the stage: two painted layers, each with moving parts in front of it. */
export interface Diorama {
	sky(): Svg[];
	skyParts: Part[];
	land(): Svg[];
	landParts: Part[];
}

/** Returns the recipes of the scene, as a skeleton that repeats its animation. */
export function diorama(path: string, { sky, skyParts, land, landParts }: Diorama): Recipe[] {
	const layer = (name: string, paint: () => Svg[], density: number): Part => ({
		picture: prop(name, [WIDE, HIGH], () => paint().join(""), density),
		pivot: [0, 0],
	});
	return living(path, [WIDE, HIGH], [layer("sky", sky, 1), ...skyParts, layer("land", land, 1.5), ...landParts]);
}
