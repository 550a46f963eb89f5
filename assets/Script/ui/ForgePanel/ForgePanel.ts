import { PanelId } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { HelpManeger } from "../../manager/HelpManeger";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { ForgeControl, forgeAttempted } from "./ForgeControl";
import { ForgePanelCom } from "./ForgePanelCom";

const pages = [
	{ page: "Prefab/ForgePanel/ForgeEquipSynthesisPre", needs: System.forge, help: 10 },
	{ page: "Prefab/ForgePanel/ForgeRuneSynthesisPre", needs: System.runes, help: 24 },
	{ page: "Prefab/ForgePanel/ForgeEquipDecomposePre", needs: System.salvage, help: 10 },
	{ page: "Prefab/ForgePanel/ForgeEquipResetPre", needs: System.reroll, help: 48 },
];

/** When the hammer hits the anvil, in milliseconds from the start of its animation. */
const BLOWS = [220, 460];

/**
 * The screen of the forge. A page that the player's level hasn't unlocked yet may be visible, but the server refuses to
 * forge anything there.
 */
export class ForgePanel extends Panel {
	override preUrl = "Prefab/ForgePanel/ForgePre";
	override view = ForgePanelCom;
	override hides: Fixture[] = ["bar", "head"];
	override uilist = pages.map(({ page }) => ({ url: page, type: "prefab" as const }));
	selectIndex = 0;
	#help = 0;

	override onShow() {
		super.onShow();
		const { com, selectIndex } = this;
		com.hammer.play("idle", true);
		com.paginationBtn.open(this, {
			tabs: () =>
				pages.map((row, id) => ({
					...row,
					id,
					hidden: id > 0 && id !== selectIndex && !RoleSystemDefiine.isShow(row.needs),
				})),
			first: selectIndex,
			onChosen: ({ id, help }) => {
				// `PanelId.runes` is the id of the second page, and the ids of the next pages follow it.
				this.shownTab = PanelId.runes + id - 1;
				this.#help = help;
				MySoundManager.playUISound("page");
			},
			draw({ needs }) {
				com.closed.active = !RoleSystemDefiine.isOpen(needs, false);
				com.closedLabel.string = LangManager.getLangArg("{1}级解锁", [RoleSystemDefiine.getRolesystem(needs)?.lv ?? 0]);
			},
		});
		this.own(forgeAttempted.watch(() => this.#swing()));
	}

	override onLeave() {
		this.selectIndex = 0;
	}

	help() {
		HelpManeger.showHelp(this.#help, this.com.btnHelp.toStage(this.com.btnHelp.middle));
	}

	#swing() {
		this.com.hammer.play(ForgeControl.lastResult, false, "idle");
		for (const time of BLOWS) this.after(time, () => MySoundManager.playUISound("equip"));
	}
}
