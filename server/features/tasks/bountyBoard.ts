// A role's board of bounties, and how it is dealt.
import { ANY_CAMP, jobOf } from "../../../assets/Script/ui/bounty/BountyRules";
import { tasks } from "../../../catalogue";
import { dayStart } from "../../calendar";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { drawDistinct, pickWeighted } from "../../random";
import { roleState } from "../../world/state";
import { vipLevel, vipLevels } from "../player/vip";

const A_DAY = 5;
/** Heroes of the other two are too rare to ask for. */
const COMMON_CAMPS = [1, 2, 3];
/** An id must fit 16 bits. */
const SERIALS = 300;

export interface Bounty {
	/** 100 × a serial number + the catalogue's row. */
	id: number;
	/** For each hero that it takes. */
	camps: number[];
	/** Both are there once it has started. The heroes are named by uuid. */
	ends?: number;
	heroes?: string[];
	/** It was done on the day of doubles, and has one of them. */
	isDoubled?: boolean;
}

const jobs = new Map(tasks.bounties.map((row) => [row.id, row]));

export const boardOf = roleState(
	"bounties",
	() => ({
		bounties: [] as Bounty[],
		serial: 0,
		/** The day of the last deal, and how many that day has brought. */
		dealt: { day: 0, count: 0 },
		/** By star: the item that the player wants. */
		wishes: {} as Record<number, number | undefined>,
	}),
	{ migrate: (board, keepKnown) => (board.bounties = keepKnown(board.bounties, ({ id }) => jobs.has(jobOf(id)))) },
);

export function jobRow({ id }: { id: number }) {
	const row = jobs.get(jobOf(id));
	if (!row) throw new Error(`bounty ${id} has no row`);
	return row;
}

export const isWaiting = ({ ends }: { ends?: number }) => ends === undefined;
export const isDone = ({ now }: Player, { ends = Infinity }: { ends?: number }) => ends <= now;
export const dailyCount = ({ role }: Player) => A_DAY + vipLevels[vipLevel(role)].bounties;

/** Only a look at the board deals, so the day's bounties may still be owed. */
export function waitingCount(player: Player) {
	const { bounties, dealt } = boardOf.peek(player);
	if (dealt.day !== dayStart(player.now)) return dailyCount(player);
	return bounties.filter(isWaiting).length + Math.max(0, dailyCount(player) - dealt.count);
}

function deal(player: Player, count: number) {
	const board = boardOf(player.role);
	const { random } = player.world;
	for (let left = count; left > 0; left--) {
		const { id, heroes, camps } = pickWeighted(tasks.bounties, ({ weight }) => weight, random);
		const named = drawDistinct(COMMON_CAMPS, random, camps);
		do board.serial = (board.serial % SERIALS) + 1;
		while (board.bounties.some((other) => other.id === 100 * board.serial + id));
		const places = Array.from({ length: heroes }, (_, place) => named[place] ?? ANY_CAMP);
		board.bounties.push({ id: 100 * board.serial + id, camps: places });
	}
}

/** Takes down those that have not started, and deals so many. */
export function renew(player: Player, count: number) {
	const board = boardOf(player.role);
	board.bounties = board.bounties.filter((bounty) => !isWaiting(bounty));
	deal(player, count);
}

/** The board with all that today owes it, also for a VIP level that is new. */
export function todaysBoard(player: Player) {
	const board = boardOf(player.role);
	const [day, count] = [dayStart(player.now), dailyCount(player)];
	if (board.dealt.day === day && board.dealt.count >= count) return board;
	if (board.dealt.day === day) deal(player, count - board.dealt.count);
	else renew(player, count);
	board.dealt = { day, count };
	return board;
}

export function bountyAt(player: Player, id: number) {
	const bounty = todaysBoard(player).bounties.find((one) => one.id === id);
	demand(bounty, "悬赏不存在");
	return bounty;
}
