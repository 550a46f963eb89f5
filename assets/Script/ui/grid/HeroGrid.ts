import { Component, NodeEvent, ObjectPool, Tween } from "#engine";
import { NodeEffectComp } from "../../core/comps/NodeEffectComp";
import { PoolManager } from "../../manager/PoolManager";
import type { HeroSimple } from "../../net/NetData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { Cell } from "./Cell";
import { DataHero } from "./GridData";
import { HeroGridCom } from "./HeroGridCom";

/** `isYuan` marks a reinforcement. It is set by the client. */
export type HeroRecord = (HeroSimple | DataHero) & { isYuan?: boolean };

/** The user data of `EVT_ICON_TOUCHED`. */
export interface HeroTouch {
	data: DataHero;
	node: HeroGrid;
}

const FADE_TIME = 600;

/** Fades the cell's view in, unless the cell's parent has an entrance of its own. */
class FadeIn extends Component {
	override onEnable() {
		if (this.node.parent?.parent?.getComponent(NodeEffectComp)?.enabled) return;
		this.node.opacity = 0;
		const fade = Tween.to(this.node, { opacity: 255 }, FADE_TIME, "quartOut");
		this.own(() => fade.clear(true));
	}
}

/** The settings of a new cell. Change them before `setData`. */
const newCell = {
	/** Whether a tap toggles the selection. */
	enabledSelect: false,
	/**
	 * Whether the selection is shown as a frame instead of a tick. `selectBQKuang` chooses the other of the two frames.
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
	/** The uuid of the player who has lent the hero. */
	friendUuid: "",
};

const WithSettings = Cell as unknown as abstract new (
	...args: ConstructorParameters<typeof Cell>
) => Cell & typeof newCell;

/** A hero's head with level, camp, rarity, stars and marks. A touch sends `EVT_ICON_TOUCHED` up the tree. */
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

	/** Shows how many of the materials for the hero's next star the player has. */
	setOtherData(have: number, need: number) {
		this.gridCom.setHongdian(have === need);
		this.gridCom.setUpStarProgressBox(have, need);
	}

	closeUpStarProgressBox() {
		this.gridCom.setHongdian(false);
		this.gridCom.upStarProgressBox.active = false;
	}

	/** Makes the cell a slot for materials: shows the name of the material, and how many the player has and needs. */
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

	/** Resets the settings, so that a list can reuse the cell. The last hero stays visible until `setData`. */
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
