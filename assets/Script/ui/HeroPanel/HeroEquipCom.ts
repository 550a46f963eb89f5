/*
 * Shows what the hero wears and turns touches into tips, selection windows or requests. All of it
 * is drawn from HeroControl and the bag; the component keeps no copy, so #draw and the touch
 * handlers work out the worn pieces afresh. The big button has two roles, and both its look and
 * its action depend on whether bestForEmptySlots finds anything to put on.
 */
import { Button, Label, Node, Sprite, Tween, View } from "#engine";
import { TouchHistory } from "../../core/TouchHistory";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import type { ItemData } from "../../net/NetData";
import { AttrText } from "../../utils/AttrText";
import { EquipData } from "../bag/EquipData";
import { showPicture, showStars } from "../grid/Cell";
import { cellFrame, DataEquip, DataFuwen, type GridData } from "../grid/GridData";
import { ButtonFace } from "../kit/ButtonFace";
import { legible } from "../kit/legible";
import { colors } from "../kit/styles";
import { toast } from "../Tips/toast";
import { bestForEmptySlots } from "./EquipRules";
import { HeroConstant } from "./HeroConstant";
import { HeroControl, HeroRequests } from "./HeroControl";

/**
 * Ordered by quality, which begins at 1, so quality 3 uses index 2.
 */
const FRAMES = ["Bai", "Lv", "Lan", "Zi", "Cheng", "Hong"].map((color) => `image/cn/HeroPanel/yx_frame_ZB${color}`);
const RUNE_CONDITIONS = ["达到100级解锁", "英雄达到七星时解锁"];

const equipOf = (piece?: ItemData) => piece && new DataEquip().setData(piece);
const wornIn = (slot: number) => equipOf(HeroControl.equipList.find(({ subType }) => subType === slot));
/**
 * While the server has not sent the slots, lockFuwen is undefined and each slot counts as locked.
 */
const isRuneSlotOpen = (slot: number) => !!HeroControl.lockFuwen?.[slot - 1];

function runeIn(slot: number) {
	const worn = HeroControl.fuwens.find(({ pos }) => pos === slot);
	return worn && new DataFuwen().setData(worn.fuwen);
}

/**
 * The tab "装 备": four pieces of equipment, two runes, and a button that fills the empty equipment slots or takes off
 * all equipment.
 */
export class HeroEquipCom extends View({ equipment: [Node], runes: [Node], btnChuanDai: ButtonFace, lblTxt: Label }) {
	override onEnable() {
		// The bag matters too, because a new piece there can change what the button offers.
		for (const { changed } of [HeroControl, EquipData]) this.watch(changed, this.#draw);
	}

	equipBoxClick(_touch: unknown, slot: string) {
		// Must be set before the window opens, since HeroEquipChangePanel reads its slot from
		// here.
		HeroControl.curEquipType = Number(slot);
		const piece = wornIn(Number(slot));
		if (!piece) return PanelManager.show("HeroEquipChangePanel");
		// Counts the touched piece as well, so the number passed to the tip is at least 1.
		const ofItsLevel = HeroControl.equipList.filter((other) => equipOf(other)?.level === piece.level);
		PanelManager.openEquipGridTip(piece, [true, ofItsLevel.length]);
	}

	onFuWenGridClick(_touch: unknown, pos: string) {
		const [slot, hero] = [Number(pos), HeroControl.dataHero];
		const rune = runeIn(slot);
		// The lock is checked first, so a locked slot only tells its condition.
		if (!isRuneSlotOpen(slot)) toast(RUNE_CONDITIONS[slot - 1]);
		else if (rune && hero) PanelManager.openfuWenGridTip(rune, [true, slot, hero.id, hero.index]);
		else PanelManager.call("SelectFuwenPanel", "show", slot);
	}

	btnQuickPut() {
		// One bag index for each slot, with 0 for a slot that stays as it is: [0, 37, 0, 0] fills
		// just the second one.
		const [weapon, clothes, guard, shoes] = this.#best;
		if (this.#isPutOn) HeroRequests.CG_HERO_EQUIP_PUTON_QUICK(weapon, clothes, guard, shoes, 0);
		else if (HeroControl.equipList.length > 0) HeroRequests.CG_HERO_EQUIP_PUTOFF_QUICK();
		else return toast("当前无装备可穿戴");
		MySoundManager.playUISound("equip");
		// Asks for the equipment again after either request. With nothing to put on or take off,
		// the method has already returned.
		HeroRequests.CG_HERO_EQUIP_QUERY();
	}

	get #best() {
		const { dataHero, equipList } = HeroControl;
		// Without a hero the list is empty, so #isPutOn is false.
		return dataHero ? bestForEmptySlots(dataHero, equipList) : [];
	}

	get #isPutOn() {
		return this.#best.some(Boolean);
	}

	readonly #draw = () => {
		const { equipList, equipDot, fuwenDot } = HeroControl;
		for (const [at, box] of this.equipment.entries()) {
			const piece = wornIn(at + 1);
			const attrs = piece?.equip.at(0)?.baseAttr ?? [];
			this.#drawSlot(box, at, piece, equipDot[at] > 0);
			box.get("lblLv", Label).string = piece ? `lv${piece.level}` : "";
			box.get("lblNote", Label).string = attrs.map(AttrText.gain).join("\n");
			const stars = box.get("boxStar").getComponentsInChildren(Sprite);
			showStars(stars, piece?.getStars() ?? 0, cellFrame(piece?.getStarSkin()));
		}
		for (const [at, box] of this.runes.entries()) {
			const [rune, isOpen] = [runeIn(at + 1), isRuneSlotOpen(at + 1)];
			this.#drawSlot(box, at, rune, fuwenDot[at] > 0);
			box.get("lblNote", Label).string = (rune?.attrs.slice(0, 2) ?? []).map(AttrText.gain).join("\n");
			// Both runes have their own condition label, lblFW01 and lblFW02, which is visible
			// together with the lock.
			box.get("imgLock").active = box.get(`lblFW0${at + 1}`).active = !isOpen;
			// Has to follow #drawSlot, which shows these nodes in every empty slot. Here they are
			// hidden again if the slot is locked.
			box.get("imgType").active = box.get("lblHint").active = isOpen && !rune;
		}
		const isPutOn = this.#isPutOn;
		// The button offers to undress only if something is worn and no empty slot can be filled.
		// If nothing is worn and nothing fits, it still reads "一键穿戴", and a tap explains that
		// there is nothing to wear.
		const dresses = isPutOn || equipList.length === 0;
		TouchHistory.setContent(this.btnChuanDai.node, dresses);
		this.btnChuanDai.node.getOrAddComponent(Button).careful = !dresses;
		this.lblTxt.string = dresses ? LangManager.getLang("一键穿戴") : LangManager.getLang("一键脱装");
		this.btnChuanDai.color = dresses ? "gold" : "blue";
		// The dot is a hint to put something on, so it stays hidden while the button undresses.
		this.btnChuanDai.node.get("imgHongDian").active = isPutOn && equipDot.some(Boolean);
	};

	#drawSlot(box: Node, at: number, piece: GridData | undefined, hasDot: boolean) {
		const icon = box.get("imgEquip", Sprite);
		// Compares with the picture shown so far, so it must run before showPicture replaces that.
		// An unchanged piece does not pop again on each redraw.
		if (piece && piece.getIconUrl() !== icon.path) {
			icon.node.scale = 0;
			// The delay staggers the slots: the first pops at once, the fourth after 150 ms.
			const pop = Tween.to(icon.node, { scale: 1 }, 260, "backOut", null, at * 50);
			this.own(() => pop.clear(true));
		}
		showPicture(icon, piece?.getIconUrl() ?? "");
		showPicture(box.get("imgDi", Sprite), piece ? FRAMES[piece.getColor() - 1] : "");
		for (const name of ["imgType", "lblSlot", "lblHint"]) box.get(name).active = !piece;
		box.get("imgHongDian").active = hasDot;
		const name = box.get("lblName", Label);
		name.string = piece?.name ?? "";
		// An empty slot has no name to colour, and there is no quality to take the colour from.
		if (piece) name.color = legible(HeroConstant.getHeroqualit(piece.getColor()), colors.white);
	}
}
