import { expect, test } from "vitest";
import { Queries } from "../assets/Script/core/Queries";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Msg } from "../assets/Script/net/Msg";
import { MailNet } from "../assets/Script/net/NetData";
import { FriendConstant } from "../assets/Script/ui/chat/FriendConstant";
import { Emailcontro, MailKind } from "../assets/Script/ui/EmailPanel/Emailcontro";
import { FriendData, uuidOf } from "../assets/Script/ui/friends/FriendData";
import { startGame } from "./game";
import { closeReward } from "./scenes/Scene";
import { walk } from "./scenes/steps";

test("answers to claim and delete change the mail that they name, not the open one", async () => {
	await walk(await startGame(), [{ gm: "mail 3" }, "email", 1000]);
	const [first, second, third] = Emailcontro.mailList ?? [];
	Emailcontro.GC_MAIL_GET(second.uuid);
	for (let answers = 0; answers < 2; answers++) Emailcontro.GC_MAIL_DEL(third.uuid);
	expect([first.get, second.get, Emailcontro.selected]).toEqual([0, 1, first]);
	expect(Emailcontro.mailList).toEqual([first, second, expect.anything()]);
});

test("mails appear with the last page of the answer: unread ones first, then the newest, then in their order", async () => {
	await walk(await startGame(), ["email", 1000]);
	const mail = (uuid: string, read: number, sendTime: number) => MailNet.of({ uuid, read, sendTime, type: 1 });
	Emailcontro.GC_MAIL_QUERY(0, [mail("read", 1, 9), mail("a", 0, 1)]);
	expect(Emailcontro.mailList).toHaveLength(1);
	Emailcontro.GC_MAIL_QUERY(1, [mail("b", 0, 1), mail("new", 0, 2)]);
	expect(Emailcontro.mailList?.map(({ uuid }) => uuid)).toEqual(["new", "a", "b", "read"]);
});

test("on a slow connection, notices and mails aren't confused; claiming all removes the red dot in the town", async () => {
	const game = await startGame();
	await walk(game, [{ gm: "mail 3" }, { until: "email/hongdian" }, "email", 1000]);
	game.delayRequests(1000);
	await walk(game, ["gonggaoBtn", "youjianBtn", 500]);
	expect(Emailcontro.mailList).toBeUndefined();
	// `refetchAll` requests the mails again.
	await walk(game, [3000, Queries.refetchAll, 1500, "gonggaoBtn", 800]);
	expect([game.requests("CG_MAIL_QUERY").at(-2), Emailcontro.notices]).toEqual([[MailKind.SYSTEM], undefined]);
	// Claiming brings the mails again, before the notices.
	await walk(game, [2000, "youjianBtn", 3000, "一键领取", 200, "gonggaoBtn", 850]);
	expect([Emailcontro.notices, Emailcontro.getAllDeleteMail().length]).toEqual([undefined, 4]);
	await walk(game, [...closeReward, "fanhuiBtn", 1000]);
	expect([!!game.find("email"), game.find("email/hongdian")]).toEqual([true, undefined]);
});

test.each([
	["haoyou", "FriendPanel/list/#0/givingBtn"],
	["haoyou", "一键赠送"],
	["email", "receiveButton"],
	["email", "一键领取"],
	["zhanbao", "WarReportPanel/list/#0/点赞"],
])("a double tap has the effect of one tap: %s, %s", async (screen, button) => {
	const game = await startGame();
	await walk(game, [{ gm: "level 12" }, { gm: "friends 3" }, { gm: "reports 2" }, 1500]);
	PanelManager.close("RoleLvUpPanel");
	await walk(game, [screen, 1500]);
	game.delayRequests(300);
	const toastCount = game.received.toasts.length;
	await walk(game, [button, 100, button, 1500]);
	expect(game.received.toasts.slice(toastCount).filter((text) => !text.includes("获得"))).toEqual([]);
});

test("a friend who is given a heart keeps his place in the list", async () => {
	const game = await startGame();
	await walk(game, [{ gm: "level 12" }, { gm: "friends 3" }, 1500]);
	PanelManager.close("RoleLvUpPanel");
	await walk(game, ["haoyou", 5000]);
	const order = () => FriendData.lists.friends?.map(uuidOf);
	const orders = [order()];
	const watched = FriendData.changed.watch(() => orders.push(order()));
	await walk(game, ["FriendPanel/list/#0/givingBtn", 600]);
	watched();
	expect(orders.length).toBeGreaterThan(1);
	expect(orders).toEqual(orders.map(() => orders[0]));
});

test("each answer about the blacklist updates the chat's filter", async () => {
	const game = await startGame();
	await walk(game, [{ gm: "level 10" }, { gm: "friends 1" }]);
	const uuid = FriendData.lists.friends?.[0].roleBase.uuid ?? "";
	Msg.CG_FRIEND_BLACK_ADD(uuid);
	await game.run();
	expect([FriendConstant.isBlack(uuid), FriendData.lists.friends]).toEqual([true, []]);
	Msg.CG_FRIEND_BLACK_DEL(uuid);
	await game.run();
	expect(FriendConstant.isBlack(uuid)).toBe(false);
});
