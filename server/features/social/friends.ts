/*
 * Keeps friendships, friend requests, blacklists and the daily exchange of hearts between players.
 * Lists of uuids in each player's contacts hold the lasting state, while `todayOf` holds what was
 * given and collected today. A request enters the other player's list through `ask`, and
 * `befriend` turns it into entries on both sides, which `part` removes again. A heart waits in the
 * receiver's `hearts` until `collect` turns it into points, within a daily limit.
 * Computer-controlled players take part through the calendar and an alarm. Handlers check with
 * `demand` before they change state, since the helpers rely on that.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { FriendNet } from "../../../assets/Script/net/NetData";
import { social } from "../../../catalogue";
import { daily } from "../../calendar";
import { count } from "../../common/counters";
import { toastOrMail } from "../../common/mail";
import type { Feature } from "../../Feature";
import { message, toast } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { drawDistinct } from "../../random";
import { alarm } from "../../world/Calendar";
import { roleState } from "../../world/state";
import { gain } from "../items/goods";
import { roleBase } from "../player/role";
import { demandOpen, isOpen } from "../town/systems";
import { contactsOf, hasBlacklisted, otherPlayer, playerNamed, profileOf, takeOut } from "./profile";

const Heart = { none: 0, waiting: 1, collected: 2 };
const COLLECTED_ALL = "今日领取次数已用完";
const IS_FRIEND = "对方已经是您的好友";
const rules = social.friends;

/**
 * The uuids of the players to whom this player has given a heart today, and of those whose heart he has collected
 * today. Stored apart from the friends, so that ending and renewing a friendship gives no second heart.
 */
const todayOf = roleState("hearts today", () => ({ given: [] as string[], collected: [] as string[] }), {
	reset: daily(0),
});

/**
 * Describes `other` as `viewer` sees him, so the two sides of a friendship need separate calls.
 * `getStatus` is about the heart from `other` to `viewer`, and `giveStatus` about the opposite
 * direction.
 */
function friendNet(viewer: Player, other: Player) {
	const { given, collected } = todayOf(viewer.role);
	// Applies only if no heart is waiting. A waiting heart is shown first, even if one from the
	// same friend was collected today.
	const taken = collected.includes(other.uuid) ? Heart.collected : Heart.none;
	return FriendNet.of({
		roleBase: roleBase(other.role),
		online: Number(other.isOnline),
		logoutSecond: other.isOnline ? 0 : Math.max(0, viewer.now - profileOf(other.role).lastSeen),
		getStatus: contactsOf(viewer.role).hearts.includes(other.uuid) ? Heart.waiting : taken,
		giveStatus: Number(given.includes(other.uuid)),
	});
}

const named = (player: Player, uuids: readonly string[]) => uuids.map((uuid) => playerNamed(player, uuid));
const netsOf = (player: Player, others: Player[]) => others.map((other) => friendNet(player, other));
const listed = (player: Player, list: "friends" | "requests" | "blacklist") =>
	netsOf(player, named(player, contactsOf(player.role)[list]));

export const friendsOf = (player: Player) => named(player, contactsOf(player.role).friends);

const friendList = (player: Player) =>
	message(
		"GC_FRIEND_LIST",
		listed(player, "friends"),
		rules.most,
		todayOf(player.role).collected.length,
		rules.heartsADay,
	);

/**
 * Both orders of a pair, so that a loop can make the same change for each side and neither is
 * forgotten.
 */
const bothWays = (one: Player, other: Player) => [
	[one, other],
	[other, one],
];
const hasRoom = (player: Player) => contactsOf(player.role).friends.length < rules.most;

/**
 * Tells the client only if there was a request, and returns that, so callers can try this without
 * checking first.
 */
function dropRequest(player: Player, from: Player) {
	const wasThere = takeOut(contactsOf(player.role).requests, from.uuid);
	if (wasThere) player.send(message("GC_FRIEND_REQUEST_DEL", from.uuid));
	return wasThere;
}

/**
 * Makes two players friends on both sides. It doesn't check whether they are friends already:
 * callers must rule that out, or the uuids would be stored twice.
 */
function befriend(one: Player, other: Player) {
	// Both limits are checked before anything changes, so a refusal can't leave a friendship that
	// only one side has.
	demand(hasRoom(one), "好友数量已达上限");
	demand(hasRoom(other), "对方的好友数量已达上限");
	for (const [player, friend] of bothWays(one, other)) {
		// Drops requests in both directions. If both players had asked, the second request could
		// otherwise be accepted later and add the friend again.
		dropRequest(player, friend);
		contactsOf(player.role).friends.push(friend.uuid);
		player.send(message("GC_FRIEND_ADD", friendNet(player, friend)));
	}
}

function accept(player: Player, asker: Player) {
	befriend(player, asker);
	toastOrMail(asker, "好友", `{1}成为了您的好友||${player.readonlyRole.name}`);
}

/**
 * Removes everything between two players: requests, waiting hearts and the friendship. It also
 * works for players who aren't friends, which `blacklist` needs; only a real friendship is
 * reported as ended. Today's gifts stay recorded in `todayOf`.
 */
function part(one: Player, other: Player) {
	for (const [player, former] of bothWays(one, other)) {
		const { friends, hearts } = contactsOf(player.role);
		dropRequest(player, former);
		takeOut(hearts, former.uuid);
		if (takeOut(friends, former.uuid)) player.send(message("GC_FRIEND_DEL_NOTIFY", former.uuid));
	}
}

const mayGive = (giver: Player, friend: Player) => !todayOf(giver.role).given.includes(friend.uuid);
/**
 * Counts the hearts collected today, not those that wait, so hearts beyond the limit stay in the
 * list for later.
 */
const heartsLeft = (player: Player) => rules.heartsADay - todayOf.peek(player).collected.length;

/**
 * Callers must check `mayGive` first, because this records the gift without looking for an earlier
 * one.
 */
function giveHeart(giver: Player, friend: Player) {
	todayOf(giver.role).given.push(friend.uuid);
	const { hearts } = contactsOf(friend.role);
	// A giver is listed at most once, so a heart that is still waiting isn't doubled by a new one.
	if (!hearts.includes(giver.uuid)) hearts.push(giver.uuid);
	count(giver, "heart");
	for (const [player, other] of bothWays(giver, friend)) {
		if (player.isOnline) player.send(message("GC_FRIEND_UPDATE", friendNet(player, other)));
	}
}

/** Collects the hearts of these friends. Returns the friendship points that were gained. */
function collect(player: Player, uuids: string[]) {
	// `rules.heart` pairs the item with the amount for one heart. If that amount were 5, three
	// hearts would give 15; an empty list gives 0.
	const [item, each] = rules.heart;
	// `uuids` must not be the player's own `hearts` array, because entries are removed from that
	// during the loop. The caller also has to keep to `heartsLeft`, which isn't checked here.
	for (const uuid of uuids) takeOut(contactsOf(player.role).hearts, uuid);
	todayOf(player.role).collected.push(...uuids);
	gain(player, [[item, each * uuids.length]]);
	return each * uuids.length;
}

function friendNamed(player: Player, uuid: string) {
	demand(contactsOf(player.role).friends.includes(uuid), "对方不是您的好友");
	return playerNamed(player, uuid);
}

/**
 * Named players who are neither this player nor his friends nor on his blacklist, with the
 * smallest level difference first. Players with a pending request are still among them, so callers
 * that mind must filter.
 */
function strangers(player: Player) {
	const { friends, blacklist } = contactsOf(player.role);
	const isStranger = ({ uuid, readonlyRole }: Player) =>
		readonlyRole.name && ![player.uuid, ...friends, ...blacklist].includes(uuid);
	const distance = ({ readonlyRole }: Player) => Math.abs(readonlyRole.level - player.readonlyRole.level);
	return [...player.world.players.values()].filter(isStranger).sort((a, b) => distance(a) - distance(b));
}

/**
 * Sorts the given array in place, so pass a fresh one. The sort is stable: within the real and
 * within the computer-controlled players, the earlier order by level remains.
 */
const realFirst = (players: Player[]) => players.sort((a, b) => Number(a.isComputed) - Number(b.isComputed));

/**
 * `player` is the one who asks, and the request is stored with `other`. Whether `other` has room
 * for a friend is left to `befriend`, as places can become free before he answers.
 */
function ask(player: Player, other: Player) {
	const { requests } = contactsOf(other.role);
	demand(!contactsOf(player.role).friends.includes(other.uuid), IS_FRIEND);
	demand(!hasBlacklisted(player, other), "对方在您的黑名单中");
	demand(!hasBlacklisted(other, player), "对方拒绝了您的申请");
	demand(hasRoom(player), "好友数量已达上限");
	demand(!requests.includes(player.uuid), "已经申请过了，请等待对方同意");
	demand(requests.length < rules.requests, "对方的申请列表已满");
	requests.push(player.uuid);
	other.send(message("GC_FRIEND_ADD_NOTIFY", friendNet(other, player)));
}

function blacklist(player: Player, other: Player) {
	const own = contactsOf(player.role).blacklist;
	demand(!own.includes(other.uuid), "对方已在黑名单中");
	demand(own.length < rules.blacklist, "黑名单已满");
	// Runs after both checks, so a full blacklist doesn't cost the player a friendship.
	part(player, other);
	own.push(other.uuid);
	player.send(message("GC_FRIEND_BLACK_ADD", friendNet(player, other)));
}

/**
 * The alarm carries only uuids, so both players are looked up again when it goes off, and things
 * may have changed since the request.
 */
const answerComes = alarm("a computed player answers a request", (world, uuids: { from: string; to: string }) => {
	const [asker, computed] = [world.players.get(uuids.from), world.players.get(uuids.to)];
	// The order matters: the request is dropped before the room is checked, so it disappears even
	// if one side is full by now. The checks for room also keep `befriend` from refusing.
	if (!asker || !computed || !dropRequest(computed, asker) || !hasRoom(asker) || !hasRoom(computed)) return;
	befriend(computed, asker);
	// Hearts that computer-controlled friends give each morning aren't stored in `given`, so check what was collected
	// as well.
	const hasHadOne = todayOf(asker.role).collected.includes(computed.uuid);
	if (!hasHadOne && mayGive(computed, asker)) giveHeart(computed, asker);
});

/** Sends a player with few friends a friend request from the computer-controlled player whose level is closest. */
function meetSomebody(player: Player) {
	const { friends, requests } = contactsOf(player.role);
	// Pending requests count like friends here, so a player who doesn't answer isn't sent more and
	// more of them.
	if (player.isComputed || !isOpen(player, System.friends) || friends.length + requests.length >= rules.few) return;
	// Leaves out players whom `ask` would refuse because they have no room or have already asked.
	const near = strangers(player).filter(
		(other) => other.isComputed && hasRoom(other) && !requests.includes(other.uuid),
	);
	if (near.length > 0) ask(near[0], player);
}

export const friendsFeature: Feature = {
	dots: {
		[System.friends](player) {
			const { requests, hearts } = contactsOf.peek(player);
			// Waiting hearts show the dot only while some can still be collected today; a request
			// shows it regardless.
			return requests.length > 0 || (hearts.length > 0 && heartsLeft(player) > 0);
		},
	},
	calendar: [
		{
			name: "computed friends give their hearts",
			when: daily(6),
			role(player) {
				const { friends, hearts } = contactsOf(player.role);
				// A heart that is still waiting from a friend isn't added again, so uncollected
				// hearts don't pile up.
				hearts.push(...friends.filter((uuid) => playerNamed(player, uuid).isComputed && !hearts.includes(uuid)));
			},
		},
		{ name: "a computed player looks for company", when: daily(11), role: meetSomebody },
	],
	// Sends the list again, because the hearts given and collected start from nothing on a new
	// day.
	newDay: (player) => player.send(friendList(player)),
	rules: {
		CG_FRIEND_LIST: (player) => player.send(friendList(player)),
		CG_FRIEND_REQUEST_LIST: (player) => player.send(message("GC_FRIEND_REQUEST_LIST", listed(player, "requests"))),
		CG_FRIEND_BLACK_QUERY: (player) => player.send(message("GC_FRIEND_BLACK_QUERY", listed(player, "blacklist"))),
		CG_FRIEND_RECOMMEND_LIST(player) {
			// Draw from more players than are shown, so that the next request can show others.
			const near = realFirst(strangers(player)).slice(0, 4 * rules.recommended);
			// The draw mixes the order, so real players are moved to the front once more before
			// the list is cut. If `recommended` were 5, this would choose 5 of the 20 candidates.
			const chosen = realFirst(drawDistinct(near, player.world.random)).slice(0, rules.recommended);
			player.send(message("GC_FRIEND_RECOMMEND_LIST", netsOf(player, chosen)));
		},
		CG_FRIEND_FIND(player, text) {
			const wanted = text.trim().toLowerCase();
			demand(wanted, "请输入玩家名称");
			const nameOf = ({ readonlyRole }: Player) => readonlyRole.name.toLowerCase();
			const found = strangers(player).filter((other) => nameOf(other).includes(wanted));
			player.send(message("GC_FRIEND_FIND", netsOf(player, realFirst(found).slice(0, rules.found))));
			// If strangers were found, the hint about a friend needs his exact name; otherwise a
			// part of it is enough. A search for "ann" with a friend "Anna" gives the hint only if
			// no stranger matches.
			const isMeant = (name: string) => (found.length > 0 ? name === wanted : name.includes(wanted));
			if (friendsOf(player).map(nameOf).some(isMeant)) player.send(toast(IS_FRIEND));
		},

		CG_FRIEND_ADD(player, uuid) {
			demandOpen(player, System.friends);
			const other = otherPlayer(player, uuid);
			ask(player, other);
			player.send(message("GC_FRIEND_ADD_OK", uuid));
			// Real players answer with their own requests to the server; for the others, this
			// alarm does it.
			if (other.isComputed) answerComes(player.world, player.now, { from: player.uuid, to: uuid });
		},
		CG_FRIEND_AGREE(player, uuid) {
			demand(contactsOf(player.role).requests.includes(uuid), "申请已失效");
			accept(player, playerNamed(player, uuid));
		},
		CG_FRIEND_AGREE_ALL(player) {
			// `named` builds a new array, so the loop below doesn't skip anyone when `accept`
			// removes entries from `requests`.
			const askers = named(player, contactsOf(player.role).requests);
			demand(askers.length > 0, "没有好友申请");
			demand(hasRoom(player), "好友数量已达上限");
			demand(askers.some(hasRoom), "对方的好友数量已达上限");
			// Room is checked again for each asker, because every acceptance fills a place. With
			// one free place and three askers who have room, the first becomes a friend and the
			// other two requests stay.
			for (const asker of askers) if (hasRoom(player) && hasRoom(asker)) accept(player, asker);
		},
		CG_FRIEND_REFUSE: (player, uuid) => void dropRequest(player, playerNamed(player, uuid)),
		CG_FRIEND_REFUSE_ALL(player) {
			const askers = named(player, contactsOf(player.role).requests);
			demand(askers.length > 0, "没有好友申请");
			for (const asker of askers) dropRequest(player, asker);
		},
		CG_FRIEND_DEL: (player, uuid) => part(player, friendNamed(player, uuid)),
		CG_FRIEND_BLACK_ADD: (player, uuid) => blacklist(player, otherPlayer(player, uuid)),
		CG_FRIEND_BLACK_DEL(player, uuid) {
			demand(takeOut(contactsOf(player.role).blacklist, uuid), "对方不在黑名单中");
			player.send(message("GC_FRIEND_BLACK_DEL", uuid));
		},

		CG_FRIEND_SENDHEART(player, uuid) {
			const friend = friendNamed(player, uuid);
			demand(mayGive(player, friend), "今天已经赠送过了");
			giveHeart(player, friend);
		},
		CG_FRIEND_GETHEART(player, uuid) {
			demand(contactsOf(player.role).hearts.includes(uuid), "没有可领取的友情点");
			demand(heartsLeft(player) > 0, COLLECTED_ALL);
			collect(player, [uuid]);
			player.send(message("GC_FRIEND_UPDATE", friendNet(player, playerNamed(player, uuid))), friendList(player));
		},
		CG_FRIEND_HEARTONETOUCH(player) {
			const receivers = friendsOf(player).filter((friend) => mayGive(player, friend));
			const { hearts } = contactsOf(player.role);
			// Takes the oldest entries up to today's limit: with five hearts waiting and three
			// left to collect, two remain. `slice` also makes the copy that `collect` needs.
			const waiting = hearts.slice(0, heartsLeft(player));
			// If hearts wait but none can be taken, the daily limit is the reason.
			const reason = hearts.length > 0 ? COLLECTED_ALL : "没有可赠送或领取的友情点";
			demand(receivers.length + waiting.length > 0, reason);
			for (const friend of receivers) giveHeart(player, friend);
			// Arguments are evaluated from left to right, so `collect` has finished before
			// `friendList` reads the number collected today.
			player.send(message("GC_FRIEND_GET_ALL_HEART", collect(player, waiting)), friendList(player));
		},
	},
	commands: {
		friends: [
			"COUNT",
			(player, wanted) => {
				// Shares out the closest computer-controlled strangers: the first goes on the
				// blacklist, the next COUNT become friends and up to three more send requests.
				// With COUNT 2, that is number 1, then 2 and 3, then 4 to 6.
				const [enemy, ...others] = strangers(player).filter(
					(other) => other.isComputed && !contactsOf(player.role).requests.includes(other.uuid),
				);
				// `splice` takes the new friends out of `others`, so the askers below are
				// different players.
				for (const friend of others.splice(0, within(wanted, 0, rules.most))) {
					befriend(player, friend);
					giveHeart(friend, player);
				}
				for (const asker of others.slice(0, 3)) ask(asker, player);
				blacklist(player, enemy);
			},
		],
	},
};
