import { expect, test } from "vitest";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { BagData } from "../assets/Script/ui/bag/BagData";
import { EquipData } from "../assets/Script/ui/bag/EquipData";
import { FuwenData } from "../assets/Script/ui/bag/FuwenData";
import { ForgeControl } from "../assets/Script/ui/ForgePanel/ForgeControl";
import { startGame } from "./game";
import { closeReward } from "./scenes/Scene";
import { walk } from "./scenes/steps";

const GOLD = 101;
const SETTLE = 600;
const OUTSIDE = { tap: [20, 400] as [number, number] };
const check = (place: number) => `runeSelectScrollView/#${place}/forgeRuneSelectTogglepre`;

async function inForge(page: 1502 | 1503 | 1504, ...commands: string[]) {
	const game = await startGame();
	await game.command("level 50", `item ${GOLD} 500000`, ...commands);
	await game.open(page);
	return game;
}

test("a link to another page changes the page of the open forge", async () => {
	const game = await inForge(1502);
	await game.open(1503);
	expect([1502, 1503].map(PanelManager.getPanelOpen)).toEqual([false, true]);
});

test("the kind of equipment that was requested last is shown; two pieces cost the displayed gold and use up materials", async () => {
	const game = await inForge(1502, "item 152 35");
	await walk(game, ["btn_equip"]);
	await game.tap("btnClothes", 0);
	await walk(game, ["btnShoes", "gridScrollview/#1", "minusOneButton", SETTLE]);
	expect(game.texts("ForgePanel")).toEqual(expect.arrayContaining(["巡林皮靴", "35/10", "1440"]));
	const gold = BagData.getAmount(GOLD);
	await game.tap("synthesisButton", 0);
	await walk(game, ["synthesisButton", ...closeReward]);
	expect(gold - BagData.getAmount(GOLD)).toBe(1440);
	expect(game.texts("ForgePanel")).toEqual(expect.arrayContaining(["巡林皮靴", "15/10", "720"]));
	await walk(game, ["一键合成", SETTLE]);
	expect(game.texts()).toContain("720以及材料合成以下装备");
	BagData.GC_BAG_CHANGE(152, 25, []);
	await game.run();
	expect(game.texts("ForgePanel")).toEqual(expect.arrayContaining(["25/10", "1440"]));
});

test("if the bag is full, forging everything says so, and doesn't complain about materials", async () => {
	const game = await inForge(1502, "item 152 35", "item 20101 300");
	await walk(game, ["btn_equip", SETTLE, "一键合成", { until: "装备背包已满" }]);
});

test("a button selects at most fifty pieces of a quality, and decomposing them pays the displayed materials", async () => {
	const game = await inForge(1503, "item 20101 53");
	const before = EquipData.pieces.size;
	await walk(game, ["白色", SETTLE]);
	const [{ id, cnt }] = ForgeControl.salvage;
	game.delayRequests(300);
	await game.tap("btnDecompose", 100);
	await walk(game, ["btnDecompose", ...closeReward]);
	expect(game.requests("CG_EQUIP_FEN_JIE_DO")).toHaveLength(1);
	expect([before - EquipData.pieces.size, BagData.getCountByID(id)]).toEqual([50, cnt]);
	expect(game.texts()).toContain("已选择 0/50");
});

test("rolled attributes are shown beside the current ones, and only change the piece when they are saved", async () => {
	const game = await inForge(1504, "item 20112", "item 143 2", "item 80004", "item 134 150");
	const attrs = () => EquipData.getDatasByType()[0].equip[0].tzAttr;
	const before = attrs();
	await walk(game, ["btnRoll", SETTLE]);
	const rolled = game.texts("rolled/lines");
	expect(attrs()).toEqual(before);
	await walk(game, ["btnSave", SETTLE]);
	expect([game.texts("now/lines"), game.texts("rolled/lines")]).toEqual([rolled, ["试试手气吧"]]);

	PanelManager.close("ForgePanel");
	await walk(game, [() => PanelManager.openfuWenGridTip(FuwenData.getDatasByType()[0]), "重铸", "btnRoll", SETTLE]);
	const skills = ForgeControl.recast?.rolled?.skills;
	await walk(game, ["btnSave", SETTLE]);
	expect(FuwenData.getDatasByType()[0].skills).toEqual(skills);
});

test("five runes of one kind can be selected, and merging them clears the selection", async () => {
	const game = await inForge(1502, "item 80001 6", "item 80002", "item 80005");
	await walk(game, ["places/#0", check(0), check(6), SETTLE]);
	expect(game.texts()).toContain("请选择同类型符文");
	await walk(game, [...[1, 2, 3, 4, 5].map(check), SETTLE]);
	expect(game.texts()).toEqual(expect.arrayContaining(["已达到最大选择数", "（已选择5/5）"]));
	await walk(game, ["确定", "btnMerge", ...closeReward]);
	expect(FuwenData.getDatasByType().map(({ id }) => id)).toEqual([80005, 80002, 80002, 80001]);
	expect(game.find("invitation")).toBeTruthy();
});

test("the second of two worn chaos runes can be selected, and is refined step by step", async () => {
	const game = await inForge(1502, "chaos", "item 135 190", "item 136 650");
	await walk(game, ["符文精炼", SETTLE]);
	const [first] = ForgeControl.fuwenRefineList ?? [];
	const lit = () => game.get("stage1").parent?.children.filter((mark) => mark.get("checkmark").active).length;
	await walk(game, ["selectRuneBtn", check(1), "确定", "refineBtn", "是", { until: "FuwenTip" }, OUTSIDE]);
	const previewed = () => ForgeControl.previewData?.fuwen[0].refine;
	expect([lit(), previewed()]).toEqual([1, 2]);
	await walk(game, ["refineBtn", { until: "FuwenTip" }, OUTSIDE]);
	expect(lit()).toBe(2);
	await walk(game, ["refineBtn", ...closeReward]);
	expect([lit(), ForgeControl.fuwenRefineList]).toEqual([0, [first]]);
});

test("a failed merge fills the smelt bar, and a full bar pays for a chaos rune", async () => {
	const game = await inForge(1502, "item 80004 60", "smelt 400");
	while (ForgeControl.smelt === 400)
		await walk(game, ["places/#0", ...[0, 1, 2, 3, 4].map(check), "确定", "btnMerge", "btnConfirm", ...closeReward]);
	expect(game.texts("smeltBar")).toEqual(["550/500"]);
	const runes = FuwenData.pieces.size;
	await walk(game, ["btnExchange", "btnTake", ...closeReward]);
	expect([game.texts("smeltBar"), FuwenData.pieces.size - runes]).toEqual([["50/500"], 1]);
});

test("a roll that has not been seen yet can't be saved", async () => {
	const game = await inForge(1504, "item 20112", "item 143 4");
	await walk(game, ["btnRoll", SETTLE]);
	game.delayRequests(5000);
	await walk(game, ["btnRoll", 3500, "btnSave", 3000]);
	expect(game.requests("CG_EQUIP_RAMDOM_SAVE")).toEqual([]);
});

test("a roll can't be paid before its price is visible", async () => {
	const game = await inForge(1504, "item 20112", "item 143 4", "item 174 1", "item 80004", "item 134 500");
	game.delayRequests(1000);
	await walk(game, ["master", SETTLE, "btnRoll", 3000]);
	expect(game.requests("CG_EQUIP_RAMDOM_DO")).toEqual([]);
	await walk(game, ["btnRoll", 3000]);
	expect(game.requests("CG_EQUIP_RAMDOM_DO")).toHaveLength(1);

	PanelManager.close("ForgePanel");
	await walk(game, [() => PanelManager.openfuWenGridTip(FuwenData.getDatasByType()[0]), "重铸", "btnRoll", 3000]);
	expect(game.requests("CG_FUWEN_REFRESH_DO")).toEqual([]);
	await walk(game, ["btnRoll"]);
	expect(game.requests("CG_FUWEN_REFRESH_DO")).toHaveLength(1);
});

test("a tap doesn't pay for a roll whose price rises at that moment", async () => {
	const game = await inForge(1504, "item 80002", "item 134 500");
	await walk(game, [() => PanelManager.openfuWenGridTip(FuwenData.getDatasByType()[0]), "重铸", SETTLE]);
	const button = game.get("btnRoll");
	const [price] = ForgeControl.recast?.price ?? [];
	price.cnt = 150;
	ForgeControl.changed.emit();
	await game.run(50);
	await game.tapAt(button.toWorld(button.middle));
	expect(game.requests("CG_FUWEN_REFRESH_DO")).toEqual([]);
	await walk(game, [1000, "btnRoll", SETTLE]);
	expect(game.requests("CG_FUWEN_REFRESH_DO")).toHaveLength(1);
});
