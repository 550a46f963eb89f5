import { Button, Component, type EditBox, Input, type Node } from "#engine";

type Shows<Item> = Component & { show: (item: Item) => unknown };

/** Fills a row from its item: a function, or the class of the row's own component, which has `show(item)`. */
export type Draw<Item> = ((row: Node, item: Item, index: number) => unknown) | (new () => Shows<Item>);

const isComponent = <Item>(draw: Draw<Item>): draw is new () => Shows<Item> => draw.prototype instanceof Component;

export function drawRow<Item>(draw: Draw<Item>, row: Node, item: Item, index: number) {
	if (!isComponent(draw)) return void draw(row, item, index);
	const view = row.getComponent(draw);
	if (!view) throw new Error(`the row "${row.name}" has no ${draw.name}`);
	view.show(item);
}

const nodeOf = (place: Node | Component) => (place instanceof Component ? place.node : place);

/** Fills rows that the prefab already has. Those without an item are hidden; items beyond the last row are left out. */
export function fillPlaces<Place extends Node | Component, Item>(
	places: readonly Place[],
	items: readonly Item[],
	draw: (place: Place, item: Item, at: number) => unknown,
) {
	for (const [at, place] of places.entries()) {
		const node = nodeOf(place);
		node.active = at < items.length;
		if (node.active) draw(place, items[at], at);
	}
}

/** Sets what a tap on the node does. Replaces the previous function, because a row may show another item now. */
export function onClick(node: Node, act: () => void) {
	node.getOrAddComponent(Button);
	node.off("click");
	node.on("click", () => act());
}

/** Makes the return key act like a tap on the button. */
export function onReturn(input: EditBox, button: Node) {
	input.node.off("editing-return");
	input.node.on("editing-return", () => Input.tap(button));
}

/** Returns a map from the old index of each key to its new one. Keys that are gone are left out. */
export function newPlaces(before: readonly unknown[], after: readonly unknown[]) {
	const free = new Map<unknown, number[]>();
	for (const [index, key] of after.entries()) if (!free.get(key)?.push(index)) free.set(key, [index]);
	const places = new Map<number, number>();
	for (const [from, key] of before.entries()) {
		const to = free.get(key)?.shift();
		if (to !== undefined) places.set(from, to);
	}
	return places;
}

/**
 * Returns the median of the shifts by absolute value, so that a single row that has moved far hardly changes the
 * result.
 */
export function commonShift(shifts: number[]) {
	return [...shifts].sort((a, b) => Math.abs(a) - Math.abs(b))[Math.floor((shifts.length - 1) / 2)] ?? 0;
}
