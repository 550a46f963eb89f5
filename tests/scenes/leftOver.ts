import { headless } from "#engine/headless";
import { PanelManager } from "../../assets/Script/manager/PanelManager";
import { BattleEndData } from "../../assets/Script/ui/battleEnd/BattleEndData";
import { Panel } from "../../assets/Script/ui/component/Panel";
import { guideManage } from "../../assets/Script/ui/guide/guideManage";
import { fastForward, panelsOverTown } from "./SceneRun";

/** In seconds: everything that is left must end within this time, for example a battle in the background. */
const MAX_ENDING = 900;

/**
 * Counts the objects that are in use, such as nodes and timers. Leaves out the town's, because they depend on what the
 * player has done.
 */
export function aliveBesideTown() {
	const town = Panel.shown.filter((panel) => !panelsOverTown().includes(panel));
	const shown = town.filter((panel) => panel.active);
	for (const panel of shown) panel.active = false;
	headless.frame(0);
	const alive = headless.liveObjects(town);
	for (const panel of shown) panel.active = true;
	return alive;
}

/**
 * Closes all screens above the town. Returns which of them stay open, and how many more objects there are than in
 * `before`.
 */
export async function leftOver(before: Record<string, number>) {
	// Switch auto battle off, or a won fight could start the next one.
	BattleEndData.isAutoBattle = false;
	for (let second = 0; ; second++) {
		// Reset the guide, or its hand would return for a pending step. A late answer may begin the guide again.
		guideManage.reset();
		for (const panel of panelsOverTown().reverse()) panel.close();
		if (second > 0) PanelManager.open(1001);
		await fastForward(1000);
		const grown = Object.entries(aliveBesideTown()).filter(([kind, count]) => count > before[kind]);
		const left = [
			...panelsOverTown().map(({ name }) => name),
			...grown.map(([kind, count]) => `${count - before[kind]} more ${kind}`),
		];
		if (left.length === 0 || second === MAX_ENDING) return left;
	}
}
