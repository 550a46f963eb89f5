import { Label, Node, Sprite, View } from "#engine";
import { showStars } from "../grid/Cell";
import { DataHero, FIRST_NUMBERED_STAR } from "../grid/GridData";

/** A hero's stars: up to five pictures, or a single one with a number from ten stars on. */
export class HeroStarsCom extends View({ boxStar1: [Sprite], boxStar2: Node, bigStar: Sprite, lblStar: Label }) {
	/** The nodes of the visible stars. */
	get marks() {
		return this.boxStar2.active
			? [this.boxStar2]
			: this.boxStar1.map(({ node }) => node).filter(({ active }) => active);
	}

	show(star: number) {
		const [count, picture] = [DataHero.getHeroStarCnt(star), DataHero.getHeroStarSkin2(star)];
		const isNumbered = star >= FIRST_NUMBERED_STAR;
		showStars(this.boxStar1, count, picture);
		this.node.get("boxStar1").active = !isNumbered;
		this.boxStar2.active = isNumbered;
		if (!isNumbered) return;
		this.bigStar.path = picture;
		this.lblStar.string = count;
	}
}
