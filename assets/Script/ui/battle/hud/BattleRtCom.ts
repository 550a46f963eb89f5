import { assign, Label, Node, ProgressBar, RichText, Sprite, Tween, View } from "#engine";
import { formations } from "../../../configs/CombatConstant";
import { PanelManager } from "../../../manager/PanelManager";
import { showBullets } from "../../danmu/bullet";
import { skillIcon } from "../../grid/GridData";
import { colors } from "../../kit/styles";
import type { CombatData } from "../CombatData";
import { AbyssBoxCom } from "./AbyssBoxCom";
import { bondIcon, bondsOf, dragonCharge } from "./HudRules";

const CHARGING = 500;
const GROWING = 1000;

export class BattleRtCom extends View({
	// round and speed
	t1: RichText,
	t2: Label,
	turnNode: Node,

	// the left and right controls at the top, with the formations and bonds of both sides
	leftBar: Node,
	rightBar: Node,
	ownFormationIcon: Sprite,
	enemyFormationIcon: Sprite,
	jibanBtn: Sprite,
	jiban1Btn: Sprite,

	// buttons for speed and skipping
	jiasubtn: Node,
	tiaoguo: Node,
	skipBtn: Node,

	// dragon skill
	dragonSkillNode: Node,
	dragonHead: Sprite,
	skillProgress: ProgressBar,
	charged: Node,

	// comments of the viewers
	danmu: Node,
	btn_switch: Sprite,

	// each shown in a single mode, except `tgBox`, which is always hidden
	tgBox: Node,
	DemonTowerBox: Node,
	jwsyBox: AbyssBoxCom,
	boosHurtView: Node,

	// start animation and story
	banner: Node,
	story: Node,
	mask: Node,
}) {
	/** Whether the player wants to see the comments. It is kept for the next battles. */
	danmu_flag = true;
	#chargedRound = 0;

	/** Shows the formations and bonds of both sides. With `isBoss`, hides those of the foes. */
	showSides(session: CombatData, isBoss: boolean) {
		this.ownFormationIcon.path = formations[session.atkFormation]?.icon ?? "";
		this.enemyFormationIcon.path = formations[session.defFormation]?.icon ?? "";
		this.jibanBtn.path = bondIcon(bondsOf(session.atkJibanDesc));
		this.jiban1Btn.path = bondIcon(bondsOf(session.defJibanDesc));
		this.enemyFormationIcon.node.active = this.jiban1Btn.node.active = !isBoss;
	}

	showDragon(icon?: string) {
		this.dragonSkillNode.active = icon !== undefined;
		if (icon !== undefined) this.dragonHead.path = skillIcon(icon);
		Tween.clearAll(this.skillProgress);
		this.skillProgress.progress = this.#chargedRound = 0;
		this.charged.active = false;
	}

	changeSkillProgress(round: number) {
		if (round === this.#chargedRound) return;
		this.#chargedRound = round;
		const { skillProgress } = this;
		const progress = dragonCharge(round);
		if (progress < skillProgress.progress) skillProgress.progress = 0;
		this.charged.active = progress === 1;
		Tween.to(skillProgress, { progress }, CHARGING, "quadOut", null, 0, true);
	}

	changeRound(round: number, last: number) {
		const text = `<color=${colors.hi}>${round}</color>/${last}`;
		if (text === this.t1.string) return;
		this.t1.string = text;
		this.t1.node.scale = 1.5;
		Tween.to(this.t1.node, { scale: 1 }, 350, "backOut", null, 0, true);
	}

	growSkip() {
		assign(this.tiaoguo, { active: true, scale: 0 });
		Tween.to(this.tiaoguo, { scale: 1 }, GROWING, "elasticOut", null, 0, true);
	}

	setStoryMode(on: boolean) {
		this.story.active = this.mask.active = on;
		this.leftBar.active = this.rightBar.active = this.turnNode.active = !on;
	}

	showComments(hasComments: boolean) {
		this.danmu.active = hasComments;
		if (hasComments) this.btn_switch.path = `image/com/Jingji/wzzb_switch_dan${this.danmu_flag ? "on" : "off"}`;
		showBullets(hasComments && this.danmu_flag);
	}

	btn_handle(_touch: unknown, action: "send_danmu" | "switch_danmu") {
		if (action === "send_danmu") return PanelManager.show("danmupre");
		this.danmu_flag = !this.danmu_flag;
		this.showComments(true);
	}

	override onDisable() {
		Tween.clearAll(this.skillProgress);
	}
}
