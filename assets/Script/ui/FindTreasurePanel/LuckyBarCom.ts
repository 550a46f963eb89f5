import { assign, clone, Label, Node, ProgressBar, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { GameEvent, GameEventManager } from "../../manager/GameEventManager";
import type { LuckData } from "../../net/NetData";
import { Grid, GridType } from "../grid/Grid";
import { GridLogic } from "../grid/GridLogic";

export const MAX_LUCK = 1000;
const [UNREACHED, CLAIMABLE] = [0, 1];
const CELL_SCALE = 0.5;

/** The bar of the lucky value, which grows with each draw, and the rewards at its milestones. */
export class LuckyBarCom extends View({
	luckyProgressBar: ProgressBar,
	value: Label,
	progressPrizeNode: Node,
	statuLabelNode: Node,
	prizeItem: Node,
	statuLabel2: Node,
}) {
	readonly #markers: { marker: Node; cell: Grid; label: Label }[] = [];

	show(value: number, milestones: readonly LuckData[], claim: (id: number) => void) {
		const { width } = this.luckyProgressBar.node;
		this.value.string = `${value}/${MAX_LUCK}`;
		this.luckyProgressBar.progress = value / MAX_LUCK;
		for (const [at, { id, item, status }] of milestones.entries()) {
			const { marker, cell, label } = this.#markers[at] ?? this.#addMarker();
			marker.x = label.node.x = (id / MAX_LUCK - 0.5) * width;
			marker.scale = status === CLAIMABLE ? 1 : 0.88;
			marker.get("shine").active = status === CLAIMABLE;
			cell.setData(item).isShowHongDian = status === CLAIMABLE;
			cell.setGreyThroughout(status !== CLAIMABLE && status !== UNREACHED);
			label.string = id;
			onClick(marker.get("button"), () => {
				if (status === CLAIMABLE) claim(id);
				else GameEventManager.dispatchEvent(GameEvent.OPEN_TIP, GridLogic.create(item));
			});
		}
		for (const [at, { marker, label }] of this.#markers.entries())
			marker.active = label.node.active = at < milestones.length;
	}

	#addMarker() {
		const copy = (template: Node, parent: Node) => parent.addChild(assign(clone(template), { active: true }));
		const marker = copy(this.prizeItem, this.progressPrizeNode);
		const cell = marker.get("button").addChild(assign(new Grid().setType(GridType.GRID_TYPE0), { scale: CELL_SCALE }));
		const made = { marker, cell, label: copy(this.statuLabel2, this.statuLabelNode).getOrAddComponent(Label) };
		this.#markers.push(made);
		return made;
	}
}
