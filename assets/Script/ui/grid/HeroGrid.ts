import { Component, NodeEvent, ObjectPool, Tween } from "#engine";
import { NodeEffectComp } from "../../core/comps/NodeEffectComp";
import { PoolManager } from "../../manager/PoolManager";
import type { HeroSimple } from "../../net/NetData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { Cell } from "./Cell";
import { DataHero } from "./GridData";
import { HeroGridCom } from "./HeroGridCom";

/**
 * `isYuan`: whether the hero is the reinforcement, the reserve hero of a team. Heroes from the server don't have this
 * field.
 */
export type HeroRecord = (HeroSimple | DataHero) & { isYuan?: boolean };

/** The data that comes with the event `EVT_ICON_TOUCHED`. */
export interface HeroTouch {
	data: DataHero;
	node: HeroGrid;
}

const FADE_TIME = 600;

/** Fades the cell in, unless its parent has animations of its own (`NodeEffectComp`). */
class FadeIn extends Component {
	override onEnable() {
		if (this.node.parent?.parent?.getComponent(NodeEffectComp)?.enabled) return;
		this.node.opacity = 0;
		const fade = Tween.to(this.node, { opacity: 255 }, FADE_TIME, "quartOut");
		this.own(() => fade.clear(true));
	}
}

/** The default values of a cell. Change them before `setData`, which uses some of them. */
const newCell = {
	/** Whether a tap toggles the selection. */
	enabledSelect: false,
	/**
	 * Whether a frame marks the selected cell instead of a tick. If `selectBQKuang` is true as well, the frame is
	 * green.
	 */
	selectKuang: false,
	selectBQKuang: false,
	bSelected: false,
	synthesizeIndex: 0,
	displayHP: false,
	isDeath: false,
	isShowDeath: true,
	isShowPercentage: false,
	isShowLock: true,
	isShowLv: true,
	isJiban: false,
	handGray: false,
	friendUuid: "",
};

const WithSettings = Cell as unknown as abstract new (
	...args: ConstructorParameters<typeof Cell>
) => Cell & typeof newCell;

/**
 * A cell with a hero's head, level, camp, rarity, stars and marks. A tap sends the event `EVT_ICON_TOUCHED`, which
 * bubbles up to the cell's ancestors.
 */
export class HeroGrid extends WithSettings {
	static readonly pool = new ObjectPool(
		() => new HeroGrid(),
		(cell) => cell.resetFromPool(),
	);

	readonly gridCom = this.ui.getOrAddComponent(HeroGridCom);
	#record: HeroRecord | null = null;
	#hero?: DataHero;
	/** Whether the view doesn't show the current record yet. */
	#isStale = false;

	constructor() {
		super("HeroGrid", PoolManager.heroCells.take());
		Object.assign(this, newCell);
		this.ui.addComponent(FadeIn);
	}

	get dataHero() {
		return this.#hero;
	}

	getData() {
		return this.#record;
	}

	setData(record: HeroRecord) {
		this.#record = record;
		this.#hero = record instanceof DataHero ? record : new DataHero().setData(record);
		this.isYuan = !!record.isYuan;
		if (!this.enabledSelect) this.unSelected();
		this.#isStale = true;
		this.#fill();
		return this;
	}

	/** Whether the cell is drawn. Set it to false for cells outside the visible part of a list. */
	get isShowInScroll() {
		return this.ui.active;
	}
	set isShowInScroll(shown: boolean) {
		if (shown === this.ui.active) return;
		this.ui.active = shown;
		this.#fill();
	}

	get isHelp() {
		return this.gridCom.imgHelp.active;
	}
	set isHelp(on: boolean) {
		this.gridCom.setHelp(on);
	}

	get isYuan() {
		return this.gridCom.imgYuan.active;
	}
	set isYuan(on: boolean) {
		this.gridCom.setYuan(on);
	}

	get isZhan() {
		return this.gridCom.imgZhan.active;
	}
	set isZhan(on: boolean) {
		this.gridCom.setZhan(on);
	}

	set isShowHongDian(on: boolean) {
		this.gridCom.setHongdian(on);
	}

	selected(on = true) {
		this.bSelected = on;
		this.gridCom.selected(on && !this.selectKuang);
		this.gridCom.selectedKuang(on && this.selectKuang && !this.selectBQKuang);
		this.gridCom.selectedBQKuang(on && this.selectKuang && this.selectBQKuang);
	}

	unSelected() {
		this.selected(false);
	}

	setHpProgressbar(hp: number, hpMax: number) {
		this.isDeath = hpMax > 0 && hp <= 0;
		this.gridCom.setHpProgressbar(hp, hpMax, this.isShowDeath, this.isShowPercentage);
	}

	setJiBan(on: boolean, dims = true) {
		this.isJiban = on;
		this.gridCom.setJiBan(on, dims);
	}

	setGray(grey: boolean) {
		this.handGray = grey;
		this.gridCom.setGray(grey);
	}

	/** Shows the progress towards the hero's next star, and a red dot if `have` equals `need`. */
	setOtherData(have: number, need: number) {
		this.gridCom.setHongdian(have === need);
		this.gridCom.setUpStarProgressBox(have, need);
	}

	closeUpStarProgressBox() {
		this.gridCom.setHongdian(false);
		this.gridCom.upStarProgressBox.active = false;
	}

	/**
	 * Makes the cell a slot for materials. Shows the name of the material, and `have` and `need` as a text, such as
	 * "0/2".
	 */
	setSynthesizeData(redDot: boolean, have: number, need: number, name: string, index: number, grey = false) {
		this.synthesizeIndex = index;
		this.gridCom.setNameLabel(name);
		this.gridCom.setNumberLabel(have, need);
		this.gridCom.setHongdian(redDot);
		this.gridCom.setGray(grey);
		this.closeLvLabel();
	}

	updateNumberLabel(have: number, need: number) {
		this.gridCom.setNumberLabel(have, need);
		this.gridCom.setHongdian(have <= 0);
	}

	closeLvLabel() {
		this.gridCom.heroLv.string = "";
	}

	/**
	 * Prepares the cell for another hero: resets its marks and most of its settings. The last hero stays visible until
	 * `setData`.
	 */
	initData() {
		Object.assign(this, newCell, { isShowDeath: false, isShowLv: this.isShowLv });
		this.#record = null;
		this.#hero = undefined;
		this.gridCom.reset();
	}

	override resetFromPool() {
		super.resetFromPool();
		this.initData();
		Object.assign(this, newCell);
		this.#isStale = true;
		this.#fill();
	}

	protected onTap() {
		if (!this.#hero) return;
		if (this.enabledSelect) this.selected(!this.bSelected);
		this.dispatchEvent(new NodeEvent<HeroTouch>(HeroConstant.EVT_ICON_TOUCHED, true, { data: this.#hero, node: this }));
	}

	#fill() {
		if (!this.isShowInScroll || !this.#isStale) return;
		this.#isStale = false;
		const hero = this.#hero;
		this.gridCom.showHero(hero);
		this.gridCom.heroLv.node.active = this.isShowLv;
		this.gridCom.lock(this.isShowLock && !!hero?.isLock);
		this.setHpProgressbar(hero?.hp ?? 0, this.displayHP ? (hero?.hpMax ?? 0) : 0);
	}
}
