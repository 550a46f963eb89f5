import { Component, Label, ProgressBar, RichText, Toggle, Tween } from "#engine";
import type { Script } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import type { CombatFinishData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { TimeText } from "../../utils/TimeText";
import { NextStage, outlookOf } from "./ResultRules";

const MILESTONE = "再通关 <color={1}>{2}</color> 可领取 <color={3}>{4}</color> ";
const CLEAR_TIME =
	"<outline color=#6f5237 width=2><color=#fff1c5>通关时间:</c></outline><outline color=#695633 width=2><color=#fffde5>{1}</color></outline>";
const ACCENT = "#ffba6f";
const [BAR_WAIT, BAR_TIME] = [900, 400];

/** Draws the result of a battle for a stage (`showStage`) or for a floor of the demon tower (`showFloor`). */
export class BattleEndCom extends Component {
	showStage(finish: CombatFinishData, isAuto: boolean, script: Script) {
		const { stages, reward, next } = outlookOf(finish);
		const name = LangManager.getLang(reward);
		const { node } = this;
		node.get("t6", RichText).string =
			stages > 0 ? LangManager.getLangArg(MILESTONE, [ACCENT, stages, ACCENT, name]) : "";
		node.get("togAutoBattle").active = node.get("b2").active = next !== NextStage.none;
		node.get("togAutoBattle", Toggle).isChecked = isAuto;
		script.branch((bar) => this.#runBar(bar, finish));
	}

	/**
	 * `buttons` selects the row of buttons: to go on or stop during a run of five fights, to start such a run, or none.
	 */
	showFloor({ combatTime }: CombatFinishData, buttons: "inRun" | "single" | "none") {
		const { node } = this;
		for (const name of ["win_tw2", "win_tw3", "win_tw4", "win_tw6", "togAutoBattle"]) node.get(name).active = false;
		node.get("emzt").active = true;
		node.get("win_time", RichText).string = LangManager.getLangArg(CLEAR_TIME, [TimeText.toClockHMS(combatTime)]);
		node.get("tw7").active = buttons === "inRun";
		node.get("tw9").active = buttons === "single";
	}

	/**
	 * Animates the experience bar from the values before the battle to the current ones. Several new levels are shown
	 * as one.
	 */
	async #runBar(script: Script, { self, oldLv }: CombatFinishData) {
		const bar = this.node.get("exp", ProgressBar);
		const write = (level: number, exp: number, most: number) => {
			this.node.get("t7", Label).string = LangManager.getLangArg("{1}级", [level]);
			this.node.get("t8", Label).string = `${exp}/${most}`;
		};
		const fillTo = (progress: number) => script.tween(Tween.to(bar, { progress }, BAR_TIME, "quadOut"));
		const { gongExp, gongExpMax } = Hero;
		// Use the current values if those from before the battle are unknown, for example after a login during the
		// battle.
		const [exp, most] = Hero.lastLv === oldLv ? [Hero.lastexp, Hero.lastMaxexp] : [gongExp, gongExpMax];
		write(oldLv, exp, most);
		bar.progress = exp / most;
		await script.wait(BAR_WAIT);
		if (self.lv > oldLv) {
			await fillTo(1);
			bar.progress = 0;
		}
		write(self.lv, gongExp, gongExpMax);
		await fillTo(gongExp / gongExpMax || 0);
	}
}
