import type { Node } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { System } from "../../configs/SystemDefine";
import { MathUtils } from "../../core/MathUtils";
import type { ScriptOwner } from "../../core/Script";
import { Global } from "../../Global";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { fly } from "../component/fly";
import { GridCom } from "../grid/GridCom";
import { itemIcon } from "../grid/GridData";
import { dropItemIcon } from "./field/Skirmish";

const BAG_TAB = 3;
const STREAM = 1200;
const CELL_PICTURE = 64;

/**
 * Shows pictures of the idle income that fly from a node to the player's portrait and the bag button. Some also fly to
 * the bounty button if it is unlocked.
 */
export function flyIncome(owner: ScriptOwner, from: Node) {
	const [bar, hud] = [PanelManager.peek("DaohangPanel")?.com, PanelManager.peek("guajiPanel")];
	if (!bar) return;
	const [experience, ...goods] = dropItemIcon;
	const streams = [
		{ picture: experience, count: 12, to: bar.heroHead.node },
		...goods.map((picture) => ({ picture, count: 8, to: bar.buttonOf(BAG_TAB) })),
	];
	if (hud?.isOpened && RoleSystemDefiine.isOpen(System.bounties, false))
		streams.push({ picture: itemIcon(ItemId.wisdom), count: 12, to: hud.com.right });
	for (const [at, stream] of streams.entries())
		fly(owner, { ...stream, from, scatter: 70 + 25 * at, time: 700, gap: STREAM / stream.count, arc: 90 });
}

/**
 * Plays the animation for claimed items: copies of their pictures fly to the bag button. The window with `cells` may
 * close meanwhile.
 */
export function pickAllToBag(cells: readonly Node[]) {
	const bar = PanelManager.peek("DaohangPanel");
	if (!bar?.isOpened) return;
	MySoundManager.playUISound("gjdl");
	for (const cell of cells)
		for (const { imgIcon } of cell.getComponentsInChildren(GridCom))
			fly(bar, {
				picture: imgIcon.path,
				size: CELL_PICTURE,
				layer: Global.loadingLayer,
				from: cell.toStage(cell.middle),
				to: bar.com.buttonOf(BAG_TAB),
				time: MathUtils.getRamdomInt(800, 1400),
				onArrive: () => bar.com.setTabSpineplay(BAG_TAB),
			});
	PanelManager.peek("guajiMapPanel")?.pickAllToBag();
}
