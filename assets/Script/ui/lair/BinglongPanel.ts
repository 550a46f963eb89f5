import { CombatType } from "../../configs/CombatType";
import { PanelId } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { Script } from "../../core/Script";
import { battles } from "../../manager/gates";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { guideManage, guideweakManage } from "../guide/guideManage";
import { BinglongPanelCom } from "./BinglongPanelCom";
import { LairData } from "./LairData";
import { wakeBoss } from "./wakeBoss";

const windows = {
	story: ["BinglongStoryPanel", Msg.CG_COPY_DRAGON_BOSS_QUERY],
	affixes: ["BlCTiaoPanel", Msg.CG_COPY_DRAGON_BOSS_CITIAO],
	ranks: ["BlHurtRankPanel", Msg.CG_COPY_DRAGON_RANK_QUERY],
	rewards: ["BlHurtRewardPanel", Msg.CG_COPY_DRAGON_HURT_QUERY],
} as const;

/** The ice dragon's lair: the boss, the next reward for damage, and today's ranking. */
export class BinglongPanel extends Panel {
	override preUrl = "Prefab/binglongPanel/binglongPanelPre";
	override view = BinglongPanelCom;
	override hides: Fixture[] = ["head", "bar"];

	override onShow() {
		super.onShow();
		guideManage.sendWeaknextstep(guideweakManage.blcx_stepId, true);
		if (battles.resumeBattle(CombatType.lair)) return;
		const { com } = this;
		// Request the screen's data if it hasn't been loaded yet.
		if (!LairData.state) PanelManager.openBLCX();
		this.watch(LairData.changed, () => LairData.state && com.show(LairData.state, LairData.cTiao));
		this.watch(
			RoleSystemDefiine.changed,
			() => (com.double.active = !!RoleSystemDefiine.getRolesystem(System.lair)?.dobule),
		);
		com.scrollRank.scrollTo(0);
		Script.run(this, (script) => wakeBoss(script, com.skNode, ["stand0", "stand"]));
		this.#introduce();
	}

	back() {
		PanelManager.openMaoxianUIPanel();
		this.close();
	}

	ask(_touch: unknown, name: keyof typeof windows) {
		const [screen, request] = windows[name];
		PanelManager.showOnAnswer(screen, request);
	}

	fight() {
		PanelManager.openBuzhen(this, CombatType.lair, "");
	}

	#introduce() {
		if (RoleSystemDefiine.panelfristOpen.includes(PanelId.lair)) return;
		PanelManager.show("BingLongGuidePanel", { read: () => RoleSystemDefiine.CG_ROLESYSTEM_OPEN(PanelId.lair) });
	}
}
