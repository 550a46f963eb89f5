import { System } from "../../../assets/Script/configs/SystemDefine";
import { DonateReward, UnionDonate } from "../../../assets/Script/net/NetData";
import { DonationState } from "../../../assets/Script/ui/guild/GuildRules";
import { guild as catalogue } from "../../../catalogue";
import { count, dayOfLogin } from "../../common/counters";
import { goals } from "../../common/goals";
import { limit } from "../../common/limits";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import type { World } from "../../world/World";
import { reward, spend } from "../items/goods";
import { itemData, rewardList } from "../items/itemData";
import { demandOpen } from "../town/systems";
import { logDonations } from "./log";
import { addExp } from "./membership";
import { dayOf, demandGuild, type Guild, guildOf, levelOf, opened } from "./state";
import { sendGuild, sendToMembers } from "./views";

type Donation = (typeof catalogue.donate)[number];

function expOfToday(player: Player) {
	const guild = guildOf(player);
	return guild ? dayOf.peek(player.world, guild).exp : 0;
}

const chests = goals("guild chests", catalogue.donateBoxes, {
	period: dayOfLogin,
	progress: expOfToday,
	isOfGuild: true,
});
// The limit is stored with the player, not with the guild. So he can't donate again on the same day after changing
// guilds.
const given = limit("guild donation", today);
const hasGiven = (player: Player) => catalogue.donate.some(({ id }) => given.used(player, id) > 0);

function page(player: Player, guild: Guild) {
	const otherwise = hasGiven(player) ? DonationState.closed : DonationState.open;
	const kinds = catalogue.donate.map(({ id, price, reward, exp }) =>
		UnionDonate.of({
			type: id,
			needCost: itemData(price[0], price[1]),
			unionContr: rewardList(reward)[0],
			unionExp: exp,
			state: given.used(player, id) ? DonationState.given : otherwise,
		}),
	);
	const boxes = chests
		.list(player)
		.map(({ id, need, reward, state }) => DonateReward.of({ id, needExp: need, reward: rewardList(reward), state }));
	const { level, exp } = guild;
	return message(
		"GC_UNION_DONATE_QUERY",
		level,
		exp,
		levelOf(guild).exp,
		Number(hasGiven(player)),
		expOfToday(player),
		kinds,
		boxes,
	);
}

/** Adds experience to the guild, and to the day's total that unlocks the donation chests. */
export function bringExp(world: World, guild: Guild, exp: number) {
	dayOf(world, guild).exp += exp;
	addExp(world, guild, exp);
}

/** Records the donation in the guild, without charging or rewarding the member. */
export function donate({ world, uuid }: Player, guild: Guild, { exp }: Donation) {
	for (const member of opened(world, guild).members) if (member.uuid === uuid) member.donated += exp;
	dayOf(world, guild).donated[uuid] = exp;
	logDonations(world, guild);
	bringExp(world, guild, exp);
}

export function sendDonations(world: World, guild: Guild) {
	sendGuild(world, guild);
	sendToMembers(world, guild, (member) => [page(member, guild)]);
}

function enter(player: Player) {
	demandOpen(player, System.guildDonation);
	return demandGuild(player);
}

export const guildDonationsFeature: Feature = {
	dots: { [System.guildDonation]: (player) => !!guildOf(player) && (!hasGiven(player) || chests.canClaim(player)) },
	newDay(player) {
		const guild = guildOf(player);
		if (guild) player.send(page(player, guild));
	},
	rules: {
		CG_UNION_DONATE_QUERY: (player) => player.send(page(player, enter(player))),
		CG_UNION_DONATE_DO(player, id) {
			const guild = enter(player);
			const donation = catalogue.donate.find((row) => row.id === id);
			demand(donation);
			demand(!hasGiven(player), "今天已经捐献过了");
			given.take(player, 1, id);
			spend(player, [donation.price]);
			reward(player, donation.reward);
			count(player, "donate");
			donate(player, guild, donation);
			sendDonations(player.world, guild);
		},
		CG_UNION_DONATE_REWARD_GET(player, id) {
			const guild = enter(player);
			chests.claim(player, id);
			player.send(page(player, guild));
		},
	},
};
