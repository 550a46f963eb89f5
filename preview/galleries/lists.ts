/*
 * Opens one of several sample screens by name, each a panel filled with made-up players, rewards
 * and heroes. `lists` loads the needed assets and builds the launch scene before it calls a
 * factory in `shows`, and the new panel then draws itself from the sample helpers. Settings such
 * as the first tab or the row count are assigned between construction and `open()`.
 */
import { Assets, assign, Label, type Node, View } from "#engine";
import { List } from "../../assets/Script/comCom/List";
import { neededAssets } from "../../assets/Script/configs/commonAssets";
import { buildLaunchScene } from "../../assets/Script/launchScene";
import { HeroRowCom } from "../../assets/Script/ui/comPrefab/HeroRowCom";
import { ItemRowCom } from "../../assets/Script/ui/comPrefab/ItemRowCom";
import { PlayerHeadCom } from "../../assets/Script/ui/comPrefab/PlayerHeadCom";
import { RankMarkCom } from "../../assets/Script/ui/comPrefab/RankMarkCom";
import { type Rank, RankRowCom } from "../../assets/Script/ui/comPrefab/RankRowCom";
import { TabStripCom } from "../../assets/Script/ui/comPrefab/TabStripCom";
import { ListPanel } from "../../assets/Script/ui/component/ListPanel";
import { Panel } from "../../assets/Script/ui/component/Panel";
import type { Gallery } from "../galleries";
import { sampleHero, sampleRewards } from "../samples";

const NAMES = ["小锡兵", "发条骑士", "积木国王", "月光旅人", "纸飞机"];
const LINE = "今晚八点公会战，大家记得调整防守阵容。";

const player = (index: number) => ({ head: sampleHero(index).icon, headFrame: 6000, lv: 120 - index });
/**
 * Any index gives the same row each time. Names repeat after five, and every third row has an
 * empty note. The value falls by 23,456 a row: index 54 gives 1,286,000 - 1,266,624 = 19,376, and
 * from index 55 it would be negative.
 */
const rankOf = (index: number): Rank => ({
	rank: index + 1,
	name: NAMES[index % NAMES.length],
	player: player(index),
	note: index % 3 === 2 ? "" : "玩具联盟",
	caption: "战力",
	value: 1_286_000 - index * 23_456,
});

class Ranking extends ListPanel<Rank> {
	override preUrl = "Prefab/preview/RankingPre";
	protected draw = RankRowCom;
	count = 50;

	protected rows() {
		return Array.from({ length: this.count }, (_, index) => rankOf(index));
	}

	/**
	 * Index 54 lies beyond the 50 default rows, so this player isn't in the list. `rank: 0` must
	 * stand after the spread, or the 55 from `rankOf` would win.
	 */
	protected override ownRow() {
		return { ...rankOf(54), rank: 0, isOwn: true };
	}
}

class Hub extends Panel {
	override preUrl = "Prefab/preview/HubPre";
	override view = View({ tabs: TabStripCom });
	/**
	 * The id of the tab to open with. `onShow` reads it, so it has to be set before the panel
	 * opens.
	 */
	first = "rows";

	override onShow() {
		super.onShow();
		const [rows, feed] = ["Prefab/preview/RowsPagePre", "Prefab/preview/FeedPagePre"];
		this.com.tabs.open(this, {
			tabs: () => [
				{ id: "rows" as string, label: "奖励", icon: "wrapped-gift", page: rows },
				{ id: "feed", label: "聊天", icon: "owl", page: feed, dot: true },
				{ id: "waiting", label: "无限召唤", icon: "glowing-star", note: "剩余:3天11时", page: rows, ready: false },
				{ id: "locked", label: "排行榜", icon: "trophy", locked: "30级解锁" },
			],
			first: this.first,
			// The "locked" tab has no page, hence the check. Each page other than "feed" uses the
			// rows prefab and is filled by `#drawRows`.
			draw: ({ id }, page) => page && (id === "feed" ? this.#drawFeed(page) : this.#drawRows(page)),
		});
	}

	#drawRows(page: Node) {
		const tabs = ["普通", "友情", "高级"].map((label, id) => ({
			id,
			label,
			dot: id === 1,
			locked: id === 2 && "30级解锁",
		}));
		page.get("kinds", TabStripCom).open(this, { tabs: () => tabs });
		page.get("few", ItemRowCom).show(sampleRewards(3));
		// `sampleRewards` has just nine items to give, so two calls are joined to get 18 cells.
		page.get("many", ItemRowCom).show([...sampleRewards(9), ...sampleRewards(9)]);
		page.get("team", HeroRowCom).show([3, 4, 5, 6, 7, 8].map((index) => sampleHero(index)));
		page.get("tier", RankMarkCom).show(4, 10);
		page.get("prize", ItemRowCom).show(sampleRewards(4));
	}

	#drawFeed(page: Node) {
		const lines = Array.from({ length: 40 }, (_, index) => index);
		page.get("lines", List).setRows(lines, (row, line) => {
			row.get("head", PlayerHeadCom).show(player(line));
			row.get("text", Label).string = `${line + 1}. ${LINE.repeat(1 + ((line * 3) % 4))}`;
		});
	}
}

const shows: Record<string, () => Panel> = {
	rows: () => new Hub(),
	feed: () => assign(new Hub(), { first: "feed" }),
	waiting: () => assign(new Hub(), { first: "waiting" }),
	ranking: () => new Ranking(),
	// With a count of 0 `rows` returns an empty array, while `ownRow` still returns a row.
	empty: () => assign(new Ranking(), { count: 0 }),
};

export const pages = Object.keys(shows);

/**
 * "lists:ranking" opens the screen "ranking" of `shows`. These screens show tabs, rows of cells, a chat and rankings.
 */
export const lists: Gallery = async (_stage, page) => {
	await Promise.all(neededAssets().map(([path, kind]) => Assets.load(path, kind)));
	buildLaunchScene();
	// An empty page name falls back to the first key, "rows".
	shows[page || pages[0]]().open();
};
