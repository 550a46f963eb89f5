import { Keys, part } from "#engine";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";

const { text, number } = Keys;

/** Drawn words, which exist in Chinese only: other languages get `_string` as a label. `picture` lies below `image/cn/`. */
export const Lettering = part(
	{ _string: text, picture: text, fontSize: number, color: text },
	({ _string = "", picture = "", fontSize = 64, color = "hi" }) => ({
		column: 0,
		align: "middle",
		show: Global.GLOBAL_LANG === LangManager.CN ? "picture" : "label",
		nodes: [
			{ name: "picture", icon: `image/cn/${picture}` },
			{ _string, name: "label", style: "title", fontSize, color },
		],
	}),
);
