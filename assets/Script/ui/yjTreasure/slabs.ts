import { Slab } from "../../configs/RelicDefine";

type SlabWindow =
	| "yjstartBattlePanel"
	| "yjTanxianPanel"
	| "yjTreasureDationePane"
	| `yjTreasure${"Box" | "Datithree" | "Lianjin"}Panel`;

interface SlabLook {
	picture?: string;
	/** The window that a tap opens, which loads its own data. Without one, the tap is just sent to the server. */
	window?: SlabWindow;
	/** The node to which the picture flies when the player takes the item. */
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
 * Kinds that the player can leave behind when the key takes him to the next floor. A trader's goods stay available in
 * the shop.
 */
const spent: number[] = [Slab.empty, Slab.trader, Slab.key];

/** Whether the slab is closed, or has something that the player hasn't taken. */
export const isWaiting = (kind?: number) => !kind || (kind in slabLooks && !spent.includes(kind));

/** Returns how a kind of slab looks. Unknown kinds look empty. */
export const slabLook = (kind: number): SlabLook => slabLooks[kind] ?? {};
