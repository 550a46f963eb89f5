import { Button, Label, Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import type { HeroSimple } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { ButtonFace } from "../kit/ButtonFace";

export interface Support {
	hero: HeroSimple;
	/** The friend's name; unset for a hero of the player. */
	lender?: string;
	/** The text on the button. */
	text: string;
	isChosen: boolean;
	/** Called when the button is tapped. Without it, the button is disabled. */
	choose?(): void;
	/** Whether the server will probably refuse the choice. The button is grey, but can still be tapped. */
	isShut?: boolean;
}

export class SupportRowCom extends View({
	checkmark: Node,
	cell: HeroRowCom,
	heroName: Label,
	lender: Label,
	power: Label,
	choose: Button,
	words: Label,
}) {
	show({ hero, lender, text, isChosen, choose, isShut = false }: Support) {
		const button = this.choose.node;
		this.checkmark.active = isChosen;
		this.cell.show([hero]);
		this.heroName.string = hero.name;
		this.lender.node.active = !!lender;
		this.lender.string = lender ? LangManager.getLangArg("来自好友：{1}", [lender]) : "";
		this.power.string = NumberText.numberFix(hero.zhandouli);
		this.words.string = LangManager.getLang(text);
		onClick(button, () => choose?.());
		this.choose.enabled = !!choose;
		button.getOrAddComponent(ButtonFace).isShut = isShut;
	}
}
