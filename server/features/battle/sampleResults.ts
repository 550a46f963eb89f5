// Sample results of battles, for developers.

import { CombatType } from "../../../assets/Script/configs/CombatType";
import { ItemId } from "../../../assets/Script/configs/ItemId";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import type { CombatFinishData } from "../../../assets/Script/net/NetData";
import { items } from "../../../catalogue";
import { type Frame, message } from "../../message";
import { Item } from "../items/itemData";
import type { Conclusion } from "./battles";

/**
 * The attacker's positions go up to 10, and the defender's start at 11.
 */
const LAST_OWN_CELL = 10;
const SCORE = 1260;
const RANK = 48;
const GAIN = 14;

// biome-ignore format: a table
const shown = [[ItemId.advancedScroll, 1], [Item.diamonds, 50], [Item.fruit, 20], [Item.souls, 30], [ItemId.guildCoins, 160], [Item.heroExp, 8600], [Item.gold, 120_000]];

const signed = ({ ret }: CombatFinishData) => (ret ? GAIN : -GAIN);

function league(finish: CombatFinishData) {
	const { ret, self, target, items: rewards } = finish;
	const gain = signed(finish);
	// After a win, the player's score is 1274 and the opponent's is 1246. After a defeat, it is
	// the other way round, because `gain` is negative.
	return [message("GC_JJC_AFTER_FIGHT", ret, SCORE + gain, gain, self, target, SCORE - gain, -gain, rewards, ret)];
}

function ladder(finish: CombatFinishData) {
	const { ret, self, target, items: rewards } = finish;
	const gain = signed(finish);
	// A better rank is a lower number, so a win subtracts the gain: 48 becomes 34, and the
	// opponent drops to 62.
	return [message("GC_JJC_LADDER_AFTER_FIGHT", ret, RANK - gain, gain, RANK + gain, -gain, self, target, rewards)];
}

function boss(finish: CombatFinishData) {
	// Adds up `hurt` for the attacker's side only. Two more numbers in the message are made up
	// from this sum: 1000 gives 1200 and 2000.
	const hurt = finish.result.reduce((sum, unit) => sum + (unit.pos <= LAST_OWN_CELL ? unit.hurt : 0), 0);
	return [message("GC_COPY_DRAGON_FIGHT_END", RANK, hurt, Math.round(hurt * 1.2), hurt * 2, finish)];
}

/**
 * `before` takes a function, so this returns one that keeps the replay's uuid for the later call.
 */
const record = (replay: string) => (): Frame[] => [message("GC_COMBAT_RETURN_RECORD", replay, CombatType.duel)];

/** Returns a made-up result for that mode. Its rewards are shown, but not paid. */
export function sampleResult(type: number, replay: string): Conclusion {
	const own: Record<number, Conclusion | undefined> = {
		[CombatType.mainLine]: { panelIDs: [PanelId.idle], param: () => `3|${items.get(ItemId.advancedScroll).name}|1` },
		[CombatType.league]: { before: league },
		[CombatType.copy]: { panelIDs: [PanelId.goldCopy], double: 1 },
		[CombatType.trial]: { panelIDs: [PanelId.trial] },
		[CombatType.guildBoss]: { panelIDs: [PanelId.guildBoss], double: 1 },
		[CombatType.duel]: { before: record(replay) },
		[CombatType.ladder]: { before: ladder },
		[CombatType.lair]: { before: boss, double: 1 },
		[CombatType.demonLord]: { before: boss },
	};
	// A mode without an entry gets the rewards alone, since spreading undefined adds nothing.
	return { shown, ...own[type] };
}
