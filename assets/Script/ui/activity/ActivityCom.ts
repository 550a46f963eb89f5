import { Node, View } from "#engine";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { CountdownCom } from "../kit/CountdownCom";

/** Each group has its own strip of tabs; they share the pages' holder. */
export class ActivityCom extends View({
	scrollView: TabStripCom,
	kaifuScrollView: TabStripCom,
	toggleContainer: Node,
	kaifuToggleContainer: Node,
	togglePre: Node,
	kaifuTogglePre: Node,
	contentNode: Node,
	clock: Node,
	timeLabel: CountdownCom,
}) {
	/** Shows the group's strip alone, still without tabs, and gives it. */
	turnTo(isOpening: boolean) {
		this.scrollView.node.active = !isOpening;
		this.kaifuScrollView.node.active = isOpening;
		this.clock.active = false;
		for (const tab of [...this.toggleContainer.children, ...this.kaifuToggleContainer.children]) tab.active = false;
		return isOpening ? this.kaifuScrollView : this.scrollView;
	}
}
