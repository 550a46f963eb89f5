import { assign, Label, Node, Skeleton, Tween, View } from "#engine";
import type { Script } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import type { ItemData } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";

/** In milliseconds: the delay from one box to the next. */
const STAGGER = 130;
/** In milliseconds: the time until a box bursts open. */
const BURSTS_AT = 550;
/** The lowest rarity of prizes that shine: orange. */
const PRECIOUS = 5;

/** Opens ten boxes and shows their contents. */
export class BlindBoxRewardCom extends View({ slots: Node }) {
	async unpack(script: Script, items: readonly ItemData[]) {
		const slots = this.slots.children;
		for (const slot of slots) for (const part of slot.children) part.active = false;
		await script.all(...slots.map((slot, i) => (own: Script) => this.#unpackOne(own, slot, items[i], i * STAGGER)));
		for (const slot of slots) slot.get("MangHe_Open").active = false;
	}

	async #unpackOne(script: Script, slot: Node, item: ItemData, delay: number) {
		const [parcel, content] = [slot.get("MangHe_Open", Skeleton), slot.get("content")];
		const isPrecious = item.rare >= PRECIOUS;
		await script.wait(delay);
		parcel.node.active = true;
		parcel.play("animation");
		await script.wait(BURSTS_AT);
		MySoundManager.playUISound(isPrecious ? "get" : "ding");
		assign(content, { active: true, scale: 0.2 });
		content.get("prize", ItemRowCom).show([item]);
		content.get("itemName", Label).string = LangManager.getLang(item.name);
		content.get("shine").active = isPrecious;
		await script.tween(Tween.to(content, { scale: 1 }, 500, "backOut"));
	}
}
