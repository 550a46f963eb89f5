import { Label, Node, Sprite, View } from "#engine";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { BattleData } from "../battle/BattleData";
import { EffectType } from "../component/PanelEffect";
import { TipsPanel } from "../component/TipsPanel";

interface Line {
	icon: string;
	heading: string;
	words: string;
}

/** Explains a feature of the game in three texts with pictures. */
abstract class ModeGuide extends TipsPanel {
	override preUrl = "Prefab/adventure/ModeGuidePre";
	override view = View({ title: Label, lines: Node });
	override effectType = EffectType.fade;
	override staysOpen = true;
	abstract title: string;
	abstract lines: [Line, Line, Line];
	/** Called when the player has closed the guide, but not when a fight closes it. */
	read = () => {};

	override onShow() {
		super.onShow();
		this.com.title.string = LangManager.getLang(this.title);
		this.lines.forEach(({ icon, heading, words }, place) => {
			const card = this.com.lines.children[place];
			card.get("picture", Sprite).path = `image/icon/${icon}`;
			card.get("heading", Label).string = LangManager.getLang(heading);
			card.get("words", Label).string = LangManager.getLang(words);
		});
		// Close the guide when a fight appears, which can happen on a slow connection before the player has read it.
		this.watch(BattleData.changed, () => BattleData.shown && this.directClose());
	}

	override onClose() {
		this.read();
	}
}

export class BraveManTriedGuidePanel extends ModeGuide {
	title = "勇者试炼";
	lines: ModeGuide["lines"] = [
		{ icon: "desert-island", heading: "逐岛闯关", words: "选定难度，一座座浮岛闯过去，沿途开启宝箱。" },
		{ icon: "mending-heart", heading: "伤势保留", words: "敌我双方的生命都会带入下一战，阵亡的英雄可以复活。" },
		{ icon: "handshake-light", heading: "好友助战", words: "遇到强敌时，雇一位好友的英雄并肩作战。" },
	];
}

export class BingLongGuidePanel extends ModeGuide {
	title = "冰龙巢穴";
	lines: ModeGuide["lines"] = [
		{ icon: "doll-602101", heading: "挑战冰龙", words: "词条会改变冰龙的打法，看清了再来布阵。" },
		{ icon: "wrapped-gift", heading: "伤害领奖", words: "伤害每到一档，就有奖励。" },
		{ icon: "trophy", heading: "每日排行", words: "按当天的最高伤害排名，和大家比一比。" },
	];
}

// biome-ignore format: a table
const systems: Record<string, [title: string, ...lines: ModeGuide["lines"]] | undefined> = {
	ForgePanel: ["锻造",
		{ icon: "hammer", heading: "打造装备", words: "攒够材料，就能敲出新装备。点材料可以看它的来处。" },
		{ icon: "recycling-symbol", heading: "拆旧换新", words: "以后，穿旧的装备可以分解，拿回一部分材料。" },
		{ icon: "droplet", heading: "洗练属性", words: "再往后，好装备还能洗练出更合适的属性。" }],
	HeroPalacePanel: ["英雄殿",
		{ icon: "glowing-star", heading: "进化换新", words: "用多余的同阵营英雄作材料，换来自己想要的那一位。" },
		{ icon: "recycling-symbol", heading: "分解换魂", words: "用不上的英雄和碎片能换成英魂，拿去分解商店花。" },
		{ icon: "egg", heading: "不怕选错", words: "以后可以让英雄重生，拿回升星用掉的材料。" }],
	guanjunPanel: ["冠军联赛",
		{ icon: "crossed-swords", heading: "挑战对手", words: "挑一位对手，赢了加分，名次就会上升。" },
		{ icon: "shield", heading: "布置防守", words: "别人来挑战时，由防守阵容迎战，离线时也一样。" },
		{ icon: "trophy", heading: "两份奖励", words: "打满场次开宝箱，冲上名次领奖励。" }],
	[PanelId.fateSummon]: ["天命召唤",
		{ icon: "crystal-ball", heading: "自选阵营", words: "先选阵营，再召唤这个阵营的英雄。" },
		{ icon: "diamond-with-a-dot", heading: "天命结晶", words: "召唤留下的结晶，攒够了能兑换英雄。" },
		{ icon: "ticket", heading: "召唤券在哪", words: "券不够时点召唤，就会告诉你去哪里找。" }],
};

/** Explains one of the screens or tabs in `systems`. */
export class SystemGuidePanel extends ModeGuide {
	/** The key in `systems`: the name of the explained screen, or the panel id of a tab. */
	about = "";

	get title() {
		return systems[this.about]?.[0] ?? "";
	}

	get lines() {
		const [, ...lines] = systems[this.about] ?? [];
		return lines as ModeGuide["lines"];
	}
}
