import { Keys, part } from "#engine";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { square } from "./marks";

const { text, number, one } = Keys;

/**
 * Words as a picture, which exists only in Chinese: other languages show `_string` as a label. `picture` is a path
 * below `image/cn/`. `moving` is a skeleton that replaces the picture, and the screen's code must play it.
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

/**
 * The page of an event. `picture` is the name of both the poster and the title's picture, which is in front of the
 * page's own nodes.
 */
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
