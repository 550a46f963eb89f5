import { Node } from "#engine";
import { MassLoader } from "../../core/MassLoader";
import type { HeroBookMsg } from "../../net/NetData";
import { HeroBookItemCom } from "./HeroBookItemCom";

/** The card of a summoned hero. A screen that uses it needs `HeroBookItem.resource` in its `uilist`. */
export class HeroBookItem extends Node {
	static readonly resource = { url: "Prefab/HeroListPanel/HeroBookItemPre", type: "prefab" } as const;

	readonly ui = this.addChild(MassLoader.instantiate(HeroBookItem.resource.url));
	readonly com = this.ui.getOrAddComponent(HeroBookItemCom);

	constructor() {
		super("HeroBookItem");
		this.setContentSize(this.ui.width, this.ui.height);
	}

	setData(entry: HeroBookMsg) {
		this.com.show(entry);
		return this;
	}

	showKaBei() {
		this.com.showBack();
	}

	/** Turns the card face up. */
	showRMagic() {
		this.com.flip();
	}

	/**
	 * Reveals a rare hero: the card slides out of the fan of cards and keeps glowing. `index` is its place in the fan,
	 * from 0.
	 */
	showSR_SSRMagic(index: number) {
		this.zIndex = index + 1;
		this.com.reveal();
	}
}
