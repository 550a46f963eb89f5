import { Label, View } from "#engine";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { RefineFuwenList } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import type { DataFuwen } from "../grid/GridData";
import { RollCom } from "../roll/RollCom";
import { skillLines } from "../roll/RollRules";
import { addressOf, ForgeControl } from "./ForgeControl";

/** Rolls other skills for a rune. */
export class FuwenRefreshPanel extends TipsPanel {
	override preUrl = "Prefab/ForgePanel/FuwenRefreshPre";
	override view = View({ rune: ItemRowCom, runeName: Label, roll: RollCom });
	override isshowblackText = false;
	#rune = new RefineFuwenList();

	/** Opens the window for a rune. `pos` is -1 for a rune in the bag. */
	setData({ source }: DataFuwen, pos: number, heroID: number, heroIndex: number) {
		this.#rune = RefineFuwenList.of({ fuwen: source, pos, heroID, heroIndex });
		this.open();
	}

	override onShow() {
		super.onShow();
		const address = addressOf(this.#rune);
		const [id, index, pos, heroId, heroIndex] = address;
		ForgeControl.set({ recast: undefined, recastRune: undefined });
		this.com.roll.priceRequest = Msg.CG_FUWEN_REFRESH_QUERY(...address);
		this.watch(ForgeControl.changed, () => {
			const { recast, recastRune = this.#rune.fuwen } = ForgeControl;
			this.com.rune.show([recastRune]);
			this.com.runeName.string = recastRune.name;
			this.com.roll.show({
				page: "GC_FUWEN_REFRESH_QUERY",
				now: skillLines((recast?.now ?? recastRune.fuwen[0]).skills),
				rolled: recast?.rolled && skillLines(recast.rolled.skills),
				price: recast?.price ?? [],
				roll: () => Msg.CG_FUWEN_REFRESH_DO(id, index, heroId, heroIndex, pos),
				save: () => Msg.CG_FUWEN_REFRESH_SAVE(...address),
			});
		});
	}

	openSkills() {
		PanelManager.show("ForgeWarspiritPanel");
	}
}
