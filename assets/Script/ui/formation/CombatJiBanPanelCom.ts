import { assign, Label, Node, Sprite, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import type { JibanInfoNet, JibanPosNet } from "../../net/NetData";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { CampBarCom } from "../HeroListPanel/CampBarCom";
import { BoardCom } from "./BoardCom";
import { bondQuality } from "./BondRules";
import { heroIn } from "./CombatJiBanControl";

export class CombatJiBanPanelCom extends View({
	helpBtn: Node,
	campBtn: CampBarCom,
	jiBanHero: [Node],
	gridContainer: BoardCom,
	jiBanScr: List,
	jiBanType: Label,
	jiBanIcon: Sprite,
	activeCount: Label,
}) {
	drawSlots(slots: JibanPosNet[], onTap: (slot: JibanPosNet) => void) {
		for (const [i, node] of this.jiBanHero.entries()) {
			const slot = slots.at(i);
			const hero = slot && heroIn(slot);
			node.get("btn_tianjia").active = !!slot?.isOpen && !hero;
			node.get("btn_suo").active = !!slot && !slot.isOpen;
			node.get("tip", Label).string = LangManager.getLang(slot?.tip ?? "");
			node.get("heroNode", HeroRowCom).show(hero ? [hero] : []);
			onClick(node.get("tianjiaBtn"), () => slot && onTap(slot));
		}
	}

	drawActive(bonds: JibanInfoNet[]) {
		const { name, look, tag } = bondQuality(bonds);
		assign(this.jiBanType, { ...look, string: LangManager.getLang(name) });
		this.jiBanIcon.path = tag;
		this.jiBanIcon.node.active = bonds.length > 0;
		this.activeCount.string = LangManager.getLangArg("已激活{1}个羁绊", [bonds.length]);
	}
}
