/*
 * Keeps a row of icons in step with a list of buffs. `show` compares the list with the icons it
 * has by `bufferID`, removes those that are gone and adds those that are new, while the rest stay
 * untouched.
 */
import { assign, Component, Node, Sprite, Tween } from "#engine";
import type { BuffStack } from "../../../module/battle/PlaybackData";
import { buffIcon } from "../../../role/HpCom";

const COMING = 500;
const GOING = 800;

/** Shows the icons of the newest buffs, at most `most` of them. */
export class BuffRowCom extends Component {
	size = 32;
	most = 8;
	/** The icons by the id of their buff, without those that are fading out. */
	readonly #icons = new Map<number, Node>();

	show(buffs: readonly BuffStack[], instant = true) {
		// Buffs without an icon are dropped first, so they take no place: of ten with icons, the
		// last eight remain.
		const shown = buffs.filter(({ icon }) => icon).slice(-this.most);
		if (instant) {
			this.#icons.clear();
			this.node.destroyAllChildren();
		}
		for (const [id, icon] of this.#icons) {
			if (shown.some(({ bufferID }) => bufferID === id)) continue;
			// Forget the icon before it fades, so that a buff that returns meanwhile gets a new
			// one.
			this.#icons.delete(id);
			// If the new buffs fill the row, a fading icon would take up space beside them, so it
			// goes at once.
			if (shown.length === this.most) icon.destroy();
			else Tween.to(icon, { scale: 0, opacity: 0 }, GOING, "quadIn", () => icon.destroy(), 0, true);
		}
		for (const buff of shown) if (!this.#icons.has(buff.bufferID)) this.#add(buff, instant);
	}

	#add({ icon, bufferID }: BuffStack, instant: boolean) {
		const node = this.node.addChild(new Node(icon + bufferID));
		node.box = { width: this.size, height: this.size };
		node.addComponent(Sprite, { sizeMode: "contain", path: buffIcon(icon) });
		this.#icons.set(bufferID, node);
		if (instant) return;
		assign(node, { scale: 2, opacity: 100 });
		Tween.to(node, { scale: 1, opacity: 255 }, COMING, "backOut");
	}
}
