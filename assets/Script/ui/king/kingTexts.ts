import { LangManager } from "../../manager/LangManager";
import { KingStage } from "./KingRules";

const KNOCK_OUT = ["32强赛", "16强赛", "8强赛", "半决赛", "决赛"];
const PHASES = ["", "准备阶段", "竞猜阶段", "战斗阶段"];

export function stageText(stage: number, ended = "结束") {
	if (stage === KingStage.waiting) return LangManager.getLang("尚未开启");
	if (stage < KingStage.last32) return LangManager.getLangArg("选拔赛第{1}回合", [stage]);
	return LangManager.getLang(KNOCK_OUT[stage - KingStage.last32] ?? ended);
}

export const phaseText = (phase: number) => `${LangManager.getLang(PHASES[phase] ?? "")}:  `;
