import type { Container } from "pixi.js";
import type { Node } from "#engine";

/** Called before each frame with its number. */
export type Move = (frame: number) => void;

/** The same picture twice: by our engine, and by plain PixiJS as its users would write it. */
export interface Scene {
	ours(root: Node): Move;
	plain(root: Container): Move;
}

export const times = <Item>(count: number, make: (i: number) => Item) =>
	Array.from({ length: count }, (_, i) => make(i));
export const spot = (i: number) => ({ x: ((i * 97) % 1200) - 600, y: ((i * 53) % 640) - 320 });
export const pictures = ["dot", "help", "disc", "medal", "close", "plus"].map((name) => `image/kit/${name}`);
