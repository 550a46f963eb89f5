import { Label, View, type Watchable } from "#engine";
import { MySoundManager } from "../../manager/MySoundManager";
import { TimeText } from "../../utils/TimeText";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { CountdownCom } from "../kit/CountdownCom";
import { YunyingData } from "../mainpanel/YunyingData";
import { firstOf, type HubTab, openHub, showEnd } from "./hub";

/** An event's screen, on `WeekEventPre`. Unless a link names a tab it opens on the first, and it counts down to its end. */
export abstract class WeekEventScreen extends Panel {
	override view = View({ title: Label, toggleContainer: TabStripCom, timeLabel: CountdownCom });
	override hides: Fixture[] = ["head", "bar", "money"];
	abstract shownGroup: number;
	/** What its tabs follow besides the group and the pages. */
	protected stores: Watchable[] = [];
	protected abstract tabs(): readonly HubTab[];

	override onShow() {
		super.onShow();
		const { shownGroup: group, com } = this;
		const onChosen = () => MySoundManager.playUISound("page");
		openHub(this, com.toggleContainer, { group, tabs: () => this.tabs(), changed: this.stores, onChosen });
		this.watch(YunyingData.changed, () => showEnd(com.timeLabel, firstOf(group), { format: TimeText.toDateTwo }));
	}

	override onLeave() {
		this.shownTab = undefined;
	}
}
