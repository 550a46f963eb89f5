import { Text, TextStyle } from "pixi.js";
import { assign, Label, Node } from "#engine";
import { type Scene, spot, times } from "./Scene";

const LABELS = 200;
const CHANGING = 50;
const textOf = (i: number, second: number) => `英雄${i} 战力${second * 37}`;

const changer = (write: (i: number, text: string) => void) => (frame: number) => {
	if (frame % 60 === 0) for (let i = 0; i < CHANGING; i++) write(i, textOf(i, frame / 60));
};

export const labels: Scene = {
	ours(root) {
		const all = times(LABELS, (i) =>
			assign(root.addChild(new Node()), spot(i)).addComponent(Label, { string: textOf(i, 0) }),
		);
		return changer((i, text) => (all[i].string = text));
	},
	plain(root) {
		const style = new TextStyle({
			fontFamily: "font_SourceHanSansCN_Medium",
			fontSize: 20,
			lineHeight: 26,
			padding: 2,
			fill: "#ffffff",
		});
		const all = times(LABELS, (i) => root.addChild(new Text({ text: textOf(i, 0), style, ...spot(i) })));
		return changer((i, text) => (all[i].text = text));
	},
};
