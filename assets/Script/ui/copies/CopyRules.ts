import { LangManager } from "../../manager/LangManager";
import type { CopyChallengeData } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import type { CopyPage } from "./CopyData";

export interface Challenger {
	lv: number;
	zhandouli: number;
}

const NUMERALS = ["I", "II", "III"];
const DIFFICULTIES = ["简单{1}", "普通{1}", "困难{1}", "噩梦{1}", "地狱{1}"];

export function tierName(level: number) {
	const word = DIFFICULTIES[Math.floor((level - 1) / NUMERALS.length)];
	return word ? LangManager.getLangArg(word, [NUMERALS[(level - 1) % NUMERALS.length]]) : "";
}

/** The requirements that the player doesn't meet yet, as texts. A cleared tier has none. */
export const lacking = ({ saodang, lvNeed, zhandouliNeed }: CopyChallengeData, { lv, zhandouli }: Challenger) =>
	[
		zhandouli < zhandouliNeed && LangManager.getLangArg("战力{1}开启", [NumberText.numberFix(zhandouliNeed)]),
		lv < lvNeed && LangManager.getLangArg("{1}级开启", [lvNeed]),
	].flatMap((line) => (line && !saodang ? line : []));

/**
 * Returns the index of the first tier that the player can fight. If there is none, returns that of the last cleared
 * tier, or 0.
 */
export function recommended(tiers: CopyChallengeData[], player: Challenger) {
	const next = tiers.findIndex((tier) => !tier.saodang && lacking(tier, player).length === 0);
	return next >= 0
		? next
		: Math.max(
				0,
				tiers.findLastIndex(({ saodang }) => saodang),
			);
}

/**
 * Checks the player's level, the earlier tiers and the attempts. Returns a text if one of them prevents a run of this
 * tier, and otherwise undefined.
 */
export function refusal(page: CopyPage, at: number, player: Challenger, vipLv: number) {
	const { dataList, leftCnt, maxCnt, vipBuy, vipBuyUpLv } = page;
	if (player.lv < dataList[at].lvNeed) return LangManager.getLang("等级不足");
	if (!dataList[at].saodang && at !== recommended(dataList, player)) return LangManager.getLang("请先通关前置副本");
	if (leftCnt > 0 || maxCnt > 0) return;
	if (vipLv < vipBuyUpLv) return LangManager.getLangArg("需要VIP等级达到{1}级后可以购买", [vipBuyUpLv]);
	if (vipBuy === 0) return LangManager.getLang("今日次数已达上限");
}
