import { clone, Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { PanelManager } from "../../manager/PanelManager";
import type { GetResourceWay, HeroSimple } from "../../net/NetData";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { linkButton } from "../comPrefab/linkButton";

export interface Advice {
	id: number;
	picture: string;
	title: string;
	note?: string;
	team?: HeroSimple[];
	/** `text` and `ways` are only visible while the row is unfolded. */
	text?: string;
	ways?: GetResourceWay[];
	onUnfold?(): void;
}

/** A row for a line-up, a resource or a question. A tap on its heading unfolds it. */
export class StrategyRowCom extends View({
	heading: Node,
	picture: Sprite,
	title: Label,
	note: Label,
	team: HeroRowCom,
	arrow: Node,
	sheet: Node,
	text: Label,
	ways: Node,
}) {
	show({ picture, title, note = "", team = [], text = "", ways = [] }: Advice, isUnfolded: boolean, flip: () => void) {
		this.picture.path = picture;
		this.title.string = title;
		this.note.string = note;
		this.note.node.active = note !== "";
		this.team.node.active = team.length > 0;
		this.team.show(team, (cell) => cell.closeLvLabel());
		this.arrow.angle = isUnfolded ? 90 : -90;
		this.sheet.active = isUnfolded && text !== "";
		this.text.string = text;
		this.ways.active = isUnfolded && ways.length > 0;
		if (this.ways.active) this.#showWays(ways);
		onClick(this.heading, flip);
	}

	#showWays(ways: GetResourceWay[]) {
		while (this.ways.children.length < ways.length) this.ways.addChild(clone(this.ways.children[0]));
		for (const [at, line] of this.ways.children.entries()) {
			const way = ways.at(at);
			line.active = !!way;
			if (!way) continue;
			line.get("place", Label).string = way.name;
			line.get("about", Label).string = way.desc;
			linkButton(line.get("go"), way.id);
			onClick(line.get("go"), () => PanelManager.follow(way.id));
		}
	}
}
