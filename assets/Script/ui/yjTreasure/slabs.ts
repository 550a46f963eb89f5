import { Slab } from "../../configs/RelicDefine";

interface SlabLook {
	picture?: string;
	/** The name of the node to which the picture flies when the slab becomes empty. */
	fliesTo?: string;
}

/** Keyed by kind. A guard is shown as the figure of its leader. */
const slabLooks: Record<number, SlabLook | undefined> = {
	[Slab.empty]: {},
	[Slab.guard]: {},
	[Slab.box]: { picture: "image/relic/chest" },
	[Slab.lifePotion]: { picture: "image/icon/tropical-drink", fliesTo: "lifePotion" },
	[Slab.deathPotion]: { picture: "image/icon/test-tube", fliesTo: "deathPotion" },
	[Slab.riddle]: { picture: "image/icon/red-question-mark" },
	[Slab.soul]: { picture: "image/icon/doll-105008" },
	[Slab.trader]: { picture: "image/icon/doll-pedlar" },
	[Slab.dice]: { picture: "image/icon/game-die" },
	[Slab.blessing]: { picture: "image/icon/sparkles", fliesTo: "btnBuff" },
	[Slab.key]: { picture: "image/icon/key" },
};

/**
 * The player loses nothing if he leaves these kinds of slabs behind. A trader's goods, for example, stay available in
 * the shop.
 */
const spent: number[] = [Slab.empty, Slab.trader, Slab.key];

/** Whether the slab is still closed, or is of a kind that the player shouldn't leave behind. */
export const isWaiting = (kind?: number) => !kind || (kind in slabLooks && !spent.includes(kind));

/** Returns how a kind of slab looks. Unknown kinds look empty. */
export const slabLook = (kind: number): SlabLook => slabLooks[kind] ?? {};
