import { assign, Label, Node, ProgressBar, Skeleton, Sprite, Tween, View } from "#engine";
import { System } from "../../configs/SystemDefine";
import { Script } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import type { Tongguan } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { TimeText } from "../../utils/TimeText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { GridType } from "../grid/Grid";
import { CountdownCom } from "../kit/CountdownCom";
import { OnlineRewardData } from "../online/OnlineRewardData";
import { GuajiContro, stageIn } from "./GuajiContro";

export const MIN_IDLE = 60;
const HAND = { way: 500, taps: 3 };

const isDouble = (system: number) => (RoleSystemDefiine.getRolesystem(system)?.dobule ?? 0) > 0;

/** Draws the idle stage's HUD. */
export class guajiCom extends View({
	// the button that opens the world map, with the names of the chapter and the stage
	mapNma: Label,
	guanqia: Label,
	minmapbg: Node,

	// the buttons for rankings, battle reports, tasks, advice and sweeps
	rank: Node,
	zhanbao: Node,
	task: Node,
	tisheng: Node,
	saodang: Node,

	// the battle button, in a box with the sweep button
	zhandouBox: Node,
	zhandoubtn: Node,
	zhandouBg: Sprite,
	zhandouLabel: Label,

	// the idle income: its button with the collected time, and the box above the cat
	guajiTimebtn: Node,
	timeBox: Node,
	timeBar: ProgressBar,
	t3: CountdownCom,

	// the goals: the button that lists them, the next goal with its reward, and an unused node
	tgBox: Node,
	tgReword: Node,
	tongguanyl: Node,

	// the reward for staying online
	lineReward: Node,

	// the bounty button with its progress
	right: Node,
	xst1: Label,
	xuanshangBar: ProgressBar,
}) {
	showdata() {
		const { mapName, nodeName, needLv, xushang, xushangMax, untilFull, maxTime } = GuajiContro;
		this.mapNma.string = LangManager.getLang(mapName);
		this.guanqia.string = nodeName;
		this.t3.show(untilFull, { upTo: maxTime, text: "挂机 {1}", format: TimeText.tocountdown });
		this.showTime();

		const mayFight = needLv <= Hero.roleBase.lv;
		this.zhandouBg.path = `image/com/guajiPanel/zd_btn_zhandou${mayFight ? "" : "2"}`;
		this.zhandouLabel.string = mayFight ? LangManager.getLang("战斗") : LangManager.getLangArg("{1}级可挑战", [needLv]);
		this.zhandoubtn.get("swords").active = mayFight;

		this.xst1.string = String(xushang);
		Tween.to(this.xuanshangBar, { progress: xushangMax ? xushang / xushangMax : 0 }, 800, "expoIn", null, 0, true);
		this.#showGoal(GuajiContro.tongguan.at(0));
		this.tgBox.get("hongdian").active = GuajiContro.canGetTongguan > 0;
		this.zhandouBox.get("hongdian").active = GuajiContro.canMopup > 0;
		this.updateBtn();
	}

	showTime() {
		const { guajiTime, maxTime } = GuajiContro;
		this.timeBar.progress = maxTime ? guajiTime / maxTime : 0;
		this.guajiTimebtn.get("full").active = guajiTime >= maxTime;
		this.timeBox.get("invite").active = guajiTime >= MIN_IDLE;
	}

	updateBtn() {
		RoleSystemDefiine.drawEntry(System.tasks, this.task);
		RoleSystemDefiine.drawEntry(System.bounties, this.right, this.right.get("lock"));
		RoleSystemDefiine.drawEntry(System.sweep, this.saodang, this.saodang.get("lock"));
		this.task.get("hongdian").active = RoleSystemDefiine.hasDot(System.tasks, System.taskTrials);
		this.right.get("hongdian").active = GuajiContro.xsDot > 0 || RoleSystemDefiine.hasDot(System.bounties);
		this.right.get("double").active = isDouble(System.bounties) && GuajiContro.doubleCnt > 0;
		this.zhandouBox.get("double").active = isDouble(System.idle);
		this.lineReward.active = RoleSystemDefiine.isShow(System.online) && !!OnlineRewardData.showItem;
	}

	showLineTimereward() {
		const { showItem, isClaimable, due } = OnlineRewardData;
		const { lineReward } = this;
		this.updateBtn();
		if (!showItem) return;
		lineReward.get("itemBox", ItemRowCom).show([showItem], (cell) => cell.setType(GridType.GRID_TYPE0));
		lineReward.get("mark").active = isClaimable;
		lineReward.get("time", CountdownCom).show(due, { over: "可领取" });
	}

	/** Moves a pointing hand from the goal to the battle button. */
	pointAtBattle() {
		const { tgReword, zhandoubtn } = this;
		const hand = tgReword.get("shou", Skeleton);
		if (hand.node.active) return;
		Script.run(this, async (script) => {
			assign(hand.node, { active: true, position: tgReword.get("bg").position });
			script.own(() => (hand.node.active = false));
			await script.tween(Tween.to(hand.node, tgReword.toLocal(zhandoubtn.toWorld()), HAND.way, "quadOut"));
			hand.play("animation", true);
			await script.wait(HAND.taps * 1000 * (hand.data?.duration("animation") ?? 1));
		});
	}

	#showGoal(goal?: Tongguan) {
		const strip = this.tgReword;
		strip.active = !!goal;
		if (!goal) return;
		const isClaimable = goal.status === 1;
		strip.get("tip", Label).string = LangManager.getLangArg("通关{1}", [LangManager.getLang(goal.levelName)]);
		strip.get("progress", Label).string = `(${stageIn(goal.nowBattle)}/${stageIn(goal.levelName)})`;
		strip.get("progress").active = !isClaimable;
		strip.get("statu").active = strip.get("light").active = isClaimable;
		// A tap on a claimable reward must claim it, and not open the item's details.
		const type = isClaimable ? GridType.GRID_TYPE0 : GridType.GRID_TYPE6;
		strip.get("gridNode", ItemRowCom).show([...goal.reward, ...goal.heroReward], (cell) => cell.setType(type));
	}
}
