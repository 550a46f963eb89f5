/*
 * Keeps the blacklist as shared state: a new list replaces the whole set, and only then `changed`
 * fires.
 */
import { store } from "../../core/Store";

export const FriendConstant = store(() => ({
	FRIEND: 0,
	GIFT: 1,
	APPLY: 2,
	BLACK: 3,

	/** The uuids of the blacklisted players. */
	blackList: new Set<string>(),

	isBlack(uuid: string) {
		return this.blackList.has(uuid);
	},

	setBlackList(uuids: string[]) {
		this.blackList = new Set(uuids);
		this.changed.emit();
	},
}));
