/*
 * Runs the chat screen from opening to closing and connects its view, `ChatCom`, to `ChatData`.
 * While it is open, each change of the chat data redraws the view, and a new set of histories may
 * also move the player to an unread channel. Taps on links arrive as game events and go to
 * `followLink`, whose result decides whether the chat closes. Text and mentions from outside are
 * handed to the input row.
 */
import { assign, Tween } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { DebugUtils } from "../../core/debug/DebugUtils";
import { GameEvent, GameEventManager, type GameEventOf } from "../../manager/GameEventManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import type { CHAT_ITEM } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { RoleLh } from "../../role/RoleLh";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { DotData } from "../mainpanel/DotData";
import { TownData } from "../mainpanel/TownData";
import { toast } from "../Tips/toast";
import { ChatCom } from "./ChatCom";
import { ChatData, ChatType, chatTypearr } from "./ChatData";
import { ChatInputCom } from "./ChatInputCom";
import { followLink } from "./ChatLinkRules";
import { FriendConstant } from "./FriendConstant";

const JUMP_DELAY = 200;
const PORTRAIT_FADE = 100;

export class ChatPanel extends Panel {
	override preUrl = "Prefab/Chat/ChatPanelPre";
	override view = ChatCom;
	override zIndexPanel = ZIndexPanel.broadcastLayer;
	override blackMask = true;
	override noRefetch = true;
	override isshowblackText = false;
	override hides: Fixture[] = ["bar", "town"];

	#portrait?: RoleLh;

	constructor() {
		super();
		DebugUtils.addToWindow(this.sendChat, "sendChat", this);
	}

	get chatType() {
		return ChatData.chatType;
	}
	set chatType(channel: number) {
		ChatData.chatType = channel;
	}

	override onShow() {
		super.onShow();
		this.#showLh(TownData.roleLhbody);
		this.own(GameEventManager.on(GameEvent.CHAT_SEEITEM, this.clickprophandle, this));
		ChatData.begin();

		// Passes friend changes on as chat changes, so that the watcher below redraws for them
		// too.
		this.watch(FriendConstant.changed, () => ChatData.changed.emit());
		let histories = ChatData.histories;
		this.watch(ChatData.changed, () => {
			// Compares references: only a replaced `histories` object triggers the jump, while
			// other changes just redraw.
			if (histories !== ChatData.histories) this.#jumpToUnread();
			histories = ChatData.histories;
			this.com.draw();
		});
	}

	override onLeave() {
		ChatData.end();
		// Without this reset, a visit that came from the friend panel would go on blocking the
		// jump in `#jumpToUnread`.
		this.lastPanel = null;
		this.#portrait?.destroy();
		// `#showLh` returns early while this is set, so the next opening needs it empty to create
		// a new portrait.
		this.#portrait = undefined;
		// The unread counts may not have arrived yet, so use the server's red dot, too.
		DotData.setChatHongDian(RoleSystemDefiine.isRed(System.chat) || ChatData.isWaiting);
	}

	changeTabclick(place: number) {
		MySoundManager.playUISound("page");
		ChatData.hasChosen = true;
		ChatData.turnTo(chatTypearr[place]);
	}

	addFried() {
		PanelManager.openFriendPanel();
	}

	aiTe(name: string) {
		if (this.isOpened) this.getonCompent(ChatInputCom).mention(name);
	}

	sendChat(text: string) {
		// `send` replaces the unsent text in the input with this one, and runs it as a command if
		// it begins with "$".
		if (this.isOpened) this.getonCompent(ChatInputCom).send(text);
	}

	clickprophandle(event: GameEventOf<[param: string, line: CHAT_ITEM]>) {
		// A battle link's `param` holds only the type, so the recording's id has to come from the
		// message itself.
		const [param, { videoUuid }] = event.getUserData();
		const closes = followLink(param, {
			msg: Msg,
			showOnAnswer: PanelManager.showOnAnswer,
			level: Hero.roleBase.lv,
			videoUuid,
			open: (panelID) => PanelManager.open(panelID),
			refuse: (reason) => toast(reason),
		});
		// For example, a `hero` link closes the chat, while an `item` link or an unknown kind
		// leaves it open.
		if (closes) this.close();
	}

	#jumpToUnread() {
		const unread = ChatData.getFristNotread();
		// A negative result means there is nothing to jump to. A player on the private channel, or
		// one who came from the friend panel, stays there.
		if (unread < 0 || this.chatType === ChatType.FRIEND || this.lastPanel?.name === "FriendPanel") return;
		this.after(JUMP_DELAY, () => ChatData.moveOn(unread));
	}

	#showLh(body: string) {
		if (this.#portrait) return;
		this.#portrait = this.com.stand.addChild(new RoleLh());
		assign(this.#portrait, { isEventon: false, opacity: 0, body });
		Tween.to(this.#portrait, { opacity: 255 }, PORTRAIT_FADE);
	}
}
