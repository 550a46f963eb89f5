import { assign, clamp, Mask, ScrollView, View } from "#engine";
import { CELL_SIZE, type Cell } from "../grid/Cell";

/** A row of cells. It only scrolls and uses a mask if the cells don't fit. */
export abstract class CellRow<Shown, Kind extends Cell> extends View({ scroll: ScrollView }) {
	size = CELL_SIZE;
	/**
	 * In pixels: the smallest size of a cell. If the cells don't fit at this size, the row scrolls. By default, cells
	 * don't shrink.
	 */
	least?: number;
	gap = 0;
	centred = false;
	/** Whether the cells are aligned to the end of the row. */
	atEnd = false;
	#count = 0;
	#side = 0;

	protected abstract makeCell(): Kind;
	protected abstract fill(cell: Kind, record: Shown, index: number): void;

	get cells() {
		return this.scroll.content.children.slice(0, this.#count) as Kind[];
	}

	/** Cells are reused, so whatever `dress` sets for one record, it must set for all. */
	show<Record extends Shown>(records: readonly Record[], dress?: (cell: Kind, record: Record, index: number) => void) {
		const { content } = this.scroll;
		if (records.length !== this.#count) this.scroll.offset = 0;
		this.#count = records.length;
		this.#side ||= this.size;
		while (content.children.length < records.length)
			content.addChild(Object.assign(this.makeCell(), { scale: this.#side / CELL_SIZE }));
		for (const [i, cell] of content.children.entries()) cell.active = i < records.length;
		for (const [i, cell] of this.cells.entries()) {
			this.fill(cell, records[i], i);
			dress?.(cell, records[i], i);
		}
		this.onResize();
	}

	override onEnable() {
		this.onResize();
	}

	override onResize() {
		const { scroll } = this;
		// The node may be resized before the prefab has set `scroll`.
		if (!scroll) return;
		this.#fit();
		const spare = this.node.width - (this.#count * (this.#side + this.gap) - this.gap);
		const scrolls = spare < -1;
		scroll.enabled = scroll.view.getOrAddComponent(Mask).enabled = scrolls;
		this.node.get("scrollbar").active = scrolls;
		if (!scrolls) scroll.offset = this.atEnd ? -spare : this.centred ? -spare / 2 : 0;
		else if (scroll.offset < 0) scroll.offset = 0;
	}

	#fit() {
		const { size, least = size, gap, node } = this;
		const fitting = Math.floor((node.width + gap) / Math.max(1, this.#count) - gap);
		const side = node.width > 0 ? clamp(fitting, least, size) : size;
		if (side === this.#side) return;
		this.#side = side;
		// Remove the cells and add them again, because the layout reads a cell's scale only when the cell joins the
		// row.
		for (const cell of [...this.scroll.content.children]) {
			cell.removeFromParent();
			this.scroll.content.addChild(assign(cell, { scale: side / CELL_SIZE }));
		}
	}
}
