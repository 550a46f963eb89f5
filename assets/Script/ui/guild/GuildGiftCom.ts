/*
 * Fills a donation row from the server's data and passes taps on its price button to the caller's
 * callback.
 */
import { Button, Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import type { UnionDonate } from "../../net/NetData";
import { PriceCom } from "../bag/PriceCom";
import { itemIcon } from "../grid/GridData";
import { DonationState } from "./GuildRules";

/**
 * Indexed by `at`, so a fourth kind of donation would need a name here as well as a picture.
 */
const NAMES = ["小小心意", "热心捐助", "倾囊相助"];

/** One kind of donation. */
export class GuildGiftCom extends View({
	checkmark: Node,
	toy: Sprite,
	title: Label,
	coin: Sprite,
	coins: Label,
	exp: Label,
	give: PriceCom,
	given: Node,
}) {
	/** `at` is the gift's place in the server's list, which begins with the cheapest one. */
	show({ needCost, unionContr, unionExp, state }: UnionDonate, at: number, give: () => void) {
		// The pictures are numbered from 1, so the gift at place 0 shows `gift1`.
		this.toy.path = `image/guildCamp/gift${at + 1}`;
		this.title.string = LangManager.getLang(NAMES[at]);
		this.coin.path = itemIcon(unionContr.icon);
		this.coins.string = `+${unionContr.cnt}`;
		this.exp.string = `+${unionExp}`;
		// A gift already given shows both marks and hides the button. A closed one keeps the
		// button visible but disabled.
		this.checkmark.active = this.given.active = state === DonationState.given;
		this.give.node.active = !this.given.active;
		this.give.node.getOrAddComponent(Button).enabled = state !== DonationState.closed;
		this.give.price = needCost;
		onClick(this.give.node, give);
	}
}
