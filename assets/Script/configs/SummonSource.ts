/** Where an advanced summon is made. `CG_DRAWCARD_OP` and its answer name it. */
export const SummonSource = {
	summonScreen: 0,
	/** On the summon screen, while its banner announces a hero with a better chance. */
	rateUp: 3,
	eliteTab: 4,
	heroExchange: 7,
	heroDescent: 19,
	eliteWindow: 501,
} as const;
