import { Timer } from "#engine";
import { PanelId } from "../../configs/PanelDefine";
import { SummonSource } from "../../configs/SummonSource";
import { System } from "../../configs/SystemDefine";
import { Script } from "../../core/Script";
import { Tap } from "../../core/Tap";
import { HelpManeger } from "../../manager/HelpManeger";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import { type DrawCardOpNet, type HeroNiceNet, ItemData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { saved } from "../../utils/saved";
import { BagData } from "../bag/BagData";
import { RewardDefine } from "../comPrefab/RewardRules";
import { Panel } from "../component/Panel";
import { preload } from "../component/PanelLogic";
import { ScreenStack } from "../component/ScreenStack";
import { WeakGuideManage } from "../guide/WeakGuideManage";
import { HeroBookItem } from "../HeroListPanel/HeroBookItem";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { BannerData } from "../mainpanel/BannerData";
import { toast } from "../Tips/toast";
import { AbsUpActCom } from "./AbsUpActCom";
import { DrawCardData } from "./DrawCardData";
import { DrawConstant, eventSources, SINGLE } from "./DrawConstant";
import { DrawMainPanelCom, drawTabs } from "./DrawMainPanelCom";
import { DrawShowCom, preloadFigure, showcaseResource, showResources } from "./DrawShowCom";
import { canPay, HEROES_OF, priceOf, topUp, type Which } from "./drawCosts";
import { NO_CAMP } from "./FateWheelCom";
import { isNotable } from "./HeroShowCom";
import { DOUBLE_TAP, HeroShowPanel, type Summoner } from "./HeroShowPanel";

const { CALL_PT, CALL_GJ, CALL_XZ, CALL_1, CALL_10 } = DrawConstant;
/** In milliseconds. If a draw's request has had no answer by then, the player may leave the result view. */
const ANSWER_TIMEOUT = 5000;

const rateUpKey = () => `rateUp ${Hero.uuid}`;
const showcase = () => Panel.of(HeroShowPanel);

/** The summon screen: a main view with a tab for each type of draw, and a result view. */
export class DrawMainPanel extends Panel implements Summoner {
	override preUrl = "Prefab/DrawCard/drawCardPre";
	override view = DrawMainPanelCom;
	override musicScreen = "drawCard" as const;
	override hides: Panel["hides"] = ["head", "money"];
	override uilist: Panel["uilist"] = [
		...Object.values(drawTabs).map(({ machine }) => ({ url: machine, type: "skeleton" as const })),
		HeroBookItem.resource,
		showcaseResource,
	];
	override preloadAnyList = showResources;

	selectIndex = CALL_PT;
	isBanerEntry = false;
	/** The last result that `onDrawCardOpResult` has shown. */
	data?: DrawCardOpNet;
	/** The items won together with heroes. They are shown when the player goes back from the result. */
	drawItems: ItemData[] = [];
	#lastTime = -Infinity;
	/** The script that sends a draw's request and waits for the answer. */
	#requesting?: Script;
	#playing?: Script;

	get isAbsUpAct() {
		return saved.get(rateUpKey()) === "1";
	}

	set isAbsUpAct(isOn: boolean) {
		saved.set(rateUpKey(), isOn ? "1" : "0");
	}

	get xzHeroCampSelect() {
		return this.com.xianzhiBox.camp;
	}

	get #stage() {
		return this.getonCompent(DrawShowCom);
	}

	/**
	 * Whether a draw's animation keeps the player on this screen: he can't go back, and the currency counters are
	 * hidden, because they lead to shops.
	 */
	get #isAnimating() {
		return this.isOpened && !this.com.moneyBox.active;
	}

	set #isAnimating(isOn: boolean) {
		this.com.moneyBox.active = !isOn;
	}

	get #showsResult() {
		return this.isOpened && this.#stage.HeroUiBox.active;
	}

	/** Whether the result view is empty, because `HeroShowPanel` has closed after a single draw. */
	get #showsBareStage() {
		const isBusy = this.#requesting?.running || this.#playing?.running || showcase().isOpened;
		return this.#showsResult && !isBusy && this.data?.heros.length === 1;
	}

	override onShow() {
		super.onShow();
		const eventDraw = DrawConstant.actCallData?.drawCardData;
		this.com.xianzhiBox.reset();
		for (const { changed } of [DrawCardData, BagData, Hero])
			this.watch(changed, () => this.com.showPrices(this.selectIndex));
		this.watch(BannerData.changed, () => this.#showRateUp());
		this.whenUncovered(() => this.#showsBareStage && this.showMainContent());
		this.every(250, () => this.#showsResult || DrawCardData.requestWhenFree());
		if (eventDraw && eventDraw !== this.data) {
			this.selectIndex = eventDraw.id;
			this.com.showMachine(eventDraw.id);
			return this.onDrawCardOpResult(eventDraw);
		}
		DrawConstant.actCallData = null;
		DrawCardData.request();
		this.showMainContent();
	}

	override onLeave() {
		Object.assign(this, { selectIndex: CALL_PT, isBanerEntry: false, drawItems: [] });
		DrawConstant.actCallData = null;
		this.#endShow();
	}

	onBtnBack() {
		this.close();
	}

	// Methods of the main view:

	onTabBtnClick(_touch: unknown, data: string) {
		const type = Number(data);
		if (type === this.selectIndex || (type === CALL_XZ && !RoleSystemDefiine.isOpen(System.fateSummon))) return;
		MySoundManager.playUISound("page");
		if (!this.ispreloadOver) this.#requesting?.cancel();
		this.com.outMagic();
		this.selectIndex = type;
		this.switchCase();
	}

	switchCase() {
		this.com.showTab(this.selectIndex);
		this.shownTab = this.selectIndex === CALL_XZ ? PanelId.fateSummon : undefined;
		ScreenStack.changed.emit();
		this.#showRateUp();
	}

	#showRateUp() {
		const rateUp = this.com.nodeAbsUpAct;
		rateUp.node.active = this.#offersRateUp;
		if (!this.#offersRateUp) return;
		if (this.isBanerEntry) this.isAbsUpAct = true;
		this.isBanerEntry = false;
		rateUp.initActData();
		rateUp.setSelectState(this.isAbsUpAct);
	}

	get #offersRateUp() {
		return this.selectIndex === CALL_GJ && !!AbsUpActCom.banner;
	}

	onRateUp() {
		this.isAbsUpAct = this.com.nodeAbsUpAct.togUp.isChecked;
	}

	onBtnShowMagic() {
		DrawCardData.setSkip(this.com.togSkip.isChecked);
		this.com.showPrices(this.selectIndex);
	}

	onBtnHelp() {
		HelpManeger.showHelp(drawTabs[this.selectIndex].help, this.com.btnHelp.toWorld());
	}

	onDrawPreviewClick(_touch: unknown, camp: string) {
		Msg.CG_XIANZHI_DETAIL(Number(camp));
	}

	onBtnBox() {
		PanelManager.show("DrawScoreMainPanel");
	}

	onBtnCrystals() {
		PanelManager.show("ProphetExchangePanel", { selectIndex: 0 });
	}

	openPanel(_touch: unknown, id: string) {
		PanelManager.open(Number(id));
	}

	onBtnZhuanHuan() {
		PanelManager.show("HeroChangePanel");
	}

	// Methods for requesting a draw:

	onBtnCall1() {
		this.draw(0);
	}

	onBtnCall10() {
		this.draw(1);
	}

	isHaveCnt(which: Which) {
		if (this.selectIndex !== CALL_XZ || this.xzHeroCampSelect !== NO_CAMP) return canPay(this.selectIndex, which);
		toast("请选择阵营！");
		return false;
	}

	draw(which: Which) {
		if (HeroListControl.checkBagFull(HEROES_OF[which]) || Timer.now() - this.#lastTime < DOUBLE_TAP) return false;
		if (!this.isHaveCnt(which) || this.#mustWait()) return false;
		this.#lastTime = Timer.now();
		const request = () => this.#request(which);
		const scrolls = DrawCardData.getDrawCardNetByID(this.selectIndex)?.items[1];
		if (which === 1 && this.selectIndex === CALL_GJ && scrolls) topUp(scrolls, request, () => this.onBtnBack2());
		else request();
		return true;
	}

	#mustWait() {
		if (DrawCardData.isDrawing) toast("上一次召唤还没有结果，请稍候");
		return DrawCardData.isDrawing || !!this.#requesting?.running;
	}

	#request(which: Which) {
		if (!this.isOpened || this.#mustWait()) return;
		this.#playing?.cancel();
		this.#isAnimating = false;
		this.#stage.hideButtons();
		const send = Tap.bind(() => {
			const source = this.#offersRateUp && this.isAbsUpAct ? SummonSource.rateUp : SummonSource.summonScreen;
			if (this.selectIndex === CALL_XZ) DrawCardData.drawFate(this.xzHeroCampSelect);
			else DrawCardData.draw(this.selectIndex, which === 0 ? CALL_1 : CALL_10, source);
		});
		this.#requesting = Script.run(this, async (script) => {
			this.#fetchShow();
			await this.#preloaded(script);
			if (which === 0) MySoundManager.playUISound("page");
			send();
			const isOver = () => !DrawCardData.isDrawing;
			await script.first(
				(answer) => answer.until(isOver),
				(timeout) => timeout.wait(ANSWER_TIMEOUT),
			);
			this.#openWayBack();
			await script.until(isOver);
			this.#showWaysOn();
		});
	}

	async #preloaded(script: Script) {
		const hideRing = () => this.isShowloadingbear(false);
		this.isShowloadingbear(!this.ispreloadOver);
		script.own(hideRing);
		await script.until(() => this.ispreloadOver);
		hideRing();
	}

	/**
	 * Loads the selected tab's summoning machine and the effects of a draw. They may have been evicted since they were
	 * last shown.
	 */
	#fetchShow() {
		return preload([{ url: drawTabs[this.selectIndex].machine, type: "skeleton" }, ...showResources]);
	}

	// Methods for the result of a draw:

	openForEvent(result: DrawCardOpNet) {
		if (result.op !== CALL_1 || !DrawConstant.skip) return this.open();
		this.#gather(result.items);
		this.#showSingle(result.heros[0]);
	}

	onDrawCardOpResult(result: DrawCardOpNet) {
		const { heros } = result;
		const stage = this.#stage;
		this.data = result;
		this.#returnTo(result.id);
		this.#gather(result.items);
		preloadFigure(heros.length === 1 ? heros[0] : heros.find(isNotable));
		this.#play(heros, async (script) => {
			const cards = script.branch((making) => stage.makeCards(making, heros.length > 1 ? heros : []));
			await this.#openCapsule(script, heros);
			if (heros.length === 1) this.#showSingle(heros[0]);
			if (heros.length <= 1) return this.#showWaysOn();
			await stage.deal(script);
			await script.join(cards);
			await stage.showHeroMagic(script);
			for (const [position, hero] of heros.entries()) {
				if (position === heros.length - 1) this.#openWayBack();
				if (!(await stage.showHeroCard(script, hero, position)) || !isNotable(hero)) continue;
				stage.hideRepeats();
				showcase().show(hero, position, this);
				preloadFigure(heros.slice(position + 1).find(isNotable));
				// Load this screen's pictures, which may have been evicted. The player sees them again when
				// `HeroShowPanel` closes.
				preload([{ url: this.preUrl, type: "prefab" }]);
				await script.closed(showcase());
				if (DrawConstant.skip) this.#showRepeats();
			}
			if (heros.some(isNotable)) this.#showRepeats();
		});
	}

	GC_XIANZHI_ZHAOHUAN_DO(heroes: HeroNiceNet[]) {
		this.#requesting?.cancel();
		this.#returnTo(CALL_XZ);
		// Replace each item that stands for a drawn hero with the hero itself.
		const rewards = heroes.flatMap(({ itemData, heroSimple }) =>
			itemData.map((item) => heroSimple.find(({ id }) => id === item.id) ?? item),
		);
		if (rewards.length === 0) return toast("没有获得到道具！");
		const popUp = () => PanelManager.openRewardComPanel(rewards, RewardDefine.type_4);
		if (DrawConstant.skip) {
			PanelManager.preset("RewardCommonPanel", { isQuick: true });
			return popUp();
		}
		this.#play(heroes, async (script) => {
			await this.#openCapsule(script, heroes);
			this.#openWayBack();
			popUp();
		});
	}

	summonFateAgain() {
		if (!this.isOpened || Timer.now() - this.#lastTime < DOUBLE_TAP) return;
		this.#lastTime = Timer.now();
		if (!DrawConstant.skip) PanelManager.close("RewardCommonPanel");
		this.#request(0);
	}

	onFateRewardClosed() {
		this.onBtnBack2();
	}

	/**
	 * Selects the tab of the draw that was answered, because the buttons that repeat a draw use the selected tab. The
	 * player may have changed it in the meantime.
	 */
	#returnTo(type: number) {
		if (type === this.selectIndex || !(type in drawTabs)) return;
		this.selectIndex = type;
		this.switchCase();
	}

	#play(heroes: HeroNiceNet[], reveal: (script: Script) => Promise<void>) {
		const hasIntro = !DrawConstant.skip && heroes.length > 0;
		this.#endShow();
		if (hasIntro || heroes.length !== 1) showcase().close();
		WeakGuideManage.forceClose();
		this.#showView(true);
		this.#isAnimating = hasIntro;
		this.#playing = Script.run(this, async (script) => {
			await this.#preloaded(script);
			await script.result(this.#fetchShow());
			await reveal(script);
		});
	}

	async #openCapsule(script: Script, heroes: HeroNiceNet[]) {
		if (this.#isAnimating) await this.#stage.showChouKaMagic(script, heroes);
	}

	#gather(items: ItemData[]) {
		for (const item of items) {
			const held = this.drawItems.find(({ id }) => id === item.id);
			if (held) held.cnt += item.cnt;
			else this.drawItems.push(ItemData.of(item));
		}
	}

	#showSingle(hero: HeroNiceNet) {
		const event = eventSources[DrawConstant.actCallData?.actId ?? SummonSource.summonScreen];
		showcase().show(hero, event?.showcaseIndex ?? SINGLE, this);
	}

	#openWayBack() {
		this.#isAnimating = false;
		this.#stage.btnbackNode.active = true;
	}

	#showWaysOn() {
		this.#openWayBack();
		this.#showRepeats();
	}

	#showRepeats() {
		if (!DrawConstant.actCallData) this.#stage.showbtncall();
	}

	// Methods for leaving the result and changing the view:

	onBtnBack2() {
		const event = eventSources[DrawConstant.actCallData?.actId ?? SummonSource.summonScreen];
		if (this.#isAnimating || !(event || this.#showsResult)) return;
		const items = this.drawItems.splice(0);
		if (event) {
			DrawConstant.actCallData = null;
			this.close();
			PanelManager.open(event.back);
			return PanelManager.openRewardComPanel(items);
		}
		this.showMainContent();
		WeakGuideManage.init(WeakGuideManage.ZHANDOU);
		if (items.length === 0) return;
		PanelManager.preset("RewardCommonPanel", { summonPrice: priceOf(this.selectIndex, 0) });
		PanelManager.openRewardComPanel(items, RewardDefine.type_5, (answer) => {
			PanelManager.close("RewardCommonPanel");
			if (answer === RewardDefine.COMFIRM && this.isOpened) this.draw(0);
		});
	}

	showMainContent() {
		this.#endShow();
		this.#showView(false);
		this.switchCase();
	}

	#endShow() {
		this.#requesting?.cancel();
		this.#playing?.cancel();
		this.#isAnimating = false;
		this.#stage.clear();
	}

	#showView(ofResult: boolean) {
		const { uiBox, fazhengMagic, contentMagic, btnCrystals } = this.com;
		this.#stage.HeroUiBox.active = ofResult;
		for (const node of [uiBox, fazhengMagic, contentMagic.node, btnCrystals]) node.active = !ofResult;
		this.delaysPopups = ofResult;
		this.hideNow(ofResult ? ["bar"] : undefined);
	}
}
