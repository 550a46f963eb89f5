import { beforeEach, expect, test } from "vitest";
import { resetStores } from "../../core/Store";
import { CombatPosNet, HeroSimple } from "../../net/NetData";
import { HeroListControl } from "./HeroListControl";

beforeEach(resetStores);

function fill(...heroes: Partial<HeroSimple>[]) {
	HeroListControl.GC_HERO_BAG_LIST(heroes.map((hero, at) => HeroSimple.of({ index: at + 1, ...hero })));
}
const place = (pos: number, bagIndex: number) => CombatPosNet.of({ pos, bagIndex });

test("fighters come first, then stars, level, the camps 4, 5, 1, 2, 3 and the higher id", () => {
	fill(
		{ camp: 3 },
		{ camp: 1 },
		{ camp: 1, id: 9 },
		{ camp: 5 },
		{ camp: 4 },
		{ lv: 2 },
		{ star: 2, job: 5 },
		{ camp: 2 },
	);
	HeroListControl.initBattleHero([place(1, 1)], 1, 3);
	const order = (type: number, withPuppets?: boolean) =>
		HeroListControl.onHeroSortByHeroDataArr(type, withPuppets).map(({ index }) => index);
	expect(order(1)).toEqual([7, 6, 5, 4, 3, 2, 8, 1]);
	expect(order(3, false)).toEqual([1, 6, 5, 4, 3, 2, 8]);
});

test("`yuanHero` is the main line's reinforcement, until that hero is used up", () => {
	fill({}, {});
	HeroListControl.initBattleHero([place(10, 1)], 1, 3);
	expect([HeroListControl.yuanHero, HeroListControl.yuanHeroAll.size]).toEqual([undefined, 1]);
	HeroListControl.initBattleHero([place(10, 2)], 1, 1);
	expect(HeroListControl.yuanHero?.index).toBe(2);
	HeroListControl.GC_HERO_BAG_DELETE(2);
	expect(HeroListControl.yuanHero).toBeUndefined();
});
