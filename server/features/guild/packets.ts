// Red packets: diamonds for the members of a guild. Players buy them with real money, and computer-controlled members
// send some for free. A packet is divided into shares, and each member can take at most one share.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { GetRedBagList, RedBagBillboard, RedBagInfo, UnionRedBag } from "../../../assets/Script/net/NetData";
import { redPacketLink } from "../../../assets/Script/ui/chat/ChatLinkRules";
import { PacketState } from "../../../assets/Script/ui/guildPackets/PacketRules";
import { guild as catalogue, offers } from "../../../catalogue";
import { DAY, MINUTE, weekly } from "../../calendar";
import { paidGift } from "../../common/eventViews";
import { offersLeft } from "../../common/offers";
import { ever, today } from "../../common/periods";
import { payUnclaimedAtEnd } from "../../common/unclaimed";
import type { Feature, Terms } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { drawDistinct, pick } from "../../random";
import { alarm } from "../../world/Calendar";
import type { Frozen } from "../../world/state";
import type { World } from "../../world/World";
import { reward } from "../items/goods";
import { Item, itemData, rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import { Channel, say, worded } from "../social/chatLines";
import { allGuilds, demandGuild, type Guild, guildOf, guildState, guilds, memberIn, membersOf } from "./state";
import { sendToMembers } from "./views";

type Kind = (typeof catalogue.redBags)[number];

/**
 * `takers.length` doubles as the index of the next free share, so `takers` may only be appended
 * to. Removing or reordering an entry would change which share belongs to whom.
 */
interface Packet {
	id: number;
	kind: number;
	sender: string;
	time: number;
	shares: number[];
	/** The first taker gets the first share, the second taker the second one, and so on. */
	takers: { uuid: string; time: number }[];
}

const A_DAY = 3;
/**
 * The wait before the first computer-controlled member takes a share of a new packet, and between
 * two such takes.
 */
const COMPUTED_PACE = 10 * MINUTE;
const LISTED = 50;

const packetsOf = guildState("packets", () => ({
	lastId: 0,
	/** The guild's packets, the newest first. */
	list: [] as Packet[],
	/** The price in yuan of all packets that each member has sent, and their number, by the member's uuid. */
	sent: {} as Record<string, { yuan: number; count: number } | undefined>,
}));

/**
 * The comparison is strict, so a packet counts as expired from the very second in which it becomes
 * one `DAY` old.
 */
const isLive = (world: World) => (packet: { time: number }) => packet.time + DAY > world.now;
const livePackets = (world: World, guild: Guild) => packetsOf(world, guild).list.filter(isLive(world));
/** Whether the player has been in the guild since the packet was sent. Otherwise, he can't take a share. */
const isFor = (guild: Guild, uuid: string, { time }: Frozen<Packet>) =>
	(memberIn(guild, uuid)?.since ?? Infinity) <= time;
const hasTaken = ({ takers }: Frozen<Packet>, uuid: string) => takers.some((taker) => taker.uuid === uuid);
/**
 * Shares are used up one per taker, so comparing the two lengths is enough and no separate counter
 * is kept.
 */
const isEmpty = ({ takers, shares }: Frozen<Packet>) => takers.length >= shares.length;
/** Whether the packet still has a share for this member. Doesn't check whether the packet has expired. */
const isOpenTo = (guild: Guild, uuid: string) => (packet: Frozen<Packet>) =>
	isFor(guild, uuid, packet) && !hasTaken(packet, uuid) && !isEmpty(packet);

/** Returns `parts` random whole numbers of at least 1 that add up to `whole`. */
function cutIntoShares(whole: number, parts: number, random: () => number) {
	// These are the places where `whole` can be cut: for 10 they are 1 to 9. The cuts are distinct
	// and lie strictly between 0 and `whole`, so no share is 0. This needs `parts` to be at most
	// `whole`.
	const places = Array.from({ length: whole - 1 }, (_, at) => at + 1);
	const cuts = [0, ...drawDistinct(places, random, parts - 1).sort((a, b) => a - b), whole];
	// `slice(1)` shifts the index by one, so `cuts[at]` is the cut before `cut`. For `whole` 10
	// and `parts` 3, the drawn places 7 and 3 give the cuts 0, 3, 7, 10 and thus the shares 3, 4,
	// 3.
	return cuts.slice(1).map((cut, at) => cut - cuts[at]);
}

function listPage({ world, uuid }: Player, guild: Guild) {
	const stateOf = (packet: Packet) =>
		hasTaken(packet, uuid) ? PacketState.taken : isEmpty(packet) ? PacketState.empty : PacketState.open;
	// A player who leaves and joins again gets a new `since`, so packets from before his return
	// are no longer listed for him.
	const packets = livePackets(world, guild).filter((packet) => isFor(guild, uuid, packet));
	const rows = packets.flatMap((packet) => {
		const [kind, sender] = [catalogue.redBags.find(({ id }) => id === packet.kind), world.players.get(packet.sender)];
		// A packet is left out if its kind isn't in the catalogue or its sender isn't among the
		// world's players, because the row needs data from both.
		if (!kind || !sender) return [];
		return UnionRedBag.of({
			id: packet.id,
			type: kind.id,
			name: kind.name,
			desc: kind.desc,
			time: packet.time,
			sender: roleBase(sender.readonlyRole),
			senderPost: memberIn(guild, sender.uuid)?.post ?? 0,
			statu: stateOf(packet),
			bagCnt: packet.shares.length,
			nowCnt: packet.takers.length,
			item: rewardList([[Item.diamonds, kind.diamonds]]),
		});
	});
	// The sort is stable, so packets with the same state stay in the order of the stored list, the
	// newest first. Cutting after sorting drops the rows with the highest `statu` first.
	return message("GC_UNION_RED_BAG_QUERY", rows.sort((a, b) => a.statu - b.statu).slice(0, LISTED));
}

function takersPage(world: World, { takers, shares }: Packet) {
	// `at` counts all takers, including those whose player isn't found and who get no row, so each
	// row still shows the share that its taker got.
	const rows = takers.flatMap(({ uuid, time }, at) => {
		const taker = world.players.get(uuid);
		return taker
			? GetRedBagList.of({ role: roleBase(taker.readonlyRole), time, item: itemData(Item.diamonds, shares[at]) })
			: [];
	});
	return message("GC_UNION_SINGLE_RED_BAG_QUERY", rows);
}

function offersPage(player: Player) {
	const rows = catalogue.redBags.map(({ id, name, desc, diamonds, parts, offer }) => {
		const { buyMsg, item } = paidGift(player, { id, icon: id, offer, formerYuan: offers.get(offer).yuan }, today);
		return RedBagInfo.of({
			type: id,
			index: id,
			name,
			desc,
			bagCnt: parts,
			buyItem: buyMsg[0],
			item: rewardList([[Item.diamonds, diamonds]]),
			reward: item,
			// How many packets of this kind the player can still buy today.
			maxSendCnt: offersLeft(player, offer),
		});
	});
	return message("GC_UNION_SEND_RED_BAG_QUERY", rows);
}

/**
 * The page is built separately for each member, because the state of a packet and whether it is
 * listed at all depend on who looks.
 */
const sendPackets = (world: World, guild: Guild) => sendToMembers(world, guild, (member) => [listPage(member, guild)]);

/**
 * A chain of alarms: each run lets one computer-controlled member take a share and then sets the
 * next alarm. A run that returns early sets none, and only `send` starts a chain, so this ends the
 * chain for the packet for good.
 */
const computedTake = alarm<{ guild: string; id: number }>("a computed member takes a share", (world, which) => {
	const guild = guilds.peek(world, which.guild);
	const packet = guild && livePackets(world, guild).find(({ id }) => id === which.id);
	if (!guild || !packet) return;
	// The members who could still take a share, real and computer-controlled ones together.
	const without = membersOf(world, guild).filter(({ uuid }) => isFor(guild, uuid, packet) && !hasTaken(packet, uuid));
	const waiting = without.filter(({ isComputed }) => isComputed);
	// Leave a share for each real player who can still take one.
	const reserved = without.length - waiting.length;
	// With 5 shares, 2 takers and 3 real players who haven't taken yet, 3 shares are left and 3
	// are reserved, so the computer-controlled members stop here.
	if (waiting.length === 0 || packet.shares.length - packet.takers.length <= reserved) return;
	// The take is only recorded. Unlike in `take`, no diamonds are paid out.
	packet.takers.push({ uuid: pick(waiting, world.random).uuid, time: world.now });
	computedTake(world, world.now + COMPUTED_PACE, which);
	sendPackets(world, guild);
});

/**
 * Used for bought packets as well as for those of computer-controlled members. It charges nothing
 * and checks no limit, but refuses a sender without a guild.
 */
function send(sender: Player, { id: kind, name, diamonds, parts, offer }: Kind) {
	const { world, uuid, now } = sender;
	const guild = demandGuild(sender);
	const packets = packetsOf(world, guild);
	const id = ++packets.lastId;
	const shares = cutIntoShares(diamonds, parts, world.random);
	// The new packet goes to the front to keep the newest first. Expired packets are deleted from
	// the state only here, so until the next packet is sent, readers must filter with `isLive`.
	packets.list = [{ id, kind, sender: uuid, time: now, shares, takers: [] }, ...livePackets(world, guild)];
	const { yuan = 0, count = 0 } = packets.sent[uuid] ?? {};
	// These totals are kept apart from the list, so they survive the expiry of the packets. The
	// price is also added when a computer-controlled member sends a packet for free.
	packets.sent[uuid] = { yuan: yuan + offers.get(offer).yuan, count: count + 1 };
	computedTake(world, now + COMPUTED_PACE, { guild: guild.id, id });
	const line = worded((translate) => `${translate("红包来啦！")}【${translate(name)}】${redPacketLink(translate)}`);
	say(sender, Channel.guild, line);
	sendPackets(world, guild);
}

/**
 * Doesn't check anything, so the caller must make sure that the packet is live and open to the
 * player.
 */
function take(player: Player, { shares, takers }: Packet, pay: typeof reward) {
	// Pay before adding the taker, because `takers.length` is the index of his share: with 2
	// takers so far he gets `shares[2]`. After the push it would point to the next share.
	pay(player, [[Item.diamonds, shares[takers.length]]]);
	takers.push({ uuid: player.uuid, time: player.now });
}

// Takes a share of each packet that the player can still take from. Called when he leaves the guild, so that he doesn't
// lose these shares.
const takeAll = (player: Player, pay: typeof reward) => {
	const { world, uuid } = player;
	const guild = guildOf(player);
	// This has to run while the player still belongs to the guild, since his packets can't be
	// found afterwards. `leave` and `dissolve` therefore send the claims before they call
	// `release`.
	if (!guild) return;
	const open = livePackets(world, guild).filter(isOpenTo(guild, uuid));
	for (const packet of open) take(player, packet, pay);
	if (open.length > 0) sendPackets(world, guild);
};
payUnclaimedAtEnd(ever, takeAll, { isOfGuild: true });

/**
 * Looks only among the live packets of the player's own guild, so an unknown id is refused with
 * the same text as an expired packet. Whether he has already taken a share is left to the caller.
 */
function namedPacket(player: Player, id: number) {
	const guild = demandGuild(player);
	const packet = livePackets(player.world, guild).find((one) => one.id === id);
	demand(packet, "红包已过期");
	demand(isFor(guild, player.uuid, packet), "只能领取加入公会后发出的红包");
	return packet;
}

const termsOf = (kind: Kind): Terms => ({
	limit: A_DAY,
	period: today,
	check: (player) => void demandGuild(player),
	start(player) {
		send(player, kind);
		player.send(offersPage(player));
	},
});

function awaitsTaker(player: Player) {
	const { world, uuid } = player;
	const guild = guildOf(player);
	// Reads with `peek`, so that checking for a red dot doesn't create packet state for a guild
	// that has none.
	return !!guild && packetsOf.peek(world, guild).list.filter(isLive(world)).some(isOpenTo(guild, uuid));
}

/**
 * In each guild with both real and computer-controlled members, lets one of the computer-controlled ones send a red
 * packet.
 */
function sendComputedPackets(world: World) {
	for (const guild of allGuilds(world)) {
		const members = membersOf(world, guild);
		const computed = members.filter(({ isComputed }) => isComputed);
		// Skips guilds without computer-controlled members and guilds that consist only of them:
		// with 4 members, 1 to 3 must be computer-controlled.
		if (computed.length > 0 && computed.length < members.length)
			send(pick(computed, world.random), catalogue.redBags[0]);
	}
}

export const guildPacketsFeature: Feature = {
	dots: { [System.guild]: awaitsTaker },
	calendar: [
		{
			name: "a member treats the guild",
			when: weekly(catalogue.treat.day, catalogue.treat.hour),
			world: sendComputedPackets,
		},
	],
	offers: Object.fromEntries(catalogue.redBags.map((kind) => [kind.offer, termsOf(kind)])),
	// The buying limit counts per day, so the offers are sent again with the new numbers, along
	// with a list without the packets that have expired.
	newDay(player) {
		const guild = guildOf(player);
		if (guild) player.send(listPage(player, guild), offersPage(player));
	},
	rules: {
		CG_UNION_RED_BAG_QUERY: (player) => player.send(listPage(player, demandGuild(player))),
		CG_UNION_SINGLE_RED_BAG_QUERY: (player, id) => player.send(takersPage(player.world, namedPacket(player, id))),
		CG_UNION_SEND_RED_BAG_QUERY(player) {
			demandGuild(player);
			player.send(offersPage(player));
		},
		CG_UNION_GET_RED_BAG(player, id) {
			const { world, uuid } = player;
			const packet = namedPacket(player, id);
			// Checked before `isEmpty`, so that a player who has already taken a share is told so
			// even when the packet is used up.
			demand(!hasTaken(packet, uuid), "已经领过这个红包了");
			demand(!isEmpty(packet), "红包已被抢完");
			take(player, packet, reward);
			// Built after `take`, so the list already contains the player and his share.
			player.send(takersPage(world, packet));
			sendPackets(world, demandGuild(player));
		},
		CG_UNION_RED_BAG_BILLBOARD(player) {
			const guild = demandGuild(player);
			const { sent } = packetsOf.peek(player.world, guild);
			// Starts from the current members, so those who have left don't appear, although
			// `sent` keeps their totals. Members who have sent nothing get no row.
			const rows = membersOf(player.world, guild).flatMap(({ uuid, readonlyRole }) => {
				const { yuan: totalMoney = 0, count: bagCnt = 0 } = sent[uuid] ?? {};
				const post = memberIn(guild, uuid)?.post;
				return bagCnt ? RedBagBillboard.of({ role: roleBase(readonlyRole), totalMoney, bagCnt, post }) : [];
			});
			player.send(
				message(
					"GC_UNION_RED_BAG_BILLBOARD",
					rows.sort((a, b) => b.totalMoney - a.totalMoney),
				),
			);
		},
	},
	commands: {
		packet: [
			"",
			(player) => {
				const computed = membersOf(player.world, demandGuild(player)).filter(({ isComputed }) => isComputed);
				demand(computed.length > 0, "公会里没有其他成员");
				send(player.pick(computed), player.pick(catalogue.redBags));
			},
		],
	},
};
