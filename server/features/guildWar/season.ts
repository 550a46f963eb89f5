// Begins and ends the guild wars, and pays the members.
import { guild as catalogue } from "../../../catalogue";
import { tierOf } from "../../common/boards";
import { sendMail } from "../../common/mail";
import { drawDistinct } from "../../random";
import { summed } from "../../summed";
import type { World } from "../../world/World";
import { writeLog } from "../guild/log";
import { guildOf, guilds } from "../guild/state";
import { sendGuild } from "../guild/views";
import { drawWars } from "./foes";
import { takeChest } from "./spoils";
import {
	byMerit,
	campaignOf,
	distantWarsOf,
	hasWon,
	holderOf,
	type Side,
	veteranOf,
	type WarRecord,
	wars,
} from "./state";
import { CHESTS_LAST, WAR_LASTS } from "./warTime";

/**
 * After a victory, each real player's `challenge` is multiplied by `STEP`. After any other result, it is divided by
 * `STEP`. It stays between `EASIEST` and `HARDEST`, and determines how strong the next computer-controlled opponents
 * are.
 */
const STEP = 1.05;
const [EASIEST, HARDEST] = [0.5, 2];
/** How many of its last opponents are stored for each guild, so that it meets other ones next. */
const REMEMBERED = 4;

function declareWar(world: World, sides: Side[]) {
	const id = `${world.now}-${sides[0].id}`;
	wars.set(world, id, { id, start: world.now, isOver: false, sides, attacks: [] });
	for (const [at, side] of sides.entries()) {
		const guild = guilds.peek(world, side.id);
		if (!guild) continue;
		const campaign = campaignOf(world, guild);
		campaign.war = id;
		campaign.met = [sides[1 - at].id, ...campaign.met].slice(0, REMEMBERED);
		sendGuild(world, guild);
	}
}

export function beginWars(world: World) {
	for (const id of wars.ids(world)) wars.remove(world, id);
	// Skip a war that nobody could fight in: the server is catching up, and even the chests of this war are closed by
	// now.
	if (world.targetTime - world.now >= WAR_LASTS + CHESTS_LAST) return;
	const drawn = drawWars(world);
	for (const sides of drawn.wars) declareWar(world, sides);
	distantWarsOf(world).pairs = drawn.distant;
}

function paySide(world: World, war: WarRecord, place: number) {
	const side = war.sides[place];
	// The computer-controlled members at every second place open a chest as soon as the war ends.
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
	const isWon = hasWon(war, place);
	for (const holder of side.holds.map((hold) => holderOf(world, hold))) {
		if (holder.isComputed) continue;
		const veteran = veteranOf(holder.role);
		veteran.challenge = Math.min(HARDEST, Math.max(EASIEST, veteran.challenge * (isWon ? STEP : 1 / STEP)));
	}
	const guild = guilds.peek(world, side.id);
	if (!guild || !isWon) return;
	campaignOf(world, guild).win++;
	writeLog(world, guild, `公会战中战胜了{1}||${war.sides[1 - place].name}`);
	sendGuild(world, guild);
}

export function endWars(world: World) {
	for (const war of wars.all(world)) {
		war.isOver = true;
		for (const place of war.sides.keys()) paySide(world, war, place);
	}
}
