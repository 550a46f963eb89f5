/*
 * Celebrates a new level of the dragon: the old and new level, the changed attributes, a light
 * effect and the dragon in its victory pose. The opener sets `level`, `oldAttrs` and `newAttrs`
 * before `onShow` reads them.
 */
import { Label, Node, Skeleton, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { Attr } from "../../net/NetData";
import { Action } from "../../role/Action";
import { Role } from "../../role/Role";
import { TipsPanel } from "../component/TipsPanel";
import { ChangeListCom } from "../HeroPanel/ChangeListCom";
import { attrChanges } from "./AttrListCom";
import { DragonData } from "./DragonData";

export class DragonUpgradePanel extends TipsPanel {
	override preUrl = "Prefab/TreasurePanel/DragonUpgradePre";
	override view = View({ light: Skeleton, stand: Node, changes: ChangeListCom, oldGrade: Label, newGrade: Label });
	override maskopacity = 225;
	override musicwindows = "get" as const;
	/**
	 * The level just reached. The old one is derived from it: 5 is shown as a step from 4 to 5.
	 */
	level = 1;
	oldAttrs: Attr[] = [];
	newAttrs: Attr[] = [];

	override onShow() {
		super.onShow();
		const { com } = this;
		com.oldGrade.string = LangManager.getLangArg("{1}级", [this.level - 1]);
		com.newGrade.string = LangManager.getLangArg("{1}级", [this.level]);
		com.changes.show(attrChanges(this.oldAttrs, this.newAttrs));
		com.light.play("animation", false, "idle");
		const dragon = com.stand.addChild(Role.of(DragonData.answers.dragon?.body ?? 0, { side: -1, scale: 1.5 }));
		dragon.play(Action.VICTORY, false);
		// `onShow` creates a new dragon each time, so its disposal is handed to the panel.
		this.own(() => dragon.dispose());
	}
}
