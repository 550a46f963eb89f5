// How wars begin and end.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { STRONGHOLD_STARS } from "../../../assets/Script/ui/guildWar/GuildWarRules";
import { guild as catalogue, texts } from "../../../catalogue";
import { tierOf } from "../../common/boards";
import { sendMail } from "../../common/mail";
import type { Player } from "../../Player";
import { drawDistinct, pick } from "../../random";
import { summed } from "../../summed";
import type { World } from "../../world/World";
import { teamPower } from "../editor/formations";
import { writeLog } from "../guild/log";
import { guildsByPower } from "../guild/ranking";
import { type Guild, guildOf, guilds, membersOf, powerOf } from "../guild/state";
import { tellGuild } from "../guild/views";
import { SERVER_NAME } from "../player/role";
import { takeChest } from "./spoils";
import {
	byMerit,
	campaignOf,
	distantWarsOf,
	type Hold,
	hasWon,
	holderOf,
	type Side,
	type WarRecord,
	wars,
} from "./state";
import { CHESTS_LAST, WAR_LASTS } from "./warTime";

/** The first half of the names is that of this server's computed guilds. */
const GUEST_NAMES = texts.names.guilds.slice(texts.names.guilds.length / 2);
const OTHER_SERVERS = texts.names.servers.filter((name) => name !== SERVER_NAME);

/** Among so many a foe is drawn, but for those of so many last wars. */
const [NEAREST, REMEMBERED] = [3, 4];
/** As shares of the own power. */
const [FAIR_LEAD, BEARABLE_LEAD] = [0.3, 0.6];

export const newHold = ({ uuid, known }: Player): Hold => ({
	...{ uuid, name: known.name, power: teamPower(known, CombatType.guildWar), stars: STRONGHOLD_STARS },
	...{ ruinFights: 0, defended: 0, hasNews: false, attacks: 0, merit: 0, starsWon: 0 },
});

interface Entrant {
	guild: Guild;
	rank: number;
	power: number;
	/** It has no real member. It stands for a guild of another server, in any number of wars. */
	isGuest: boolean;
}

function bannerOf({ guild: { id, name, number }, rank, isGuest }: Entrant) {
	if (!isGuest) return { id, name, server: SERVER_NAME, rank };
	const [guest, server] = [GUEST_NAMES, OTHER_SERVERS].map((names) => names[number % names.length]);
	return { id: `guest-${id}`, name: guest, server, rank };
}

function sideOf(world: World, entrant: Entrant): Side {
	const holds = membersOf(world, entrant.guild).map(newHold);
	const { flag } = entrant.guild;
	return { ...bannerOf(entrant), flag, buff: 0, holds: holds.sort((a, b) => b.power - a.power), chests: [] };
}

/** One of about the same power if there is any, and another one than lately if that is no lost war. */
function drawFoe(world: World, own: Entrant, free: Iterable<Entrant>) {
	const lead = ({ power }: Entrant) => Math.abs(power - own.power) / own.power;
	const { met } = campaignOf.peek(world, own.guild);
	const near = [...free].sort((a, b) => lead(a) - lead(b));
	const [fair, bearable] = [FAIR_LEAD, BEARABLE_LEAD].map((most) => near.filter((one) => lead(one) <= most));
	const fresh = (foes: Entrant[]) => foes.filter(({ guild }) => !met.includes(guild.id));
	const foes = [fresh(fair), fresh(bearable), fair].find(({ length }) => length > 0) ?? near;
	return pick(foes.slice(0, NEAREST), world.random);
}

function declareWar(world: World, pair: Entrant[]) {
	const id = `${world.now}-${pair[0].guild.id}`;
	const sides = pair.map((entrant) => sideOf(world, entrant));
	wars.set(world, id, { id, start: world.now, isOver: false, sides, attacks: [] });
	for (const [at, { guild, isGuest }] of pair.entries()) {
		if (isGuest) continue;
		const campaign = campaignOf(world, guild);
		campaign.war = id;
		campaign.met = [pair[1 - at].guild.id, ...campaign.met].slice(0, REMEMBERED);
		tellGuild(world, guild);
	}
}

export function beginWars(world: World) {
	for (const id of wars.ids(world)) wars.remove(world, id);
	// Nobody could have fought in it, and nobody can see it any more.
	if (world.present - world.now >= WAR_LASTS + CHESTS_LAST) return;
	const entrants = guildsByPower(world).map((guild, place) => ({
		guild,
		rank: place + 1,
		power: powerOf(world, guild),
		isGuest: membersOf(world, guild).every(({ isComputed }) => isComputed),
	}));
	const free = new Set(entrants.filter(({ guild }) => campaignOf.peek(world, guild).sitsOut !== world.now));
	const idle = new Set(free);
	for (const own of free) {
		if (own.isGuest) continue;
		free.delete(own);
		const foe = drawFoe(world, own, free);
		if (foe && !foe.isGuest) free.delete(foe);
		if (foe) declareWar(world, [own, foe]);
		for (const one of [own, foe]) idle.delete(one);
	}
	const others = [...idle].map((entrant, at) => bannerOf({ ...entrant, isGuest: at % 2 === 1 }));
	distantWarsOf(world).pairs = others.flatMap((own, at) =>
		at % 2 === 0 && others[at + 1] ? [[own, others[at + 1]]] : [],
	);
}

function paySide(world: World, war: WarRecord, place: number) {
	const side = war.sides[place];
	// Every other computed member is quick to open its chest.
	const openers = side.holds.map((hold, at) => (at % 2 && holderOf(world, hold).isComputed ? hold.uuid : ""));
	side.chests = drawDistinct(openers, world.random);
	for (const [at, hold] of byMerit(side).entries()) {
		const holder = holderOf(world, hold);
		const hasLeft = !holder.isComputed && guildOf(holder)?.id !== side.id;
		const prize = tierOf(catalogue.warRanks, { rank: at + 1, value: hold.merit })?.reward ?? [];
		sendMail(holder, {
			subject: "公会战战绩奖励",
			body: `您在本轮公会战中获得{1}战绩，位列公会第{2}名。||${hold.merit}||${at + 1}`,
			goods: hasLeft ? summed([...prize, ...takeChest(war, place, holder.uuid)]) : prize,
		});
	}
	const guild = guilds.peek(world, side.id);
	if (!guild || !hasWon(war, place)) return;
	campaignOf(world, guild).win++;
	writeLog(world, guild, `公会战中战胜了{1}||${war.sides[1 - place].name}`);
	tellGuild(world, guild);
}

export function endWars(world: World) {
	for (const war of wars.all(world)) {
		war.isOver = true;
		for (const place of war.sides.keys()) paySide(world, war, place);
	}
}
