/*
 * Builds the ranking pages of the races in two message formats, one for the opening boards and one
 * for the cross boards. Both take the places from `standings` and the player's own line from
 * `ownStanding`, and differ in how they write rows and bands. Feeds find the race by its panel,
 * while the requests give its number.
 */
import {
	OpenServerOnwerData,
	OpenServerRankList,
	OpenServerRankRewardList,
	RankListNet,
} from "../../../assets/Script/net/NetData";
import { counted } from "../../common/counters";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import { type Entry, entryOfPanel, eventTime, openEntry } from "../town/operations";
import { type Band, type Place, placeOf, type Race, races, standings } from "./races";

const VACANT = "-1";

/**
 * `type` counts from 1 in the order of `races`, so reordering that list changes what the client's
 * numbers mean. Races that span a week are refused here.
 */
function raceOfType(player: Player, type: number) {
	const race = races[type - 1];
	demand(race && race.span !== "week", "排行榜不存在");
	return { race, entry: openEntry(player, entryOfPanel(race.panel)) };
}

/**
 * A player without a place gets rank 0 and no reward, but still sees the amount counted so far.
 */
function ownStanding(player: Player, race: Race, places: Place[]) {
	const { rank = 0, reward = [] } = placeOf(places, player) ?? {};
	return { rank, value: counted(player, race.counter, race.period), items: rewardList(reward) };
}

/**
 * A place that nobody holds is still listed with its need and reward, and has `VACANT` as its uid.
 */
function openingRow({ rank, need, reward, holder }: Place) {
	const place = { rank, rankNeedValue: need, items: rewardList(reward), uid: VACANT };
	if (!holder) return OpenServerRankList.of(place);
	const { uuid, name, head, headFrame } = roleBase(holder.player.role);
	return OpenServerRankList.of({ ...place, uid: uuid, name, head, headFrame, rankValue: holder.value });
}

function openingBoard(player: Player, type: number) {
	const { race, entry } = raceOfType(player, type);
	const places = standings(player.world, race);
	const { rank, value, items } = ownStanding(player, race, places);
	const own = OpenServerOnwerData.of({ rank, items, rankValue: value });
	const { leftTime } = eventTime(player, entry.days);
	return message("GC_OPEN_SERVER_RANK_QUERY", type, places.map(openingRow), own, leftTime);
}

/** The client reads the required amount from `desc`, and expects the better place in `maxRank`. */
const crossBand = ({ from, to, need, reward }: Band) => ({
	maxRank: from,
	minRank: to,
	desc: `${need}`,
	item: rewardList(reward),
});

/**
 * The ranking of a race. In each row, `param` is the amount that the player has paid, in yuan, or the number of his
 * advanced summons.
 */
function crossBoard(player: Player, { id, panel }: Entry) {
	// The cast relies on a race existing for the panel of each entry that uses this feed.
	const race = races.find((one) => one.panel === panel) as Race;
	const places = standings(player.world, race);
	// `holder` is taken out of the place because the row carries it as `roleBase` and `param`. A
	// vacant place has an empty list and 0.
	const rows = places.map(({ holder, ...place }) =>
		RankListNet.of({
			...crossBand(place),
			rank: place.rank,
			roleBase: holder ? [roleBase(holder.player.role)] : [],
			param: holder?.value ?? 0,
		}),
	);
	const { rank, value, items } = ownStanding(player, race, places);
	// A band stands for several places, so its row takes the best of them as its rank.
	const bands = race.bands.map((band) => RankListNet.of({ ...crossBand(band), rank: band.from }));
	return message("GC_ABS_BILLBOARD_QUERY", rows, RankListNet.of({ rank, item: items, param: value }), bands, id);
}

export const raceBoardsFeature: Feature = {
	feeds: {
		crossBoard,
		// Adding 1 turns the index into a type. A panel without a race gives -1 and so type 0,
		// which `raceOfType` refuses.
		openBoard: (player, { panel }) => openingBoard(player, races.findIndex((race) => race.panel === panel) + 1),
	},
	rules: {
		CG_OPEN_SERVER_RANK_QUERY: (player, type) => player.send(openingBoard(player, type)),
		CG_OPEN_SERVER_RANK_REWARD_QUERY(player, type) {
			// Here `minRank` is the better place, the reverse of `crossBand`.
			const bands = raceOfType(player, type).race.bands.map(({ from, to, need, reward }) =>
				OpenServerRankRewardList.of({ minRank: from, maxRank: to, rankNeedValue: need, items: rewardList(reward) }),
			);
			player.send(message("GC_OPEN_SERVER_RANK_REWARD_QUERY", type, bands));
		},
	},
};
