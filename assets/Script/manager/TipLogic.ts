/*
 * Listens for `OPEN_TIP` and turns the item or hero that the event carries into grid data, whose
 * class then decides which tip `PanelManager` opens.
 */
import type { HeroSimple, ItemData } from "../net/NetData";
import { DataEquip, DataFuwen } from "../ui/grid/GridData";
import { GridLogic } from "../ui/grid/GridLogic";
import { GameEvent, GameEventManager, type GameEventOf } from "./GameEventManager";
import { PanelManager } from "./PanelManager";

function openTip(event: GameEventOf<ItemData | HeroSimple>) {
	const data = GridLogic.create(event.getUserData());
	// Data of any other class falls through to the item tip.
	if (data instanceof DataEquip) PanelManager.openEquipGridTip(data);
	else if (data instanceof DataFuwen) PanelManager.openfuWenGridTip(data);
	else PanelManager.openItemGridTip(data);
}

/** Opens a tip for each `OPEN_TIP` event, depending on the kind of item. */
export const TipLogic = {
	init: () => GameEventManager.on(GameEvent.OPEN_TIP, openTip),
};
