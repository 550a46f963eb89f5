import { CombatType } from "../../configs/CombatType";
import { PanelId } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";

export type MapName = "MaoxianMapBottonPanel" | "MaoxianMapTopPanel";

export interface Island {
	map: MapName;
	node: string;
	system: System;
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
	{ map: LOWER, node: "fuBenBtn", system: System.copies, panel: PanelId.goldCopy, combatType: CombatType.copy, mark: "HJSSBattle" },
	{ map: LOWER, node: "benDemonTower", system: System.tower, panel: PanelId.tower, combatType: CombatType.tower, mark: "EMZTBattle" },
	{ map: LOWER, node: "braveManTriedBen", system: System.trial, panel: PanelId.trial, combatType: CombatType.trial, mark: "YZSLBattle", fresh: "YZSLOpen" },
	{ map: LOWER, node: "deepDespair", system: System.abyss, panel: PanelId.abyss, combatType: CombatType.abyss, mark: "JWSYBattle", fresh: "JWSYOpen" },
	{ map: UPPER, node: "yijiNode", system: System.relic, panel: PanelId.relic, combatType: CombatType.relic, mark: "YJTXBattle", fresh: "YJTXOpen", resumes: true },
	{ map: UPPER, node: "binglongNode", system: System.lair, panel: PanelId.lair, combatType: CombatType.lair, mark: "BLCXBattle" },
	{ map: UPPER, node: "mingyunNode", system: System.destiny, mark: "MYSDBattle" },
	{ map: UPPER, node: "rongyaoNode", system: System.glory, mark: "RYZLBattle" },
];

export const islandsOn = (map: MapName) => islands.filter((island) => island.map === map);
