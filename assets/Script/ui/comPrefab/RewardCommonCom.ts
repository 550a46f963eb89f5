import { assign, clamp, clone, Label, Node, type Point, ScrollView, View } from "#engine";
import { NodeEffectComp } from "../../core/comps/NodeEffectComp";
import type { Script } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import { CELL_SIZE, Cell } from "../grid/Cell";
import { Grid } from "../grid/Grid";
import { isHero } from "../grid/GridLogic";
import { HeroGrid } from "../grid/HeroGrid";
import { HeroArrivalCom } from "./HeroArrivalCom";
import { hasLineAbove, type Newcomer, PER_ROW, perRow, placeOf, type Reward, widthOf } from "./RewardRules";
import { TopupAniCom } from "./TopupAniCom";
import { UnpackCom } from "./UnpackCom";
import type { Wrapping } from "./Unwrapping";

/**
 * In milliseconds: the longest time between the entrances of two successive nodes. Cells and their names are separate
 * nodes.
 */
const MAX_BETWEEN = 25;
const SHORT_NAME = 4;
/** In pixels: the space from the middle of the last cell to the lower end of the scrolled area. */
const FOOT = 90;
const TALLEST_BAND = 470;
/**
 * In pixels: the free space on the band above the cells (`above`, or `line` if there is a line of text) and below them.
 */
const ROOM = { above: 30, line: 56, below: 22 };
/**
 * The scale of the cells: at most `few` for fewer than four cells, and otherwise at most `most`. If the cells don't fit
 * at the scale `least`, they scroll.
 */
const ZOOM = { few: 1.4, most: 1.2, least: 0.84 };

export class RewardCommonCom extends View({
	bg: Node,
	band: Node,
	scroll: ScrollView,
	content: Node,
	variants: [Node],
	double: Node,
	txtDesc: Label,
	name: Node,
	title: Node,
	TopupAniPanel: TopupAniCom,
	unpack: UnpackCom,
	arrival: HeroArrivalCom,
}) {
	/** `spread` is the longest time from the first cell's entrance to the last one's, in milliseconds. */
	refreshGrids(rewards: readonly Reward[], variant: number, spread: number) {
		this.clearGrids();
		const places = rewards.map((_, i) => placeOf(i, rewards.length, variant));
		for (const [i, reward] of rewards.entries()) {
			const cell = isHero(reward) ? HeroGrid.pool.getNew().setData(reward) : Grid.pool.getNew().setData(reward);
			cell.position = places[i];
			this.content.addChild(cell);
			this.#addName(reward.name, cell);
		}
		const pause = Math.min(MAX_BETWEEN, spread / this.content.children.length);
		for (const entrance of this.content.getComponent(NodeEffectComp)?.entries ?? []) entrance.chirenDelay = pause;
		this.#fitBand(places, hasLineAbove(variant) ? ROOM.line : ROOM.above);
		this.scroll.scrollToTop();
	}

	set gridType(type: number) {
		for (const cell of this.content.children) if (cell instanceof Grid) cell.setType(type);
	}

	/** Shows how the wrapping opens. The cells appear after that, and the title at the end. */
	async unwrap(script: Script, wrapping: Wrapping, quality: number, hasRays: boolean) {
		const { scroll, title, TopupAniPanel, unpack } = this;
		const waiting = [title, scroll.node, TopupAniPanel.node];
		script.own(() => {
			for (const node of waiting) node.active = true;
		});
		for (const node of waiting) node.active = false;
		await unpack.open(script, wrapping, quality);
		scroll.node.active = TopupAniPanel.node.active = true;
		TopupAniPanel.play(true, hasRays);
	}

	/** Presents the hero alone. After that, the cells appear, and the hero moves into its cell. */
	async welcome(script: Script, hero: Newcomer) {
		const { scroll, content } = this;
		script.own(() => (scroll.node.active = true));
		scroll.node.active = false;
		await this.arrival.present(script, hero);
		scroll.node.active = true;
		this.node.updateLayout();
		const cell = content.children.filter((child) => child instanceof Cell)[hero.at];
		await this.arrival.settle(script, cell.toWorld({ x: 0, y: 0 }));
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

	#fitBand(places: Point[], above: number) {
		const [first, lastOfRow] = [places[0], places[Math.min(perRow(places.length), places.length) - 1]];
		const area = this.scroll.node;
		const width = widthOf(places.length);
		const height = FOOT - places[places.length - 1].y;
		const blank = -first.y - CELL_SIZE / 2;
		const room = TALLEST_BAND - above - ROOM.below;
		const zoom = clamp(room / (height - blank), ZOOM.least, places.length < PER_ROW ? ZOOM.few : ZOOM.most);
		const shown = Math.min(height, room / zoom + blank);
		this.content.height = height;
		this.band.height = above + (shown - blank) * zoom + ROOM.below;
		area.scale = zoom;
		area.setBox({
			// Centre the row, because `placeOf` puts one or two cells a few pixels too far to the right.
			x: (zoom * (width - first.x - lastOfRow.x)) / 2,
			y: ROOM.below + (shown * zoom - this.band.height) / 2,
			width,
			height: Math.ceil(shown),
		});
	}

	#addName(name: string, cell: Node) {
		const node = assign(clone(this.name), { active: true, box: undefined });
		assign(node.getOrAddComponent(Label), {
			maxWidth: this.name.width,
			fontSize: name.length > SHORT_NAME ? 18 : 22,
			string: LangManager.getLang(name),
		});
		node.setPosition(cell.x, cell.y - CELL_SIZE / 2 - 15);
		this.content.addChild(node);
	}
}
