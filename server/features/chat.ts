import { CHAT_ITEM, PAOMA_ITEM } from "../../assets/Script/net/NetData";
import { texts } from "../../catalogue";
import type { Feature } from "../Feature";
import { message } from "../message";
import { COMING_SOON, demand } from "../Refusal";
import { escapeLine, isValidName } from "../text";
import { commands, runCommand } from "./commands";
import { roleBase, SERVER_NAME } from "./role";
import { vipLevel } from "./vip";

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

const tips = texts.tips.map((msg) => PAOMA_ITEM.of({ msgType: QUIET_TIP, msg }));

export const chatFeature: Feature = {
	commands,
	login: (player) => player.send(message("GC_CHAT_TIPS", tips)),
	rules: {
		CG_FRIEND_BLACK_QUERY: (player) => player.send(message("GC_FRIEND_BLACK_QUERY", [])),
		CG_CHAT(player, channel, _empty, _partner, line, kind) {
			const { role, world } = player;
			if (world.settings.developer && runCommand(player, line)) return;
			demand(channel === WORLD_CHANNEL && kind === TYPED, COMING_SOON);
			demand(line.trim(), "不能发送空信息");
			const sender = { vipLv: vipLevel(role), roleBase: roleBase(role), svrName: SERVER_NAME };
			const said = CHAT_ITEM.of({ msgType: channel, msg: harmless(line), sendTime: world.now, ...sender });
			const frame = message("GC_CHAT", said);
			for (const listener of world.online) listener.send(frame);
		},
	},
};
