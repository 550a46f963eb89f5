// The prices of draws, and the checks and questions before the player pays. `which` is 0 for one draw and 1 for ten.
import { ItemId } from "../../configs/ItemId";
import { SCROLL_PRICE } from "../../configs/sharedNumbers";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import type { ItemData } from "../../net/NetData";
import { BagData, type Price } from "../bag/BagData";
import { AlertManege } from "../Tips/AlertManege";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { DrawCardData } from "./DrawCardData";
import { DrawConstant } from "./DrawConstant";

export type Which = 0 | 1;

const TOP_UP = "是否消耗<color=#3f827b>{1}钻石</color>补齐<color=#3f827b>{2}</color>个高级卷轴进行召唤";
export const HEROES_OF = [1, 10];
export const FATE_PRICE = { id: ItemId.fateScroll, cnt: 1 };
const { CALL_GJ, CALL_YQ, CALL_XZ } = DrawConstant;

export const isFree = (type: number, which: Which = 0) =>
	which === 0 && (DrawCardData.getDrawCardNetByID(type)?.leftFreeCnt ?? 0) > 0;

/** Returns how many scrolls the player lacks for this price. */
const missingScrolls = ({ id, cnt }: Price) => Math.max(0, cnt - BagData.getAmount(id));
const inDiamonds = (scrolls: Price) => ({ id: ItemId.diamonds, cnt: SCROLL_PRICE * missingScrolls(scrolls) });

/** Returns the price for the draw's button, or undefined until the server has sent it. */
export function priceOf(type: number, which: Which): Price | undefined {
	if (type === CALL_XZ) return FATE_PRICE;
	const entry = DrawCardData.getDrawCardNetByID(type);
	const scrolls = entry?.items.at(which);
	if (!entry || !scrolls) return undefined;
	if (isFree(type, which)) return { id: scrolls.id, cnt: 0 };
	// Friendship draws cost friendship points, whatever item the server sends.
	if (type === CALL_YQ) return { id: ItemId.hearts, cnt: scrolls.cnt, icon: scrolls.icon };
	if (type !== CALL_GJ || missingScrolls(scrolls) === 0) return scrolls;
	const credit = which === 0 ? 0 : SCROLL_PRICE * BagData.getAmount(scrolls.id);
	return { id: ItemId.diamonds, cnt: entry.zuanshi[which], credit };
}

function refusal(type: number, name: string) {
	if (type === CALL_XZ) return LangManager.getLang("天命召唤卷不足");
	if (type === CALL_GJ) return LangManager.getLang("钻石不足");
	if (type === CALL_YQ) return LangManager.getLang("友情点不足");
	return LangManager.getLangArg("{1}道具不足", [LangManager.getLang(name)]);
}

function refuse(reason: string, scrolls?: ItemData) {
	CenterBroadcast.show(reason);
	if (scrolls) PanelManager.openTujingPanel(scrolls);
}

/**
 * Returns whether the player can pay. If he has too little, also shows a message and where to get the item that the
 * draw costs.
 */
export function canPay(type: number, which: Which) {
	const price = priceOf(type, which);
	if (!price) return false;
	if (!BagData.lacking([price])) return true;
	const scroll = type === CALL_XZ ? DrawCardData.qiyuan : DrawCardData.getDrawCardNetByID(type)?.items[0];
	refuse(refusal(type, scroll?.name ?? ""), scroll);
	return false;
}

/**
 * Calls `draw` at once if the player has enough scrolls. Otherwise, asks whether he wants to pay diamonds for the
 * missing ones, and calls `draw` or `decline`.
 */
export function topUp(scrolls: ItemData, draw: () => void, decline = () => {}) {
	const { cnt } = inDiamonds(scrolls);
	if (cnt === 0) return draw();
	AlertManege.showAlert(LangManager.getLangArg(TOP_UP, [cnt, scrolls.cnt]), (answer) =>
		answer === AlertManege.COMFIRM ? draw() : decline(),
	);
}

/**
 * Like `topUp`, for an event's draw. If the player has too few diamonds for the missing scrolls, it shows a message and
 * doesn't call `draw`.
 */
export function payScrolls(scrolls: ItemData, draw: () => void) {
	if (BagData.lacking([inDiamonds(scrolls)])) refuse(refusal(CALL_GJ, ""), scrolls);
	else topUp(scrolls, draw);
}
