import { Assets } from "#engine";
import { trimPicture } from "../../role/trims";
import { HeroListControl } from "../HeroListPanel/HeroListControl";

/** Pictures that many screens and battles use, such as buttons, damage numbers, items and skills. */
const SHARED = [
	/^image\/kit\//,
	/^image\/(pieces\/battle|imageNumber)\//,
	// What all figures in battles have in common, such as their bases.
	/^image\/figure\/battle\/[a-z]/,
	/^image\/(equipment|skill)\//,
];

/** Returns the pictures that the player will probably see soon, including those of his own heroes. */
export function picturesToPrefetch() {
	const pictures = Assets.paths("picture");
	const heroes = HeroListControl.onHeroSortByHeroDataArr();
	const figures = heroes.flatMap((hero) => [`spineLihuiR18/${hero.body}`, trimPicture(hero)]);
	return [
		...SHARED.flatMap((part) => pictures.filter((path) => part.test(path))),
		...figures.filter((path) => Assets.has(path, "picture")),
	];
}
