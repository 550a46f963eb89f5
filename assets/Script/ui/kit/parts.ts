import { type Part, part } from "#engine";
import { enter } from "./entrances";

export const parts: Record<string, Part> = {
	Card: part({}, () => ({ skin: "card", column: 16, pad: 24 })),
};

export const shorthands: Part[] = [enter];
