import { assign, type Box, Label, Node, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { NumberText } from "../../utils/NumberText";
import { showPicture, showProgress, showStars } from "./Cell";
import { cellFrame, DataSuiPian, type GridData } from "./GridData";

const EMPTY_FRAME = "m_frame_ZB0";

/** Switches for parts of the cell, all off at first. They are kept when the cell gets other data. */
const switchesOff = { showCount: false, showExp: false, showHongdian: false, showName: false, showBottomName: false };
type Switches = typeof switchesOff;

/** The view of an item cell. */
export class GridCom extends View({
	// the part that can be dimmed (`root`), and the item's background, picture, frame and glow
	root: Node,
	bg: Sprite,
	imgIcon: Sprite,
	suipiankuang: Sprite,
	effects: Node,

	// signs for the camp, the rarity and fragments
	zy: Sprite,
	Rji: Sprite,
	sp: Sprite,

	// stars: icons for heroes and fragments, a number for equipment
	heroStar: [Sprite],
	equipStar: Label,

	// the progress bar with its fill and its text, and the number of items
	progressBox: Node,
	cm_progressbar_SuiPian: Sprite,
	lblNum: Label,
	txtCount: Label,

	// the name, at the top of the cell or below it
	txtName: Label,
	gridbottomName: Label,

	// the selection, as a tick or a frame, and the red dot
	imgSelect: Node,
	img_select_kuang: Node,
	hd: Node,
}) {
	declare showCount: boolean;
	declare showExp: boolean;
	declare showHongdian: boolean;
	declare showName: boolean;
	declare showBottomName: boolean;
	readonly #switches: Switches = { ...switchesOff };
	#data?: GridData;
	#isGray = false;

	static {
		for (const name of Object.keys(switchesOff) as (keyof Switches)[])
			Object.defineProperty(GridCom.prototype, name, {
				get(this: GridCom) {
					return this.#switches[name];
				},
				set(this: GridCom, on: boolean) {
					this.#switches[name] = on;
					this.#followSwitches();
				},
			});
	}

	// The setters from `showItemIcon` to `showHxing` only have an effect until the data changes.
	set showItemIcon(on: boolean) {
		this.imgIcon.node.active = on;
	}
	set showZhiye(on: boolean) {
		this.zy.node.active = on;
	}
	set showSuipian(on: boolean) {
		this.sp.node.active = on;
	}
	set showRpin(on: boolean) {
		this.Rji.node.active = on;
	}
	set showSxing(on: boolean) {
		this.showEquipStar(on ? (this.#data?.getVStars() ?? 0) : 0);
	}
	set showHxing(on: boolean) {
		this.showHeroStar(on ? (this.#data?.getStars() ?? 0) : 0);
	}

	get gridData() {
		return this.#data;
	}
	set gridData(data: GridData | undefined) {
		if (this.#data instanceof DataSuiPian) this.#emptyBar();
		this.#data = data;
		this.#draw();
	}

	/**
	 * Whether the cell is grey. Unlike `setGray`, this is kept when the data changes, and leaves the cell's glow on.
	 */
	get isGray() {
		return this.#isGray;
	}
	set isGray(grey: boolean) {
		this.#isGray = grey;
		this.#drawGrey();
	}

	cleanData() {
		this.gridData = undefined;
	}

	/** Resets the view, so that the cell can be used again. */
	reset() {
		assign(this.#switches, switchesOff);
		this.#isGray = false;
		this.unSelected();
		this.unSelectedKuang();
		this.#emptyBar();
		this.cleanData();
	}

	selected(on = true) {
		this.root.opacity = on ? 128 : 255;
		this.imgSelect.active = on;
	}
	unSelected() {
		this.selected(false);
	}

	selectedKuang(on = true) {
		this.img_select_kuang.active = on;
	}
	unSelectedKuang() {
		this.selectedKuang(false);
	}

	/** Fills the progress bar, which is visible while `showExp` is on. */
	setExp(have: number, need: number) {
		showProgress(this.cm_progressbar_SuiPian, this.lblNum, have, need);
		this.cm_progressbar_SuiPian.path = `image/kit/bar_${have >= need ? "green" : "blue"}`;
	}

	setCount(count: number) {
		this.txtCount.string = count > 1 ? NumberText.numberFix(count) : "";
	}

	setName(name: string) {
		this.txtName.string = LangManager.getLang(name);
	}

	setGray(grey: boolean) {
		this.node.grey = grey;
		this.effects.active = !grey && !!this.#data?.effects;
	}

	showHeroStar(count: number) {
		showStars(this.heroStar, count, cellFrame(this.#data?.getStarSkin()));
	}

	showEquipStar(count: number) {
		this.equipStar.string = count;
		if (this.equipStar.node.parent) this.equipStar.node.parent.active = count > 0;
	}

	#draw() {
		const data = this.#data;
		this.bg.path = cellFrame(data?.getbgurl() ?? EMPTY_FRAME);
		showPicture(this.imgIcon, data?.getIconUrl() ?? "");
		showPicture(this.suipiankuang, cellFrame(data?.getkuangurl()));
		showPicture(this.zy, cellFrame(data?.getImage1()));
		showPicture(this.Rji, cellFrame(data?.getGradeUrl()));
		showPicture(this.sp, data?.getImage2() ?? "");
		const equipStars = data?.getVStars() ?? 0;
		this.showEquipStar(equipStars);
		this.showHeroStar(equipStars > 0 ? 0 : (data?.getStars() ?? 0));
		this.setCount(data?.cnt ?? 0);
		this.setName(data?.name ?? "");
		this.gridbottomName.string = data?.name ?? "";
		this.#drawGrey();
		if (data instanceof DataSuiPian) this.setExp(data.getExp(), data.getExpMax());
		this.#followSwitches();
	}

	#drawGrey() {
		this.node.grey = this.#isGray && !!this.#data;
		this.effects.active = !!this.#data?.effects;
	}

	#emptyBar() {
		this.cm_progressbar_SuiPian.fillRange = 0;
		this.lblNum.string = "";
	}

	#followSwitches() {
		const { showCount, showExp, showHongdian, showName, showBottomName } = this.#switches;
		const hasStars = this.heroStar[0].node.active;
		this.progressBox.active = showExp;
		// Hide the count if the bar of a fragment shows it already.
		this.txtCount.node.active = showCount && !(showExp && this.#data instanceof DataSuiPian);
		this.txtName.node.active = showName;
		this.gridbottomName.node.active = showBottomName;
		this.hd.active = showHongdian;
		// Make the picture smaller if both the bar and the stars are visible.
		const side = showExp && hasStars ? 82 : 104;
		for (const [node, box] of [
			[this.imgIcon.node, { width: side, height: side, top: side < 104 ? 2 : 3 }],
			[this.heroStar[0].node.parent, { bottom: showExp ? 25 : 4 }],
			[this.txtCount.node, { bottom: hasStars || showExp ? 24 : 3 }],
			// Leave room for the red dot.
			[this.Rji.node, { right: showHongdian ? 18 : 0 }],
		] as const)
			if (node?.box && Object.entries(box).some(([key, value]) => node.box?.[key as keyof Box] !== value))
				node.setBox(box);
	}
}
