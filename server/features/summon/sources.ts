import { SummonSource } from "../../../assets/Script/configs/SummonSource";
import type { Player } from "../../Player";
import { chosenHero, countEliteDraw, demandEliteSummon } from "../heroEvent/eliteSummon";
import { descentSource } from "../newHero/descent";
import { weekHero } from "../town/operations";
import type { DrawType } from "./odds";

/** The screen or event in which players draw heroes. All except the summon screen only have advanced draws. */
export interface Source {
	/** Refuses while the source is closed. */
	check?(player: Player): void;
	/** Whether a single draw costs nothing while the player has free draws. */
	takesFree?: boolean;
	/** The source's own price and odds. */
	terms?: Partial<DrawType>;
	favourite?(player: Player): number;
	/** Called for each drawn hero. Returns the hero that the player gets. */
	settle?(player: Player, drawn: number): number;
}

const eliteSummon: Source = { check: demandEliteSummon, favourite: chosenHero, settle: countEliteDraw };

export const sources: Record<number, Source | undefined> = {
	[SummonSource.summonScreen]: { takesFree: true },
	[SummonSource.rateUp]: { takesFree: true, favourite: weekHero },
	[SummonSource.eliteTab]: eliteSummon,
	[SummonSource.heroDescent]: descentSource,
	[SummonSource.eliteWindow]: eliteSummon,
};
