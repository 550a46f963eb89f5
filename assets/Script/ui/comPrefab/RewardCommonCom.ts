import { clamp, clone, Label, Node, ScrollView, View } from "#engine";
import { NodeEffectComp } from "../../core/comps/NodeEffectComp";
import { LangManager } from "../../manager/LangManager";
import { CELL_SIZE } from "../grid/Cell";
import { Grid } from "../grid/Grid";
import { isHero } from "../grid/GridLogic";
import { HeroGrid } from "../grid/HeroGrid";
import { PER_ROW, placeOf, type Reward } from "./RewardRules";
import { TopupAniCom } from "./TopupAniCom";

const SHORT_NAME = 4;
/** Below the middle of the last cell. */
const FOOT = 90;
/** The band's least and greatest height; at the greatest a third row looks in. */
const [LOWEST, HIGHEST] = [270, 420];

export class RewardCommonCom extends View({
	bg: Node,
	band: Node,
	scroll: ScrollView,
	content: Node,
	variants: [Node],
	double: Node,
	txtDesc: Label,
	name: Node,
	TopupAniPanel: TopupAniCom,
}) {
	refreshGrids(rewards: readonly Reward[], variant: number, gridType: number) {
		this.clearGrids();
		const places = rewards.map((_, i) => placeOf(i, rewards.length, variant));
		for (const [i, reward] of rewards.entries()) {
			const cell = isHero(reward)
				? HeroGrid.pool.getNew().setData(reward)
				: Grid.pool.getNew().setData(reward).setType(gridType);
			cell.position = places[i];
			this.content.addChild(cell);
			this.#addName(reward.name, cell);
		}
		const [first, lastOfRow] = [places[0], places[Math.min(PER_ROW, places.length) - 1]];
		this.content.height = FOOT - places[places.length - 1].y;
		this.band.height = clamp(this.content.height + 10, LOWEST, HIGHEST);
		// One or two cells stand a few pixels right of their area's middle.
		this.scroll.node.setBox({ x: (this.scroll.node.width - first.x - lastOfRow.x) / 2 });
		this.scroll.scrollToTop();
	}

	clearGrids() {
		NodeEffectComp.closeEffect(this.content);
		for (const child of [...this.content.children]) {
			child.removeFromParent();
			if (child instanceof Grid) Grid.pool.put(child);
			else if (child instanceof HeroGrid) HeroGrid.pool.put(child);
			else child.destroy();
		}
	}

	#addName(name: string, cell: Node) {
		const node = Object.assign(clone(this.name), { active: true, box: undefined });
		Object.assign(node.getOrAddComponent(Label), {
			maxWidth: this.name.width,
			fontSize: name.length > SHORT_NAME ? 18 : 22,
			string: LangManager.getLang(name),
		});
		node.setPosition(cell.x, cell.y - CELL_SIZE / 2 - 15);
		this.content.addChild(node);
	}
}
