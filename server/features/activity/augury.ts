/*
 * Runs a weekly wheel that takes one token a spin. Tokens are not handed out when they are earned:
 * what is due is worked out from this week's five-star count and compared with what was already
 * given. The difference is paid when the player opens the page or spins, and the part earned with
 * heroes is also paid when the week ends. The stored state therefore holds only the tokens given
 * and the prizes won, and is reset every week.
 */
import { ActivityType } from "../../../assets/Script/configs/ActivityType";
import { operations, type Pairs } from "../../../catalogue";
import { weekly } from "../../calendar";
import { counted } from "../../common/counters";
import { gainOrMail } from "../../common/mail";
import { thisWeek } from "../../common/periods";
import { payUnclaimedAtEnd } from "../../common/unclaimed";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { pickWeighted } from "../../random";
import { summed } from "../../summed";
import { roleState } from "../../world/state";
import { bagOf, countOf } from "../items/bag";
import { gain, spend } from "../items/goods";
import { itemData, rewardList } from "../items/itemData";
import { eventTime, isOnShow, namedEntry } from "../town/operations";

const { item: TOKEN, prizes, weights, weekly: freeTokens, perFiveStar } = operations.augury;

const auguryOf = roleState("augury", () => ({ tokensGiven: 0, won: [] as Pairs }), { reset: weekly(1, 0) });

const earned = (player: Player) => freeTokens + perFiveStar * counted(player, "divinedFiveStar", thisWeek);
/**
 * With one free token and three for each hero, two heroes earn 7. If 4 have been given, 3 are
 * owed.
 */
const owed = (player: Player) => earned(player) - auguryOf.peek(player).tokensGiven;

payUnclaimedAtEnd(thisWeek, (player, pay) => {
	// The free tokens are left out, so they are lost if the player never comes for them. With 4
	// earned, one of them free, a player who got none is paid 3, and one who got all 4 is paid
	// nothing.
	const left = earned(player) - Math.max(freeTokens, auguryOf.peek(player).tokensGiven);
	if (left > 0 && isOnShow(player, ActivityType.AUGURY)) pay(player, [[TOKEN, left]]);
});

/** Gives the player the tokens that he has earned this week and not got yet. */
function handOverTokens(player: Player) {
	if (owed(player) <= 0) return;
	// Must come before the next line, which brings the amount owed down to 0.
	gain(player, [[TOKEN, owed(player)]]);
	auguryOf(player.role).tokensGiven = earned(player);
}

function page(player: Player) {
	const token = itemData(TOKEN, countOf(player.role, TOKEN));
	const { startTime, endTime } = eventTime(player);
	const won = rewardList(auguryOf.peek(player).won);
	const counts = [earned(player), freeTokens, perFiveStar];
	return message(
		"GC_ABS_ZHAN_BU_LUA_PAN_QUERY",
		token,
		rewardList(prizes),
		counts,
		won,
		token,
		token,
		"",
		startTime,
		endTime,
	);
}

export const auguryFeature: Feature = {
	feeds: {
		augury(player) {
			// Goes first so that the page shows the token count with the new tokens included.
			handOverTokens(player);
			return page(player);
		},
	},
	panelDots: { [ActivityType.AUGURY]: (player) => owed(player) > 0 || (bagOf.peek(player).counts[TOKEN] ?? 0) > 0 },
	rules: {
		CG_ABS_ZHAN_BU_LUA_PAN_GET(player, entry) {
			namedEntry(player, entry, "augury");
			// Lets a player spin with tokens that are due even if he hasn't opened the page this
			// week.
			handOverTokens(player);
			spend(player, [[TOKEN, 1]]);
			// The draw gives an index from 0 that serves both `weights` and `prizes`, so the two
			// lists must keep the same order. The client gets it counted from 1.
			const place = pickWeighted([...prizes.keys()], (at) => weights[at], player.world.random);
			const state = auguryOf(player.role);
			// Give the prize without a pop-up, because the client shows it when the wheel has stopped.
			gainOrMail(player, [prizes[place]]);
			state.won = summed([...state.won, prizes[place]]);
			player.send(message("GC_ABS_ZHAN_BU_LUA_PAN_GET", place + 1, prizes[place][1]), page(player));
		},
	},
};
