import { looks } from "../../catalogue";
import { picture, type Recipe } from "../Recipe";
import { clipped, group, rect, stroke } from "../svg";
import { type Diorama, diorama } from "./parts/Diorama";
import { cloudTown } from "./towns/cloudTown";
import { dragonSill } from "./towns/dragonSill";
import { graveyard } from "./towns/graveyard";
import { harbour } from "./towns/harbour";
import { mapleLane } from "./towns/mapleLane";
import { seaGarden } from "./towns/seaGarden";
import { snowAcademy } from "./towns/snowAcademy";

/** The scenes by the town's id. Each leaves the area around 700, 560 empty for the player's hero. */
const towns: Record<number, Diorama> = {
	1010: cloudTown,
	1011: harbour,
	1012: mapleLane,
	1013: snowAcademy,
	1014: graveyard,
	1015: seaGarden,
	1016: dragonSill,
};

/** A small picture of the town's middle, for the list in which the player chooses a town. */
function postcard(id: number) {
	const { sky, land } = towns[id];
	const frame = (fill: string, more = {}) => rect(1, 1, 178, 94, 14, fill, more);
	const scene = () => group({ transform: "translate(-28 -2) scale(0.145)" }, ...sky(), ...land());
	const draw = () => clipped(frame("#fff"), scene()) + frame("none", stroke("#e4ebff", 2));
	return picture(`image/com/mainpanel/place${id}`, [180, 96], draw, { sheet: "places" });
}

export const townBackgrounds = (): Recipe[] =>
	looks.backgrounds.flatMap(({ id }): Recipe[] => {
		const spine = `uispine/town/${id}`;
		const prefab = { nodes: [{ name: "scene", x: 0, y: 0, spine, animation: "animation" }] };
		return [
			{ kind: "prefab", path: `Prefab/bigImage/${id}`, make: () => JSON.stringify(prefab) },
			postcard(id),
			...diorama(spine, towns[id]),
		];
	});
