import { Button, View } from "#engine";
import { List } from "../../comCom/List";
import { LinkAction } from "../../configs/EventDefine";
import { PanelId } from "../../configs/PanelDefine";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { actIdOf } from "../event/hub";
import { PageData } from "../event/PageData";
import { HeroChoiceCom } from "./HeroChoiceCom";

const onOffer = () => PageData.of("GC_ABS_ACT_HERO_LOGIN_PICK_QUERY", PanelId.heroLink)?.[2];

/** Lets the player choose the hero whose fragments he gets for logging in on the days of this week. */
export class HeroActcsSelectCom extends View({ list: List, btn: Button }) {
	/** The id of the selected hero. An index would mean another hero when a new week begins. */
	#picked?: number;

	get select() {
		const index = 1 + (onOffer()?.findIndex(({ id }) => id === this.#picked) ?? -1);
		return index > 0 ? { index } : undefined;
	}

	override onEnable() {
		this.#picked = undefined;
		this.watch(PageData.changed, () => this.#draw());
	}

	selectcend() {
		if (!this.select) return;
		Msg.CG__ABS_ACT_HERO_LOGIN_PICK(LinkAction.choose, actIdOf(PanelId.heroEvent, PanelId.heroLink), this.select.index);
		PanelManager.close("HeroActcsSelectPanel");
	}

	#draw() {
		this.btn.enabled = !!this.select;
		HeroChoiceCom.fill(this.list, onOffer(), this.#picked, (id) => {
			this.#picked = id;
			this.#draw();
		});
	}
}
