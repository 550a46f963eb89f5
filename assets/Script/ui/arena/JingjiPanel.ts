import { Skeleton } from "#engine";
import { onClick } from "../../comCom/rows";
import { CombatType } from "../../configs/CombatType";
import { System } from "../../configs/SystemDefine";
import { battles } from "../../manager/gates";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import { Action } from "../../role/Action";
import { NodeLooks } from "../../utils/NodeLooks";
import { BattleData } from "../battle/BattleData";
import { EffectType } from "../component/PanelEffect";
import type { Fixture } from "../component/ScreenStack";
import { TipsPanel } from "../component/TipsPanel";
import { DotData } from "../mainpanel/DotData";
import { ArenaData } from "./ArenaData";
import { JingjiCom } from "./JingjiCom";

const BEAT = 200;

function enterThrones() {
	DotData.zhanshenDot = false;
	DotData.setJingJiHongDian(RoleSystemDefiine.isRed(System.arena));
	PanelManager.showOnAnswer("zhanshenPanel", Msg.CG_THE_STARS_QUERY);
}

// biome-ignore format: a table
const tiles = [
	{ node: "guanjunNode", badge: "guanJunBattle", system: System.league, battle: CombatType.league, screen: "guanjunPanel", request: () => PanelManager.openJingjiGuanjun() },
	{ node: "wangzheNode", badge: "wangZheBattle", system: System.king, battle: CombatType.king, screen: "wangzhehallPre", request: () => PanelManager.openJingjiWangzhe() },
	{ node: "zhanshenNode", badge: "zhanShenBattle", system: System.throne, battle: CombatType.throne, screen: "zhanshenPanel", request: enterThrones },
] as const;

/** The arena's main screen. The screen of a mode replaces it as soon as the server has answered. */
export class JingjiPanel extends TipsPanel {
	override preUrl = "Prefab/JingjiPrefab/JingjiPre";
	override view = JingjiCom;
	override effectType = EffectType.fade;
	override blackMask = false;
	override hides: Fixture[] = ["bar"];
	override musicwindows = "jjc" as const;

	override onfrist() {
		for (const tile of tiles) onClick(this.com[tile.node], () => this.#enter(tile));
	}

	override onShow() {
		super.onShow();
		Msg.CG_JJC_ACT_LIST();
		Msg.CG_JJCGODWAR_DANMU_QUERY();
		for (const { changed } of [ArenaData, RoleSystemDefiine, BattleData]) this.watch(changed, () => this.#draw());
		this.every(BEAT, () => this.com.drawTimes());
	}

	#draw() {
		for (const { node, badge, system, battle } of tiles) {
			const tile = this.com[node];
			const isOpen = RoleSystemDefiine.drawEntry(system, tile, tile.get("suo"));
			NodeLooks.setGray(tile.get("face"), !isOpen);
			this.com[badge].active = BattleData.isRunning(battle);
		}
		this.com.draw();
	}

	#enter({ node, system, battle, screen, request }: (typeof tiles)[number]) {
		if (!RoleSystemDefiine.isOpen(system)) return;
		if (battles.resumeBattle(battle)) return this.close();
		this.com[node].get("figure", Skeleton).play(Action.VICTORY, false, Action.STAND);
		PanelManager.setIfLoaded(screen, { direction_enter: false });
		request();
	}
}
