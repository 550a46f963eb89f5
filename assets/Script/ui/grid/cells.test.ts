import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { Assets, assign, Label, Node, Sprite, Stage } from "#engine";
import { headless } from "#engine/headless";
import { openStage } from "../../../../tests/stage";
import { PoolManager } from "../../manager/PoolManager";
import { HeroSimple, ItemData, SuiPian } from "../../net/NetData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { Chosen } from "../kit/Chosen";
import { colors } from "../kit/styles";
import { Grid } from "./Grid";
import { HeroGrid } from "./HeroGrid";

beforeAll(async () => {
	openStage();
	await Promise.all(["GridPre", "HeroGridPre"].map((name) => Assets.load(`Prefab/comPrefab/${name}`, "prefab")));
});
afterEach(() => Stage.scene.destroyAllChildren());

const shown = (cell: Node) => [...Stage.scene.addChild(cell).walk()].filter((node) => node.activeInHierarchy);
const texts = (cell: Node) => shown(cell).flatMap((node) => node.getComponent(Label)?.string || []);
const looks = (cell: Node) =>
	shown(cell).map((node) => [
		node.name,
		node.getComponent(Sprite)?.path,
		node.grey,
		node.opacity,
		node.scale,
		node.listenerCount,
	]);
const fragment = (cnt: number, fullcnt: number) =>
	ItemData.of({
		cnt,
		icon: 1000003,
		mainType: 1,
		subType: 2,
		suipian: [SuiPian.of({ fullcnt, star: 3, camp: 1, grade: 2 })],
	});
const item = (cnt: number) => ItemData.of({ cnt, icon: 101, mainType: 1, subType: 1 });
const hero = (values: Partial<HeroSimple>) => HeroSimple.of({ star: 1, ...values });

test.each([
	["one piece", item(1), [], undefined],
	["many", item(123_456), ["12万"], undefined],
	["more fragments than needed", fragment(12, 10), ["12/10"], 1],
	["a fragment that needs none", fragment(3, 0), ["3/0"], 0],
])("item cell: %s", (_, record, written, bar) => {
	const cell = new Grid().setData(record);
	cell.isShowExp = bar !== undefined;
	const { progressBox, cm_progressbar_SuiPian } = cell.gridCom;
	expect([texts(cell), progressBox.active ? cm_progressbar_SuiPian.fillRange : undefined]).toEqual([written, bar]);
});

test("new data keeps a bar that code has set but not a fragment's, and shows the highlight of a grey cell", () => {
	const cell = assign(new Grid(), { isShowExp: true });
	const { gridCom } = cell;
	gridCom.setExp(1, 4);
	expect(texts(cell.setData(item(2)))).toEqual(["1/4", "2"]);
	expect(texts(cell.setData(fragment(3, 5)).setData(item(2)))).toEqual(["2"]);

	gridCom.isGray = true;
	cell.setData(ItemData.of({ ...item(1), effects: 1 }));
	expect([cell.ui.grey, gridCom.effects.active]).toEqual([true, true]);
	gridCom.setGray(true);
	expect(gridCom.effects.active).toBe(false);
});

test.each([
	["item", () => new Grid().setData(fragment(12, 10)), "Rji", "hd"],
	["hero", () => new HeroGrid().setData(hero({ grade: 2 })), "imgTag", "imgHongdian"],
])("the red dot of the %s cell doesn't cover its grade", async (_, make, grade, dot) => {
	const cell = Stage.scene.addChild(assign(make(), { isShowHongDian: true }));
	await headless.run();
	const [covered, covering] = [grade, dot].map((name) => cell.ui.get(name));
	const { x, y } = covered.fromStage(covering.toStage(covering.middle));
	expect(covered.width).toBeGreaterThan(20);
	expect(Math.abs(x) < covered.width / 2 && Math.abs(y) < covered.height / 2).toBe(false);
});

test("a hero cell that was scrolled out of view keeps its marks, and shows the hero that was set meanwhile", () => {
	const cell = new HeroGrid().setData(hero({ lv: 7 }));
	cell.setSynthesizeData(false, 0, 2, "材料", 0);
	cell.gridCom.lock();
	cell.setHpProgressbar(1, 2);
	const before = [looks(cell), texts(cell)];
	for (const isShown of [false, true]) cell.isShowInScroll = isShown;
	expect([looks(cell), texts(cell)]).toEqual(before);

	cell.isShowInScroll = false;
	cell.setData(hero({ lv: 8 })).isShowInScroll = true;
	expect(texts(cell)).toContain("8");
});

test.each([
	[5, "2", 5, []],
	[6, "1", 1, []],
	[10, "1", 0, ["10"]],
])("hero cell of %i stars: frame %s, %i star icons", (star, digit, icons, written) => {
	const cell = new HeroGrid().setData(hero({ star }));
	const { imgKuamg, boxStar1, txMagic } = cell.gridCom;
	expect([imgKuamg.path.at(-1), boxStar1.filter(({ node }) => node.active).length, texts(cell)]).toEqual([
		digit,
		icons,
		written,
	]);
	expect(txMagic.active).toBe(star >= 10);
});

test.each([
	[37, 200, ["12", "18%"], 255, true],
	[0, 100, ["12", "已阵亡", "0%"], 102, false],
	[0, 0, ["12"], 255, true],
])("health %i of %i", (hp, hpMax, written, opacity, glows) => {
	const cell = assign(new HeroGrid(), { displayHP: true, isShowPercentage: true });
	cell.setData(hero({ star: 12, hp, hpMax }));
	expect([texts(cell), cell.gridCom.root.opacity, cell.gridCom.txMagic.active]).toEqual([written, opacity, glows]);
});

test("a tap sends its event up the tree, and selects the hero only if that is enabled", () => {
	const cell = Stage.scene.addChild(new HeroGrid().setData(hero({ index: 7 })));
	headless.step(200);
	const onTouched = vi.fn();
	Stage.scene.on(HeroConstant.EVT_ICON_TOUCHED, onTouched);
	const selections = [false, true, true].map((enabledSelect) => {
		headless.touch(assign(cell, { enabledSelect }));
		return cell.bSelected;
	});
	expect(selections).toEqual([false, true, false]);
	expect(onTouched.mock.calls.map(([event]) => event.getUserData().data.index)).toEqual([7, 7, 7]);
});

test("cells from the pool look like new ones, whatever their last owner did", () => {
	const used = assign(new HeroGrid(), {
		enabledSelect: true,
		displayHP: true,
		isHelp: true,
		isZhan: true,
		scale: 0.5,
		name: "slot3",
	});
	used.addChild(new Node("ribbon"));
	const destroyed = new HeroGrid();
	HeroGrid.pool.put(destroyed);
	destroyed.destroy();
	used.setData(hero({ star: 12, isLock: 1, hpMax: 9 })).selected();
	used.setJiBan(true);
	used.setSynthesizeData(true, 0, 2, "材料", 1, true);
	used.setOtherData(1, 2);
	used.on("touchend", () => {});
	HeroGrid.pool.put(used);
	expect(HeroGrid.pool.getNew()).toBe(used);
	expect(looks(used.setData(hero({})))).toEqual(looks(new HeroGrid().setData(hero({}))));

	const usedItem = assign(new Grid().setData(fragment(1, 2)).setType(0), {
		isShowExp: true,
		isShowHongDian: true,
	});
	usedItem.gridCom.isGray = true;
	usedItem.gridCom.selected();
	Grid.pool.put(usedItem);
	expect(looks(Grid.pool.getNew().setData(item(2)))).toEqual(looks(new Grid().setData(item(2))));
});

test("80 cells can be taken at once, and the pool is refilled in spare frames", () => {
	PoolManager.itemCells.open();
	headless.step(1500);
	expect(PoolManager.itemCells.ready).toHaveLength(75);
	expect(new Set(Array.from({ length: 80 }, () => new Grid().ui)).size).toBe(80);
	headless.step(1500);
	expect(PoolManager.itemCells.ready).toHaveLength(75);
});

test("the texts on a selected, golden row are dark, but not the count on a cell", () => {
	const row = Stage.scene.addChild(new Node());
	const words = assign(row.addChild(new Node()).addComponent(Label), { color: colors.white });
	const { txtCount } = row.addChild(new Grid().setData(item(2))).gridCom;
	const before = txtCount.look;
	row.addChild(new Node()).addComponent(Chosen);
	expect([words.color, txtCount.look]).toEqual([colors.brown, before]);
});
