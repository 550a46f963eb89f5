import { beforeEach, expect, test, vi } from "vitest";
import { Assets, Node } from "#engine";
import { headless } from "#engine/headless";
import { ItemId } from "../assets/Script/configs/ItemId";
import { PanelId } from "../assets/Script/configs/PanelDefine";
import { Tap } from "../assets/Script/core/Tap";
import { Global } from "../assets/Script/Global";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Msg } from "../assets/Script/net/Msg";
import { CombatPosNet, GuideStepNet, HeroSimple, ItemData } from "../assets/Script/net/NetData";
import { BagData } from "../assets/Script/ui/bag/BagData";
import { EquipData } from "../assets/Script/ui/bag/EquipData";
import { FuwenData } from "../assets/Script/ui/bag/FuwenData";
import { MoneyItem } from "../assets/Script/ui/comPrefab/MoneyItem";
import { RewardDefine } from "../assets/Script/ui/comPrefab/RewardRules";
import { unwrap } from "../assets/Script/ui/comPrefab/Unwrapping";
import { CopyData } from "../assets/Script/ui/copies/CopyData";
import { Grid } from "../assets/Script/ui/grid/Grid";
import { GridLogic } from "../assets/Script/ui/grid/GridLogic";
import { HeroGrid } from "../assets/Script/ui/grid/HeroGrid";
import { HeroUnlock } from "../assets/Script/ui/grid/HeroUnlock";
import { guideManage } from "../assets/Script/ui/guide/guideManage";
import { RoleLvUpData } from "../assets/Script/ui/guide/RoleLvUpData";
import { HeroListControl } from "../assets/Script/ui/HeroListPanel/HeroListControl";
import { ButtonFace } from "../assets/Script/ui/kit/ButtonFace";
import { items } from "../catalogue";
import { rewardList } from "../server/features/items/itemData";
import { type GameDriver, startGame } from "./game";
import { locate } from "./scenes/locate";

const RUNE = 80003;
const FOUR_SKILL_RUNE = 80006;
const SWORD = 20101;
const ESSENCE = 134;
const gold = () => rewardList([[101, 5]]);

let game: GameDriver;
beforeEach(async () => {
	game = await startGame();
	guideManage.skip();
	await game.run();
});

/** Adds a widget in front of the town. */
const put = <Widget extends Node>(widget: Widget) => Global.dialogLayer.addChild(widget);
const { isOpened } = PanelManager;

async function counter(type: number) {
	const node = put((await Assets.load("Prefab/comPrefab/MoneyItemPre", "prefab")).instantiate());
	node.name = "counter";
	node.getOrAddComponent(MoneyItem).setType(type);
	return node;
}

test("a counter shows the server's value, also after it was hidden", async () => {
	const node = await counter(ItemId.gold);
	await game.command("gold 123456");
	expect(game.texts("counter")).toEqual(["12万"]);
	node.active = false;
	await game.command("gold 0");
	node.active = true;
	expect(game.texts("counter")).toEqual(["0"]);
});

test("a double tap on a counter's plus shows the item's sources; a request without an answer doesn't affect the next item", async () => {
	await counter(ItemId.advancedScroll);
	headless.touch(game.get("counter/btnAdd"));
	await game.tap("counter/btnAdd");
	expect(isOpened("ItemGridTip")).toBe(false);
	expect(game.texts("ToobtainWayPanel")).toEqual(expect.arrayContaining(["高级召唤券", "任务", "尚未解锁"]));

	BagData.awaitedSources = [ItemId.advancedScroll];
	Msg.CG_ITEM_GET_BY_ID(2, 0, ESSENCE, "");
	await game.run();
	expect(isOpened("ItemGridTip")).toBe(true);
});

test("the sources of hero experience open with their own message, which doesn't open those of other items", async () => {
	Msg.CG_ITEM_GET_BY_ITEM_ID(ItemId.advancedScroll);
	await game.run();
	expect(isOpened("ToobtainWayPanel")).toBe(false);

	BagData.requestSources(ItemId.heroExp);
	await game.run();
	expect(isOpened("ToobtainWayPanel")).toBe(true);
});

test("a link to a part of the forest that is still locked is grey, and a tap says when it unlocks", async () => {
	await game.command("level 8");
	RoleLvUpData.take();
	const kinds = [PanelId.goldCopy, PanelId.expCopy, PanelId.heroCopy, PanelId.dragonCopy, PanelId.runeCopy];
	PanelManager.openTujingPanel(ItemData.of({ id: 1105004, getway: kinds }));
	await game.run();
	const levels = CopyData.copyList.slice(0, 3);
	const ways = levels.map((_, at) => locate(`ToobtainWayPanel/list/#${at}/btnGo`)[0]);
	const isShut = ways.map((way) => way.getComponent(ButtonFace)?.isShut);
	expect(isShut).toEqual(levels.map((level) => level > 8));
	await game.tap(ways[isShut.indexOf(true)]);
	expect(game.texts()).toContain(`${levels.find((level) => level > 8)}级解锁`);
	expect([isOpened("ToobtainWayPanel"), isOpened("FuBenPanel")]).toEqual([true, false]);
});

test("a reward's tip opens above the pop-up; one touch closes the tip, the next the pop-up", async () => {
	await game.command(`reward ${SWORD}`);
	expect(EquipData.getDatasByType().map(({ id }) => id)).toContain(SWORD);
	await game.tap("RewardCommonPanel/Grid");
	expect(game.texts("EquipTip")).toContain("学徒短剑");
	expect(game.find("EquipTip/bagButtons")).toBeUndefined();
	await game.tap("EquipTip/topBox");
	await game.tapAt({ x: 20, y: 360 });
	expect([isOpened("EquipTip"), isOpened("RewardCommonPanel")]).toEqual([false, true]);
	await game.tapAt({ x: 20, y: 360 });
	expect(isOpened("RewardCommonPanel")).toBe(false);
});

test("a new hero's figure appears before its cell; one touch skips that, the next closes the pop-up", async () => {
	const hero = HeroSimple.of({ id: 105004, body: 105004, icon: 105004, name: "绯夜", star: 5 });
	const shown = () => [!!game.find("RewardCommonPanel/Role"), !!game.find("RewardCommonPanel/HeroGrid")];
	PanelManager.openRewardComPanel([hero]);
	await game.run(500);
	expect(shown()).toEqual([true, false]);
	await game.tapAt({ x: 20, y: 360 });
	expect([isOpened("RewardCommonPanel"), ...shown()]).toEqual([true, false, true]);
	await game.tapAt({ x: 20, y: 360 });
	expect(isOpened("RewardCommonPanel")).toBe(false);

	PanelManager.openRewardComPanel(gold());
	await game.run(600);
	expect(game.get("RewardCommonPanel/Grid").opacity).toBe(255);
	PanelManager.close("RewardCommonPanel");
	await game.run();
});

test("an opened box shows its prizes after its animation; one touch skips that, the next closes the pop-up", async () => {
	const box = put(new Node("box"));
	const reward = () => PanelManager.openRewardComPanel(gold());
	const shown = () => [isOpened("RewardCommonPanel"), !!game.find("RewardCommonPanel/Grid")];
	const saysHowToClose = () => game.texts("RewardCommonPanel").includes("点击空白处关闭");
	Tap.run(box, () => unwrap("gift", reward));
	await game.run(250);
	expect([...shown(), saysHowToClose()]).toEqual([true, false, false]);
	await game.tapAt({ x: 20, y: 360 });
	expect([...shown(), saysHowToClose()]).toEqual([true, true, true]);
	expect(game.get("RewardCommonPanel/Grid").scale).toBe(1);
	await game.tapAt({ x: 20, y: 360 });
	expect(isOpened("RewardCommonPanel")).toBe(false);

	Tap.run(box, () => unwrap("gift", () => {}));
	await game.run(1000);
	reward();
	await game.run(250);
	expect(shown(), "a refused box is forgotten").toEqual([true, true]);
	PanelManager.close("RewardCommonPanel");
	await game.run();
});

test("another draw keeps the pop-up open; cancelling closes it before the callback", async () => {
	const calls: unknown[] = [];
	const callback = (result: number) => calls.push([result, PanelManager.getPanelOpen(1016)]);
	PanelManager.openRewardComPanel(gold(), RewardDefine.type_6, callback);
	await game.run();
	await game.tap("再来10次");
	const cancel = game.get("取消");
	await game.tap(cancel, 20);
	await game.tapAt(cancel.toWorld({ x: 0, y: 0 }));
	expect(calls).toEqual([
		[RewardDefine.COMFIRM, true],
		[RewardDefine.CANCEL, false],
	]);
});

test("closing the pop-up finishes the guide's step that waits for it, once", async () => {
	PanelManager.openRewardComPanel(gold());
	await game.run();
	const finish = vi.spyOn(guideManage, "stepfinish").mockImplementation(() => {});
	guideManage.step = GuideStepNet.of({ id: guideManage.guideStepId[0] });
	PanelManager.call("RewardCommonPanel", "close");
	PanelManager.call("RewardCommonPanel", "directClose");
	expect(finish.mock.calls).toEqual([[guideManage.step.id]]);
	finish.mockRestore();
});

test("a rune can be decomposed from its tip after a confirmation; a preview has no buttons", async () => {
	await game.command(`item ${RUNE}`);
	const rune = FuwenData.getDatasByType()[0];
	PanelManager.openfuWenGridTip(rune, []);
	await game.run();
	expect(game.find("FuwenTip/downBox")).toBeUndefined();
	PanelManager.call("FuwenTip", "directClose");

	await game.tap(put(new Grid().setData(rune)));
	await game.tap("分解");
	await game.tap("否");
	expect([isOpened("FuwenTip"), FuwenData.pieces.size]).toEqual([true, 1]);
	await game.tap("分解");
	await game.tap("是");
	expect([isOpened("FuwenTip"), FuwenData.pieces.size]).toEqual([false, 0]);
	expect(BagData.getCountByID(ESSENCE)).toBe(rune.fuwen[0].fenjieGet);
	expect(game.texts("RewardCommonPanel")).toContain("符文精华");
});

test("a worn rune and a worn sword can be taken off in their tips, which changes the hero's power", async () => {
	await game.command("hero 104001 100 7", `item ${FOUR_SKILL_RUNE}`, `item ${SWORD}`);
	const [{ id, index, zhandouli: bare }] = HeroListControl.dataArr.slice(-1);
	const power = () => HeroListControl.getHeroByIndex(index)?.zhandouli;
	const worn = async () => {
		Msg.CG_HERO_EQUIP_QUERY(id, index);
		await game.run();
		const [, , equipment, , runes] = game.received.last("GC_HERO_EQUIP_QUERY");
		return [...equipment, ...runes.map(({ fuwen }) => fuwen)].map(GridLogic.create);
	};
	const [{ attrs, skills, index: place }] = FuwenData.getDatasByType();
	const pieces = EquipData.pieces.size;
	Msg.CG_FUWEN_PUTON(id, index, 2, place);
	Msg.CG_HERO_EQUIP_PUTON(id, index, EquipData.getEquipsByPos(1)[0].index);
	const [sword, rune] = await worn();
	expect([FuwenData.pieces.size, EquipData.pieces.size]).toEqual([0, pieces - 1]);
	expect(power()).toBeGreaterThan(bare);

	PanelManager.openfuWenGridTip(rune, [true, 2, id, index]);
	await game.run();
	expect(game.texts("FuwenTip")).toEqual(expect.arrayContaining(["替换", ...skills.map((one) => one.skillName)]));
	await game.tap("卸下");
	expect((await worn()).map((piece) => piece.id)).toEqual([SWORD]);
	expect(FuwenData.getDatasByType()).toMatchObject([{ attrs, skills }]);

	PanelManager.openEquipGridTip(sword, [true, 1]);
	await game.run();
	await game.tap("卸下");
	expect([await worn(), EquipData.pieces.size, power()]).toEqual([[], pieces, bare]);
});

test("the bag's tab has a red dot while a fragment is complete, whatever the server sends", async () => {
	const hasDot = () => !!game.find("cm_tab_CangKu1/hongdian");
	// Use up the gift for new players, because it gives the bag a red dot.
	BagData.use(241, 1);
	await game.run();
	const [{ id, need }] = items.all.filter((row) => row.kind === "fragment");
	await game.command(`item ${id} ${need - 1}`);
	expect(hasDot()).toBe(false);
	await game.command(`item ${id} 1`);
	expect(hasDot()).toBe(true);
	await game.command("dot 206 0");
	expect(hasDot()).toBe(true);
});

test("a selected hero can be unlocked, then taken out of its formations; the last one in a formation must stay", async () => {
	const deployed = () => HeroListControl.dataArr.filter((hero) => HeroListControl.getIsBattle(hero));
	const pick = async (cell: HeroGrid, locked: number) => {
		HeroUnlock.onHeroGridClick(cell, locked);
		await game.run();
		await game.tap("是");
		return cell.gridCom.imgLock.active;
	};
	const [first, ...others] = deployed();
	Msg.CG_HERO_BAG_LOCK(1, first.id, first.index);
	await game.run();
	const cell = new HeroGrid().setData(first);
	expect([await pick(cell, 1), first.isLock]).toEqual([true, 0]);

	// Put the hero alone into another formation: the defence of the champion league.
	HeroListControl.initBattleHero([CombatPosNet.of({ pos: 1, bagIndex: first.index })], 1, 3);
	expect(await pick(cell, 0)).toBe(true);
	expect(game.texts()).toContain("冠军联赛（防守）至少需要1个英雄出战");
	expect(game.requests("CG_HERO_UPDATE_ALL_POS")).toEqual([]);

	HeroListControl.initBattleHero([], 1, 3);
	expect(await pick(cell, 0)).toBe(false);
	expect(deployed()).toEqual(others);

	// The server keeps the last hero in the formation, even if the client doesn't check that.
	for (const { uuid } of others) Msg.CG_HERO_UPDATE_ALL_POS(uuid);
	await game.run();
	expect(game.received.list.filter(({ name }) => name === "GC_HERO_UPDATE_ALL_POS")).toHaveLength(others.length);
	expect(deployed()).toEqual(others.slice(-1));
});

test("the dialog names the first formation that the hero leaves, and those that would have an unnoticed gap", async () => {
	const [hero] = HeroListControl.dataArr.filter((own) => HeroListControl.getIsBattle(own));
	const cells = [hero.index, 99].map((bagIndex, at) => CombatPosNet.of({ pos: at + 1, bagIndex }));
	for (const type of [3, 6, 10, 16]) HeroListControl.initBattleHero(cells, 1, type);
	HeroUnlock.onHeroGridClick(new HeroGrid().setData(hero), 0);
	await game.run();
	expect(game.texts().join()).toContain(">战役、冠军联赛（防守）、遗迹探险、天梯争霸（防守）<");
	await game.tap("否");
	for (const type of [3, 6, 10, 16]) HeroListControl.initBattleHero([], 1, type);
});

test("100 more openings of the pop-up and a tip add no node, timer or listener", async () => {
	const rewards = rewardList([
		[101, 5],
		[SWORD, 1],
		[RUNE, 1],
	]);
	const openAndClose = async () => {
		PanelManager.openRewardComPanel([...rewards, HeroListControl.dataArr[0]]);
		PanelManager.openTujingPanel(rewards[0]);
		await game.run(50);
		const open = game.liveObjects();
		for (const name of ["ToobtainWayPanel", "RewardCommonPanel"] as const) PanelManager.call(name, "close");
		await game.run(150);
		return [open.nodes, open.listeners];
	};
	await openAndClose();
	await game.run(3000);
	const [first, resting] = [await openAndClose(), game.liveObjects()];
	for (let i = 0; i < 99; i++) await openAndClose();
	expect([await openAndClose(), game.liveObjects()]).toEqual([first, resting]);
});
