import { Label, type Node, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import type { HeroBookMsg } from "../../net/NetData";
import { CampBarCom } from "./CampBarCom";
import { HeroBookItemCom } from "./HeroBookItemCom";
import { HeroListControl } from "./HeroListControl";
import { CAMPS } from "./HeroOrderRules";

const isFound = ({ heros }: HeroBookMsg) => heros.isget > 0;

function drawCard(row: Node, entry: HeroBookMsg) {
	row.getOrAddComponent(HeroBookItemCom).show(entry, !isFound(entry));
	onClick(row, () => PanelManager.openHeroBookPanel(entry.heros));
}

/** The page of the hero book. It shows the cards of one camp's heroes. */
export class HeroBookPageCom extends View({ camps: CampBarCom, cards: List, collected: Label }) {
	override onEnable() {
		const first = CAMPS.find((camp) => camp === HeroListControl.campType) ?? CAMPS[0];
		this.camps.open(first, () => this.#turn(), false);
		this.watch(HeroListControl.changed, () => this.#draw());
		this.#turn();
	}

	#turn() {
		HeroListControl.campType = this.camps.camp;
		HeroListControl.CG_HERO_BOOK_QUERY();
		this.#draw();
		this.cards.scrollTo(0);
	}

	#draw() {
		const entries = HeroListControl.dataBookMap.get(this.camps.camp);
		const owned = entries?.filter(isFound).length ?? 0;
		this.camps.showDots(HeroListControl.dot);
		this.cards.setRows(entries, drawCard, ({ heros }) => heros.id);
		this.collected.string = entries ? LangManager.getLangArg("已收集 {1}/{2}", [owned, entries.length]) : "";
	}
}
