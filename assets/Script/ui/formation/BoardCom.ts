import { Input, Node, type Owner, type Point, type PointerInput, View } from "#engine";
import { TouchHistory } from "../../core/TouchHistory";
import { MySoundManager } from "../../manager/MySoundManager";
import type { HeroSimple } from "../../net/NetData";
import { BoardFigure } from "./BoardFigure";
import { CELLS, LineUp } from "./LineUp";

const STAGGER = 90;
const TAP = 3;
/** In pixels. After a longer movement, other fingers are ignored until the figure is put down. */
const DRAG_THRESHOLD = 10;
/**
 * In pixels: half the size of the area in which a figure belongs to a cell. The areas are larger than the visible
 * cells, so that there are no gaps between neighbouring cells.
 */
const CATCH = { x: 130, y: 62 };

/** `cell` is undefined if the hero was tapped, or dropped outside the cells. */
type OnDrop = (hero: HeroSimple, cell?: number) => void;

/** Shows a line-up as figures on a board. After `allowDrags`, the player can move them. */
export class BoardCom extends View({ cells: [Node], panelHero: Node }) {
	#lineUp = new LineUp();
	/** By the hero's uuid, without the figures that are jumping off. */
	readonly #figures = new Map<string, BoardFigure>();
	#held?: { figure: BoardFigure; grip: Point };

	/** Animates the changes: new heroes jump in, moved ones hop to their new cell, and removed ones jump off. */
	show(lineUp: LineUp) {
		this.#lineUp = lineUp;
		for (const cell of CELLS) this.#cell(cell).opacity = lineUp.cells.includes(cell) ? 255 : 0;
		for (const [uuid, figure] of this.#figures) {
			if (lineUp.cellOf(figure.hero)) continue;
			if (this.#held?.figure === figure) this.#letGo();
			this.#figures.delete(uuid);
			figure.jumpOff();
		}
		let newcomers = 0;
		for (const [cell, { hero }] of lineUp.pieces) {
			let figure = this.#figures.get(hero.uuid);
			if (!figure) {
				figure = this.panelHero.addChild(new BoardFigure(hero));
				this.#figures.set(hero.uuid, figure);
				figure.jumpIn(this.#placeOf(cell), STAGGER * newcomers++);
			} else if (figure.cell !== cell && figure !== this.#held?.figure) figure.goTo(this.#placeOf(cell));
			figure.cell = cell;
		}
	}

	/**
	 * Lets the player drag the figures while `owner` is visible. `area` must cover every place that the finger can
	 * reach.
	 */
	allowDrags(owner: Pick<Owner, "own">, area: Node, onDrop: OnDrop) {
		const listeners = {
			touchstart: (touch: PointerInput) => this.#pickUp(touch),
			touchmove: (touch: PointerInput) => {
				const { location, startLocation } = touch;
				const distance = Math.hypot(location.x - startLocation.x, location.y - startLocation.y);
				if (this.#held && distance > DRAG_THRESHOLD) Input.takeOver(area);
				this.#carry(touch);
			},
			touchend: (touch: PointerInput) => this.#putDown(touch, onDrop),
			touchcancel: () => this.#putDown(),
		};
		for (const [type, listener] of Object.entries(listeners)) {
			area.on(type, listener);
			owner.own(() => area.off(type, listener));
		}
	}

	override onDisable() {
		this.#letGo();
		this.#figures.clear();
		this.panelHero.destroyAllChildren();
	}

	#cell(cell: number) {
		return this.cells[cell - 1];
	}

	#placeOf(cell: number) {
		return this.panelHero.toLocal(this.#cell(cell).toWorld());
	}

	#cellAt({ x, y }: Point) {
		const away = (cell: number) => {
			const place = this.#placeOf(cell);
			return Math.max(Math.abs(x - place.x) / CATCH.x, Math.abs(y - place.y) / CATCH.y);
		};
		return this.#lineUp.cells.filter((cell) => away(cell) < 1).sort((a, b) => away(a) - away(b))[0] as
			| number
			| undefined;
	}

	#light(lit?: number) {
		for (const cell of CELLS) this.#cell(cell).get("image").opacity = cell === lit ? 255 : 0;
	}

	#letGo() {
		this.#held = undefined;
		this.#light();
	}

	#pickUp({ location }: PointerInput) {
		const at = this.panelHero.fromStage(location);
		const [figure] = [...this.#figures.values()].filter((one) => one.isAt(at)).sort((a, b) => a.y - b.y);
		if (!figure || this.#held) return;
		this.#held = { figure, grip: { x: figure.x - at.x, y: figure.y - at.y } };
		figure.pickUp();
		this.#light(figure.cell);
		MySoundManager.playUISound("click");
	}

	/** Moves the held figure, and returns the cell under its feet. */
	#carry({ location }: PointerInput) {
		if (!this.#held) return;
		const { figure, grip } = this.#held;
		const { x, y } = this.panelHero.fromStage(location);
		const feet = { x: x + grip.x, y: y + grip.y };
		const cell = this.#cellAt(feet);
		figure.carry(feet, !!cell);
		this.#light(cell);
		return cell;
	}

	#putDown(touch?: PointerInput, onDrop?: OnDrop) {
		const figure = this.#held?.figure;
		if (!figure) return;
		if (touch) {
			const { location, startLocation } = touch;
			const isTap = Math.abs(location.x - startLocation.x) < TAP && Math.abs(location.y - startLocation.y) < TAP;
			const cell = isTap ? undefined : this.#carry(touch);
			// Ignore a tap that was aimed at the previous screen, so that it removes nobody.
			const isMeant = !isTap || TouchHistory.readableAt(touch.currentTarget) === undefined;
			if (isMeant && cell !== figure.cell) onDrop?.(figure.hero, cell);
		}
		this.#letGo();
		// Reset the cell, so that `show` moves the figure to its place in the line-up.
		figure.cell = 0;
		this.show(this.#lineUp);
	}
}
