/*
 * Describes the tabs from the state of `HeroControl` at the moment of the call. The result doesn't
 * follow later changes, so dots, `ready` and `hidden` are current only after another call.
 */
import type { Node } from "#engine";
import type { Tab } from "../comPrefab/TabStripCom";
import { HeroConstant } from "./HeroConstant";
import { HeroControl, HeroRequests } from "./HeroControl";

/** The tabs of the hero screen. The selected tab's `request` is sent again for each hero that the player swipes to. */
export function heroTabs(peiyangBox: Node): (Tab & { id: number; ground: string })[] {
	const { dataHero, dots } = HeroControl;
	// Such a hero keeps only the first tab, where `trainingOffer` gives it a notice and no action.
	// Without a hero this is false, and just the star tab is hidden.
	const isPuppet = dataHero?.job === HeroConstant.heroJob5;
	return [
		{ id: 1, ground: "PeiYang", page: peiyangBox, dot: dots.levelUp || dots.upgrade },
		{
			id: 2,
			ground: "ZhuangBei",
			page: "Prefab/HeroPanel/zhuangbeiBox",
			ready: !!HeroControl.lockFuwen,
			hidden: isPuppet,
			dot: dots.equipment,
			request: HeroRequests.CG_HERO_EQUIP_QUERY,
		},
		{
			id: 3,
			ground: "ShengXing",
			page: "Prefab/HeroPanel/shengxingBox",
			ready: !!HeroControl.currUpStarData,
			hidden: isPuppet || !dataHero?.up,
			dot: dots.upStar,
			request: HeroRequests.CG_HERO_JUEXING_QUERY,
		},
		{
			id: 4,
			ground: "ZhanYi",
			page: "Prefab/HeroPanel/zhanyiBox",
			hidden: isPuppet,
			request: HeroRequests.CG_HERO_EQUIP_QUERY,
		},
	];
}
