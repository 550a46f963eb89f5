/**
 * What can lie under a slab of the relic board. Except for `key`, each value is the number of a row in `relic.slabs` of
 * `catalogue/adventures.json`, counted from 1.
 */
export const Slab = {
	empty: 1,
	guard: 2,
	box: 3,
	lifePotion: 4,
	deathPotion: 5,
	riddle: 6,
	soul: 7,
	trader: 8,
	dice: 9,
	blessing: 10,
	key: 11,
} as const;

export const Potion = { life: 1, death: 2 } as const;
export const POTION_ITEMS: Record<number, number> = { [Potion.life]: 161, [Potion.death]: 162 };
export const DIE_ITEM = 166;
export const KillState = { open: 0, due: 1, done: 2 } as const;

/** The formation of the team that explores the relics. `cells` are its five places, from front to back. */
export const RELIC_FORMATION = { id: 1, cells: [2, 4, 6, 7, 9] };

const COLUMNS = 6;

/** Returns the number of steps between two slabs, which are numbered from 0, row by row. */
export const stepsBetween = (a: number, b: number) =>
	Math.abs((a % COLUMNS) - (b % COLUMNS)) + Math.abs(Math.floor(a / COLUMNS) - Math.floor(b / COLUMNS));

/**
 * Whether the player can turn this slab: it isn't turned yet, and a turned slab without a living guard is next to it.
 * `open` contains what is under each turned slab.
 */
export const canTurn = (open: readonly (number | undefined)[], index: number) =>
	!open[index] && open.some((kind, other) => kind && kind !== Slab.guard && stepsBetween(index, other) === 1);
