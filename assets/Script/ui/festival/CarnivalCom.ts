/*
 * Draws the carnival page from one server answer and opens its windows. `show` redraws the
 * counters, the red dots and the box bar, and collects the toys that have something to claim;
 * `update` then makes just those toys pulse. Nothing is claimed here, since the clicks only open
 * other windows.
 */
import { assign, Label, Node, Timer, View } from "#engine";
import { PanelManager } from "../../manager/PanelManager";
import type { NdTaskNet } from "../../net/NetData";
import { BoxBarCom } from "../event/BoxBarCom";
import type { Answer } from "../event/PageData";
import { canClaim, goalOf } from "../kit/GoalRules";

/**
 * The carnival event. The drum opens the daily tasks, and the firecrackers open the weekly ones. Each claimed task
 * gives a point, and the points unlock the boxes.
 */
export class CarnivalCom extends View({ drum: Node, firecrackers: Node, boxes: BoxBarCom }) {
	#beating: Node[] = [];

	show([daily, lasting, boxes, earned]: Answer<"GC_ABS_ND_TASK_QUERY">) {
		this.#beating = [];
		this.#drawToy(this.drum, daily);
		this.#drawToy(this.firecrackers, lasting);
		const stops = boxes.map(({ id, state, needCnt, item }) => {
			const open = () => PanelManager.show("GuoqingGetGiftPre", { boxId: id });
			return { ...goalOf(state, earned, needCnt), need: needCnt, items: item, claim: open, preview: open };
		});
		this.boxes.show(earned, stops);
	}

	override update() {
		// The cube keeps the toy near its normal size for longer, so the beat is a short swell to
		// at most 1.07, about every 0.6 seconds (190 × π ms).
		const beat = Math.abs(Math.sin(Timer.currentTime / 190)) ** 3;
		for (const toy of this.#beating) toy.scale = 1 + 0.07 * beat;
	}

	onDrum() {
		PanelManager.show("GuoqingTaskPrePanel");
	}

	onFirecrackers() {
		PanelManager.show("GuoqingTaskPerPrePanel");
	}

	#drawToy(node: Node, tasks: readonly NdTaskNet[]) {
		const goals = tasks.map(({ state, nowCnt, needCnt }) => goalOf(state, nowCnt, needCnt));
		const isReady = goals.some(canClaim);
		// Back to normal size, because `update` no longer touches a toy that has left `#beating`.
		const toy = assign(node.get("toy"), { scale: 1 });
		if (isReady) this.#beating.push(toy);
		node.get("hongdian").active = isReady;
		node.get("done", Label).string = `${goals.filter(({ isClaimed }) => isClaimed).length}/${goals.length}`;
	}
}
