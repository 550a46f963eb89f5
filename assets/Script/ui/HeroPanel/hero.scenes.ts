import type { Scenes } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";
import { HeroListControl } from "../HeroListPanel/HeroListControl";

/** Opens the hero at this place of the cabinet, as the cabinet does. */
export const openHero = (place: number) => () =>
	PanelManager.openHeroMain(HeroListControl.onHeroSortByHeroDataArr().at(place) ?? HeroListControl.dataArr[0], 0);

export const scenes: Scenes = {
	training: {
		gm: ["level 60", "heroes 12", "item 111 900000", "item 112 9000", "gold 9000000"],
		way: [openHero(1)],
		shows: "HeroMainPanel",
	},
	raised: { from: "training", way: ["btnUpLv", 250], shows: "17/20" },
	spirit: { from: "training", way: ["tab4"], shows: "战役商城" },
	view: { from: "training", way: ["btnChaKan", "xuanzuan"], shows: "xuanzuan" },
	share: { from: "training", way: ["imgFenXiang"], shows: "世界频道" },
};
