// The war gods' thrones. To win a throne, a player fights its guards and not its holder. When a throne is won, its
// guards become stronger.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { HeroInfo, TheStarsRecordList, ThroneMonster, ThroneMsg } from "../../../assets/Script/net/NetData";
import { EVOLUTIONS, Holding, isRankEnough } from "../../../assets/Script/ui/arena/ThroneRules";
import { arena, combat, heroes } from "../../../catalogue";
import { limit } from "../../common/limits";
import { toastOrMail } from "../../common/mail";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message, toast } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { drawDistinct, seeded } from "../../random";
import { ownerOf, roleState, worldState } from "../../world/state";
import type { World } from "../../world/World";
import { type BattleMode, beginBattle, isFighting } from "../battle/battles";
import { findReplay } from "../battle/replays";
import { foeTeam, npcCard, teamOf } from "../battle/teams";
import { placeAmongComputed } from "../computed/computedPlayers";
import { teamPower } from "../editor/formations";
import { WHOLE } from "../heroes/attributes";
import { sendPowers } from "../heroes/changes";
import { attrList } from "../items/itemData";
import { inUse, Look } from "../player/looks";
import { roleBase } from "../player/role";
import { demandOpen } from "../town/systems";
import { assignHonour } from "./honours";
import { qualifyingRank } from "./leagueRanks";

type Throne = (typeof arena.thrones)[number];

const HELD_AT_FIRST = 6;
const KEPT_RECORDS = 10;
/** The jobs of a throne's guards, as ids from `combat.jobs`, from the front to the back. */
const GUARD_JOBS = [1, 2, 2, 3, 4];

interface Seat {
	/** The holder's uuid. Empty if the last holder has left the throne. */
	holder: string;
	evolved: number;
	/** The last fights in which the throne was won, the newest first. */
	wins: { replay: string; time: number; added: number }[];
}

/** The state of each throne, by the throne's id. A throne that nobody has held yet has no entry. */
const seatsOf = worldState("thrones", (): Record<number, Seat | undefined> => ({}));
/**
 * The id of the best throne that the player has won, or 0. Of two thrones, the one with the lower id counts as better.
 */
export const bestThroneOf = roleState("best throne", () => ({ id: 0 }));
const paidWins = limit("paid throne wins", today);

const holderOf = (world: World, { id }: Throne) => world.players.get(seatsOf.peek(world)[id]?.holder ?? "");
const evolvedOf = (world: World, { id }: Throne) => seatsOf.peek(world)[id]?.evolved ?? 0;

function throneOf({ world, uuid }: Player) {
	const seats = seatsOf.peek(world);
	return arena.thrones.find(({ id }) => seats[id]?.holder === uuid);
}

function seatOf(world: World, { id }: Throne) {
	const seat = seatsOf(world)[id] ?? { holder: "", evolved: 0, wins: [] };
	seatsOf(world)[id] = seat;
	return seat;
}

function throneNamed(key: number | string) {
	const throne = arena.thrones.find(({ id }) => `${id}` === `${key}`);
	demand(throne, "王座不存在");
	return throne;
}

/** Frees the player's old throne. Then gives him the new one, if there is one, in place of its holder. */
function enthrone(player: Player, throne?: Throne) {
	const { world } = player;
	const [left, unseated] = [throneOf(player), throne && holderOf(world, throne)];
	if (left) seatOf(world, left).holder = "";
	if (throne) {
		seatOf(world, throne).holder = player.uuid;
		const best = bestThroneOf(player.role);
		best.id = Math.min(best.id || throne.id, throne.id);
		if (unseated) toastOrMail(unseated, "战神殿", `{1}夺走了您的{2}王座||${player.readonlyRole.name}||${throne.name}`);
	}
	for (const title of new Set(arena.thrones.map((row) => row.title))) {
		const holders = arena.thrones.flatMap((row) => (row.title === title && holderOf(world, row)?.uuid) || []);
		assignHonour(world, title, holders);
	}
	for (const moved of unseated ? [player, unseated] : [player]) {
		moved.role.power = teamPower(moved.role, CombatType.mainLine);
		sendPowers(moved);
	}
	// Send the list of thrones to the previous holder, because his client may be showing it.
	unseated?.send(hall(unseated));
}

const champions = heroes.all.filter(({ kind, star }) => kind === "hero" && star >= 5);

/** Returns the guards of a throne, which are always the same heroes. */
function guardsOf({ id, level, guards, evolve }: Throne, evolved: number) {
	const drawn = drawDistinct(champions, seeded(id));
	const { cells } = combat.formations[0];
	const placed = GUARD_JOBS.slice(0, guards).map((wanted, at) => {
		const [hero] = drawn.splice(
			drawn.findIndex(({ job }) => job === wanted),
			1,
		);
		return [cells[at], hero.id];
	});
	return foeTeam(placed, level, 1 + (evolve * evolved) / WHOLE);
}

interface Challenge {
	id: number;
	/** The uuid of the throne's holder when the fight began, or empty. */
	holder: string;
	added: number;
	evolved: number;
}

const challenge: BattleMode<Challenge> = {
	name: "throne",
	conclude(player, { isWon }, { id, holder, added, evolved }, replay) {
		if (!isWon) return {};
		const throne = throneNamed(id);
		const seat = seatOf(player.world, throne);
		const pays = paidWins.used(player) === 0;
		if (pays) paidWins.take(player, 1);
		const goods = pays ? throne.reward : [];
		// If the throne's holder or guards have changed since the fight began, the player doesn't get the throne.
		if (seat.holder !== holder || seat.evolved !== evolved - added)
			return {
				goods,
				param: () => "王座已经易主|0|0|0",
				after: () => player.send(toast(`{1}王座在您战斗时换了主人，请重新挑战||${throne.name}`)),
			};
		seat.evolved = evolved;
		seat.wins = [{ replay, time: player.now, added }, ...seat.wins].slice(0, KEPT_RECORDS);
		enthrone(player, throne);
		const param = () => [throne.name, ...throne.attrs.map(([, bonus]) => bonus), throne.title].join("|");
		return { goods, param };
	},
};

function hall({ world }: Player) {
	const rows = arena.thrones.map((throne) => {
		const role = holderOf(world, throne)?.readonlyRole;
		const holder = role && { name: role.name, bodyID: inUse(role, Look.figure) };
		return ThroneMsg.of({ id: throne.id, vestId: `${throne.id}`, chenghaoIcon: throne.title, ...holder });
	});
	return message("GC_THE_STARS_QUERY", rows);
}

function details(player: Player, throne: Throne) {
	const { world } = player;
	const [holder, own] = [holderOf(world, throne), throneOf(player)];
	const guards = guardsOf(throne, 0).fighters.map(({ id, level }) =>
		ThroneMonster.of({ body: id, camp: heroes.get(id).camp, lv: level }),
	);
	return message(
		"GC_THE_STARS_THRONE_QUERY",
		holder ? [roleBase(holder.readonlyRole)] : [],
		own ? (own === throne ? Holding.this : Holding.another) : Holding.none,
		attrList(throne.attrs),
		guards,
		throne.level,
		evolvedOf(world, throne),
		qualifyingRank(player),
		throne.needRank,
	);
}

function wins(world: World, { id }: Throne) {
	const rows = (seatsOf.peek(world)[id]?.wins ?? []).flatMap(({ replay, time, added }) => {
		const battle = findReplay(world, replay);
		if (!battle) return [];
		const [{ fighters, formation }] = battle.fight.teams;
		const heroList = fighters
			.toSorted((a, b) => a.cell - b.cell)
			.map(({ id, level, star }) => HeroInfo.of({ id, icon: id, lv: level, star, camp: heroes.get(id).camp }));
		return TheStarsRecordList.of({
			atkData: battle.cards[0],
			formation: combat.formations.find((row) => row.id === formation)?.name ?? "",
			heroList,
			time,
			videoUuid: replay,
			evolveCnt: added,
			result: 1,
		});
	});
	return message("GC_THE_STARS_RECORD_QUERY", rows);
}

export const thronesFeature: Feature = {
	modes: [challenge],
	bonus: (role) => throneOf(ownerOf(role))?.attrs ?? [],
	namedReplays: (world) =>
		Object.values(seatsOf.peek(world)).flatMap((seat) => seat?.wins.map((win) => win.replay) ?? []),
	growComputed(player) {
		const place = placeAmongComputed(player);
		if (place <= HELD_AT_FIRST && !seatsOf.peek(player.world)[place])
			seatOf(player.world, throneNamed(place)).holder = player.uuid;
	},
	rules: {
		CG_THE_STARS_QUERY(player) {
			demandOpen(player, System.throne);
			player.send(hall(player));
		},
		CG_THE_STARS_THRONE_QUERY(player, id) {
			demandOpen(player, System.throne);
			player.send(details(player, throneNamed(id)));
		},
		CG_THE_STARS_RECORD_QUERY(player, vestId) {
			demandOpen(player, System.throne);
			player.send(wins(player.world, throneNamed(vestId)));
		},
		CG_THE_STARS_CHALLENGE(player, id, added) {
			demandOpen(player, System.throne);
			const throne = throneNamed(id);
			demand(EVOLUTIONS.includes(added), "进化次数无效");
			demand(!isFighting(player, CombatType.throne), "上一场挑战还没有结束");
			demand(throneOf(player) !== throne, "您已占有该王座了");
			demand(isRankEnough(qualifyingRank(player), throne.needRank), "您的排名不足以挑战");
			const evolved = evolvedOf(player.world, throne) + added;
			const guards = guardsOf(throne, evolved);
			beginBattle(player, challenge, {
				type: CombatType.throne,
				teams: [teamOf(player.role, CombatType.throne), guards],
				defender: npcCard(throne.name, guards),
				data: { id, holder: holderOf(player.world, throne)?.uuid ?? "", added, evolved },
			});
		},
	},
	commands: { throne: ["ID", (player, id) => enthrone(player, id === 0 ? undefined : throneNamed(id))] },
};
