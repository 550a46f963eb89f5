import { Assets } from "#engine";
import { stillTrimOf } from "../../role/trimOf";
import { HeroListControl } from "../HeroListPanel/HeroListControl";

/** Most screens show their part of the kit, an item or a skill, and every fight its pieces and numbers. */
const SHARED = /^image\/(kit|equipment|skill|pieces\/battle|imageNumber)\//;

/** The pictures that the player is about to see; those of his own heroes for their cabinet. */
export function soonShown() {
	const heroes = HeroListControl.onHeroSortByHeroDataArr();
	const figures = heroes.flatMap((hero) => [`spineLihuiR18/${hero.body}`, stillTrimOf(hero)]);
	return [
		...Assets.paths("picture").filter((path) => SHARED.test(path)),
		...figures.filter((path) => Assets.has(path, "picture")),
	];
}
