import { expect, test } from "vitest";
import { Label } from "#engine";
import { headless } from "#engine/headless";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Msg } from "../assets/Script/net/Msg";
import type { Grid } from "../assets/Script/ui/grid/Grid";
import { HeroListControl } from "../assets/Script/ui/HeroListPanel/HeroListControl";
import { HeroControl } from "../assets/Script/ui/HeroPanel/HeroControl";
import { openHero, openNewest } from "../assets/Script/ui/HeroPanel/hero.scenes";
import { TownData } from "../assets/Script/ui/mainpanel/TownData";
import { type GameDriver, startGame } from "./game";
import type { Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";

async function showing(open: () => void, ...commands: string[]) {
	const game = await startGame();
	await game.command(...commands);
	open();
	await game.run(1200);
	return game;
}

const textOf = (game: GameDriver, name: string) => game.get(name).getComponent(Label)?.string;
const swipe = (by: number): Step[] => [{ drag: [350, 400], by: [by, 0] }, 400];
const place = () => HeroListControl.onHeroSortByHeroDataArr().findIndex(({ index }) => index === HeroControl.index);
const arrows = (game: GameDriver) => ["btnPre", "btnNext"].filter((name) => game.find(name));

test("a drag of 150 pixels changes nothing, one of 151 changes the hero, and the arrows end with the list", async () => {
	const game = await showing(openHero(0), "heroes");
	await walk(game, [...swipe(300), ...swipe(-150)]);
	expect([place(), arrows(game)]).toEqual([0, ["btnNext"]]);
	await walk(game, swipe(-151));
	expect([place(), arrows(game)]).toEqual([1, ["btnPre", "btnNext"]]);
	await game.tap("btnPre");
	expect([place(), textOf(game, "lblHeroName")]).toEqual([0, HeroControl.dataHero?.name]);
	openNewest();
	await game.run();
	expect(arrows(game)).toEqual([]);
});

test("late answers about one hero don't affect the next one", async () => {
	const game = await showing(openHero(0), "heroes 20", "supplies");
	game.delayRequests(1000);
	await walk(game, ["btnJinJie", 20, "tab4", 20, "btnNext", 400, "btnNext"]);
	for (let waited = 0; waited < 1500; waited += 50) {
		await game.run(50);
		const { dataHero, dynamicData, heroStatic } = HeroControl;
		for (const record of [dynamicData, heroStatic]) if (record) expect(record.id).toBe(dataHero?.id);
	}
	expect([place(), HeroControl.dynamicData?.lv, HeroControl.heroUpgadeData]).toEqual([2, 20, undefined]);
	expect(game.find("HeroUpLvPanel")).toBeUndefined();
});

test("fast taps on a slow connection never show a number that is reverted later", async () => {
	const game = await showing(openNewest, "hero 105004 101 13", "item 111 900000", "gold 99999999");
	const numbers = () => {
		const rising = ["lblLvValue", "ft_zhanli", "lblGongJiAttr"].map((name) => textOf(game, name));
		return [...rising, `-${game.texts("expBox")}`].map((text) =>
			Number.parseInt(text?.replace("万", "0000") ?? "", 10),
		);
	};
	game.delayRequests(300);
	let last = numbers();
	for (let frame = 0; frame < 120; frame++) {
		if (frame % 3 === 0 && frame < 80) headless.touch(game.get("btnUpLv"));
		await game.run(17);
		const now = numbers();
		expect(now.map((value, i) => value >= last[i])).not.toContain(false);
		last = now;
	}
	expect(last[0]).toBe(HeroControl.dataHero?.lv);
	expect(last[0]).toBeGreaterThan(110);
});

test("a refused level-up plays no animation, and new gold updates the button", async () => {
	const game = await showing(openNewest, "hero 105004", "item 111 9999", "gold 0");
	await game.tap("btnUpLv", 200);
	expect([game.find("levelUpAnim"), game.texts().includes("金币不足")]).toEqual([undefined, true]);
	await game.command("gold 9999");
	expect([game.find("levelUpAnim"), textOf(game, "btnTxt")]).toEqual([undefined, "升5级"]);
	await game.tap("btnUpLv", 300);
	expect(game.find("levelUpAnim")).toBeDefined();
	expect(game.texts("imgDi1").map((line) => line.split("+")[0])).toEqual(["攻击", "防御", "生命"]);
});

test("a series of refused taps sends one or two requests, and shows one message", async () => {
	const game = await showing(openNewest, "hero 105004", "item 111 9999", "gold 0");
	for (let taps = 0; taps < 15; taps++) {
		headless.touch(game.get("btnUpLv"));
		await game.run(100);
	}
	expect(game.requests("CG_HERO_LEVEL_UP").length).toBeLessThan(3);
	expect(game.get("toasts").children).toHaveLength(1);
});

test("a series of taps ends at the maximum level, and doesn't use the button that appears there", async () => {
	const game = await showing(openNewest, "hero 105004 19", "supplies");
	for (let taps = 0; taps < 12; taps++) {
		headless.touch(game.find("btnUpLv") ?? game.get("btnJinJie"));
		await game.run(150);
	}
	expect(PanelManager.isOpened("HeroUpLvPanel")).toBe(false);
	await game.run(400);
	await game.tap("btnJinJie");
	expect(PanelManager.isOpened("HeroUpLvPanel")).toBe(true);
});

test("on a slow connection, a button sends one request until the server has answered", async () => {
	const game = await showing(openNewest, "hero 105004 20", "supplies");
	await game.tap("btnJinJie");
	game.delayRequests(900);
	await walk(game, ["btnConfirm", 600, "btnConfirm", 1500]);
	expect([game.requests("CG_HERO_UPGRADE_DO").length, game.received.toasts]).toEqual([1, []]);
});

test("the message about a locked hero waits for the answer", async () => {
	const game = await showing(openNewest);
	game.delayRequests(500);
	const state = () => [HeroControl.dataHero?.isLock, game.texts().includes("英雄锁定成功")];
	await game.tap("imgSuo", 300);
	expect(state()).toEqual([0, false]);
	await game.run(500);
	expect(state()).toEqual([1, true]);
});

test("the view mode hides the navigation bar, and ends with the back button or a lost connection", async () => {
	const game = await showing(openNewest);
	const shown = () => ["btn1", "tab1", "xuanzuan"].filter((name) => game.find(name));
	await walk(game, ["btnChaKan", "xuanzuan", 600]);
	expect(shown()).toEqual(["xuanzuan"]);
	await game.tap("btnBack");
	expect(shown()).toEqual(["btn1", "tab1"]);
	await game.tap("btnChaKan");
	await game.dropConnection();
	await walk(game, ["重新连接", { until: "btn1" }, openNewest, 1200]);
	expect([shown(), PanelManager.peek("HeroMainPanel")?.com.figure.angle]).toEqual([["btn1", "tab1"], 0]);
});

test("from the list of heroes, the arrows lead to the neighbours, and the back button leads to the list", async () => {
	const game = await startGame();
	await game.command("level 30", "heroes");
	await walk(game, ["btn2", "list/#1", 1200]);
	expect([place(), arrows(game)]).toEqual([1, ["btnPre", "btnNext"]]);
	await game.tap("btnBack");
	expect([game.find("HeroMainPanel"), PanelManager.isOpened("HeroListPanel")]).toEqual([undefined, true]);
});

test("a shared hero's attributes are its own, and the guild button needs a guild", async () => {
	const game = await showing(openNewest, "hero 105004 260 13", "hero 205005");
	await walk(game, [{ gm: "shared" }, "HeroShareDetailPanel/详情", { until: "HeroAttrTips" }]);
	const [{ heroDynamic }] = game.received.last("GC_HERO_SHARE_DATA");
	expect(heroDynamic.lv).toBe(260);
	expect(game.texts("gongji")).toContain(`${heroDynamic.attrs[0].value}`);
	await walk(game, [
		"btn_teachSkip",
		{ until: "暂未加入任何公会", within: 500 },
		{ gone: "HeroAttrTips", within: 900 },
	]);
});

test("a link to locked resonance opens the heroes, and the server tells the reason once", async () => {
	const game = await startGame();
	await walk(game, [{ gm: "diamonds 500" }, { open: 1107 }, { until: "60级解锁" }, "btnMorePlaces", "btnConfirm"]);
	await walk(game, [{ until: "~/105" }, 1000]);
	expect(game.requests("CG_XINGYAOMEN_GONGMING_QUERY")).toHaveLength(1);
});

test("after a tap on locked resonance, the hero list still opens with the heroes once it is unlocked", async () => {
	const game = await startGame();
	await walk(game, [{ open: 1101 }, "共鸣", { until: "60级解锁" }]);
	PanelManager.close("HeroListPanel");
	await walk(game, [{ gm: "level 60" }, { open: 1101 }, 1000]);
	expect([!!game.find("cabinet"), !!game.find("slots")]).toEqual([true, false]);
});

test("a link changes the tab of the open hero list, and the navigation bar marks the player's screen", async () => {
	const game = await startGame();
	await game.command("level 60");
	await game.open(1101);
	await game.open(1107);
	expect([!!game.find("slots"), TownData.selectBtn]).toEqual([true, 2]);
	PanelManager.close("HeroListPanel");
	await game.run();
	expect(TownData.selectBtn).toBe(1);
	await walk(game, [openNewest, 1200]);
	expect(TownData.selectBtn).toBe(2);
});

test("after a rebirth in the hero palace, the hero screen shows the right next star", async () => {
	const game = await showing(openNewest, "level 90", "hero 105004 1 8", "item 132 5");
	const reborn = () => Msg.CG_HERO_CHONGSHENG_DO(105004, HeroControl.index);
	await walk(game, ["tab3", { open: 1204 }, reborn, { until: "RewardCommonPanel" }, 1500]);
	const cell = game.get("RewardCommonPanel").get("Grid") as Grid;
	expect([cell.data?.getIconUrl(), cell.data?.getStars(), cell.data?.getImage2()]).toEqual([
		"image/head/105004",
		5,
		"",
	]);
	await walk(game, [{ tap: [20, 360] }, "HeroPalacePanel/btnBack", 900]);
	expect(HeroControl.currUpStarData?.nextStar).toBe(6);
});
