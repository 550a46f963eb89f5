import { REINFORCEMENT_CELL } from "../../configs/sharedNumbers";
import { CombatPosNet, type HeroSimple } from "../../net/NetData";
import { battleOrder } from "../HeroListPanel/HeroOrderRules";

export const CELLS = [1, 2, 3, 4, 5, 6, 7, 8, 9, REINFORCEMENT_CELL];

const BACK_ROW = [7, 8, 9];
const JOB_CELLS: Record<number, number[] | undefined> = { 1: [1, 2, 3], 2: [4, 5, 6], 3: BACK_ROW, 4: BACK_ROW };
const NO_RESONANCE = "共鸣英雄不能上阵援军";

export interface Piece {
	hero: HeroSimple;
	/** The uuid of the player who has lent the hero. Undefined for the player's own heroes. */
	lender?: string;
}

export const hasFallen = ({ hp, hpMax }: HeroSimple) => hpMax > 0 && hp <= 0;

export const hasId = (heroes: readonly { id: number }[], { id }: { id: number }) =>
	heroes.some((hero) => hero.id === id);

/**
 * Which hero is in which cell. If the rules forbid a change, `place` and `swap` don't make it, and return the reason.
 */
export class LineUp {
	readonly pieces = new Map<number, Piece>();

	/** The cells that heroes can be placed in. If the reinforcement's cell is unlocked, it is the last one. */
	constructor(public cells: readonly number[] = []) {}

	get heroes() {
		return [...this.pieces.values()].map(({ hero }) => hero);
	}

	/** All heroes except for the reinforcement. */
	get fighters() {
		return this.#onGrid.map(({ hero }) => hero);
	}

	get reinforcement() {
		return this.pieces.get(REINFORCEMENT_CELL)?.hero;
	}

	get hired() {
		for (const [cell, { lender }] of this.pieces) if (lender !== undefined) return { cell, lender };
		return undefined;
	}

	get firstFree() {
		return this.cells.find((cell) => !this.pieces.has(cell));
	}

	cellOf({ uuid }: HeroSimple) {
		return this.cells.find((cell) => this.pieces.get(cell)?.hero.uuid === uuid);
	}

	withoutReinforcement() {
		const grid = new LineUp(this.cells.filter((cell) => cell !== REINFORCEMENT_CELL));
		for (const [cell, piece] of this.pieces) grid.put(cell, piece);
		return grid;
	}

	/**
	 * Places a hero of a saved line-up. Does nothing if the cell is locked or taken, or if the hero is already placed.
	 */
	put(cell: number, piece: Piece) {
		if (this.cells.includes(cell) && !this.pieces.has(cell) && !this.cellOf(piece.hero)) this.pieces.set(cell, piece);
	}

	refusal({ hero, lender }: Piece) {
		if (lender !== undefined && this.hired) return "同时只能上阵一个雇佣英雄";
		if (hasFallen(hero)) return "该英雄已阵亡";
		if (!this.firstFree) return "上阵人数已满";
		if (hasId(this.heroes, hero)) return "不能上阵相同的英雄";
		if (hero.isGongMing && this.firstFree === REINFORCEMENT_CELL) return NO_RESONANCE;
	}

	/** Places the hero in the row of its job if that has room, and otherwise in the first free cell. */
	place(piece: Piece) {
		const refusal = this.refusal(piece);
		const row = JOB_CELLS[piece.hero.job];
		if (refusal || !row) return refusal;
		const cell = [...row, ...this.cells].find((one) => this.cells.includes(one) && !this.pieces.has(one));
		if (cell) this.pieces.set(cell, piece);
	}

	remove(hero: HeroSimple) {
		this.pieces.delete(this.cellOf(hero) ?? 0);
	}

	/**
	 * Moves the hero to the cell `to`. Whoever is there gets the hero's former cell. `bound` are the heroes in the bond
	 * slots, who can't be placed on the grid.
	 */
	swap(hero: HeroSimple, to: number, bound: readonly HeroSimple[]) {
		const from = this.cellOf(hero);
		if (!from || !this.cells.includes(to)) return;
		const moves = [
			[to, this.pieces.get(from)],
			[from, this.pieces.get(to)],
		] as const;
		if (moves.some(([cell, piece]) => cell === REINFORCEMENT_CELL && piece?.hero.isGongMing)) return NO_RESONANCE;
		if (moves.some(([cell, piece]) => cell !== REINFORCEMENT_CELL && piece && hasId(bound, piece.hero)))
			return "羁绊英雄不能作为出战英雄";
		for (const [cell, piece] of moves) {
			if (piece) this.pieces.set(cell, piece);
			else this.pieces.delete(cell);
		}
	}

	/** Fills the grid with the best candidates. The reinforcement stays. */
	auto(candidates: readonly HeroSimple[], bound: readonly HeroSimple[]) {
		const barred = [...bound, ...(this.reinforcement ? [this.reinforcement] : [])];
		const best: HeroSimple[] = [];
		for (const hero of [...candidates].sort(battleOrder))
			if (!hasId(barred, hero) && !hasId(best, hero)) best.push(hero);
		this.#arrange(best.map((hero) => ({ hero })));
	}

	relayout(cells: readonly number[]) {
		this.cells = cells;
		this.#arrange(this.#onGrid.sort((a, b) => battleOrder(a.hero, b.hero)));
	}

	/** Returns the uuid of the hero in each cell, or 0, separated by commas. A hired hero is sent in another message. */
	toSlots() {
		return CELLS.map((cell) => this.#own(cell)?.uuid ?? "0").join(",");
	}

	toPositions() {
		return CELLS.flatMap((pos) => {
			const hero = this.#own(pos);
			return hero ? CombatPosNet.of({ pos, bagIndex: hero.index }) : [];
		});
	}

	get #onGrid() {
		return [...this.pieces].flatMap(([cell, piece]) => (cell === REINFORCEMENT_CELL ? [] : piece));
	}

	#own(cell: number) {
		const piece = this.pieces.get(cell);
		return piece?.lender === undefined ? piece?.hero : undefined;
	}

	/** Places as many of these heroes as fit on the grid, with the guards in front. */
	#arrange(bestFirst: Piece[]) {
		const grid = this.cells.filter((cell) => cell !== REINFORCEMENT_CELL);
		for (const cell of CELLS) if (cell !== REINFORCEMENT_CELL) this.pieces.delete(cell);
		const byJob = bestFirst.slice(0, grid.length).sort((a, b) => a.hero.job - b.hero.job);
		for (const [i, piece] of byJob.entries()) this.pieces.set(grid[i], piece);
	}
}
