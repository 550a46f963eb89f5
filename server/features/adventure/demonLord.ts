// The demon lord can be fought on two evenings a week. Players are ranked by the best damage of one fight, guilds by
// the sum of their members' best.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { BillboardAimNet, BillboardItemNet } from "../../../assets/Script/net/NetData";
import { EVENINGS, isAwake, WAKES_AT } from "../../../assets/Script/ui/demonLord/DemonLordRules";
import { BoardKind } from "../../../assets/Script/ui/rank/RankRules";
import { adventures } from "../../../catalogue";
import { type Schedule, weekly } from "../../calendar";
import { goals } from "../../common/goals";
import { period } from "../../common/periods";
import { payUnclaimedAtEnd } from "../../common/unclaimed";
import type { Feature } from "../../Feature";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState } from "../../world/state";
import type { World } from "../../world/World";
import { assignHonour } from "../arena/honours";
import { type BattleMode, finishBattlesBefore } from "../battle/battles";
import { type Ranking, roleRanking } from "../billboard/rankings";
import { guildRow } from "../guild/ranking";
import { type Guild, guildOf, guildState, memberIn } from "../guild/state";
import type { reward } from "../items/goods";
import { rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import { demandOpen, isOpen } from "../town/systems";
import {
	bestDamage,
	boardWithComputed,
	damageBoard,
	hall,
	hurtNeeded,
	hurtResult,
	lairSetup,
	recordDamage,
} from "./lairBoss";

const { blows, allies } = adventures.demonLord;

const evenings: Schedule = (after, born) => Math.min(...EVENINGS.map((day) => weekly(day, WAKES_AT)(after, born)));
const evening = period("demon lord", { reset: evenings });
const bedtimes: Schedule = (after, born) => Math.min(...EVENINGS.map((day) => weekly(day + 1, 0)(after, born)));
/** The role's level at its first fight counts for the whole evening, so that a level-up doesn't raise the goals. */
const eveningOf = roleState("demon lord", () => ({ level: 0 }), { reset: evenings });

const levelOf = (player: Player) => eveningOf.peek(player).level || player.readonlyRole.level;
const needOf = (player: Player, { factor }: { factor: number }) => hurtNeeded(hall, levelOf(player), factor);

/** The guilds that have fought, sorted by damage, the highest first. */
function guildsIn(world: World) {
	const sums = new Map<string, { guild: Guild; hurt: number; fighters: number }>();
	for (const { id, value } of boardWithComputed(world, hall).top()) {
		const player = world.players.get(id);
		const guild = player && guildOf(player);
		if (!guild) continue;
		const { hurt, fighters } = sums.get(guild.id) ?? { hurt: 0, fighters: 0 };
		sums.set(guild.id, { guild, hurt: hurt + value, fighters: fighters + 1 });
	}
	return [...sums.values()].sort((a, b) => b.hurt - a.hurt);
}

function standingOf(player: Player) {
	const own = guildOf(player);
	const all = guildsIn(player.world);
	const place = all.findIndex(({ guild }) => guild.id === own?.id);
	return place < 0 ? undefined : { ...all[place], place };
}

/**
 * The uuids of members who fought on the last evening and then left the guild. They still count for the guild's gifts.
 */
const formerOf = guildState("demon lord", () => ({ fighters: [] as string[] }), { reset: evenings });

function fightersBeside(player: Player) {
	const guild = guildOf(player);
	if (!guild) return 0;
	const former = formerOf.peek(player.world, guild).fighters.filter((uuid) => !memberIn(guild, uuid));
	return (standingOf(player)?.fighters ?? 0) + new Set(former).size;
}

const guilds: Ranking = {
	top: (world, count) =>
		guildsIn(world)
			.slice(0, count)
			.map(({ guild, hurt }, place) => guildRow(world, guild, place, hurt)),
	own(player) {
		const own = standingOf(player);
		if (!own) return BillboardItemNet.of({ roleBase: roleBase(player.readonlyRole) });
		return guildRow(player.world, own.guild, own.place, own.hurt);
	},
};

interface Prize {
	reward: number[];
}

/** Declares the gifts of a board. `requirement` returns the text that the client shows as the requirement of a gift. */
function gifts<Row extends Prize>(
	kind: number,
	rows: readonly Row[],
	isReached: (player: Player, row: Row) => boolean,
	requirement: (player: Player, row: Row) => string,
) {
	const listed = rows.map((row, i) => ({ id: 100 * kind + i + 1, need: 1, row, reward: [row.reward] }));
	const { list, claim, canClaim, claimAll } = goals(`demon lord ${kind}`, listed, {
		period: evening,
		isOpen: (player) => isOpen(player, System.lair),
		progress: (player, { row }) => Number(isReached(player, row)),
		hasOwnEnd: true,
	});
	const settle = (player: Player, pay: typeof reward) => {
		if (bestDamage(hall, player) > 0 && canClaim(player)) claimAll(player, pay);
	};
	payUnclaimedAtEnd(evening, settle, { isOfGuild: kind === BoardKind.demonLordGuilds });
	return {
		claim,
		list: (player: Player) =>
			list(player).map(({ id, row, state, reward }) =>
				BillboardAimNet.of({ id, value: requirement(player, row), status: state, item: rewardList(reward)[0] }),
			),
	};
}

const demandAwake = ({ now }: Player) => demand(isAwake(now), "每周四、六18：00开启");

const fight: BattleMode<null> = {
	name: "demon lord",
	types: [hall.mode],
	opensEditor: demandAwake,
	prepare(player) {
		demandOpen(player, System.lair);
		demandAwake(player);
		eveningOf(player.role).level ||= player.role.level;
		return lairSetup(hall, player, levelOf(player));
	},
	conclude(player, outcome, _data, replay) {
		const hurt = recordDamage(hall, player, outcome, replay);
		const next = blows.find((blow) => needOf(player, blow) > bestDamage(hall, player));
		return { ret: 1, before: hurtResult(hall, player, hurt, next ? needOf(player, next) : 0) };
	},
};

finishBattlesBefore(bedtimes, hall.mode);

/**
 * The ids of two titles: for the best fighter, and for the members of the best guild. Their owners keep them after an
 * evening on which no real player has fought.
 */
const [HUNTER, HUNTERS] = [7013, 7012];

function assignTitles(world: World) {
	const fighters = damageBoard(world, hall).top();
	if (fighters.every(({ id }) => world.players.get(id)?.isComputed)) return;
	assignHonour(world, HUNTER, [fighters[0].id]);
	const [first] = guildsIn(world);
	if (first)
		assignHonour(
			world,
			HUNTERS,
			first.guild.members.map(({ uuid }) => uuid),
		);
}

export const demonLordFeature: Feature = {
	modes: [fight],
	leftGuild(player, id) {
		if (bestDamage(hall, player) > 0) formerOf(player.world, { id }).fighters.push(player.uuid);
	},
	calendar: [
		{ name: "demon lord wakes", when: evenings, world: (world) => damageBoard(world, hall).clear() },
		{ name: "demon lord sleeps", when: bedtimes, world: assignTitles },
	],
	rankings: {
		[BoardKind.demonLord]: {
			...roleRanking(undefined, (world) => boardWithComputed(world, hall)),
			goals: gifts(
				BoardKind.demonLord,
				blows,
				(player, blow) => bestDamage(hall, player) >= needOf(player, blow),
				(player, blow) => `单次伤害达到{1}||${needOf(player, blow)}`,
			),
		},
		[BoardKind.demonLordGuilds]: {
			...guilds,
			goals: gifts(
				BoardKind.demonLordGuilds,
				allies,
				(player, { need }) => fightersBeside(player) >= need,
				(_, { need }) => `公会有{1}人参战||${need}`,
			),
		},
	},
};
