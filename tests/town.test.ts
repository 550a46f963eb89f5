import { afterEach, describe, expect, test, vi } from "vitest";
import { Assets, assign, Input, Sprite } from "#engine";
import { headless } from "#engine/headless";
import { Global } from "../assets/Script/Global";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { RoleSystemDefiine } from "../assets/Script/manager/RoleSystemDefiine";
import { YunyingHandler } from "../assets/Script/net/handler/YunyingHandler";
import { Msg } from "../assets/Script/net/Msg";
import { BannerNet, CHAT_ITEM, GuideStepNet, RoleBase, YunYingIconNet } from "../assets/Script/net/NetData";
import { Hero } from "../assets/Script/role/Hero";
import type { RoleLh } from "../assets/Script/role/RoleLh";
import { ChannelSdk } from "../assets/Script/sdk/ChannelSdk";
import { Device } from "../assets/Script/sdk/Device";
import { BagData } from "../assets/Script/ui/bag/BagData";
import { BattleEndData } from "../assets/Script/ui/battleEnd/BattleEndData";
import { ChatData, ChatType } from "../assets/Script/ui/chat/ChatData";
import { FriendConstant } from "../assets/Script/ui/chat/FriendConstant";
import { Panel } from "../assets/Script/ui/component/Panel";
import { EffectType } from "../assets/Script/ui/component/PanelEffect";
import { DataHero } from "../assets/Script/ui/grid/GridData";
import { HeroGrid } from "../assets/Script/ui/grid/HeroGrid";
import { HeroUnlock } from "../assets/Script/ui/grid/HeroUnlock";
import { guideManage } from "../assets/Script/ui/guide/guideManage";
import { kit } from "../assets/Script/ui/kit/kit";
import { BannerData } from "../assets/Script/ui/mainpanel/BannerData";
import { DotData } from "../assets/Script/ui/mainpanel/DotData";
import { entries } from "../assets/Script/ui/mainpanel/entries";
import { TownData } from "../assets/Script/ui/mainpanel/TownData";
import { tabs } from "../assets/Script/ui/mainpanel/tabs";
import { YunyingData } from "../assets/Script/ui/mainpanel/YunyingData";
import { screens } from "../assets/Script/ui/screens";
import { CenterBroadcast } from "../assets/Script/ui/Tips/CenterBroadcast";
import { HorceBroadcast } from "../assets/Script/ui/Tips/HorceBroadcast";
import { systems } from "../catalogue";
import { looksOf } from "../server/features/player/looks";
import { type GameDriver, type Play, startGame } from "./game";

async function townAt(level: number, play?: Play) {
	const game = await startGame(play);
	await raise(game, `level ${level}`);
	return game;
}

async function raise(game: GameDriver, ...commands: string[]) {
	await game.command(...commands);
	PanelManager.peek("RoleLvUpPanel")?.dismiss();
	await game.run();
}

const shows = (game: GameDriver, ...paths: string[]) => paths.map((path) => !!game.find(path));
const scenery = (game: GameDriver) => [
	(game.get("RoleLh") as RoleLh).bodyID,
	...game.get("MainUIPanel/bg").children.map(({ name }) => name),
];
/** Returns the icons that are locked at this level, the one that unlocks next first. */
const lockedAt = (level: number) =>
	[...entries, ...tabs.map(({ image, system }) => ({ node: image, system }))]
		.flatMap(({ node, system }) => (system ? { node, lv: systems.get(system).lv } : []))
		.filter(({ lv }) => lv > level)
		.sort((a, b) => a.lv - b.lv)
		.map(({ node }) => node);
const sunAt = (game: GameDriver) => [1, 2, 3, 4, 5, 6, 7].find((n) => game.get(`btn${n}`).x === game.get("taiyang").x);

afterEach(() => vi.restoreAllMocks());

test("at level 5, the box stays until the hero who comes out of it has loaded", async () => {
	const game = await townAt(4);
	const { load } = Assets;
	let arrive = () => {};
	const held = new Promise<void>((resolve) => (arrive = resolve));
	vi.spyOn(Assets, "load").mockImplementation(async (path, kind) => {
		if (path.includes("HerolhPrefab")) await held;
		return load.call(Assets, path, kind);
	});
	await raise(game, "level 5");
	await game.run(3000);
	expect(shows(game, "present", "RoleLh")).toEqual([true, false]);
	arrive();
	await game.run(3000);
	expect(shows(game, "present", "RoleLh")).toEqual([false, true]);
});

test("a tab's screen loads during the animation of the tabs", async () => {
	const game = await townAt(60);
	await game.tap("btn3", 100);
	const { isOpened, preUrl } = PanelManager.peek("BagPanel") as Panel;
	expect([isOpened, !!Assets.get(preUrl, "prefab")]).toEqual([false, true]);
});

test("in the town, the pictures of most screens and of each new hero are prefetched", async () => {
	const game = await startGame();
	const has = (...paths: string[]) => paths.map(Assets.isCached);
	await game.run(3000);
	expect(has("image/equipment/101", "image/skill/202", "spineLihuiR18/405003")).toEqual([true, true, false]);
	await game.command("heroes 30");
	await game.run(3000);
	expect(has("spineLihuiR18/405003")).toEqual([true]);
});

test("the login ends in the town, which shows the server's data; the portrait appears at level 5", async () => {
	const game = await townAt(4);
	expect(shows(game, "LoadingPanelNode", "RoleLh", "WordLv")).toEqual([false, false, false]);
	const padlocks = lockedAt(4).filter((node) => game.find(`${node}/lock`));
	expect(padlocks, "only what opens next").toEqual(lockedAt(4).slice(0, 1));
	expect(game.texts("heroHead")).toEqual(expect.arrayContaining(["tester", "4", `${Hero.zhandouli}`]));

	await raise(game, "level 60", "gold 345000", "diamonds 77", "icon 3501 0", "lock 204");
	expect(scenery(game)).toEqual(["105004", "1010"]);
	expect(game.texts("moneyBox")).toEqual(["34万", "77"]);
	expect(shows(game, "WordLv", "cm_tab_MaoXian1/lock", "zjm_icon_FuLi", "email")).toEqual([true, false, false, false]);
});

test("the queries of the login are sent once, however often the town opens; a reconnect only requests the countdowns", async () => {
	const game = await startGame();
	await game.tap("btn1");
	await game.dropConnection();
	await game.tap("重新连接", 2500);
	expect(shows(game, "MainUIPanel", "DaohangPanel", "LoadingPanelNode")).toEqual([true, true, false]);
	expect(game.requests("CG_YUNYING_GROUP_LIST")).toEqual([[3501], [3301]]);
	expect(game.requests("CG_JJC_ACT_LIST")).toHaveLength(2);
});

test("every entry opens a screen or explains why it doesn't", async () => {
	const game = await townAt(60);
	const toast = vi.spyOn(CenterBroadcast, "show").mockImplementation(() => {});
	const town = Panel.shown;
	const pressed = [
		...entries.map(({ node, button }) => (button ? `${node}/${button}` : node)),
		"bannerPg",
		"userInfo",
		"WordLv",
	].filter((path) => game.find(path));
	expect(pressed.length).toBeGreaterThan(22);
	for (const path of pressed.filter((path) => path !== "lihui")) {
		toast.mockClear();
		await game.tap(path);
		const opened = Panel.shown.filter((panel) => !town.includes(panel));
		expect(opened.length + toast.mock.calls.length, path).toBeGreaterThan(0);
		for (const panel of opened) panel.dismiss();
		await game.run();
	}
});

describe("the tabs", () => {
	class HeroListPanel extends Panel {
		override preUrl = "Prefab/mainpanel/daohangTab";
	}
	class BagPanel extends HeroListPanel {}
	const loaders = {
		...screens.loaders,
		HeroListPanel: async () => ({ HeroListPanel }),
		BagPanel: async () => ({ BagPanel }),
	};
	const onStage = () => Global.topuiLayer.children.map(({ name }) => name);

	afterEach(() => PanelManager.use(screens));

	test("a tab replaces the open screen; returning to the town sends no request and leaves nothing behind", async () => {
		const game = await townAt(60);
		await PanelManager.use({ ...screens, loaders });
		await game.tap("btn2");
		await game.tap("btn3");
		expect([onStage(), sunAt(game), game.find("WordLv")]).toEqual([["BagPanel"], 3, undefined]);
		await game.open(1001);
		expect([onStage(), sunAt(game), TownData.selectBtn]).toEqual([[], 1, 1]);

		await game.tap("btn1", 1500);
		const [before, received] = [game.liveObjects(), game.received.list.length];
		await game.tap("btn2");
		await game.tap("btn1", 1500);
		expect({ ...game.liveObjects(), timers: 0 }).toEqual({ ...before, timers: 0 });
		expect(game.received.list.slice(received).filter(({ name }) => !/HEART|WAR_TIME/.test(name))).toEqual([]);
	});

	test("a tab opens its screen at once, even if the player goes on tapping it", async () => {
		const game = await townAt(60);
		for (let taps = 0; taps < 3; taps++) await game.tap("btn3", 200);
		expect(PanelManager.isOpened("BagPanel")).toBe(true);
	});

	test("the town isn't drawn while an opaque screen covers it, and its banners pause", async () => {
		class Cover extends Panel {
			override preUrl = "Prefab/Cover";
			override effectType = EffectType.fade;
		}
		const game = await startGame();
		kit.sources["Prefab/Cover"] = JSON.stringify({ use: "Screen" });
		const drawn = () => [Global.uiLayer, Global.dialogLayer].map((layer) => layer.drawn);
		Cover.instance.open();
		await game.run(60);
		expect([Cover.instance.isOpened, ...drawn()]).toEqual([true, true, true]);
		await game.run(7000);
		expect([...drawn(), ...shows(game, "mianPanel"), BannerData.bannerIndex]).toEqual([false, true, true, 0]);

		Cover.instance.active = false;
		expect(drawn()).toEqual([true, true]);
		Cover.instance.active = true;
		await game.run();
		Cover.instance.close();
		await game.run(40);
		expect([Cover.instance.isOpened, ...drawn()]).toEqual([true, true, true]);
	});

	test("a tap on a locked tab keeps the marked one", async () => {
		const game = await startGame();
		await game.tap("btn7");
		expect([game.texts().includes("10级解锁"), sunAt(game), TownData.selectBtn]).toEqual([true, 1, 1]);
	});

	test("the mark of a running battle is visible on its tab, unless that tab is selected", async () => {
		const game = await startGame();
		BattleEndData.isBattleIngOpen.mainLine = false;
		await game.command("battle 1");
		await game.tap("btn1");
		expect(shows(game, "chuJiBattle", "maoXianBattle")).toEqual([true, false]);
		TownData.set({ selectBtn: 4 });
		await game.run();
		expect(shows(game, "chuJiBattle")).toEqual([false]);
	});

	test("the mark of a battle doesn't cover the tab's red dot", async () => {
		const bar = (await startGame()).get("DaohangPanel");
		for (const { image, badge } of tabs.filter((tab) => tab.badge)) {
			const [dot, sign] = [bar.get(`${image}/hongdian`), bar.get(`${badge}`)];
			for (const node of [dot, sign]) node.active = true;
			bar.updateLayout();
			const apart = dot.toStage(dot.middle).y - sign.toStage(sign.middle).y;
			expect(apart, badge).toBeGreaterThan((dot.height + sign.height) / 2);
		}
	});
});

test("a red dot appears on its own tab or on the town's, and a cleared one returns when the town opens", async () => {
	const game = await startGame();
	// Use up the gift for new players, because it gives the bag a red dot.
	BagData.use(241, 1);
	await game.run();
	YunyingData.isOpenedChangZhu = true;
	DotData.setHuoDongHongDian(false);
	const dots = () => shows(game, "cm_tab_ChengZhen1/hongdian", "cm_tab_CangKu1/hongdian", "haoyou/hongdian");
	Msg.CG_MAIL_ALL_GET();
	Msg.CG_LOGIN_SIGN_GET_REWARD(1);
	Msg.CG_DAILY_LIBAO_FREE_GET();
	Msg.CG_PRESENT_OPEN_SERVER_GIFT_GET(1);
	await game.run();
	PanelManager.close("RewardCommonPanel");
	await game.command("lock 801", "free 9999", "dot 206");
	expect(dots()).toEqual([false, true, false]);
	await game.command("dot 206 0", "dot 205");
	expect(dots()).toEqual([true, false, true]);

	DotData.setFriendHongDian(false);
	await game.run();
	expect(dots()).toEqual([true, false, false]);
	await game.tap("btn1");
	expect(dots()).toEqual([true, false, true]);
	await game.command("dot 205 0", "red 3101");
	expect([...dots(), ...shows(game, "zuanshi/hongdian")]).toEqual([true, false, false, true]);
});

test("the red dot of a ranking event disappears after the first visit, and doesn't return with the town", async () => {
	const game = await townAt(30);
	const dot = "zjm_icon_kuafuchongzhi/hongdian";
	expect(shows(game, dot)).toEqual([true]);
	await game.tap("zjm_icon_kuafuchongzhi");
	PanelManager.close("ZVbigrankPanel");
	await game.run();
	await game.tap("btn1");
	expect(shows(game, dot)).toEqual([false]);
});

test("the last icon's deletion and a system without a record leave their dots", async () => {
	const game = await startGame();
	YunyingHandler.GC_YUNYING_LIST?.([YunYingIconNet.of({ id: 1, panelID: 3501, red: 1 })]);
	YunyingHandler.GC_YUNYING_DEL?.(1);
	expect(DotData.isCityLit).toBe(true);

	DotData.setShopHongDian(true);
	DotData.setTaskHongDian(true);
	vi.spyOn(RoleSystemDefiine, "getRolesystem").mockReturnValue(undefined);
	DotData.showHongDian();
	await game.run();
	expect(shows(game, "shop/hongdian", "task/hongdian")).toEqual([true, false]);
});

test("a reconnect removes old toasts, announcements and the question about a hero", async () => {
	const game = await startGame();
	await game.dropConnection();
	for (const show of [CenterBroadcast.show, HorceBroadcast.show]) for (let i = 0; i < 9; i++) show("stale");
	HeroUnlock.flow = { cell: new HeroGrid(), hero: new DataHero() };
	await game.run(200);
	await game.tap("重新连接", 2500);
	for (const show of [CenterBroadcast.show, HorceBroadcast.show]) show("fresh");
	await game.run();
	const messages = game.texts().filter((text) => /stale|fresh/.test(text));
	expect([messages, HeroUnlock.selectStatus]).toEqual([["fresh", "fresh"], false]);
});

test("a countdown is exact after the page was hidden and the town reopened, and an empty list doesn't remove the icons", async () => {
	const game = await startGame();
	const icons = [3501, 7010].map((panelID) => YunYingIconNet.of({ id: panelID, panelID, leftTime: 630 }));
	YunyingHandler.GC_YUNYING_LIST?.(icons);
	headless.frame(600_000);
	await game.tap("btn1", 400);
	expect(game.texts("zjm_icon_xianshihuodong")).toEqual(["限时活动", "30秒"]);
	YunyingHandler.GC_YUNYING_LIST?.([]);
	await game.run(31_000);
	expect(shows(game, "zjm_icon_xianshihuodong", "zjm_icon_FuLi", "zjm_icon_kaifu")).toEqual([false, true, false]);
});

describe("the banners", () => {
	test("each leads to a screen", async () => {
		const game = await townAt(60);
		const town = Panel.shown;
		const nowhere: number[] = [];
		expect(BannerData.bannerlist.length).toBeGreaterThan(8);
		for (const [index, { panelID }] of BannerData.bannerlist.entries()) {
			BannerData.turnTo(index);
			await game.run();
			await game.tap("bannerPg");
			if (!PanelManager.getPanel(panelID)?.isOpened) nowhere.push(panelID);
			for (const panel of Panel.shown.filter((panel) => !town.includes(panel))) panel.dismiss();
			await game.run();
		}
		expect(nowhere).toEqual([]);
	});

	test("change every six seconds, later after a swipe; the guide's banner appears at once and stays", async () => {
		const game = await startGame();
		await game.command("banners 2 4 5");
		const after = async (milliseconds: number) => game.run(milliseconds).then(() => BannerData.bannerIndex);
		expect([await after(5000), await after(1000), await after(6000), await after(6000)]).toEqual([0, 1, 2, 0]);

		await after(3400);
		const { x, y } = game.get("banner").toWorld();
		Input.down({ x: x + 120, y });
		Input.move({ x: x - 100, y });
		Input.up({ x: x - 100, y });
		expect([await after(500), await after(5500), await after(1000)]).toEqual([1, 1, 2]);

		const behavior = `click|1001|banner${BannerData.bannerlist[0].panelID}`;
		guideManage.GC_GUIDE_STEP([GuideStepNet.of({ id: 3101, behavior })]);
		expect([await after(1000), await after(6500)]).toEqual([0, 0]);
	});

	test("take picture and red dot from `param`, and ignore a `param` that is no JSON", async () => {
		const game = await startGame();
		const hero = '{"ad":105007,"dot":1,"heroInfo":{"name":"绯\n夜"}}';
		BannerData.fill([BannerNet.of({ icon: 7, param: hero }), BannerNet.of({ icon: 2, param: "{oops" })]);
		await game.run();
		const pictures = game.get("bannerPg/content").children.map((page) => page.getComponent(Sprite)?.path);
		expect(pictures).toEqual(["image/cn/banner/105007", "image/cn/banner/2"]);
		expect(shows(game, "banner/hongdian", "nodeAbsUpAct")).toEqual([true, true]);
		BannerData.isShowBannerDot(false);
		await game.run();
		expect(shows(game, "banner/hongdian")).toEqual([false]);
		BannerData.turnTo(0);
		expect(BannerData.isRed).toBe(true);
		await game.command("banners");
		expect(shows(game, "banner")).toEqual([false]);
	});
});

test("the chat strip shows the last three messages, with names as they were typed and without blacklisted players", async () => {
	const game = await startGame();
	FriendConstant.setBlackList(["pest"]);
	for (const line of ["一", "二", "三"]) Msg.CG_CHAT(ChatType.WORLD, "", "", line, 0);
	await game.run();
	for (const uuid of ["pest", "<u>"])
		ChatData.GC_CHAT(CHAT_ITEM.of({ msgType: 3, msg: "##12", roleBase: RoleBase.of({ uuid, name: uuid }) }));
	await game.run();
	const lines = [/世界.*tester.*二$/, /三$/, /公会.*&lt;u&gt;.*<img src='s12'\/>$/];
	expect(game.texts("msg")).toEqual(lines.map((line) => expect.stringMatching(line)));
});

describe("portrait and background", () => {
	test("a choice is only a preview until the server has confirmed it", async () => {
		const game = await townAt(5);
		await game.command("looks", "hero 105008");
		await game.tap("lihui", 1000);
		expect(shows(game, "mianPanel", "heroHead", "moneyBox")).toEqual([false, false, false]);
		const name = TownData.looks[0].headList.find(({ headID }) => headID === 105008)?.name ?? "";
		await game.tap(name);
		await game.tap("btn_change");
		await game.tap("places");
		await game.tap("星夜码头");
		expect(scenery(game)).toEqual(["105008", "1011"]);

		await game.tap("btn1", 1000);
		expect(scenery(game)).toEqual(["105008", "1010"]);
		expect(shows(game, "mianPanel", "heroHead", "moneyBox")).toEqual([true, true, true]);
		expect(game.requests("CG_ROLE_HEAD_SET")).toEqual([[105008, 5]]);
	});

	test("pictures that failed to load are loaded when the town opens again", async () => {
		const game = await townAt(5);
		const load = Assets.load;
		vi.spyOn(Assets, "report").mockImplementation(() => {});
		const line = vi
			.spyOn(Assets, "load")
			.mockImplementation((path, kind) => (/1012|105008/.test(path) ? Promise.reject(new Error()) : load(path, kind)));
		TownData.set({ bgbody: 1012, roleLhbody: "105008" });
		await game.run();
		expect([scenery(game)[1], ...shows(game, "RoleLh/missing")]).toEqual(["1010", true]);
		line.mockRestore();
		await game.tap("btn1", 1000);
		expect([...scenery(game), ...shows(game, "RoleLh/missing")]).toEqual(["105008", "1012", false]);
	});

	test("the later choice wins, and a missing background doesn't block the loading screen", async () => {
		const game = await townAt(5);
		for (const id of [1012, 1013]) {
			TownData.GC_ROLE_HEAD_SET(id, 6);
			headless.step();
		}
		await game.run();
		expect([scenery(game)[1], Assets.get("Prefab/bigImage/1010", "prefab")]).toEqual(["1013", undefined]);

		vi.spyOn(Assets, "report").mockImplementation(() => {});
		const role = game.server.accounts.get("tester")?.role;
		Object.assign(role ? looksOf(role) : {}, { 6: 4040 });
		await game.dropConnection();
		await game.tap("重新连接", 2500);
		expect([TownData.bgbody, game.find("LoadingPanelNode")]).toEqual([4040, undefined]);
	});
});

describe("editions", () => {
	afterEach(() => vi.unstubAllGlobals());

	test("the buttons and marks of the game hall are only visible there, and only in the town", async () => {
		const game = await startGame();
		const marks = ["qqgame", "qqvip", "iconLanzuan", "left/qq"];
		Hero.changeRole({ blue: assign(Hero.roleBase.blue, { lux: 1, lv: 3 }) });
		await game.run();
		expect(shows(game, ...marks)).toEqual([false, false, false, false]);

		Global.GAME_PLATFORM = "qqgame";
		await game.tap("btn1");
		expect(shows(game, ...marks)).toEqual([true, true, true, true]);
		expect(game.get("iconLanzuan").getComponent(Sprite)?.path).toBe("image/cn/common/cm_icon_haohualanzuan3");
		await game.tap("lihui");
		expect(shows(game, "qqgame")).toEqual([false]);
	});

	test.each([
		["in review on iOS", true, true, false],
		["in review elsewhere", true, false, true],
		["after the review", false, true, true],
	])("the ways to a purchase in the QQ mini-game %s", async (_, isTishen, isIos, areShown) => {
		const game = await townAt(60);
		// Move the clock to Friday, when the ladder's icon appears in the town.
		await game.command("clock 96");
		vi.spyOn(Device, "isIos", "get").mockReturnValue(isIos);
		assign(Global, { GAME_PLATFORM: ChannelSdk.QQMiniGame, isTishen });
		await game.tap("btn1");
		const ways = ["zuanshi", "banner", "zjm_icon_FuLi", "zjm_icon_tianti", "btncymz"];
		expect(shows(game, ...ways, "tongqian")).toEqual([...ways.map(() => areShown), true]);
		Global.isTishen = false;
	});

	test("the local server opens the mall", async () => {
		const game = await townAt(5);
		Global.GAME_PLATFORM = "q5";
		await game.tap("btn1");
		expect(shows(game, "q5")).toEqual([true]);
	});

	test("the mall is requested from level 5 on, with encoded values, and is never hidden again", async () => {
		const game = await townAt(4);
		const answers = [true, false].map((isOpen) => ({ result: 0, isOpen, showNotification: isOpen }));
		const fetch = vi.fn(async (_: string) => ({ status: 200, text: async () => JSON.stringify(answers.shift()) }));
		vi.stubGlobal("fetch", fetch);
		assign(Global, { GAME_PLATFORM: "q5", GLOBAL_ACCOUNT: "a&b=c" });
		await game.tap("btn1");
		expect(fetch).not.toHaveBeenCalled();

		await raise(game, "level 5");
		await game.tap("btn1");
		expect(new URL(fetch.mock.calls[0][0]).searchParams.get("roleId")).toMatch(/-a&b=c$/);
		expect(shows(game, "q5", "q5/hd")).toEqual([true, true]);
		await game.tap("btn1");
		expect(shows(game, "q5", "q5/hd")).toEqual([true, false]);
	});
});

test("after a reconnect, too, the welfare day's window waits until the town is in front", async () => {
	const game = await townAt(16);
	await game.dropConnection();
	TownData.isShowWelfareDay = true;
	await game.tap("重新连接", 200);
	PanelManager.openBag();
	await game.run(3000);
	const isShown = () => PanelManager.isOpened("WelfareDayPanel");
	expect(isShown()).toBe(false);
	PanelManager.close("BagPanel");
	await game.run(1000);
	expect(isShown()).toBe(true);
});

test("notices about reached goals appear one after the other above the announcements, and don't block taps", async () => {
	const game = await townAt(60);
	await game.command("marquee");
	PanelManager.queuePopup("TaskCompletionTipsPanel", { text: "召唤1次" });
	PanelManager.queuePopup("SealCompletionTipsPanel", { groupID: 1, text: "召唤10次" });
	await game.run(600);
	const notices = ["TaskCompletionTips", "SealCompletionTips"] as const;
	const shown = () => notices.filter((name) => PanelManager.isOpened(`${name}Panel`));
	// Only one notice may be visible at a time.
	const [first, ...others] = shown();
	expect(others).toEqual([]);
	const edge = (name: string, side: number) =>
		game.get(name).toWorld({ x: 0, y: (side * game.get(name).height) / 2 }).y;
	expect(edge(`${first}Pre`, -1)).toBeGreaterThan(edge("HorceBroadcastPre", 1));
	await game.tap("rank", 0);
	await game.run(2000);
	expect(PanelManager.isOpened("RankListPanel")).toBe(true);
	expect(shown()).toEqual(notices.filter((name) => name !== first));
});
