/** The screen or event in which the player gets heroes. `CG_DRAWCARD_OP` and its answer contain this number. */
export const SummonSource = {
	summonScreen: 0,
	/** On the summon screen, with a better chance of getting the hero of the week. */
	rateUp: 3,
	eliteTab: 4,
	heroExchange: 7,
	heroDescent: 19,
	eliteWindow: 501,
} as const;
