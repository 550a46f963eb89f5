import { Label, Node, Sprite, Tween, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { HeroSimple } from "../../net/NetData";
import { RoleLh } from "../../role/RoleLh";
import { HeroConstant } from "../HeroPanel/HeroConstant";

const SIZE = 0.64;

/** Shows a hero on a poster, or a question mark if there is no hero. */
export class FeaturedHeroCom extends View({ stand: Node, nobody: Node, plate: Node, rarity: Sprite, heroName: Label }) {
	#portrait?: RoleLh;

	show(hero?: HeroSimple) {
		this.nobody.active = !hero;
		this.stand.active = this.plate.active = !!hero;
		if (!hero) return;
		this.heroName.string = LangManager.getLang(hero.name);
		this.rarity.path = HeroConstant.heroBigTagArr[hero.grade];
		this.#portrait ??= this.stand.addChild(new RoleLh());
		const portrait = this.#portrait;
		if (portrait.bodyID === String(hero.body)) return;
		portrait.scale = 0.8 * SIZE;
		portrait.onResLoaderOver = () => Tween.to(portrait, { scale: SIZE }, 320, "backOut");
		portrait.body = hero.body;
	}
}
