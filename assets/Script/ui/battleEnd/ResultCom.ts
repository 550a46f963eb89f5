import { Label, Node, Skeleton, Tween, View } from "#engine";
import type { Script, ScriptOwner } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import type { CombatFinishData, ItemData } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { CountdownCom } from "../kit/CountdownCom";
import { BestHeroCom } from "./BestHeroCom";
import { PodiumCom } from "./PodiumCom";
import { bestHeroes, modeNames } from "./ResultRules";

const FADE = 300;
const [CELL_FADE, CELL_STEP] = [150, 50];

function fadeIn(script: Script, node: Node, time: number, delay: number) {
	node.opacity = 0;
	script.branch((fade) => fade.tween(Tween.to(node, { opacity: 255 }, time, "quadOut", undefined, delay)));
}

/**
 * The frame of all result panels. A mode's prefab adds its sections to the view for a win. The first section contains
 * the title.
 */
export class ResultCom extends View({
	win_node: Node,
	lose_node: Node,
	win_tx: Skeleton,
	win_tx1: Skeleton,
	rose_tx: Skeleton,
	rose_tx1: Skeleton,
	sections: Node,
	lossSections: Node,
	lose_t5: Label,
	Magic: PodiumCom,
}) {
	/**
	 * The visible rows of rewards in the whole panel. Some modes have them outside of the views for a win and a loss.
	 */
	get #rewardRows() {
		return (this.node.parent ?? this.node)
			.getComponentsInChildren(ItemRowCom)
			.filter((row) => row.node.activeInHierarchy);
	}

	show(finish: CombatFinishData, wins: boolean, owner: ScriptOwner) {
		this.win_node.active = wins;
		this.lose_node.active = !wins;
		const title = wins ? this.sections.children[0].getComponentsInChildren(Label)[0] : this.lose_t5;
		title.string = LangManager.getLang(modeNames[finish.type] ?? "");
		for (const heading of wins ? [this.win_tx, this.win_tx1] : [this.rose_tx, this.rose_tx1])
			heading.play("enter", false, wins ? "idle" : "");
		const heroes = bestHeroes(finish);
		// Without a fight, there are no heroes to show, so show the player's own figure.
		this.Magic.show(finish.result.length === 0 && finish.self.body ? [finish.self] : heroes, wins, owner);
		for (const best of this.node.getComponentsInChildren(BestHeroCom)) best.show(heroes);
		if (wins) MySoundManager.playUISound("get");
	}

	showRewards(items: ItemData[], isDoubled: boolean) {
		for (const row of this.#rewardRows) {
			const block = row.node.parent as Node;
			row.show(items);
			block.get("double").active = isDoubled && items.length > 0;
			block.get("none").active = items.length === 0;
		}
	}

	/**
	 * Shows the sections one after another, each with its rewards. Returns when the last section is visible and the
	 * heroes have landed.
	 */
	async enter(script: Script) {
		const { children } = this.win_node.active ? this.sections : this.lossSections;
		const sections = children.filter((node) => node.active && !node.getComponent(CountdownCom));
		for (const [at, section] of sections.entries()) fadeIn(script, section, FADE, at * FADE);
		for (const row of this.#rewardRows) {
			const start = (sections.findIndex((section) => row.node.isBelow(section)) + 1) * FADE;
			for (const [at, cell] of row.cells.entries()) fadeIn(script, cell, CELL_FADE, start + at * CELL_STEP);
		}
		const heroes = this.Magic.node.activeInHierarchy ? this.Magic.landsIn : 0;
		await script.wait(Math.max((sections.length - 0.5) * FADE, heroes));
	}
}
