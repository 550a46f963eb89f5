// Tests the confirmations before valuable things are used up, and which heroes are selected automatically as material.
import { expect, test } from "vitest";
import { Msg } from "../assets/Script/net/Msg";
import { HeroListControl } from "../assets/Script/ui/HeroListPanel/HeroListControl";
import { openNewest } from "../assets/Script/ui/HeroPanel/hero.scenes";
import { type GameDriver, startGame } from "./game";
import type { Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";
import { preciousOf } from "./scenes/watchUnconfirmedCosts";

const QUESTION = "AlertPanel";
const picksFirst = ["HeroPalaceSelectMaterialsPanel/list/#0", "selectBtn"];
const runes = (count: number) => [
	"places/#0",
	...Array.from({ length: count }, (_, at) => `runeSelectScrollView/#${at}/forgeRuneSelectTogglepre`),
	"确定",
];

async function playing(...commands: string[]) {
	const game = await startGame();
	await game.command("level 90", "diamonds 5000", "gold 500000", ...commands);
	const [player] = game.server.accounts.values();
	return { game, player };
}

test.each<[string, string[], Step[], string]>([
	["selling gear", ["item 20112"], ["btn3", "tab/装备", "一键出售", "红色装备"], "BagSellEquipPanel/btnSell"],
	["decomposing equipment", ["item 20112"], [{ open: 1503 }, "红色"], "btnDecompose"],
	["merging runes", ["item 80003 5"], [{ open: 1502 }, "btn_rune", ...runes(5)], "btnMerge"],
	["decomposing heroes", ["hero 103001 30"], [{ open: 1202 }, "list/#1"], "btnDecompose"],
	["converting a hero", ["hero 105009 90 6"], [{ open: 1305 }, "btnOffer", ...picksFirst, "btnOffer"], "btnTake"],
	["trading summon points", ["score 1200"], [{ open: 3307 }], "兑换"],
])("%s needs one confirmation", async (_, commands, way, button) => {
	const { game, player } = await playing(...commands);
	const before = preciousOf(player);
	await walk(game, [...way, button, { until: QUESTION }, "btnCancel", { gone: QUESTION }]);
	expect(preciousOf(player)).toEqual(before);
	await walk(game, [button, "btnConfirm", { gone: QUESTION }, 600]);
	expect(game.find(QUESTION)).toBeUndefined();
	expect(preciousOf(player)).not.toEqual(before);
});

const RAISED_BOUND_AND_DRESSED = 3;

/**
 * Prepares three heroes with this id: one has a higher level, one is in a bond, and one wears equipment. Returns the
 * uuids of the first `count` of them, which must not be used up.
 */
async function keepSome(game: GameDriver, id: number, count: number) {
	const [raised, bound, dressed] = HeroListControl.dataArr.filter((hero) => hero.id === id);
	Msg.CG_JIBAN_UPDATE(1, `${bound.uuid},,,,`);
	Msg.CG_HERO_EQUIP_PUTON(id, dressed.index, 1);
	await game.run();
	expect([raised.lv, HeroListControl.isBound(bound)]).toEqual([30, true]);
	return [raised, bound, dressed].slice(0, count).map(({ uuid }) => uuid);
}

test.each<[string, number, number, number, Step[]]>([
	["a star", RAISED_BOUND_AND_DRESSED, 204001, 4, [{ gm: "hero 205004" }, openNewest, "tab3", "btnUpStar"]],
	["an evolution", RAISED_BOUND_AND_DRESSED, 204001, 4, [{ open: 1201 }, "camp2", "btnEvolve"]],
	// The quick selection for a decomposition doesn't spare heroes with equipment. Their equipment returns to the bag.
	["a decomposition", 2, 202001, 2, [{ open: 1202 }, "btnPlain", "btnDecompose"]],
])("%s automatically uses the least valuable heroes", async (_, count, id, star, way) => {
	const plenty = ["item 20101", "item 112 1000", "hero 203001 1 3 6"];
	const { game } = await playing(...plenty, `hero ${id} 30 ${star}`, `hero ${id} 1 ${star} 8`);
	const kept = await keepSome(game, id, count);
	const before = HeroListControl.getCountById(id);
	await walk(game, [...way, 2000]);
	expect(HeroListControl.getCountById(id)).toBeLessThan(before);
	expect(kept.filter((uuid) => !HeroListControl.getHeroByUUid(uuid))).toEqual([]);
});
