import type { PanelId } from "../../configs/PanelDefine";
import type { SystemId } from "../../configs/SystemDefine";

export type MapName = "MaoxianMapBottonPanel" | "MaoxianMapTopPanel";

export interface Island {
	map: MapName;
	node: string;
	system: SystemId;
	/** Without one it is only a sight. */
	panel?: PanelId;
	combatType?: number;
	/** The node that tells of its running battle. */
	mark: string;
	/** The node that announces it until the first visit. */
	fresh?: string;
	/** Its panel id does not lead back into a running battle, but the island does. */
	resumes?: boolean;
}

const [LOWER, UPPER] = ["MaoxianMapBottonPanel", "MaoxianMapTopPanel"] as const;

// biome-ignore format: a table
const islands: Island[] = [
	{ map: LOWER, node: "fuBenBtn", system: 1206, panel: 1704, combatType: 7, mark: "HJSSBattle" },
	{ map: LOWER, node: "benDemonTower", system: 1203, panel: 1703, combatType: 6, mark: "EMZTBattle" },
	{ map: LOWER, node: "braveManTriedBen", system: 1204, panel: 1710, combatType: 9, mark: "YZSLBattle", fresh: "YZSLOpen" },
	{ map: LOWER, node: "deepDespair", system: 1205, panel: 1709, combatType: 8, mark: "JWSYBattle", fresh: "JWSYOpen" },
	{ map: UPPER, node: "yijiNode", system: 1207, panel: 1711, combatType: 10, mark: "YJTXBattle", fresh: "YJTXOpen", resumes: true },
	{ map: UPPER, node: "binglongNode", system: 1209, panel: 1713, combatType: 20, mark: "BLCXBattle" },
	{ map: UPPER, node: "mingyunNode", system: 1208, mark: "MYSDBattle" },
	{ map: UPPER, node: "rongyaoNode", system: 1210, mark: "RYZLBattle" },
];

export const islandsOn = (map: MapName) => islands.filter((island) => island.map === map);
