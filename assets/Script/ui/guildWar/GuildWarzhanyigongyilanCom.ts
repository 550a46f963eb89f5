/*
 * Fills one row of the target list from a `Site`. Stars and the ruin note exclude each other,
 * depending on whether `star` is above 0. The button starts no combat; it requests the stronghold,
 * and the attack window opens on the answer.
 */
import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { NumberText } from "../../utils/NumberText";
import type { Site } from "./GuildWarSiteCom";
import { drawStars, requestStronghold, strongholdPicture } from "./strongholds";

/** A stronghold in the list of targets. */
export class GuildWarzhanyigongyilanCom extends View({
	keep: Sprite,
	nick: Label,
	power: Label,
	xingxing: Node,
	ruinNote: Node,
	challenge: Node,
}) {
	show(site: Site) {
		this.keep.path = strongholdPicture(site);
		this.nick.string = site.name;
		this.power.string = NumberText.numberFix(site.zhandouli);
		drawStars(this.xingxing, site.star);
		this.xingxing.active = site.star > 0;
		this.ruinNote.active = site.star === 0;
		onClick(this.challenge, () => requestStronghold(site.uuid, site.unionUuid));
	}
}
