/*
 * Draws the seal chapters, the goals of the selected chapter and its badge, all from `SealData`. A
 * tap on a chapter sends a request and changes nothing at once; the answer updates `SealData`,
 * whose change triggers `#draw`. The selected chapter is derived from the goals that have arrived,
 * so the highlighted button and the list can't disagree.
 */
import { Label, Node, ProgressBar, Sprite, Tween, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import type { ChengjiuList } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { goalOf } from "../kit/GoalRules";
import { AttrListCom } from "./AttrListCom";
import { SealData } from "./SealData";
import { SealItemCom } from "./SealItemCom";
import { medalOf, SealState } from "./TreasureDefine";

const chapterNumber = (groupID: number) => LangManager.getLangArg("第{1}章", [groupID]);

/**
 * Both conditions must hold: a chapter for level 30 is locked for a hero of level 29, but counts
 * as open at 30 even if the server's state is still `locked`.
 */
const isLocked = ({ state, lv }: ChengjiuList) => state === SealState.locked && Hero.roleBase.lv < lv;

/** The page of the seals: the chapters, and the badge and the goals of the selected chapter. */
export class SealPanelCom extends View({
	content: Node,
	chapters: [Node],
	goals: List,
	medal: Sprite,
	halo: Node,
	padlock: Node,
	chapterName: Label,
	chapterBar: ProgressBar,
	chapterCount: Label,
	badgeNote: Label,
	badgeAttrs: AttrListCom,
}) {
	readonly showAll = () => PanelManager.show("UnsealAllRewardPanel");

	override onEnable() {
		this.watch(SealData.changed, () => this.#draw());
	}

	#draw() {
		const { goals, chapters } = SealData;
		// After `SealData.begin` the goals are empty, so no chapter matches and the page stays
		// hidden until the answer arrives.
		const shown = chapters.find(({ groupID }) => groupID === goals.at(0)?.groupID);
		this.content.active = !!shown;
		if (!shown) return;
		for (const [i, button] of this.chapters.entries()) {
			button.active = i < chapters.length;
			if (button.active) drawChapter(button, chapters[i], chapters[i] === shown);
		}
		this.goals.setRows(goals, SealItemCom, ({ taskID }) => taskID);
		this.#drawBadge(shown);
	}

	#drawBadge(chapter: ChengjiuList) {
		const { groupID, lv } = chapter;
		const isComplete = chapter.state === SealState.complete;
		const { medal } = this;
		const { goals, badge } = SealData;
		const claimed = goals.filter((goal) => goalOf(goal.state).isClaimed).length;
		// The medal's old path tells whether the chapter has changed. Scrolling to the top and the
		// pop of the medal are thus skipped when the same chapter is redrawn, for example after a
		// claim. The path must be assigned after this check.
		if (medal.path !== medalOf(groupID)) {
			this.goals.scrollTo(0);
			Tween.clearAll(medal.node);
			medal.node.scale = 0.7;
			Tween.to(medal.node, { scale: 1 }, 260, "backOut");
		}
		medal.path = medalOf(groupID);
		medal.node.setGreyThroughout(isLocked(chapter));
		this.padlock.active = isLocked(chapter);
		this.halo.active = isComplete;
		this.chapterName.string = badge?.desc ?? chapterNumber(groupID);
		// `goals` isn't empty here, because `#draw` has found the chapter through its first goal.
		// With 3 of 12 claimed, the bar is at 0.25.
		this.chapterBar.progress = claimed / goals.length;
		this.chapterCount.string = `${claimed}/${goals.length}`;
		this.badgeNote.string = isLocked(chapter)
			? LangManager.getLangArg("{1}级解锁", [lv])
			: LangManager.getLang(isComplete ? "徽章已激活" : "完成本章全部目标可获得徽章");
		this.badgeAttrs.show(badge?.privilege ?? []);
	}
}

function drawChapter(button: Node, chapter: ChengjiuList, isChosen: boolean) {
	const { groupID, lv, state, dot } = chapter;
	button.get("icon", Sprite).path = medalOf(groupID);
	button.get("icon").setGreyThroughout(isLocked(chapter));
	button.get("label", Label).string = isLocked(chapter)
		? LangManager.getLangArg("{1}级", [lv])
		: chapterNumber(groupID);
	button.get("lock").active = isLocked(chapter);
	button.get("done").active = state === SealState.complete;
	button.get("hongdian").active = dot > 0;
	button.get("chosen").active = isChosen;
	// If the player taps two chapters quickly, `SealData` drops the answer for the first, as it no
	// longer matches the requested `groupID`.
	onClick(button, () => SealData.request(groupID));
}
