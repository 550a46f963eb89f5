import { Label, Node, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { JjcLadderRankNet } from "../../net/NetData";
import { placeFigure } from "../../role/placeFigure";
import { NumberText } from "../../utils/NumberText";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { ofServer } from "./LadderRules";

export class tiantiFoeCom extends View({
	stand: Node,
	head: PlayerHeadCom,
	swords: Node,
	nick: Label,
	rank: Label,
	power: Label,
}) {
	show(foe: JjcLadderRankNet | undefined, mayFight: boolean) {
		this.node.active = !!foe;
		if (!foe) return;
		placeFigure(this.stand, foe.body, { scale: 0.9 });
		this.swords.active = mayFight;
		this.head.show(foe, null);
		this.nick.string = ofServer(foe.svrName, foe.name);
		this.rank.string = LangManager.getLangArg("第{1}名", [foe.rank]);
		this.power.string = NumberText.numberFix(foe.zhandouli);
	}
}
