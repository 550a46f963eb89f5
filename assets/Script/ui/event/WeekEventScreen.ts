import { View } from "#engine";
import { MySoundManager } from "../../manager/MySoundManager";
import { Countdown } from "../../utils/Countdown";
import { TimeText } from "../../utils/TimeText";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/Sight";
import { CountdownCom } from "../kit/CountdownCom";
import { YunyingData } from "../mainpanel/YunyingData";
import { type HubTab, openHub } from "./hub";

/** An event's screen, on `WeekEventPre`: it opens on its first tab, and counts down to the event's end. */
export abstract class WeekEventScreen extends Panel {
	override view = View({ toggleContainer: TabStripCom, timeLabel: CountdownCom });
	override hides: Fixture[] = ["head", "bar", "money"];
	shownGroup?: number;
	protected abstract readonly eventGroup: number;
	protected abstract tabs(): readonly HubTab[];

	override onShow() {
		super.onShow();
		const { eventGroup: group, com } = this;
		this.shownTab = undefined;
		const onChosen = () => MySoundManager.playUISound("page");
		openHub(this, com.toggleContainer, { group, tabs: () => this.tabs(), onChosen });
		this.watch(YunyingData.changed, () => {
			const end = YunyingData.groups.get(group)?.at(0)?.endTime ?? 0;
			com.timeLabel.show(Countdown.until(end), { format: TimeText.toDateTwo });
		});
	}
}
