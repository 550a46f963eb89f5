import { onClick } from "../../comCom/rows";
import { Script } from "../../core/Script";
import { Tap } from "../../core/Tap";
import { HelpManeger } from "../../manager/HelpManeger";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { Role } from "../../role/Role";
import { Countdown } from "../../utils/Countdown";
import { ServerClock } from "../../utils/ServerClock";
import { chestAt, unwrap } from "../comPrefab/Unwrapping";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { guideManage, guideweakManage } from "../guide/guideManage";
import { ShopType } from "../shop/RefreshDefine";
import { toast } from "../Tips/toast";
import { ChestState, BraveManTriedControl as trial } from "./BraveManTriedControl";
import { BraveManTriedPanelCom, STAGES_A_CHEST } from "./BraveManTriedPanelCom";

/** Counts down to one second after midnight, in the time zone of the device. */
const untilTomorrow = () => Countdown.until(new Date(ServerClock.now * 1000).setHours(24, 0, 1, 0) / 1000);

/** The main screen of the trial, with an island for each stage. Opens when the server's answer has arrived. */
export class BraveManTriedPanel extends Panel {
	override preUrl = "Prefab/MaoxianPanel/BraveManTriedPre";
	override view = BraveManTriedPanelCom;
	override hides: Fixture[] = ["head", "bar"];
	override musicScreen = "drill" as const;
	override preloadAnyList = ["lianminAnim", "juanguAnim"].map((show) => ({
		url: `uispine/${show}`,
		type: "skeleton" as const,
	}));

	override onfrist() {
		this.com.arrange();
		for (const [at, stage] of this.com.stages.entries()) onClick(stage, () => this.#onStage(at + 1));
		for (const [at, chest] of this.com.reasureChest.children.entries()) onClick(chest, () => this.#onChest(at));
	}

	override onShow() {
		super.onShow();
		const { com } = this;
		PanelManager.peek("BraveManTriedSelectPanel")?.dismiss();
		guideManage.sendWeaknextstep(guideweakManage.yzsl_stepId, true);
		const figure = com.stand.addChild(Role.of(Hero.roleBase.body, { side: -1, scale: 0.4 }));
		this.own(() => figure.dispose());
		Script.run(this, async (script) => {
			com.showIslands(script);
			await com.showArrow(script);
		});
		com.reset.show(untilTomorrow(), { text: "{1}后重置", onEnd: () => this.#retry() });
		this.own(() => com.reset.stop());
		this.watch(trial.changed, () => {
			com.draw();
			if (trial.sweep) PanelManager.show("BraveManTriedMopUpPanel", trial.sweep);
			trial.sweep = undefined;
		});
		Msg.CG_DRILL_FRIEND_HELP_QUERY();
		Msg.CG_DRILL_HERO();
		Msg.CG_DRILL_FUHUO_QUERY();
	}

	override onLeave() {
		trial.comeback = undefined;
	}

	/** Plays the animation of a refilled chest, if there is one. Called when the reward pop-up closes. */
	playBoxAnim() {
		if (!trial.comeback) return;
		const { boxType, boxId } = trial.comeback;
		trial.comeback = undefined;
		trial.markChest(boxId, ChestState.waiting);
		Script.run(this, (script) => this.com.playComeback(script, boxType, this.com.reasureChest.children[boxId - 1]));
	}

	back() {
		PanelManager.openMaoxianUIPanel();
		this.close();
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_18, this.com.helpBtn.toWorld());
	}

	onArrow() {
		this.#onStage(trial.drillId);
	}

	openSupport() {
		PanelManager.show("FriendsSupportPanel");
	}

	openShop() {
		PanelManager.openShop(ShopType.trial, this);
	}

	openRevival() {
		Msg.CG_DRILL_FUHUO_QUERY();
		PanelManager.show("HeroResurrectionPanel");
	}

	#retry() {
		if (PanelManager.isInSight("BraveManTriedPanel"))
			PanelManager.showOnAnswer("BraveManTriedPanel", Msg.CG_DRILL_QUERY);
		else this.whenUncovered(() => this.#retry());
	}

	#onStage(stage: number) {
		const request = () => Msg.CG_DRILL_INFO(stage);
		if (stage <= trial.drillId) return request();
		if (stage % STAGES_A_CHEST !== 0) return toast("请先通关前置关卡");
		this.#onChest(stage / STAGES_A_CHEST - 1);
		// Don't let the stage's button wait for this request, because the server doesn't answer if the stage hasn't
		// been reached yet.
		Tap.detached(request);
	}

	#onChest(at: number) {
		const { state, index, reward } = trial.box[at];
		if (state === ChestState.ahead) PanelManager.show("BraveManTriedRewardPanel", { reward });
		else if (state === ChestState.claimed) toast("奖励已领取");
		else unwrap(chestAt(at), () => Msg.CG_DRILL_BOX_GET(index));
	}
}
