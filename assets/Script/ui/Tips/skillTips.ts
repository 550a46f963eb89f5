/*
 * Describes a skill in a tip, with one class for the skills of runes and one for those of heroes.
 * Both share the prefab and view of `SkillTip` and read `data` in `onShow`, so it must be set
 * before the tip opens.
 */
import { RichText, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { FuwenSkillInfo, SkillNet } from "../../net/NetData";
import { skillIcon } from "../grid/GridData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { colors } from "../kit/styles";
import { Tip } from "./Tip";
import { coloured, factText } from "./TipHeadCom";

class SkillTip extends Tip {
	override preUrl = "Prefab/Tips/SkillTipPre";
	override view = View({ txtDesc: RichText });
}

export class FuwenSkillTips extends SkillTip {
	data = new FuwenSkillInfo();

	override onShow() {
		super.onShow();
		const { skillName, skillDesc, lv, isRare, isOnlyBinshu } = this.data;
		// Each mark is its text or `false`, and `flatMap` drops the latter. Without marks the fact
		// is "", which makes the head hide that line.
		const marks = [isRare === 1 && LangManager.getLang("稀有"), isOnlyBinshu === 1 && LangManager.getLang("战意专属")];
		const fact = marks.flatMap((mark) => (mark ? coloured(mark, colors.hi) : [])).join(" · ");
		this.head.show(skillName, HeroConstant.getHeroqualit(lv + 1), LangManager.getLang("符文技能"), fact);
		this.head.showPicture(skillIcon(this.data.skillIcon));
		this.com.txtDesc.string = skillDesc;
	}
}

export class HeroSkillTips extends SkillTip {
	data = new SkillNet();
	owner = "英雄技能";

	override onShow() {
		super.onShow();
		const { name, desc, lv, icon, buff, lvUpDesc, cd } = this.data;
		// The second number of `cd` is the interval in rounds: 3 gives "每3回合". If it is 0 or
		// missing, the interval is left out.
		const [, every] = cd;
		const kind = [LangManager.getLang(this.owner), every > 0 && LangManager.getLangArg("每{1}回合", [every])];
		const buffs = buff.map((one) => `${coloured(one.name, colors.hi)} ${one.desc}`);
		this.head.show(name, colors.hi, kind.filter(Boolean).join(" · "), factText(LangManager.getLang("等级"), lv));
		this.head.showPicture(skillIcon(icon));
		// The skill's own text comes first, then a line for each buff, then the text about
		// levelling up. Empty parts leave no blank line.
		this.com.txtDesc.string = [desc, ...buffs, lvUpDesc && coloured(lvUpDesc, colors.good)]
			.filter(Boolean)
			.join("<br/>");
	}
}
