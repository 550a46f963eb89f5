/*
 * Connects guild wars to the server: the calendar starts and ends them, members fight in them, and
 * requests are answered with pages. An attack passes through `assault`, where `prepare` checks the
 * request and fixes a plan, and `conclude` gets that plan back with the result, records it and
 * sends the new state to both guilds. The requests for pages go through `enterHall` first, which
 * refuses players who may not see the war. Messages that nobody asked for use `hallFor` instead,
 * which leaves such players out.
 */
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { WarLog } from "../../../assets/Script/ui/guildWar/GuildWarRules";
import type { CalendarRow, Feature } from "../../Feature";
import { type Frame, message } from "../../message";
import type { Player } from "../../Player";
import { demand, refuse } from "../../Refusal";
import type { World } from "../../world/World";
import { type BattleMode, finishBattlesBefore, showReplay } from "../battle/battles";
import { guildOf, guilds } from "../guild/state";
import { sendToMembers } from "../guild/views";
import { isOpen, sendSystemDots } from "../town/systems";
import { canBeAttacked, makeSorties, type Plan, recordAttack, startAttack, termsOf } from "./attacks";
import { warCommands } from "./commands";
import { beginWars, endWars } from "./season";
import { buyWare, showShop } from "./shop";
import { achievements, achievementsPage, chestsPage, openChest } from "./spoils";
import { attacksLeft, battleFront, enterHall, type War, wars } from "./state";
import {
	buffPage,
	defencePage,
	dotsPage,
	hallPages,
	logPage,
	pairingsPage,
	rankingPage,
	strongholdPage,
	tiersPage,
	warDots,
} from "./views";
import { sorties, warEnds, warStarts, warTime } from "./warTime";

const hallFor = (player: Player) => (guildOf(player) && isOpen(player, System.guildWar) ? hallPages(player) : []);

function sendSides(world: World, { sides }: War) {
	// A side whose id belongs to no guild here, such as guests or a dissolved guild, is skipped.
	for (const guild of sides.flatMap(({ id }) => guilds.peek(world, id) ?? [])) sendToMembers(world, guild, hallFor);
}

const sendTime = (player: Player) => player.send(warTime(player.now), ...hallFor(player));

const assault: BattleMode<{ war: string; plan: Plan }> = {
	name: "guild war",
	types: [CombatType.guildWar],
	prepare(player, parameter) {
		enterHall(player);
		// The parameter is the defender's uuid and a difficulty from 1 to 3: "abc|2" is accepted,
		// "abc|4" is refused.
		const [, uuid, difficulty] = /^(.*)\|([123])$/.exec(parameter) ?? refuse("请求无效");
		const front = battleFront(player);
		demand(front && !front.war.isOver, "当前没有进行中的公会战");
		// Must come before the order is made, because `front.place` has to point to a stronghold
		// of the attacker.
		demand(front.hold, "开战后加入的成员只能观战");
		demand(attacksLeft(player) > 0, "挑战次数已用完");
		const target = front.foe.holds.findIndex((hold) => hold.uuid === uuid);
		demand(target >= 0, "据点不存在");
		demand(canBeAttacked(front.foe.holds[target]), "废墟已不可挑战了");
		const war = wars.get(player.world, front.war.id);
		const order = { side: front.side, attacker: front.place, target, difficulty: Number(difficulty) };
		const { plan, setup } = startAttack(player.world, war, order);
		return { ...setup, data: { war: war.id, plan } };
	},
	conclude({ world }, { isWon }, { war: id, plan }, replay) {
		const war = wars.find(world, id);
		// The war may be over or gone by the time the fight ends. Then the attack isn't recorded,
		// but a victory still pays its goods.
		if (war && !war.isOver) {
			recordAttack(world, war, plan, isWon, replay);
			sendSides(world, war);
		}
		// Whether the target was a ruin is read from the plan, so a stronghold that fell to
		// somebody else during the fight doesn't change the reward.
		return { goods: isWon ? termsOf(plan.difficulty, plan.isRuin).reward : [], panelIDs: [PanelId.guildWar] };
	},
};

// Fights still running when a war ends are finished before it, so that `conclude` finds the war
// open and counts them.
finishBattlesBefore(warEnds, CombatType.guildWar);

const turn = (name: string, when: CalendarRow["when"], happen: (world: World) => void): CalendarRow => ({
	name,
	when,
	world(world) {
		// The change has to happen first, because the messages below are built from the new state.
		happen(world);
		for (const player of world.online) {
			sendTime(player);
			sendSystemDots(player);
		}
	},
});

function computedMembersAttack(world: World) {
	for (const war of wars.all(world)) {
		makeSorties(world, war);
		// When the server catches up on several rounds of attacks, send the war only after the last round.
		if (sorties(world.now, world.born) > world.targetTime) sendSides(world, war);
	}
}

/**
 * Creates the function that answers a request with the result of `view`. It refuses players without a guild, and those
 * for whom the war is still locked.
 */
const page =
	<Values extends unknown[]>(view: (player: Player, ...values: Values) => Frame | Frame[]) =>
	(player: Player, ...values: Values) => {
		// Comes before the view, so that a refused player causes no page to be built.
		enterHall(player);
		player.send(...[view(player, ...values)].flat());
	};

export const guildWarFeature: Feature = {
	modes: [assault],
	dots: { [System.guildWar]: (player) => !!guildOf(player) && warDots(player).includes(1) },
	calendar: [
		turn("guild wars begin", warStarts, beginWars),
		{ name: "computed members go to war", when: sorties, world: computedMembersAttack },
		turn("guild wars end", warEnds, endWars),
	],
	newDay: sendTime,
	rules: {
		// Has no `enterHall`, so players without a guild get the time as well.
		CG_UNION_WAR_TIME: (player) => player.send(warTime(player.now)),
		CG_UNION_WAR_QUERY: page(hallPages),
		CG_UNION_WAR_BUFF: page(buffPage),
		CG_UNION_WAR_INFO: page(strongholdPage),
		CG_UNION_WAR_DEFLOG: page(defencePage),
		CG_UNION_WAR_MATCH: page(pairingsPage),
		CG_UNION_WAR_RANK: page(rankingPage),
		CG_UNION_WAR_RANK_REWARD: page(tiersPage),
		CG_UNION_WAR_BOX: page(chestsPage),
		CG_UNION_WAR_CHENGJIU: page(achievementsPage),
		CG_UNION_WAR_ATKLOG(player, kind) {
			enterHall(player);
			demand(kind === WarLog.all || kind === WarLog.own);
			const front = battleFront(player);
			// The news is cleared before `dotsPage` is built, so the answer already shows that dot
			// as off.
			if (front?.hold) wars.get(player.world, front.war.id).sides[front.side].holds[front.place].hasNews = false;
			player.send(logPage(player, kind), dotsPage(player));
		},
		CG_UNION_WAR_VIDEO(player, sideId, replay) {
			enterHall(player);
			const war = battleFront(player)?.war;
			// `one.side` is the attacker's, so `sideId` has to be the defender's guild. Replays
			// from outside the player's own war are refused.
			const isRecorded = war?.attacks.some((one) => one.replay === replay && war.sides[1 - one.side].id === sideId);
			demand(isRecorded, "录像已过期");
			showReplay(player, replay);
		},
		CG_UNION_WAR_BOX_GET(player, index) {
			const guild = enterHall(player);
			openChest(player, index);
			// Goes to the whole guild, because one member's opened chest changes the page of the
			// others. Each member gets dots of their own.
			sendToMembers(player.world, guild, (member) => [chestsPage(member), dotsPage(member)]);
		},
		CG_UNION_WAR_CHENGJIU_GET(player, kind, id) {
			enterHall(player);
			demand(achievements.claim(player, id).kind === kind);
			player.send(message("GC_UNION_WAR_CHENGJIU_GET", kind, id), achievementsPage(player, kind), dotsPage(player));
		},
		CG_UNION_WAR_SHOP_QUERY(player, shelf) {
			showShop(player, enterHall(player), shelf);
			player.send(dotsPage(player));
		},
		CG_UNION_WAR_SHOP_BUY: (player, shelf, id, count) => buyWare(player, enterHall(player), shelf, id, count),
	},
	commands: warCommands,
};
