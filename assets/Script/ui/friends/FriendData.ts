import { byKeys } from "../../core/byKeys";
import { store } from "../../core/Store";
import type { FriendNet } from "../../net/NetData";
import { FriendConstant } from "../chat/FriendConstant";

type ListName = "friends" | "requests" | "blacklist" | "candidates";

const HEART_WAITS = 1;

export const uuidOf = ({ roleBase }: FriendNet) => roleBase.uuid;
export const hasGift = ({ getStatus }: FriendNet) => getStatus === HEART_WAITS;

const onlineFirst = byKeys<FriendNet>(
	({ online }) => !online,
	({ logoutSecond }) => logoutSecond,
);

export const FriendData = store(() => ({
	/** If a list is undefined, the server hasn't sent it yet. */
	lists: {} as Partial<Record<ListName, FriendNet[]>>,
	mostFriends: 0,
	/** The number of hearts that the player has collected today. */
	collected: 0,
	/** The number of hearts that the player can collect in a day. */
	mostCollected: 0,
	/**
	 * By the other player's uuid: "waiting" after the player has sent a friend request, and "accepted" once they are
	 * friends. Cleared when the search opens.
	 */
	asked: new Map<string, "waiting" | "accepted">(),

	get gifts(): FriendNet[] | undefined {
		return this.lists.friends?.filter(hasGift);
	},

	get heartsLeft(): number {
		return this.mostCollected - this.collected;
	},

	get collectable(): number {
		return Math.min(this.gifts?.length ?? 0, this.heartsLeft);
	},

	fill(name: ListName, players?: FriendNet[]) {
		this.lists[name] = players;
		if (name === "blacklist") FriendConstant.setBlackList(players?.map(uuidOf) ?? []);
		this.changed.emit();
	},

	/** Adds the player to the list, or updates the existing entry. */
	put(name: ListName, player: FriendNet) {
		const list = this.lists[name] ?? [];
		const at = list.findIndex((other) => uuidOf(other) === uuidOf(player));
		this.fill(name, at < 0 ? [...list, player] : list.with(at, player));
	},

	drop(name: ListName, uuid: string) {
		this.fill(
			name,
			this.lists[name]?.filter((player) => uuidOf(player) !== uuid),
		);
	},

	beginSearch() {
		this.asked.clear();
		this.fill("candidates");
	},

	GC_FRIEND_LIST(friends: FriendNet[], mostFriends: number, collected: number, mostCollected: number) {
		Object.assign(this, { mostFriends, collected, mostCollected });
		this.fill("friends", friends.toSorted(onlineFirst));
	},

	GC_FRIEND_ADD(friend: FriendNet) {
		this.asked.set(uuidOf(friend), "accepted");
		this.put("friends", friend);
	},

	GC_FRIEND_DEL_NOTIFY(uuid: string) {
		this.asked.delete(uuid);
		this.drop("friends", uuid);
	},

	GC_FRIEND_ADD_OK(uuid: string) {
		this.asked.set(uuid, "waiting");
		this.changed.emit();
	},
}));
