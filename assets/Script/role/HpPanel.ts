import { Assets, assign, Node } from "#engine";
import { HpCom, type HpLook } from "./HpCom";

/** While a unit has life left, at least this fraction of its bar is filled. */
const SLIVER = 0.06;
const PREFAB = "Prefab/Battle/HpPre";

/**
 * A unit's life bar, with its level, camp and buffs. Values that are set before the prefab has loaded are shown when it
 * has.
 */
export class HpPanel extends Node {
	hpcom?: HpCom;
	readonly #look: HpLook = { side: -1, lv: 1, camp: 0, isGongMing: false, share: 1, icons: [] };

	constructor() {
		super("HpPanel");
		Assets.load(PREFAB, "prefab").then(
			(prefab) => {
				if (this.destroyed) return;
				this.hpcom = this.addChild(prefab.instantiate()).getComponent(HpCom) ?? undefined;
				this.hpcom?.showOwner(this.#look);
				this.hpcom?.showHp(this.#look.share, true);
				this.hpcom?.showBuffs(this.#look.icons, true);
			},
			(error) => Assets.report(PREFAB, error),
		);
	}

	init(side: number, lv: number, camp: number, isGongMing = false) {
		assign(this.#look, { side, lv, camp, isGongMing });
		this.hpcom?.showOwner(this.#look);
	}

	setHp(share: number, instant = false) {
		this.#look.share = share > 0 ? Math.max(SLIVER, share) : 0;
		this.hpcom?.showHp(this.#look.share, instant);
	}

	setBuffs(icons: readonly string[], instant = false) {
		this.#look.icons = icons;
		this.hpcom?.showBuffs(icons, instant);
	}
}
