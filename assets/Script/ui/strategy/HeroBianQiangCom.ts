import { Label, Node, ProgressBar, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import type { HeroSimple } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import type { AspectScore } from "./StrategyData";

/**
 * Keyed by the server's number for each aspect. `tab` is the tab of `HeroMainPanel` where the player can improve the
 * aspect.
 */
const aspects: Record<number, { name: string; note: string; icon: string; tab: number }> = {
	1: { name: "武将等级", note: "升级提升全部基础属性", icon: "image/icon/chart-increasing", tab: 1 },
	2: { name: "英雄进阶", note: "突破等级上限，解锁技能", icon: "image/icon/rocket", tab: 1 },
	3: { name: "英雄星级", note: "升星大幅提升成长", icon: "image/icon/glowing-star", tab: 3 },
	4: { name: "英雄装备", note: "穿上更好的装备", icon: "image/icon/shield", tab: 2 },
	5: { name: "英雄符文", note: "符文带来属性和技能", icon: "image/equipment/80001", tab: 2 },
};

/** One aspect of a hero, such as the level, compared with the best value on the server. */
export class HeroBianQiangCom extends View({
	picture: Sprite,
	title: Label,
	note: Label,
	progress: ProgressBar,
	score: Label,
	go: Node,
}) {
	static knows = ({ aspect }: AspectScore) => aspect in aspects;

	show({ aspect, score, best }: AspectScore, hero: HeroSimple) {
		const { name, note, icon, tab } = aspects[aspect];
		this.picture.path = icon;
		this.title.string = LangManager.getLang(name);
		this.note.string = LangManager.getLang(note);
		this.progress.progress = best > 0 ? score / best : 0;
		this.score.string = [score, best].map(NumberText.numberFix).join("/");
		onClick(this.go, () => PanelManager.openHeroMain(hero, undefined, tab));
	}
}
