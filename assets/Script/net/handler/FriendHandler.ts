import { FriendConstant } from "../../ui/chat/FriendConstant";
import type { Handlers } from "../MsgHandler";

export const FriendHandler: Handlers = {
	GC_FRIEND_BLACK_QUERY: (friends) => FriendConstant.setBlackList(friends.map(({ roleBase }) => roleBase.uuid)),
};
