import type { Recipe } from "../../Recipe";
import { type Part, skeleton } from "../../skeleton";
import { academy } from "./academy";
import { blood } from "./blood";
import { demons } from "./demons";
import { elves } from "./elves";
import { gods } from "./gods";
import { LENGTH, picturesOf } from "./skillParts";

const all = { ...blood, ...academy, ...elves, ...gods, ...demons };

/** Draws additive parts first, so that the blending changes only once. Each change costs a draw call. */
const lightFirst = (parts: Part[]) => {
	const isLight = ({ picture, add }: Part) => !picture || !!add;
	return [...parts.filter(isLight), ...parts.filter((part) => !isLight(part))];
};

/** Fades out everything that is still visible at the end. */
const dissolving = (parts: Part[]): Part[] => [
	{ name: "all", alpha: `${LENGTH - 0.25} 1, ${LENGTH} 0` },
	...parts.map((part) => ({ parent: "all", ...part })),
];

/** The parts behind the figures are a skeleton of their own, whose name ends in "_di". */
export function great(name: string): Recipe[] {
	const { behind = [], before } = all[name](picturesOf(name.replace(/^.*\//, "")));
	return [
		...skeleton(`spine/${name}`, LENGTH, dissolving(lightFirst(before))),
		...skeleton(`spine/${name}_di`, LENGTH, dissolving(behind)),
	];
}
