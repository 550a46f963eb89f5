import { CombatType } from "../../configs/CombatType";
import { battles } from "../../manager/gates";
import { HelpManeger } from "../../manager/HelpManeger";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { Role } from "../../role/Role";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { guideManage, guideweakManage } from "../guide/guideManage";
import { AlertManege } from "../Tips/AlertManege";
import { AbyssData } from "./AbyssData";
import { JWShenYuanCom } from "./JWShenYuanCom";

const EXHAUSTED = 2;

/** The start screen of the abyss, a game mode in which the player fights floor after floor. */
export class JWShenYuanPanel extends Panel {
	override preUrl = "Prefab/MaoxianPanel/JWShenYuanPre";
	override view = JWShenYuanCom;
	override preloadAnyList = [{ url: "Prefab/mapprefabs/2003", type: "prefab" as const }];
	override hides: Fixture[] = ["head", "bar"];
	override musicScreen = "shenyuan" as const;

	override onShow() {
		super.onShow();
		guideManage.sendWeaknextstep(guideweakManage.jwsy_stepId);
		AbyssData.set({ isBattle: true });
		const figure = this.com.stand.addChild(Role.of(Hero.roleBase.body, { side: -1, scale: 0.62 }));
		this.own(() => figure.dispose());
		this.watch(AbyssData.changed, () => this.com.show(AbyssData.data));
		if (!battles.resumeBattle(CombatType.abyss)) Msg.CG_LIANYU_QUERY();
	}

	begin() {
		if (AbyssData.bufferList.length > 0) return PanelManager.show("JWSYBuffPanel");
		const lineUp = () => PanelManager.openBuzhen(this, CombatType.abyss, "");
		if (AbyssData.data?.status !== EXHAUSTED) return lineUp();
		AlertManege.confirm(
			"本日已不可获得累计奖励，但依然可以继续<br/>挑战<color=#217F81>首通奖励</c>和<color=#217F81>排行榜排名</c>，是否确认继续挑战？",
			[],
			lineUp,
		);
	}

	claimFirst() {
		if (AbyssData.data) Msg.CG_LIANYU_FIRST_REWARD_GET(AbyssData.data.firstNeedLv, 0);
	}

	openSupport() {
		PanelManager.show("JWSYSupportPanel");
	}

	openRewards() {
		PanelManager.show("JWSYRewardListPanel");
	}

	openRanks() {
		PanelManager.show("JWSYRankPanel");
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_17, this.com.btnHelp.toWorld());
	}

	back() {
		PanelManager.openMaoxianUIPanel();
		this.close();
	}
}
