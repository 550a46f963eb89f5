import {
	UnionEctypeBuff,
	UnionEctypeState,
	UnionOneEctypeMsg,
	UnionOneEctypeRankList,
	UnionOneEctypeRankReward,
} from "../../../assets/Script/net/NetData";
import { ChapterState } from "../../../assets/Script/ui/guildBoss/BossRules";
import { guild as catalogue, heroes } from "../../../catalogue";
import { limit } from "../../common/limits";
import { today } from "../../common/periods";
import { message } from "../../message";
import type { Player } from "../../Player";
import type { World } from "../../world/World";
import { attrList, rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import { type Boss, bossesOf, buffAt, buffLevel, hittersOf, lifeLeft, openBoss, rankReward } from "./bossState";
import { type Guild, memberIn } from "./state";
import { sendToMembers } from "./views";

const rules = catalogue.bossRule;
const MAX_INT32 = 2 ** 31 - 1;

// Both limits are stored with the player, not with the guild. So they aren't reset when he joins another guild.
export const fights = limit("guild boss fights", today, "你的次数已用完");
export const likes = limit("guild boss likes", today, "请勿重复点赞");

export const freeLeft = (player: Player) => Math.max(0, rules.free - fights.used(player));

export const lastDamage = ({ world, uuid }: Player, guild: Guild, boss: Boss) =>
	Math.min(MAX_INT32, hittersOf(world, guild, boss).find((one) => one.uuid === uuid)?.last ?? 0);

export function chaptersPage(world: World, guild: Guild) {
	const open = openBoss(world, guild);
	const chapters = catalogue.bosses.map(({ chapter, boss }) => {
		const isKilled = chapter < open.chapter;
		const statu = isKilled ? ChapterState.killed : chapter === open.chapter ? ChapterState.open : ChapterState.locked;
		return UnionEctypeState.of({ level: chapter, statu, bossID: boss, name: heroes.get(boss).name });
	});
	return message("GC_UNION_ECTYPE_QUERY", 0, 0, chapters);
}

function buffNet(world: World, guild: Guild) {
	const lv = buffLevel(world, guild);
	const { max: maxLv, price } = rules.buff;
	return UnionEctypeBuff.of({
		lv,
		maxLv,
		// At the highest level, send the price 0, because the client checks the price before it checks the level.
		upNeed: lv < maxLv ? price : 0,
		endTime: Math.max(0, bossesOf.peek(world, guild).buff.until - world.now),
		attr: attrList(buffAt(lv)),
		nextAttr: attrList(buffAt(Math.min(lv + 1, rules.buff.max))),
	});
}

export function bossPage(player: Player, guild: Guild, boss: Boss) {
	const { world, now } = player;
	const rankList = hittersOf(world, guild, boss).flatMap(({ uuid, damage, likes: like }, at) => {
		const hitter = world.players.get(uuid);
		if (!hitter) return [];
		return UnionOneEctypeRankList.of({
			roleBase: roleBase(hitter.readonlyRole),
			post: memberIn(guild, uuid)?.post ?? 0,
			damage,
			like,
			isLike: likes.used(player, `${boss.chapter}/${uuid}`),
			reward: rewardList(rankReward(boss, at + 1)),
		});
	});
	const left = lifeLeft(world, guild, boss);
	const record = UnionOneEctypeMsg.of({
		level: boss.chapter,
		monsterName: heroes.get(boss.boss).name,
		body: boss.boss,
		rankList,
		bloodVolume: left,
		allBlood: boss.life,
		reward: rewardList(boss.reward),
		killReward: rewardList(boss.kill),
		rankReward: boss.ranks.map(({ from, to, reward }) =>
			UnionOneEctypeRankReward.of({ minRank: from, maxRank: to, reward: rewardList(reward) }),
		),
	});
	return message(
		"GC_UNION_ONE_ECTYPE_QUERY",
		record,
		freeLeft(player),
		rules.free + rules.buy - fights.used(player) - freeLeft(player),
		rules.price[1],
		Number(left === 0),
		lastDamage(player, guild, boss),
		Math.max(0, bossesOf.peek(world, guild).nextRally - now),
		buffNet(world, guild),
	);
}

/**
 * Sends the boss to the members who are online. If another boss can be fought by now, also sends the list of chapters.
 */
export function sendBoss(world: World, guild: Guild, boss: Boss) {
	const chapters = openBoss(world, guild) === boss ? [] : [chaptersPage(world, guild)];
	sendToMembers(world, guild, (member) => [bossPage(member, guild, boss), ...chapters]);
}
