import { Label, Node, View, type Watchable } from "#engine";
import { List } from "../../comCom/List";
import { type Draw, drawRow } from "../../comCom/rows";
import { TipsPanel } from "./TipsPanel";

/** In pixels: the smallest height of the list, so that the picture for an empty list fits. */
const MIN_ROOM = 200;

/**
 * A pop-up with a list, such as a log, a ranking or rewards. Its prefab needs the nodes `title`, `list` and `pinned`:
 * `ListWindow` in `ui/kit/lists.ts` has them.
 */
export abstract class ListPanel<Row> extends TipsPanel {
	override view = View({ title: Label, list: List, pinned: Node });
	protected abstract readonly draw: Draw<Row>;
	/**
	 * The signal that the rows have changed, such as a store's `changed`. Undefined if the rows are set before the
	 * panel opens.
	 */
	protected readonly changed?: Watchable;
	/** Whether the window is smaller if it has only a few rows. Ignored if the list is `varied`. */
	protected readonly fitsRows: boolean = true;
	#tallest = 0;
	#hasRows = false;

	/** Returns the rows, or undefined while they are loading. An empty array shows the hint that there are none. */
	protected abstract rows(): readonly Row[] | undefined;
	/**
	 * Returns a key that identifies the row, even if the server sends it again as a new object. With such keys, a
	 * scrolled list stays at the same rows when others are added.
	 */
	protected keyOf?(row: Row): unknown;
	/** Returns a row that stays visible below the list, such as the player's own in a ranking. Undefined shows none. */
	protected ownRow?(): Row | undefined;
	/** Sends the request for the rows. Called at every opening. */
	protected request?(): void;

	override onShow() {
		super.onShow();
		this.#tallest ||= this.ui.height;
		this.#hasRows = false;
		this.ui.setBox({ height: this.#tallest });
		this.request?.();
		if (this.changed) this.watch(this.changed, () => this.redraw());
		else this.redraw();
		this.com.list.scrollTo(0);
	}

	protected redraw() {
		const { list, pinned } = this.com;
		const row = this.ownRow?.();
		pinned.active = row !== undefined;
		if (row !== undefined && list.tmpPrefab)
			drawRow(this.draw, pinned.children[0] ?? pinned.addChild(list.tmpPrefab.instantiate()), row, -1);
		const rows = this.rows();
		list.setRows(rows, this.draw, this.keyOf);
		if (rows && this.fitsRows && !list.varied) this.#fit();
	}

	/**
	 * Fits the window's height to its rows. After the first rows it can only grow, because it must not shrink under the
	 * player's finger.
	 */
	#fit() {
		const { ui, com } = this;
		ui.updateLayout();
		const room = com.list.node.height;
		const needed = ui.height - room + Math.max(com.list.content.height, MIN_ROOM);
		const height = Math.min(needed, this.#tallest);
		if (!this.#hasRows || height > ui.height) ui.setBox({ height });
		this.#hasRows = true;
	}
}
