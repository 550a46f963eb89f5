import { assign, Label, Node, type NodeEvent, ProgressBar, View } from "#engine";
import { List } from "../../comCom/List";
import { Msg } from "../../net/Msg";
import type { HeroSimple } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import type { HeroTouch } from "../grid/HeroGrid";
import { FigurineCom } from "../HeroListPanel/FigurineCom";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { HeroBianQiangCom } from "./HeroBianQiangCom";
import { type AspectScore, StrategyData } from "./StrategyData";

const FULL_MARKS = 100;

/** Divides each score by the best one and returns the average, because the scores have different units. */
function shareOfBest(scores: AspectScore[]) {
	const shares = scores.filter(({ best }) => best > 0).map(({ score, best }) => score / best);
	return shares.reduce((sum, share) => sum + share / shares.length, 0);
}

/** The team for the stages of the story, and what the player can still improve about the selected hero. */
export class HeroBianQiangScrollviewCom extends View({
	filled: Node,
	nobody: Node,
	team: HeroRowCom,
	figurine: FigurineCom,
	power: Label,
	total: ProgressBar,
	marks: Label,
	aspects: List,
}) {
	#chosen?: number;
	#asked?: number;

	override onEnable() {
		this.#asked = undefined;
		for (const { changed } of [StrategyData, HeroListControl]) this.watch(changed, () => this.#draw());
		this.listen(this.team.node, HeroConstant.EVT_ICON_TOUCHED, (event: NodeEvent<HeroTouch>) => {
			this.#chosen = event.getUserData().data.index;
			this.#draw();
		});
	}

	#draw() {
		const team = [...HeroListControl.getFighters()].flatMap((index) => HeroListControl.getHeroByIndex(index) ?? []);
		const hero = team.find(({ index }) => index === this.#chosen) ?? team.at(0);
		this.filled.active = !!hero;
		this.nobody.active = !hero;
		if (!hero) return;
		if (hero.index !== this.#asked) this.#request(hero);
		this.team.show(team, (cell, one) => {
			assign(cell, { selectKuang: true, isYuan: one === HeroListControl.yuanHero }).selected(one === hero);
		});
		this.figurine.show(hero);
		this.power.string = NumberText.numberFix(hero.zhandouli);
		const { scores } = StrategyData;
		this.total.progress = shareOfBest(scores ?? []);
		this.marks.string = scores ? `${Math.round(this.total.progress * FULL_MARKS)}/${FULL_MARKS}` : "";
		this.aspects.setRows(scores?.filter(HeroBianQiangCom.knows), (row, score) =>
			row.getOrAddComponent(HeroBianQiangCom).show(score, hero),
		);
	}

	#request({ id, index }: HeroSimple) {
		this.#asked = index;
		Msg.CG_HERO_STRONG_QUERY(index);
		Msg.CG_HERO_BAG_DYNAMIC(id, index);
	}
}
