import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { LevelUpData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { Role } from "../../role/Role";
import { TipsPanel } from "../component/TipsPanel";
import { RoleLvUpCom } from "./RoleLvUpCom";

/** The scale of the player's figure, which must fit below the title. */
const FIGURE_SCALE = 0.95;

/** Shows the new level, its rewards, and a feature: one that this level unlocks, or else the next one. */
export class RoleLvUpPanel extends TipsPanel {
	override preUrl = "Prefab/guide/RoleLvUpPrefab";
	override staysOpen = true;
	override view = RoleLvUpCom;
	override maskopacity = 215;
	override musicwindows = "get" as const;
	data = new LevelUpData();

	override onShow() {
		super.onShow();
		const { com } = this;
		const { oldLv, newLv, items, noticeLv, panelId, dialog, dialogName, content } = this.data;
		com.light.node.active = false;
		const figure = com.stand.addChild(Role.of(Hero.roleBase.body, { scale: FIGURE_SCALE }));
		this.own(() => figure.destroy());
		this.present((script) => com.leapIn(script, figure));
		com.label_oldLevel.string = `Lv.${oldLv}`;
		com.label_newLevel.string = `Lv.${newLv}`;
		com.grid.node.active = items.length > 0;
		com.grid.show(items);

		const isOpen = noticeLv <= newLv;
		com.feature.active = noticeLv > 0;
		if (noticeLv > 0) com.icon_function.path = `image/system/${dialog}`;
		com.label_name.string = dialogName;
		com.label_desc.string = content;
		com.label_level.string = isOpen ? LangManager.getLang("已开启") : LangManager.getLangArg("{1}级开启", [noticeLv]);
		com.btn_go.active = isOpen && PanelManager.canOpen(panelId);
		// If there is a button, block the taps around it, so that a tap that just misses it doesn't close the window.
		com.feature.isBlockInputEvents = com.btn_go.active;
	}

	go() {
		this.close();
		PanelManager.open(this.data.panelId);
	}
}
