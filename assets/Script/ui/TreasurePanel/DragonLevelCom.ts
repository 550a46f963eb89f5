/*
 * Shows the dragon's level and progress and lets the player feed it by a tap or by holding the
 * button. A press starts a repeating request in `#hold`; release, cancel, a missing item or the
 * top level ends it. The answers arrive in `DragonData`, from which `#draw` updates the page.
 */
import { Label, Node, Owner, ProgressBar, View } from "#engine";
import { PanelId } from "../../configs/PanelDefine";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import { AttrListCom } from "./AttrListCom";
import { DragonButtonCom } from "./DragonButtonCom";
import { DragonData } from "./DragonData";
import { followDragon } from "./followDragon";

/** Milliseconds between the requests of a held button. */
const REPEAT = 200;

const feed = () => Msg.CG_MOSHOU_LVUP_UP(0);

export class DragonLevelCom extends View({
	txtGrade: Label,
	progressGrade: ProgressBar,
	txtProgress: Label,
	nodeAttrView: AttrListCom,
	btnUpgrade: DragonButtonCom,
	atTop: Node,
	note: Node,
}) {
	readonly #hold = new Owner();
	#hasRepeated = false;

	override onEnable() {
		const button = this.btnUpgrade.node;
		this.listen(button, "touchstart", () => this.#press());
		for (const end of ["touchend", "touchcancel"] as const) this.listen(button, end, () => this.#hold.end());
		// A click also follows a long press. `#hasRepeated` keeps it from sending one more request
		// after the repeats, while a tap shorter than `REPEAT` sends exactly this one.
		this.listen(button, "click", () => this.#hasRepeated || feed());
		this.own(() => this.#hold.end());
		followDragon(this, () => this.#draw(), this.txtGrade);
	}

	#press() {
		this.#hasRepeated = false;
		// Ends an earlier repeat first, so that two never run side by side.
		this.#hold.end();
		this.#hold.every(REPEAT, () => {
			this.#hasRepeated = true;
			// If the player lacks an item, stop repeating, but still send this request: the server's refusal says what
			// is missing.
			if (!this.btnUpgrade.isHeld) this.#hold.end();
			feed();
		});
	}

	#draw() {
		const { level } = DragonData.answers;
		if (!level) return;
		introduce();
		const step = level.moshouLvUp.at(0);
		// Without a next step the dragon is at the top, and the bar is full.
		const progress = step ? step.nowJinDu / step.needJinDu : 1;
		if (!step) this.#hold.end();
		this.txtGrade.string = level.moshouLv;
		this.progressGrade.progress = progress;
		this.txtProgress.string = step ? `${step.nowJinDu}/${step.needJinDu}` : "";
		this.nodeAttrView.show(level.lvAttrs);
		this.btnUpgrade.show(step?.needItem);
		this.atTop.active = !step;
		this.note.active = !!step;
		// Includes the progress, so that feeding within a level raises the number too: level 5
		// with 30/120 gives 5.25.
		return level.moshouLv + progress;
	}
}

/**
 * Runs on every draw with data; the check keeps the guide closed once the list contains the
 * dragon's id.
 */
function introduce() {
	if (RoleSystemDefiine.panelfristOpen.includes(PanelId.dragon)) return;
	PanelManager.show("TreasureShGuidePanel");
	RoleSystemDefiine.CG_ROLESYSTEM_OPEN(PanelId.dragon);
}
