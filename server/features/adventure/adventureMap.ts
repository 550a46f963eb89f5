import { System } from "../../../assets/Script/configs/SystemDefine";
import type { Feature } from "../../Feature";
import { hasDot } from "../town/systems";

const ON_LOWER_MAP = [System.tower, System.trial, System.abyss, System.copies];

/** On the upper map, the way to the lower one has a red dot if a system there has one. */
export const adventureMapFeature: Feature = {
	dots: { [System.adventure]: (player) => ON_LOWER_MAP.some((system) => hasDot(player, system)) },
};
