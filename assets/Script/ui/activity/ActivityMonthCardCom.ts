import { Label, Node, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { MonthCardData } from "../../net/NetData";
import { ServerClock } from "../../utils/ServerClock";
import type { Answer } from "../event/PageData";
import { PayButtonCom } from "../event/PayButtonCom";
import { itemIcon } from "../grid/GridData";
import { goalOf } from "../kit/GoalRules";
import { RewardButtonCom } from "../kit/RewardButtonCom";

const DAY = 86_400;

function drawCard(node: Node, { id, name, day, endTime, state, yuanbao, instantly, buyItem }: MonthCardData) {
	const { isReached, isClaimed } = goalOf(state);
	const left = Math.ceil((endTime - ServerClock.now) / DAY);
	const isHeld = isReached || left > 0;
	const isRunning = day > 0 && left > 0;
	const days = LangManager.getLangArg("{1}天", [isRunning ? left : day]);
	const texts = { cardName: LangManager.getLang(name), daily: `${yuanbao.cnt}`, instantly: `${instantly.cnt}`, days };
	for (const [label, text] of Object.entries(texts)) node.get(label, Label).string = text;
	const shown = {
		days: day > 0,
		forever: day === 0,
		left: isRunning,
		lasts: !isRunning,
		buy: !isHeld,
		reward: isHeld,
	};
	for (const [part, active] of Object.entries(shown)) node.get(part).active = active;
	node.get("buy", PayButtonCom).show(buyItem, isHeld);
	const claim = () => Msg.CG_MONTH_CARD_GET(id);
	node.get("reward", RewardButtonCom).show({ isReached: isHeld, isClaimed }, { claim }, { claim: "领取钻石" });
}

/** The page of the monthly and the lifetime card. While the player has a card, he can claim diamonds each day. */
export class ActivityMonthCardCom extends View({ cards: Node }) {
	show([cards, extraCard, extraItem, extraCount]: Answer<"GC_MONTH_CARD_QUERY">) {
		for (const [i, node] of this.cards.children.entries()) {
			node.active = i < cards.length;
			if (!node.active) continue;
			drawCard(node, cards[i]);
			node.get("extraIcon", Sprite).path = itemIcon(extraItem);
			node.get("extra", Label).string = `${extraCount}`;
			node.get("extra").active = node.get("extraIcon").active = cards[i].id === extraCard;
		}
	}
}
