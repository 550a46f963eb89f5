import { Label, Node, View } from "#engine";
import { REINFORCEMENT_CELL } from "../../configs/sharedNumbers";
import { LangManager } from "../../manager/LangManager";
import type { HeroSimple, RoleBase } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { WarReportHeroCom } from "./WarReportHeroCom";

/** One of the two players in a report, with the team. */
export class WarReportSideCom extends View({
	head: PlayerHeadCom,
	nick: Label,
	power: Label,
	rank: Label,
	team: [WarReportHeroCom],
	reinforcement: WarReportHeroCom,
	won: Node,
	lost: Node,
	light: Node,
}) {
	show(role: RoleBase, heroes: HeroSimple[], rank: number, hasWon: boolean) {
		this.head.show(role);
		this.nick.string = role.name;
		this.power.string = NumberText.numberFix(role.zhandouli);
		this.rank.string = rank > 0 ? LangManager.getLangArg("第{1}名", [rank]) : "";
		const fighters = heroes.filter(({ order }) => order !== REINFORCEMENT_CELL);
		for (const [place, cell] of this.team.entries()) cell.show(fighters[place]);
		const sixth = fighters.at(this.team.length);
		this.reinforcement.show(heroes.find(({ order }) => order === REINFORCEMENT_CELL) ?? sixth);
		this.won.active = this.light.active = hasWon;
		this.lost.active = !hasWon;
	}
}
