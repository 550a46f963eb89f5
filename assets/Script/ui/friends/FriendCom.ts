import { assign, clone, Label, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { ButtonFace } from "../kit/ButtonFace";

/** The largest number of hearts that are drawn. `heartCount` shows the full numbers. */
const MAX_HEARTS = 12;

export class FriendCom extends View({
	tabs: TabStripCom,
	list: List,
	footers: Node,
	deleteBtn: Node,
	cancelBtn: Node,
	receiveBtn: ButtonFace,
	points: Node,
	hearts: Node,
	heartCount: Label,
}) {
	/** Shows a heart for each one that can be collected in a day, up to `MAX_HEARTS`. Collected ones are lit. */
	showHearts(collected: number, most: number) {
		const { hearts } = this;
		while (hearts.children.length < Math.min(most, MAX_HEARTS)) hearts.addChild(clone(hearts.children[0]));
		for (const [i, heart] of hearts.children.entries())
			assign(heart, { active: i < most, grey: i >= collected, opacity: i < collected ? 255 : 110 });
		this.heartCount.string = `${collected}/${most}`;
	}
}
