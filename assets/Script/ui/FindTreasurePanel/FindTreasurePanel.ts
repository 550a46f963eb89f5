import { ItemId } from "../../configs/ItemId";
import { Script } from "../../core/Script";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { ItemData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { saved } from "../../utils/saved";
import { BagData } from "../bag/BagData";
import { PriceCom } from "../bag/PriceCom";
import { RewardDefine } from "../comPrefab/RewardRules";
import { Panel } from "../component/Panel";
import { ScreenStack } from "../component/ScreenStack";
import { ShopType } from "../shop/RefreshDefine";
import { toast } from "../Tips/toast";
import { FindTreasureCom } from "./FindTreasureCom";
import { IntroduceWay, LuckyWay, WheelData } from "./WheelData";

const SKIP_KEY = "xunxing_isskip";
const BUSY = "请等待动画播放完成";
const MAX_SWITCH = 3000;

const keysFor = (way: number, cnt: number) => ({
	id: way === LuckyWay ? ItemId.wheelKey : ItemId.advancedWheelKey,
	cnt,
});

/**
 * The screen of the treasure wheels. The player can't draw, refresh, claim or change the wheel while the last of these
 * actions is pending or animated.
 */
export class FindTreasurePanel extends Panel {
	override preUrl = "Prefab/FindTreasurePanel/FindTreasurePre";
	override view = FindTreasureCom;
	override hides: Panel["hides"] = ["head", "money", "bar"];

	#script?: Script;
	/** Rewards that are already won, but not shown because the wheel still turns. */
	#unshown: ItemData[] = [];

	get isAtRunning() {
		return !!this.#script?.running;
	}

	override onShow() {
		super.onShow();
		this.#showResult();
		this.com.skipToggle.isChecked = saved.get(SKIP_KEY) === "1";
		MySoundManager.playUISound("starReset");
		WheelData.request();
		this.watch(WheelData.changed, () => this.#draw());
	}

	override close() {
		const won = this.#unshown.splice(0);
		super.close();
		PanelManager.openRewardComPanel(won);
	}

	override onLeave() {
		this.#unshown = [];
	}

	onGetReword(hits: number[], extras: ItemData[], rewards: ItemData[], isAgain: boolean) {
		this.#script?.cancel();
		this.#unshown.push(...rewards);
		if (isAgain || this.com.skipToggle.isChecked || this.com.wheel.placesOf(hits).length === 0) return this.#endDraw();
		MySoundManager.playUISound("starChange");
		this.#play(async (script) => {
			await this.com.showDraw(script, hits, extras[0]);
			this.#endDraw();
		});
	}

	drawOnce() {
		this.#requestDraw("draw", 1);
	}

	drawMany() {
		if (WheelData.shown) this.#requestDraw("draw", WheelData.shown.maxCount);
	}

	refresh() {
		const { shown, curWay } = WheelData;
		if (!shown || this.#refuses()) return;
		if (shown.untilFree && BagData.getAmount(ItemId.diamonds) < shown.refreshPrice) return toast("钻石不足");
		WheelData.begin("refresh", Msg.CG_ZHUANPAN_REFRESH(curWay));
		MySoundManager.playUISound("starReset");
	}

	setCurType(_touch: unknown, tab: string) {
		const way = Number(tab);
		if (way === WheelData.curWay || !WheelData.shown || this.#refuses()) return;
		if (way === IntroduceWay && Hero.roleBase.lv < WheelData.limit_lv)
			return toast("等级需要达到 {1} 级", [WheelData.limit_lv]);
		MySoundManager.playUISound("starSwitch");
		WheelData.curWay = way;
		WheelData.request();
		this.#play(async (script) => {
			await this.com.leaveFor(script, way);
			await script.first(
				(answer) => answer.until(() => WheelData.shown),
				(deadline) => deadline.wait(MAX_SWITCH),
			);
			this.#drawSides();
			await this.com.arriveAt(script, way, WheelData.shown);
		});
	}

	toggleSkip() {
		const { isChecked } = this.com.skipToggle;
		saved.set(SKIP_KEY, isChecked ? "1" : "0");
		if (isChecked) this.#script?.finish();
	}

	openTip() {
		PanelManager.show("FindTreasureTipPanel");
	}

	openShop() {
		if (!this.#refuses()) PanelManager.openShop(ShopType.wheel, this);
	}

	#refuses(words = BUSY) {
		const isLocked = this.isAtRunning || WheelData.isWaiting;
		if (isLocked) toast(words);
		return isLocked;
	}

	#requestDraw(kind: "draw" | "again", count: number) {
		if (this.#refuses(kind === "again" ? "操作太过频繁，请稍等!" : BUSY)) return;
		const keys = keysFor(WheelData.curWay, count);
		const action = WheelData.begin(kind, Msg.CG_ZHUANPAN_GET_REWARD(WheelData.curWay, count));
		// If the server has refused the draw and the player lacks keys, show where to get them.
		Script.run(this, async (script) => {
			await script.until(() => WheelData.action !== action || !WheelData.isWaiting);
			if (WheelData.action === action && BagData.lacking([keys])) BagData.requestSources(keys.id);
		});
	}

	#claim(id: number) {
		if (this.#refuses()) return;
		WheelData.begin("claim", Msg.CG_ZHUANPAN_GET_LUCK(WheelData.curWay, id));
	}

	#endDraw() {
		this.#showResult();
		WheelData.request();
	}

	#showResult() {
		const rewards = this.#unshown.splice(0);
		const isSingle = rewards.length === 1;
		const many = WheelData.curWay === LuckyWay ? RewardDefine.type_7 : RewardDefine.type_6;
		PanelManager.openRewardComPanel(rewards, isSingle ? RewardDefine.type_8 : many, (result) => {
			if (result === RewardDefine.COMFIRM && this.isOpened)
				this.#requestDraw("again", isSingle ? 1 : (WheelData.shown?.maxCount ?? 1));
		});
	}

	#play(body: (script: Script) => Promise<unknown>) {
		this.delaysPopups = true;
		this.#script = Script.run(this, body);
		this.#script.own(() => {
			this.delaysPopups = false;
			for (const { changed } of [ScreenStack, WheelData]) changed.emit();
		});
	}

	#draw() {
		if (this.isAtRunning) return;
		const { shown, curWay, action } = WheelData;
		this.#drawSides();
		this.com.showWheel(curWay, shown);
		// Only a refresh or a claim is finished here. `FortuneHandler` finishes a draw when its answer arrives.
		if (!action?.isShown || !["refresh", "claim"].includes(action.kind)) return;
		WheelData.end();
		if (action.kind === "refresh") this.#play((script) => this.com.wheel.ripple(script));
	}

	#drawSides() {
		const { com } = this;
		const { shown, curWay, dots } = WheelData;
		for (const [at, tab] of com.typeBtnNode.entries()) tab.get("hongdian").active = dots[at];
		if (!shown) return;
		const panel = curWay === LuckyWay ? com.luckyNode : com.introduceNode;
		panel.get("luckyOnceBtn", PriceCom).price = keysFor(curWay, 1);
		panel.get("luckyManyBtn", PriceCom).price = keysFor(curWay, shown.maxCount);
		com.showRefresh(shown, () => WheelData.request());
		com.showRecords(shown.records);
		com.luckyBar.show(shown.luck, shown.luckList, (id) => this.#claim(id));
	}
}
