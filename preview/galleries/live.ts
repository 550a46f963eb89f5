/*
 * Fills one prefab with live values and connects its parts through the hero's gold. The gold
 * starts at 300, a claim sends coins from the first button to the purse, and their arrival adds
 * 50. Buttons, countdowns and price labels are found by component type, so their order in the
 * prefab decides which settings each one gets.
 */
import { Assets, Component } from "#engine";
import { ItemId } from "../../assets/Script/configs/ItemId";
import { buildLaunchScene } from "../../assets/Script/launchScene";
import { Hero } from "../../assets/Script/role/Hero";
import { RoleAttr } from "../../assets/Script/role/RoleAttr";
import { PriceCom } from "../../assets/Script/ui/bag/PriceCom";
import { MoneyItem } from "../../assets/Script/ui/comPrefab/MoneyItem";
import { fly } from "../../assets/Script/ui/component/fly";
import { itemIcon } from "../../assets/Script/ui/grid/GridData";
import { CountdownCom } from "../../assets/Script/ui/kit/CountdownCom";
import { RewardButtonCom } from "../../assets/Script/ui/kit/RewardButtonCom";
import { TimeText } from "../../assets/Script/utils/TimeText";
import type { Gallery } from "../galleries";

const gold = (cnt: number) => ({ id: ItemId.gold, cnt });
const setGold = (value: number) => Hero.setAttrs([{ key: RoleAttr.JINBI, value }]);

/**
 * Reward buttons, countdowns and prices. A claim sends coins flying and raises the gold, so that some prices are no
 * longer red.
 */
export const live: Gallery = async (stage) => {
	buildLaunchScene();
	const root = stage.addChild((await Assets.load("Prefab/preview/LivePre", "prefab")).instantiate());
	const owner = root.addComponent(Component);
	const purse = root.get("purse", MoneyItem);
	purse.type = ItemId.gold;
	setGold(300);

	const buttons = root.getComponentsInChildren(RewardButtonCom);
	const claim = () => {
		// The gold is read on arrival, not when the claim starts, so claims that overlap add up
		// instead of overwriting each other.
		const onArrive = () => setGold(Hero.getAttr(RoleAttr.JINBI) + 50);
		fly(owner, {
			picture: itemIcon(ItemId.gold),
			from: buttons[0].node,
			to: purse.icon.node,
			count: 10,
			onArrive,
		});
	};
	for (const [i, button] of buttons.entries())
		button.show({ isReached: i === 0, isClaimed: i === 3 }, { claim, go: i === 1 ? claim : undefined });
	owner.after(500, claim);

	const [clock, days, idle, ending] = root.getComponentsInChildren(CountdownCom);
	clock.show(15_153, { text: "{1}后刷新" });
	days.show(300_000, { format: TimeText.toDateTwo, text: "剩余{1}" });
	idle.show(40_000, { upTo: 43_200 });
	ending.show(1, { over: "已结束" });

	// Prices are matched to labels by position. With 300 gold at the start, 200 and 160 are
	// affordable, but 500 is not.
	const prices = [200, 120_000, 500, 0, 160, 600, 600].map(gold);
	for (const [i, label] of root.getComponentsInChildren(PriceCom).entries()) label.price = prices[i];
};
