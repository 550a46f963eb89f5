import { Label, Node, Sprite, View } from "#engine";
import type { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import type { HeroSimple } from "../../net/NetData";
import { Action } from "../../role/Action";
import { Role } from "../../role/Role";
import { cellFrame } from "../grid/GridData";
import { HeroConstant } from "../HeroPanel/HeroConstant";

/** A hero that the player can choose, as a figure that cheers when it is tapped. */
export class HeroChoiceCom extends View({ checkmark: Node, tick: Node, stand: Node, camp: Sprite, heroName: Label }) {
	#figure?: Role;

	static fill(
		list: List,
		heroes: HeroSimple[] | undefined,
		chosenId: number | undefined,
		choose: (id: number) => void,
	) {
		list.setRows(
			heroes,
			(row, hero) => row.getOrAddComponent(HeroChoiceCom).#show(hero, hero.id === chosenId, choose),
			({ id }) => id,
		);
	}

	#show({ id, body, name, camp }: HeroSimple, isChosen: boolean, choose: (id: number) => void) {
		this.#figure ??= this.stand.addChild(Role.of(body, { scale: 0.55 }));
		const figure = this.#figure;
		if (figure.bodyID !== String(body)) figure.body = body;
		this.checkmark.active = this.tick.active = isChosen;
		this.heroName.string = LangManager.getLang(name);
		this.camp.path = cellFrame(HeroConstant.heroCampSmallArr[camp]);
		onClick(this.node, () => {
			figure.play(Action.VICTORY, false);
			if (isChosen) return;
			figure.speak(Action.Sound_Add);
			choose(id);
		});
	}
}
