import { assign, Label, Node, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { PriceCom } from "../bag/PriceCom";
import { spend } from "../bag/spend";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { ButtonFace } from "../kit/ButtonFace";
import { colors } from "../kit/styles";
import { IdleOffers } from "./IdleOffers";

export class GuajiSaodangCom extends View({
	promise: Label,
	preview: ItemRowCom,
	left: Label,
	btnSweep: PriceCom,
	condition: Label,
	btnActivate: Node,
	activated: Node,
}) {
	override onEnable() {
		this.watch(IdleOffers.changed, () => this.#draw());
	}

	activate() {
		PanelManager.open(PanelId.monthCards);
	}

	sweep() {
		const { price } = this.btnSweep;
		if (!price) return;
		// If no sweeps are left, don't ask for diamonds: the server refuses the request and says why.
		if (IdleOffers.sweep?.left) spend(price, () => IdleOffers.takeSweep());
		else IdleOffers.takeSweep();
	}

	#draw() {
		if (!IdleOffers.sweep) return;
		const { preview, left, most, price, seconds, condition, isActivated } = IdleOffers.sweep;
		const button = this.btnSweep.node;
		this.promise.string = LangManager.getLangArg("立即获得{1}分钟挂机收益", [seconds / 60]);
		this.preview.show(preview);
		assign(this.left, { string: `${left}/${most}`, color: left > 0 ? colors.good : colors.bad });
		this.btnSweep.price = { id: ItemId.diamonds, cnt: price };
		button.getOrAddComponent(ButtonFace).isShut = left === 0;
		button.get("hongdian").active = left > 0 && price === 0;
		this.condition.string = condition;
		this.btnActivate.active = !isActivated;
		this.activated.active = isActivated;
	}
}
