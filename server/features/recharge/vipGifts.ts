/*
 * Sells one gift per VIP level for diamonds, and gives holders of a month card an extra reward
 * that grows with their VIP level. Both are goal lists, which keep what a player has claimed, and
 * both take the VIP level as progress. Requests to buy or claim are checked with `demand` first,
 * and answered with a page that is built afterwards, so that it shows the new state.
 */
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { VipPowerDesc, VipPowerNet } from "../../../assets/Script/net/NetData";
import { operations, type Pairs } from "../../../catalogue";
import { dayOfLogin } from "../../common/counters";
import { GoalState, goals } from "../../common/goals";
import { offerDay } from "../../common/offers";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { spend } from "../items/goods";
import { Item, rewardList } from "../items/itemData";
import { vipLevel, vipLevels } from "../player/vip";

const { offers: MONTH_CARDS, diamonds: FOR_EACH_LEVEL } = operations.vipCardExtra;

type Level = (typeof vipLevels)[number];

/**
 * `page` sends the amount after `||`, to go into the {1} of the words. A privilege whose amount is
 * 0 at a level is left off that level's page.
 */
const privileges: [words: string, amount: (level: Level) => number][] = [
	["挂机收益提高{1}%", ({ idle }) => idle],
	["英雄背包容量增加{1}", ({ heroes }) => heroes],
	["每日副本可多购买{1}次", ({ copies }) => copies],
	["勇者试炼每天可多复活{1}次", ({ revives }) => revives],
	["每天多{1}个悬赏任务", ({ bounties }) => bounties],
	["月卡每天额外领取{1}钻石", ({ lv }) => lv * FOR_EACH_LEVEL],
];

const levelOf = ({ readonlyRole }: Player) => vipLevel(readonlyRole);

/**
 * A gift for each VIP level from 1, which players can buy once. The state `ready` means that it is for sale, `claimed`
 * that it was bought.
 */
const gifts = goals(
	"vip gifts",
	vipLevels.slice(1).map(({ lv, gift }) => ({ id: lv, need: lv, reward: gift })),
	{ progress: levelOf },
);

const cardExtraAt = (lv: number): Pairs => [[Item.diamonds, lv * FOR_EACH_LEVEL]];
/**
 * One running card is enough. A second one doesn't add to the extra, because the goal below exists
 * only once.
 */
const holdsCard = (player: Player) => MONTH_CARDS.some((card) => offerDay(player, card) > 0);
/**
 * The goal needs level 1, so a player at VIP level 0 gets nothing, even with a card.
 */
const cardExtra = goals("month card extra", [{ id: 1, need: 1 }], {
	period: dayOfLogin,
	progress: levelOf,
	isOpen: holdsCard,
	reward: (player) => cardExtraAt(levelOf(player)),
});

/** The page of the wanted VIP level. Level 0 has nothing to show, so its page is that of level 1. */
function page(player: Player, wanted: number) {
	demand(vipLevels[wanted], "贵族等级不存在");
	const lv = Math.max(1, wanted);
	// For level 3, the slice starts at index 2: `before` is level 2 and `level` is level 3. A
	// privilege is new if its amount grew between the two.
	const [before, level] = vipLevels.slice(lv - 1);
	const states = gifts.list(player).map(({ state }) => state);
	const power = VipPowerNet.of({
		lv,
		descs: privileges
			.filter(([, amount]) => amount(level) > 0)
			.map(([words, amount]) =>
				VipPowerDesc.of({ desc: `${words}||${amount(level)}`, isNew: Number(amount(level) > amount(before)) }),
			),
		libaoItems: rewardList(level.gift),
		libaoState: states[lv - 1],
		libaoPriceNew: level.price,
		libaoPriceOld: 2 * level.price,
		yuekaItems: rewardList(cardExtraAt(lv)),
		yuekaState: lv === levelOf(player) ? cardExtra.list(player)[0].state : GoalState.inProgress,
	});
	return message("GC_VIP_POWER_QUERY", power, states);
}

export const vipGiftsFeature: Feature = {
	dots: { [System.recharge]: cardExtra.canClaim },
	panelDots: { [PanelId.diamondPacks]: cardExtra.canClaim },
	rules: {
		CG_VIP_POWER_QUERY: (player, lv) => player.send(page(player, lv)),
		CG_VIP_LIBAO_BUY(player, lv) {
			// Level 0 is in `vipLevels` but has no gift, so the lookup alone wouldn't refuse it.
			demand(lv > 0 && vipLevels[lv], "商品不存在");
			demand(levelOf(player) >= lv, `VIP{1}才能购买||${lv}`);
			// Checked before the payment, so that a repeated request doesn't cost diamonds again.
			demand(!gifts.isClaimed(player, lv), "已售罄");
			spend(player, [[Item.diamonds, vipLevels[lv].price]]);
			gifts.claim(player, lv);
			player.send(page(player, lv));
		},
		CG_VIP_YUEKAITEM_GET(player) {
			demand(holdsCard(player), "激活月卡后才能领取");
			cardExtra.claim(player, 1);
			player.send(page(player, levelOf(player)));
		},
	},
};
