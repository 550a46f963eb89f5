// Tests the guild's screens: the real client against the real server.
import { expect, test, vi } from "vitest";
import { Global } from "../assets/Script/Global";
import { Msg } from "../assets/Script/net/Msg";
import { UnionMsg } from "../assets/Script/net/NetData";
import { Hero } from "../assets/Script/role/Hero";
import { ChannelSdk } from "../assets/Script/sdk/ChannelSdk";
import { BagData } from "../assets/Script/ui/bag/BagData";
import { ChatData } from "../assets/Script/ui/chat/ChatData";
import { GuildManage } from "../assets/Script/ui/guild/GuildManage";
import { message } from "../server/message";
import { isInTown, start } from "./battles";
import { type GameDriver, startGame } from "./game";
import { walk } from "./scenes/steps";

const found = (game: GameDriver, type: string) =>
	walk(game, ["found", { type, into: "input2" }, "chek2", "GuildCreatPanel/btn1", 600]);

test("founding a guild needs 100 diamonds, and a name that the platform's filter accepts", async () => {
	const game = await start();
	await game.command("vip 2", "diamonds 99");
	await game.tap("btn6", 1200);
	await found(game, "玩具箱");
	expect(game.texts()).toContain("钻石不足");
	await game.command("diamonds 100");
	Global.GAME_PLATFORM = ChannelSdk.PLATFROM_WEBSITE;
	vi.stubGlobal("uicFilter", (_: number, msg: string, done: (answer: object) => void) =>
		done({ ret: Number(msg === "玩具箱"), msg }),
	);
	await game.tap("GuildCreatPanel/btn1");
	expect([game.requests("CG_UNION_CREATE"), game.find("GuildCreatPanel")]).toEqual([[], undefined]);
	await found(game, "积木");
	expect([Hero.zuanshi, Hero.unionName, game.find("GuildListPanel")]).toEqual([0, "积木", undefined]);
	expect(game.texts("GuildMainPanel")).toContain("积木");
	vi.unstubAllGlobals();
});

test("an empty guild record leads to the list of guilds, and the player's own one sets his guild", async () => {
	let answers = 0;
	const game = await startGame({
		server: { unlockAll: true },
		replaceMessages: {
			GC_UNION_RECOMMEND: (flag, guilds) =>
				answers++
					? [message("GC_UNION_RECOMMEND", flag, guilds)]
					: [message("GC_UNION_QUERY", 0, [], new UnionMsg(), 0, 0, 0)],
		},
	});
	await walk(game, ["btn6", { until: "GuildListPanel/申请加入" }, { gm: "guild" }, { until: "GuildMainPanel" }]);
	const { unionUuid, name } = GuildManage.unionMsg ?? new UnionMsg();
	expect([Hero.roleBase.unionUuid, Hero.unionName]).toEqual([unionUuid, name]);
});

test("what another member does is visible at once, even an expulsion while the details are open", async () => {
	const game = await start();
	const bob = await game.join("bob");
	await bob.command("vip 2");
	const [id] = (await bob.request("CG_UNION_CREATE", "玩具箱", 1, "", 0, 1)).last("GC_UNION_MSG");
	await bob.request("CG_UNION_RECRUIT", "");
	await walk(game, [
		"btn6",
		{ type: "玩具", into: "input" },
		"搜索",
		"申请加入",
		600,
		"取消申请",
		600,
		"申请加入",
		600,
	]);
	await bob.request("CG_UNION_AGREE_JOIN", id, Hero.uuid, 0);
	await walk(game, [{ until: "申请加入" }]);
	expect(game.texts("GuildListPanel").filter((text) => text.includes("申请"))).toEqual(["申请加入"]);
	await walk(game, [300, "申请加入", 600]);
	await bob.request("CG_UNION_AGREE_JOIN", id, Hero.uuid, 1);
	await walk(game, [{ until: "GuildMainPanel" }, "details", "bianji"]);
	expect([game.find("GuildNoticePanel"), game.find("bt3"), game.texts("bt1")]).toEqual([
		undefined,
		undefined,
		["退出公会"],
	]);

	await bob.request("CG_UNION_MEMBER_MAN", 3, Hero.uuid);
	await walk(game, [
		{ until: "解散公会" },
		"btn_xiugai",
		{ type: "<b>晚安", into: "GuildgonggaoPanel/input" },
		"确定",
		600,
	]);
	expect([game.texts("GuildXiangqingPanel/t5"), game.find("GuildgonggaoPanel")]).toEqual([["<b>晚安"], undefined]);
	// Bob was president when the list was sorted, and keeps the first row.
	await walk(game, ["scr/#0/btn1", "任命副会长", "scr/#0/btn1", { until: "罢免" }, "conName", 600]);
	expect(game.find("zrBox")).toBeUndefined();
	await walk(game, ["scr/#0/btn1", "转让会长", { until: "退出公会" }, "bt4", { until: "~成为了会长" }]);

	await bob.request("CG_UNION_MEMBER_MAN", 1, Hero.uuid);
	await walk(game, [{ until: "GuildListPanel" }]);
	expect(["GuildXiangqingPanel", "GuildLogicPanel", "GuildMainPanel"].filter((name) => game.find(name))).toEqual([]);
	await game.open(1604);
	expect([GuildManage.unionMsg, game.texts()]).toEqual([null, expect.arrayContaining(["您当前还未加入公会"])]);
});

test("an officer's menu and windows close with the loss of his post, and the editor for the guild boss with the loss of the guild", async () => {
	const game = await start();
	await game.command("level 60");
	const bob = await game.join("bob");
	await bob.command("vip 2");
	const [id] = (await bob.request("CG_UNION_CREATE", "玩具箱", 1, "", 0, 0)).last("GC_UNION_MSG");
	Msg.CG_UNION_APPLY_JOIN(id);
	await (await game.join("carol")).request("CG_UNION_APPLY_JOIN", id);
	const changePost = () => bob.request("CG_UNION_MEMBER_MAN", 2, Hero.uuid);
	await changePost();
	await walk(game, ["btn6", "details", "scr/#2/btn1", { until: "移除出公会" }]);
	await changePost();
	await walk(game, [{ gone: "移除出公会", within: 1000 }]);
	await changePost();
	await walk(game, ["查看申请", { until: "GuildShenqingPanel" }]);
	await changePost();
	await walk(game, [{ gone: "GuildShenqingPanel" }, { open: 1603 }, "btn2", { until: "CombatMainPanel" }, "btnFm"]);
	await bob.request("CG_UNION_MEMBER_MAN", 1, Hero.uuid);
	await walk(game, [{ until: "GuildListPanel" }]);
	expect(["CombatMainPanel", "CombatFormPanel", "GuildBossPanel"].filter((name) => game.find(name))).toEqual([]);
});

test("a player who is expelled while chatting can go on, but no longer sees the guild's messages", async () => {
	const game = await start();
	const bob = await game.join("bob");
	await bob.command("vip 2");
	const [id] = (await bob.request("CG_UNION_CREATE", "玩具箱", 1, "", 0, 0)).last("GC_UNION_MSG");
	Msg.CG_UNION_APPLY_JOIN(id);
	await walk(game, [600, "btn6", { until: "GuildMainPanel" }, { open: 2201 }, { type: "draft", into: "edit" }]);
	await bob.request("CG_CHAT", 3, "", "", "bye", 0);
	await game.run();
	expect(ChatData.badgeOf(3)).toBe(1);
	await bob.request("CG_UNION_MEMBER_MAN", 1, Hero.uuid);
	await walk(game, [1200]);
	expect([ChatData.isWaiting, game.find("ChatPanel") && "chat", game.find("GuildListPanel")]).toEqual([
		false,
		"chat",
		undefined,
	]);
	await walk(game, ["closeBtn", 600]);
	expect([game.find("msg/hongdian"), isInTown(game)]).toEqual([undefined, true]);
	expect(game.texts().join()).not.toContain("bye");
});

test("the back button doesn't lead into a guild that the player has left", async () => {
	const game = await start();
	await game.command("guild");
	await walk(game, ["btn6", { until: "GuildMainPanel" }, "排行", { until: "RankPanel" }, { gm: "guild 0" }, 600]);
	await walk(game, ["btnBack", 600]);
	expect([game.find("GuildMainPanel"), isInTown(game)]).toEqual([undefined, true]);
});

test("a link opens only the donations; a donation pays coins and counts for the task, without opening other screens", async () => {
	const game = await start();
	await game.command("guild", "diamonds 50", "guildExp 500");
	expect([game.find("GuildMainPanel"), game.find("GuilddonationPanel")]).toEqual([undefined, undefined]);
	await walk(game, [{ open: 1604 }, "gift2/give", { until: "已捐献" }]);
	expect([Hero.zuanshi, BagData.getAmount(109)]).toEqual([0, 150 + 20]);
	expect([game.find("GuildMainPanel"), game.find("GuildTaskPanel")]).toEqual([undefined, undefined]);
});
