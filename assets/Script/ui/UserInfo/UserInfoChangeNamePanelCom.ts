import { EditBox, View } from "#engine";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { BagData, type Price } from "../bag/BagData";
import { CreateRoleData } from "../login/CreateRoleData";
import { diamonds } from "./CardRules";
import { ChangeCostCom } from "./ChangeCostCom";
import { UserInfoControl } from "./UserInfoControl";

const NAME_CARD = { id: 168, cnt: 1 };

export class UserInfoChangeNamePanelCom extends View({ input: EditBox, cost: ChangeCostCom }) {
	get price(): Price | undefined {
		const { namePrice } = UserInfoControl;
		if (namePrice === undefined) return undefined;
		return namePrice > 0 && !BagData.lacking([NAME_CARD]) ? NAME_CARD : diamonds(namePrice);
	}

	getName() {
		return this.input.string.trim();
	}

	override onEnable() {
		UserInfoControl.set({ namePrice: undefined });
		CreateRoleData.propose("");
		Msg.CG_ROLE_CHANGE_NAME_QUERY();
		this.watch(CreateRoleData.changed, () => (this.input.string = CreateRoleData.randomName));
		for (const { changed } of [UserInfoControl, BagData]) this.watch(changed, () => this.cost.show(this.price));
	}

	roll() {
		Msg.CG_ROLE_RANDOM_NAME(Hero.roleBase.sex);
	}
}
