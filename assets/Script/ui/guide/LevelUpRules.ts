import { System } from "../../configs/SystemDefine";

/**
 * The systems from the most to the least important one. If a level-up unlocks several, the most important is announced.
 * Systems that aren't listed come last.
 */
const BY_IMPORTANCE = [
	System.arena,
	System.guild,
	System.tower,
	System.adventure,
	System.forge,
	System.dragon,
	System.fateSummon,
	System.relic,
	System.ladder,
	System.guildWar,
	System.king,
	System.abyss,
	System.trial,
	System.lair,
	System.throne,
	System.seals,
	System.guildBoss,
	System.palace,
	System.shop,
	System.divination,
	System.wheel,
	System.bounties,
	System.bonds,
	System.reroll,
	System.runes,
	System.sweep,
	System.friends,
	System.rankings,
];

/** Returns a number for sorting systems: the more important the system, the lower the number. */
export function announcementOrder(system: number) {
	const place = BY_IMPORTANCE.indexOf(system);
	return place < 0 ? BY_IMPORTANCE.length : place;
}
