/*
 * Requests the terms of a reset and shows the hero now and afterwards, with the returned items and
 * the price. Each change of HeroControl redraws the window, and confirming sends the reset
 * request.
 */
import { Button, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";
import { HeroSimple } from "../../net/NetData";
import { PriceCom } from "../bag/PriceCom";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { ChangeListCom } from "./ChangeListCom";
import { HeroControl, HeroRequests } from "./HeroControl";

/** Resets a hero's levels and grades, and returns what they have cost. */
export class HeroResetPanel extends TipsPanel {
	override preUrl = "Prefab/HeroPanel/HeroResetPre";
	override view = View({
		now: HeroRowCom,
		afterwards: HeroRowCom,
		changes: ChangeListCom,
		returns: ItemRowCom,
		price: PriceCom,
		btnConfirm: Button,
	});

	override onShow() {
		super.onShow();
		// Drop an earlier offer before asking for a new one. Otherwise its price would be shown,
		// and the button enabled, until the answer arrives.
		HeroControl.take({ resetOffer: undefined });
		HeroRequests.CG_HERO_RESET_QUERY();
		this.watch(HeroControl.changed, () => this.#draw());
	}

	confirm() {
		HeroRequests.CG_HERO_RESET();
	}

	#draw() {
		const { dataHero: hero, resetOffer } = HeroControl;
		// During the exit animation, keep showing the hero as it was.
		if (!hero || this.state === "closing") return;
		// Without an offer, the window previews level 1 and grade 1 with no cost and no returns,
		// while the confirm button stays disabled.
		const { lv = 1, quality = 1, diamonds = 0, items = [] } = resetOffer ?? {};
		const { com } = this;
		com.now.show([hero]);
		com.afterwards.show([HeroSimple.of({ ...hero, lv, quality })]);
		com.changes.show([
			{ icon: "crown", name: LangManager.getLang("等级"), before: hero.lv, after: lv },
			{ icon: "peach", name: LangManager.getLang("品阶"), before: hero.quality, after: quality },
		]);
		com.returns.show(items);
		com.price.price = { id: ItemId.diamonds, cnt: diamonds };
		com.btnConfirm.enabled = !!resetOffer;
	}
}
