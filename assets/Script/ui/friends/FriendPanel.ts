import { Label } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { FriendNet } from "../../net/NetData";
import { FriendConstant } from "../chat/FriendConstant";
import { fly } from "../component/fly";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { AlertManege } from "../Tips/AlertManege";
import { toast } from "../Tips/toast";
import { FriendCom } from "./FriendCom";
import { FriendData, uuidOf } from "./FriendData";
import { type ButtonGroup, friendRows, HEART } from "./FriendItemCom";

const { FRIEND, GIFT, APPLY, BLACK } = FriendConstant;

interface FriendTab {
	id: number;
	players?: FriendNet[];
	group: ButtonGroup;
	empty: string;
	/** The text in the footer. By default, the number of players. */
	count?: string;
	dot?: boolean;
}

function tabs(): FriendTab[] {
	const { lists, gifts, collectable, mostFriends } = FriendData;
	const { friends, requests, blacklist } = lists;
	return [
		{
			id: FRIEND,
			players: friends,
			group: "myFriendNode",
			empty: "暂无好友",
			count: `${friends?.length ?? 0}/${mostFriends}`,
		},
		{
			id: GIFT,
			players: gifts,
			group: "receiveGiftNode",
			empty: "暂无可领取的礼物",
			count: `${collectable}`,
			dot: collectable > 0,
		},
		{ id: APPLY, players: requests, group: "applyNode", empty: "暂无好友申请", dot: !!requests?.length },
		{ id: BLACK, players: blacklist, group: "blackListNode", empty: "黑名单是空的" },
	];
}

export class FriendPanel extends Panel {
	override preUrl = "Prefab/friends/FriendPre";
	override view = FriendCom;
	override hides: Fixture[] = ["bar"];
	type: number = FRIEND;

	#isDeleting = false;
	/** The number of collected hearts that was drawn last. Undefined until the server has sent the number. */
	#collected?: number;

	openByType(type: number) {
		this.type = type;
		this.open();
	}

	showBlackList() {
		this.openByType(BLACK);
	}

	override onShow() {
		super.onShow();
		this.#collected = undefined;
		// Load the lists of all tabs now, because a tab can have a red dot before the player opens it.
		Msg.CG_FRIEND_LIST();
		Msg.CG_FRIEND_REQUEST_LIST();
		Msg.CG_FRIEND_BLACK_QUERY();
		this.com.tabs.open(this, {
			tabs,
			changed: [FriendData.changed],
			first: this.type,
			onChosen: ({ id }) => {
				this.type = id;
				this.#isDeleting = false;
				this.com.list.scrollTo(0);
			},
			draw: (tab) => this.#draw(tab),
		});
	}

	#draw({ id, players, group, empty, count = `${players?.length ?? 0}` }: FriendTab) {
		const { list, footers, deleteBtn, cancelBtn } = this.com;
		if (!players?.length) this.#isDeleting = false;
		list.node.get("empty/label", Label).string = LangManager.getLang(empty);
		list.setRows(players, friendRows(group, this.#isDeleting), uuidOf);
		for (const [i, footer] of footers.children.entries()) footer.active = i === id;
		footers.children[id].get("value", Label).string = count;
		deleteBtn.active = !this.#isDeleting && !!players?.length;
		cancelBtn.active = this.#isDeleting;
		this.#drawHearts();
	}

	#drawHearts() {
		const { collected, mostCollected, collectable } = FriendData;
		const gained = collected - (this.#collected ?? collected);
		if (mostCollected > 0) this.#collected = collected;
		this.com.showHearts(collected, mostCollected);
		this.com.receiveBtn.isShut = collectable <= 0;
		if (gained <= 0) return;
		MySoundManager.playUISound("get");
		fly(this, { picture: HEART, from: this.com.list.node, to: this.com.points, count: 4 + gained });
	}

	toggleDeleting() {
		this.#isDeleting = !this.#isDeleting;
		this.#draw(tabs()[FRIEND]);
	}

	search() {
		PanelManager.openAddFriendPanel();
	}

	exchangeHearts() {
		Msg.CG_FRIEND_HEARTONETOUCH();
	}

	agreeAll() {
		Msg.CG_FRIEND_AGREE_ALL();
	}

	refuseAll() {
		Msg.CG_FRIEND_REFUSE_ALL();
	}

	forgiveAll() {
		if (FriendConstant.blackList.size === 0) return toast("黑名单是空的");
		AlertManege.confirm("确定将所有玩家移出黑名单吗？", [], () => {
			for (const uuid of FriendConstant.blackList) Msg.CG_FRIEND_BLACK_DEL(uuid);
		});
	}
}
