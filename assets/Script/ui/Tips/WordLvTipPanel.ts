import { Label, ProgressBar, RichText, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Hero } from "../../role/Hero";
import { colors } from "../kit/styles";
import { Tip } from "./Tip";
import { coloured, factText } from "./TipHeadCom";

/**
 * The tip for the world's level. The server doesn't send this level, so the tip shows the player's own level and
 * experience, and the next system that he will unlock.
 */
export class WordLvTipPanel extends Tip {
	override preUrl = "Prefab/Tips/WordLvTipPre";
	override view = View({ expBar: ProgressBar, txtExp: Label, txtDesc: RichText });

	override onShow() {
		super.onShow();
		this.watch(Hero.changed, () => {
			const { roleBase, gongExp, gongExpMax } = Hero;
			const systems = [...RoleSystemDefiine.hongDianList.values()];
			const [next] = systems.filter(({ lv, isOpen }) => !isOpen && lv > roleBase.lv).sort((a, b) => a.lv - b.lv);
			const level = factText(LangManager.getLang("我的等级"), roleBase.lv);
			this.head.show(LangManager.getLang("世界等级"), colors.hi, roleBase.serverName, level);
			this.com.expBar.progress = gongExpMax > 0 ? gongExp / gongExpMax : 0;
			this.com.txtExp.string = `${gongExp}/${gongExpMax}`;
			this.com.txtDesc.string = next
				? LangManager.getLangArg("{1}级开启{2}", [next.lv, coloured(next.name, colors.hi)])
				: LangManager.getLang("已达到所有玩法的开启等级");
		});
	}
}
