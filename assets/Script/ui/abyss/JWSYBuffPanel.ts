import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { CombatType } from "../../configs/CombatType";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { Msg } from "../../net/Msg";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { CombatControl } from "../formation/CombatControl";
import { itemIcon } from "../grid/GridData";
import { TownData } from "../mainpanel/TownData";
import { AbyssData } from "./AbyssData";

/** Lets the player choose a blessing for the next floor of the abyss. */
export class JWSYBuffPanel extends TipsPanel {
	override preUrl = "Prefab/MaoxianPanel/JWSYBuffPre";
	override view = View({ floor: Label, cards: Node, formation: Label, team: HeroRowCom });
	override musicwindows = "ding" as const;
	override maskopacity = 225;
	override isshowblackText = false;

	override onShow() {
		super.onShow();
		const { floor, cards, formation, team } = this.com;
		const { next, bufferList } = AbyssData;
		if (bufferList.length === 0) return this.close();
		TownData.set({ isJWSYBuffShown: false });
		floor.string = LangManager.getLangArg("第{1}关", [next.floor]);
		formation.string = next.formation;
		team.show(next.heroes, (cell, { hp, hpMax }) => cell.setHpProgressbar(hp, hpMax));
		for (const [at, { icon, name, desc1 }] of bufferList.entries()) {
			const card = cards.children[at];
			card.get("icon", Sprite).path = itemIcon(icon);
			card.get("blessing", Label).string = name;
			card.get("desc", Label).string = desc1;
			onClick(card, () => this.#choose(at + 1));
		}
	}

	override onLeave() {
		AbyssData.remind();
	}

	#choose(choice: number) {
		AbyssData.dropChoice();
		// Set this type, so that the battle after the choice is shown and doesn't run in the background.
		CombatControl.combatType = CombatType.abyss;
		MySoundManager.playUISound("ZbUp");
		Msg.CG_LIANYU_BUFFER_SELECT(choice);
		this.close();
	}
}
