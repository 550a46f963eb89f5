import { Container, Sprite as PixiSprite } from "pixi.js";
import { Assets, assign, Node, Sprite } from "#engine";
import { pictures, type Scene, spot, times } from "./Scene";

const CELLS = 300;
const LEAVES = 4;

/** 1,500 nodes: 300 cells with four pictures each. In `moving` of the cells, one picture moves. */
export function nodes(moving: number): Scene {
	const mover = (leaves: { x: number; y: number }[][]) => (frame: number) => {
		for (let i = 0; i < moving; i++) {
			leaves[i][0].x = (frame + i) % 40;
			leaves[i][0].y = (frame + i) % 30;
		}
	};
	return {
		ours: (root) =>
			mover(
				times(CELLS, (i) => {
					const cell = assign(root.addChild(new Node()), spot(i));
					return times(LEAVES, (k) => cell.addChild(new Node()).addComponent(Sprite, { path: pictures[k] }).node);
				}),
			),
		plain: (root) =>
			mover(
				times(CELLS, (i) => {
					const cell = root.addChild(new Container(spot(i)));
					return times(LEAVES, (k) => cell.addChild(new PixiSprite(Assets.picture(pictures[k]).texture)));
				}),
			),
	};
}
