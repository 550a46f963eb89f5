import { Assets } from "#engine";
import { stillTrimOf } from "../../role/trimOf";
import { HeroListControl } from "../HeroListPanel/HeroListControl";

/** Most screens show their part of the kit, every fight its pieces and numbers. The items and skills are the largest. */
const SHARED = [/^image\/kit\//, /^image\/(pieces\/battle|imageNumber)\//, /^image\/(equipment|skill)\//];

/** The pictures that the player is about to see; those of his own heroes for their cabinet. */
export function picturesToPrefetch() {
	const pictures = Assets.paths("picture");
	const heroes = HeroListControl.onHeroSortByHeroDataArr();
	const figures = heroes.flatMap((hero) => [`spineLihuiR18/${hero.body}`, stillTrimOf(hero)]);
	return [
		...SHARED.flatMap((part) => pictures.filter((path) => part.test(path))),
		...figures.filter((path) => Assets.has(path, "picture")),
	];
}
