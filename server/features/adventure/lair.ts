// The ice dragon's lair: free fights against a boss that can't die, paid by the day's best damage.
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import {
	DragonCiTiaoNet,
	DragonHurtRewardNet,
	DragonRankItemNet,
	DragonRankNet,
} from "../../../assets/Script/net/NetData";
import { adventures, heroes, type Pairs } from "../../../catalogue";
import { daily } from "../../calendar";
import type { BoardRow } from "../../common/boards";
import { count, counted } from "../../common/counters";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { summed } from "../../summed";
import { roleState, sessionState } from "../../world/state";
import type { World } from "../../world/World";
import { type BattleMode, finishBattlesBefore, showReplay } from "../battle/battles";
import { skillNets } from "../heroes/records";
import { rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import { award } from "../social/wardrobe";
import { demandOpen, isDoubleDay } from "../town/systems";
import {
	affixesOn,
	bestDamage,
	boardWithComputed,
	damageBoard,
	hurtNeeded,
	hurtResult,
	lair,
	lairSetup,
	recordDamage,
} from "./lairBoss";

const { hurts: tiers, lairRanks } = adventures;
type Tier = (typeof tiers)[number];

const [ON_SCREEN, RANKED] = [10, 100];
const FRAME = { id: 6007, lastRank: 10 };
const Flag = { opens: 0, onlyTells: 1 };

const everOf = roleState("lair", () => ({ bestTier: 0 }));
const todayOf = roleState("lair day", () => ({ level: 0, tier: 0, gained: [] as Pairs }), { reset: daily(0) });
const sessionOf = sessionState("lair", () => ({ hasOpened: false }));

/**
 * Returns the same role level for the whole day, so that a level-up doesn't raise the damage that the rewards require.
 */
function levelOf({ role }: Player) {
	todayOf(role).level ||= role.level;
	return todayOf(role).level;
}

const needOf = (player: Player, { factor }: Tier) => hurtNeeded(lair, levelOf(player), factor);
const isTripled = ({ role }: Player, { id, triple }: Tier) => triple === 1 && id > everOf(role).bestTier;
const nextTier = ({ role }: Player) => tiers.find(({ id }) => id > todayOf(role).tier);

function nextHurt(player: Player) {
	const next = nextTier(player);
	return next ? needOf(player, next) : 0;
}

const rankNets = (world: World, rows: (BoardRow | undefined)[]) =>
	rows.flatMap((row) => {
		const ranked = row && world.players.get(row.id);
		return ranked ? DragonRankNet.of({ rank: row.rank, hurt: row.value, roleBase: roleBase(ranked.role) }) : [];
	});

function state(player: Player, flag: number) {
	const { world, uuid, role, now } = player;
	const ranks = boardWithComputed(world, lair);
	const next = nextTier(player);
	const [first, second, third] = affixesOn(now).map(({ name }) => name);
	sessionOf(player).hasOpened = true;
	return message(
		"GC_COPY_DRAGON_QUERY",
		rankNets(world, ranks.top(ON_SCREEN)),
		rankNets(world, [ranks.rowOf(uuid), ranks.above(uuid)]),
		flag,
		bestDamage(lair, player),
		nextHurt(player),
		rewardList(next?.reward ?? []),
		Number(!!next && isTripled(player, next)),
		rewardList(todayOf(role).gained),
		first,
		second,
		third,
	);
}

/**
 * Returns the rewards for this damage that the player hasn't got yet today, and whether any of them is tripled. Marks
 * their tiers as paid.
 */
function reachTiers(player: Player, hurt: number) {
	const [day, ever] = [todayOf(player.role), everOf(player.role)];
	const due = tiers.filter((tier) => tier.id > day.tier && hurt >= needOf(player, tier));
	const hasTriple = due.some((tier) => isTripled(player, tier));
	const times = (tier: Tier) => (isTripled(player, tier) ? 3 : 1) * (isDoubleDay(player, PanelId.lair) ? 2 : 1);
	const goods = summed(due.flatMap((tier) => tier.reward.map(([id, amount]) => [id, amount * times(tier)])));
	day.tier = due.at(-1)?.id ?? day.tier;
	day.gained = summed([...day.gained, ...goods]);
	ever.bestTier = Math.max(ever.bestTier, day.tier);
	return { goods, hasTriple };
}

const lairFight: BattleMode<null> = {
	name: "lair",
	types: [lair.mode],
	prepare(player) {
		demandOpen(player, System.lair);
		count(player, "dragon");
		return lairSetup(lair, player, levelOf(player));
	},
	opening: (player) => [state(player, Flag.onlyTells)],
	conclude(player, outcome, _data, replay) {
		const hurt = recordDamage(lair, player, outcome, replay);
		const { goods, hasTriple } = reachTiers(player, hurt);
		return {
			goods,
			ret: 1,
			double: Number(hasTriple),
			panelIDs: [PanelId.lair],
			before: hurtResult(lair, player, hurt, nextHurt(player)),
			after: () => player.send(state(player, Flag.onlyTells)),
		};
	},
};

finishBattlesBefore(today.ends, lair.mode);

function payRanks(world: World) {
	for (const { player, rank } of damageBoard(world, lair).pay(lairRanks, "冰龙巢穴排名奖励")) {
		if (rank <= FRAME.lastRank) award(player, FRAME.id);
	}
	damageBoard(world, lair).clear();
}

function rankPage({ world }: Player) {
	const prizes = lairRanks.map(({ from, to, reward }) =>
		DragonRankItemNet.of({ minRank: from, maxRank: to, item: rewardList(reward) }),
	);
	return message("GC_COPY_DRAGON_RANK_QUERY", rankNets(world, boardWithComputed(world, lair).top(RANKED)), prizes);
}

function tierPage(player: Player) {
	const rows = tiers.map((tier) =>
		DragonHurtRewardNet.of({
			id: tier.id,
			need: needOf(player, tier),
			reward: rewardList(tier.reward),
			sanbei: Number(isTripled(player, tier)),
			isGet: Number(tier.id <= todayOf(player.role).tier),
		}),
	);
	return message("GC_COPY_DRAGON_HURT_QUERY", rows, bestDamage(lair, player), 1);
}

function affixPage(player: Player) {
	const rows = affixesOn(player.now).map(({ id, name, desc }) => DragonCiTiaoNet.of({ id, name, desc }));
	return message("GC_COPY_DRAGON_BOSS_CITIAO", lair.boss, 0, rows, 0);
}

const storyPage = () =>
	message("GC_COPY_DRAGON_BOSS_QUERY", 0, lair.story, skillNets(lair.boss, heroes.get(lair.boss).star));

const answers = (page: (player: Player) => ReturnType<typeof message>) => (player: Player) => {
	demandOpen(player, System.lair);
	player.send(page(player));
};

export const lairFeature: Feature = {
	modes: [lairFight],
	calendar: [{ name: "lair pays", when: daily(0), world: payRanks }],
	dots: { [System.lair]: (player) => counted(player, "dragon", today) === 0 },
	newDay(player) {
		if (sessionOf(player).hasOpened) player.send(state(player, Flag.onlyTells));
	},
	rules: {
		CG_COPY_DRAGON_QUERY: answers((player) => state(player, Flag.opens)),
		CG_COPY_DRAGON_RANK_QUERY: answers(rankPage),
		CG_COPY_DRAGON_HURT_QUERY: answers(tierPage),
		CG_COPY_DRAGON_BOSS_QUERY: answers(storyPage),
		CG_COPY_DRAGON_BOSS_CITIAO: answers(affixPage),
		CG_COPY_DRAGON_VIDEO_LOOK(player, uuid) {
			demandOpen(player, System.lair);
			const replay = damageBoard(player.world, lair).rowOf(uuid)?.replay;
			demand(replay, "录像已过期");
			showReplay(player, replay);
		},
	},
};
