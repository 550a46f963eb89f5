import { callHandler, Label, Node, RichText, Sprite, timer, View } from "#engine";
import { PanelManager } from "../../manager/PanelManager";
import type { CHAT_ITEM } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { NodeLooks } from "../../utils/NodeLooks";
import { ServerClock } from "../../utils/ServerClock";
import { TimeText } from "../../utils/TimeText";
import { TypedText } from "../../utils/TypedText";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { colors } from "../kit/styles";
import { ChatType } from "./ChatData";
import { sexIcon } from "./chatTags";
import { RichTextEvent } from "./RichTextEvent";

const LONG_PRESS = 1000;
/** In seconds. A message that is at least this much later than the one before shows its time. */
const SILENCE = 600;
/** In pixels: the part of a row that isn't for text, but for the head, the bubble's margins and an empty strip. */
const BESIDE_TEXT = 190;
const LineHeight = { words: 30, emojiAlone: 54 };

const whenSaid = (time: number) =>
	TimeText.toDate(time) === TimeText.toDate(ServerClock.now)
		? TimeText.toClockNYRHMS(time).slice(-5)
		: TimeText.toClockNYRHMS(time);

/** One message: a head and a speech bubble, the player's own on the right. */
export class ChatListItem extends View({
	time: Label,

	// the sender's head, name and badges
	headBox: PlayerHeadCom,
	nameBox: Node,
	txtName: Label,
	sex: Sprite,
	boxVip: Node,
	titleimg: Node,
	titleName: Label,
	iconLanzuan: Node,
	iconNLanzuan: Node,

	// the column with the name and the speech bubble, and the parts of the bubble
	body: Node,
	bg1: Node,
	bg2: Node,
	diandian: Node,
	txtContent: RichText,
	links: RichTextEvent,
}) {
	data?: CHAT_ITEM;
	/** The message whose head the player touches. The row may show another message before the touch ends. */
	#pressed?: CHAT_ITEM;

	override onEnable() {
		const { node } = this.headBox;
		this.listen(node, "touchstart", this.clickStartHead);
		this.listen(node, "touchcancel", () => timer.clear(this, this.#mention));
	}

	override onDisable() {
		timer.clear(this, this.#mention);
	}

	/** Shows a message, with its time if the one before it is much older. */
	setData(line: CHAT_ITEM, before?: CHAT_ITEM) {
		this.data = this.links.line = line;
		this.time.node.active = line.sendTime - (before?.sendTime ?? 0) >= SILENCE;
		if (this.time.node.active) this.time.string = whenSaid(line.sendTime);
		const { uuid, name, head, headFrame, sex, chenghaoID, chenghaoName, blue } = line.roleBase;
		const isOwn = uuid === Hero.uuid;
		this.headBox.show({ head, headFrame }, () => this.clickHead());
		this.txtName.string = name;
		this.sex.path = sexIcon(sex);
		this.boxVip.active = line.vipLv > 0;
		this.boxVip.get("label", Label).string = `VIP${line.vipLv}`;
		this.titleimg.active = chenghaoID > 0;
		if (chenghaoID > 0) NodeLooks.setTitleImgUrl(this.titleimg, chenghaoID, false);
		this.titleName.string = chenghaoName;
		NodeLooks.setBlueDiamond(this.iconLanzuan, this.iconNLanzuan, blue);
		this.#turn(isOwn);

		const text = this.txtContent;
		const lineHeight = /^(##\d\d ?)+$/.test(line.msg) ? LineHeight.emojiAlone : LineHeight.words;
		const color = isOwn ? colors.brown : colors.ink;
		text.imageAtlas = "image/emoj/emoj";
		if (lineHeight !== text.look.lineHeight || color !== text.color) text.look = { lineHeight, color };
		text.maxWidth = this.node.width - BESIDE_TEXT;
		text.string = TypedText.setStremoj(line.msg);
	}

	clickStartHead() {
		const line = this.data;
		this.#pressed = line;
		if (line?.msgType !== ChatType.FRIEND && line?.roleBase.uuid !== Hero.uuid)
			timer.once(LONG_PRESS, this, this.#mention);
	}

	clickHead() {
		timer.clear(this, this.#mention);
		const sender = this.#pressed?.roleBase;
		if (sender) PanelManager.openUserInfo(sender.uuid, sender.serverName, true);
	}

	#mention() {
		if (this.#pressed) callHandler(this.node, "aiTe", this.#pressed.roleBase.name);
		this.#pressed = undefined;
	}

	#turn(isOwn: boolean) {
		if (isOwn === this.bg2.active) return;
		this.bg1.active = !isOwn;
		this.bg2.active = isOwn;
		this.headBox.node.zIndex = Number(isOwn);
		this.body.zIndex = Number(!isOwn);
		this.body.setBox({ cross: isOwn ? "end" : "start" });
		this.diandian.setBox(isOwn ? { left: undefined, right: -11 } : { left: -11, right: undefined });
		this.diandian.color = isOwn ? colors.hi : colors.white;
	}
}
