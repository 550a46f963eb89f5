import type { AssetKind } from "#engine";
import { configManage } from "./configManage";

type Row = [path: string, kind: AssetKind];

/** The game can't start without these assets. */
export const neededAssets = (): Row[] => [
	["font/SourceHanSerifCN_Heavy_4", "font"],
	["font/SourceHanSansCN_Medium", "font"],
	["Prefab/comPrefab/GridPre", "prefab"],
	["Prefab/comPrefab/HeroGridPre", "prefab"],
	["Prefab/comPrefab/SkillGridPre", "prefab"],
	["Prefab/comPrefab/BroadcastItem", "prefab"],
	["Prefab/loading/LoadingRingPre", "prefab"],
	["Prefab/login/DisconnectPre", "prefab"],
	["Prefab/mainpanel/MainPre", "prefab"],
	["Prefab/mainpanel/daohangPre", "prefab"],
	[configManage.txtUrl, "text"],
	[configManage.shilingUrl, "text"],
];

/** These assets are loaded together with `neededAssets`, but the game also starts if one of them fails. */
export const wantedAssets: Row[] = [
	["image/comHeroGrid/comHeroGrid", "atlas"],
	["Prefab/comPrefab/RewardCommonPre", "prefab"],
	["Prefab/bigImage/1010", "prefab"],
	["Prefab/Battle/HpPre", "prefab"],
];
