/** The modes of battle, by the numbers that client and server exchange. */
export enum CombatType {
	debug = 0,
	mainLine = 1,
	league = 2,
	leagueDefence = 3,
	king = 4,
	throne = 5,
	tower = 6,
	copy = 7,
	abyss = 8,
	trial = 9,
	relic = 10,
	guildBoss = 11,
	guildWar = 12,
	secondGuildWar = 13,
	duel = 14,
	ladder = 15,
	ladderDefence = 16,
	gloryValley = 17,
	prologue = 18,
	unused = 19,
	lair = 20,
	giant = 21,
	/** A fight in which the player can try a hero without owning it. */
	heroTrial = 22,
	demonLord = 23,
	friendBossSweep = 101,
	worldBossSweep = 102,
	noComments = 201,
}

/** Fights of these modes use the saved team, without opening the formation editor first. */
export const UNATTENDED_MODES = [CombatType.leagueDefence, CombatType.king, CombatType.relic, CombatType.ladderDefence];

/**
 * Modes in which each fight uses up a free attempt or costs something, even if the player loses. The formation editor
 * doesn't start such a fight if the player can't have read the button yet.
 */
export const countedFights: number[] = [
	CombatType.league,
	CombatType.ladder,
	CombatType.relic,
	CombatType.guildBoss,
	CombatType.guildWar,
];
