// Parts that hang over the rim of the base of the rarest heroes, one for each camp. 0, 0 is the middle of the base's
// bottom, and y grows downwards.
import type { Svg } from "../Recipe";
import { AZURE, FOREST, IVORY, NAVY, VIOLET, WINE } from "./doll/camps";
import { limb } from "./doll/monsters";
import { blade, star } from "./doll/outlines";
import { chip, flower, GOLD, gloss, jewel, LEAF, leaf, line, raised, tube } from "./doll/vinyl";
import type { Hero } from "./Hero";

/** The box of each part's picture: left, top, width, height. */
export const OVERHANG = [30, -20, 62, 58] as const;

export const overhangs: (() => Svg)[] = [
	() =>
		raised(
			"M38 -9Q52 -2 64 -11L71 3Q75 17 69 30Q64 23 59 31Q53 22 46 28Q45 8 38 -9Z",
			WINE,
			3,
			line("M46 25Q53 18 59 28Q64 19 69 27", GOLD[1], 2.6),
			gloss("M61 -3Q66 5 66 14", 2),
		),
	() =>
		raised(
			"M42 -9L63 -11L70 4L71 31L60 23L49 30L48 6Z",
			NAVY,
			2.6,
			line("M45 -9L51 6V30M60 -10L67 4V31", GOLD[1], 1.6),
			chip(star(59.6, 13, 6), GOLD),
		),
	() =>
		tube("M44 -10Q60 -6 62 6T74 28", FOREST, 3) +
		leaf(56, -3, 15, -40) +
		leaf(62, 6, 17, 74) +
		leaf(63, 13, 16, -104) +
		leaf(73, 27, 13, 160, LEAF) +
		flower(62, 4, 7, "#ffb0d0"),
	() =>
		[-16, 14, 0].map((lean, i) => raised(blade(54 + i * 2, -10, 40 - i * 3, 11, 168 + lean), IVORY, 2)).join("") +
		jewel(56, -5, 4.4, AZURE),
	() =>
		limb("M42 -10C60 -10 70 4 62 14C56 22 62 30 72 26", VIOLET, 9, 4) +
		raised("M69 31L70 18Q82 18 86 27Q78 33 69 31Z", VIOLET, 1.8),
];

export const hangsOver = ({ kind, rarity }: Hero) => kind === "hero" && rarity === 4;
