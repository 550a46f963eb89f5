import { assign, Button, Label, Node, Skeleton, Sprite, Timer, View } from "#engine";
import { List } from "../../comCom/List";
import { Queries } from "../../core/Queries";
import type { PendingRequest } from "../../core/RequestTracker";
import { TouchHistory } from "../../core/TouchHistory";
import { MySoundManager } from "../../manager/MySoundManager";
import type { MessageName } from "../../net/wire/protocol";
import type { Price } from "../bag/BagData";
import { PriceCom } from "../bag/PriceCom";
import { spend } from "../bag/spend";
import type { RollLine } from "./RollRules";

export interface Roll {
	/** The server's message that contains the rolled values and the prices. */
	page: MessageName;
	/** The current values. Undefined if nothing is chosen. */
	now?: readonly RollLine[];
	/** New values that haven't been saved yet, if there are any. */
	rolled?: readonly RollLine[];
	/** What a roll costs: up to three prices. */
	price: readonly Price[];
	roll(): PendingRequest | undefined;
	save(): PendingRequest | undefined;
}

/** In milliseconds. Data that arrives later than this after a tap isn't treated as the answer to the tap. */
const ANSWER_TIME = 3000;
const SOUNDS = { rolled: "refresh", now: "ZbUp" } as const;

function drawLine(row: Node, { icon, name, value = "", note = "", trend = 0 }: RollLine) {
	assign(row.get("icon", Sprite), { path: icon ?? "" }).node.active = !!icon;
	row.get("caption", Label).string = name;
	row.get("value", Label).string = value;
	assign(row.get("note", Label), { string: note }).node.active = note !== "";
	row.get("up").active = trend > 0;
	row.get("down").active = trend < 0;
}

/** Shows current values beside newly rolled ones, with buttons to roll again and to save the new ones. */
export class RollCom extends View({ now: Node, rolled: Node, prices: [PriceCom], btnRoll: Button, btnSave: Button }) {
	/** The request for the price. While it is pending, the player can't pay. Not needed if the price is known already. */
	priceRequest?: PendingRequest;
	#shown?: Roll;
	#awaited?: { side: keyof typeof SOUNDS; until: number };
	#request?: PendingRequest;

	show(shown: Roll) {
		this.#shown = shown;
		this.now.get("lines", List).setRows(shown.now ?? [], drawLine);
		this.rolled.get("lines", List).setRows(shown.rolled ?? [], drawLine);
		for (const [i, label] of this.prices.entries()) {
			label.price = shown.price.at(i);
			label.node.active = !!label.price;
		}
		// Treat the button as a new one if the price changes, because the player must see that before he can pay it.
		TouchHistory.setContent(this.btnRoll.node, shown.price.map(({ id, cnt }) => [id, cnt]).join());
		this.btnRoll.enabled = !!shown.now;
		this.btnSave.enabled = !!shown.rolled;

		const awaited = this.#awaited;
		this.#awaited = undefined;
		if (!awaited || Timer.currentTime > awaited.until) return;
		this[awaited.side].get("sparks", Skeleton).play("animation");
		MySoundManager.playUISound(SOUNDS[awaited.side]);
	}

	roll() {
		const shown = this.#shown;
		if (shown && !this.priceRequest?.isPending) spend(shown.price, () => this.#send("rolled", shown.roll));
	}

	save() {
		const shown = this.#shown;
		// Don't save while a roll is pending, because the server would save its result instead of the visible values.
		// Don't save twice, either.
		if (shown && !this.#request?.isPending && !Queries.isRefetching(shown.page)) this.#send("now", shown.save);
	}

	#send(side: keyof typeof SOUNDS, send: Roll["roll"]) {
		this.#awaited = { side, until: Timer.currentTime + ANSWER_TIME };
		this.#request = send();
	}
}
