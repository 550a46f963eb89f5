/*
 * Applies friend messages to the lists in FriendData: friends, requests, blacklist and candidates.
 * Most handlers fill, extend or shorten one list, and some add a toast.
 */
import { FriendData } from "../../ui/friends/FriendData";
import { toast } from "../../ui/Tips/toast";
import type { Handlers } from "../MsgHandler";

export const FriendHandler: Handlers = {
	GC_FRIEND_LIST: (...values) => FriendData.GC_FRIEND_LIST(...values),
	GC_FRIEND_ADD: (friend) => FriendData.GC_FRIEND_ADD(friend),
	GC_FRIEND_UPDATE: (friend) => FriendData.put("friends", friend),
	GC_FRIEND_DEL_NOTIFY: (uuid) => FriendData.GC_FRIEND_DEL_NOTIFY(uuid),
	// With 0 points, nothing was received, so the toast only says that the points were sent.
	GC_FRIEND_GET_ALL_HEART: (points) => (points > 0 ? toast("获得{1}友情点", [points]) : toast("友情点已送出")),

	GC_FRIEND_REQUEST_LIST: (players) => FriendData.fill("requests", players),
	GC_FRIEND_ADD_NOTIFY: (player) => FriendData.put("requests", player),
	GC_FRIEND_REQUEST_DEL: (uuid) => FriendData.drop("requests", uuid),

	GC_FRIEND_BLACK_QUERY: (players) => FriendData.fill("blacklist", players),
	GC_FRIEND_BLACK_ADD(player) {
		FriendData.put("blacklist", player);
		// A blocked player must not stay among the suggested ones.
		FriendData.drop("candidates", player.roleBase.uuid);
		toast("已加入黑名单");
	},
	GC_FRIEND_BLACK_DEL: (uuid) => FriendData.drop("blacklist", uuid),

	GC_FRIEND_RECOMMEND_LIST: (players) => FriendData.fill("candidates", players),
	// Search results share the candidates list with the recommendations.
	GC_FRIEND_FIND: (players) => FriendData.fill("candidates", players),
	GC_FRIEND_ADD_OK(uuid) {
		FriendData.GC_FRIEND_ADD_OK(uuid);
		toast("好友申请已发送");
	},
};
