import { Node, View } from "#engine";
import { List } from "../../comCom/List";
import { Msg } from "../../net/Msg";
import { HeroSimple } from "../../net/NetData";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { TipsPanel } from "../component/TipsPanel";
import { itemIcon } from "../grid/GridData";
import { StrategyData } from "./StrategyData";
import { type Advice, StrategyRowCom } from "./StrategyRowCom";

const lineUps = () =>
	StrategyData.lineUps?.map(({ id, name, team, desc }): Advice => {
		const heroes = team.map((hero) => HeroSimple.of({ ...hero }));
		return { id, picture: "image/icon/triangular-flag", title: name, team: heroes, text: desc };
	});

const resources = () =>
	StrategyData.resources?.map(
		({ id, icon, title, desc, funlist }): Advice => ({
			id,
			title,
			picture: itemIcon(Number(icon)),
			note: desc,
			ways: funlist,
		}),
	);

const questions = () =>
	StrategyData.questions?.map(
		({ id, title }): Advice => ({
			id,
			title,
			picture: "image/icon/light-bulb",
			text: StrategyData.answers.get(id),
			onUnfold: () => StrategyData.answers.has(id) || Msg.CG_FAQ_QUERY_DETAIL(id),
		}),
	);

/** The strategy guide: line-ups, how to improve heroes, where to get resources, and common questions. */
export class UserInfoGameGongLuePanel extends TipsPanel {
	override preUrl = "Prefab/strategy/UserInfoGameGongLuePre";
	override view = View({ tabs: TabStripCom, advice: List, growth: Node });
	selectIndex = 0;
	/** The id of the one row that is unfolded. */
	#unfolded?: number;

	override onShow() {
		super.onShow();
		const { tabs, advice, growth } = this.com;
		const rows = [
			{ page: advice.node, request: Msg.CG_STRATEGY_QUERY, list: lineUps },
			{ page: growth },
			{ page: advice.node, request: Msg.CG_RESOURCE_QUERY, list: resources },
			{ page: advice.node, request: Msg.CG_FAQ_QUERY_BASE, list: questions },
		].map((row, id) => ({ ...row, id }));
		tabs.open(this, {
			tabs: () => rows,
			changed: [StrategyData.changed],
			first: this.selectIndex,
			onChosen: ({ id }) => {
				this.selectIndex = id;
				this.#unfolded = undefined;
				advice.scrollTo(0);
			},
			draw: ({ list }) => list && this.#draw(list()),
		});
	}

	#draw(rows: Advice[] | undefined) {
		const flip = (advice: Advice, index: number) => {
			this.#unfolded = advice.id === this.#unfolded ? undefined : advice.id;
			this.#draw(rows);
			if (this.#unfolded === undefined) return;
			advice.onUnfold?.();
			this.com.advice.scrollTo(index, 0.25);
		};
		this.com.advice.setRows(
			rows,
			(row, advice, index) =>
				row.getOrAddComponent(StrategyRowCom).show(advice, advice.id === this.#unfolded, () => flip(advice, index)),
			({ title }) => title,
		);
	}
}
