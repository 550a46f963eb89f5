import { Label, Node, View, type Watchable } from "#engine";
import { List } from "../../comCom/List";
import { type Draw, drawRow } from "../../comCom/rows";
import { TipsPanel } from "./TipsPanel";

/** The height that the picture of an empty list needs. */
const MIN_ROOM = 200;

/** A pop-up that lists rows: a log, a ranking, rewards. Its prefab is a `ListWindow`. */
export abstract class ListPanel<Row> extends TipsPanel {
	override view = View({ title: Label, list: List, pinned: Node });
	protected abstract readonly draw: Draw<Row>;
	/** The store that contains the rows. Undefined if the rows are set before the panel opens. */
	protected readonly changed?: Watchable;
	/** Whether the window is smaller if it has only a few rows. */
	protected readonly fitsRows: boolean = true;
	#tallest = 0;
	#hasRows = false;

	/** Returns undefined while the answer is pending, so that the list doesn't claim to be empty. */
	protected abstract rows(): readonly Row[] | undefined;
	/**
	 * Returns what identifies the row in the next answer, so that the visible rows stay in place when others are added.
	 */
	protected keyOf?(row: Row): unknown;
	/** Returns the player's own row, which is always visible below the list. */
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

	/** Later rows can only make the window larger: it must not shrink under the player's finger. */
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
