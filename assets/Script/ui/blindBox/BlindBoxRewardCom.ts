import { Label, Node, Skeleton, Tween, View } from "#engine";
import type { Script } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import type { ItemData } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";

/** In milliseconds: the parcels drop one after the other, and each rattles before it bursts. */
const STAGGER = 130;
const BURSTS_AT = 550;
/** From orange on, a prize shines. */
const PRECIOUS = 5;

/** Ten parcels, and what was in them. */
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
		Object.assign(content, { active: true, scale: 0.2 });
		content.get("prize", ItemRowCom).show([item]);
		content.get("itemName", Label).string = LangManager.getLang(item.name);
		content.get("shine").active = isPrecious;
		await script.tween(Tween.to(content, { scale: 1 }, 500, "backOut"));
	}
}
