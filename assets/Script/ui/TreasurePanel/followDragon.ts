import type { Component, Label } from "#engine";
import { DragonData } from "./DragonData";
import { GuardDragonCom } from "./GuardDragonCom";
import { sparkle } from "./sparkle";

/** Draws a page now and after each change. `draw` returns a level: when it changes, the dragon cheers. */
export function followDragon(page: Component, draw: () => number | undefined, grade: Label) {
	let last: number | undefined;
	page.watch(DragonData.changed, () => {
		const now = draw();
		if (last !== undefined && now !== undefined && now !== last) {
			page.node.getComponentInParents(GuardDragonCom)?.cheer();
			sparkle(grade.node);
		}
		last = now;
	});
}
