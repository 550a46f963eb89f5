import { View } from "#engine";
import { Hero } from "../../role/Hero";
import type { Board } from "./RaceData";
import { RacePlaceCom } from "./RacePlaceCom";

/** The parts around the list of a ranking: a podium for the first three, and the player's own row. */
export class RaceBoardCom extends View({ steps: [RacePlaceCom], myRankNode: RacePlaceCom }) {
	show({ type, places, own }: Board) {
		for (const [i, step] of this.steps.entries()) step.show(places.at(i) ?? { rank: i + 1, value: 0, items: [] }, type);
		this.myRankNode.show({ ...own, holder: Hero.roleBase }, type);
	}
}
