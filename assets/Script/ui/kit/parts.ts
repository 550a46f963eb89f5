import type { Part } from "#engine";
import { controls } from "./controls";
import { enter } from "./entrances";
import { frames } from "./frames";
import { Lettering, Poster } from "./lettering";
import { lists } from "./lists";
import { live } from "./live";
import { marks } from "./marks";
import { scrolling } from "./scrolling";

export const parts: Record<string, Part> = {
	...frames,
	...controls,
	...marks,
	Lettering,
	Poster,
	...scrolling,
	...lists,
	...live,
};

export const shorthands: Part[] = [enter];
