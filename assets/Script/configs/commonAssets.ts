import type { AssetKind } from "#engine";
import { configManage } from "./configManage";

type Row = [path: string, kind: AssetKind];

/** Without one of these the game can't start. Screens take them with `getcomRes`. */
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

/** Loaded with them; one that fails shows as a placeholder or stays silent. */
export const wantedAssets: Row[] = [
	["sound/bgm/loading", "audio"],
	["image/comHeroGrid/comHeroGrid", "atlas"],
	["image/head/head", "atlas"],
	["image/emoj/emoj", "atlas"],
	["image/imageNumber/imageNumber", "atlas"],
	["Prefab/comPrefab/RewardCommonPre", "prefab"],
	["uispine/denglu/HB_BG", "picture"],
	["Prefab/bigImage/1010", "prefab"],
];
