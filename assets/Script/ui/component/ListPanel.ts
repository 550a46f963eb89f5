import { Label, Node, View, type Watchable } from "#engine";
import { List } from "../../comCom/List";
import { type Draw, drawRow } from "../../comCom/rows";
import { TipsPanel } from "./TipsPanel";

/** What an empty list needs for its picture. */
const MIN_ROOM = 200;

/** A pop-up that lists rows: a log, a ranking, rewards. Its prefab is a `ListWindow`. */
export abstract class ListPanel<Row> extends TipsPanel {
	override view = View({ title: Label, list: List, pinned: Node });
	protected abstract readonly draw: Draw<Row>;
	/** Unset for rows that are handed over at the opening. */
	protected readonly changed?: Watchable;
	/** With few rows the window is small. */
	protected readonly fitsRows: boolean = true;
	#tallest = 0;
	#hasRows = false;

	/** Undefined while the answer is on its way: the window then does not claim to be empty. */
	protected abstract rows(): readonly Row[] | undefined;
	/** Tells a row again in the next answer, so that what is read stays in place when others come. */
	protected keyOf?(row: Row): unknown;
	/** Pinned below the list. */
	protected ownRow?(): Row | undefined;
	/** Runs at every opening. */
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

	/** It grows with its rows, but never shrinks under the player's finger. */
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
