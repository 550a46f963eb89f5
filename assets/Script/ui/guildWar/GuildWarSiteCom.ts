import { Label, Node, Sprite, Timer, View } from "#engine";
import { onClick } from "../../comCom/rows";
import type { UnionWarMemberNet } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { NumberText } from "../../utils/NumberText";
import { drawStars, requestStronghold, strongholdPicture } from "./strongholds";

export type Site = UnionWarMemberNet & { unionUuid: string };

/**
 * In pixels: the y positions of the strongholds, which are used in turn. Every second stronghold is in the lower half.
 */
const HEIGHTS = [112, -104, 96, -122, 118, -110];
const [SWAY, SWAY_MS] = [5, 700];

/** A stronghold on the guild war's main screen. */
export class GuildWarSiteCom extends View({
	site: Node,
	keep: Sprite,
	xingxing: Node,
	nick: Label,
	power: Label,
	mine: Node,
}) {
	#phase = 0;

	show(site: Site) {
		this.#phase = site.index * 2.1;
		this.site.y = HEIGHTS[site.index % HEIGHTS.length];
		this.keep.path = strongholdPicture(site);
		drawStars(this.xingxing, site.star);
		this.nick.string = site.name;
		this.power.string = NumberText.numberFix(site.zhandouli);
		this.mine.active = site.uuid === Hero.uuid;
		onClick(this.site, () => requestStronghold(site.uuid, site.unionUuid));
	}

	override update() {
		this.keep.node.y = SWAY * Math.sin(Timer.currentTime / SWAY_MS + this.#phase);
	}
}
