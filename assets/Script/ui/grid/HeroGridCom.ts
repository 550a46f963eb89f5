import { Label, Node, Skeleton, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { showPicture, showProgress, showStars } from "./Cell";
import { cellFrame, type DataHero, FIRST_NUMBERED_STAR } from "./GridData";

const HIGH_STAR_EFFECT = "uispine/hero/yinxiongtb";

/** The view of a hero cell. */
export class HeroGridCom extends View({
	// the part that can be dimmed (`root`), and the hero's background, head, frame and effect
	root: Node,
	imgDi: Sprite,
	imgHeroHead: Sprite,
	imgKuamg: Sprite,
	txMagic: Node,

	// the camp, the rarity and the level
	imgZhenYing: Sprite,
	imgTag: Sprite,
	heroLv: Label,

	// the stars: icons, or from 10 stars on a number
	boxStar1: [Sprite],
	boxStar2: Node,
	lblStar: Label,

	// the selection, as a tick, a frame or a green frame
	imgSelect: Node,
	img_select_kuang: Node,
	img_select_bqkuang: Node,

	// signs: locked, in a formation, reinforcement, hired, in a bond, dead
	imgLock: Node,
	imgZhan: Node,
	imgYuan: Node,
	imgHelp: Node,
	imgJiBan: Node,
	imgDeath: Node,

	// the health bar and its percentage
	hpProgressbar: Node,
	proportionLabel: Label,

	// the progress towards the next star, and the number and name of a material
	upStarProgressBox: Node,
	numberlabel: Label,
	namelabel: Label,

	// red dot
	imgHongdian: Node,
}) {
	#bondDims = false;
	#hasHighStars = false;

	/** Shows the hero's head, camp, rarity, level and stars. The selection and the other marks stay as they are. */
	showHero(hero: DataHero | undefined) {
		const stars = hero?.getStars() ?? 0;
		this.#hasHighStars = stars >= FIRST_NUMBERED_STAR;
		this.imgDi.path = cellFrame(hero?.getbgurl() ?? "cm_frame_TouXiangDi6");
		this.imgKuamg.path = cellFrame(hero?.getkuangurl());
		this.imgHeroHead.path = hero?.getIconUrl() ?? "";
		showPicture(this.imgZhenYing, cellFrame(hero?.getImage1()));
		showPicture(this.imgTag, cellFrame(hero?.getGradeUrl()));
		this.heroLv.string = hero?.lv || "";
		this.heroLv.color = hero?.source.isGongMing ? "#7de1cb" : "#f1f1f1";
		showStars(this.boxStar1, this.#hasHighStars ? 0 : stars, cellFrame(hero?.getStarSkin()));
		this.node.get("boxStar1").active = !this.#hasHighStars;
		this.boxStar2.active = this.#hasHighStars;
		if (this.#hasHighStars) this.lblStar.string = stars;
		this.#followMarks();
	}

	/** Hides all marks and the health bar. */
	reset() {
		const { imgSelect, img_select_kuang, img_select_bqkuang, imgZhan, imgYuan, imgHelp, imgJiBan } = this;
		const others = [this.upStarProgressBox, this.numberlabel.node, this.namelabel.node, this.imgHongdian];
		for (const mark of [
			imgSelect,
			img_select_kuang,
			img_select_bqkuang,
			imgZhan,
			imgYuan,
			imgHelp,
			imgJiBan,
			...others,
		])
			mark.active = false;
		this.unlock();
		this.setHpProgressbar(0, 0);
	}

	selected(on = true) {
		this.imgSelect.active = on;
		this.#followMarks();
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
	selectedBQKuang(on = true) {
		this.img_select_bqkuang.active = on;
	}
	unSelectedBQKuang() {
		this.selectedBQKuang(false);
	}

	lock(on = true) {
		this.imgLock.active = on;
		this.setGray(on);
	}
	unlock() {
		this.lock(false);
	}

	/** Greys only the hero's picture. */
	setGray(grey: boolean) {
		this.imgHeroHead.node.grey = grey;
	}

	setJiBan(on: boolean, dims = true) {
		this.imgJiBan.active = on;
		this.#bondDims = dims;
		this.#followMarks();
	}
	setHelp(on: boolean) {
		this.imgHelp.active = on;
	}
	setYuan(on: boolean) {
		this.imgYuan.active = on;
	}
	setZhan(on: boolean) {
		this.imgZhan.active = on;
	}
	setHongdian(on = false) {
		this.imgHongdian.active = on;
	}

	setNameLabel(name: string) {
		this.namelabel.string = LangManager.getLang(name);
		this.namelabel.node.active = true;
	}

	setNumberLabel(have: number, need: number) {
		this.numberlabel.string = `${have}/${need}`;
		this.numberlabel.node.active = true;
	}

	setUpStarProgressBox(have: number, need: number) {
		const box = this.upStarProgressBox;
		box.active = true;
		showProgress(box.get("marsk", Sprite), box.get("lblNum", Label), have, need);
	}

	/** If `hpMax` is 0, there is no bar, and the hero doesn't count as dead. */
	setHpProgressbar(hp: number, hpMax: number, showDeath = false, showPercent = false) {
		this.hpProgressbar.active = hpMax > 0;
		this.imgDeath.active = this.node.grey = hpMax > 0 && hp <= 0 && showDeath;
		if (hpMax > 0) {
			this.hpProgressbar.get("marsk", Sprite).fillRange = Math.max(0, hp / hpMax);
			this.proportionLabel.string = showPercent ? `${Math.floor((100 * hp) / hpMax)}%` : "";
		}
		this.#followMarks();
	}

	#followMarks() {
		const isDead = this.imgDeath.active;
		const isDimmed = this.imgSelect.active || (this.imgJiBan.active && this.#bondDims);
		this.root.opacity = isDead ? 102 : isDimmed ? 128 : 255;
		this.txMagic.active = this.#hasHighStars && !isDead;
		if (this.txMagic.active && !this.txMagic.getComponent(Skeleton))
			this.txMagic.addComponent(Skeleton, { path: HIGH_STAR_EFFECT, animation: "animation" });
	}
}
