import { assign, Label, Node, type PointerInput, Sprite, Tween, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { TouchHistory } from "../../core/TouchHistory";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import type { HeroSimple } from "../../net/NetData";
import { ChatData, shareChannels } from "../chat/ChatData";
import { MoneyItem } from "../comPrefab/MoneyItem";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { showPicture } from "../grid/Cell";
import { cellFrame } from "../grid/GridData";
import { HeroConstant } from "./HeroConstant";
import { HeroControl, HeroRequests } from "./HeroControl";
import { HeroStarsCom } from "./HeroStarsCom";
import { HeroSwipeCom } from "./HeroSwipeCom";

const VIEW_TIME = 320;
/**
 * In milliseconds: how much later than the rest of the screen the tab's page appears. The screen's opening animation
 * hides this delay.
 */
const PAGE_DELAY = 40;

/** The parts of the hero screen around its tabs: name, stars, buttons, currencies and view mode. */
export class HeroPanelCom extends View({
	// figure and background
	heroBodyBox: HeroSwipeCom,
	figure: Node,
	imgBg: Sprite,

	// buttons
	controls: Node,
	btnBack: Node,
	xuanzuan: Node,
	imgSuo: Node,
	imgFenXiang: Node,
	fenxiangBox: Node,

	// name, grade, camp and stars
	lblHeroName: Label,
	lblNickName: Label,
	imgTag: Sprite,
	imgZhenYing: Sprite,
	stars: HeroStarsCom,

	// currencies
	jinbiBox: MoneyItem,
	expBox: MoneyItem,
	upBox: MoneyItem,

	// tabs
	HeroTabBox: TabStripCom,
	peiyangBox: Node,
}) {
	override onLoad() {
		this.jinbiBox.type = ItemId.gold;
		this.expBox.type = ItemId.heroExp;
		this.upBox.type = ItemId.fruit;
		const hideShare = () => (this.fenxiangBox.active = false);
		// Listen in the capture phase, because cells stop the propagation of their touches.
		const outside = ({ target }: PointerInput) =>
			[this.imgFenXiang, this.fenxiangBox].some((node) => target?.isBelow(node)) || hideShare();
		this.node.on("touchend", outside, null, true);
	}

	override onEnable() {
		this.fenxiangBox.active = false;
		// Show the tab's page a little later, because drawing all texts of the screen at once takes too long for one
		// frame.
		const page = this.HeroTabBox.pages;
		if (!page) return;
		page.active = false;
		this.after(PAGE_DELAY, () => (page.active = true));
	}

	show({ name, label, grade, camp, star, job, isLock }: HeroSimple) {
		this.lblHeroName.string = name;
		this.lblNickName.string = label;
		this.imgTag.path = HeroConstant.heroBigTagArr[grade];
		showPicture(this.imgZhenYing, cellFrame(HeroConstant.heroCampSmallArr[camp]));
		this.stars.show(star);
		TouchHistory.setContent(this.imgSuo, isLock);
		this.imgSuo.get("icon", Sprite).path = `image/cn/HeroPanel/yx_switch_suo${isLock ? "on" : "off"}`;
		this.HeroTabBox.node.active = job !== HeroConstant.heroJob5;
	}

	showView(isSee: boolean, isHeng: boolean) {
		const angle = isHeng ? 90 : 0;
		this.controls.active = this.heroBodyBox.enabled = !isSee;
		this.xuanzuan.active = isSee;
		// When the figure is turned, mirror the buttons vertically. A player who turns his phone then sees them in
		// their usual corners.
		assign(this.btnBack, { angle, y: Math.abs(this.btnBack.y) * (isHeng ? -1 : 1) });
		assign(this.xuanzuan, { angle, y: Math.abs(this.xuanzuan.y) * (isHeng ? 1 : -1) });
		const pose = { angle, x: isSee ? -this.heroBodyBox.node.x : 0, scale: isHeng ? 1.3 : isSee ? 1.15 : 1 };
		Tween.clearAll(this.figure);
		if (this.running) Tween.to(this.figure, pose, VIEW_TIME, "quartOut");
		else assign(this.figure, pose);
	}

	btnHeroLock() {
		MySoundManager.playUISound("lock");
		HeroRequests.toggleLock();
	}

	btnComment() {
		PanelManager.show("HeroCommentPanel", { heroData: HeroControl.dataHero });
	}

	btnShare() {
		this.fenxiangBox.active = !this.fenxiangBox.active;
	}

	share(_touch: unknown, button: keyof typeof shareChannels) {
		this.fenxiangBox.active = false;
		if (HeroControl.dataHero) ChatData.HeroShare(HeroControl.dataHero, shareChannels[button]);
	}
}
