import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import type { RoleBase } from "../../net/NetData";
import { TimeText } from "../../utils/TimeText";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";

/** A player's win that others can watch. Only the values that are set are shown. */
export interface WinReport {
	/** Why the win is listed: 1 for the latest, 2 for the fastest, and 3 for the one with the lowest power. */
	kind: number;
	winner: RoleBase;
	replay(): void;
	date?: string;
	seconds?: number;
	power?: number;
}

const kinds = [
	{ name: "最近", icon: "alarm-clock" },
	{ name: "最快", icon: "high-voltage" },
	{ name: "最低", icon: "hatching-chick" },
];

export class GuajizhanbaoItemCom extends View({
	t1: Label,
	t2: Label,
	t3: Label,
	t4: Label,
	t5: Label,
	emblem: Sprite,
	head: PlayerHeadCom,
	caption: Node,
	btnReplay: Node,
}) {
	show({ kind, winner, replay, date, seconds, power }: WinReport) {
		const { t4, t5, btnReplay } = this;
		const { name, icon } = kinds[kind - 1] ?? { name: "", icon: "scroll" };
		this.emblem.path = `image/icon/${icon}`;
		this.t1.string = LangManager.getLang(name);
		this.head.show({ ...winner, lv: undefined });
		this.t2.string = winner.name;
		this.t3.string = LangManager.getLangArg("等级：{1}", [winner.lv]);
		this.caption.active = power === undefined;
		if (power !== undefined) t4.string = LangManager.getLangArg("战力:{1}", [power]);
		else t4.string = date ?? "";
		t5.string = seconds === undefined ? "" : TimeText.toClockHMS(seconds);
		for (const label of [t4, t5]) label.node.active = label.string !== "";
		onClick(btnReplay, replay);
	}
}
