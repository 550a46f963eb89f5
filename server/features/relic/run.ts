// The state of a run through the relics, and how the slabs of a floor are chosen.
import { Slab } from "../../../assets/Script/configs/RelicDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { adventures, growth, type Pairs } from "../../../catalogue";
import { board } from "../../common/boards";
import { gainOrMail } from "../../common/mail";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { drawDistinct, pickWeighted } from "../../random";
import { summed } from "../../summed";
import { roleState } from "../../world/state";
import type { Lives } from "../battle/lives";
import { demandOpen } from "../town/systems";

export const { relic } = adventures;

/**
 * Above the role level `from`, guards grow more slowly than the role: with each of its levels, they fall behind by
 * `levels`. Otherwise, they would become too strong.
 */
const SLOWER_GROWTH = { from: 130, levels: 0.6 };

export interface Tile {
	kind: number;
	isOpen: boolean;
	/** The slab's guard. Its team consists of the foes on the floor `towerFloor` of the tower. */
	guard?: { towerFloor: number; level: number; lives: Lives };
	/** `answer` is the number of the answer that the player has chosen, from 1. */
	riddles?: { id: number; answer?: number }[];
	soul?: number;
	/** The ids of a trader's wares. */
	wares?: number[];
	/** Whether the die on a dice slab has been picked up. */
	isTaken?: boolean;
}

export interface Ware {
	id: number;
	item: number[];
	price: number[];
	discount: number;
	isSold: boolean;
}

export interface Run {
	ends: number;
	floor: number;
	tiles: Tile[];
	fightsLeft: number;
	lives: Lives;
	/** The uuids of the heroes who don't take part in fights. */
	benched: string[];
	blessings: Pairs;
	kills: number;
	/** How many goals for beaten guards have been paid. */
	goalsPaid: number;
	turned: number;
	wares: Ware[];
	hasNewWares: boolean;
	haul: Pairs;
}

export const relicOf = roleState("relic", () => ({
	run: undefined as Run | undefined,
	bestFloor: 0,
	/** The goods that the last run has brought, until the player has seen them. */
	haul: [] as Pairs,
}));

export function runOf(player: Player) {
	demandOpen(player, System.relic);
	const { run } = relicOf(player.role);
	demand(run, "请先选择探险队伍");
	return run;
}

/** Returns the slab at that index. Refuses if the player hasn't turned it yet, or if it is of another kind. */
export function openTile({ tiles }: Run, index: number, kind: number) {
	const tile: Tile | undefined = tiles[index];
	demand(tile?.isOpen && tile.kind === kind, "这里已经没有东西了");
	return tile;
}

export const openKinds = ({ tiles }: Run) => tiles.map(({ kind, isOpen }) => (isOpen ? kind : undefined));

export const rewardUnder = (kind: number): Pairs => relic.slabs[kind - 1].reward;

export const goalsDue = ({ kills, goalsPaid }: Pick<Run, "kills" | "goalsPaid">) =>
	relic.kills.slice(goalsPaid).filter(({ need }) => need <= kills);

/** Gives what was found, and adds it to the run's haul. */
export function find(player: Player, run: Run, goods: Pairs) {
	gainOrMail(player, goods);
	run.haul = summed([...run.haul, ...goods]);
}

export const relicBoard = board("relic");
/**
 * The points for a floor in the ranking. A turned slab gives one point, so that slabs only decide between players on
 * the same floor.
 */
export const PER_FLOOR = 10_000;

export function record(player: Player, { floor, turned }: Run) {
	const state = relicOf(player.role);
	state.bestFloor = Math.max(state.bestFloor, floor);
	relicBoard(player.world).raise(player.uuid, floor * PER_FLOOR + turned);
}

const between = ([least, most]: number[], random: () => number) => least + Math.floor(random() * (most - least + 1));

export function tileOf({ role, world: { random } }: Player, kind: number): Tile {
	if (kind !== Slab.guard) return { kind, isOpen: false };
	const towerFloor = between([1, adventures.tower.floors], random);
	const lag = Math.floor(Math.max(0, role.level - SLOWER_GROWTH.from) * SLOWER_GROWTH.levels);
	const level = Math.min(role.level + between(relic.above, random) - lag, growth.levels.length);
	return { kind, isOpen: false, guard: { towerFloor, level, lives: {} } };
}

const FINDS = relic.slabs.map(({ weight }, at) => ({ kind: at + 1, weight })).filter(({ kind }) => kind !== Slab.guard);

export function layFloor(player: Player) {
	const { random } = player.world;
	const places = Array.from({ length: relic.grid }, (_, index) => index);
	const [start, ...guards] = drawDistinct(places, random, 1 + between(relic.guards, random));
	return places.map((index): Tile => {
		if (index === start) return { kind: Slab.empty, isOpen: true };
		return tileOf(player, guards.includes(index) ? Slab.guard : pickWeighted(FINDS, (one) => one.weight, random).kind);
	});
}
