import { Label, Sprite, View } from "#engine";
import type { BuffStack } from "../../../module/battle/PlaybackData";
import { buffIcon } from "../../../role/HpCom";

export class BattleBuffITipItemCom extends View({ buff: Sprite, t1: Label, t2: Label }) {
	show({ icon, name, desc, buffCnt }: BuffStack) {
		this.buff.path = icon && buffIcon(icon);
		this.t1.string = `${name} ×${buffCnt}`;
		this.t2.string = desc;
	}
}
