import { SummonSource } from "../../../assets/Script/configs/SummonSource";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { DrawCardNet, DrawCardOpNet, HeroNiceNet } from "../../../assets/Script/net/NetData";
import { heroes, type Pairs, summon } from "../../../catalogue";
import { count } from "../../common/counters";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState } from "../../world/state";
import { drawSkipOf } from "../heroEvent/eliteSummon";
import { addHero, heroesOf, heroRoom, heroSimple } from "../heroes/heroes";
import { heroStatic } from "../heroes/records";
import { bagOf, countOf } from "../items/bag";
import { gain, spend } from "../items/goods";
import { Item, itemData, rewardList } from "../items/itemData";
import { announceSummon } from "../social/news";
import { demandOpen } from "../town/systems";
import { conversionRules } from "./conversion";
import {
	ADVANCED,
	ALL_CAMPS,
	type DrawType,
	FATE,
	FRIENDSHIP,
	heroesOfStar,
	NORMAL,
	rollHero,
	rollStar,
	starsOf,
	TOP_STAR,
} from "./odds";
import { type Source, sources } from "./sources";

type ByType = Record<number, number | undefined>;

const TABS = [NORMAL, ADVANCED, FRIENDSHIP];
/** The number of draws, by the size code of the request. */
const SIZES: ByType = { 1: 1, 2: 10 };
const SCORES: ByType = summon.rules.score;
const FATE_CAMPS: Record<number, number[] | undefined> = { 1: [1], 2: [2], 3: [3], 4: [4, 5] };

export const summonOf = roleState("summon", () => ({
	/** For each type of draw, the time at which all its free draws are available again. */
	freeFullAt: {} as ByType,
	/** For each type of draw, the number of draws since the last five-star hero. */
	misses: {} as ByType,
	/** Points for draws, which players can exchange for heroes. */
	score: 0,
	hadFirstTen: false,
	/** Set by a developer command: the number of stars of all heroes in the next draw. 0 leaves it to chance. */
	luck: 0,
}));

function freeDraws(player: Player, { id, free, every }: DrawType) {
	const untilFull = (summonOf.peek(player).freeFullAt[id] ?? 0) - player.now;
	if (untilFull <= 0) return { leftFreeCnt: free, leftFreeTime: 0 };
	const missing = Math.min(free, Math.ceil(untilFull / every));
	return { leftFreeCnt: free - missing, leftFreeTime: Math.ceil(untilFull - (missing - 1) * every) };
}

const entry = (player: Player, type: DrawType) =>
	DrawCardNet.of({
		id: type.id,
		...freeDraws(player, type),
		items: [type.one, type.ten].map((cost) => itemData(type.item, cost)),
		zuanshi: type.diamonds ?? [0, 0],
	});

function query(player: Player) {
	const { role } = player;
	const entries = TABS.map((type) => entry(player, type));
	const scroll = itemData(FATE.item, countOf(role, FATE.item));
	return message("GC_DRAWCARD_QUERY", entries, summonOf(role).score, scroll, drawSkipOf(role).skip);
}

const termsAt = ({ terms }: Source, type: DrawType) => ({ ...type, ...terms }) as DrawType;

function pay(player: Player, type: DrawType, size: number, { takesFree }: Source) {
	if (size === 1 && takesFree && freeDraws(player, type).leftFreeCnt > 0) {
		const { freeFullAt } = summonOf(player.role);
		freeFullAt[type.id] = Math.max(freeFullAt[type.id] ?? 0, player.now) + type.every;
		return;
	}
	const cost = size === 1 ? type.one : type.ten;
	const scrolls = type.diamonds ? Math.min(cost, countOf(player.role, type.item)) : cost;
	const price = [
		[type.item, scrolls],
		[Item.diamonds, (cost - scrolls) * (type.diamonds?.[0] ?? 0)],
	];
	spend(
		player,
		price.filter(([, amount]) => amount > 0),
	);
}

/** Draws `size` heroes, including guaranteed ones. Returns their ids. */
export function roll(player: Player, type: DrawType, size: number, source: Source, camps = ALL_CAMPS) {
	const state = summonOf(player.role);
	const { random } = player.world;
	const luck = starsOf(type).includes(state.luck) ? state.luck : 0;
	const isFirstTen = type === ADVANCED && size > 1 && !state.hadFirstTen;
	const promised = isFirstTen ? [...summon.rules.firstTen] : [];
	const isFirstOne = type === ADVANCED && size === 1 && state.misses[type.id] === undefined;
	const pool = { camps, favourite: source.favourite?.(player) };
	state.hadFirstTen ||= isFirstTen;
	state.luck = 0;
	return Array.from({ length: size }, () => {
		const misses = state.misses[type.id] ?? 0;
		const star = luck || rollStar(termsAt(source, type), misses, random);
		const isWelcome = isFirstOne && !luck && star < TOP_STAR;
		const promisedId = isWelcome ? summon.rules.firstOne : star === TOP_STAR && promised.shift();
		const drawn = promisedId || rollHero(star, pool, random);
		const id = source.settle?.(player, drawn) ?? drawn;
		state.misses[type.id] = heroes.get(id).star === TOP_STAR ? 0 : misses + 1;
		return id;
	});
}

function handOut(player: Player, id: number) {
	const { rarity, text } = heroes.get(id);
	const isNew = Number(!heroesOf(player.role).book.includes(id));
	const hero = heroSimple(addHero(player, id), player.role);
	const look = { body: id, weightLv: rarity, bubble: text };
	announceSummon(player, id);
	return HeroNiceNet.of({ heroSimple: [hero], heroStatic: [heroStatic(id)], isNew, ...look });
}

function draw(player: Player, type: DrawType, size: number, source: Source, camps?: number[]) {
	demand(heroRoom(player.role) >= size, "英雄背包空间不足");
	pay(player, termsAt(source, type), size, source);
	summonOf(player.role).score += size * (SCORES[type.id] ?? 0);
	count(player, "summon", size);
	if (type === ADVANCED) count(player, "summonHigh", size);
	if (type === FATE) count(player, "summonFate", size);
	return roll(player, type, size, source, camps).map((id) => handOut(player, id));
}

/** Gives this hero without a draw, but shows it like a single advanced draw of that source. */
export function grantAsDraw(player: Player, heroId: number, sourceId: number) {
	demand(heroRoom(player.role) > 0, "英雄背包空间不足");
	const heros = [handOut(player, heroId)];
	const result = DrawCardOpNet.of({ id: ADVANCED.id, op: 1, heros, jifen: summonOf(player.role).score });
	player.send(message("GC_DRAWCARD_OP", result, entry(player, ADVANCED), sourceId));
}

function fateCamps(player: Player, choice: number) {
	const camps = FATE_CAMPS[choice];
	demandOpen(player, System.fateSummon);
	demand(camps, "请选择阵营！");
	return camps;
}

export const summonFeature: Feature = {
	dots: {
		[System.summon]: (player) => TABS.some((type) => freeDraws(player, type).leftFreeCnt > 0),
		[System.fateSummon]: (player) => (bagOf.peek(player).counts[FATE.item] ?? 0) >= FATE.one,
	},
	rules: {
		...conversionRules,
		CG_DRAWCARD_QUERY: (player) => player.send(query(player)),
		CG_DRAWCARD_OP(player, id, op, _skip, sourceId) {
			const type = TABS.find((row) => row.id === id);
			const size = SIZES[op];
			const source = sources[sourceId];
			demandOpen(player, System.summon);
			demand(type && size, "没有这种召唤");
			demand(source && (sourceId === SummonSource.summonScreen || type === ADVANCED), "活动不存在");
			source.check?.(player);
			const heros = draw(player, type, size, source);
			const result = DrawCardOpNet.of({ id, op, heros, jifen: summonOf(player.role).score });
			player.send(message("GC_DRAWCARD_OP", result, entry(player, type), sourceId));
		},
		CG_XIANZHI_ZHAOHUAN_DO(player, camp, size) {
			const camps = fateCamps(player, camp);
			demand(size === 1, "没有这种召唤");
			const [hero] = draw(player, FATE, size, {}, camps);
			const bonus: Pairs = FATE.bonus ? [FATE.bonus] : [];
			gain(player, bonus);
			hero.itemData = rewardList([[hero.body, 1], ...bonus]);
			player.send(message("GC_XIANZHI_ZHAOHUAN_DO", 1, [hero]));
		},
		CG_XIANZHI_DETAIL(player, camp) {
			const camps = fateCamps(player, camp);
			const rows = starsOf(FATE)
				.reverse()
				.flatMap((star) => heroesOfStar(star, camps));
			player.send(message("GC_XIANZHI_DETAIL", rewardList(rows.map(({ id }) => [id, 1]))));
		},
	},
	commands: {
		free: [
			"SECONDS",
			(player, seconds) => {
				demand(seconds >= 0, "数量无效");
				for (const { id, free, every } of [NORMAL, ADVANCED])
					summonOf(player.role).freeFullAt[id] = player.now + (free - 1) * every + Math.min(seconds, every);
				player.send(query(player));
			},
		],
		luck: [
			"STAR",
			({ role }, star) => {
				demand(starsOf(NORMAL).includes(star), "数量无效");
				summonOf(role).luck = star;
			},
		],
	},
};
