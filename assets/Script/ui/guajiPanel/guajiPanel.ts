import { assign, type Node, Timer } from "#engine";
import { CombatType } from "../../configs/CombatType";
import { System } from "../../configs/SystemDefine";
import { Tap } from "../../core/Tap";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { EquipData } from "../bag/EquipData";
import { Panel } from "../component/Panel";
import { type Fixture, ScreenStack } from "../component/ScreenStack";
import { FIRST_WEAK_STEP, guideManage } from "../guide/guideManage";
import { RoleLvUpData } from "../guide/RoleLvUpData";
import { WeakGuideManage } from "../guide/WeakGuideManage";
import { IdleOffers } from "../idleWindows/IdleOffers";
import { OnlineRewardData } from "../online/OnlineRewardData";
import { BoardKind } from "../rank/RankRules";
import { toast } from "../Tips/toast";
import { GuajiContro } from "./GuajiContro";
import { guajiCom, MIN_IDLE } from "./guajiCom";

const BETWEEN_BATTLE_TAPS = 2000;
/**
 * In seconds. If the idle stage is open already, a level-up is only shown after this time without other windows, so
 * that the player first sees the reward that has led to it.
 */
const CALM_TICKS = 3;
const BATTLE_HINT = WeakGuideManage.ZHANDOU + 1;

const isPointing = () => PanelManager.peek("WeakGuidePanel")?.state === "open";
/** Whether no other screen covers the idle fight, and no request or screen is pending after a tap. */
const isCalm = () =>
	!Tap.isAnyPending &&
	ScreenStack.visiblePanels.findLast((panel) => panel.isBlockInputEvents) === PanelManager.peek("guajiMapPanel");

/** Shows how the idle income has increased, but not during a level-up or the tutorial. */
function showIncrease() {
	const hasRoom =
		isCalm() && !guideManage.isNovice && PanelManager.isGone("RoleLvUpPanel") && PanelManager.isGone("GuajiupPanel");
	if (IdleOffers.increase.length > 0 && !RoleLvUpData.pending && hasRoom) PanelManager.openGuajiUp();
}

function showLevelUp() {
	const { step, uplvGuide } = guideManage;
	if (!step || step.id < FIRST_WEAK_STEP || uplvGuide.includes(step.id)) PanelManager.openRolelvupPanel();
}

/** The texts and buttons of the idle stage, in front of `guajiMapPanel`. */
export class guajiPanel extends Panel {
	override preUrl = "Prefab/guajiPanel/guajiPrefab";
	override view = guajiCom;
	override isBlockInputEvents = false;
	override hides: Fixture[] = ["money"];
	override preloadAnyList: Panel["preloadAnyList"] = [{ url: "Prefab/CombatPrefab/combatPanel", type: "prefab" }];

	isFirstOpen = true;
	#lastBattleTap = -Infinity;
	#calmTicks = 0;

	override onfrist() {
		// Listen for taps here instead of with `click` in the prefab. The time box is moved into the map, where `click`
		// wouldn't find this panel's functions.
		const { timeBox } = this.com;
		timeBox.on("touchend", () => Tap.run(timeBox, () => this.openTimereward()));
	}

	override onShow() {
		super.onShow();
		const { com } = this;
		this.#lastBattleTap = -Infinity;
		this.#calmTicks = 0;
		for (const { changed } of [GuajiContro, Hero]) this.watch(changed, () => this.showdata());
		this.watch(RoleSystemDefiine.changed, () => com.updateBtn());
		this.watch(OnlineRewardData.changed, () => com.showLineTimereward());
		this.watch(ScreenStack.changed, () => this.#makeWayForEditor());
		this.every(1000, () => this.#tick());
		// Update the guide, which hides its hint if a level-up has to be shown first.
		guideManage.next();
		showLevelUp();
		this.watch(ScreenStack.changed, showIncrease);
		if (this.isFirstOpen) this.#startHint();
	}

	override onLeave() {
		this.moveTimeBox();
		PanelManager.close("GuajiupPanel");
		for (const name of ["battleBtn", "freeSweep"]) guideManage.compentStep.delete(name);
		if (WeakGuideManage.step !== BATTLE_HINT || guideManage.step) return;
		WeakGuideManage.step = 0;
		PanelManager.close("WeakGuidePanel");
	}

	showdata() {
		this.com.showdata();
		const targets = { battleBtn: this.getBattleNode(), freeSweep: GuajiContro.canMopup > 0 && this.com.saodang };
		for (const [name, target] of Object.entries(targets)) {
			if (target) guideManage.compentStep.set(name, target);
			else guideManage.compentStep.delete(name);
		}
	}

	getTgRewordNode() {
		return GuajiContro.claimableGoal ? this.com.tgReword : this.com.zhandoubtn;
	}

	getBattleNode() {
		return GuajiContro.claimableGoal ? undefined : this.com.zhandoubtn;
	}

	/**
	 * Moves the time box into the node `to`. Without `to`, or if this panel is closed, the box returns to this panel
	 * and is hidden.
	 */
	moveTimeBox(to?: Node) {
		if (!this.initFlag) return;
		const holder = (this.isOpened && to) || this.ui;
		const { timeBox } = this.com;
		if (timeBox.parent !== holder) assign(timeBox, { parent: holder, active: holder !== this.ui, x: 0, y: 0 });
	}

	/**
	 * Opens the window of the idle income, or shows why the player can't claim it. The idle time is only checked once
	 * the server has sent it.
	 */
	openTimereward() {
		if (GuajiContro.states > 0 && GuajiContro.guajiTime < MIN_IDLE) toast("需要累积一定收益才能领取哦!");
		else if (EquipData.get_equip_length() === 0) toast("背包已满请清理后再领取奖励!");
		else PanelManager.showOnAnswer("GuajiTimeRewardPanel", Msg.CG_BATTLE_HANG_QUERY);
	}

	onBattle() {
		if (!guideManage.getzdStepId()) return;
		if (GuajiContro.needLv > Hero.roleBase.lv) return toast("您的等级不够");
		if (GuajiContro.nowBattleID > GuajiContro.maxBattleID) return toast("已经是最大关卡无法挑战");
		if (Timer.currentTime - this.#lastBattleTap < BETWEEN_BATTLE_TAPS) return;
		this.#lastBattleTap = Timer.currentTime;
		PanelManager.openBuzhen(this, CombatType.mainLine, "");
	}

	onGoal() {
		const goal = GuajiContro.claimableGoal;
		if (!goal && !isPointing() && !guideManage.step) this.com.pointAtBattle();
		if (goal) Msg.CG_BATTLE_TONGGUAN_REWARD_GET(goal.index);
	}

	onSweep() {
		PanelManager.openGuajiSaodang();
	}

	onGoalList() {
		PanelManager.openGuajitgReward();
	}

	onRank() {
		PanelManager.openRank(BoardKind.stage, this);
	}

	onReports() {
		PanelManager.showOnAnswer("GuajizhanbaoPanel", () => Msg.CG_BATTLE_SHARK_QUERY(GuajiContro.nowBattleID));
	}

	onTask() {
		PanelManager.openTask();
	}

	onWorldMap() {
		PanelManager.openWordMap();
	}

	onBounties() {
		if (RoleSystemDefiine.isOpen(System.bounties)) PanelManager.openXuanshang();
	}

	onStrategy() {
		PanelManager.show("UserInfoGameGongLuePanel");
	}

	onOnlineReward() {
		if (RoleSystemDefiine.isOpen(System.online)) PanelManager.openOnlineReword();
	}

	#tick() {
		this.com.showTime();
		OnlineRewardData.requestWhenDue();
		this.#calmTicks = isCalm() ? this.#calmTicks + 1 : 0;
		if (this.#calmTicks >= CALM_TICKS && !guideManage.step) showLevelUp();
		// Show the increase of the idle income here too, because an earlier attempt may have been prevented by a screen
		// that then failed to open. Don't try it every second, because the window of the increase may fail to load,
		// too.
		if (this.#calmTicks === 1) showIncrease();
	}

	/**
	 * Removes the fight and this panel once the formation editor is open, and not earlier, because the editor's data
	 * may never arrive.
	 */
	#makeWayForEditor() {
		const editor = PanelManager.peek("CombatMainPanel");
		if (!editor?.isOpened || editor.lastPanel !== this) return;
		PanelManager.peek("guajiMapPanel")?.setToTeamSet();
		this.dismiss();
	}

	#startHint() {
		if (guideManage.getLvweakstep(Hero.roleBase.lv)?.status === 0) return;
		this.isFirstOpen = false;
		if (!PanelManager.isOpened("guidePanel") && !isPointing()) WeakGuideManage.init(BATTLE_HINT);
	}
}
