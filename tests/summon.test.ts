import { expect, test, vi } from "vitest";
import { Assets, Input, Sheet, Toggle, Visual } from "#engine";
import { headless } from "#engine/headless";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Msg } from "../assets/Script/net/Msg";
import { MsgHandler } from "../assets/Script/net/MsgHandler";
import { DrawCardNet, GuideStepNet, HeroSimple, ItemData } from "../assets/Script/net/NetData";
import { decodeRequest } from "../assets/Script/net/wire/protocol";
import { HeroChangeData } from "../assets/Script/ui/DrawCard/DrawCardData";
import { DrawConstant } from "../assets/Script/ui/DrawCard/DrawConstant";
import { isNotable } from "../assets/Script/ui/DrawCard/HeroShowCom";
import { skillIcon } from "../assets/Script/ui/grid/GridData";
import { guideManage } from "../assets/Script/ui/guide/guideManage";
import { HeroListControl } from "../assets/Script/ui/HeroListPanel/HeroListControl";
import { skillsOf } from "../assets/Script/ui/HeroPanel/SkillRowCom";
import { message } from "../server/message";
import { type GameDriver, startGame } from "./game";
import { walk } from "./scenes/steps";

const heroCount = () => HeroListControl.dataArr.length;
const isOpened = PanelManager.isOpened;
const showsBar = (game: GameDriver) => !!game.find("btn1");
const SHOWCASE = [{ until: "HeroShowPanel" }, 900];

async function at(id: 1301 | 1303 | 1304 | 3704 | 3608 | 5012, ...commands: string[]) {
	const game = await startGame();
	await game.command("level 60", "diamonds 9000", ...commands);
	PanelManager.close("RoleLvUpPanel");
	game.dropPopups();
	await game.open(id);
	await game.run();
	return game;
}

/** Taps through the showcases of a ten-draw, and returns the heroes that they have shown. */
async function watchTen(game: GameDriver) {
	const shown: number[] = [];
	for (let calm = 0; calm < 8; calm = game.find("btnbackNode") ? calm + 1 : 0) {
		await game.run();
		if (!isOpened("HeroShowPanel")) continue;
		shown.push(PanelManager.peek("HeroShowPanel")?.data?.body ?? 0);
		await walk(game, [900, "HeroShowPanel/back"]);
	}
	return shown;
}

test("missing scrolls for a ten-draw cost diamonds once, and each hero with four stars or more is shown", async () => {
	const game = await at(1303, "item 118 4");
	const before = heroCount();
	await game.tap("btnCall10");
	expect(game.texts().join()).toContain("1200钻石");
	await game.tap("btnConfirm");
	expect([showsBar(game), game.find("btnAdd")], "no way leads out of the show").toEqual([false, undefined]);
	const shown = await watchTen(game);
	const [{ heros }] = game.received.last("GC_DRAWCARD_OP");
	expect(shown).toEqual(heros.filter(({ heroSimple }) => heroSimple[0].star >= 4).map(({ body }) => body));
	expect(game.texts("heroListBox")).toEqual(expect.arrayContaining(heros.map(({ heroSimple }) => heroSimple[0].name)));
	await game.tap("btnbackNode");
	expect([heroCount() - before, showsBar(game), !!game.find("btnCall10")]).toEqual([10, true, true]);
});

test.each([
	[0, "after its last card"],
	[1, "after each portrait"],
])("with skip %i, a ten-draw can be repeated %s", async (skip) => {
	const game = await at(1303, "item 118 10", "luck 5");
	if (skip) await game.tap("togSkip");
	await game.tap("btnCall10");
	const repeats = () => !!game.find("btn2_call10");
	for (let portrait = 0; portrait < 3; portrait++) {
		await walk(game, [{ until: "HeroShowPanel" }, 900, "HeroShowPanel/back", { gone: "HeroShowPanel" }, 500]);
		expect(repeats(), "not where the finger has tapped the portrait away").toBe(false);
		await game.run(400);
		expect(repeats()).toBe(!!skip);
	}
	await watchTen(game);
	await game.run(900);
	expect(repeats()).toBe(true);
});

test("taps during a drawn hero's entrance don't buy the next draw, because its price has only just appeared", async () => {
	const game = await at(1303, "item 118 20");
	await walk(game, ["btnCall1", { until: "HeroShowPanel" }]);
	const button = game.get("btn_call10");
	const place = button.toWorld(button.middle);
	for (let time = 0; time < 1400; time += 250) {
		Input.down(place);
		Input.up(place);
		await game.run(250);
	}
	expect([game.requests("CG_DRAWCARD_OP").length, button.opacity]).toEqual([1, 255]);
});

test("portrait, showcase and card animation of a summoned hero are loaded while the capsule opens", async () => {
	const game = await at(1303);
	await game.tap("btnCall1", 1500);
	const [{ heros }] = game.received.last("GC_DRAWCARD_OP");
	const portrait = `spine/portrait/${heros[0].heroSimple[0].body}`;
	const missing = [portrait, "uispine/star_enter", "uispine/ZhaoHuanItemMagic"].filter(
		(path) => !Assets.get(path, "skeleton"),
	);
	expect([isOpened("HeroShowPanel"), missing]).toEqual([false, []]);
});

test("what a summon shows is loaded in advance: the capsule, the cards' pictures and the skills' icons", async () => {
	const game = await at(1303, "item 118 20", "luck 3");
	await walk(game, ["btnCall1", ...SHOWCASE]);
	const { maxIdleBytes } = Sheet;
	// Without a renderer, pictures have a size of 0 bytes, so the limit must be negative to evict them early.
	Sheet.maxIdleBytes = -1;
	await game.run(1500);
	Sheet.maxIdleBytes = maxIdleBytes;
	game.delayRequests(1000);
	const hasMachine = () => Assets.hasAllPictures("uispine/ZhaoHuan_GaoJi", "skeleton");
	const wasFreed = !hasMachine();
	await walk(game, ["btn_call10", 600]);
	expect([wasFreed, hasMachine()]).toEqual([true, true]);

	await walk(game, [{ until: "HeroBookItem9" }, 100]);
	const faces = game.get("heroListBox").getComponentsInChildren(Visual);
	const [{ heros }] = game.received.last("GC_DRAWCARD_OP");
	const skills = heros.flatMap((hero) => (isNotable(hero) ? skillsOf(hero.heroStatic[0]) : []));
	expect([
		faces.filter(({ loading }) => loading).length,
		skills.filter(({ icon }) => !Assets.picture(skillIcon(icon)).texture).length,
	]).toEqual([0, 0]);
});

test("the event's page and its window get the skip setting from the server", async () => {
	const game = await at(5012);
	Msg.CG_DRAWCARD_SKIP_SET(1);
	for (const id of [3704, 3608]) {
		DrawConstant.skip = 0;
		await game.open(id);
		await game.run();
		expect([game.get("skip").getComponent(Toggle)?.isChecked, game.texts("untilCertain")]).toEqual([true, ["60"]]);
	}
});

test("a slow answer doesn't reset the skip setting", async () => {
	const game = await at(5012);
	game.delayRequests(1000);
	await walk(game, [{ open: 1303 }, { until: "togSkip" }, 100, "togSkip", 2500]);
	expect(game.get("togSkip").getComponent(Toggle)?.isChecked).toBe(true);
});

test("in an event, too, diamonds replace missing scrolls, or the sources of scrolls are shown", async () => {
	const game = await at(3608, "item 118 4", "diamonds 1199");
	await game.tap("drawTen");
	expect([game.texts().includes("钻石不足"), isOpened("ToobtainWayPanel")]).toEqual([true, true]);
	PanelManager.close("ToobtainWayPanel");
	await game.command("diamonds 1200");
	await walk(game, [600, "drawTen", { until: "~1200钻石" }]);
	expect(game.requests("CG_DRAWCARD_OP")).toEqual([]);
	await walk(game, ["btnConfirm", 600]);
	expect(game.requests("CG_DRAWCARD_OP")).toHaveLength(1);
});

test("if there is no room for ten heroes, an event doesn't ask for diamonds", async () => {
	const game = await at(3608);
	HeroListControl.capNum = heroCount() + 9;
	await game.tap("drawTen");
	expect([game.texts().includes("英雄背包空间不足"), game.find("btnConfirm")]).toEqual([true, undefined]);
});

test("a cheaper ten-draw only needs the lower price; friendship summons cost points", async () => {
	const game = await startGame({
		replaceMessages: {
			GC_DRAWCARD_QUERY: (entries, ...rest) => {
				const items = (entry: DrawCardNet) => entry.items.map((item) => ItemData.of({ ...item, id: 113 + entry.id }));
				const changed = entries.map((entry) => DrawCardNet.of({ ...entry, zuanshi: [180, 1800], items: items(entry) }));
				return [message("GC_DRAWCARD_QUERY", changed, ...rest)];
			},
		},
	});
	await game.command("level 60", "diamonds 1800", "item 119 100");
	await walk(game, [{ open: 1303 }, 600, "btnCall10", { until: "btnConfirm" }, "btnCancel", "友情", "btnCall10", 600]);
	expect(game.requests("CG_DRAWCARD_OP")).toEqual([[3, 2, 0, 0]]);
});

test("at the end of the countdown, the button becomes free, and a double tap summons once", async () => {
	const game = await at(1303, "free 4");
	expect(game.texts("btnCall1")).toEqual(["召唤", "200"]);
	await game.run(4000);
	expect(game.texts("btnCall1")).toEqual(["免费召唤"]);
	const button = game.get("btnCall1");
	for (const _ of [1, 2]) headless.touch(button);
	await walk(game, [...SHOWCASE, "HeroShowPanel/back"]);
	expect([game.requests("CG_DRAWCARD_OP").length, game.texts("coinNode3")]).toEqual([1, ["9000"]]);
});

test.each([0, 1])(
	"with skip %i, quick repetitions never freeze the screen",
	async (skip) => {
		const game = await at(1301, "item 117 30");
		if (skip) await game.tap("togSkip");
		const before = heroCount();
		await game.tap("btnCall1");
		while (heroCount() < before + 20) {
			await walk(game, [{ until: "HeroShowPanel", within: 5000 }]);
			await game.tap("btn_call1", 200);
		}
		await walk(game, SHOWCASE);
		expect([...game.get("HeroShowPanel").walk()].filter(({ name }) => name === "RoleLh")).toHaveLength(1);
		await game.tap("back");
		expect([game.requests("CG_DRAWCARD_OP").length, showsBar(game)]).toEqual([20, true]);
	},
	60_000,
);

test.each<[string, (game: GameDriver) => Promise<unknown>]>([
	["leaving before the answer", async () => PanelManager.close("DrawMainPanel")],
	["a close amid the cards", (game) => game.run(4500).then(() => PanelManager.close("DrawMainPanel"))],
	["a cut line", (game) => walk(game, [1000, () => game.dropConnection(), "重新连接", 3000])],
])("%s keeps the ten heroes, and ends in the town", async (_, interrupt) => {
	const game = await at(1303, "item 118 10");
	const before = heroCount();
	await game.tap("btnCall10", 0);
	await interrupt(game);
	await game.run(9000);
	expect([heroCount() - before, isOpened("HeroShowPanel"), isOpened("MainUIPanel"), showsBar(game)]).toEqual([
		10,
		false,
		true,
		true,
	]);
});

test("after a summon without an answer, the player can leave and summon again", async () => {
	const game = await at(1303);
	await walk(game, ["btnCall1", ...SHOWCASE]);
	const { server } = game;
	const receive = server.receive.bind(server);
	server.receive = (connection, frame) => decodeRequest(frame).name === "CG_DRAWCARD_OP" || receive(connection, frame);
	const draws = () => game.requests("CG_DRAWCARD_OP").length;
	await walk(game, ["btn_call1", 1500, "btnbackNode", 1000]);
	expect(showsBar(game)).toBe(true);
	await walk(game, ["btnCall1", 1000]);
	expect(draws()).toBe(3);
});

test("on a slow connection, a pending summon shows a ring; one from an event that is answered too late isn't shown", async () => {
	const game = await at(1301, "item 117 2", "item 118 2");
	game.delayRequests(2000);
	await walk(game, ["btnCall1", { until: "tap spinner" }, ...SHOWCASE, "HeroShowPanel/back", 600]);
	await walk(game, ["btnBack", { open: 3608 }, { until: "drawOne" }, "drawOne"]);
	await walk(game, [() => PanelManager.close("HeroActZhaohuanPanel"), "btn3", 3000, { open: 1301 }]);
	await walk(game, [{ until: "btnCall1" }, 2000]);
	expect([game.requests("CG_DRAWCARD_OP").length, isOpened("HeroShowPanel")]).toEqual([2, false]);
});

test("a refused summon unlocks its buttons at once", async () => {
	const game = await at(1303, "item 118 20");
	const refusing = vi.spyOn(HeroListControl, "checkBagFull").mockReturnValue(false);
	await game.command("cabinet 100");
	await walk(game, ["btnCall1", 1000, "btnCall1", 100]);
	refusing.mockRestore();
	expect(game.requests("CG_DRAWCARD_OP")).toHaveLength(2);
});

test("when a screen that was opened from the showcase closes, the summon screen is back", async () => {
	const game = await at(1303);
	await walk(game, ["btnCall1", ...SHOWCASE]);
	PanelManager.open(1901);
	await game.run(1500);
	PanelManager.close("TaskPanel");
	await game.run(1500);
	expect([!!game.find("btnCall1"), showsBar(game)]).toEqual([true, true]);
});

test.each([
	[3704, 1, false, "HeroActivityPanel"],
	[3704, 1, true, "HeroActivityPanel"],
	[3608, 2, true, "HeroActZhaohuanPanel"],
	[5012, 2, false, "NewHeroComingPanel"],
] as const)(
	"a draw from event %i of size %i, skip %s, leads back to the event and isn't shown again",
	async (id, size, skip, page) => {
		const game = await at(id, "item 118 10", "item 538 10");
		if (skip) await game.tap("skip");
		await walk(game, [`draws/#${size - 1}`]);
		await game.run();
		expect([isOpened("DrawMainPanel"), isOpened(page), showsBar(game)]).toEqual([!skip || size > 1, false, false]);
		if (size > 1) await watchTen(game);
		else await walk(game, SHOWCASE);
		expect([game.find("btn_call1"), game.find("btn2_call1")]).toEqual([undefined, undefined]);
		await game.tap(size > 1 ? "btnbackNode" : "back", 1500);
		expect([isOpened("DrawMainPanel"), isOpened(page), DrawConstant.actCallData]).toEqual([false, true, null]);

		PanelManager.close(page);
		await walk(game, [1000, "zjm_btn_zhaohuan", { until: "1~5星英雄" }, 4000]);
		expect([isOpened("HeroShowPanel"), showsBar(game)]).toEqual([false, true]);
	},
);

test("a fate summon needs a camp, ends in the reward pop-up, and can be repeated there", async () => {
	const game = await at(1304, "item 124 2");
	await game.tap("btnCall1");
	expect(game.texts()).toContain("请选择阵营！");
	const popUp = [{ until: "RewardCommonPanel" }, 2500];
	await walk(game, [
		"icon5",
		"btnCall1",
		...popUp,
		"再次召唤",
		{ gone: "RewardCommonPanel" },
		...popUp,
		{ tap: [100, 100] },
		1000,
	]);
	expect(game.requests("CG_XIANZHI_ZHAOHUAN_DO")).toEqual([
		[4, 1, 0],
		[4, 1, 0],
	]);
	expect([game.texts("moneyBox"), showsBar(game)]).toEqual([["2", "0"], true]);
});

test("a late answer returns to its own tab, so that a repetition costs the same kind of scroll", async () => {
	const game = await at(1304, "item 124 2");
	game.delayRequests(1500);
	await walk(game, ["icon1", "btnCall1", "高级", { until: "RewardCommonPanel" }, 1000, "再次召唤", 50]);
	expect([game.requests("CG_XIANZHI_ZHAOHUAN_DO").length, game.requests("CG_DRAWCARD_OP")]).toEqual([2, []]);
});

test("below another screen, the summon screen shows no summon and delays no rewards", async () => {
	const game = await at(1303);
	game.delayRequests(1000);
	await game.tap("btnCall1", 0);
	await game.open(2002);
	await game.run(6000);
	expect(isOpened("HeroShowPanel")).toBe(false);
	await walk(game, [{ gm: "reward 101 5" }, 2000]);
	expect(isOpened("RewardCommonPanel")).toBe(true);
});

test("the exchange opens above the fate summon, whose selected camp stays", async () => {
	const game = await at(1304, "wallet");
	await walk(game, ["icon5", "btnCrystals", "ProphetExchangePanel/list/#0/priceTag", "ShopBuyEquitPanel/btn3", 1000]);
	expect([isOpened("RewardCommonPanel"), !!game.find("curMagic4")]).toEqual([true, true]);
});

test("a conversion can't be accepted while the next offer is pending", async () => {
	const game = await at(1304, "hero 105009 90 6");
	await walk(game, ["btnZHH", "btnOffer", "HeroPalaceSelectMaterialsPanel/list/#0", "selectBtn", "btnOffer", 600]);
	game.delayRequests(2000);
	await walk(game, ["btnOffer", "btnTake"]);
	expect(game.requests("CG_XIANZHI_ZHIHUAN_DO")).toEqual([]);
	await walk(game, [1700, "btnTake", "btnConfirm", 2500]);
	expect(game.received.last("GC_XIANZHI_ZHIHUAN_DO")[0].id).toBe(game.received.last("GC_XIANZHI_ZHIHUAN_QUERY")[2].id);
});

test('after a refused "换一个" the next conversion is offered', async () => {
	const game = await at(1304, "hero 105009 90 6");
	const lock = (state: number) => () => {
		const { id = 0, index = 0 } = HeroChangeData.hero ?? {};
		Msg.CG_HERO_BAG_LOCK(state, id, index);
	};
	await walk(game, ["btnZHH", "btnOffer", "HeroPalaceSelectMaterialsPanel/list/#0", "selectBtn", "btnOffer", 600]);
	await walk(game, [lock(1), "换一个", { until: "英雄已锁定" }, lock(0), 600, "换一个", 600]);
	expect(HeroChangeData.offer).toBeDefined();
});

test("a guide step that waits for the showcase hides its buttons, and ends once with it", async () => {
	const game = await at(1303, "luck 5");
	await walk(game, ["btnCall1", ...SHOWCASE]);
	guideManage.step = GuideStepNet.of({ id: 206 });
	guideManage.changed.emit();
	await game.run();
	expect(["btn_call1", "btnfenxiang"].map((name) => game.find(name))).toEqual([undefined, undefined]);
	await game.tap("back");
	expect(game.requests("CG_GUIDE_STEP_FINISH")).toEqual([[206]]);
});

test("a reward of two thousand million copies of a hero shows a hundred of them", async () => {
	const game = await startGame();
	const hero = HeroSimple.of({ id: 405006, star: 5, cnt: 2 ** 31 - 1 });
	const show = vi.spyOn(PanelManager, "openRewardComPanel").mockImplementation(() => {});
	MsgHandler.onMessage(message("GC_SUIPIAN_SUMMON", 1, [hero], [], []).slice().buffer);
	await game.run();
	expect(show.mock.calls[0][0]).toHaveLength(100);
	show.mockRestore();
});
