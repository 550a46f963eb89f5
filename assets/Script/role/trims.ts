import type { HeroSimple } from "../net/NetData";

const HIGHEST_GRADE = 4;

const trims = [
	[13, "wings"],
	[10, "crystals"],
	[6, "studs"],
] as const;
export type Trim = (typeof trims)[number][1];

/**
 * Returns the name of the skin for a figure with this number of stars, or "" for none. The skin decorates the figure's
 * base.
 */
export const trimSkin = (star: number) => trims.find(([from]) => star >= from)?.[1] ?? "";

/**
 * Returns the path of the picture that adds the decoration of the base (see `trimSkin`) to a hero's still image. Heroes
 * of the highest rarity (`grade`) have another picture, because something hangs over the edge of their base.
 */
export function trimPicture({ star, grade }: Pick<HeroSimple, "star" | "grade">) {
	const trim = trimSkin(star);
	return trim && `image/figure/still/${trim}${grade === HIGHEST_GRADE ? "-draped" : ""}`;
}
