import {
	assign,
	callHandler,
	clamp,
	clone,
	FrameBudget,
	Mask,
	Node,
	optional,
	Prefab,
	ScrollView,
	View,
} from "#engine";
import { NodeEffectComp } from "../core/comps/NodeEffectComp";
import { EffectWhen } from "../core/comps/NodeEffectConfig";
import { Tap } from "../core/Tap";
import { TouchHistory } from "../core/TouchHistory";
import { commonShift, type Draw, drawRow, newPlaces } from "./rows";

/** `_listId` is the index of the item that the row shows. */
export type ListRow<Row extends Node = Node> = Row & { _listId: number };

export const TemplateType = { NODE: 1, PREFAB: 2 } as const;

/** In pixels. Rows this far outside the view are drawn, too, because their texts take a moment to fade in. */
const OVERSCAN = 40;
const SAMPLE_ITEMS = 24;
/** In seconds. If `feed` is true, the list scrolls to new items in this time. */
const GLIDE = 0.2;
const newRows = new FrameBudget(10);

/**
 * A list that only creates nodes for the items in view, and reuses them when the player scrolls. Rows are created from
 * `tmpClass`, or else from `tmpPrefab`, or else from the first child of `content`. In a vertical list, a row whose
 * `box` has no width fills its column. If `setRows` needs many new rows, they may be created over several frames.
 */
export class List extends View({ scrollView: ScrollView, tmpPrefab: optional(Prefab) }) {
	tmpClass?: new () => Node;
	/** With `TemplateType.NODE`, `tmpPrefab` is ignored. */
	templateType?: (typeof TemplateType)[keyof typeof TemplateType];
	/**
	 * Called with (row, index) to fill a row. Either a function or the name of one, which `callHandler` finds on the
	 * list's node, on the nodes above it and in their components.
	 */
	render: string | ((row: never, index: number) => void) = "";
	/** For a vertical list: the number of columns. 0 means as many as fit, or one if the rows have no width. */
	columns = 0;
	gap = 8;
	pad = 8;
	/**
	 * If set, the list becomes as long as its items, but no longer than this number of lines. The player scrolls to the
	 * others. `pad` is then outside of the list's node.
	 */
	maxLines = 0;
	cellScale = 1;
	/** Whether each row is as high as its content. Only works in lists with one column. */
	varied = false;
	/**
	 * Whether items are only added at the end, as in a chat. The list then stays scrolled to the end unless the player
	 * has scrolled back.
	 */
	feed = false;
	/** While true, setting `numItems` scrolls to `firstpos`, in pixels from the start. */
	first_pos_flag = false;
	firstpos = 0;
	/** Set it to true to replace all row nodes when `numItems` is next set or `setRows` is next called. */
	needReinit = false;

	readonly #rows = new Map<number, Node>();
	#spare: Node[] = [];
	#template?: Node;
	#madeFrom?: unknown;
	#count?: number;
	#isSample = false;
	#lacksRows = false;
	/** The entrance effect of the rows, until it has started for all of them. */
	#entrance?: NodeEffectComp | null;
	#cell = { along: 0, across: 0, fills: false };
	#lanes = 1;
	#lengths: number[] = [];
	/** The offset in pixels at which each line of items begins. The last value is where another line would begin. */
	#starts: number[] = [];
	#drawn = { offset: 0, width: 0, height: 0, atEnd: true };
	#keys: unknown[] = [];
	#items: unknown[] = [];

	get content() {
		return this.scrollView.content;
	}

	/** Whether the list rests near its end, or is being scrolled there by code or the mouse wheel. */
	get isAtEnd() {
		return this.#drawn.atEnd && this.scrollView.goal !== undefined;
	}

	/**
	 * The number of items. Undefined until the list has been filled. Setting it redraws the visible rows, even if the
	 * number stays the same.
	 */
	get numItems(): number | undefined {
		return this.#count;
	}
	set numItems(count: number) {
		this.#count = count;
		this.#isSample = false;
		this.#rebuild(this.first_pos_flag ? this.firstpos : undefined);
		this.#showEmpty(count === 0);
	}

	/**
	 * Shows the items. If `items` is undefined, the list is empty, and its hint for an empty list is hidden, too. If
	 * the list is scrolled, its scroll position follows the visible items when others are added or removed. `keyOf`
	 * returns what identifies an item. It is needed if the server sends the same item as a new object. Without `draw`,
	 * the function that `render` names is called with (row, index, item).
	 */
	setRows<Item>(items: readonly Item[] | undefined, draw?: Draw<NoInfer<Item>>, keyOf?: (item: Item) => unknown) {
		// Keep a copy, because a store may change its array before the next redraw.
		const shown = [...(items ?? [])];
		this.#items = shown;
		if (draw) this.render = (row, index) => drawRow(draw, row, shown[index], index);
		this.#count = shown.length;
		this.#isSample = false;
		this.onLoad();
		if (shown.length > 0 && !this.#source) throw new Error(`the list "${this.node.name}" has no cell`);
		this.#follow(keyOf ? shown.map(keyOf) : shown);
		this.#rebuild(undefined, !this.feed);
		this.#showEmpty(items?.length === 0);
	}

	/** Returns the row that shows the item at this index, if there is one. */
	rowAt(index: number) {
		return this.#rows.get(index);
	}

	updateAll() {
		this.#fill(true);
	}

	/**
	 * Scrolls until the item is at the start of the view, or as near as the end of the list allows. `offset` is added
	 * to that scroll position, in pixels.
	 */
	scrollTo(index: number, seconds = 0, offset = 0, _overStress = false) {
		const line = () => clamp(Math.floor(index / this.#lanes), 0, this.#starts.length - 1);
		const goal = () => (this.#starts[line()] ?? 0) - this.pad + offset;
		if (seconds > 0) return this.scrollView.scrollToOffset(goal, seconds);
		// Repeat the scrolling for rows of different height: they are measured when they become visible, which can move
		// the item.
		for (let round = this.varied ? 3 : 1; round > 0; round--) {
			this.scrollView.scrollToOffset(goal);
			this.#fill();
		}
	}

	override onLoad() {
		if (!this.content.box?.frozen) {
			this.#template = this.content.children[0];
			this.content.removeAllChildren();
			this.content.setBox({ frozen: true });
		}
		const source = this.#source;
		if (source === this.#madeFrom && !this.needReinit) return;
		this.#madeFrom = source;
		this.needReinit = false;
		this.#dropRows();
		const row = this.#makeRow();
		if (!row) return;
		const { horizontal } = this.scrollView;
		const [along, across] = horizontal ? (["width", "height"] as const) : (["height", "width"] as const);
		const fills = !!row.box && row.box[across] === undefined;
		this.#cell = { along: row[along] * row.scaleY, across: row[across] * row.scaleY, fills };
		this.#spare.push(row);
	}

	override onEnable() {
		if (this.#rows.size === 0) this.#entrance = this.content.getComponent(NodeEffectComp);
		this.node.updateLayout();
		if (this.#resized) this.#rebuild();
	}

	override start() {
		if (!Prefab.showsSamples || this.#count !== undefined) return;
		this.#count = SAMPLE_ITEMS;
		this.#isSample = true;
		this.#rebuild();
	}

	override update() {
		const { offset, goal } = this.scrollView;
		if (this.#resized) this.#rebuild();
		else if (offset !== this.#drawn.offset) this.#fill();
		else if (this.#lacksRows && this.feed && this.isAtEnd && goal === offset) this.scrollTo(Infinity);
		else if (this.#lacksRows) this.#fill();
	}

	override onDestroy() {
		this.#dropRows();
		this.#template?.destroy();
	}

	get #source() {
		const prefab = this.templateType === TemplateType.NODE ? undefined : this.tmpPrefab;
		return this.tmpClass ?? prefab ?? this.#template;
	}

	get #resized() {
		const { view } = this.scrollView;
		return this.#count !== undefined && (view.width !== this.#drawn.width || view.height !== this.#drawn.height);
	}

	get #breadth() {
		const { view, horizontal } = this.scrollView;
		return (horizontal ? view.height : view.width) - 2 * this.pad;
	}

	#showEmpty(isEmpty: boolean) {
		const empty = this.node.getChildByName("empty");
		if (empty) empty.active = isEmpty;
	}

	/**
	 * Adapts the scroll position and the measured heights to the new items. If `feed` is true, the existing rows also
	 * move along with their items.
	 */
	#follow(keys: unknown[]) {
		const places = newPlaces(this.#keys, keys);
		const starts = this.#starts;
		const lengths = this.#lengths;
		const rows = [...this.#rows];
		const [first, end] = this.#inSight(this.#keys.length);
		// Mark rows that will show another item as changed. Otherwise, a player who taps quickly could hit an item that
		// he hasn't seen yet.
		if (!this.feed && places.size > 0)
			for (const [index, row] of rows) if (this.#keys[index] !== keys[index]) TouchHistory.contentChanged(row);
		this.#keys = keys;
		this.#lengths = [];
		for (const [from, to] of places) this.#lengths[to] = lengths[from];
		this.#measure();

		const lineOf = (index: number) => Math.floor(index / this.#lanes);
		const shifts = [...places]
			.filter(([from]) => from >= first && from < end)
			.map(([from, to]) => this.#starts[lineOf(to)] - starts[lineOf(from)]);
		// Don't move a list that isn't scrolled, so that new items at its start are visible.
		if (this.scrollView.offset > 0) this.scrollView.offset = Math.max(0, this.scrollView.offset + commonShift(shifts));
		if (!this.feed) return;
		if (places.size === 0) this.#drawn.atEnd = true;
		this.#rows.clear();
		for (const [from, row] of rows) {
			const to = places.get(from);
			if (to === undefined) this.#recycle(row);
			else this.#rows.set(to, Object.assign(row, { _listId: to }));
		}
		for (const [index, row] of this.#rows) this.#place(row, index);
	}

	#recycle(row: Node) {
		row.removeFromParent();
		this.#spare.push(row);
	}

	#dropRows() {
		for (const row of [...this.#rows.values(), ...this.#spare]) row.destroy();
		this.#rows.clear();
		this.#spare = [];
		this.#lengths = [];
	}

	#makeRow() {
		const source = this.#source;
		if (!source) return;
		const row = source instanceof Prefab ? source.instantiate() : source instanceof Node ? clone(source) : new source();
		row.active = true;
		row.scale *= this.cellScale;
		if (this.varied) row.setBox({ hug: true });
		row.updateLayout();
		return row;
	}

	#rebuild(offset?: number, again = true) {
		this.onLoad();
		this.node.updateLayout();
		const drawsAll = again || this.#resized;
		const toEnd = this.feed && this.isAtEnd && offset === undefined;
		const { scrollView } = this;
		const { across, fills } = this.#cell;
		const fitting = fills || scrollView.horizontal ? 1 : Math.floor((this.#breadth + this.gap) / (across + this.gap));
		this.#lanes = this.columns || Math.max(1, fitting);
		this.#measure();
		if (this.maxLines > 0) this.#fitLines();
		assign(this.#drawn, { width: scrollView.view.width, height: scrollView.view.height });
		const glides = toEnd && !drawsAll && this.#rows.size > 0;
		if (glides) this.scrollTo(Infinity, GLIDE);
		else if (toEnd || offset !== undefined) scrollView.scrollToOffset(offset ?? Infinity);
		else if (scrollView.offset > scrollView.maxOffset) scrollView.offset = scrollView.maxOffset;
		this.#fill(drawsAll);
		if (toEnd && !glides) this.scrollTo(Infinity);
	}

	/**
	 * Makes the list as long as `maxLines` says. If all lines fit, the mask is disabled, so that it doesn't cut off
	 * shadows and badges.
	 */
	#fitLines() {
		const { scrollView, gap } = this;
		const lines = Math.min(this.maxLines, this.#starts.length - 1);
		const length = Math.max(0, this.#starts[lines] - this.pad - gap);
		this.node.setBox({ [scrollView.horizontal ? "width" : "height"]: length });
		this.node.updateLayout();
		scrollView.view.getOrAddComponent(Mask).enabled = scrollView.maxOffset > 0;
	}

	#measure() {
		const lines = Math.ceil((this.#count ?? 0) / this.#lanes);
		this.#starts = [this.pad];
		for (let i = 0; i < lines; i++)
			this.#starts.push(this.#starts[i] + (this.#lengths[i] ?? this.#cell.along) + this.gap);
		const length = lines > 0 ? this.#starts[lines] - this.gap + this.pad : 0;
		this.content[this.scrollView.horizontal ? "width" : "height"] = length;
	}

	/** Returns which items need a row: the index of the first, and the index after the last. */
	#inSight(count = this.#count ?? 0) {
		const { offset, room } = this.scrollView;
		const starts = this.#starts;
		let first = 0;
		while (starts[first + 1] <= offset - OVERSCAN) first++;
		let end = first;
		while (room > 0 && starts[end] < offset + room + OVERSCAN) end++;
		return [first * this.#lanes, Math.min(count, end * this.#lanes)];
	}

	/**
	 * Creates and fills the missing rows of the visible items. With `again`, it refills the existing ones, too. While
	 * the list scrolls, rows that have left the view stay in the scene until they are reused, so that they needn't be
	 * enabled again.
	 */
	#fill(again = false) {
		if (!this.#source) return;
		const [first, end] = this.#inSight();
		for (const [index, row] of this.#rows) if (row.destroyed) this.#rows.delete(index);
		const idle = [...this.#rows.keys()].filter((index) => index < first || index >= end);
		// Only create rows in a later frame if the list has its own copy of the items. The data in a store may have
		// changed by then.
		const mayWait = this.#items.length === this.#count;
		let moved = false;
		const put = (row: Node, index: number) => {
			this.#rows.set(index, row);
			moved = this.#draw(row, index) || moved;
		};
		this.#lacksRows = false;
		for (let step = 0; step < end - first; step++) {
			// If `feed` is true, create the last rows first, because this frame may not have enough time for all.
			const index = this.feed ? end - 1 - step : first + step;
			if (!again && this.#rows.has(index)) continue;
			const row = this.#rows.get(index) ?? this.#take(idle.pop()) ?? this.#spare.pop();
			if (row) put(row, index);
			else if (mayWait && !newRows.hasTime) this.#lacksRows = true;
			else newRows.run(() => put(this.#makeRow() as Node, index));
		}
		for (const index of again ? idle : []) this.#recycle(this.#take(index) as Node);
		const { offset, goal = offset, maxOffset } = this.scrollView;
		assign(this.#drawn, { offset, atEnd: goal >= maxOffset - OVERSCAN });
		if (this.#entrance && this.#rows.size > 0) {
			// Start the effect again with each frame's new rows, until all rows exist.
			this.#entrance.play(EffectWhen.enter);
			if (!this.#lacksRows) this.#entrance = undefined;
		}
		if (!moved) return;
		for (const [index, row] of this.#rows) this.#place(row, index);
		this.#fill();
	}

	#take(index = -1) {
		const row = this.#rows.get(index);
		if (row) Tap.unlock(row);
		this.#rows.delete(index);
		return row;
	}

	/** Fills a row and places it. Returns true if the other rows must move, because its size isn't the expected one. */
	#draw(row: Node, index: number) {
		const { scrollView } = this;
		const [along, across] = scrollView.horizontal ? (["width", "height"] as const) : (["height", "width"] as const);
		Object.assign(row, { _listId: index, parent: this.content });
		if (this.#cell.fills) row[across] = ((this.#breadth + this.gap) / this.#lanes - this.gap) / this.cellScale;
		if (row.box && !this.varied) for (const side of [along, across]) row[side] = row.box[side] ?? row[side];
		this.#place(row, index);
		if (typeof this.render === "function") this.render(row as never, index);
		else if (this.render && !this.#isSample)
			callHandler(this.node, this.render, row, index, ...this.#items.slice(index, index + 1));
		if (!this.varied) return false;

		row.updateLayout();
		const growth = row[along] - (this.#lengths[index] ?? this.#cell.along);
		if (growth === 0) return false;
		this.#lengths[index] = row[along];
		if (this.#starts[index] < scrollView.offset) scrollView.offset += growth;
		this.#measure();
		return true;
	}

	#place(row: Node, index: number) {
		const line = Math.floor(index / this.#lanes);
		const along = this.#starts[line] + (this.#lengths[line] ?? this.#cell.along) / 2;
		const lane = (this.#breadth + this.gap) / this.#lanes;
		const across = this.pad + lane * ((index % this.#lanes) + 0.5) - this.gap / 2;
		const [x, y] = this.scrollView.horizontal ? [along, across] : [across, along];
		const { anchorX, anchorY, width, height, scaleY: scale } = row;
		row.setPosition(x + (anchorX - 0.5) * width * scale, (anchorY - 0.5) * height * scale - y);
	}
}
