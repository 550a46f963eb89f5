import { expect, test } from "vitest";
import { HeroSimple, UpStarCond } from "../../net/NetData";
import { fillSlots } from "./MaterialRules";

/**
 * "a24" is hero a, of camp 2 and with 4 stars; "a249" also has level 9. A capital letter means that the hero is locked.
 * Hero x is in a bond slot. Heroes a and b are of the same kind.
 */
const hero = ([uuid, camp, star, lv = "1"]: string) =>
	HeroSimple.of({ uuid, id: /[ab]/i.test(uuid) ? 7 : 8, camp: Number(camp), star: Number(star), lv: Number(lv) });
const any = (cnt: number, camp: number, star: number) => UpStarCond.of({ cnt, camp, star });
const copies = (cnt: number, star: number) => UpStarCond.of({ cnt, star, id: 7, name: "seven" });

// A slot is written as its chosen heroes, followed by "!" if it has a red dot.
test.each<[string, UpStarCond[], string, string[], (string[] | undefined)[]?]>([
	["heroes with few stars fill a slot by themselves", [any(2, 2, 4)], "a24 c14 d24 e24", ["ad"]],
	["heroes with few stars are not chosen if they can't fill the whole slot", [any(2, 2, 4)], "a24", [""]],
	["locked heroes are not chosen", [any(2, 2, 4)], "C24 a24", ["!"]],
	["camp 0 is any camp", [any(2, 0, 4), any(1, 0, 6)], "a14 c54 d36", ["ac", "!"]],
	["heroes with five stars are left to the player", [any(1, 2, 5)], "a25 c25", ["!"]],
	["heroes with low levels are chosen first", [copies(2, 5), any(2, 2, 4)], "a259 b25 c248 d24 e242", ["ba", "de"]],
	["heroes of common camps are chosen before gods and demons", [any(2, 0, 4)], "a44 c54 d249 e14", ["ed"]],
	["heroes in a bond slot are left to the player", [any(1, 2, 4)], "x24", ["!"]],
	["required copies are chosen as far as they are free", [copies(2, 5)], "c25 A25 b25", ["b!"]],
	["a hero counts for one slot only", [any(1, 2, 5), any(1, 2, 5)], "a25", ["!", ""]],
	[
		"no other slot takes a hero that the player has picked",
		[copies(1, 4), any(1, 2, 4)],
		"a24 b24",
		["b", "a"],
		[undefined, ["a"]],
	],
	["a picked hero that is locked or gone is not replaced", [any(2, 2, 4)], "A24 c24 d24", ["!"], [["A", "x"]]],
	["a slot that the player has emptied stays empty", [any(1, 2, 4)], "a24", ["!"], [[]]],
])("%s", (_, conditions, bag, expected, byHand) => {
	const isFree = ({ uuid }: HeroSimple) => uuid === uuid.toLowerCase();
	const isSpare = (one: HeroSimple) => isFree(one) && one.uuid !== "x";
	const slots = fillSlots(conditions, { heroes: bag.split(" ").map(hero), isFree, isSpare, byHand });
	expect(slots.map(({ chosen, hasDot }) => chosen.map(({ uuid }) => uuid).join("") + (hasDot ? "!" : ""))).toEqual(
		expected,
	);
});
