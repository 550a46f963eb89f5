import { assign, Label, Node, ProgressBar, Tween, View } from "#engine";
import { Tap } from "../../core/Tap";
import { PanelManager } from "../../manager/PanelManager";
import { Hero } from "../../role/Hero";
import { NodeLooks } from "../../utils/NodeLooks";
import { NumberText } from "../../utils/NumberText";

const SLIDE = { from: 420, to: 310, time: 300 };

/** Shows the player's avatar, name, level and power. A tap opens his profile. */
export class heroHeadCom extends View({
	heroIcon: Node,
	headFrame: Node,
	titleImg: Node,
	userInfo: Node,
	exp: ProgressBar,
	heroName: Label,
	heroLv: Label,
	vipLv: Label,
	titleName: Label,
	zdlLabel: Label,
}) {
	override onEnable() {
		const swell = (scale: number) => Tween.to(this.node, { scale }, 100);
		this.listen(this.userInfo, "touchstart", () => swell(1.1));
		this.listen(this.userInfo, "touchcancel", () => swell(1));
		this.listen(this.userInfo, "touchend", () => {
			swell(1);
			Tap.run(this.userInfo, () => PanelManager.openUserInfo());
		});
		this.watch(Hero.changed, () => this.#draw());
	}

	override onDisable() {
		Tween.clearAll(this.node);
		assign(this.node, { scale: 1, y: SLIDE.to });
	}

	show(isShown: boolean) {
		if (isShown === this.node.active) return;
		this.node.active = isShown;
		if (!isShown) return;
		this.node.y = SLIDE.from;
		Tween.to(this.node, { y: SLIDE.to }, SLIDE.time, "cubicOut", null, 0, true);
	}

	#draw() {
		const { name, lv, head, headFrame, chenghaoID, chenghaoName, zhandouli } = Hero.roleBase;
		this.heroName.string = name;
		this.heroLv.string = lv;
		this.vipLv.string = `VIP ${Hero.vipLv}`;
		this.zdlLabel.string = NumberText.numberFix(zhandouli);
		this.exp.progress = Hero.gongExp / (Hero.gongExpMax || 1);
		NodeLooks.setImgUrl(this.heroIcon, head ? `image/head/${head}` : "");
		NodeLooks.setHeadFrameImgUrl(this.headFrame, headFrame);
		NodeLooks.setTitleImgUrl(this.titleImg, chenghaoID);
		this.titleName.string = chenghaoID ? chenghaoName : "";
	}
}
