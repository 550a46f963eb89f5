import { View } from "#engine";
import { HelpManeger } from "../../manager/HelpManeger";
import { Msg } from "../../net/Msg";
import { Countdown } from "../../utils/Countdown";
import { TimeText } from "../../utils/TimeText";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/Sight";
import { CountdownCom } from "../kit/CountdownCom";
import { BannerData } from "../mainpanel/BannerData";
import { YunyingData } from "../mainpanel/YunyingData";
import { HeroActivityData, HeroPage } from "./HeroActivityData";

/** In the order of the prefab's tabs. */
const pages = [
	["elite", "Prefab/HeroActivity/ElitePagePre"],
	["log", "Prefab/HeroActivity/HeroLogPagePre"],
	["gifts", "Prefab/HeroActivity/HeroGiftPagePre"],
	["link", "Prefab/HeroActivity/HeroLinkPagePre"],
] as const;

const tabs = () =>
	pages.map(([name, page]) => {
		const entry = HeroActivityData.entries.find(({ panelID }) => panelID === HeroPage[name]);
		return {
			id: HeroPage[name] as number,
			page,
			dot: !!entry?.red,
			ready: !!HeroActivityData[name],
			ask: () => entry && Msg.CG_ABS_ACT_DETAIL_QUERY(entry.id),
		};
	});

/** The week's hero event. */
export class HeroActivityPanel extends Panel {
	override preUrl = "Prefab/HeroActivity/HeroActivityPre";
	override view = View({ toggleContent: TabStripCom, time: CountdownCom });
	override hides: Fixture[] = ["head", "bar", "money"];
	shownGroup?: number;

	override onShow() {
		super.onShow();
		this.com.toggleContent.open(this, {
			tabs,
			changed: [HeroActivityData.changed, YunyingData.changed],
			first: this.shownTab,
			onChosen: ({ id }) => (this.shownTab = id),
		});
		// A goal's "go" leads to a screen over this one, and the goal moves there.
		this.whenUncovered(() => this.com.toggleContent.askAgain());
		this.watch(YunyingData.changed, () => {
			const { entries } = HeroActivityData;
			this.com.time.show(Countdown.until(entries.at(0)?.endTime ?? 0), { format: TimeText.toDateTwo });
			BannerData.hasHeroHubDot = entries.some(({ red }) => red > 0);
			BannerData.changed.emit();
		});
	}

	onHelp() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_53);
	}
}
