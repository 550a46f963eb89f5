import { Label, View } from "#engine";
import { MAX_WISHES } from "../../configs/sharedNumbers";
import { Msg } from "../../net/Msg";
import { TipsPanel } from "../component/TipsPanel";
import { HeroListCom, heroCells } from "../HeroListPanel/HeroListCom";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { toast } from "../Tips/toast";

/** The wish list: heroes whose cards come more often. */
export class xinyiPre extends TipsPanel {
	override preUrl = "Prefab/divination/WishListPre";
	override view = View({ heroes: HeroListCom, chosen: Label });
	/** The ids of the chosen heroes. */
	wishes: number[] = [];
	/** The ids of the heroes that the player can choose. */
	wishable: number[] = [];
	#isSaving = false;

	override onShow() {
		super.onShow();
		this.#isSaving = false;
		this.com.heroes.open(this, {
			heroes: () =>
				HeroListControl.xinyiHeroSortArr(HeroListControl.dataArr, this.wishes).filter(
					({ id }, at, all) => this.wishable.includes(id) && all.findIndex((hero) => hero.id === id) === at,
				),
			draw: heroCells({
				mark: (cell, { id }) => cell.selected(this.wishes.includes(id)),
				onTap: ({ id }) => this.#toggle(id),
			}),
		});
		this.#showCount();
	}

	confirm() {
		this.#isSaving = true;
		Msg.CG_ZHANBU_HEART_HERO(this.wishes.join(","));
	}

	/** Called when the server has sent the wishes again. Closes the window if the player has just saved them. */
	onAnswer() {
		if (!this.#isSaving) return;
		this.#isSaving = false;
		toast("心愿已保存");
		this.close();
	}

	#toggle(id: number) {
		if (this.wishes.includes(id)) this.wishes = this.wishes.filter((wish) => wish !== id);
		else if (this.wishes.length < MAX_WISHES) this.wishes = [...this.wishes, id];
		else toast("最多选择{1}名心愿英雄", [MAX_WISHES]);
		this.com.heroes.refresh();
		this.#showCount();
	}

	#showCount() {
		this.com.chosen.string = `${this.wishes.length}/${MAX_WISHES}`;
	}
}
