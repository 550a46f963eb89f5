import type { Recipe } from "../Recipe";
import { cast } from "./cast";
import { stills } from "./stills";

export function figures(): Recipe[] {
	return cast.flatMap(stills);
}
