import type { Feature } from "../../Feature";
import { hasDot } from "../town/systems";

const ADVENTURES = 1201;
const ON_LOWER_MAP = [1203, 1204, 1205, 1206];

/** The upper map's way back shows whether something waits on the lower one. */
export const adventureMapFeature: Feature = {
	dots: { [ADVENTURES]: (player) => ON_LOWER_MAP.some((system) => hasDot(player, system)) },
};
