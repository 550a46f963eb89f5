import { assign, Label, Node, Sprite, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { ItemId } from "../../configs/ItemId";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { EquipHechengData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { AttrText } from "../../utils/AttrText";
import { NumberText } from "../../utils/NumberText";
import { BagData } from "../bag/BagData";
import { EquipData } from "../bag/EquipData";
import { ItemDefine } from "../bag/ItemDefine";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { fly } from "../component/fly";
import { itemIcon } from "../grid/GridData";
import { Stepper } from "../kit/Stepper";
import { colors } from "../kit/styles";
import { toast } from "../Tips/toast";
import { ForgeControl } from "./ForgeControl";
import { NamePlateCom } from "./NamePlateCom";
import { PieceCellCom } from "./PieceCellCom";

const heldFor = ({ itemData: [, material] }: EquipHechengData) => BagData.getCountByID(material.id);
const heldGold = () => BagData.getAmount(ItemId.gold);

/** The forge's page "装备", which makes one or more pieces of equipment from a recipe. */
export class ForgeEquipSynthesisPanelCom extends View({
	equipTypeButtonArray: [Node],
	gridScrollview: List,
	plate: NamePlateCom,
	oldGrid: ItemRowCom,
	newGrid: ItemRowCom,
	stepper: Stepper,
	goldLabel: Label,
	synthesisButton: Node,
}) {
	#place = 0;
	/** The recipe and the maximum for which the stepper was last set up. */
	#counted = "";

	get #recipe() {
		return ForgeControl.recipes?.equipList.at(this.#place);
	}

	override onEnable() {
		for (const [i, button] of this.equipTypeButtonArray.entries())
			onClick(button, () => ForgeControl.selectEquipType !== i + 1 && this.#turnTo(i + 1));
		this.#turnTo(ItemDefine.EQUIP_SUBTYPE_WEAPON);
		for (const { changed } of [ForgeControl, BagData, Hero]) this.watch(changed, this.#draw);
	}

	drawGold() {
		const gold = this.#gold;
		this.goldLabel.string = NumberText.numberFix(gold);
		this.goldLabel.color = gold > heldGold() ? colors.bad : colors.white;
	}

	clickSynthesisButton() {
		const [recipe, count] = [this.#recipe, this.stepper.value];
		if (!recipe || count === 0) return toast("合成材料不足");
		if (this.#gold > heldGold()) return toast("金币数量不足");
		const [product, material] = recipe.itemData;
		Msg.CG_EQUIP_HECHENG_DO(product.id, count);
		const way = { from: this.oldGrid.node, to: this.newGrid.node };
		fly(this, { ...way, picture: itemIcon(material.icon), count: 4, scatter: 0, time: 240 });
	}

	clickSynthesisAllButton() {
		if (ForgeControl.recipes?.oneKey.itemData.length) PanelManager.show("ForgeEquipSynthesisQueryPanel");
		else toast(EquipData.get_equip_length() > 0 ? "暂时无法合成任何装备或金币不足" : "装备背包已满");
	}

	clickSynthesisRecordButton() {
		PanelManager.showOnAnswer("ForgeEquipSynthesisRecordPanel", Msg.CG_EQUIP_HECHENG_LOG_QUERY);
	}

	get #gold() {
		return this.stepper.value * (this.#recipe?.price ?? 0);
	}

	#turnTo(slot: number) {
		this.#place = 0;
		this.#counted = "";
		this.gridScrollview.scrollTo(0);
		ForgeControl.CG_EQUIP_HECHENG_QUERY(slot);
	}

	readonly #draw = () => {
		for (const [i, button] of this.equipTypeButtonArray.entries()) {
			const isChosen = ForgeControl.selectEquipType === i + 1;
			button.get("ground", Sprite).path =
				`image/com/ForgePanel/${isChosen ? "dz_select_zhuangbei" : "dz_frame_zhuangei"}`;
			button.get("icon").active = isChosen;
			button.get("icon1").active = !isChosen;
			button.get("hongDian").active = ForgeControl.slotDots[i] === 1;
		}
		const rows = ForgeControl.recipes?.equipList.map((recipe, place) => ({
			item: recipe.itemData[0],
			isPicked: place === this.#place,
			hasDot: heldFor(recipe) >= recipe.cnt,
			pick: () => {
				this.#place = place;
				this.#draw();
			},
		}));
		this.gridScrollview.setRows(rows, PieceCellCom, ({ item }) => item.id);
		if (this.#recipe) this.#drawRecipe(this.#recipe);
	};

	#drawRecipe(recipe: EquipHechengData) {
		const [product, material] = recipe.itemData;
		const held = heldFor(recipe);
		const gains = product.equip.at(0)?.baseAttr ?? [];
		this.plate.show(product, gains.map(AttrText.gain).join("   "));
		this.newGrid.show([product]);
		this.oldGrid.show([material], (cell) => {
			assign(cell, { isShowCount: false, isShowExp: true }).gridCom.setExp(held, recipe.cnt);
		});
		const most = Math.floor(held / recipe.cnt);
		const counted = `${product.id} ${most}`;
		if (counted !== this.#counted) assign(this.stepper, { max: most, min: Math.min(1, most), value: most });
		this.#counted = counted;
		this.drawGold();
	}
}
