import type { Recipe } from "../../Recipe";
import { skeleton } from "../../skeleton";
import { academy } from "./academy";
import { LENGTH, propsOf } from "./acts";
import { blood } from "./blood";
import { demons } from "./demons";
import { elves } from "./elves";
import { gods } from "./gods";

const all = { ...blood, ...academy, ...elves, ...gods, ...demons };

/** What lies behind the figures is a skeleton of its own, whose name ends in "_di". */
export function great(name: string): Recipe[] {
	const { behind = [], before } = all[name](propsOf(name.replace(/^.*\//, "")));
	return [...skeleton(`spine/${name}`, LENGTH, before), ...skeleton(`spine/${name}_di`, LENGTH, behind)];
}
