import type { Recipe } from "./Recipe";

/** Everything that can be made, a line for each family. */
export function recipes(): Recipe[] {
	return [
		// kit and icons
		// figures and effects
		// scenery
		// sound
	];
}
