import { Node, View } from "#engine";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { CountdownCom } from "../kit/CountdownCom";

/**
 * The tabs of the permanent activities and those of a new player's first days. Each group has its own tab strip. All
 * pages are shown in `contentNode`.
 */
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
	/**
	 * Shows one of the two tab strips and returns it: with `isOpening`, the strip for a new player's first days. Hides
	 * all tabs, until the caller shows those that are needed.
	 */
	turnTo(isOpening: boolean) {
		this.scrollView.node.active = !isOpening;
		this.kaifuScrollView.node.active = isOpening;
		this.clock.active = false;
		for (const tab of [...this.toggleContainer.children, ...this.kaifuToggleContainer.children]) tab.active = false;
		return isOpening ? this.kaifuScrollView : this.scrollView;
	}
}
