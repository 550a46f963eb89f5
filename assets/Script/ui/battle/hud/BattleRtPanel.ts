/*
 * Connects the stores of a battle to the controls in front of it. `onShow` sets up what stays
 * fixed for the session, then registers watchers that redraw the changing parts when the battle,
 * playback, abyss, tower or story data report a change. A separate script waits until skipping is
 * allowed and then brings in the skip button, unless the battle ends first. The click handlers
 * change no view themselves: they send a request, open another panel or call the code that skips.
 */
import { CombatType } from "../../../configs/CombatType";
import { Script } from "../../../core/Script";
import { MySoundManager } from "../../../manager/MySoundManager";
import { PanelManager } from "../../../manager/PanelManager";
import { PlaybackData } from "../../../module/battle/PlaybackData";
import { MY_PET_POS } from "../../../module/battle/places";
import { Msg } from "../../../net/Msg";
import { SkillNet } from "../../../net/NetData";
import { Hero } from "../../../role/Hero";
import { AbyssData } from "../../abyss/AbyssData";
import { Panel } from "../../component/Panel";
import { guideManage } from "../../guide/guideManage";
import { WeakGuideManage } from "../../guide/WeakGuideManage";
import { TowerData } from "../../tower/TowerData";
import { BraveManTriedControl } from "../../trial/BraveManTriedControl";
import { BattleData } from "../BattleData";
import { skipBattle } from "../battleEnd";
import type { CombatData } from "../CombatData";
import { FirstFightBattleConfig } from "../FirstFightBattleConfig";
import { StoryData } from "../StoryData";
import { BattleRtCom } from "./BattleRtCom";
import { skipDelay } from "./HudRules";

/**
 * Looks the skill up anew on each call. The result is undefined if no battle is shown, no helper
 * stands at `MY_PET_POS`, or that helper has no skill.
 */
const dragonSkill = () => BattleData.shown?.helps.find(({ pos }) => pos === MY_PET_POS)?.skill.at(0);
const hasEnded = ({ stage }: CombatData) => stage === "ending" || stage === "over";

/** Returns the milliseconds until the skip button appears, or undefined while the battle may not be skipped. */
function waitForSkip({ type, isVideo }: CombatData) {
	// A replay can be skipped at once. Since 0 is a valid delay, callers must compare the result
	// with undefined instead of testing whether it is truthy.
	if (isVideo) return 0;
	if (!PlaybackData.isPlaying || (type === CombatType.trial && BraveManTriedControl.maxDiff <= 0)) return;
	return skipDelay(BattleData.getCombatTypeMenuListone(type)?.isQuickTime, Hero.roleBase.lv, PlaybackData.round);
}

/** The controls in front of the shown battle. The panel opens again for each battle and draws from the stores. */
export class BattleRtPanel extends Panel {
	override preUrl = "Prefab/Battle/BattleRtPre";
	override view = BattleRtCom;
	override showLoading = true;
	override isBlockInputEvents = false;
	override preloadAnyList: Panel["preloadAnyList"] = [
		{ url: "uispine/battle/start", type: "skeleton" },
		{ url: "image/cn/words/battle", type: "picture" },
	];
	/** Whether the button `tgBox` has a red dot. */
	isShowTgReword = false;

	override onShow() {
		const { com } = this;
		const session = BattleData.shown;
		// Everything below needs a session, so without one the panel closes before any view or
		// watcher is set up.
		if (!session) return this.dismiss();
		super.onShow();
		const { type, isVideo } = session;
		MySoundManager.playUISound("fight");
		if (PanelManager.isOpened("WeakGuidePanel")) {
			WeakGuideManage.step = 0;
			WeakGuideManage.forceClose();
		}

		com.showSides(session, type === CombatType.lair);
		com.showDragon(dragonSkill()?.icon);
		com.showComments(type === CombatType.king);
		com.DemonTowerBox.active = type === CombatType.tower;
		// Hide the speed button in the tutorial, which has a fixed speed.
		com.jiasubtn.active = type !== CombatType.prologue;
		// The button starts hidden in every mode, and `growSkip` shows it once the wait is over.
		com.tiaoguo.active = false;
		this.isShowTongGuanHongDian(this.isShowTgReword);

		const skipOffer =
			type === CombatType.prologue ? undefined : Script.run(this, (script) => this.#offerSkip(script, session));
		this.watch(BattleData.changed, () => {
			// The tutorial has its own skip button, which is there from the start until the battle
			// ends, without the wait of `#offerSkip`.
			com.skipBtn.active = type === CombatType.prologue && !hasEnded(session);
			com.boosHurtView.active =
				type === CombatType.lair && (session.isUnderWay || !["loading", "entering"].includes(session.stage));
			if (!hasEnded(session)) return;
			// Cancel the script before hiding the button. If it were still waiting, it would bring
			// the button back after the end. In the tutorial there is no script to cancel.
			skipOffer?.cancel();
			com.tiaoguo.active = false;
		});
		this.watch(PlaybackData.changed, () => {
			const { round, fightSpeed, isPlaying, isStarting } = PlaybackData;
			com.changeRound(round, session.maxRound);
			com.t2.string = `X${fightSpeed}`;
			com.banner.active = isStarting;
			// While nothing is playing, the bar keeps its value, which `showDragon` has set to 0.
			// After that, rounds 1, 2, 3 and 4 fill it to 1/3, 2/3, 1 and 1/3.
			if (isPlaying) com.changeSkillProgress(round);
		});
		// The box gets undefined in other modes, in replays, and while `AbyssData.isBattle` is
		// false.
		this.watch(AbyssData.changed, () =>
			com.jwsyBox.show(type === CombatType.abyss && !isVideo && AbyssData.isBattle ? AbyssData.fightData : undefined),
		);
		this.watch(TowerData.changed, () => (com.DemonTowerBox.get("hongdian").active = !!TowerData.page?.hasReward));
		this.watch(StoryData.changed, () => com.setStoryMode(!!StoryData.line));
	}

	override onLeave() {
		this.com.banner.active = this.com.boosHurtView.active = this.com.story.active = false;
	}

	isShowTongGuanHongDian(on: boolean) {
		this.isShowTgReword = on;
		// While `initFlag` is false, just the field is set. `onShow` applies it to the button when
		// the panel opens.
		if (this.initFlag) this.com.tgBox.get("hongdian").active = on;
	}

	jiasu() {
		// This only asks for the other speed. The label follows when `PlaybackData` reports a
		// change.
		Msg.CG_COMBAT_SPEED(PlaybackData.fightSpeed === 1 ? 2 : 1);
	}

	skip() {
		skipBattle();
	}

	skipStory() {
		FirstFightBattleConfig.skipStory();
	}

	onClickSkill() {
		const skill = dragonSkill();
		if (!skill) return;
		const { icon, name, lv, desc } = skill;
		PanelManager.openSkillTip(SkillNet.of({ icon, name, lv, desc, type: 2, cd: [3, 3] }), "守护龙技能");
	}

	onJiBanBtnClick(_touch: unknown, side: "own" | "foe") {
		if (!guideManage.isNovice) PanelManager.show("BattleJiBanPanel", { isSelf: side === "own" });
	}

	openTowerReward() {
		PanelManager.show("DemonTowerRewardPanel");
	}

	openTgreward() {
		if (!guideManage.isNovice) PanelManager.openGuajitgReward();
	}

	async #offerSkip(script: Script, session: CombatData) {
		// The delay counts from the moment the rule is first met, not from the start. With the
		// rule "20,2,3" and a player at level 25, round 1 gives undefined, round 2 gives 3000, and
		// the button grows three seconds later.
		await script.until(() => waitForSkip(session) !== undefined);
		await script.wait(waitForSkip(session) ?? 0);
		this.com.growSkip();
	}
}
