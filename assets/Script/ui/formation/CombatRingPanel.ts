import { assign, Label, Node, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { Attr, CombatPosAttrNet, HeroSimple } from "../../net/NetData";
import { AttrText } from "../../utils/AttrText";
import { TipsPanel } from "../component/TipsPanel";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { colors } from "../kit/styles";
import { auraCount, auraSum, reachedStep } from "./AuraRules";
import { CombatControl } from "./CombatControl";
import { CombatRingCom } from "./CombatRingCom";

const gains = (attrs: Attr[], between: string) => attrs.map(AttrText.gain).join(between);

/**
 * Shows a camp bonus as a row of lamps, of which `auraCount` are lit. The text below the third lamp, for example, is
 * the bonus for three heroes.
 */
function drawAura(row: Node, aura: CombatPosAttrNet, fighters: HeroSimple[]) {
	const count = auraCount(aura, fighters);
	const reached = reachedStep(aura, fighters);
	const camp = aura.camp ? `image/comHeroGrid/${HeroConstant.heroCampSmallArr[aura.camp]}` : "";
	if (camp) row.get("camp", Sprite).path = camp;
	row.get("campName", Label).string = aura.name;
	row.get("checkmark").active = !!reached;
	for (const [i, lamp] of row.get("lamps").children.entries()) {
		const isLit = i < count;
		const step = aura.list.find(({ cnt }) => cnt === i + 1);
		if (camp) lamp.get("bulb/camp", Sprite).path = camp;
		lamp.get("light").active = isLit;
		lamp.get("bulb").grey = !isLit;
		lamp.get("bulb").opacity = isLit ? 255 : 110;
		lamp.get("gain", Label).string = step ? `+${[...new Set(step.attrs.map(AttrText.value))].join("/")}` : "";
		assign(lamp.get("gain", Label), { color: reached ? colors.brown : colors.white, outline: !reached });
	}
	row.get("reached", Label).string = gains((reached ?? aura.list[0]).attrs, "\n");
	row.get("reached").opacity = reached ? 255 : 120;
}

/** The bonuses that the line-up gets for the camps of its heroes. */
export class CombatRingPanel extends TipsPanel {
	override preUrl = "Prefab/CombatPrefab/CombatRingDetailPre";
	override view = View({ combatRing: CombatRingCom, auras: [Node], total: Label });

	override onShow() {
		super.onShow();
		this.watch(CombatControl.changed, () => {
			const { lineUp } = CombatControl;
			const auras = CombatControl.auras.filter(({ list }) => list.length > 0);
			this.com.combatRing.show(lineUp.fighters);
			for (const [i, row] of this.com.auras.entries()) {
				row.active = i < auras.length;
				if (row.active) drawAura(row, auras[i], lineUp.fighters);
			}
			this.com.total.string = gains(auraSum(auras, lineUp.fighters), "\n") || LangManager.getLang("无");
		});
	}
}
