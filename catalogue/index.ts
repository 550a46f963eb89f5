import adventures from "./adventures.json";
import arena from "./arena.json";
import buffRows from "./buffs.json";
import combat from "./combat.json";
import effects from "./effects.json";
import growth from "./growth.json";
import guild from "./guild.json";
import heroRows from "./heroes.json";
import itemRows from "./items.json";
import looks from "./looks.json";
import operations from "./operations.json";
import pacing from "./pacing.json";
import sceneRows from "./scenes.json";
import shops from "./shops.json";
import skillRows from "./skills.json";
import social from "./social.json";
import story from "./stages.json";
import summon from "./summon.json";
import systemRows from "./systems.json";
import tasks from "./tasks.json";
import texts from "./texts.json";

export {
	adventures,
	arena,
	combat,
	effects,
	growth,
	guild,
	looks,
	operations,
	pacing,
	shops,
	social,
	story,
	summon,
	tasks,
	texts,
};

/** `[id, count]` of rewards, prices and costs, or `[key, value]` of attributes. */
export type Pairs = readonly (readonly number[])[];

interface ItemBase {
	id: number;
	name: string;
	desc: string;
	/** From 0 for white to 5 for red. */
	quality: number;
	drawing: string;
	hue?: number;
	of?: number[];
	/** The gold that the player gets for selling one; 0 if he can't sell it. */
	sell: number;
	opflag: number;
}

export interface ItemUse {
	give?: Pairs;
	/** The player gets one of these items, chosen at random: `[weight, id, count]`. */
	random?: Pairs;
	idle?: number;
	minutes?: number;
	hero?: number;
	chooseHero?: number;
	camps?: number[];
	equip?: number;
	chooseEquip?: number;
}

interface PlainItem extends ItemBase {
	kind: "currency" | "material" | "ticket" | "scroll" | "potion" | "blessing" | "box" | "event";
	use?: ItemUse;
}

export interface FragmentItem extends ItemBase {
	kind: "fragment";
	/**
	 * The hero that the fragments make. If missing, they make a random hero with that `star`, and with that `camp` unless
	 * it is 0.
	 */
	hero?: number;
	star: number;
	camp: number;
	need: number;
}

export interface EquipItem extends ItemBase {
	kind: "equip";
	slot: number;
	stars: number;
	level: number;
	attrs: Pairs;
	score: number;
	/** How many stars a hero needs to wear the piece. */
	wear: number;
	rolls: number;
	forge: { item: number; count: number; gold: number };
	salvage: { item: number; count: number };
}

export interface RuneItem extends ItemBase {
	kind: "rune";
	/** How many random skills a new rune gets. */
	skills: number;
	/** How many random attributes a new rune gets. */
	attrs: number;
	tier: number;
	roll: number[];
	merge: { to: number; count: number; chance: number } | null;
	essence: number;
}

// biome-ignore format: foes, allies, others
export type Target =
	| "foe" | "foeBack" | "foeLow" | "foeTop" | "foe2" | "foe3" | "front" | "back" | "row" | "foes"
	| "self" | "ally" | "ally2" | "allies"
	| "hit" | "source";

export interface SkillEffect {
	do: "hurt" | "heal" | "mend" | "revive" | "buff" | "clean" | "strip" | "drain" | "thorns" | "more" | "attr";
	to?: Target;
	rate?: number;
	if?: "low" | "full";
	buff?: number;
	chance?: number;
	rounds?: number;
	count?: number;
	attrs?: Pairs;
}

export type SkillRow = Omit<(typeof skillRows)[number], "effects" | "when"> & {
	effects: SkillEffect[];
	when?: "always" | "start" | "round" | "attack" | "hurt" | "kill" | "low" | "dead";
};

export type BuffRow = (typeof buffRows)[number];
export type ItemRow = PlainItem | FragmentItem | EquipItem | RuneItem;
export type SceneRow = (typeof sceneRows)[number];
/** The player gets the `gift` at the level that opens the system, so that he can use the system at once. */
export type SystemRow = Omit<(typeof systemRows)[number], "gift"> & { gift?: Pairs };

/** Rows by id. `get` is for ids of our own, which must exist; `find` for ids that come from outside. */
export function table<Row extends { id: number }>(name: string, all: readonly Row[]) {
	const byId = new Map(all.map((row) => [row.id, row]));
	return {
		all,
		find: (id: number) => byId.get(id),
		get(id: number) {
			const row = byId.get(id);
			if (!row) throw new Error(`no ${name} has the id ${id}`);
			return row;
		},
	};
}

export const heroes = table("hero", heroRows);
export const items = table("item", itemRows as ItemRow[]);
export const skills = table("skill", skillRows as SkillRow[]);
export const buffs = table("buff", buffRows);
export const scenes = table("scene", sceneRows);
export const systems = table("system", systemRows);
export const stages = table("stage", story.stages);
export const offers = table("offer", operations.offers);
