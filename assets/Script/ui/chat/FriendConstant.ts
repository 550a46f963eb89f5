import { store } from "../../core/Store";

export const FriendConstant = store(() => ({
	/** Uuids. */
	blackList: new Set<string>(),

	isBlack(uuid: string) {
		return this.blackList.has(uuid);
	},

	setBlackList(uuids: string[]) {
		this.blackList = new Set(uuids);
		this.changed.emit();
	},
}));
