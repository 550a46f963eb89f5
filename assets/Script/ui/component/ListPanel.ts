import { Label, Node, View, type Watchable } from "#engine";
import { List } from "../../comCom/List";
import { type Draw, drawRow } from "../../comCom/rows";
import { TipsPanel } from "./TipsPanel";

/** A pop-up that lists rows: a log, a ranking, rewards. Its prefab is a `ListWindow`. */
export abstract class ListPanel<Row> extends TipsPanel {
	override view = View({ title: Label, list: List, pinned: Node });
	protected abstract readonly draw: Draw<Row>;
	/** Unset for rows that are handed over at the opening. */
	protected readonly changed?: Watchable;

	/** Undefined while the answer is on its way: the window then does not claim to be empty. */
	protected abstract rows(): readonly Row[] | undefined;
	/** Pinned below the list. */
	protected ownRow?(): Row | undefined;
	/** Runs at every opening. */
	protected ask?(): void;

	override onShow() {
		super.onShow();
		this.ask?.();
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
		list.setRows(this.rows(), this.draw);
	}
}
