import { Label, type Node, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { LoginSignReward } from "../../net/NetData";
import type { Answer } from "../event/PageData";
import { canClaim, goalOf } from "../kit/GoalRules";
import { RewardButtonCom } from "../kit/RewardButtonCom";
import { OnlineRewordItemCom } from "../online/OnlineRewordItemCom";

function drawDay(cell: Node, { item, state }: LoginSignReward, index: number) {
	const isReady = cell.get("reward", OnlineRewordItemCom).init({ item, status: state });
	cell.get("day", Label).string = LangManager.getLangArg("第{1}天", [index + 1]);
	cell.get("checkmark").active = isReady;
	onClick(cell, () => isReady && Msg.CG_LOGIN_SIGN_GET_REWARD(index + 1));
}

/** The daily sign-in rewards of 30 days. */
export class SignInCom extends View({ list: List, signed: Label, sign: RewardButtonCom }) {
	#isTurned = false;

	override onDisable() {
		this.#isTurned = false;
	}

	show([days]: Answer<"GC_LOGIN_SIGN_QUERY">) {
		const goals = days.map(({ state }) => goalOf(state));
		const signed = goals.filter(({ isClaimed }) => isClaimed).length;
		const today = goals.findIndex(canClaim);
		this.list.setRows(days, drawDay);
		// Scroll to the next day only when the page opens, so that later updates don't move the list.
		if (!this.#isTurned) this.list.scrollTo(signed);
		this.#isTurned = true;
		this.signed.string = LangManager.getLangArg("已签到 {1}/{2} 天", [signed, days.length]);
		this.sign.show(
			{ isReached: true, isClaimed: today < 0 },
			{ claim: () => Msg.CG_LOGIN_SIGN_GET_REWARD(today + 1) },
			{ claim: "立即签到", claimed: "今日已签到" },
		);
	}
}
