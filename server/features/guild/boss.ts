import { CombatType } from "../../../assets/Script/configs/CombatType";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { rallyText } from "../../../assets/Script/ui/chat/ChatLinkRules";
import { guild as catalogue, heroes } from "../../../catalogue";
import { DAY, daily, dayStart, every, HOUR } from "../../calendar";
import { count } from "../../common/counters";
import { gainOrMail } from "../../common/mail";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import type { World } from "../../world/World";
import { type BattleMode, settleBattle } from "../battle/battles";
import type { Team } from "../battle/Fight";
import { foeOf, npcCard, teamOf } from "../battle/teams";
import { spend } from "../items/goods";
import { Item, rewardList } from "../items/itemData";
import { Channel, say, worded } from "../social/chatLines";
import { demandOpen, isDoubleDay } from "../town/systems";
import { type Boss, bossesOf, buffAt, buffLevel, damageBoss, hittersOf, openBoss } from "./bossState";
import { bossPage, chaptersPage, fights, freeLeft, lastDamage, likes, sendBoss } from "./bossViews";
import { allGuilds, demandGuild, type Guild, guildOf, guildState, membersOf } from "./state";

const rules = catalogue.bossRule;
const MIDDLE_CELL = 5;
/**
 * The average damage of a fight of a computer-controlled member, as a share of the boss's life. Members whose level is
 * lower than the boss's do less damage.
 */
const BLOW = 0.005;
const HALF_DAY = 12;

/** The number of boss fights that each computer-controlled member has had today, by uuid. */
const computedFightsOf = guildState("boss fights", (): Record<string, number | undefined> => ({}), { reset: daily(0) });

function enter(player: Player, operation?: "manage") {
	demandOpen(player, System.guildBoss);
	return demandGuild(player, operation);
}

/** Returns the chapter's boss, which may have been killed already. Refuses locked chapters. */
function namedBoss({ world }: Player, guild: Guild, chapter: number) {
	const boss = catalogue.bosses.find((row) => row.chapter === chapter);
	demand(boss);
	demand(chapter <= openBoss(world, guild).chapter, "通过上一个章节后解锁");
	return boss;
}

function livingBoss(player: Player, guild: Guild, chapter: number) {
	const boss = namedBoss(player, guild, chapter);
	demand(boss === openBoss(player.world, guild), "该首领已被击杀");
	return boss;
}

function charge(player: Player) {
	const isFree = freeLeft(player) > 0;
	fights.take(player, rules.free + rules.buy);
	if (!isFree) spend(player, [rules.price]);
	count(player, "guildBoss");
}

const isDoubled = (player: Player) => isDoubleDay(player, PanelId.guildBoss);

function payOf({ reward }: Boss, isDouble: boolean) {
	const double = Number(isDouble);
	return { double, goods: reward.map(([item, amount]) => [item, amount * (1 + double)]) };
}

const challenge: BattleMode<{ guild: string; chapter: number; isDouble?: boolean }> = {
	name: "guild boss",
	types: [CombatType.guildBoss],
	prepare(player, parameter) {
		const guild = enter(player);
		const { boss, level, chapter } = livingBoss(player, guild, Number(parameter));
		charge(player);
		const own = teamOf(player.role, CombatType.guildBoss);
		const buffed = { ...own, attrs: [...(own.attrs ?? []), ...buffAt(buffLevel(player.world, guild))] };
		// The fights of all members reduce the same life, which is stored for the guild. So the boss can't die within a
		// fight: only the damage counts.
		const foe: Team = { formation: 1, fighters: [{ ...foeOf(boss, MIDDLE_CELL, level), isUndying: true }] };
		const defender = npcCard(heroes.get(boss).name, foe);
		const data = { guild: guild.id, chapter, isDouble: isDoubled(player) };
		return { type: CombatType.guildBoss, teams: [buffed, foe], defender, data };
	},
	// Fights that an older version saved have no `isDouble`.
	conclude(player, { units, dragons }, { guild: id, chapter, isDouble = isDoubled(player) }) {
		const boss = catalogue.bosses[chapter - 1];
		const damage = [...units, ...dragons].reduce((sum, { side, dealt }) => sum + (side === 0 ? dealt : 0), 0);
		const { goods, double } = payOf(boss, isDouble);
		const guild = guildOf(player);
		if (guild?.id !== id) return { goods, double, ret: 1 };
		damageBoss(player, guild, boss, damage);
		return {
			goods,
			double,
			ret: 1,
			panelIDs: [PanelId.guildBoss],
			after() {
				player.send(message("GC_UNION_ECTYPE_REWARD", 0, damage, rewardList(goods), double));
				sendBoss(player.world, guild, boss);
			},
		};
	},
};

/**
 * Does the damage of the boss fights that are due for computer-controlled members. Each of these members has two fights
 * a day, due twelve hours apart.
 */
function letComputedFight(world: World, guild: Guild) {
	const hour = (world.now - dayStart(world.now)) / HOUR;
	const struck = new Set<Boss>();
	for (const member of membersOf(world, guild).filter(({ isComputed }) => isComputed)) {
		const due = Math.min(2, Math.floor((hour - (member.readonlyRole.identity % HALF_DAY)) / HALF_DAY) + 1);
		for (let done = computedFightsOf.peek(world, guild)[member.uuid] ?? 0; done < due; done++) {
			const boss = openBoss(world, guild);
			computedFightsOf(world, guild)[member.uuid] = done + 1;
			const share = BLOW * Math.min(1, member.readonlyRole.level / boss.level) ** 4;
			damageBoss(member, guild, boss, Math.ceil(boss.life * share * (0.5 + world.random())));
			struck.add(boss);
		}
	}
	for (const boss of struck) sendBoss(world, guild, boss);
}

function setChapter(player: Player, chapter: number, percent = 100) {
	const { world } = player;
	const guild = demandGuild(player);
	const bosses = bossesOf(world, guild);
	bosses.killed = within(chapter, 1, catalogue.bosses.length) - 1;
	const { life } = openBoss(world, guild);
	// Even with 0 percent, leave the boss one point of life.
	bosses.lost = Math.min(Math.floor((life * (100 - within(percent, 0, 100))) / 100), life - 1);
	for (const row of catalogue.bosses) if (row.chapter >= chapter) delete bosses.hitters[row.chapter];
	player.send(chaptersPage(world, guild));
}

export const guildBossFeature: Feature = {
	modes: [challenge],
	dots: {
		[System.guildBoss](player) {
			const guild = guildOf(player);
			return !!guild && freeLeft(player) > 0;
		},
	},
	calendar: [
		{
			name: "computed members fight the boss",
			when: every(HOUR),
			world(world) {
				// While the server catches up on a time that is at least a day ago, run this only in the last hour of
				// each day. By then, all fights of that day are due.
				if (world.targetTime - world.now >= DAY && dayStart(world.now + HOUR) === dayStart(world.now)) return;
				for (const guild of allGuilds(world)) letComputedFight(world, guild);
			},
		},
	],
	newDay(player) {
		const guild = guildOf(player);
		if (guild) player.send(bossPage(player, guild, openBoss(player.world, guild)));
	},
	rules: {
		CG_UNION_ECTYPE_QUERY(player) {
			const guild = enter(player);
			letComputedFight(player.world, guild);
			player.send(chaptersPage(player.world, guild));
		},
		CG_UNION_ONE_ECTYPE_QUERY(player, chapter) {
			const guild = enter(player);
			player.send(bossPage(player, guild, namedBoss(player, guild, chapter)));
		},
		CG_UNION_ONE_ECTYPE_SAODANG(player, chapter) {
			const guild = enter(player);
			settleBattle(player, CombatType.guildBoss);
			const boss = livingBoss(player, guild, chapter);
			const damage = lastDamage(player, guild, boss);
			demand(damage > 0, "请先挑战一次");
			charge(player);
			const { goods, double } = payOf(boss, isDoubled(player));
			gainOrMail(player, goods);
			damageBoss(player, guild, boss, damage);
			player.send(message("GC_UNION_ECTYPE_REWARD", 1, damage, rewardList(goods), double));
			sendBoss(player.world, guild, boss);
		},
		CG_UNION_UP_ECTYPE_BUFF(player, chapter) {
			const { world, now } = player;
			const guild = enter(player);
			const boss = livingBoss(player, guild, chapter);
			const level = buffLevel(world, guild) + 1;
			demand(level <= rules.buff.max, "已满级不需要激活");
			spend(player, [[Item.diamonds, rules.buff.price]]);
			bossesOf(world, guild).buff = { level, until: now + rules.buff.seconds };
			sendBoss(world, guild, boss);
		},
		// Calls the members to the boss with a message in the guild's chat. The server writes the message itself and
		// ignores the client's text.
		CG_UNION_ECTYPE_JIJIE(player, chapter) {
			const { world, now } = player;
			const guild = enter(player, "manage");
			const boss = livingBoss(player, guild, chapter);
			demand(now >= bossesOf.peek(world, guild).nextRally, "集结号角冷却中");
			bossesOf(world, guild).nextRally = now + rules.rally;
			say(
				player,
				Channel.guild,
				worded((translate) => rallyText(chapter, translate)),
			);
			sendBoss(world, guild, boss);
		},
		CG_UNION_ECTYPE_RANK_DO_LIKE(player, chapter, uuid) {
			const { world } = player;
			const guild = enter(player);
			const boss = namedBoss(player, guild, chapter);
			const at = hittersOf(world, guild, boss).findIndex((one) => one.uuid === uuid);
			const hitter = bossesOf(world, guild).hitters[chapter]?.[at];
			demand(hitter, "玩家不在排行中");
			demand(uuid !== player.uuid, "不可以给自己点赞哦");
			likes.take(player, 1, `${chapter}/${uuid}`);
			hitter.likes++;
			player.send(bossPage(player, guild, boss));
		},
	},
	commands: { boss: ["CHAPTER [PERCENT]", setChapter] },
};
