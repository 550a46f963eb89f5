import { onClick } from "../../comCom/rows";
import { Script } from "../../core/Script";
import { HelpManeger } from "../../manager/HelpManeger";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { JjcLadderData } from "../../net/NetData";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { ShopType } from "../shop/RefreshDefine";
import { LadderData } from "./LadderData";
import { LadderState } from "./LadderRules";
import { tiantiCom } from "./tiantiCom";

export class tiantiPanel extends Panel {
	override preUrl = "Prefab/JingjiPrefab/tianti/tiantiPre";
	override view = tiantiCom;
	override hides: Fixture[] = ["head", "money", "bar"];
	override musicScreen = "jjc" as const;
	/**
	 * Whether the opponents are still moving to their places. During this time, the player can't challenge or refresh.
	 */
	anim_move_flag = false;
	#animation?: Script;
	#drawn?: JjcLadderData;

	override onfrist() {
		this.com.money_zhuanshi.lastPanel = this;
		for (const [place, foe] of this.com.player_node.entries()) onClick(foe.node, () => this.enter_chanllenge(place));
	}

	override onShow() {
		super.onShow();
		LadderData.anim_flag = false;
		this.watch(LadderData.changed, () => this.begin_handle());
		this.#animate("enter");
	}

	begin_handle() {
		const data = LadderData.server_data;
		if (!data) return;
		this.com.show(data, () => this.#timeIsUp());
		if (LadderData.anim_flag && data !== this.#drawn) {
			LadderData.anim_flag = false;
			this.#animate("refresh");
		}
		if (data !== this.#drawn && data.state === LadderState.notOpen) Msg.CG_JJC_LADDER_MOBAI_QUERY();
		this.#drawn = data;
	}

	enter_chanllenge(place: number) {
		const foe = LadderData.server_data?.list[place];
		if (foe && !this.anim_move_flag) PanelManager.call("tiantiFightPanel", "setdata", foe);
	}

	btn_hangle(_touch: unknown, command: string) {
		const acts: Record<string, () => void> = {
			btn_first: () => this.#challengeAll(),
			btn_refresh: () => this.#refresh(),
			btn_rank: () => PanelManager.show("tiantiRankPanel"),
			btn_record: () => PanelManager.show("tiantiRecordPanel"),
			btn_king: () => PanelManager.show("tiantiWangzhePanel"),
			btn_shop: () => PanelManager.openShop(ShopType.ladder, this),
		};
		acts[command]();
	}

	btn_help() {
		const button = this.ui.get("btn_help");
		HelpManeger.showHelp(HelpManeger.HELP_MISC_42, button.toStage(button.middle));
	}

	#challengeAll() {
		if (!this.anim_move_flag) Msg.CG_JJC_LADDER_COMBAT_ONEKEY();
	}

	#refresh() {
		if (this.anim_move_flag) return;
		LadderData.anim_flag = true;
		MySoundManager.playUISound("refresh");
		Msg.CG_JJC_LADDER_REFRESH();
	}

	#timeIsUp() {
		// Ignore the end of an old countdown, which may still be running in the label.
		if (LadderData.time.left > 0) return;
		if (LadderData.server_data?.state === LadderState.notOpen) Msg.CG_JJC_LADDER_QUERY();
		LadderData.timeIsUp();
	}

	#animate(move: "enter" | "refresh") {
		this.#animation?.cancel();
		this.#animation = Script.run(this, (script) => {
			this.anim_move_flag = true;
			script.own(() => (this.anim_move_flag = false));
			return this.com[move](script);
		});
	}
}
