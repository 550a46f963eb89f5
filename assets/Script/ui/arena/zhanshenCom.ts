import { Label, Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import type { ThroneMsg } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { NodeLooks } from "../../utils/NodeLooks";
import { colors } from "../kit/styles";
import { FigureStandCom } from "../UserInfo/FigureStandCom";

export class zhanshenCom extends View({ thrones: Node, btn_help: Node }) {
	show(thrones: readonly ThroneMsg[], choose: (throne: ThroneMsg) => void) {
		for (const seat of this.thrones.children) seat.active = thrones.some(({ id }) => seat.name === `throne${id}`);
		for (const throne of thrones) {
			const { id, name, bodyID, chenghaoIcon } = throne;
			const seat = this.thrones.find(`throne${id}`);
			if (!seat) continue;
			seat.get("stand", FigureStandCom).show(bodyID);
			seat.get("vacant").active = name === "";
			NodeLooks.setTitleImgUrl(seat.get("ribbon"), chenghaoIcon, false);
			const holder = seat.get("holder", Label);
			holder.string = name || LangManager.getLang("虚位以待");
			holder.color = name === "" ? colors.pale : name === Hero.roleBase.name ? colors.good : colors.white;
			onClick(seat, () => choose(throne));
		}
	}
}
