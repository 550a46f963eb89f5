import { expect, test } from "vitest";
import { System } from "../../configs/SystemDefine";
import { ItemData, LevelUpData } from "../../net/NetData";
import { RoleLvUpData } from "./RoleLvUpData";

test("several pending level-ups become one that starts at the first level and has the sum of their rewards", () => {
	const gold = ItemData.of({ id: 101, cnt: 50 });
	RoleLvUpData.GC_LEVEL_UP(LevelUpData.of({ oldLv: 1, newLv: 2, items: [gold] }));
	RoleLvUpData.GC_LEVEL_UP(LevelUpData.of({ oldLv: 2, newLv: 3, items: [ItemData.of({ id: 102, cnt: 5 }), gold] }));
	const items = [
		{ id: 101, cnt: 100 },
		{ id: 102, cnt: 5 },
	];
	expect(RoleLvUpData.take()).toMatchObject({ oldLv: 1, newLv: 3, items });
});

test.each([
	["the earlier", { dialog: System.guild, noticeLv: 14 }, { dialog: System.palace, noticeLv: 15 }, System.guild],
	["the later", { dialog: System.shop, noticeLv: 7 }, { dialog: System.arena, noticeLv: 10 }, System.arena],
	["the one that is open", { dialog: System.gold, noticeLv: 8 }, { dialog: System.guild, noticeLv: 40 }, System.gold],
])("of two pending level-ups, %s is announced", (_, first, second, named) => {
	RoleLvUpData.GC_LEVEL_UP(LevelUpData.of({ oldLv: 1, newLv: 14, ...first }));
	RoleLvUpData.GC_LEVEL_UP(LevelUpData.of({ oldLv: 14, newLv: 15, ...second }));
	expect(RoleLvUpData.take()?.dialog).toBe(named);
});
