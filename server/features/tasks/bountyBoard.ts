// A role's board of bounties, and how it is filled.
import { ANY_CAMP, jobOf } from "../../../assets/Script/ui/bounty/BountyRules";
import { tasks } from "../../../catalogue";
import { dayStart } from "../../calendar";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { drawDistinct, pickWeighted } from "../../random";
import { roleState } from "../../world/state";
import { vipLevel, vipLevels } from "../player/vip";

const A_DAY = 5;
/** The camps that a bounty can require. Heroes of the other two camps are too rare. */
const COMMON_CAMPS = [1, 2, 3];
/** After this many bounties, the serial numbers begin again, because an id must fit 16 bits. */
const SERIALS = 300;

export interface Bounty {
	/** 100 × a serial number + the id of the catalogue's row. */
	id: number;
	/** The required camp of each hero, or `ANY_CAMP`. */
	camps: number[];
	/** `ends` and `heroes` are set when the bounty starts. The heroes are uuids. */
	ends?: number;
	heroes?: string[];
	/** Whether the bounty was doubled: when it was claimed, or at the end of the bounty day. */
	isDoubled?: boolean;
}

const jobs = new Map(tasks.bounties.map((row) => [row.id, row]));

export const boardOf = roleState(
	"bounties",
	() => ({
		bounties: [] as Bounty[],
		serial: 0,
		/** The last day that brought bounties, and how many it has brought. */
		dealt: { day: 0, count: 0 },
		/** The reward item that the player has chosen for bounties, by their number of stars. */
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

/**
 * Counts the bounties that can be started. Today's are only added when the player opens the board, so those that are
 * still missing count as well.
 */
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

/** Removes the bounties that have not started, and adds `count` new ones. */
export function renew(player: Player, count: number) {
	const board = boardOf(player.role);
	board.bounties = board.bounties.filter((bounty) => !isWaiting(bounty));
	deal(player, count);
}

/** The board with all of today's bounties, including those that a new VIP level brings. */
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
