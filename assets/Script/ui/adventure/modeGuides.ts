import { Label, Node, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { EffectType } from "../component/PanelEffect";
import { TipsPanel } from "../component/TipsPanel";

interface Line {
	icon: string;
	heading: string;
	words: string;
}

/** A mode in three pictured lines, for the first visit. */
abstract class ModeGuide extends TipsPanel {
	override preUrl = "Prefab/adventure/ModeGuidePre";
	override view = View({ title: Label, lines: Node });
	override effectType = EffectType.fade;
	override staysOpen = true;
	abstract title: string;
	abstract lines: [Line, Line, Line];

	override onfrist() {
		this.com.title.string = LangManager.getLang(this.title);
		this.lines.forEach(({ icon, heading, words }, place) => {
			const card = this.com.lines.children[place];
			card.get("picture", Sprite).path = `image/icon/${icon}`;
			card.get("heading", Label).string = LangManager.getLang(heading);
			card.get("words", Label).string = LangManager.getLang(words);
		});
	}
}

export class BraveManTriedGuidePanel extends ModeGuide {
	title = "勇者试炼";
	lines: ModeGuide["lines"] = [
		{ icon: "desert-island", heading: "逐岛闯关", words: "每天选择一次难度，连闯十五关，沿途开启宝箱。" },
		{ icon: "mending-heart", heading: "伤势保留", words: "敌我双方的生命都会带入下一战，阵亡的英雄可以复活。" },
		{ icon: "handshake", heading: "好友助战", words: "遇到强敌时，雇一位好友的英雄并肩作战。" },
	];
}

export class BingLongGuidePanel extends ModeGuide {
	title = "冰龙巢穴";
	lines: ModeGuide["lines"] = [
		{ icon: "dragon", heading: "挑战冰龙", words: "挑战不限次数。冰龙每天换三个词条，看准了再布阵。" },
		{ icon: "wrapped-gift", heading: "伤害领奖", words: "伤害每达到一档就有奖励，每档每天可得一次。" },
		{ icon: "trophy", heading: "每日排行", words: "按当天最高的一次伤害排名，奖励在零点由邮件送达。" },
	];
}
