// Chooses the opponents for guild wars. A guild with real players meets another one of similar strength, or else a
// made-up guild of computer-controlled players.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { STRONGHOLD_STARS } from "../../../assets/Script/ui/guildWar/GuildWarRules";
import { guild as catalogue, texts } from "../../../catalogue";
import type { Player } from "../../Player";
import { drawDistinct, pick } from "../../random";
import type { World } from "../../world/World";
import { computedPlayers } from "../computed/computedPlayers";
import { strongestOf, teamPower } from "../editor/formations";
import { guildsByPower } from "../guild/ranking";
import { type Guild, guildOf, membersOf } from "../guild/state";
import { SERVER_NAME } from "../player/role";
import { campaignOf, type Hold, type Side, veteranOf } from "./state";

type Banner = Pick<Side, "id" | "name" | "flag" | "server" | "rank">;

const OTHER_SERVERS = texts.names.servers.filter((name) => name !== SERVER_NAME);
/**
 * Made-up guilds from other servers. They take the second half of the names, because the first half is for the guilds
 * that computer-controlled players create on this server.
 */
const GUEST_GUILDS = texts.names.guilds.slice(texts.names.guilds.length / 2).map((name, at) => ({
	id: `guest-${at + 1}`,
	name,
	server: OTHER_SERVERS[at % OTHER_SERVERS.length],
	flag: catalogue.flags[catalogue.flags.length - 1 - at].id,
}));

/**
 * Two guilds with real players only meet if the smaller number of members is at least this share of the larger one. The
 * same holds for the total power of their members.
 */
const FAIR_SHARE = 0.7;
const TEAM_SIZE = 5;
/**
 * Each member of a made-up guild is drawn from this many computer-controlled players: those whose power is closest to
 * the wanted one.
 */
const NEAREST = 3;

export const newHold = ({ uuid, readonlyRole }: Player): Hold => ({
	uuid,
	name: readonlyRole.name,
	power: teamPower(readonlyRole, CombatType.guildWar),
	stars: STRONGHOLD_STARS,
	ruinFights: 0,
	defended: 0,
	hasNews: false,
	attacks: 0,
	merit: 0,
	starsWon: 0,
});

function sideOf(banner: Banner, players: Player[]): Side {
	const holds = players.map(newHold).sort((a, b) => b.power - a.power);
	return { ...banner, buff: 0, holds, chests: [] };
}

const sum = (numbers: number[]) => numbers.reduce((total, one) => total + one, 0);

/**
 * The total power of the player's `TEAM_SIZE` strongest heroes, whether they are in a line-up or not. Copies of a hero
 * count once.
 */
const bestTeam = ({ readonlyRole }: Player) =>
	sum(
		strongestOf(readonlyRole)
			.slice(0, TEAM_SIZE)
			.map(({ power }) => power),
	);

/**
 * Returns the power by which opponents are chosen. For real players, their highest power in earlier wars also counts,
 * because they could weaken their heroes before the draw.
 */
const strengthOf = (player: Player) =>
	player.isComputed ? player.readonlyRole.power : Math.max(bestTeam(player), veteranOf.peek(player).strength);

export function recordStrength(fighter: Player) {
	if (!fighter.isComputed) veteranOf(fighter.role).strength = strengthOf(fighter);
}

function armyOf(world: World, guild: Guild, rank: number) {
	const { id, name, flag } = guild;
	const players = membersOf(world, guild);
	const banner = { id, name, flag, server: SERVER_NAME, rank };
	return { banner, players, strengths: players.map(strengthOf), ...campaignOf.peek(world, guild) };
}

type Army = ReturnType<typeof armyOf>;

function isFair(own: Army, foe: Army) {
	const areAlike = (a: number, b: number) => Math.min(a, b) >= FAIR_SHARE * Math.max(a, b);
	return (
		areAlike(own.players.length, foe.players.length) &&
		areAlike(sum(own.strengths), sum(foe.strengths)) &&
		!own.met.includes(foe.banner.id)
	);
}

/**
 * Chooses a computer-controlled opponent for each member. The wanted power is that of the member, multiplied by the
 * average `challenge` of the guild's real players.
 */
function draftGuests(world: World, { banner, players, strengths }: Army) {
	const veterans = players.filter(({ isComputed }) => !isComputed).map(veteranOf.peek);
	const challenge = sum(veterans.map((veteran) => veteran.challenge)) / veterans.length;
	const free = new Set(computedPlayers(world).filter((player) => guildOf(player)?.id !== banner.id));
	return strengths.map((strength) => {
		const distance = ({ readonlyRole }: Player) => Math.abs(readonlyRole.power - strength * challenge);
		const nearest = [...free].sort((a, b) => distance(a) - distance(b)).slice(0, NEAREST);
		const guest = pick(nearest, world.random);
		free.delete(guest);
		return guest;
	});
}

/**
 * Returns the two sides of each war in `wars`. `distant` contains made-up pairings of guilds without real players,
 * which are only listed.
 */
export function drawWars(world: World) {
	const guests = drawDistinct(GUEST_GUILDS, world.random);
	/** Returns the next made-up guild that isn't in `met`, and moves it to the end of the queue. */
	function invite(rank: number, met: readonly string[] = []): Banner {
		const [guest] = guests.splice(
			guests.findIndex(({ id }) => !met.includes(id)),
			1,
		);
		guests.push(guest);
		return { ...guest, rank };
	}

	const armies = guildsByPower(world).map((guild, place) => armyOf(world, guild, place + 1));
	const isReal = ({ players }: Army) => players.some(({ isComputed }) => !isComputed);
	const free = new Set(armies.filter((army) => isReal(army) && army.sitsOut !== world.now));
	const wars: Side[][] = [];
	for (const own of free) {
		free.delete(own);
		const foe = pick(
			[...free].filter((one) => isFair(own, one)),
			world.random,
		);
		free.delete(foe);
		const other = foe
			? sideOf(foe.banner, foe.players)
			: sideOf(invite(own.banner.rank, own.met), draftGuests(world, own));
		wars.push([sideOf(own.banner, own.players), other]);
	}

	const idle = armies.filter((army) => !isReal(army)).map(({ banner }) => banner);
	const distant = idle.flatMap((foe, at) => (at % 2 === 1 ? [[idle[at - 1], invite(foe.rank)]] : []));
	return { wars, distant };
}
