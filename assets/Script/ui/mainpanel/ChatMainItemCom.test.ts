/*
 * Checks how a line of the chat strip shortens its message. Each case fills an instance of the
 * line's prefab with an entry and reads back the rich text, which needs the stage that is opened
 * first.
 */
import { beforeAll, expect, test } from "vitest";
import { Assets } from "#engine";
import { texts } from "../../../../catalogue";
import { openStage } from "../../../../tests/stage";
import { CHAT_ITEM, PAOMA_ITEM } from "../../net/NetData";
import { PaomaType } from "../chat/ChatData";
import { ChatMainItemCom } from "./ChatMainItemCom";

beforeAll(openStage);

const link = "<on click='show' param='1'><color=#9a384c>[绯夜]</color></on>";

async function lineOf(entry: CHAT_ITEM | PAOMA_ITEM) {
	const line = (await Assets.load("Prefab/Chat/ChatMainItemPre", "prefab")).instantiate();
	const view = line.getComponent(ChatMainItemCom);
	view?.showdata(entry);
	return view?.txtContent.string;
}

test.each([
	["a link that fits remains a link", `看看${link}`, `看看${link}`],
	["a long line becomes plain text and is cut", `大家看看我这个${link}如何，点击英雄名查看`, "大家看看我这个[绯…"],
	["no emoji is cut in two", "一二三四五六七八##22二三", "一二三四五六七八…"],
	[
		"text that looks like a tag is still shown as text",
		"&lt;u&gt;一二三四五六七八九十一二三四",
		"&lt;u&gt;一二三四五六七…",
	],
])("the town's chat strip: %s", async (_, msg, shown) => {
	// The closing tag ends the sender's name, so this also proves that the message begins right
	// there, with nothing before it.
	expect(await lineOf(CHAT_ITEM.of({ msg }))).toContain(`</color>${shown}`);
});

// A cut would replace the end with an ellipsis, so finding the full tip proves that it fits.
test.each(texts.tips)("the whole tip fits into the strip: %s", async (msg) => {
	expect(await lineOf(PAOMA_ITEM.of({ msgType: PaomaType.TIPS, msg }))).toContain(msg);
});
