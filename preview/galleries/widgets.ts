/*
 * Shows item cells, hero cells, money counters and pop-ups in many states, one named entry of
 * `shows` at a time. `widgets` first loads assets and sets up the scene, the panels, the tips and
 * the player's systems, then runs the entry. Entries either build cells with the small helpers and
 * lay them out through `showRows`, or ask `PanelManager` to open a pop-up with sample data.
 */
import { Assets, assign, Node } from "#engine";
import { neededAssets } from "../../assets/Script/configs/commonAssets";
import { ItemId } from "../../assets/Script/configs/ItemId";
import { buildLaunchScene } from "../../assets/Script/launchScene";
import { PanelManager } from "../../assets/Script/manager/PanelManager";
import { RoleSystemDefiine } from "../../assets/Script/manager/RoleSystemDefiine";
import { TipLogic } from "../../assets/Script/manager/TipLogic";
import { Attr } from "../../assets/Script/net/NetData";
import { Hero } from "../../assets/Script/role/Hero";
import { RoleAttr } from "../../assets/Script/role/RoleAttr";
import { BagData } from "../../assets/Script/ui/bag/BagData";
import { MoneyItem } from "../../assets/Script/ui/comPrefab/MoneyItem";
import { Grid } from "../../assets/Script/ui/grid/Grid";
import { GridLogic } from "../../assets/Script/ui/grid/GridLogic";
import { HeroGrid } from "../../assets/Script/ui/grid/HeroGrid";
import { HeroWarpathGrid } from "../../assets/Script/ui/grid/HeroWarpathGrid";
import { SkillGrid } from "../../assets/Script/ui/grid/SkillGrid";
import { screens } from "../../assets/Script/ui/screens";
import type { Gallery } from "../galleries";
import { showHeroList } from "../heroList";
import { heroSkills, runeSkills, sampleHero, sampleItem, sampleRewards, sampleSystems } from "../samples";

const QUALITIES = [0, 1, 2, 3, 4, 5];

/**
 * Each array becomes one row node inside a single column node. The cells must be finished before
 * the call, since this only attaches them.
 */
function showRows(stage: Node, ...rows: Node[][]) {
	const column = assign(stage.addChild(new Node()), { box: { column: 34, pad: 20 } });
	for (const cells of rows) {
		const row = assign(column.addChild(new Node()), { box: { row: 14 } });
		for (const cell of cells) row.addChild(cell);
	}
}

/**
 * `change` runs after `setData`, so it works on a cell that already has its data. Its result is
 * ignored, which lets callers pass a plain assignment as the function body. If no catalogue row
 * matches `wanted`, `sampleItem` throws.
 */
const item = (wanted: Parameters<typeof sampleItem>[0], count = 1, change?: (cell: Grid) => unknown) => {
	const cell = new Grid().setData(sampleItem(wanted, count));
	change?.(cell);
	return cell;
};

function hero(index: number, settings: Partial<HeroGrid> = {}, change?: (cell: HeroGrid) => unknown) {
	const cell = assign(new HeroGrid(), settings).setData(sampleHero(index));
	change?.(cell);
	// The settings are applied a second time so that they hold even if `setData` or `change` has
	// written the same fields.
	return assign(cell, settings);
}

/**
 * Returns the node and not the `MoneyItem`, because `showRows` takes nodes. `change` is called
 * after the type is set.
 */
async function counter(type: number, change?: (counter: MoneyItem) => void) {
	const node = (await Assets.load("Prefab/comPrefab/MoneyItemPre", "prefab")).instantiate();
	const money = node.getOrAddComponent(MoneyItem);
	money.setType(type);
	change?.(money);
	return node;
}

/**
 * Like `GridLogic.create` on a sample item, but with `isShowBtn` on, for the tips that should
 * appear as if opened from the bag.
 */
const inBag = (wanted: Parameters<typeof sampleItem>[0]) =>
	assign(GridLogic.create(sampleItem(wanted)), { isShowBtn: true });

/**
 * An entry may return a promise or nothing. `widgets` awaits the result, so a failed entry also
 * rejects the gallery.
 */
export const shows: Record<string, (stage: Node) => unknown> = {
	async items(stage) {
		// The gold, the diamonds and the 26 scrolls are in place before the counters for them are
		// created further down.
		Hero.setAttrs([
			Attr.of({ key: RoleAttr.JINBI, value: 123_456_789 }),
			Attr.of({ key: RoleAttr.ZUANSHI, value: 12_680 }),
		]);
		BagData.GC_BAG_LIST([sampleItem(({ id }) => id === ItemId.advancedScroll, 26)]);
		const scroll = ({ id }: { id: number }) => id === ItemId.advancedScroll;
		// Picks the last fragment of the given quality in the catalogue. The experience display is
		// on unless the caller turns it off.
		const fragment = (count: number, quality: number, isShowExp = true) =>
			item(
				(row) => row.kind === "fragment" && row.quality === quality,
				count,
				(cell) => (cell.isShowExp = isShowExp),
			);
		// The counts in the second row are powers of 15, from 15 to 759,375, which gives number
		// texts of two to six digits. A `Grid` without data shows the empty cell. The counters are
		// awaited as an argument, so nothing reaches the stage until all five have loaded.
		showRows(
			stage,
			[
				...QUALITIES.map((quality) => item((row) => row.kind === "equip" && row.quality === quality)),
				...[1, 3, 4, 5].map((quality) => item((row) => row.kind === "rune" && row.quality === quality)),
			],
			[
				...[1, 2, 3, 4, 5].map((quality) => item((row) => row.id < 1000 && row.quality === quality, 15 ** quality)),
				fragment(12, 2),
				fragment(64, 3),
				fragment(7, 4, false),
				new Grid().setData(sampleHero(4)),
				new Grid(),
			],
			[
				item(scroll, 10, ({ gridCom }) => gridCom.selected()),
				item(scroll, 10, ({ gridCom }) => gridCom.selectedKuang()),
				item(scroll, 10, ({ gridCom }) => gridCom.setGray(true)),
				item(scroll, 10, (cell) => (cell.isShowHongDian = true)),
				item(scroll, 10, ({ gridCom }) => (gridCom.showBottomName = true)),
				new Grid().setData({ ...sampleItem(scroll), effects: 1 }),
			],
			[
				...heroSkills.slice(0, 3).map((skill) => new SkillGrid().setData(skill)),
				assign(new SkillGrid().setData(heroSkills[3]), { grey: true }),
				new HeroWarpathGrid().setData(runeSkills[0]),
				new HeroWarpathGrid().setData({ ...runeSkills[1], isRare: 1 }),
				new HeroWarpathGrid().setData({ ...runeSkills[2], isOnlyBinshu: 1 }),
			],
			await Promise.all([
				counter(ItemId.gold),
				counter(ItemId.diamonds),
				counter(ItemId.advancedScroll, (money) => money.isShowHongDian(true)),
				counter(ItemId.ladderCoins),
				counter(ItemId.diamonds, (money) => money.changebg(false)),
			]),
		);
	},

	heroes(stage) {
		// Shared by the two cells with health bars, of which one stands at 37 of 200 and the other
		// at 0.
		const health = { displayHP: true, isShowPercentage: true };
		// The first row shows plain heroes, and the later rows show one state or a combination of
		// states per cell. Where a state is part of the data, as with `isLock`, the callback sets
		// the data again from a copy with that field added.
		showRows(
			stage,
			[0, 1, 2, 3, 4, 5, 6, 8, 9, 12].map((index) => hero(index)),
			[
				hero(14, {}, (cell) => cell.selected()),
				hero(15, { selectKuang: true }, (cell) => cell.selected()),
				hero(16, { selectKuang: true, selectBQKuang: true }, (cell) => cell.selected()),
				hero(17, {}, (cell) => cell.setData({ ...sampleHero(17), isLock: 1 })),
				hero(18, { isZhan: true }),
				hero(19, { isYuan: true, isHelp: true }),
				hero(20, {}, (cell) => cell.setJiBan(true)),
				hero(21, { isShowHongDian: true }),
				hero(28, {}, (cell) => cell.setData({ ...sampleHero(28), isGongMing: 1 })),
			],
			[
				hero(30, health, (cell) => cell.setHpProgressbar(37, 200)),
				hero(24, health, (cell) => cell.setHpProgressbar(0, 200)),
				hero(31, {}, (cell) => cell.setOtherData(2, 3)),
				hero(32, {}, (cell) => cell.setSynthesizeData(true, 0, 2, "5星英雄", 0, true)),
				hero(33, {}, (cell) => cell.setData({ ...sampleHero(33, 5), icon: 0, grade: 0 }).closeLvLabel()),
			],
		);
	},

	list: showHeroList,
	reward1: () => PanelManager.openRewardComPanel(sampleRewards(1)),
	reward4: () =>
		PanelManager.openRewardComPanel(
			[2, 3, 4, 9].map((index) => sampleHero(index)),
			4,
		),
	reward8: () => PanelManager.openRewardComPanel(sampleRewards(8), 5, null, true, "本次召唤额外获得"),
	// The change to the pop-up is handed to `PanelManager` before the call that opens it.
	reward9() {
		PanelManager.with("RewardCommonPanel", (popUp) => (popUp.isDouble = true));
		PanelManager.openRewardComPanel(sampleRewards(9), 6);
	},
	// This grid is created without `inBag`, so `isShowBtn` isn't switched on as it is for the next
	// three tips.
	itemTip: () => PanelManager.openItemGridTip(GridLogic.create(sampleItem(({ id }) => id === ItemId.advancedScroll))),
	fragmentTip: () => PanelManager.openItemGridTip(inBag(({ kind, quality }) => kind === "fragment" && quality === 4)),
	equipTip: () => PanelManager.openEquipGridTip(inBag(({ kind }) => kind === "equip")),
	runeTip: () => PanelManager.openfuWenGridTip(inBag(({ id }) => id === 80004)),
	// The spread makes a copy, so the skill in the shared `runeSkills` array keeps its own
	// `isRare`.
	skillTip: () => PanelManager.openFuwenSkillTip({ ...runeSkills[2], isRare: 1 }),
	heroSkillTip: () => PanelManager.openSkillTip(heroSkills[0]),
	worldTip: () => PanelManager.show("WordLvTipPanel"),
	sources: () => PanelManager.openTujingPanel(sampleItem(({ id }) => id === ItemId.advancedScroll)),
};

export const pages = Object.keys(shows);

export const widgets: Gallery = async (stage, page) => {
	// The `HeroWarpathGrid` prefab is loaded in addition to the shared list. All loads run side by
	// side, and the scene is built only after the last has finished.
	await Promise.all([
		...neededAssets().map(([path, kind]) => Assets.load(path, kind)),
		Assets.load(HeroWarpathGrid.prefab.url, "prefab"),
	]);
	buildLaunchScene();
	// The screens are registered before the entry runs, because many entries open a panel straight
	// away.
	PanelManager.use(screens);
	TipLogic.init();
	RoleSystemDefiine.GC_ROLESYSTEM_QUERY(sampleSystems);
	await shows[page || pages[0]](stage);
};
