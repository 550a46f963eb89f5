// The welfare window's sign-in, level gifts and daily packs.
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { ChongJiData, LoginSignReward, WelfareGiftNet } from "../../../assets/Script/net/NetData";
import { operations } from "../../../catalogue";
import { dayStart } from "../../calendar";
import { goalWords } from "../../common/eventViews";
import { GoalState, goals } from "../../common/goals";
import { limit } from "../../common/limits";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState } from "../../world/state";
import { reward, spend } from "../items/goods";
import { rewardList } from "../items/itemData";

const { signIn, welfareGifts } = operations;

/**
 * Counts all signings ever made and is not reset, while `signings` below counts those of today.
 */
const signedOf = roleState("sign-in", () => ({ days: 0 }));
const signings = limit("sign-in", today, "今天已经签到过了");
const purchases = limit("welfare gifts", today, "今日已售罄");
const levelGifts = goals(
	"level gifts",
	operations.levelGifts.map((row) => ({ ...row, counter: "role", need: row.lv })),
);

const untilTomorrow = ({ now }: Player) => dayStart(now, 1) - now;

/**
 * The number of today's sign-in reward, from 1. A missed day skips no reward. After the last reward, the first one comes
 * again.
 */
const signDay = (player: Player) => ((signedOf.peek(player).days - signings.used(player)) % signIn.length) + 1;

function signPage(player: Player) {
	// Today's signing is already in `days`, so `signDay` takes it off again and the number holds
	// still all day. With three earlier signings it is 3 + 1 = 4. After signing it is (4 - 1) + 1
	// = 4.
	const [now, isSigned] = [signDay(player), signings.used(player)];
	// On day 4 this is 3 before signing and 4 after it. Rewards up to this number show as claimed,
	// and today's shows as ready until then.
	const signed = now - 1 + isSigned;
	const days = signIn.map(({ day, reward }) => {
		const unsigned = day === now ? GoalState.ready : GoalState.inProgress;
		return LoginSignReward.of({ item: rewardList(reward)[0], state: day <= signed ? GoalState.claimed : unsigned });
	});
	return message("GC_LOGIN_SIGN_QUERY", days, untilTomorrow(player), signed, isSigned, 0);
}

function levelPage(player: Player) {
	const rows = levelGifts.list(player).map((gift) => {
		const { id, need, state, reward } = gift;
		return ChongJiData.of({ id, state, maxLv: need, desc: goalWords(gift).desc, item: rewardList(reward) });
	});
	return message("GC_PRESENT_CHONGJI_QUERY", player.readonlyRole.level, rows);
}

function giftPage(player: Player) {
	// The page shows only the amount of the first entry in `price`, whereas a purchase spends the
	// whole list. Inside this callback `limit` is the gift's own limit and hides the imported
	// function.
	const rows = welfareGifts.map(({ id, name, give, limit, price: [[, price]], formerPrice: oldPrice }) => {
		const terms = { price, oldPrice, cnt: purchases.used(player, id), cntMax: limit };
		return WelfareGiftNet.of({ id, name, items: rewardList(give), ...terms });
	});
	return message("GC_WELFARE_GIFT_QUERY", untilTomorrow(player), rows);
}

export const welfareFeature: Feature = {
	panelDots: {
		[PanelId.signIn]: (player) => signings.used(player) === 0,
		[PanelId.levelGifts]: levelGifts.canClaim,
	},
	rules: {
		CG_LOGIN_SIGN_QUERY: (player) => player.send(signPage(player)),
		CG_LOGIN_SIGN_GET_REWARD(player, day) {
			// After signing, today's number is unchanged, so a second request passes this check
			// and is refused by `signings.take` with its own reason.
			demand(day === signDay(player), "只能领取今天的签到奖励");
			signings.take(player, 1);
			// Has to go together with the `take` above. If only one of them counted, `signDay`
			// would shift during the day.
			signedOf(player.role).days++;
			// `day` equals `signDay` here, so it lies between 1 and the number of rewards and the
			// index is valid.
			reward(player, signIn[day - 1].reward);
			player.send(signPage(player));
		},
		CG_PRESENT_CHONGJI_QUERY: (player) => player.send(levelPage(player)),
		CG_PRESENT_CHONGJI_GET(player, id) {
			levelGifts.claim(player, id);
			player.send(levelPage(player));
		},
		CG_WELFARE_GIFT_QUERY: (player) => player.send(giftPage(player)),
		CG_WELFARE_GIFT_BUY(player, id) {
			const gift = welfareGifts.find((row) => row.id === id);
			demand(gift, "礼包不存在");
			// The limit is counted for each gift id and comes before the price, so a gift that is
			// sold out is refused for that reason even if the player also lacks the diamonds.
			purchases.take(player, gift.limit, id);
			spend(player, gift.price);
			reward(player, gift.give);
			player.send(giftPage(player));
		},
	},
};
