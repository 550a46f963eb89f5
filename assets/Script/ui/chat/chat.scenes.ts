/*
 * Describes states of the chat for the test driver, each as data: `gm` commands prepare the game,
 * `way` lists the steps to take, and `shows` names what is then on the screen. A scene with `from`
 * continues where another one ends. The flood scene also runs a function that keeps new lines
 * coming.
 */
import type { GameDriver } from "../../../../tests/game";
import type { Scenes } from "../../../../tests/scenes/Scene";
import { commandLine } from "../../configs/developerCommand";
import { Msg } from "../../net/Msg";
import { ChatType } from "./ChatData";

/**
 * Sends 40 lines with 50 ms of game time after each, so the flood lasts 40 × 50 = 2000 ms.
 */
async function twentyLinesASecond(game: GameDriver) {
	for (let line = 0; line < 40; line++) {
		Msg.CG_CHAT(ChatType.WORLD, "", "", commandLine("say 1 1"), 0);
		await game.run(50);
	}
}

/**
 * A change to a scene also affects those built on it: `private` starts from `partners`, which
 * starts from `empty`.
 */
export const scenes: Scenes = {
	empty: { gm: ["level 20"], way: ["msg/btn"], shows: "暂时没有人说话" },
	world: { gm: ["level 20", "say 1"], way: ["msg/btn"], shows: "allChatList/~十连" },
	days: {
		gm: ["level 20", "say 1 2", "clock 20", "say 1 2"],
		way: ["msg/btn"],
		shows: ["allChatList/#0/time", "allChatList/#2/time"],
	},
	own: {
		from: "world",
		way: [{ type: `<color=red>^_^ 大家好 ##22 ${"今天也要一起加油呀，".repeat(4)}`, into: "edit" }, "sendBtn"],
		shows: "allChatList/~大家好",
	},
	unread: {
		from: "world",
		way: [{ drag: "allChatList", by: [0, -300] }, 1500, { gm: "say 1 3" }],
		shows: ["3条未读", "有人提到了你"],
	},
	flood: { from: "world", shows: "allChatList", busy: [twentyLinesASecond] },
	emoji: { from: "world", way: ["addEmoj", "s22"], shows: "edit/~##22" },
	items: { gm: ["level 20", "item 115 10", "item 118 3"], way: ["msg/btn", "addEmoj", "emj2"], shows: "itemList/#1" },
	itemTip: { from: "items", way: ["itemList/#0", "allChatList/#0/txtContent"], shows: "ItemGridTip" },
	noPartner: { from: "empty", way: ["toggle4"], shows: "haoyouadd" },
	partners: { from: "empty", way: [{ gm: "say 4" }, "toggle4"], shows: "headlist/hongdian" },
	private: {
		from: "partners",
		way: ["headlist/#0", { type: "好呀 ##76", into: "edit" }, "sendBtn"],
		shows: "friendChatList/~好呀",
	},
	nobody: { from: "partners", way: ["headlist/#0/closeBtn", "是"], shows: "点击上方头像开始私聊" },
	system: { from: "empty", way: [{ gm: "say 2 6" }, { gm: "say 5 3" }, "toggle2"], shows: "sysChatList/警告" },
};
