import { expect, test } from "vitest";
import { Skeleton, Sprite } from "#engine";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Msg } from "../assets/Script/net/Msg";
import { BagData } from "../assets/Script/ui/bag/BagData";
import { HeroListControl } from "../assets/Script/ui/HeroListPanel/HeroListControl";
import { scenes } from "../assets/Script/ui/HeroPanel/gear.scenes";
import { HeroControl } from "../assets/Script/ui/HeroPanel/HeroControl";
import { growth } from "../catalogue";
import { type GameDriver, startGame } from "./game";
import type { Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";

const FRUIT = 112;
const CLOSE = { tap: [20, 20] as [number, number] };

/** Runs the commands, and opens the screen of the first hero that they have added. */
async function showing(...commands: string[]) {
	const game = await startGame();
	const start = HeroListControl.dataArr.length;
	await game.command(...commands);
	const [hero, ...others] = HeroListControl.dataArr.slice(start);
	PanelManager.openHeroMain(hero);
	await game.run();
	return { game, hero, others };
}

/** Returns the heroes that these steps use up. */
async function lostBy(game: GameDriver, ...steps: string[]) {
	const before = [...HeroListControl.dataArr];
	await walk(game, steps);
	return before.filter(({ uuid }) => !HeroListControl.getHeroByUUid(uuid));
}

const headsShown = (game: GameDriver) =>
	[...game.get("needHeroBox").walk()]
		.filter((node) => node.name === "head" && node.activeInHierarchy)
		.map((node) => node.getComponent(Sprite)?.path);

test("a hero can be raised from three stars to thirteen, for the catalogue's price and the displayed heroes", async () => {
	const { game, hero } = await showing("hero 103001", "item 112 7");
	await walk(game, ["tab3"]);
	for (const { to, need } of growth.stars) {
		await game.command(`materials ${hero.index}`);
		for (const [at, { count }] of need.entries()) {
			if (game.texts(`heroBox${at + 1}`).includes(`(${count}/${count})`)) continue;
			const cells = Array.from({ length: count }, (_, place) => `list/#${place}`);
			await walk(game, [`heroBox${at + 1}/holder`, ...cells, "selectBtn"]);
		}
		const heads = headsShown(game);
		const lost = await lostBy(game, "btnUpStar");
		expect(lost.map(({ icon }) => `image/head/${icon}`).sort()).toEqual(heads.sort());
		expect(lost.map(({ star }) => star).sort()).toEqual(
			need.flatMap(({ star, count }) => Array(count).fill(star)).sort(),
		);
		expect([HeroControl.dataHero?.star, BagData.getCountByID(FRUIT)]).toEqual([to, 7]);
		await walk(game, [{ until: "HeroUpgradeStarPanel" }, CLOSE, CLOSE, { gone: "HeroUpgradeStarPanel" }, 1000]);
	}
	expect([game.find("tab3"), !!game.find("peiyangBox")]).toEqual([undefined, true]);
}, 60_000);

test("the used heroes circle around the raised one; a tap skips the animation, and the next one closes it", async () => {
	const game = await startGame();
	await game.command(...(scenes.materials.gm ?? []));
	await walk(game, [...(scenes.materials.way ?? []), ...(scenes.picking.way ?? []), "selectBtn"]);
	const given = HeroListControl.dataArr.length;
	const rise = "HeroUpgradeStarPanel/rise";
	const state = () => {
		const skins = game
			.get(`${rise}/stand`)
			.getComponentsInChildren(Skeleton)
			.map(({ skin }) => skin);
		const heads = [...game.get(`${rise}/ground`).children].filter(({ name }) => name === "head").length;
		return [heads, ...skins, game.texts("HeroUpgradeStarPanel").includes("返还")];
	};
	const button = game.get("btnUpStar");
	const { x, y } = button.toWorld(button.middle);
	// The second tap of a double tap doesn't skip the animation.
	await walk(game, ["btnUpStar", 150, { tap: [x, y] }, 150]);
	expect(state()).toEqual([given - HeroListControl.dataArr.length, "studs", false]);
	await walk(game, [CLOSE, 100]);
	expect(state()).toEqual([0, "crystals", true]);
	await walk(game, [CLOSE, 600]);
	expect(game.find("HeroUpgradeStarPanel")).toBeUndefined();
});

test.each<[string, Step[], string]>([
	["a star", ["tab3"], "btnUpStar"],
	["an evolution", [{ open: 1201, with: { heroId: 203001 } }, "list/#10"], "btnEvolve"],
])("a quick series of taps at one place makes %s once", async (_, way, name) => {
	const { game } = await showing(
		"hero 103001",
		"hero 103001 1 3 3",
		"hero 103001 1 4 4",
		"hero 203001 1 3 16",
		"item 112 500",
		"level 90",
	);
	await walk(game, [...way, { until: name }, 600]);
	const button = game.get(name);
	const { x, y } = button.toWorld(button.middle);
	await walk(
		game,
		Array(5)
			.fill([{ tap: [x, y] }, 500])
			.flat(),
	);
	expect(game.requests("CG_HERO_JUEXING_DO")).toHaveLength(1);
	await walk(game, [1500, name]);
	expect(game.requests("CG_HERO_JUEXING_DO")).toHaveLength(2);
});

test("the hero screen stays open when a star uses up the hero to whom the player has turned", async () => {
	const { game, hero } = await showing("hero 103001", "hero 103001 1 3 3", "item 112 50");
	PanelManager.openHeroMain(hero, 0);
	await walk(game, [600, "tab3", 600, () => game.delayRequests(1200), "btnUpStar", "btnNext"]);
	const { dataHero: neighbour } = HeroControl;
	await walk(game, [2500]);
	expect(neighbour && HeroListControl.getHeroByUUid(neighbour.uuid)).toBeUndefined();
	expect([PanelManager.isInSight("HeroMainPanel"), HeroControl.dataHero?.uuid]).toEqual([true, hero.uuid]);
});

test("selected materials survive a change of equipment, and exactly they are used up", async () => {
	const { game, others } = await showing("hero 104001 1 4 2", "hero 104003 1 4 3", "item 112 50", "item 20101");
	await walk(game, ["tab3", "heroBox2/holder", "list/#0", "list/#2", "selectBtn"]);
	await walk(game, ["tab2", "equipBox1", "list/#0/穿戴", "tab3"]);
	expect(await lostBy(game, "btnUpStar")).toEqual([others[0], others[3]]);
});

test("a hero that gets locked leaves its material slot, which isn't refilled automatically", async () => {
	const { game, others } = await showing("hero 104001 1 4 2", "hero 104003 1 4 2", "item 112 50");
	await walk(game, ["tab3", "heroBox2/holder", "selectBtn"]);
	Msg.CG_HERO_BAG_LOCK(1, others[1].id, others[1].index);
	await walk(game, [{ until: "heroBox2/~(0" }, "btnUpStar", { until: "所需材料不足" }]);
	expect(game.requests("CG_HERO_JUEXING_DO")).toEqual([]);
});

test("one button puts on the best equipment that the hero's stars allow, and takes it off; a better piece has a red dot", async () => {
	const { game } = await showing("hero 104001");
	const worn = () => HeroControl.equipList.map(({ id }) => id);
	await walk(game, ["tab2", "一键穿戴", { until: "当前无装备可穿戴" }]);
	await game.command("item 20101", "item 20107", "item 20110", "item 20401");
	await walk(game, ["一键穿戴"]);
	expect(worn()).toEqual([20107, 20401]);

	await game.command("item 20108");
	await walk(game, [
		"tab1",
		"tab2",
		{ until: "equipBox1/imgHongDian" },
		"equipBox1",
		"替换",
		{ until: "5星英雄可穿戴" },
	]);
	await walk(game, ["list/#0/穿戴", { gone: "HeroEquipChangePanel" }, { gone: "equipBox1/imgHongDian" }]);
	expect(worn().sort()).toEqual([20108, 20401]);
	await walk(game, ["一键脱装", { until: "一键穿戴" }]);
	expect(worn()).toEqual([]);
});

test("at level 100, a hero can wear a rune and take it off", async () => {
	const { game } = await showing("hero 105004 99", "gold 99999999", "item 111 99999999");
	await walk(game, ["tab2", "fuwenIcon1", { until: "达到100级解锁" }, "tab1", "btnUpLv", "tab2"]);
	expect(game.find("fuwenIcon1/imgLock")).toBeUndefined();
	await walk(game, ["fuwenIcon1", "获取符文", { until: "ToobtainWayPanel" }, CLOSE, { gm: "item 80002" }]);
	await walk(game, ["list/#0/穿戴", { gone: "SelectFuwenPanel" }, "fuwenIcon1/中级符文", "卸下", 300]);
	expect([HeroControl.fuwens, !!game.find("fuwenIcon1/imgHongDian")]).toEqual([[], true]);
});

test("on a slow connection, a double tap doesn't put the old piece on again", async () => {
	const { game } = await showing("hero 105004 100 7", "item 20104");
	await walk(game, ["tab2", "一键穿戴", { gm: "item 20108" }, "equipBox1", "替换", 600]);
	game.delayRequests(300);
	await game.tap("穿戴", 100);
	await game.tap("穿戴", 1000);
	expect(HeroControl.equipList.map(({ id }) => id)).toEqual([20108]);
});

test("a tap right after the material slots have been refilled uses up no hero, unless the player has touched them", async () => {
	const { game } = await showing("hero 203001 1 3 24", "level 90");
	await walk(game, [{ open: 1201, with: { heroId: 203001 } }, "list/#10", 600]);
	game.delayRequests(600);
	await game.tap("btnEvolve", 700);
	// Close the reward window, because it covers the button.
	PanelManager.peek("RewardCommonPanel")?.directClose();
	await game.tap("btnEvolve", 1000);
	expect(HeroListControl.getCountById(203001)).toBe(16);
	await game.tap("btnEvolve", 700);
	PanelManager.peek("RewardCommonPanel")?.directClose();
	await walk(game, ["heroBox1/holder", () => PanelManager.peek("HeroPalaceSelectMaterialsPanel")?.directClose()]);
	await game.tap("btnEvolve", 1000);
	expect(HeroListControl.getCountById(203001)).toBe(0);
});
