import { CombatType } from "../../configs/CombatType";
import { PanelId } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";

export type MapName = "MaoxianMapBottonPanel" | "MaoxianMapTopPanel";

export interface Island {
	map: MapName;
	node: string;
	system: System;
	/** The screen that a tap opens. Without it, a tap does nothing. */
	panel?: PanelId;
	combatType?: number;
	/** The node that is visible while a battle of this mode is running. */
	mark: string;
	/** The node that marks an unlocked mode until the player has opened it from the map. */
	fresh?: string;
	/** If it is true and a battle of this mode is running, a tap returns to the battle instead of opening `panel`. */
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
