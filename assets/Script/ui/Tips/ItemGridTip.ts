/*
 * Fills one tip for several kinds of goods and shows the buttons that the item's flags permit.
 * `onShow` first branches on the class of the data, since a hero has other facts than an item, and
 * then sets the sources and buttons for both. While the tip is open, changes to the hero or the
 * bag refresh the held amount. Most button methods close the tip before going on.
 */
import { Label, Node, RichText, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import type { HeroSimple } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { HeroText } from "../../utils/HeroText";
import { BagData } from "../bag/BagData";
import { ItemDefine } from "../bag/ItemDefine";
import { waysTo } from "../bag/WayRules";
import { linkButton } from "../comPrefab/linkButton";
import { DataHero, DataRewardHero, DataSuiPian } from "../grid/GridData";
import { GoodsTip } from "./Tip";
import { factText, heldText } from "./TipHeadCom";

/**
 * Any one of these operations is enough to show the use button.
 */
const USES = [ItemDefine.ITEM_OP_USE, ItemDefine.ITEM_OP_USE_BATCH, ItemDefine.ITEM_OP_USE_BOX];

/** The tip of an item, a fragment or a hero. */
export class ItemGridTip extends GoodsTip {
	override preUrl = "Prefab/Tips/ItemTipPre";
	override view = View({
		txtDesc: RichText,
		txtWays: Label,
		buttons: Node,
		btnSource: Node,
		btnDetail: Node,
		btnSell: Node,
		btnCompose: Node,
		btnUse: Node,
		btnGo: Node,
	});

	override onShow() {
		super.onShow();
		const { data, com } = this;
		if (data instanceof DataHero) this.#showHero(data);
		else {
			// Undefined lets `showItem` fall back to the type name of the item.
			const kind = data instanceof DataRewardHero ? LangManager.getLang("英雄") : undefined;
			for (const { changed } of [Hero, BagData])
				this.watch(changed, () => this.head.showItem(data, heldText(data), kind));
			com.txtDesc.string = [data.desc1, data.desc2].filter(Boolean).join("<br/>");
		}

		// If the tip has buttons, one of them shows the item's sources. Otherwise, name the sources here.
		const ways = data.isShowBtn ? [] : waysTo(data).map(({ name }) => name);
		// Different ways can share a name, so the set removes repeats before the names are joined.
		com.txtWays.string = LangManager.getLangArg("获取途径：{1}", [[...new Set(ways)].join("、")]);
		com.txtWays.node.active = ways.length > 0;
		const allows = (operation: number) => ItemDefine.allows(data.opflag, operation);
		com.btnSource.active = allows(ItemDefine.ITEM_OP_SOURCE);
		// A fragment gets this button even if its flags don't include the operation, because
		// `askForHero` can look up its hero.
		com.btnDetail.active = allows(ItemDefine.ITEM_OP_DETAIL) || data instanceof DataSuiPian;
		com.btnSell.active = allows(ItemDefine.ITEM_OP_SELL);
		com.btnCompose.active = allows(ItemDefine.ITEM_OP_HECHENG);
		com.btnUse.active = USES.some(allows);
		com.btnGo.active = data.panelID > 0;
		this.watch(RoleSystemDefiine.changed, () => linkButton(com.btnGo, data.panelID));
		// This comes after the buttons are set, because it hides the row if none of them is
		// active.
		com.buttons.active = data.isShowBtn && com.buttons.children.some((button) => button.active);
	}

	use() {
		this.leaveFor(() => PanelManager.openuseItemPanel(this.data));
	}

	/** Opens the screen where the item is spent. */
	goToUse() {
		const { panelID } = this.data;
		// If the panel may not be opened, the tip stays open.
		if (PanelManager.mayOpen(panelID)) this.leaveFor(() => PanelManager.open(panelID));
	}

	compose() {
		this.leaveFor(() => PanelManager.openhechengPanel(this.data));
	}

	/**
	 * Asks the server which hero or heroes a fragment can give. For a single hero the tip stays
	 * open, and `openHeroBookDetailPane` closes it once there is a hero to show.
	 */
	askForHero() {
		const { data } = this;
		// A fragment without a rarity gives a random hero, so show all possible ones.
		if (data instanceof DataSuiPian && data.grade === 0)
			this.leaveFor(() => PanelManager.showOnAnswer("GridBoxPanel", () => Msg.CG_SUIPIAN_HERO_SUMMON_QUERY(data.id)));
		else Msg.CG_SUIPIAN_HERO_QUERY(data.id);
	}

	openHeroBookDetailPane(_heroId: number, hero: HeroSimple) {
		this.leaveFor(() => PanelManager.openHeroBookPanel(hero));
	}

	#showHero(hero: DataHero) {
		// An empty camp or job is left out, so no stray separator remains.
		const kind = [HeroText.getCampStr(hero.camp), HeroText.getJobStr(hero.job)].filter(Boolean).join(" · ");
		this.head.showItem(hero, factText(LangManager.getLang("战力"), hero.source.zhandouli), kind);
		// The hero's own label comes first, and the description of the job replaces it if it is
		// empty.
		this.com.txtDesc.string = hero.source.label || hero.jobDesc;
	}
}
