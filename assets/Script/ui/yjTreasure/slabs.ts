import { Slab } from "../../configs/RelicDefine";

type SlabWindow =
	| "yjstartBattlePanel"
	| "yjTanxianPanel"
	| "yjTreasureDationePane"
	| `yjTreasure${"Box" | "Datithree" | "Lianjin"}Panel`;

interface SlabLook {
	picture?: string;
	/** The window that opens when the player taps the turned slab. */
	window?: SlabWindow;
	/** The name of the node to which the picture flies when the slab becomes empty. */
	fliesTo?: string;
}

/** Keyed by kind. A guard is shown as the figure of its leader. */
const slabLooks: Record<number, SlabLook | undefined> = {
	[Slab.empty]: {},
	[Slab.guard]: { window: "yjstartBattlePanel" },
	[Slab.box]: { picture: "image/relic/chest", window: "yjTreasureBoxPanel" },
	[Slab.lifePotion]: { picture: "image/icon/tropical-drink", fliesTo: "lifePotion" },
	[Slab.deathPotion]: { picture: "image/icon/test-tube", fliesTo: "deathPotion" },
	[Slab.riddle]: { picture: "image/icon/red-question-mark", window: "yjTreasureDatithreePanel" },
	[Slab.soul]: { picture: "image/icon/doll-105008", window: "yjTreasureDationePane" },
	[Slab.trader]: { picture: "image/icon/doll-pedlar", window: "yjTanxianPanel" },
	[Slab.dice]: { picture: "image/icon/game-die", window: "yjTreasureLianjinPanel" },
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
