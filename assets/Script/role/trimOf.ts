import type { HeroSimple } from "../net/NetData";

const HIGHEST_GRADE = 4;

const trims = [
	[13, "wings"],
	[10, "crystals"],
	[6, "studs"],
] as const;
export type Trim = (typeof trims)[number][1];

/** The skin of a figure by which so many stars show on the rim of its base. */
export const trimOf = (star: number) => trims.find(([from]) => star >= from)?.[1] ?? "";

/** The same as a picture over a hero's still. Those of the highest grade let something hang over the rim. */
export function stillTrimOf({ star, grade }: Pick<HeroSimple, "star" | "grade">) {
	const trim = trimOf(star);
	return trim && `image/figure/still/${trim}${grade === HIGHEST_GRADE ? "-draped" : ""}`;
}
