/*
 * Tests the item bag, the equipment bag, the deployed heroes and the type names. The tests call
 * the handlers of the stores directly and then read the results back. The stores are shared by the
 * whole module, so they are reset before each test to keep one test's data out of the next.
 */
import { beforeEach, expect, test } from "vitest";
import { ItemId } from "../../configs/ItemId";
import { resetStores } from "../../core/Store";
import { Attr, CombatPosNet, Equip, HeroSimple, ItemData, SuiPian } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { RoleAttr } from "../../role/RoleAttr";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { BagData } from "./BagData";
import { EquipData } from "./EquipData";
import { ItemDefine } from "./ItemDefine";

beforeEach(resetStores);

test("a change sets the count, with or without an item's record, and removes an empty stack", () => {
	const fragment = ItemData.of({ id: 7, cnt: 5, mainType: 1, subType: 2, suipian: [SuiPian.of({ fullcnt: 10 })] });
	const held = () => [BagData.getCountByID(7), BagData.getDatasByType(1, 2).length, BagData.hasCompleteFragment];
	// The count argument takes precedence over the record: the record says 5, but 9 is kept. That
	// is one short of the 10 needed, so no fragment is complete yet.
	BagData.GC_BAG_CHANGE(7, 9, [fragment]);
	expect(held()).toEqual([9, 1, false]);
	// Without a record, the stored one must keep its type, or the item would vanish from its list.
	BagData.GC_BAG_CHANGE(7, 10, []);
	expect(held()).toEqual([10, 1, true]);
	// The record still says 5, so this also shows that a count of 0 removes the stack even if a
	// record comes with it.
	BagData.GC_BAG_CHANGE(7, 0, [fragment]);
	expect(held()).toEqual([0, 0, false]);
});

test("the amount of gold is the role's, not that in the bag", () => {
	BagData.GC_BAG_LIST([ItemData.of({ id: ItemId.gold, cnt: 1 })]);
	// The bag has 1 and the role 500, so the result tells which of them was read.
	Hero.setAttrs([Attr.of({ key: RoleAttr.JINBI, value: 500 })]);
	expect(BagData.getAmount(ItemId.gold)).toBe(500);
});

test("equal pieces are distinguished by their index, and another account starts without them", () => {
	const piece = (index: number) => ItemData.of({ id: 9, mainType: 2, subType: 1, equip: [Equip.of({ index })] });
	EquipData.fill([piece(1), piece(2)]);
	EquipData.change(9, 1, []);
	EquipData.change(9, 3, [piece(3)]);
	// Index 1 was removed and 3 added, so two pieces remain and 300 - 2 = 298 places are free.
	expect([EquipData.getEquipsByPos(1).map(({ index }) => index), EquipData.get_equip_length()]).toEqual([[2, 3], 298]);
	resetStores();
	expect(EquipData.get_equip_length()).toBe(300);
});

test("a hero stays deployed when its record is replaced; a new hero with the index of a deleted one isn't deployed", () => {
	HeroListControl.GC_HERO_BAG_LIST([HeroSimple.of({ index: 4 })]);
	HeroListControl.initBattleHero([CombatPosNet.of({ pos: 1, bagIndex: 4 })], 1, 6);
	// The new level shows that the record was really replaced, while index 4 stays the same.
	HeroListControl.updateHeroData(HeroSimple.of({ index: 4, lv: 2 }));
	expect(HeroListControl.dataArr.map((hero) => [hero.lv, HeroListControl.getIsBattle(hero)])).toEqual([[2, true]]);
	HeroListControl.GC_HERO_BAG_DELETE(4);
	HeroListControl.updateHeroData(HeroSimple.of({ index: 4 }));
	expect(HeroListControl.getIsBattle(HeroListControl.dataArr[0])).toBe(false);
});

// Subtype 0 and main type 4 have no entry. Runes ignore the subtype, hence the 99.
test.each([
	[1, 0, undefined],
	[1, 2, "英雄碎片"],
	[2, 6, "印章"],
	[3, 99, "符文"],
	[4, 1, undefined],
])("type %i.%i is called %s", (main, sub, name) => expect(ItemDefine.getItemDataTypename(main, sub)).toBe(name));
