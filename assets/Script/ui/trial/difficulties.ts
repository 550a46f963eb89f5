const SKELETONS = "uispine/BraveManTried";

function difficulty<const Islands>(title: string, set: Islands, colour: string, base: string) {
	const picture = (kind: string) => `image/com/BraveManTried/${kind}_${colour.toLowerCase()}`;
	const island = (kind: number) => `${SKELETONS}/${colour}/Island${kind}_${colour}`;
	return { title, set, bg: picture("bg"), card: picture("card"), base: `${SKELETONS}/${base}`, island };
}

export const difficulties = [
	difficulty("勇者试炼（普通）", "blueAnim", "Blue", "Blue/di_blue"),
	difficulty("勇者试炼（精英）", "redAnim", "Red", "Red/di_Red"),
	difficulty("勇者试炼（噩梦）", "blackAnim", "Black", "Red/di_Red"),
];

/**
 * `diff` counts from 1. Returns the easiest difficulty for 0, which means that none has been chosen yet, and the
 * hardest for unknown higher numbers.
 */
export const difficultyOf = (diff: number) => difficulties[Math.max(0, Math.min(diff, difficulties.length) - 1)];
