import { looks } from "../../catalogue";
import type { Recipe } from "../Recipe";
import { type Diorama, diorama } from "./Diorama";
import { cloudTown } from "./towns/cloudTown";
import { dragonSill } from "./towns/dragonSill";
import { graveyard } from "./towns/graveyard";
import { harbour } from "./towns/harbour";
import { mapleLane } from "./towns/mapleLane";
import { seaGarden } from "./towns/seaGarden";
import { snowAcademy } from "./towns/snowAcademy";

/** Each leaves the place around 700, 560 free for the player's hero. */
const towns: Record<number, Diorama> = {
	1010: cloudTown,
	1011: harbour,
	1012: mapleLane,
	1013: snowAcademy,
	1014: graveyard,
	1015: seaGarden,
	1016: dragonSill,
};

export const townBackgrounds = (): Recipe[] =>
	looks.backgrounds.flatMap(({ id }): Recipe[] => {
		const spine = `uispine/town/${id}`;
		const prefab = { nodes: [{ name: "scene", x: 0, y: 0, spine, animation: "animation" }] };
		return [
			{ kind: "prefab", path: `Prefab/bigImage/${id}`, make: () => JSON.stringify(prefab) },
			...diorama(spine, towns[id]),
		];
	});
