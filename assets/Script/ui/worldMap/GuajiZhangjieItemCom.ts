import { Label, View } from "#engine";
import type { RoleBase } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";

export class GuajiZhangjieItemCom extends View({ head: PlayerHeadCom, nick: Label, power: Label }) {
	show(player: RoleBase) {
		this.head.show(player);
		this.nick.string = player.name;
		this.power.string = NumberText.numberFix(player.zhandouli);
	}
}
