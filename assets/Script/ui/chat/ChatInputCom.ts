import { EditBox, Node, ScrollView, Sprite, ToggleGroup, View } from "#engine";
import { plainText } from "#engine/markup";
import { List } from "../../comCom/List";
import { onClick, onReturn } from "../../comCom/rows";
import { MAX_EMOJI, TOO_MANY_EMOJI } from "../../configs/sharedNumbers";
import { NodeEffectComp } from "../../core/comps/NodeEffectComp";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { channelFilter } from "../../sdk/channelFilter";
import { Device } from "../../sdk/Device";
import { TypedText } from "../../utils/TypedText";
import { BagData } from "../bag/BagData";
import { Grid, GridType } from "../grid/Grid";
import type { GridData } from "../grid/GridData";
import { toast } from "../Tips/toast";
import { ChatData, ChatType } from "./ChatData";
import { itemLink, withMention } from "./ChatLinkRules";
import { DraftData } from "./DraftData";

const EMOJI_SIDE = 52;
const Sent = { typed: 0, item: 7 };

const setSound = (value?: string) => (MySoundManager.enable = value === "false");
const openEffect = (value?: string) => (NodeEffectComp.OpenEffect = value !== "false");
const testMode = (value?: string) => [setSound(value), openEffect(value)];
const debugCommands = new Map(Object.entries({ setSound, openEffect, testMode }));

/** Runs a text that begins with "$" as a command, and returns the result. Returns any other text as it is. */
function validateGM(text: string) {
	if (!text.startsWith("$")) return text;
	const [name, value] = text.slice(1).split(" ");
	const command = debugCommands.get(name);
	command?.(value);
	return LangManager.getLang(command ? "执行成功" : "执行错误");
}

/** The input row of the chat screen, and its picker of emoji, items and equipment. */
export class ChatInputCom extends View({
	edit: EditBox,
	sendBtn: Node,
	EmojBox: Node,
	emjTab: ToggleGroup,
	itemScr: ScrollView,
	itemList: List,
}) {
	/** The channel and partner that the player sees. `ChatData.place` changes earlier, before the screen is redrawn. */
	#place = ChatData.place;
	/** The most characters that one message can have. */
	#maxLength = 0;

	override onLoad() {
		this.itemList.tmpClass = Grid;
		this.#maxLength = this.edit.maxLength;
		this.edit.staysOpen = !Device.hasTouchScreen;
	}

	override onEnable() {
		this.hideemojBox();
		this.listen(this.edit.node, "editing-did-began", this.hideemojBox);
		onReturn(this.edit, this.sendBtn);
		this.listen(this.edit.node, "editing-did-began", () => {
			ChatData.settle();
			this.#place = ChatData.place;
		});
		this.listen(this.edit.node, "text-changed", () => DraftData.edit(this.#place, this.edit.string));
		this.watch(ChatData.changed, () => {
			this.#place = ChatData.place;
			this.#show();
			if (ChatData.chatType === ChatType.SYSTEM) this.hideemojBox();
		});
	}

	override onDisable() {
		const { string } = this.edit;
		this.edit.blur();
		// `blur` inserts letters that an input method hasn't turned into a word yet. Keep them.
		if (this.edit.string !== string) DraftData.edit(this.#place, this.edit.string);
	}

	#show() {
		const text = DraftData.show(this.#place);
		// Text that is being sent is still in the input, but doesn't count towards the length of the next message.
		this.edit.maxLength = this.#maxLength + text.length - DraftData.unsentAt(this.#place).length;
		if (text !== this.edit.string) this.edit.string = text;
	}

	#write(text: string) {
		DraftData.write(this.#place, text);
		this.#show();
	}

	mention(name: string) {
		ChatData.hasChosen = true;
		DraftData.mention(this.#place, name);
		this.#show();
	}

	onSend() {
		const unsent = DraftData.unsentAt(this.#place);
		const isBeingSent = !unsent.trim() && !!this.edit.string.trim();
		if (!isBeingSent) this.send(unsent);
	}

	send(typed: string) {
		this.#write(validateGM(typed));
		// Store the place, because the player may switch to another partner before the filter answers.
		const place = this.#place;
		const text = DraftData.unsentAt(place).trim();
		if (place.channel === ChatType.SYSTEM) {
			this.#write("");
			return toast("系统频道无法发言");
		}
		if (TypedText.findemjNum(text) > MAX_EMOJI) return toast(TOO_MANY_EMOJI);
		if (!text) return toast("不能发送空信息");
		if (!ChatData.isReachable(place)) return toast("请选择一个聊天对象");

		this.hideemojBox();
		const line = DraftData.createMessage(place);
		channelFilter(withMention(text, DraftData.mentionedAt(place)), (passed) => {
			DraftData.sendOnce(line, () => Msg.CG_CHAT(place.channel, "", place.partner, passed, Sent.typed));
		});
		this.#show();
	}

	addemojBox() {
		ChatData.settle();
		if (this.EmojBox.active) return this.hideemojBox();
		this.EmojBox.active = true;
		this.emjTab.index = 0;
		this.changeemjclick(0);
	}

	hideemojBox() {
		this.EmojBox.active = false;
	}

	changeemjclick(page: number) {
		const things = [undefined, BagData.getChatNeedItem, BagData.getChatNeedEquip][page]?.call(BagData);
		this.itemScr.node.active = !things;
		this.itemList.node.active = !!things;
		if (!things) return this.#creatEmoj();
		this.itemList.setRows(things, (cell, data) => {
			(cell as Grid).setType(GridType.GRID_TYPE0).setData(data).isShowExp = false;
			onClick(cell, () => this.#addItemchats(data));
		});
		this.itemList.scrollTo(0);
	}

	#creatEmoj() {
		const { content } = this.itemScr;
		for (const code of content.children.length > 0 ? [] : TypedText.allEmj) {
			const cell = content.addChild(new Node(`s${code.slice(2)}`));
			cell.setBox({ width: EMOJI_SIDE, height: EMOJI_SIDE });
			cell.addComponent(Sprite, { sizeMode: "contain", path: `image/emoj/${cell.name}` });
			onClick(cell, () => this.#addEmojClick(code));
		}
		this.itemScr.scrollToTop();
	}

	#addEmojClick(code: string) {
		const text = DraftData.unsentAt(this.#place);
		if (TypedText.findemjNum(text) >= MAX_EMOJI) toast(TOO_MANY_EMOJI);
		else if ([...text, ...code].length <= this.#maxLength) this.#write(text + code);
	}

	#addItemchats(data: GridData) {
		this.hideemojBox();
		// Refuse a link if no partner is selected. Its request names no partner, so the server might send it to the
		// partner of an earlier conversation.
		if (!ChatData.isReachable(this.#place)) return toast("请选择一个聊天对象");
		const link = itemLink(Hero.uuid, data, LangManager.getLang);
		const line = DraftData.noteSent(this.#place, "", plainText(link));
		DraftData.sendOnce(line, () => Msg.CG_CHAT(this.#place.channel, "", "", link, Sent.item));
	}
}
