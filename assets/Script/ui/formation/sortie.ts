// Saves the line-up and starts the battle.
import { Timer } from "#engine";
import { CombatType, countedFights } from "../../configs/CombatType";
import { VoiceKind } from "../../configs/SoundDefine";
import { MathUtils } from "../../core/MathUtils";
import { Tap } from "../../core/Tap";
import { Ticker } from "../../core/ticker/Ticker";
import { MySoundManager } from "../../manager/MySoundManager";
import { UIManager } from "../../manager/UIManager";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { AbyssData } from "../abyss/AbyssData";
import { ChallengeData } from "../arena/ChallengeData";
import { BattleEndData } from "../battleEnd/BattleEndData";
import { guideManage } from "../guide/guideManage";
import { toast } from "../Tips/toast";
import { CombatControl } from "./CombatControl";
import type { Caller } from "./callers";

const BETWEEN_STARTS = 2000;
/**
 * In milliseconds: the time from the tap on the battle button until a hero's battle cry is played. For a fight for a
 * throne, there is no such delay.
 */
const CRY_DELAY = 1000;

const beginsAtOnce = (type: number) =>
	type === CombatType.abyss
		? AbyssData.bufferList.length === 0
		: [CombatType.mainLine, CombatType.trial, CombatType.lair].includes(type);

function intoBattle(type: number, param: string[]) {
	if (type === CombatType.mainLine) BattleEndData.isBattleIngOpen.mainLine = true;
	if (type === CombatType.tower) {
		BattleEndData.isBattleIngOpen.tower = true;
		BattleEndData.curLv = Number(param[0]);
		param[1] = String(BattleEndData.currentRound);
	}
	Hero.rememberLevel();
	Msg.CG_COMBAT_BEGIN(param.join("|"), type);
}

function challengeThrone() {
	const { id, evolveCount, vestId } = ChallengeData.throne;
	Msg.CG_THE_STARS_CHALLENGE(id, evolveCount, vestId);
}

function start(isChallenge: boolean) {
	const { combatType, startCombatParam, lineUp, lastStart } = CombatControl;
	if (combatType === CombatType.mainLine && !guideManage.getczStepId()) return;
	if (Timer.currentTime - lastStart < BETWEEN_STARTS) return;
	CombatControl.lastStart = Timer.currentTime;
	const { heroes } = lineUp;
	const { body } = heroes[MathUtils.getRamdomInt(0, heroes.length - 1)];
	Ticker.timer.once(isChallenge ? 0 : CRY_DELAY, CombatControl, () =>
		MySoundManager.playHeroSound(body, VoiceKind.Sound_FrightStart),
	);
	const request = isChallenge ? challengeThrone : () => intoBattle(combatType, [...startCombatParam]);
	if (!isChallenge && beginsAtOnce(combatType)) request();
	else UIManager.showChangeSenceBlackEffect(request);
}

/**
 * Saves the line-up, and starts the battle unless `caller.afterSave` returns "toast". With `onlySaves`, it only saves,
 * because the player is going on to the bond screen or to another mode's line-up.
 */
export function sortie(caller: Caller, onlySaves = false) {
	const { lineUp, combatType, CombatTypeMenuList, isAwaited, choice, saved } = CombatControl;
	// Don't save while the editor is waiting for a line-up, because it may still show that of the previous mode. With
	// `onlySaves`, don't save an unchanged line-up either. Otherwise, a mode that uses the line-up of `mainLine` could
	// get its own copy.
	if (isAwaited || (onlySaves && choice === saved)) return;
	const needLv = (caller.hasMenu && CombatTypeMenuList.find(({ type }) => type === combatType)?.needLv) || 0;
	if (needLv > Hero.roleBase.lv) return toast("角色等级不足，无法保存布阵");
	if (lineUp.fighters.length === 0 && !lineUp.hired) return onlySaves ? undefined : toast("至少选择1个英雄出战");
	const next = onlySaves ? undefined : (caller.afterSave?.() ?? "begin");
	if (next === "begin" && countedFights.includes(combatType) && !Tap.mayPay()) return;
	CombatControl.save(next === "toast");
	if (next === "begin" || next === "challenge") start(next === "challenge");
}
