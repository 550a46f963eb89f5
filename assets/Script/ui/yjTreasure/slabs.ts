import { Slab } from "../../configs/RelicDefine";

type SlabWindow =
	| "yjstartBattlePanel"
	| "yjTanxianPanel"
	| "yjTreasureDationePane"
	| `yjTreasure${"Box" | "Datithree" | "Lianjin"}Panel`;

interface SlabLook {
	picture?: string;
	/** It opens at once, and asks for what it shows. Without one a tap is the server's to answer. */
	window?: SlabWindow;
	/** The board's node to which it flies when it is picked up. */
	fliesTo?: string;
}

/** By kind. A guard shows as its leader's figure. */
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

/** What the key leaves nothing of. A trader's wares come along to the shop. */
const spent: number[] = [Slab.empty, Slab.trader, Slab.key];

/** A closed slab, or one on which something waits. */
export const isWaiting = (kind?: number) => !kind || (kind in slabLooks && !spent.includes(kind));

/** A kind that nobody knows lies there like an empty one. */
export const slabLook = (kind: number): SlabLook => slabLooks[kind] ?? {};
