// Mails the rewards that were earned but not claimed in time.
import { HOUR, type Schedule } from "../calendar";
import type { Feature } from "../Feature";
import type { reward } from "../features/items/goods";
import type { Player } from "../Player";
import { summed } from "../summed";
import type { World } from "../world/World";
import { sendOrMerge } from "./mail";
import type { Period } from "./periods";

type Ending = Pick<Period, "ends" | "endFor"> & Partial<Pick<Period, "isIdle">>;
type Settle = (player: Player, pay: typeof reward) => void;

interface Terms {
	/**
	 * Only guild members can claim these rewards. So `settle` also runs when a player leaves the guild, and must mark
	 * them as claimed.
	 */
	isOfGuild?: boolean;
}

const endings: ({ time: Ending; settle: Settle } & Terms)[] = [];
/** The times at which unclaimed rewards are paid. A set, because many lists of rewards end with the day. */
const schedules = new Set<Schedule>();

/**
 * Declares rewards that can only be claimed until a certain time. `settle` pays those that are due. At the end, it runs
 * with the clock set to the last second before. Declare a task before the box that its points open, because `settle`
 * runs in the order of the declarations.
 */
export function payUnclaimedAtEnd(time: Ending, settle: Settle, terms: Terms = {}) {
	endings.push({ time, settle, ...terms });
	schedules.add(time.ends);
}

/** Declares what must be finished at certain times, such as running fights, before unclaimed rewards are paid. */
export function finishBeforeEnd(ends: Schedule, finish: (player: Player) => void) {
	endings.unshift({ time: { ends }, settle: finish });
	schedules.add(ends);
}

const LETTER = {
	subject: "未领取的奖励",
	body: "活动或任务已经结束，这些是您达成后还没有领取的奖励，请查收。",
};

const GUILD_LETTER = {
	subject: "未领取的公会奖励",
	body: "您已离开公会，这些是您在公会中获得后还没有领取的奖励，请查收。",
};

function sendClaims(player: Player, letter: typeof LETTER, settle: (pay: typeof reward) => void) {
	const goods: (readonly number[])[] = [];
	settle((_, pairs) => goods.push(...pairs));
	if (goods.length > 0) sendOrMerge(player, { ...letter, goods: summed(goods) });
}

/** Mails a member his unclaimed guild rewards. Call it before he leaves the guild. */
export function sendGuildClaims(player: Player) {
	if (player.isComputed) return;
	sendClaims(player, GUILD_LETTER, (pay) => {
		for (const { time, settle, isOfGuild } of endings) if (isOfGuild && !time.isIdle?.(player)) settle(player, pay);
	});
}

const nextEnd: Schedule = (after, born) => Math.min(...[...schedules].map((ends) => ends(after, born)));

function settleAll(world: World) {
	const { now, born } = world;
	const ending = [...schedules].filter((ends) => ends(now - 1, born) === now);
	const due = endings.filter(({ time }) => ending.includes(time.ends));
	function settleFor(player: Player, pay: typeof reward) {
		for (const { time, settle } of due) {
			const end = time.endFor?.(player) ?? now;
			if (end > now || end <= now - HOUR) continue;
			world.now = end - 1;
			if (!time.isIdle?.(player)) settle(player, pay);
		}
	}
	for (const player of world.players.values())
		if (!player.isComputed)
			world.calendar.happen(`the claims of ${player.uuid} end at ${now}`, () =>
				sendClaims(player, LETTER, (pay) => settleFor(player, pay)),
			);
	world.now = now;
}

export const unclaimedFeature: Feature = {
	calendar: [{ name: "what is unclaimed comes by mail", when: nextEnd, world: settleAll }],
};
