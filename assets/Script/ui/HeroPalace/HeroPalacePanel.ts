/*
 * Runs the palace screen as a strip of six tabs. Each entry of `pages` joins a tab id with its
 * system, help text, prefab and a `begin` function that adds the page's component and resets it.
 * The tab strip calls `onChosen` to record the tab and `draw` to fill it, and a flag shared by the
 * two makes `begin` run once per selection. `selectIndex` and `selectHeroID` decide what the
 * screen opens with, so they must be set before `onShow`.
 */
import { type Component, Node, View } from "#engine";
import { PanelId } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { HelpManeger } from "../../manager/HelpManeger";
import { MySoundManager } from "../../manager/MySoundManager";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import { type Conversion, conversions } from "./conversions";
import { EvolutionCom } from "./EvolutionCom";
import { HeroDecomposeCom } from "./HeroDecomposeCom";
import { HeroPalaceControl, HeroPalaceType } from "./HeroPalaceControl";
import { HeroPalaceGoBackPanelCom } from "./HeroPalaceGoBackPanelCom";
import { ShardDecomposeCom } from "./ShardDecomposeCom";

/** `begin` resets the page each time that its tab is selected. */
const pageOf = <Com extends Component>(
	prefab: string,
	com: new () => Com,
	begin: (com: Com, heroId: number) => void,
) => ({
	page: `Prefab/HeroPalace/${prefab}`,
	// A page node that already has the component keeps it, so choosing a tab again reuses the
	// instance and resets it.
	begin: (page: Node, heroId: number) => begin(page.getOrAddComponent(com), heroId),
});

const evolution = pageOf("EvolutionPre", EvolutionCom, (com, heroId) => com.begin(heroId));
const heroes = pageOf("HeroDecomposePre", HeroDecomposeCom, (com) => com.begin());
const shards = pageOf("ShardDecomposePre", ShardDecomposeCom, (com) => com.begin());
/**
 * Rebirth, regression and replacement share the prefab and the component; only the conversion
 * differs.
 */
const conversionPage = (conversion: Conversion) =>
	pageOf("HeroPaleceGoBackPre", HeroPalaceGoBackPanelCom, (com) => com.begin(conversion));

/**
 * The entries must stay in the order of their ids, because `selectIndex` holds an id but is also
 * used as an index into this array.
 */
const pages = [
	{ id: HeroPalaceType.SYNTHESIZE, system: System.palace, help: 5, ...evolution },
	{ id: HeroPalaceType.HERODECOMPOSE, system: System.heroDecomposition, help: 6, ...heroes },
	{ id: HeroPalaceType.SHARDDECOMPOSE, system: System.fragments, help: 6, ...shards },
	{ id: HeroPalaceType.REBIRTH, system: System.rebirth, help: 7, ...conversionPage(conversions.rebirth) },
	{ id: HeroPalaceType.GOBACK, system: System.regression, help: 38, ...conversionPage(conversions.regression) },
	{ id: HeroPalaceType.REPLACEMENT, system: System.replacement, help: 46, ...conversionPage(conversions.replacement) },
] as const;

/** The screen on which heroes are made, decomposed, reset and replaced. */
export class HeroPalacePanel extends Panel {
	override preUrl = "Prefab/HeroPalace/HeroPalacePre";
	override view = View({ tabs: TabStripCom, btnHelp: Node });
	override hides: Panel["hides"] = ["head", "money", "bar"];
	selectIndex: number = HeroPalaceType.SYNTHESIZE;
	/** The id of the hero whose recipe the evolution page selects at first; 0 for the first recipe. */
	selectHeroID = 0;

	override onShow() {
		super.onShow();
		// True from the choice of a tab until its page has begun. Without it, a later `draw` of
		// the same tab would reset what the player has selected.
		let isFresh = true;
		this.com.tabs.open(this, {
			// Only the first tab can have a dot. It appears if any camp has a 1: with `reds` [0,
			// 0, 1], the third camp causes it.
			tabs: () => pages.map((page, at) => ({ ...page, dot: at === 0 && HeroPalaceControl.reds.includes(1) })),
			changed: [HeroPalaceControl.changed],
			first: pages[this.selectIndex].id,
			onChosen: (tab) => {
				if (tab.id !== this.selectIndex) MySoundManager.playUISound("page");
				this.selectIndex = tab.id;
				// The palace ids in `PanelId` must follow each other in tab order: tab 3 gives
				// `PanelId.palace` + 3.
				this.shownTab = PanelId.palace + tab.id;
				isFresh = true;
			},
			draw: (tab, page) => {
				// If there is no page yet, the flag stays set, so that a later call can still
				// begin it.
				if (!isFresh || !page) return;
				isFresh = false;
				tab.begin(page, this.selectHeroID);
			},
		});
	}

	/**
	 * Restores the defaults, so that the next opening starts on the first tab and recipe unless
	 * told otherwise.
	 */
	override onLeave() {
		this.selectIndex = HeroPalaceType.SYNTHESIZE;
		this.selectHeroID = 0;
		HeroPalaceControl.GC_HECHENG_REDS([]);
	}

	help() {
		HelpManeger.showHelp(pages[this.selectIndex].help, this.com.btnHelp.toStage(this.com.btnHelp.middle));
	}
}
