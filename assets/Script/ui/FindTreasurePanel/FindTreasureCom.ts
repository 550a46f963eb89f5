import { assign, clone, escapeRich, Label, Node, RichText, Toggle, Tween, View } from "#engine";
import { CDMaskComp } from "../../core/comps/CDMaskComp";
import type { Script } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import type { ItemData, RewardRecord } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { fly } from "../component/fly";
import { CountdownCom } from "../kit/CountdownCom";
import { colors } from "../kit/styles";
import { PrizeWheelCom } from "../prizeWheel/PrizeWheelCom";
import { LuckyBarCom } from "./LuckyBarCom";
import { IntroduceWay, LuckyWay, type WheelState } from "./WheelData";

const SWITCH_TIME = 900;
const SWEEP_TIME = 2100;
const DIMMED = 90;
/** The slot of the first reward that the server sends. Slots 4 and 5, counted from 0, are at the top of the wheel. */
const FIRST_SLOT = 4;

/** The wheel's screen and its two animations: a draw, and the change to the other wheel. */
export class FindTreasureCom extends View({
	// wheels and their tabs
	luckyNode: Node,
	introduceNode: Node,
	typeBtnNode: [Node],
	bg_2: Node,

	// buttons
	freeBtn: Node,
	chargeBtn: Node,
	diamondNeedLabel: Label,
	leftTimeLabel: CountdownCom,
	skipToggle: Toggle,

	// luck
	luckyBar: LuckyBarCom,
	luckyStar: Node,

	// records
	recordContent: Node,
	recordItemPre: Node,
	noRecords: Node,

	// extra reward
	extraReword: Node,
	extraItem: ItemRowCom,

	// lights
	guang_1: Node,
	guang_2: Node,
	line: Node,
	light_bg: CDMaskComp,
	quanpingguan: Node,
}) {
	#way = LuckyWay;

	get wheel() {
		return this.#panel.get("wheel", PrizeWheelCom);
	}

	/** Shows a wheel as it looks while no animation runs. */
	showWheel(way: number, state?: WheelState) {
		this.#showPanel(way, state);
		for (const [node, opacity] of this.#looksOf(way)) node.opacity = opacity;
		for (const button of this.#buttons) button.opacity = 255;
		for (const light of [
			this.guang_1,
			this.guang_2,
			this.line,
			this.light_bg.node,
			this.quanpingguan,
			this.extraReword,
		])
			light.active = false;
	}

	showRefresh({ untilFree, refreshPrice }: WheelState, onEnd: () => void) {
		this.freeBtn.active = !untilFree;
		this.chargeBtn.active = this.leftTimeLabel.node.active = !!untilFree;
		this.diamondNeedLabel.string = refreshPrice;
		if (untilFree) this.leftTimeLabel.show(untilFree, { text: "{1}后免费", onEnd });
	}

	showRecords(records: readonly RewardRecord[]) {
		const { recordContent } = this;
		const sorted = records.toSorted((a, b) => a.order - b.order);
		const verb = escapeRich(LangManager.getLang("获得"));
		while (recordContent.children.length < sorted.length) recordContent.addChild(clone(this.recordItemPre));
		for (const [at, row] of recordContent.children.entries()) {
			row.active = at < sorted.length;
			if (!row.active) continue;
			const [who, ...what] = escapeRich(sorted[at].tips).split(verb);
			const prize = what.length > 0 ? `${verb}<color=${colors.hi}>${what.join(verb)}</color>` : "";
			row.getOrAddComponent(RichText).string = who + prize;
		}
		this.noRecords.active = sorted.length === 0;
	}

	async leaveFor(script: Script, way: number) {
		for (const [node, opacity] of this.#looksOf(way)) script.tween(Tween.to(node, { opacity }, SWITCH_TIME));
		for (const tab of this.typeBtnNode) {
			const sun = assign(tab.get("sun"), { angle: 0 });
			script.tween(Tween.to(sun, { angle: 360 }, SWITCH_TIME, "quadInOut"));
		}
		await this.wheel.swingOut(script);
	}

	async arriveAt(script: Script, way: number, state?: WheelState) {
		this.#showPanel(way, state);
		await this.wheel.swingIn(script);
	}

	async showDraw(script: Script, hits: readonly number[], extra?: ItemData) {
		for (const button of this.#buttons) script.tween(Tween.to(button, { opacity: DIMMED }, 400));
		script.branch((lights) => this.#sweep(lights, extra));
		await this.wheel.spin(script, hits);
		const flight = {
			picture: "image/com/FindTreasurePanel/star",
			to: this.luckyStar,
			count: 3,
			scatter: 50,
			time: 700,
		};
		const flights = this.wheel.placesOf(hits).map((from) => fly(script, { ...flight, from }));
		for (const stars of flights) await script.join(stars);
		await script.tween(Tween.yoyo(this.luckyStar, { scale: 1.4 }, 150));
	}

	/**
	 * Animates two beams that run round the wheel and flash where they meet. Then shows the extra reward, if there is
	 * one.
	 */
	async #sweep(script: Script, extra?: ItemData) {
		const fadeOut = (node: Node, time: number) => {
			assign(node, { active: true, opacity: 255 });
			return script.tween(Tween.to(node, { opacity: 0 }, time, "quadOut"));
		};
		const { light_bg, guang_1, guang_2, extraReword } = this;
		for (const node of [guang_1, guang_2, light_bg.node]) assign(node, { active: true, opacity: 255, angle: 0 });
		light_bg.rotation = 0;
		script.tween(Tween.to<CDMaskComp>(light_bg, { rotation: 360 }, SWEEP_TIME));
		script.tween(Tween.to(guang_1, { angle: 180 }, SWEEP_TIME));
		await script.tween(Tween.to(guang_2, { angle: -180 }, SWEEP_TIME));
		guang_1.active = guang_2.active = false;
		fadeOut(this.quanpingguan, 700);
		fadeOut(this.line, 1000);
		if (extra) {
			this.extraItem.show([extra]);
			assign(extraReword, { active: true, scale: 0 });
			script.tween(Tween.to(extraReword, { scale: 1 }, 300, "backOut"));
		}
		// Wait for the longest tween, because a script's tweens stop when it ends.
		await fadeOut(light_bg.node, 2000);
	}

	get #panel() {
		return this.#way === LuckyWay ? this.luckyNode : this.introduceNode;
	}

	get #buttons() {
		return [this.luckyNode.get("calls"), this.introduceNode.get("calls"), this.freeBtn, this.chargeBtn];
	}

	#showPanel(way: number, { rewards }: Pick<WheelState, "rewards"> = { rewards: [] }) {
		this.#way = way;
		this.luckyNode.active = way === LuckyWay;
		this.introduceNode.active = way === IntroduceWay;
		const prizes = rewards.map(({ id, item, getCnt, maxCnt }, at) => ({
			id,
			item,
			isGone: maxCnt === 1 && getCnt >= 1,
			isLucky: at < 2,
		}));
		this.wheel.show([...prizes.slice(FIRST_SLOT), ...prizes.slice(0, FIRST_SLOT)]);
	}

	/** Returns the nodes that differ between the two wheels, with the opacity that each has for this wheel. */
	#looksOf(way: number) {
		const lit = (node: Node, isOn: boolean) => [node, isOn ? 255 : 0] as const;
		const tabs = this.typeBtnNode.flatMap((tab, at) => [
			...["chosen", "sun", "nameSelect"].map((name) => lit(tab.get(name), at + 1 === way)),
			lit(tab.get("nameNormal"), at + 1 !== way),
		]);
		return [lit(this.bg_2, way === IntroduceWay), ...tabs];
	}
}
