import type { Component, Label } from "#engine";
import { DragonData } from "./DragonData";
import { GuardDragonCom } from "./GuardDragonCom";
import { sparkle } from "./sparkle";

/**
 * Calls `draw` now and whenever `DragonData` changes. `draw` returns a number such as the level: when it changes, the
 * dragon cheers.
 */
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
