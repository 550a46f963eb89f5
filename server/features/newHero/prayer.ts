// The daily prayer of the new hero's event. Each one gives a reward, and seven days in a row let the player choose a
// hero.
import { PrayerAction } from "../../../assets/Script/configs/EventDefine";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { operations } from "../../../catalogue";
import { daysBetween } from "../../calendar";
import { dayOfLogin } from "../../common/counters";
import { GoalState } from "../../common/goals";
import { payUnclaimedAtEnd } from "../../common/unclaimed";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState } from "../../world/state";
import { heroSimple } from "../heroes/heroes";
import { sampleHero } from "../heroes/records";
import { reward } from "../items/goods";
import { rewardList } from "../items/itemData";
import { isOnShow, namedEntry } from "../town/operations";

const { prayer, prayerHeroes } = operations.newHero;
const DAYS = 7;

const prayerOf = roleState("prayer", () => ({ inARow: 0, prayedAt: 0, choices: 0 }));

const daysSince = (player: Player) => daysBetween(prayerOf.peek(player).prayedAt, player.now);
const hasPrayed = (player: Player) => daysSince(player) <= 0;

/** How many days in a row the player has prayed. The day after a full series, the count starts again at 0. */
function streak(player: Player) {
	const { inARow } = prayerOf.peek(player);
	if (hasPrayed(player)) return inARow;
	return daysSince(player) === 1 ? inARow % DAYS : 0;
}

function page(player: Player) {
	const done = streak(player);
	const steps = Array.from({ length: DAYS }, (_, i) => {
		if (i < done) return GoalState.claimed;
		return i === done && !hasPrayed(player) ? GoalState.ready : GoalState.inProgress;
	});
	const heroes = prayerHeroes.map((id) => heroSimple(sampleHero(id)));
	const canChoose = Number(prayerOf.peek(player).choices > 0);
	return message("GC_ABS_ACT_EVERY_DAY_PRAY_QUERY", steps, canChoose, heroes, rewardList(prayer), [], done);
}

function pray(player: Player, pay = reward) {
	demand(!hasPrayed(player), "今天已经祈福过了");
	const state = prayerOf(player.role);
	state.inARow = streak(player) + 1;
	state.prayedAt = player.now;
	if (state.inARow === DAYS) state.choices++;
	pay(player, prayer);
}

// If a player logs in but doesn't pray, the server does it for him at the end of the day.
payUnclaimedAtEnd(dayOfLogin, (player, pay) => {
	if (isOnShow(player, PanelId.prayer) && !hasPrayed(player)) pray(player, pay);
});

function choose(player: Player, hero: number) {
	demand(prayerHeroes.includes(hero), "这名英雄不在本期活动中");
	demand(prayerOf(player.role).choices-- > 0, "还未达成领取条件");
	reward(player, [[hero, 1]]);
}

export const prayerFeature: Feature = {
	feeds: { prayer: page },
	panelDots: { [PanelId.prayer]: (player) => !hasPrayed(player) || prayerOf.peek(player).choices > 0 },
	rules: {
		CG_ABS_ACT_EVERY_DAY_PRAY_GET(player, action, entry, hero) {
			namedEntry(player, entry, "prayer");
			demand(action === PrayerAction.pray || action === PrayerAction.choose, "奖励不存在");
			if (action === PrayerAction.pray) pray(player);
			else choose(player, hero);
			player.send(page(player));
		},
	},
};
