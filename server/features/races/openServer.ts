// Goals for the summons and spent diamonds of a role's first days, and rewards for single payments.
import { ReachKind } from "../../../assets/Script/configs/ActivityType";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { OpenServerSChargeList, OpenServerTConsumeList } from "../../../assets/Script/net/NetData";
import { operations } from "../../../catalogue";
import { counted } from "../../common/counters";
import { goals } from "../../common/goals";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { rewardList } from "../items/itemData";
import { type Entry, entryOfFeed, eventTime, namedEntry, openEntry } from "../town/operations";
import { opening } from "./races";
import { singleRecharges } from "./singleRecharges";

const { summon, spend } = operations.openServer;

/**
 * Both ladders share this code. `goals` keeps the claims under the name `feed` and measures
 * progress by `counter` over the `opening` period, and `page` reads the same counter for the total
 * it shows. The returned `kind` and `feed` let the request rules find the right ladder and event
 * entry.
 */
function ladder(kind: number, feed: string, counter: string, rows: typeof summon) {
	const { list, claim, canClaim } = goals(feed, rows, { period: opening, progress: counter });
	function page(player: Player, { days }: Entry) {
		const steps = list(player).map(({ id, need, state, reward }) =>
			OpenServerTConsumeList.of({ id, state, needConsume: need, items: rewardList(reward) }),
		);
		const { leftTime } = eventTime(player, days);
		return message("GC_OPEN_SERVER_REACH_QUERY", kind, counted(player, counter, opening), steps, leftTime);
	}
	return { kind, feed, claim, canClaim, page };
}

const summons = ladder(ReachKind.summons, "openSummon", "summonHigh", summon);
const spending = ladder(ReachKind.diamonds, "openSpend", "diamond", spend);

/**
 * The kind comes from the client, so a number that belongs to neither ladder, such as 3, ends here
 * with a refusal.
 */
function ladderOf(kind: number) {
	const found = [summons, spending].find((one) => one.kind === kind);
	demand(found, "活动不存在");
	return found;
}

/**
 * The name is the key under which payments and claims are counted, so it must differ from that of
 * any other `singleRecharges` call. Otherwise the two would share their counts.
 */
const singles = singleRecharges("opening singles", PanelId.singlePayments);

function singlePage(player: Player, { days }: Entry) {
	const rows = singles
		.list(player)
		.map(({ id, state, yuan, limit, claimed, reward }) =>
			OpenServerSChargeList.of({ id, state, needPrice: yuan, maxCnt: limit, cnt: claimed, items: rewardList(reward) }),
		);
	return message("GC_OPEN_SERVER_SINGLE_CHARGE_QUERY", rows, eventTime(player, days).leftTime);
}

export const openServerFeature: Feature = {
	offers: singles.offers,
	feeds: { openSummon: summons.page, openSpend: spending.page, openSingle: singlePage },
	panelDots: {
		[PanelId.raceGoals]: summons.canClaim,
		[PanelId.singlePayments]: singles.canClaim,
		[PanelId.spendingRace]: spending.canClaim,
	},
	rules: {
		CG_OPEN_SERVER_REACH_QUERY(player, kind) {
			const { page, feed } = ladderOf(kind);
			player.send(page(player, openEntry(player, entryOfFeed(feed))));
		},
		CG_OPEN_SERVER_REACH_GET(player, entryId, kind, id) {
			const { page, feed, claim } = ladderOf(kind);
			// The client sends entry and kind separately, and they must belong together: the entry
			// of the spending goals with the kind of the summon goals is refused. This has to
			// happen before `claim`, which pays the reward.
			const entry = namedEntry(player, entryId, feed);
			claim(player, id);
			// The page is built after the claim, so that it already shows the goal as claimed.
			player.send(page(player, entry));
		},
		CG_OPEN_SERVER_SINGLE_CHARGE_QUERY: (player) =>
			player.send(singlePage(player, openEntry(player, entryOfFeed("openSingle")))),
		CG_OPEN_SERVER_SINGLE_CHARGE_GET(player, entryId, id) {
			// As with the goals, the entry is checked before anything is paid.
			const entry = namedEntry(player, entryId, "openSingle");
			singles.claim(player, id);
			player.send(singlePage(player, entry));
		},
	},
};
