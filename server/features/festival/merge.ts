// Three pages of the event for merged servers: a sale, a rebate for spent diamonds, and a wish.
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { HfSeckillGiftNet, HfUseDiamondNet, HfWishCupNet } from "../../../assets/Script/net/NetData";
import { offers, operations, type Pairs } from "../../../catalogue";
import { daily } from "../../calendar";
import { dealBundle } from "../../common/dealBundle";
import { boxView, formerYuanOf, goodsOf, priceOf } from "../../common/eventViews";
import { goals } from "../../common/goals";
import { limit } from "../../common/limits";
import { sendMail } from "../../common/mail";
import { thisWeek } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState } from "../../world/state";
import { rewardList } from "../items/itemData";
import { isOnShow, namedEntry, openPanel } from "../town/operations";

const { sale, rebates, wishes } = operations.merge;

/**
 * `bundle` and `salePage` refer to each other. This works because the callbacks call `salePage`
 * only later, when `bundle` has its value.
 */
const bundle = dealBundle(sale, {
	check: (player) => openPanel(player, PanelId.mergerSale),
	start: (player) => player.send(salePage(player)),
});

/**
 * The single deals and the offer for all of them have the same shape. The latter passes its own
 * former price in place of the default one. State 0 means that the deal can be bought.
 */
function salePage(player: Player) {
	const deal = (offer: number, isOnSale: boolean, formerYuan = formerYuanOf(offer)) =>
		HfSeckillGiftNet.of({
			id: offer,
			name: offers.get(offer).name,
			item: rewardList(goodsOf(offer)),
			buyItem: priceOf(offer, { formerYuan }),
			price: formerYuan,
			state: Number(!isOnSale),
		});
	const rows = sale.rows.map((offer) => deal(offer, !bundle.isSold(player, offer)));
	return message("GC_ABS_HF_SECKILL_GIFT_QUERY", rows, [deal(sale.all, bundle.canBuyAll(player), bundle.formerYuan)]);
}

const rebate = goals("merge rebates", rebates, {
	period: thisWeek,
	progress: "diamond",
	isOpen: (player) => isOnShow(player, PanelId.mergerRebate),
});

/** Returns the page of the rebate for spent diamonds. The last reward is the grand prize. */
function rebatePage(player: Player) {
	const rows = rebate
		.list(player)
		.map((goal) =>
			HfUseDiamondNet.of({ ...boxView(goal), needUse: goal.need, nowUse: goal.progress, desc: "消耗钻石，领取返利" }),
		);
	// The grand prize has a field of its own, so it is cut from the list: of five rows, the fifth
	// goes first and the other four follow. The catalogue must keep it last.
	return message("GC_ABS_HF_USE_DIAMOND_QUERY", rows[rows.length - 1], rows.slice(0, -1));
}

const wishesMade = limit("merge wish", thisWeek, "本期已经许过愿了");
/**
 * `isDue` is true from the wish until its mail is sent. There is no weekly reset here, so old
 * places remain stored in the next week.
 */
const wishOf = roleState("merge wish", () => ({ places: [] as number[], isDue: false }));

/** Returns the items with these numbers in the list of wishes, from 1. */
const wished = (places: readonly number[]): Pairs => wishes.filter((_, i) => places.includes(i + 1));

function wishPage(player: Player) {
	const hasWished = wishesMade.used(player) > 0;
	const { places } = wishOf.peek(player);
	// Places of an earlier week may still be stored, so they are marked only if this week's wish
	// has been made.
	const rows = wishes.map((wish, i) =>
		HfWishCupNet.of({ id: i + 1, item: rewardList([wish]), state: Number(hasWished && places.includes(i + 1)) }),
	);
	return message("GC_ABS_HF_WISH_CUP_QUERY", rows, Number(hasWished));
}

function fulfil(player: Player) {
	if (!wishOf.peek(player).isDue) return;
	const wish = wishOf(player.role);
	// The daily run finds the mark cleared the next time and sends no second mail for the same
	// wish.
	wish.isDue = false;
	sendMail(player, { subject: "许愿圣杯", body: "圣杯听见了你的心愿，请查收。", goods: wished(wish.places) });
}

export const mergeFeature: Feature = {
	feeds: { mergeSale: salePage, mergeRebate: rebatePage, mergeWish: wishPage },
	panelDots: {
		[PanelId.mergerRebate]: rebate.canClaim,
		// The dot shows until the wish of the week is made.
		[PanelId.mergerWish]: (player) => wishesMade.used(player) === 0,
	},
	offers: bundle.offers,
	calendar: [{ name: "wishes come true", when: daily(0), role: fulfil }],
	rules: {
		CG_ABS_HF_USE_DIAMOND_GET(player, entry, id) {
			namedEntry(player, entry, "mergeRebate");
			rebate.claim(player, id);
			// The page is built after the claim so that it shows the reward as taken.
			player.send(rebatePage(player));
		},
		CG_ABS_HF_WISH_CUP_SELECT(player, entry, ...places) {
			namedEntry(player, entry, "mergeWish");
			// `wished` returns each listed item at most once, so a repeated or unknown number
			// makes the result shorter: 1, 1, 2 gives two items for three places.
			demand(wished(places).length === places.length, "请先选择3个道具");
			// The limit comes before the assignment, so a second wish in the week cannot replace
			// the first.
			wishesMade.take(player, 1);
			Object.assign(wishOf(player.role), { places, isDue: true });
			player.send(message("GC_ABS_HF_WISH_CUP_SELECT", 1), wishPage(player));
		},
	},
};
