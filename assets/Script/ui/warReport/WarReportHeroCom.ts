import { Label, Sprite, View } from "#engine";
import type { HeroSimple } from "../../net/NetData";
import { cellFrame, DataHero } from "../grid/GridData";

/**
 * A simple hero cell. Each row of the war report has twelve of them, and full hero cells would make it slow to scroll.
 */
export class WarReportHeroCom extends View({
	ground: Sprite,
	face: Sprite,
	frame: Sprite,
	camp: Sprite,
	star: Sprite,
	level: Label,
	stars: Label,
}) {
	show(record?: HeroSimple) {
		this.node.active = !!record;
		if (!record) return;
		const hero = new DataHero().setData(record);
		this.ground.path = cellFrame(hero.getbgurl());
		this.face.path = hero.getIconUrl();
		this.frame.path = cellFrame(hero.getkuangurl());
		this.camp.path = cellFrame(hero.getImage1());
		this.star.path = cellFrame(hero.getStarSkin());
		this.level.string = hero.lv;
		this.stars.string = hero.getStars();
	}
}
