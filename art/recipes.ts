import { fonts } from "./fonts";
import { drawingIcons } from "./icons/drawingIcons";
import { kit } from "./kit/kit";
import type { Recipe } from "./Recipe";
import { readSources } from "./sources";

/** Everything that can be made, a line for each family. */
export function recipes(): Recipe[] {
	const sources = readSources();
	return [
		// kit and icons
		...fonts(sources),
		...kit(),
		...drawingIcons(sources),
		// figures and effects
		// scenery
		// sound
	];
}
