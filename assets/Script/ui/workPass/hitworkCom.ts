import { assign, Button, Label, Node, ProgressBar, Skeleton, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { Msg } from "../../net/Msg";
import type { HeroGrowUpRewardNet, HeroGrowUpTaskNet, ItemData } from "../../net/NetData";
import { RoleLh } from "../../role/RoleLh";
import { TimeText } from "../../utils/TimeText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { GoalRowCom } from "../event/GoalRowCom";
import { CountdownCom } from "../kit/CountdownCom";
import { canClaim, claimableFirst, type Goal, goalOf } from "../kit/GoalRules";
import { WorkData } from "./WorkData";

const FOREMAN = "204003";

/** Returns the free and the paid wage of a level. */
function wagesOf({ lv: need, state, stateEx }: HeroGrowUpRewardNet) {
	const { lv, isBuyKing } = WorkData.standing;
	return [goalOf(state, lv, need), isBuyKing ? goalOf(stateEx, lv, need) : goalOf(0)];
}

const isReady = (level: HeroGrowUpRewardNet) => wagesOf(level).some(canClaim);

const taskRow = ({ id, taskDesc, nowValue, maxValue, item, panelID, state }: HeroGrowUpTaskNet) => ({
	...goalOf(state, nowValue, maxValue),
	panelID,
	text: LangManager.getLang(taskDesc),
	progress: nowValue,
	need: maxValue,
	items: [item],
	claim: () => Msg.CG_HERO_GROWUP_TASK_GET(id),
});

function drawWage(crate: Node, items: ItemData[], wage: Goal) {
	crate.get("items", ItemRowCom).show(items, (cell) => (cell.grey = wage.isClaimed));
	crate.get("ready").active = canClaim(wage);
	crate.get("tick").active = wage.isClaimed;
}

function drawLevel(column: Node, level: HeroGrowUpRewardNet) {
	const { lv, isBuyKing } = WorkData.standing;
	column.get("lv", Label).string = level.lv;
	column.get("reached").active = level.lv <= lv;
	column.get("lock").active = !isBuyKing;
	const [free, paid] = wagesOf(level);
	drawWage(column.get("free"), level.items, free);
	drawWage(column.get("paid"), level.itemsKing, paid);
	const claim = assign(column.get("claim"), { active: isReady(level) });
	onClick(claim, () => Msg.CG_HERO_GROWUP_LV_GET(level.lv));
}

export class hitworkCom extends View({
	foreman: Node,
	level: Label,
	risen: Skeleton,
	points: ProgressBar,
	pointsText: Label,
	addPoints: Node,
	season: CountdownCom,
	contract: Node,
	signed: Node,
	list_yulan: List,
	claimAll: Button,
	tabs: TabStripCom,
	renewal: CountdownCom,
	tasks: List,
}) {
	#shownLevel?: number;

	override onLoad() {
		this.foreman.addChild(new RoleLh()).body = FOREMAN;
	}

	override onDisable() {
		this.#shownLevel = undefined;
		this.risen.node.active = false;
	}

	drawTasks(kind: number) {
		const tasks = WorkData.tasks.get(kind);
		this.tasks.setRows(tasks?.rows.map(taskRow).sort(claimableFirst), GoalRowCom);
		if (tasks) this.renewal.show(tasks.renewal, { text: "{1}后刷新", format: TimeText.toDateTwo });
	}

	drawLevels() {
		const { standing, levels, seasonEnd, pointsLeft } = WorkData;
		const { lv, jifen, maxJifen, isBuyKing } = standing;
		this.level.string = `Lv.${lv}`;
		this.points.progress = jifen / maxJifen;
		this.pointsText.string = pointsLeft > 0 ? `${jifen}/${maxJifen}` : "MAX";
		this.addPoints.active = pointsLeft > 0;
		this.season.show(seasonEnd, { text: "本期剩余{1}", format: TimeText.toDateTwo });
		this.contract.active = !isBuyKing;
		this.signed.active = !!isBuyKing;
		this.claimAll.enabled = this.claimAll.node.get("hongdian").active = levels.some(isReady);
		this.list_yulan.setRows(levels, drawLevel, (level) => level.lv);
		if (lv > (this.#shownLevel ?? lv)) this.#cheer();
		this.#shownLevel = lv;
	}

	/** Scrolls the first level with something to claim into view. If there is none, shows the player's next level. */
	bringWageIntoSight(seconds = 0) {
		const ready = WorkData.levels.findIndex(isReady);
		this.list_yulan.scrollTo(Math.max(0, (ready < 0 ? WorkData.standing.lv : ready) - 1), seconds);
	}

	#cheer() {
		this.risen.node.active = true;
		this.risen.play("animation");
		MySoundManager.playUISound("ZbUp");
		this.bringWageIntoSight(0.4);
	}
}
