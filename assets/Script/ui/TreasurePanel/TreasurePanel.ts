/*
 * Hosts two pages in a tab strip: the seals, which are part of the panel's own view, and the
 * dragon, which is given as a prefab path. Openers choose the page and its content through the
 * public fields. When a page is requested, `#openSeals` or `#openDragon` passes these on to
 * `SealData` and `DragonData`, whose `begin` clears what was shown before.
 */
import { System } from "../../configs/SystemDefine";
import { REINFORCEMENT_CHAPTER } from "../../configs/sharedNumbers";
import { MySoundManager } from "../../manager/MySoundManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Panel } from "../component/Panel";
import { guideManage, guideweakManage } from "../guide/guideManage";
import { DragonData } from "./DragonData";
import { SealData } from "./SealData";
import { DRAGON_CHAPTER, GuardDragonTab, SealQuery } from "./TreasureDefine";
import { TreasurePanelCom } from "./TreasurePanelCom";

/** The screen for the seal chapters and the guard dragon, which make all heroes stronger. */
export class TreasurePanel extends Panel {
	static readonly TREASURE_SEAL_TYPE = 0;
	static readonly TREASURE_GUARDL_TYPE = 1;
	override preUrl = "Prefab/TreasurePanel/TreasurePre";
	override view = TreasurePanelCom;
	selectIndex: number = TreasurePanel.TREASURE_SEAL_TYPE;
	/** Whether the page of the seals opens with the chapter `REINFORCEMENT_CHAPTER`. */
	openYuanJun = false;
	groupID = 0;
	/**
	 * The tab with which the dragon's page opens. Opening the seals sets it back to the first.
	 */
	guardIndex: number = GuardDragonTab.UpGrade;

	override onShow() {
		super.onShow();
		const pages = [
			{
				hasDot: () => SealData.chapters.some(({ dot }) => dot > 0),
				page: this.com.sealPage,
				request: () => this.#openSeals(),
			},
			{
				hasDot: () => RoleSystemDefiine.isRed(System.dragon),
				page: "Prefab/TreasurePanel/GuardDragonPre",
				request: () => this.#openDragon(),
			},
		];
		this.com.btnList.open(this, {
			// `hasDot` is called anew whenever the strip asks for the tabs, and is kept out of the
			// objects it receives.
			tabs: () => pages.map(({ hasDot, ...tab }, id) => ({ ...tab, id, dot: hasDot() })),
			changed: [SealData.changed],
			first: this.selectIndex,
			onChosen: ({ id }) => {
				MySoundManager.playUISound("page");
				this.selectIndex = id;
			},
		});
		guideManage.sendWeaknextstep(guideweakManage.bj_stepId);
	}

	override onLeave() {
		// Restores the defaults, so that the next opening doesn't inherit this one's page or
		// chapter.
		Object.assign(this, { selectIndex: TreasurePanel.TREASURE_SEAL_TYPE, groupID: 0, openYuanJun: false });
	}

	#openSeals() {
		this.guardIndex = GuardDragonTab.UpGrade;
		SealData.begin(this.openYuanJun ? REINFORCEMENT_CHAPTER : this.groupID, SealQuery.chapters);
	}

	#openDragon() {
		// Stores the tab before the page is built, since `GuardDragonCom` reads `DragonData.tab`
		// when the dragon appears.
		DragonData.begin(this.guardIndex);
		// Both pages share `SealData`; the different `kind` makes it ignore a late answer meant
		// for the other page.
		SealData.begin(DRAGON_CHAPTER, SealQuery.dragon);
	}
}
