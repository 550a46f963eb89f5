import { Label, Node, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { HeroSimple, RoleBase } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { REINFORCEMENT_SLOT } from "../HeroListPanel/HeroListControl";

/** One of the two players of a report, with their team. */
export class WarReportSideCom extends View({
	...{ head: PlayerHeadCom, nick: Label, power: Label, rank: Label, team: HeroRowCom },
	...{ won: Node, lost: Node, light: Node },
}) {
	show(role: RoleBase, heroes: HeroSimple[], rank: number, hasWon: boolean) {
		this.head.show(role);
		this.nick.string = role.name;
		this.power.string = NumberText.numberFix(role.zhandouli);
		this.rank.string = rank > 0 ? LangManager.getLangArg("第{1}名", [rank]) : "";
		this.team.show(heroes, (cell, { order }) => (cell.isYuan = order === REINFORCEMENT_SLOT));
		this.won.active = this.light.active = hasWon;
		this.lost.active = !hasWon;
	}
}
