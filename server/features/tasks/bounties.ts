import { ItemId } from "../../../assets/Script/configs/ItemId";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { BarTaskData } from "../../../assets/Script/net/NetData";
import { isDoubleStar, meets, NOT_STARTED } from "../../../assets/Script/ui/bounty/BountyRules";
import { heroes, tasks } from "../../../catalogue";
import { dayStart, HOUR } from "../../calendar";
import { count } from "../../common/counters";
import { limit } from "../../common/limits";
import { gainOrMail } from "../../common/mail";
import { today } from "../../common/periods";
import { payUnclaimedAtEnd } from "../../common/unclaimed";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { summed } from "../../summed";
import { heroAt, heroesOf } from "../heroes/heroes";
import { countOf } from "../items/bag";
import { spend } from "../items/goods";
import { Item, itemData, rewardList } from "../items/itemData";
import { demandOpen, isDoubleDay, isOpen } from "../town/systems";
import {
	type Bounty,
	boardOf,
	bountyAt,
	dailyCount,
	isDone,
	isWaiting,
	jobRow,
	renew,
	todaysBoard,
	waitingCount,
} from "./bountyBoard";

const Refresh = { free: 1, card: ItemId.bountyCard, diamonds: 60 };
const DOUBLES = 3;
const STARS = [...new Set(tasks.bounties.map(({ star }) => star))];

const freeRefreshes = limit("bounty refreshes", today);
const doubles = limit("bounty doubles", today);

const freeLeft = (player: Player) => Refresh.free - freeRefreshes.used(player);
const doublesLeft = (player: Player) => (isDoubleDay(player, PanelId.bounties) ? DOUBLES - doubles.used(player) : 0);
const hasDone = (player: Player) => boardOf.peek(player).bounties.some((bounty) => isDone(player, bounty));
/** Returns the price in diamonds to finish a bounty at once. It depends on the remaining hours, rounded up. */
const hurryPrice = (seconds: number) => 10 * Math.ceil(Math.max(0, seconds) / HOUR);
const secondsLeft = ({ now }: Player, { ends }: Bounty) => (ends === undefined ? NOT_STARTED : Math.max(0, ends - now));

/**
 * For the idle stage: how many bounties can be started, how many a day brings, whether one is done, and how many can
 * still be doubled.
 */
export function bountyOutlook(player: Player): [number, number, number, number] {
	if (!isOpen(player, System.bounties)) return [0, 0, 0, 0];
	return [waitingCount(player), dailyCount(player), Number(hasDone(player)), doublesLeft(player)];
}

const prizesOf = (star: number) => tasks.bounties.filter((row) => row.star === star).map(({ reward }) => reward[0]);

function prizeOf(player: Player, star: number) {
	const prizes = prizesOf(star);
	return prizes.find(([item]) => item === boardOf.peek(player).wishes[star]) ?? prizes[0];
}

function prizeMessage(player: Player, star: number) {
	const [prize] = rewardList([prizeOf(player, star)]);
	return message("GC_BARTASK_CHOOSE_REWARD", prize.id, prize, star);
}

function bountyNet(player: Player, bounty: Bounty) {
	const { name, star, hours } = jobRow(bounty);
	const leftTime = secondsLeft(player, bounty);
	const { bag } = heroesOf.peek(player);
	// Use index 0 for a hero that has left the bag. Without any index, the client would show the bounty as not started.
	const heroIndex = bounty.heroes?.map((uuid) => bag.find((hero) => hero.uuid === uuid)?.index ?? 0) ?? [];
	const times = { leftTime, needTime: hours * HOUR, zuanshiNeed: hurryPrice(leftTime) };
	return BarTaskData.of({ taskID: bounty.id, name, star, ...times, heroIndex });
}

function page(player: Player) {
	const rows = todaysBoard(player).bounties.map((bounty) => bountyNet(player, bounty));
	// biome-ignore format: the values in their groups
	return message(
		"GC_BARTASK_QUERY", dayStart(player.now, 1) - player.now, itemData(Refresh.card, 1), Refresh.diamonds,
		dailyCount(player), 0, 0, freeLeft(player), doublesLeft(player), 0, 0, rows,
	);
}

function openBounty(player: Player, id: number) {
	demandOpen(player, System.bounties);
	return bountyAt(player, id);
}

const sendOf = (player: Player, bounty: Bounty) =>
	player.send(message("GC_BARTASK_UPDATE", 0, bountyNet(player, bounty), 0));

/** The finished bounties that are doubled next: those with the most stars, as many as can still be doubled today. */
function nextDoubled(player: Player) {
	const isAble = (one: Bounty) => isDone(player, one) && !one.isDoubled && isDoubleStar(jobRow(one).star);
	const able = boardOf(player.role).bounties.filter(isAble);
	return able.sort((a, b) => jobRow(b).star - jobRow(a).star).slice(0, doublesLeft(player));
}

// At the end of the day, mark the finished bounties that would pay double on that day, so that they still pay double if
// they are claimed later.
payUnclaimedAtEnd({ ends: today.ends }, (player) => {
	if (doublesLeft(player) > 0) for (const bounty of nextDoubled(player)) bounty.isDoubled = true;
});

/** Pays these bounties and removes them from the board. Returns the goods, and 1 if any were doubled. */
function payOut(player: Player, due: Bounty[]) {
	const board = boardOf(player.role);
	for (const bounty of nextDoubled(player).filter((one) => due.includes(one))) {
		doubles.take(player, DOUBLES);
		bounty.isDoubled = true;
	}
	const prizes = due.map((bounty) => {
		const [item, amount] = prizeOf(player, jobRow(bounty).star);
		return [item, bounty.isDoubled ? 2 * amount : amount];
	});
	const goods = summed(prizes);
	board.bounties = board.bounties.filter((bounty) => !due.includes(bounty));
	gainOrMail(player, goods);
	count(player, "bounty", due.length);
	return [rewardList(goods), Number(due.some(({ isDoubled }) => isDoubled))] as const;
}

export const bountiesFeature: Feature = {
	dots: { [System.bounties]: hasDone },
	rules: {
		CG_BARTASK_QUERY(player) {
			demandOpen(player, System.bounties);
			player.send(...STARS.map((star) => prizeMessage(player, star)), page(player));
		},
		CG_BARTASK_REFRESH(player) {
			demandOpen(player, System.bounties);
			const waiting = todaysBoard(player).bounties.filter(isWaiting).length;
			demand(waiting > 0, "没有可以刷新的悬赏");
			if (freeLeft(player) > 0) freeRefreshes.take(player, Refresh.free);
			else
				spend(player, [countOf(player.role, Refresh.card) > 0 ? [Refresh.card, 1] : [Item.diamonds, Refresh.diamonds]]);
			renew(player, waiting);
			player.send(page(player));
		},
		CG_BARTASK_GET_QUERY(player, id) {
			const bounty = openBounty(player, id);
			demand(isWaiting(bounty), "悬赏已经开始了");
			player.send(message("GC_BARTASK_GET_QUERY", jobRow(bounty).heroStar, bounty.camps));
		},
		CG_BARTASK_GET_DO(player, id, indexes) {
			const bounty = openBounty(player, id);
			const { heroStar, hours } = jobRow(bounty);
			demand(isWaiting(bounty), "悬赏已经开始了");
			demand(new Set(indexes).size === indexes.length, "不能重复选择同一个英雄");
			const team = indexes.map((index) => heroAt(player.role, index));
			const away = boardOf(player.role).bounties.flatMap((other) => other.heroes ?? []);
			demand(!team.some(({ uuid }) => away.includes(uuid)), "英雄正在执行别的悬赏");
			const members = team.map(({ id, star }) => ({ star, camp: heroes.get(id).camp }));
			demand(meets(members, { star: heroStar, camps: bounty.camps }), "还没有满足派遣条件");
			bounty.heroes = team.map(({ uuid }) => uuid);
			bounty.ends = player.now + hours * HOUR;
			sendOf(player, bounty);
		},
		CG_BARTASK_QUICK_FINISH(player, id) {
			const bounty = openBounty(player, id);
			demand(!isWaiting(bounty), "悬赏还没有开始");
			demand(!isDone(player, bounty), "悬赏已经完成了");
			spend(player, [[Item.diamonds, hurryPrice(secondsLeft(player, bounty))]]);
			bounty.ends = player.now;
			sendOf(player, bounty);
		},
		CG_BARTASK_FINISH_TASK(player, id) {
			const bounty = openBounty(player, id);
			demand(isDone(player, bounty), "悬赏还没有完成");
			player.send(message("GC_BARTASK_FINISH_TASK", id, ...payOut(player, [bounty])), page(player));
		},
		CG_BARTASK_FINISH_ALL(player) {
			demandOpen(player, System.bounties);
			const due = todaysBoard(player).bounties.filter((bounty) => isDone(player, bounty));
			demand(due.length > 0, "没有可领取的奖励");
			player.send(message("GC_BARTASK_FINISH_ALL", ...payOut(player, due)), page(player));
		},
		CG_BARTASK_REWARD_QUERY(player, star) {
			demandOpen(player, System.bounties);
			demand(STARS.includes(star), "奖励不存在");
			player.send(message("GC_BARTASK_REWARD_QUERY", star, rewardList(prizesOf(star))));
		},
		CG_BARTASK_CHOOSE_REWARD(player, item, star) {
			demandOpen(player, System.bounties);
			demand(
				prizesOf(star).some(([id]) => id === item),
				"奖励不存在",
			);
			boardOf(player.role).wishes[star] = item;
			player.send(prizeMessage(player, star));
		},
	},
	commands: {
		bounties: [
			"",
			(player) => {
				for (const bounty of boardOf(player.role).bounties.filter((one) => !isWaiting(one))) {
					bounty.ends = player.now;
					sendOf(player, bounty);
				}
			},
		],
	},
};
