import { Label, Node, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { Attr, CombatPosAttrNet, HeroSimple } from "../../net/NetData";
import { AttrText } from "../../utils/AttrText";
import { TipsPanel } from "../component/TipsPanel";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { auraSum, reachedStep } from "./AuraRules";
import { CombatControl } from "./CombatControl";
import { CombatRingCom } from "./CombatRingCom";

const gains = (attrs: Attr[], between: string) => attrs.map(AttrText.gain).join(between);

function drawAura(row: Node, aura: CombatPosAttrNet, fighters: HeroSimple[]) {
	const reached = reachedStep(aura, fighters);
	if (aura.camp) row.get("camp", Sprite).path = `image/comHeroGrid/${HeroConstant.heroCampSmallArr[aura.camp]}`;
	row.get("campName", Label).string = aura.name;
	for (const [i, chip] of row.get("steps").children.entries()) {
		const step = aura.list.at(i);
		chip.active = !!step;
		if (!step) continue;
		chip.opacity = step.cnt <= (reached?.cnt ?? 0) ? 255 : 190;
		chip.get("checkmark").active = step === reached;
		chip.get("count", Label).string = `×${step.cnt}`;
		chip.get("gain", Label).string = gains(step.attrs, "\n");
	}
}

/** What the camps of the line-up give it. */
export class CombatRingPanel extends TipsPanel {
	override preUrl = "Prefab/CombatPrefab/CombatRingDetailPre";
	override view = View({ combatRing: CombatRingCom, auras: [Node], total: Label });

	override onShow() {
		super.onShow();
		this.watch(CombatControl.changed, () => {
			const { auras, lineUp } = CombatControl;
			this.com.combatRing.show(lineUp.heroes);
			for (const [i, row] of this.com.auras.entries()) {
				row.active = i < auras.length;
				if (row.active) drawAura(row, auras[i], lineUp.fighters);
			}
			this.com.total.string = gains(auraSum(auras, lineUp.fighters), "\n") || LangManager.getLang("无");
		});
	}
}
