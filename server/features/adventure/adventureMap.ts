import { System } from "../../../assets/Script/configs/SystemDefine";
import type { Feature } from "../../Feature";
import { hasDot } from "../town/systems";

const ON_LOWER_MAP = [System.tower, System.trial, System.abyss, System.copies];

/** The adventure has a red dot while one of the systems on its lower map has one. */
export const adventureMapFeature: Feature = {
	dots: { [System.adventure]: (player) => ON_LOWER_MAP.some((system) => hasDot(player, system)) },
};
