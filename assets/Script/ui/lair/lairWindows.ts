// The lair's pop-ups. Each opens when the server has sent its data.
import { Label, Node, ProgressBar, RichText, Sprite, View } from "#engine";
import { List } from "../../comCom/List";
import { GameEventManager } from "../../manager/GameEventManager";
import { HelpManeger } from "../../manager/HelpManeger";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { DragonCiTiaoNet, DragonHurtRewardNet, DragonRankNet, SkillNet } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { ListPanel } from "../component/ListPanel";
import { TipsPanel } from "../component/TipsPanel";
import { skillIcon } from "../grid/GridData";
import { type HurtRank, HurtRankRowCom, rankOf } from "./HurtRankRowCom";
import { LairData } from "./LairData";

/** The pictures of the boss's affixes, which are special traits, in the order of their ids from 1. */
const AFFIX_LOOKS = [
	{ icon: "ice" },
	{ icon: "wind-face" },
	{ icon: "anger-symbol" },
	{ icon: "mirror" },
	{ icon: "blue-heart" },
	{ icon: "broken-chain" },
	{ icon: "zzz" },
	{ icon: "snow-capped-mountain" },
	{ icon: "crown" },
];

/** Shows the traits in nodes of the prefab `LairTraitPre`, and hides the other nodes. */
function showTraits(rows: Node[], traits: { picture: string; name: string; desc: string }[]) {
	for (const [at, row] of rows.entries()) {
		const trait = traits.at(at);
		row.active = !!trait;
		if (!trait) continue;
		row.get("picture", Sprite).path = trait.picture;
		row.get("traitName", Label).string = trait.name;
		row.get("desc", RichText).string = trait.desc;
	}
}

export class BinglongStoryPanel extends TipsPanel {
	override preUrl = "Prefab/binglongPanel/BinglongStoryPre";
	override view = View({ story: Label, traits: [Node] });
	override isshowblackText = false;
	story = "";
	skills: SkillNet[] = [];

	override onShow() {
		super.onShow();
		this.com.story.string = this.story;
		showTraits(
			this.com.traits,
			this.skills.map(({ icon, name, desc }) => ({ picture: skillIcon(icon), name, desc })),
		);
	}
}

export class BlCTiaoPanel extends TipsPanel {
	override preUrl = "Prefab/binglongPanel/BlCTiaoPre";
	override view = View({ traits: [Node] });
	affixes: DragonCiTiaoNet[] = [];

	override onShow() {
		super.onShow();
		const pictureOf = (id: number) => `image/icon/${(AFFIX_LOOKS[id - 1] ?? AFFIX_LOOKS[0]).icon}`;
		showTraits(
			this.com.traits,
			this.affixes.map(({ id, name, desc }) => ({ picture: pictureOf(id), name, desc })),
		);
	}
}

export class BlHurtRankPanel extends ListPanel<HurtRank> {
	override preUrl = "Prefab/binglongPanel/blHurtRankPre";
	draw = HurtRankRowCom;
	override changed = LairData.changed;

	rows() {
		const { ranks, prizes } = LairData.answers;
		return ranks.map((row) => ({
			...rankOf(row),
			reward: prizes.find(({ minRank, maxRank }) => minRank <= row.rank && row.rank <= maxRank)?.item ?? [],
			lookBack: () => this.#lookBack(row),
		}));
	}

	override ownRow() {
		return this.rows().find(({ isOwn }) => isOwn);
	}

	#lookBack({ roleBase }: DragonRankNet) {
		PanelManager.showOnAnswer("BattleMap", () => Msg.CG_COPY_DRAGON_VIDEO_LOOK(roleBase.uuid));
		this.close();
	}
}

export class BlHurtRewardPanel extends TipsPanel {
	override preUrl = "Prefab/binglongPanel/blHurtRewardPre";
	override view = View({ tabs: TabStripCom, tierPage: Node, rulePage: Node, list: List, best: Label, rules: RichText });

	override onShow() {
		super.onShow();
		const { tabs, tierPage, rulePage, list, rules } = this.com;
		this.own(GameEventManager.on<string>("bl_play_explain", (event) => (rules.string = event.getUserData())));
		tabs.open(this, {
			tabs: () => [
				{ id: "tiers", page: tierPage },
				{ id: "rules", page: rulePage, request: () => HelpManeger.showHelp(HelpManeger.HELP_MISC_39) },
			],
		});
		this.watch(LairData.changed, () => this.#draw());
		const reached = LairData.answers.tiers.findLastIndex(({ isGet }) => isGet);
		list.scrollTo(Math.max(0, reached));
	}

	#draw() {
		const { tiers, dayHurt } = LairData.answers;
		this.com.best.string = NumberText.numberFix(dayHurt);
		this.com.list.setRows(tiers, (row, tier) => drawTier(row, tier, dayHurt));
	}
}

function drawTier(row: Node, { need, reward, sanbei, isGet }: DragonHurtRewardNet, dayHurt: number) {
	row.get("need", Label).string = NumberText.numberFix(need);
	row.get("progress", ProgressBar).progress = Math.min(1, dayHurt / need);
	row.get("items", ItemRowCom).show(reward, (cell) => (cell.grey = isGet > 0));
	row.get("triple").active = sanbei > 0;
	row.get("claimed").active = isGet > 0;
}
