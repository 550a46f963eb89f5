import { Label, Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { Msg } from "../../net/Msg";
import { TitlePlateCom } from "./TitlePlateCom";
import type { Offer } from "./UserInfoHandItemCom";

export class UserInfoUserTitleItemCom extends View({
	checkmark: Node,
	plate: TitlePlateCom,
	desc: Label,
	wear: Node,
	worn: Node,
	lock: Node,
}) {
	show({ kind, look, isChosen, isWorn, choose }: Offer) {
		this.checkmark.active = isChosen;
		this.plate.show(look.id);
		this.plate.node.setGreyThroughout(!look.isActive);
		this.desc.string = look.desc;
		this.wear.active = !!look.isActive && !isWorn;
		this.worn.active = isWorn;
		this.lock.active = !look.isActive;
		onClick(this.node, choose);
		onClick(this.wear, () => {
			choose();
			Msg.CG_ROLE_HEAD_SET(look.id, kind);
		});
	}
}
