import { type PointerInput, Tween } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { Script } from "../../core/Script";
import { TouchHistory } from "../../core/TouchHistory";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import type { HeroNiceNet } from "../../net/NetData";
import { Action } from "../../role/Action";
import { ChatData, shareChannels } from "../chat/ChatData";
import { Panel } from "../component/Panel";
import { guideManage } from "../guide/guideManage";
import { DrawConstant, SINGLE } from "./DrawConstant";
import { priceOf, type Which } from "./drawCosts";
import { HeroShowCom, isNotable } from "./HeroShowCom";

export const DOUBLE_TAP = 800;

/** The members of `DrawMainPanel` that this file uses. */
export interface Summoner {
	readonly isOpened: boolean;
	selectIndex: number;
	/** Draws again. Returns false if the screen refuses to, for example because the hero bag is full. */
	draw(which: Which): boolean;
	onBtnBack2(): void;
}

/** Returns the id of the current tutorial step, if closing this panel completes it. */
const waitingStep = () => guideManage.zhaohuanPinbi.find((id) => id === guideManage.step?.id);

/** Shows one drawn hero on the whole screen. */
export class HeroShowPanel extends Panel {
	override preUrl = "Prefab/DrawCard/HeroShowPre";
	override view = HeroShowCom;
	override zIndexPanel = ZIndexPanel.broadcastLayer;
	override hides: Panel["hides"] = ["bar"];
	override isplaydefultMusic = false;
	override delaysPopups = true;

	data?: HeroNiceNet;
	/** The index of the hero's card, or a negative number after a single draw, which has no cards. */
	index = SINGLE;
	isClickBack = false;
	#summoner?: Summoner;

	show(data: HeroNiceNet, index: number, summoner: Summoner) {
		Object.assign(this, { data, index });
		this.#summoner = summoner;
		this.open();
	}

	override onfrist() {
		const { fenxiangBox } = this.com;
		fenxiangBox.on("touchend", ({ target }: PointerInput) => {
			fenxiangBox.active = !!target?.isBelow(fenxiangBox.get("imgDi"));
		});
	}

	override onShow() {
		super.onShow();
		const { com, data } = this;
		if (!data) return;
		const [{ body, grade }] = data.heroSimple;
		this.isClickBack = false;
		this.after(DOUBLE_TAP, () => (this.isClickBack = true));
		MySoundManager.stopAllEffects();
		if (grade > 1) MySoundManager.playHeroSound(body, Action.Sound_Get);
		if (this.index >= 0) MySoundManager.playUISound("comboExh");
		this.#setBtnCallData();
		this.watch(guideManage.changed, () => {
			com.btnfenxiang.active = com.btnpinglun.active = isNotable(data) && !waitingStep();
			com.btn_call1.node.active = com.btn_call10.node.active =
				this.index === SINGLE && !DrawConstant.actCallData && !waitingStep();
		});
		Script.run(this, (script) => com.present(script, data));
	}

	override onLeave() {
		// If an event's single draw skips the animation, the summon screen doesn't open, so the event's result is reset
		// here.
		if (!this.#summoner?.isOpened) DrawConstant.actCallData = null;
		const step = waitingStep();
		if (step) guideManage.stepfinish(step);
	}

	back() {
		if (!this.isClickBack) return;
		if (this.index < 0) this.#summoner?.onBtnBack2();
		this.close();
	}

	btnCall1() {
		if (this.#draws(0) && !DrawConstant.skip) this.close();
	}

	btnCall10() {
		if (this.#draws(1)) this.close();
	}

	btnShare() {
		this.com.fenxiangBox.active = true;
	}

	share(_touch: unknown, button: keyof typeof shareChannels) {
		if (this.data) ChatData.HeroShare(this.data.heroSimple[0], shareChannels[button]);
	}

	btnComment() {
		PanelManager.show("HeroCommentPanel", { heroData: this.data?.heroSimple[0] });
	}

	#draws(which: Which) {
		return this.isClickBack && !!this.#summoner?.draw(which);
	}

	#setBtnCallData() {
		const type = this.#summoner?.selectIndex ?? DrawConstant.CALL_PT;
		for (const which of [0, 1] as const) {
			const button = which === 0 ? this.com.btn_call1 : this.com.btn_call10;
			button.price = priceOf(type, which);
			button.node.opacity = 0;
			this.after(600, () => {
				// Only now can the player begin to read the price.
				TouchHistory.contentChanged(button.node);
				const fade = Tween.to(button.node, { opacity: 255 }, 300);
				this.own(() => fade.stop());
			});
		}
	}
}
