import { type NodeEvent, Sprite } from "#engine";
import { PanelId, PanelOrder } from "../../configs/PanelDefine";
import type { UISoundName } from "../../configs/SoundDefine";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import type { Price } from "../bag/BagData";
import { PriceCom } from "../bag/PriceCom";
import { TipsPanel } from "../component/TipsPanel";
import { GridType } from "../grid/Grid";
import { itemIcon } from "../grid/GridData";
import type { HeroTouch } from "../grid/HeroGrid";
import { guideManage } from "../guide/guideManage";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { RewardCommonCom } from "./RewardCommonCom";
import { bestQuality, inShowingOrder, newcomerIn, type Reward, RewardDefine, type Worth, worthOf } from "./RewardRules";
import type { Wrapping } from "./Unwrapping";

type Callback = (result: number) => void;

/**
 * How rewards are presented, depending on their worth. `spread` is the longest time in which their cells appear, in
 * milliseconds.
 */
const greetings = {
	common: { hasRays: false, spread: 200 },
	rare: { hasRays: true, spread: 900 },
	hero: { hasRays: true, spread: 900 },
} satisfies Record<Worth, { hasRays: boolean; spread: number }>;

/** Returns the id of the guide's current step, if that step waits for this pop-up to close. */
const waitingStep = () => guideManage.guideStepId.find((id) => id === guideManage.step?.id);

/** Shows what the player has gained. If it is open already, the new list replaces the old one. */
export class RewardCommonPanel extends TipsPanel {
	override preUrl = "Prefab/comPrefab/RewardCommonPre";
	override view = RewardCommonCom;
	override musicwindows?: UISoundName = "get";
	override staysOpen = true;
	override maskopacity = 205;
	override isplaydefultMusic = false;

	datas: Reward[] = [];
	type: number = RewardDefine.type_0;
	callback: Callback | null = null;
	desc = "";
	/** Whether the next opening shows the "double" badge. */
	isDouble = false;
	/**
	 * Whether the next close starts the animation of the brave trial's chest (`YZBoxAnim`) or that of the king card
	 * (`WangKaAnim`).
	 */
	YZBoxAnim = false;
	WangKaAnim = false;
	/**
	 * Whether the next opening skips the presentation of the best hero, because the player had that hero before or
	 * skips such animations.
	 */
	isQuick = false;
	/** What another summon costs, for the button of `type_5` at the next opening. */
	summonPrice?: Price;
	/** The wrapping out of which the rewards come at the next opening. */
	wrapping?: Wrapping;
	#playsInFull = false;
	#summonItem = 0;

	constructor() {
		super();
		this.zIndex = PanelOrder.reward;
	}

	show(rewards: readonly Reward[], type = 0, callback: Callback | null = null, playsInFull = false, desc = "") {
		Object.assign(this, { datas: inShowingOrder(rewards), type, callback, desc });
		this.#playsInFull = playsInFull;
		const isShown = this.state === "open";
		this.open();
		if (!isShown) return;
		this.activeNodesEffect();
		if (this.musicwindows) MySoundManager.playUISound(this.musicwindows);
	}

	setZhaoHuanItemImg(itemId: number) {
		this.#summonItem = itemId;
		if (!this.com || !itemId) return;
		for (const variant of [RewardDefine.type_4, RewardDefine.type_5])
			this.com.variants[variant].get("btnSummon/icon", Sprite).path = itemIcon(itemId);
	}

	override onfrist() {
		const { bg, scroll, content } = this.com;
		for (const node of [bg, scroll.view]) this.treatAsOutside(node);
		content.on(HeroConstant.EVT_ICON_TOUCHED, (touch: NodeEvent<HeroTouch>) =>
			PanelManager.openItemGridTip(touch.getUserData().data),
		);
		this.setZhaoHuanItemImg(this.#summonItem);
	}

	override onShow() {
		super.onShow();
		CenterBroadcast.isLow = true;
		const { com } = this;
		const variant = this.type < com.variants.length ? this.type : RewardDefine.type_0;
		for (const [i, node] of com.variants.entries()) node.active = i === variant;
		com.txtDesc.string = LangManager.getLang(this.desc);
		com.variants[RewardDefine.type_5].get("btnSummon", PriceCom).price = this.summonPrice;
		this.summonPrice = undefined;
		com.double.active = this.isDouble;
		this.isDouble = false;
		const newcomer = this.isQuick ? undefined : newcomerIn(this.datas);
		this.isQuick = false;
		const { hasRays, spread } = greetings[worthOf(this.datas)];
		com.refreshGrids(this.datas, variant, spread);
		// While the guide waits for the pop-up to close, a tap on an item doesn't show its details. Watch the guide,
		// because its step for this pop-up only starts after the opening.
		this.watch(guideManage.changed, () => {
			com.gridType = waitingStep() ? GridType.GRID_TYPE0 : GridType.GRID_TYPE1;
		});
		const { wrapping } = this;
		this.wrapping = undefined;
		// Don't play the usual sound for a wrapping, because its opening has sounds of its own.
		this.musicwindows = wrapping ? undefined : "get";
		com.unpack.node.active = false;
		if (!wrapping) com.TopupAniPanel.play(this.#playsInFull, hasRays);
		if (!wrapping && !newcomer) return;
		this.present(async (script) => {
			if (wrapping) await com.unwrap(script, wrapping, bestQuality(this.datas), hasRays);
			if (newcomer) await com.welcome(script, newcomer);
			else await com.unpack.fill(script, com.scroll);
		});
	}

	confirm() {
		if (this.callback) this.callback(RewardDefine.COMFIRM);
		else if (this.type === RewardDefine.type_4) PanelManager.call("DrawMainPanel", "summonFateAgain");
	}

	cancel() {
		this.close();
		this.callback?.(RewardDefine.CANCEL);
	}

	override close() {
		const wasShown = this.state === "open";
		super.close();
		if (!wasShown) return;
		this.#finishGuideStep();
		const { isOpened, call, getPanel } = PanelManager;
		if (this.type === RewardDefine.type_4 && isOpened("DrawMainPanel")) call("DrawMainPanel", "onFateRewardClosed");
		if (this.YZBoxAnim && isOpened("BraveManTriedPanel")) call("BraveManTriedPanel", "playBoxAnim");
		const showsKingCard = isOpened("ActivityPanel") && getPanel(PanelId.activities)?.shownTab === PanelId.kingCard;
		if (this.WangKaAnim && showsKingCard) call("ActivityPanel", "playWangKaAnim");
		this.YZBoxAnim = this.WangKaAnim = false;
	}

	override directClose() {
		const wasShown = this.state === "open";
		super.directClose();
		if (wasShown) this.#finishGuideStep();
	}

	override onLeave() {
		CenterBroadcast.isLow = false;
		this.com.clearGrids();
	}

	#finishGuideStep() {
		const step = waitingStep();
		if (step) guideManage.stepfinish(step);
	}
}
