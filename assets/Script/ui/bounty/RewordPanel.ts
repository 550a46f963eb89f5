/*
 * Shows the bounties with the buttons to refresh the list, claim all rewards and scroll on.
 * Opening the screen requests the bounties, and every change of `BountyData` or `BagData` runs
 * `#draw`, which sets the whole view from the stores. The button handlers send messages rather
 * than change the bounties themselves. Because a bounty can also end without any message, a timer
 * compares `timely()` with the string of the last drawing.
 */
import { Button, Label, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { ItemId } from "../../configs/ItemId";
import { byKeys } from "../../core/byKeys";
import { Queries } from "../../core/Queries";
import { HelpManeger } from "../../manager/HelpManeger";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { Msg } from "../../net/Msg";
import { BagData, type Price } from "../bag/BagData";
import { PriceCom } from "../bag/PriceCom";
import { spend } from "../bag/spend";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { CountdownCom } from "../kit/CountdownCom";
import { type Bounty, BountyData, isDone } from "./BountyData";
import { RewordTaskItemCom } from "./RewordTaskItemCom";

/** The number of bounties that are visible at once. If there are more, an arrow scrolls to them. */
const IN_SIGHT = 5;

/**
 * False sorts before true, so done bounties come first, then those not started, then those in
 * progress. Within each group, more stars come first.
 */
const boardOrder = byKeys<Bounty>(
	(bounty) => !isDone(bounty),
	({ ends }) => !!ends,
	({ star }) => -star,
);

/**
 * Returns a string that changes when time may have changed what the list shows: which bounties are done or will pay
 * double, and the server's price for finishing one at once, which usually falls every hour.
 */
const timely = () => {
	// Hours are rounded up: 7201 seconds give 3, and 7200 give 2. A bounty that is done gives 0.
	const { bounties = [], doubled } = BountyData;
	return [...bounties.map(({ ends }) => Math.ceil(Math.max(0, ends?.left ?? 0) / 3600)), ...doubled].join();
};

function refreshPrice(): Price {
	// A free refresh goes first, then the card if the bag has enough of it, then diamonds. A free
	// one is a price of 0 diamonds.
	const { free, card, diamonds } = BountyData.refresh;
	if (card && !free && !BagData.lacking([card])) return card;
	return { id: ItemId.diamonds, cnt: free ? 0 : diamonds };
}

/** The screen that lists the bounties. */
export class RewordPanel extends Panel {
	override preUrl = "Prefab/bounty/RewordPre";
	override view = View({
		list: List,
		waiting: Label,
		renewal: CountdownCom,
		double: Node,
		refresh: PriceCom,
		claimAll: Button,
		more: Node,
	});
	override hides: Fixture[] = ["head", "bar", "money"];
	#drawn?: string;

	override onShow() {
		super.onShow();
		BountyData.request();
		for (const { changed } of [BountyData, BagData]) this.watch(changed, this.#draw);
		// `#draw` stores the new string, so one change causes one drawing and one refetch, not one
		// every half second.
		this.every(500, () => {
			if (timely() === this.#drawn) return;
			this.#draw();
			if (!Queries.isRefetching("GC_BARTASK_QUERY")) Queries.refetchAll();
		});
		this.com.list.scrollTo(0);
	}

	onRefresh() {
		const price = refreshPrice();
		const refresh = () => {
			// The rows read this request: while it is pending, a tap on their send button does
			// nothing, so no bounty is started that is about to be replaced.
			BountyData.refreshRequest = Msg.CG_BARTASK_REFRESH();
			MySoundManager.playUISound("refresh");
			this.com.list.scrollTo(0);
		};
		spend(price, refresh, price.id === ItemId.diamonds ? "是否花费{1}钻石刷新悬赏？" : undefined);
	}

	onClaimAll() {
		Msg.CG_BARTASK_FINISH_ALL();
	}

	onMore() {
		const { scrollView } = this.com.list;
		const { offset, maxOffset, room } = scrollView;
		// The tolerance of 1 makes an offset of 699.5 out of 700 count as the end, from where the
		// next tap returns to the top.
		scrollView.scrollToOffset(offset > maxOffset - 1 ? 0 : offset + room, 0.3);
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_14);
	}

	/**
	 * An arrow function, because it is passed to `watch` without its object and still needs
	 * `this`.
	 */
	readonly #draw = () => {
		const { bounties, waiting, dailyCount, renewal, doublesLeft, hasDone } = BountyData;
		const { com } = this;
		this.#drawn = timely();
		// Sorts a copy, since `sort` would otherwise reorder the array in the store.
		com.list.setRows(bounties && [...bounties].sort(boardOrder), RewordTaskItemCom);
		com.more.active = (bounties?.length ?? 0) > IN_SIGHT;
		com.waiting.string = `${waiting}/${dailyCount}`;
		com.renewal.show(renewal, { text: "{1}后有新委托" });
		com.double.active = doublesLeft > 0;
		com.double.get("left", Label).string = LangManager.getLangArg("悬赏日：4星及以上双倍，剩余{1}次", [doublesLeft]);
		com.refresh.price = refreshPrice();
		// A refresh replaces only bounties that haven't been started, so without any there is
		// nothing to pay for.
		com.refresh.node.getOrAddComponent(Button).enabled = waiting > 0;
		com.claimAll.enabled = com.claimAll.node.get("hongdian").active = hasDone;
	};
}
