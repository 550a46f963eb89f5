import { Label, Node, View } from "#engine";
import { CombatType } from "../../configs/CombatType";
import { ItemId } from "../../configs/ItemId";
import { PanelId } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { HelpManeger } from "../../manager/HelpManeger";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { spend } from "../bag/spend";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import { colors } from "../kit/styles";
import { CabinetCom } from "./CabinetCom";
import { HeroListControl } from "./HeroListControl";
import { ALL_CAMPS } from "./HeroOrderRules";
import { RESONANCE_LEVEL, ResonanceData } from "./ResonanceData";

const Menu = { heroes: 1, book: 2, resonance: 3 };
const PANEL_IDS = [PanelId.heroes, PanelId.heroBook, PanelId.resonance];

/** The screen with three tabs: the player's heroes, the book of all heroes, and resonance. */
export class HeroListPanel extends Panel {
	override preUrl = "Prefab/HeroListPanel/HeroListPre";
	override view = View({ tabs: TabStripCom, cabinet: CabinetCom, lblHeroCount: Label, btnHelp: Node });
	override preloadAnyList: Panel["preloadAnyList"] = [{ url: "Prefab/HeroPanel/HeroMainPre", type: "prefab" }];

	menuType = Menu.heroes;
	/** The camp that `CabinetCom` shows when the screen is next opened. */
	campType = ALL_CAMPS;

	override onShow() {
		super.onShow();
		const { tabs, cabinet, lblHeroCount } = this.com;
		cabinet.camp = Math.max(ALL_CAMPS, this.campType);
		this.campType = ALL_CAMPS;
		tabs.open(this, {
			tabs: () => [
				{ id: Menu.heroes, page: cabinet.node, dot: HeroListControl.dotted.size > 0, request: Msg.CG_HERO_BAG_DOTS },
				{ id: Menu.book, page: "Prefab/HeroListPanel/HeroBookPagePre", system: System.heroBook },
				{
					id: Menu.resonance,
					page: "Prefab/HeroListPanel/HeroLevelSharedPre",
					locked: Hero.roleBase.lv < RESONANCE_LEVEL && !ResonanceData.nextPrice,
					dot: ResonanceData.hasFreeSlot,
					request: Msg.CG_XINGYAOMEN_GONGMING_QUERY,
					ready: !!ResonanceData.nextPrice,
				},
			],
			changed: [HeroListControl.changed, ResonanceData.changed, Hero.changed],
			first: this.menuType,
			onChosen: ({ id }) => {
				this.menuType = id;
				this.shownTab = PANEL_IDS[id - 1];
			},
		});
		this.watch(HeroListControl.changed, () => {
			const { dataArr, capNum } = HeroListControl;
			lblHeroCount.string = `${dataArr.length}/${capNum}`;
			lblHeroCount.color = dataArr.length < capNum ? colors.white : colors.bad;
		});
	}

	buyPlaces() {
		const price = { id: ItemId.diamonds, cnt: HeroListControl.buyZuanshi };
		spend(price, Msg.CG_HERO_CAP_BUY, "是否花费{1}钻石扩充英雄背包？");
	}

	editFormation() {
		PanelManager.showOnAnswer("CombatMainPanel", () => PanelManager.openBuzhen(this, CombatType.mainLine, ""));
	}

	help() {
		const id = this.menuType === Menu.resonance ? HelpManeger.HELP_MISC_4 : HelpManeger.HELP_MISC_1;
		HelpManeger.showHelp(id, this.com.btnHelp.toWorld());
	}
}
