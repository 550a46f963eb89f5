/*
 * Shows what an upgrade changes and costs, and requests it on confirmation. Both the values and
 * the prices come from the upgrade data in HeroControl, which should be there before the window
 * opens, because it is drawn only once.
 */
import { Label, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";
import { PriceCom } from "../bag/PriceCom";
import { spend } from "../bag/spend";
import { TipsPanel } from "../component/TipsPanel";
import { ChangeListCom, heroChanges } from "./ChangeListCom";
import { HeroControl, HeroRequests } from "./HeroControl";

/** Shows the hero's values and grades before and after an upgrade. For the offer of the upgrade, and for its result. */
export function showUpgrade(view: { changes: ChangeListCom; oldGrade: Label; newGrade: Label }) {
	const { beforeUpgrade: before, heroUpgadeData: after } = HeroControl;
	if (!before || !after) return;
	view.oldGrade.string = LangManager.getLangArg("{1}阶", [before.quality]);
	// The new grade is not read from the data but is one above the old: 3 becomes 4.
	view.newGrade.string = LangManager.getLangArg("{1}阶", [before.quality + 1]);
	view.changes.show(heroChanges(before, { ...after, attrs: after.attr }));
}

/** Offers the upgrade to the next grade. */
export class HeroUpLvPanel extends TipsPanel {
	override preUrl = "Prefab/HeroPanel/HeroUpLvPre";
	override view = View({ changes: ChangeListCom, oldGrade: Label, newGrade: Label, gold: PriceCom, fruit: PriceCom });

	override onShow() {
		super.onShow();
		showUpgrade(this.com);
		[this.com.gold.price, this.com.fruit.price] = this.#prices;
	}

	confirm() {
		spend(this.#prices, HeroRequests.CG_HERO_UPGRADE_DO);
	}

	/**
	 * Gold must come first and fruit second, because onShow assigns them by position. Read anew on
	 * confirmation, so the amounts to spend are those in HeroControl at that moment.
	 */
	get #prices() {
		const { needJinbi = 0, needItemCnt = 0 } = HeroControl.heroUpgadeData ?? {};
		return [
			{ id: ItemId.gold, cnt: needJinbi },
			{ id: ItemId.fruit, cnt: needItemCnt },
		];
	}
}
