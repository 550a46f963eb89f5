import { Label, Node, Skeleton, Toggle, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";
import { BagData } from "../bag/BagData";
import { PriceCom } from "../bag/PriceCom";
import { MoneyItem } from "../comPrefab/MoneyItem";
import { CountdownCom } from "../kit/CountdownCom";
import { colors } from "../kit/styles";
import { hidesPurchases } from "../mainpanel/EditionCom";
import { AbsUpActCom } from "./AbsUpActCom";
import { DrawCardData } from "./DrawCardData";
import { DrawConstant } from "./DrawConstant";
import { isFree, priceOf } from "./drawCosts";
import { FateWheelCom } from "./FateWheelCom";

const { CALL_PT, CALL_GJ, CALL_YQ, CALL_XZ } = DrawConstant;
const { normalScroll, advancedScroll, hearts, diamonds, fateCrystal, fateScroll } = ItemId;

export const drawTabs = {
	[CALL_PT]: { tip: "1~5星英雄", machine: "uispine/ZhaoHuan_PuTong", counters: [normalScroll, diamonds], help: 2 },
	[CALL_GJ]: { tip: "3~5星英雄", machine: "uispine/ZhaoHuan_GaoJi", counters: [advancedScroll, diamonds], help: 2 },
	[CALL_YQ]: { tip: "2~5星英雄", machine: "uispine/ZhaoHuan_YouQing", counters: [hearts, diamonds], help: 2 },
	[CALL_XZ]: {
		tip: "4~5星限定阵营英雄",
		machine: "uispine/ZhaoHuan_XianZhi",
		counters: [fateCrystal, fateScroll],
		help: 3,
	},
};

function replay(skeleton: Skeleton, animation: string, next?: string) {
	skeleton.node.active = true;
	skeleton.play(animation, false, next);
}

/** The summon screen's main view. It shows one tab, with its machine, prices and red dots. */
export class DrawMainPanelCom extends View({
	// main view and tabs
	uiBox: Node,
	btnTabs: [Node],
	tabSelectMagic: Node,
	btnHelp: Node,
	imgTip: Label,

	// summon buttons
	calls: Node,
	btnCall1: PriceCom,
	btnCall10: PriceCom,
	btn2_call1: PriceCom,
	btn2_call10: PriceCom,
	txt_freeCall: CountdownCom,
	txt_timeCall: CountdownCom,
	togSkip: Toggle,

	// advanced summon and score
	lblGJFont: Node,
	txtProgress: Label,
	nodeAbsUpAct: AbsUpActCom,

	// fate summon
	btnZHH: Node,
	btnCrystals: Node,
	previewBox: Node,
	xianzhiBox: FateWheelCom,

	// exchange and counters
	btnDH: Node,
	moneyBox: Node,
	coinItem: MoneyItem,
	coinNode3: MoneyItem,

	// animations
	contentMagic: Skeleton,
	oldContentMagic: Skeleton,
	tabChangeMagic: Skeleton,
	bgMagic: Skeleton,
	fazhengMagic: Node,
}) {
	override onLoad() {
		for (const skeleton of [this.oldContentMagic, this.tabChangeMagic])
			skeleton.setCompleteListener(() => (skeleton.node.active = false));
	}

	outMagic() {
		if (!this.contentMagic.node.active) return;
		this.oldContentMagic.path = this.contentMagic.path;
		replay(this.oldContentMagic, "out");
	}

	showTab(type: number) {
		const isFate = type === CALL_XZ;
		for (const [i, tab] of this.btnTabs.entries()) {
			const isOn = i + 1 === type;
			tab.get("on").active = tab.get("lblOn").active = isOn;
			tab.get("off").active = tab.get("lblOff").active = !isOn;
			if (isOn) this.tabSelectMagic.parent = tab.get("effect");
		}
		this.imgTip.string = LangManager.getLang(drawTabs[type].tip);
		for (const node of [this.xianzhiBox.node, this.previewBox, this.btnZHH]) node.active = isFate;
		for (const node of [this.btnCall10.node, this.btnDH, this.fazhengMagic]) node.active = !isFate;
		// Move the buttons up on the fate tab. Its only button is in the middle, where the navigation bar is highest.
		this.calls.setBox({ bottom: isFate ? 134 : 92 });
		this.lblGJFont.active = type === CALL_GJ;
		this.showMachine(type);
		replay(this.contentMagic, "enter", "idle");
		replay(this.tabChangeMagic, "animation");
		replay(this.bgMagic, "enter");
		this.contentMagic.node.active = !isFate;
		if (isFate) this.xianzhiBox.showXZMagic();
		this.showPrices(type);
	}

	/** Shows the machine of a draw type, and the counters that `drawTabs` lists for it. */
	showMachine(type: number) {
		const { machine, counters } = drawTabs[type];
		this.contentMagic.path = machine;
		this.coinItem.btnAdd.active = false;
		this.coinNode3.btnAdd.active = true;
		this.coinNode3.node.active = !hidesPurchases();
		[this.coinItem.type, this.coinNode3.type] = counters;
		this.btnCrystals.active = type === CALL_XZ;
	}

	showPrices(type: number) {
		const free = isFree(type);
		const hasTen = BagData.getAmount(advancedScroll) >= 10;
		const [one, ten] = [priceOf(type, 0), priceOf(type, 1)];
		this.btnCall1.price = this.btn2_call1.price = one;
		this.btnCall10.price = this.btn2_call10.price = ten;
		this.btnCall1.node.get("lbl01", Label).string = LangManager.getLang(free ? "免费召唤" : "召唤");
		this.btnCall1.num.node.active = !free;
		this.btnCall1.node.get("hongdian").active = free;
		this.btnCall10.node.get("hongdian").active = type === CALL_GJ && hasTen;
		this.btnTabs[CALL_PT - 1].get("hongdian").active = isFree(CALL_PT);
		this.btnTabs[CALL_GJ - 1].get("hongdian").active = isFree(CALL_GJ) || hasTen;
		this.#showCountdown(this.txt_freeCall, CALL_PT, type);
		this.#showCountdown(this.txt_timeCall, CALL_GJ, type);
		this.txtProgress.string = DrawCardData.jifen;
		this.togSkip.isChecked = DrawConstant.skip === 1;
		this.togSkip.node.get("txt_desc").color = this.togSkip.isChecked ? colors.hi : colors.pale;
	}

	#showCountdown(label: CountdownCom, type: number, shown: number) {
		const countdown = DrawCardData.untilFree.get(type);
		label.node.active = type === shown && (isFree(type) || !!countdown);
		if (isFree(type) || !countdown) label.stop("免费召唤");
		else label.show(countdown, { text: "{1}后免费", over: "免费召唤" });
	}
}
