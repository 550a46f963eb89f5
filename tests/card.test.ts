// The player's card and its pop-ups, with the real client and the real server.
import { expect, test } from "vitest";
import { Audio } from "#engine";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Hero } from "../assets/Script/role/Hero";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { HeroListControl } from "../assets/Script/ui/HeroListPanel/HeroListControl";
import { getConstellation } from "../assets/Script/ui/UserInfo/CardRules";
import { looks } from "../catalogue";
import { computedPlayers } from "../server/features/computed/computedPlayers";
import { withdraw } from "../server/features/social/wardrobe";
import { message } from "../server/message";
import { isInTown, start, until } from "./battles";
import { startGame } from "./game";
import { walk } from "./scenes/steps";

const volumes = () => [Audio.music.volume, Audio.effects.volume, Audio.voices.volume];

test.each([
	[1, 19, "魔羯"],
	[1, 20, "水瓶"],
	[12, 21, "射手"],
	[12, 22, "魔羯"],
	[0, 0, "魔羯"],
])("month %i, day %i is %s", (month, day, sign) => {
	expect(getConstellation(month, day)).toBe(`(${sign}座)`);
});

test("changes of the profile appear on the card and in the town, close their pop-up, and cost from the second time on", async () => {
	const game = await start();
	await game.command("looks", "diamonds 400");
	const rename = (type: string) => walk(game, ["btn_UserName", { type, into: "input" }, "确定"]);
	await walk(game, [{ open: 2301 }]);
	await rename("小锡兵");
	await rename("a b");
	expect([Hero.zuanshi, !!game.find("UserInfoChangeNamePanel")]).toEqual([400, true]);
	await walk(game, [{ type: "胡桃夹子", into: "input" }, "确定", "btn_UserSex", "女"]);
	await walk(game, ["btn_UserBirthday", "2月", "3日", "确定"]);
	await walk(game, ["btn_UserSignature", { type: "<b>你好^_^", into: "input" }, "确定"]);
	await walk(game, ["btn_UserLocation", "广东", "深圳", "确定"]);
	const power = Hero.zhandouli;
	await walk(game, ["titlePlate", "titles/#0/wear", "UserInfoChangeDecorationPanel/closeBtn"]);

	const shared = ["胡桃夹子", "至尊战神", `${Hero.zhandouli}`];
	const own = ["女", "2月3日       (水瓶座)", "<b>你好＾_＾", "地区：广东 深圳"];
	expect(game.texts("UserInfoPanel")).toEqual(expect.arrayContaining([...shared, ...own]));
	expect(game.texts("heroHead")).toEqual(expect.arrayContaining(shared.slice(0, 2)));
	expect(Hero.zhandouli).toBeGreaterThan(power);
	expect([Hero.zuanshi, game.find("确定")]).toEqual([100, undefined]);
});

test("changes of the profile also appear if the server sends the role only at the login", async () => {
	const game = await startGame({
		server: { unlockAll: true },
		replaceMessages: { GC_ZZ_HUMAN_INFO: (...role) => (Hero.uuid ? [] : [message("GC_ZZ_HUMAN_INFO", ...role)]) },
	});
	await walk(game, [{ gm: "looks" }, { open: 2301 }, "btn_UserName", { type: "小锡兵", into: "input" }, "确定"]);
	await walk(game, ["btn_UserSex", "女", "btn_UserBirthday", "2月", "3日", "确定"]);
	await walk(game, ["btn_UserSignature", { type: "你好", into: "input" }, "确定"]);
	const { head, headFrame } = Hero.roleBase;
	await walk(game, ["btn_chage", "头 像", "heads/#1", "使用", "像 框", "heads/#1", "使用", "称 号", "titles/#0/wear"]);
	await walk(game, ["UserInfoChangeDecorationPanel/closeBtn", { gone: "UserInfoChangeDecorationPanel" }]);
	const shared = ["小锡兵", "至尊战神"];
	const own = ["女", "2月3日       (水瓶座)", "你好"];
	expect(game.texts("UserInfoPanel")).toEqual(expect.arrayContaining([...shared, ...own]));
	expect(game.texts("heroHead")).toEqual(expect.arrayContaining(shared));
	expect([Hero.roleBase.head === head, Hero.roleBase.headFrame === headFrame]).toEqual([false, false]);
});

test("a message confirms a new title, and a single one tells when it is lost", async () => {
	const game = await start();
	await game.command("looks");
	await walk(game, [{ open: 2305 }, "titles/#0/wear", { until: "toasts/更换称号成功" }]);
	await walk(game, [{ gone: "toasts" }]);
	const [player] = game.server.online;
	player.act("loses the title", () => withdraw(player, looks.titles[0].id));
	await walk(game, [{ until: "toasts" }, 600]);
	expect(game.texts("toasts")).toEqual(["称号至尊战神不再属于您，它的属性加成也已失效"]);
	await walk(game, [{ until: "apply/未解锁" }]);
});

test("a late answer doesn't fill another player's card, and a locked hero stays locked", async () => {
	const game = await start();
	const [first, second] = computedPlayers(game.server);
	for (const hero of HeroListControl.dataArr) hero.isLock = 1;
	game.delayRequests(3000);
	await walk(game, [
		() => PanelManager.openUserInfo(first.uuid),
		1500,
		() => PanelManager.openUserInfo(second.uuid),
		2000,
	]);
	expect([game.find("切磋"), game.find(first.readonlyRole.name)]).toEqual([undefined, undefined]);
	await walk(game, [() => PanelManager.openUserInfo(), 4000]);
	expect(game.get("heroScrollview/content").children[0].active).toBe(true);
	expect([game.texts("label_UserName"), game.find("切磋")]).toEqual([[Hero.roleBase.name], undefined]);
	expect(HeroListControl.dataArr.every(({ isLock }) => isLock)).toBe(true);
});

test("another player's hero can be looked at, and the player reported and challenged", async () => {
	const game = await start();
	const [other] = computedPlayers(game.server);
	await walk(game, [
		() => PanelManager.openUserInfo(other.uuid),
		"heroScrollview/content/#0",
		{ until: "HeroShareDetailPanel", within: 3000 },
	]);
	await walk(game, [() => PanelManager.close("HeroShareDetailPanel"), "举报", "坚决举报"]);
	await walk(game, ["~使用辅助", "~言语攻击", "坚决举报", "切磋"]);
	expect(game.requests("CG_PLAYER_JUBAO")).toEqual([[other.uuid, other.readonlyRole.name, "1,3"]]);
	await until(() => BattleData.shown?.type === 14);
});

test("a duel can be shared from its result, and the replay of its report leads back to the reports", async () => {
	const game = await start();
	await game.command("level 30", "heroes 10");
	const [other] = computedPlayers(game.server);
	await walk(game, [() => PanelManager.openUserInfo(other.uuid), "切磋"]);
	await until(() => game.find("BattleWinType14Panel"), 60);
	await walk(game, [3000, "分享", "世界分享", { until: "分享成功", within: 1000 }, "确定", 2000]);
	await walk(game, [{ open: 1018 }, "个人记录", "WarReportPersonalPanel/回放"]);
	await until(() => BattleData.shown?.isVideo);
	await until(() => !BattleData.shown && game.find("WarReportPanel") && game.find(other.readonlyRole.name), 60);
});

test("a double tap sends one feedback, and the strategy guide opens on the tab that was chosen last", async () => {
	const game = await start();
	await walk(game, [{ open: 2301 }, "攻略", "常见问题", "UserInfoGameGongLuePanel/closeBtn"]);
	await walk(game, [600, "攻略", "怎样变强最快？", "UserInfoGameGongLuePanel/closeBtn", "反馈"]);
	await walk(game, [600, { type: "好", into: "subject" }, { type: "😀".repeat(100), into: "text" }, "确定"]);
	await walk(game, [{ until: "内容太长了", within: 500 }, 1000]);
	game.delayRequests(300);
	await walk(game, [{ type: "很好", into: "text" }, "确定", 100, "确定", 1000]);
	expect([game.requests("CG_BUG_REPORT"), game.find("UserInfoFeedbackPanel")]).toEqual([
		[[1, "好", "很好"]],
		undefined,
	]);
});

test("sound settings work at once and are saved; a gift code pays; the prologue can be played again", async () => {
	const game = await start();
	await walk(game, [{ open: 2301 }, "设置", "voices/slider", { drag: "music/slider", by: [-600, 0] }]);
	await walk(game, ["隐藏VIP等级", "屏蔽私聊信息", "隐藏VIP等级"]);
	expect(volumes()).toEqual([0, 1, 0.5]);
	expect(game.requests("CG_SETTING_SYSTEM")).toEqual([[1], [3], [2]]);
	Audio.music.volume = 1;
	localStorage.clear();
	await game.dropConnection();
	await walk(game, ["重新连接", { gone: "DisconnectPanel" }, 3000]);
	await until(() => volumes().join() === "0,1,0.5");

	const before = Hero.zuanshi;
	await walk(game, [{ open: 2301 }, "设置", "礼包兑换", { type: "welcome", into: "input", submit: true }, 2000]);
	expect([Hero.zuanshi - before, game.find("GiftPackExchangePanel")]).toEqual([100, undefined]);
	await walk(game, [() => PanelManager.close("RewardCommonPanel"), { gone: "RewardCommonPanel" }, "重播动画"]);
	await until(() => BattleData.shown?.type === 18 && !game.find("UserInfoSystemSettingPanel"));
	await walk(game, [4000, "skipBtn"]);
	await until(() => isInTown(game));
});

test("sounds that are muted quickly on a slow connection stay muted, also before the next login", async () => {
	const game = await startGame({ server: { unlockAll: true } });
	await walk(game, [{ open: 2301 }, "设置"]);
	game.delayRequests(400);
	for (const name of ["music", "effects", "voices"]) await walk(game, [{ drag: `${name}/slider`, by: [-600, 0] }]);
	await game.run(5000);
	expect([volumes(), game.requests("CG_SETTING_SOUND").at(-1)]).toEqual([
		[0, 0, 0],
		[0, 0, 0],
	]);
	for (const channel of [Audio.music, Audio.effects, Audio.voices]) channel.volume = 1;
	await game.dropConnection();
	await walk(game, ["重新连接", 100]);
	expect([volumes(), isInTown(game)]).toEqual([[0, 0, 0], false]);
});

test("the buttons depend on the relation: a stranger can be mentioned and added, a friend written to and blacklisted", async () => {
	const game = await start();
	const [other] = computedPlayers(game.server);
	const openCard = () => PanelManager.openUserInfo(other.uuid, undefined, true);
	await walk(game, [
		{ open: 2201 },
		openCard,
		"加好友",
		{ until: "btn_PrivateChat", within: 3000 },
		"btn_AiTe",
		{ until: `~@${other.readonlyRole.name}`, within: 3000 },
	]);
	await walk(game, [openCard, "btn_PrivateChat", { gone: "UserInfoPanel" }]);
	expect(game.requests("CG_CHAT_FRIEND_RECORD_ADD")[0]).toEqual([other.uuid]);
	await walk(game, [openCard, "拉黑", { until: "btn_AddFriend", within: 3000 }, "btn_Blacklist/黑名单"]);
	await until(() => game.find("FriendPanel") && game.find(other.readonlyRole.name) && !game.find("UserInfoPanel"));
});
