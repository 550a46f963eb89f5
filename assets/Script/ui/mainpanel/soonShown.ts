import { Assets } from "#engine";
import { stillTrimOf } from "../../role/trimOf";
import { HeroListControl } from "../HeroListPanel/HeroListControl";

/** Most screens show an item or a skill, and every fight its pieces. */
const SHARED = /^image\/(equipment|skill|pieces\/battle)\//;

/** The pictures that the player is about to see; those of his own heroes for their cabinet. */
export function soonShown() {
	const heroes = HeroListControl.onHeroSortByHeroDataArr();
	const figures = heroes.flatMap((hero) => [`spineLihuiR18/${hero.body}`, stillTrimOf(hero)]);
	return [
		...Assets.paths("picture").filter((path) => SHARED.test(path)),
		...figures.filter((path) => Assets.has(path, "picture")),
	];
}
