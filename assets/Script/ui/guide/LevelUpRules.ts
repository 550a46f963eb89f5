import { System } from "../../configs/SystemDefine";

/** What a level-up names first if it has opened several. What is not listed comes last. */
const MAX_IMPORTANT = [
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

/** The lower, the more important. */
export function placeAmongNews(system: number) {
	const place = MAX_IMPORTANT.indexOf(system);
	return place < 0 ? MAX_IMPORTANT.length : place;
}
