import { expect, test } from "vitest";
import { ItemData, LevelUpData } from "../../net/NetData";
import { RoleLvUpData } from "./RoleLvUpData";

test("level-ups that wait together add up their equal rewards", () => {
	const gold = ItemData.of({ id: 101, cnt: 50 });
	RoleLvUpData.GC_LEVEL_UP(LevelUpData.of({ oldLv: 1, newLv: 2, items: [gold] }));
	RoleLvUpData.GC_LEVEL_UP(LevelUpData.of({ oldLv: 2, newLv: 3, items: [ItemData.of({ id: 102, cnt: 5 }), gold] }));
	expect(RoleLvUpData.take()?.items).toMatchObject([
		{ id: 101, cnt: 100 },
		{ id: 102, cnt: 5 },
	]);
});
