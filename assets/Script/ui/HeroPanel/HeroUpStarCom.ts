/*
 * Turns the pending star step in `HeroControl.currUpStarData` into the tab's labels, stars,
 * material slots and button price. Each `HeroControl.changed` redraws the whole tab from that one
 * record. The heroes to use up are held by `needHeroBox`, so the button's handler asks it to send
 * them and passes only the request.
 */
import { Label, Node, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { PanelId } from "../../configs/PanelDefine";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { PriceCom } from "../bag/PriceCom";
import { linkButton } from "../comPrefab/linkButton";
import { HIGHEST_MADE_STAR } from "../HeroPalace/PickRules";
import { HeroControl, HeroRequests } from "./HeroControl";
import { HeroStarsCom } from "./HeroStarsCom";
import { MaterialSlotsCom } from "./MaterialSlotsCom";
import { RaisedSkillsCom } from "./RaisedSkillsCom";

/** The tab "升 星": what the next star gives, and what it takes. */
export class HeroUpStarCom extends View({
	boxCurrStar: HeroStarsCom,
	boxNextStar: HeroStarsCom,
	lblVal1: Label,
	lblVal2: Label,
	lblVal3: Label,
	imgVal4Di: RaisedSkillsCom,
	needHeroBox: MaterialSlotsCom,
	btnYHD: Node,
	btnUpStar: PriceCom,
}) {
	readonly onBtnUpStar = () => this.needHeroBox.offer(HeroRequests.CG_HERO_JUEXING_DO);
	readonly openHeroPalacePanel = () => PanelManager.open(PanelId.palace, { heroId: HeroControl.dataHero?.id });

	override onEnable() {
		this.watch(HeroControl.changed, this.#draw);
		this.watch(RoleSystemDefiine.changed, () => linkButton(this.btnYHD, PanelId.palace, "英魂"));
	}

	readonly #draw = () => {
		const step = HeroControl.currUpStarData;
		// Without a step the tab keeps what it last drew.
		if (!step) return;
		const { id, index, star, nextStar } = step;
		this.boxCurrStar.show(star);
		this.boxNextStar.show(nextStar);
		// The gain in the level cap: from 100 to 120 reads "+20".
		this.lblVal1.string = `+${step.nextMaxLv - step.maxLv}`;
		this.lblVal2.string = `+${step.atkUpRate}%`;
		this.lblVal3.string = `+${step.hpUpRate}%`;
		this.imgVal4Di.show(step.skillUp);
		// Redraws with the same key keep the player's picks. Another hero, or the next star of
		// this one, changes the key and drops them.
		this.needHeroBox.show({
			key: `${id} ${index} ${nextStar}`,
			conditions: step.needHeros,
			raised: step,
			item: step.needItems.at(0),
		});
		this.btnYHD.active = star <= HIGHEST_MADE_STAR;
		this.btnUpStar.node.get("imgHongDian").active = HeroControl.dots.upStar;
		// A step that costs no fruit gets no price at all, not a price of 0.
		this.btnUpStar.price = step.needItemCnt > 0 ? { id: ItemId.fruit, cnt: step.needItemCnt } : undefined;
	};
}
