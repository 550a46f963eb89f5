import { Label, Node, Tween, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import type { ItemData, JJC_MEMBER } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { PriceCom } from "../bag/PriceCom";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { FigureStandCom } from "../UserInfo/FigureStandCom";

const DROP = 90;

/** An opponent of the league. The figure of a new opponent drops in from above. */
export class OpponentCom extends View({
	present: Node,
	stand: FigureStandCom,
	feet: Node,
	head: PlayerHeadCom,
	nick: Label,
	place: Label,
	points: Label,
	power: Label,
	btnFree: Node,
	btnTicket: PriceCom,
}) {
	#shown?: string;

	/** Without a `ticket` the fight is free. */
	show(opponent: JJC_MEMBER | undefined, ticket: ItemData | undefined, attack: (uuid: string) => void) {
		this.present.active = !!opponent;
		if (!opponent) return;
		const { rank, jifen, roleBase } = opponent;
		this.stand.show(roleBase.body);
		this.head.show(roleBase);
		this.nick.string = roleBase.name;
		this.place.string = LangManager.getLangArg("第{1}名", [rank]);
		this.points.string = `${jifen}`;
		this.power.string = NumberText.numberFix(roleBase.zhandouli);
		this.btnFree.active = !ticket;
		this.btnTicket.node.active = !!ticket;
		if (ticket) this.btnTicket.price = ticket;
		for (const button of [this.btnFree, this.btnTicket.node]) onClick(button, () => attack(roleBase.uuid));
		if (this.#shown !== roleBase.uuid) this.#dropIn();
		this.#shown = roleBase.uuid;
	}

	override onDisable() {
		this.#shown = undefined;
	}

	#dropIn() {
		this.feet.y = DROP;
		Tween.to(this.feet, { y: 0 }, 450 + 110 * this.node.siblingIndex, "bounceOut", null, 0, true);
	}
}
