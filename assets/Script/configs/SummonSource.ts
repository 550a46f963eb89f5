/** Where the player makes an advanced summon. `CG_DRAWCARD_OP` and its answer contain this number. */
export const SummonSource = {
	summonScreen: 0,
	/** On the summon screen, while its banner announces a hero with a better chance. */
	rateUp: 3,
	eliteTab: 4,
	heroExchange: 7,
	heroDescent: 19,
	eliteWindow: 501,
} as const;
