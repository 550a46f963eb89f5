import { assign, Button, Label, Node, Tween, View } from "#engine";
import { fillPlaces, onClick } from "../../comCom/rows";
import { Script } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { DRILL_DIFF } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { guideManage, guideweakManage } from "../guide/guideManage";
import { colors } from "../kit/styles";
import { BraveManTriedControl as trial } from "./BraveManTriedControl";

const CHOICE = 420;

/** Lets the player choose one of three difficulties for today. */
export class BraveManTriedSelectPanel extends Panel {
	override preUrl = "Prefab/MaoxianPanel/BraveManTriedSelectPre";
	override view = View({ cards: Node });
	override hides: Fixture[] = ["head", "bar"];
	override musicScreen = "drill" as const;
	/** Whether to open the guide: the player has never chosen a difficulty before. */
	isGuide = false;

	override onShow() {
		super.onShow();
		PanelManager.peek("BraveManTriedPanel")?.dismiss();
		guideManage.sendWeaknextstep(guideweakManage.yzsl_stepId, true);
		fillPlaces(this.com.cards.children, trial.modeList, (place, row) => this.#drawCard(place.get("card"), row));
		if (this.isGuide) PanelManager.show("BraveManTriedGuidePanel");
	}

	override onLeave() {
		trial.openSelectPanel = false;
	}

	/** Highlights the chosen card, then opens the screen with the islands. */
	playEffects(diff: number) {
		MySoundManager.playUISound("comboFlip");
		Script.run(this, async (script) => {
			await script.all(
				...this.com.cards.children.map((place, at) => (branch: Script) => {
					const ends = at + 1 === diff ? { scale: 1.08 } : { scale: 0.85, opacity: 60 };
					return branch.tween(Tween.to(place.get("card"), ends, CHOICE, "backOut"));
				}),
			);
			PanelManager.show("BraveManTriedPanel");
		});
	}

	back() {
		PanelManager.openMaoxianUIPanel();
		this.close();
	}

	#drawCard(card: Node, { diff, canChose, needZhanli, reward }: DRILL_DIFF) {
		assign(card, { scale: 1, opacity: 255 });
		const need = card.get("need", Label);
		need.string = needZhanli
			? LangManager.getLangArg("需要战力{1}", [NumberText.numberFix(needZhanli)])
			: LangManager.getLang("不限战力");
		need.color = canChose ? colors.good : colors.bad;
		card.get("lock").active = !canChose;
		card.get("items", ItemRowCom).show(reward);
		onClick(card.get("choose"), () => this.#choose(diff));
		card.get("choose", Button).enabled = !!canChose;
	}

	#choose(diff: number) {
		trial.openSelectPanel = true;
		PanelManager.showOnAnswer("BraveManTriedPanel", () => Msg.CG_DRILL_DIFF_CHOSE(diff));
	}
}
