import type { BattleBody } from "../../../net/NetData";

export type Camp = "own" | "enemy";
const RANGED = 2;
const CENTRE_LINE = 256;
const ROW_GAP = 66;
const MIDDLE_ROW = 2;

/** The [row, column] of each unit, for groups of one to five units. */
// biome-ignore format: a table
const SLOTS = [
	[[2, 0]],
	[[1, 0], [3, 0]],
	[[1, 0], [3, 0], [2, 1]],
	[[1, 0], [3, 0], [0, 1], [4, 1]],
	[[2, 0], [0, 0], [4, 0], [1, 1], [3, 1]],
];

/**
 * In pixels: the x coordinates and attack ranges of the groups. Each pair is the value for the first column, and what
 * each further column adds.
 */
// biome-ignore format: a table
const PLACEMENT = {
	own: { melee: { x: [-150, -120], range: [200, 120] }, ranged: { x: [-400, -110], range: [440, 110] } },
	enemy: { melee: { x: [150, 120], range: [200, 120] }, ranged: { x: [300, 110], range: [400, 110] } },
};

export interface Slot {
	body: BattleBody;
	camp: Camp;
	isShooter: boolean;
	row: number;
	x: number;
	y: number;
	attackRange: number;
}

/** Returns the place of each unit. Melee and ranged units form separate groups of at most five. */
export function slotsOf(bodies: readonly BattleBody[], camp: Camp, posOffset = 0): Slot[] {
	return bodies.map((body, at) => {
		const isShooter = body.atkType === RANGED;
		const ofItsKind = (some: readonly BattleBody[]) =>
			some.filter(({ atkType }) => (atkType === RANGED) === isShooter).length;
		const [row, column] = SLOTS[ofItsKind(bodies) - 1][ofItsKind(bodies.slice(0, at))];
		const { x, range } = PLACEMENT[camp][isShooter ? "ranged" : "melee"];
		return {
			body,
			camp,
			isShooter,
			row,
			x: posOffset + x[0] + column * x[1],
			y: CENTRE_LINE - ROW_GAP * (row - MIDDLE_ROW),
			attackRange: range[0] + column * range[1],
		};
	});
}
