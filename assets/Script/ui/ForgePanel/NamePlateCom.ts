import { Label, View } from "#engine";
import type { ItemData } from "../../net/NetData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { legible } from "../kit/legible";
import { colors } from "../kit/styles";

/** The sign above the anvil, with a heading and a line below it. */
export class NamePlateCom extends View({ heading: Label, line: Label }) {
	/** Shows a heading and a line below it. The heading is a text, or an item's name in the colour of its quality. */
	show(what: ItemData | string, line: string) {
		const isThing = typeof what !== "string";
		this.heading.string = isThing ? what.name : what;
		this.heading.color = isThing ? legible(HeroConstant.getHeroqualit(what.rare), colors.white) : colors.hi;
		this.line.string = line;
	}
}
