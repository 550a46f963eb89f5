import { CHAT_ITEM, PAOMA_ITEM } from "../../assets/Script/net/NetData";
import { texts } from "../../catalogue";
import type { Feature } from "../Feature";
import { message } from "../message";
import type { Player } from "../Player";
import { COMING_SOON, demand } from "../Refusal";
import { escapeLine, isValidName } from "../text";
import { commands, runCommand } from "./commands";
import { roleBase, SERVER_NAME } from "./role";
import { shownVip } from "./social/profile";

const WORLD_CHANNEL = 1;
const TYPED = 0;
/** Shown in the chat, but not scrolled over the screen. */
const QUIET_TIP = 1;
/** The one markup that a typed line may hold, at its start; the misspelt tag is what clients send. */
const MENTION = /^<color=#1B478F><u>@([^<]*)<\/u><\/clolor> /;

function harmless(line: string) {
	const [mention = "", name = ""] = MENTION.exec(line) ?? [];
	return isValidName(name) ? mention + escapeLine(line.slice(mention.length)) : escapeLine(line);
}

/** `msg` goes out as it is: it must hold nothing that a client wrote and `harmless` has not seen. */
export function say({ role, world }: Player, channel: number, msg: string) {
	demand(channel === WORLD_CHANNEL, COMING_SOON);
	const sender = { vipLv: shownVip(role), roleBase: roleBase(role), svrName: SERVER_NAME };
	const frame = message("GC_CHAT", CHAT_ITEM.of({ msgType: channel, msg, sendTime: world.now, ...sender }));
	for (const listener of world.online) listener.send(frame);
}

const tips = texts.tips.map((msg) => PAOMA_ITEM.of({ msgType: QUIET_TIP, msg }));

export const chatFeature: Feature = {
	commands,
	login: (player) => player.send(message("GC_CHAT_TIPS", tips)),
	rules: {
		CG_CHAT(player, channel, _empty, _partner, line, kind) {
			if (player.world.settings.developer && runCommand(player, line)) return;
			demand(kind === TYPED, COMING_SOON);
			demand(line.trim(), "不能发送空信息");
			say(player, channel, harmless(line));
		},
	},
};
