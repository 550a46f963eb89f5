import { Keys, part } from "#engine";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { square } from "./marks";

const { text, number, one } = Keys;

/**
 * Drawn words, which exist in Chinese only: other languages get `_string` as a label. `picture` lies below `image/cn/`;
 * `moving` is a skeleton in its place, which the screen plays.
 */
export const Lettering = part(
	{ _string: text, picture: text, moving: text, fontSize: number, color: text },
	({ _string = "", picture = "", moving, fontSize = 64, color = "hi" }) => ({
		column: 0,
		align: "middle",
		show: Global.GLOBAL_LANG === LangManager.CN ? "picture" : "label",
		nodes: [
			{ name: "picture", ...(moving ? { spine: moving, loop: false, ...square(0) } : { icon: `image/cn/${picture}` }) },
			{ _string, name: "label", style: "title", fontSize, color },
		],
	}),
);

const titleSides = { left: { left: 20 }, middle: { x: 0 }, right: { right: 20 } };

/** An event's page. `picture` names both its poster and its drawn title, which lies over the page's own nodes. */
export const Poster = part(
	{ _string: text, picture: text, side: one("left", "middle", "right") },
	({ _string = "", picture = "", side = "left" }) => ({
		skin: `image/poster/${picture}`,
		nodes: [
			{ name: "sheet", inside: true },
			{
				_string,
				name: "word",
				use: "Lettering",
				picture: `words/${picture}`,
				...titleSides[side],
				width: 360,
				top: 28,
				enter: "pop",
			},
		],
	}),
);
