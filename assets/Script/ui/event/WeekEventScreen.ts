import { Label, View, type Watchable } from "#engine";
import { MySoundManager } from "../../manager/MySoundManager";
import { TimeText } from "../../utils/TimeText";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { CountdownCom } from "../kit/CountdownCom";
import { YunyingData } from "../mainpanel/YunyingData";
import { firstOf, type HubTab, openHub, showEnd } from "./hub";

/** Base class for event screens that have tabs and a countdown to the event's end. Their prefabs use `WeekEventPre`. */
export abstract class WeekEventScreen extends Panel {
	override view = View({ title: Label, toggleContainer: TabStripCom, timeLabel: CountdownCom });
	override hides: Fixture[] = ["head", "bar", "money"];
	abstract shownGroup: number;
	/** Further signals that redraw the tabs, such as a store's `changed`. */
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
