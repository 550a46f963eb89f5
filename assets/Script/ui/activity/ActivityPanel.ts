import { Label } from "#engine";
import { ActivityGroup, SERVER_DEFINED } from "../../configs/ActivityType";
import { System } from "../../configs/SystemDefine";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import { TimeText } from "../../utils/TimeText";
import type { TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import type { Resource } from "../component/PanelLogic";
import type { Fixture } from "../component/ScreenStack";
import { entryOf, openHub, showEnd } from "../event/hub";
import { WeakGuideManage } from "../guide/WeakGuideManage";
import { DotData } from "../mainpanel/DotData";
import { type EventEntry, YunyingData } from "../mainpanel/YunyingData";
import { toast } from "../Tips/toast";
import { ActivityCom } from "./ActivityCom";
import { ActivityData } from "./ActivityData";
import { ActivityWangKaPreCom } from "./ActivityWangKaPreCom";
import { type ActivityTab, activityTabs } from "./activityTabs";

const GROUP_OF_KIND: Record<number, number | undefined> = { 1: ActivityGroup.permanent, 3: ActivityGroup.opening };
const SECOND = 1000;

const sayClosed = () => toast("功能暂未开放");

/** Shows the permanent activities, or those of a new player's first days. */
export class ActivityPanel extends Panel {
	override preUrl = "Prefab/ActivityPanel/ActivityPre";
	override view = ActivityCom;
	override hides: Fixture[] = ["head", "bar", "money"];
	override preloadAnyList: Resource[] = [
		{ url: "Prefab/ActivityPanel/changzhuactivity/ActivityFirstRechargePre", type: "prefab" },
		{ url: "Prefab/ActivityPanel/kaifuactivity/ActivityQiTianPre", type: "prefab" },
	];
	shownGroup: number = ActivityGroup.permanent;
	/**
	 * The panel id of the tab to open once the server's list has arrived. 0 means that `firstListed` chooses the tab.
	 */
	openPanelId = 0;

	openByType(kind: number) {
		this.#openGroup(GROUP_OF_KIND[kind], 0);
	}

	openByPanelId(id: number) {
		const group = Object.values(ActivityGroup).find((one) => activityTabs[one].some(({ panel }) => panel === id));
		this.#openGroup(group, id);
	}

	playWangKaAnim() {
		this.com.contentNode.getComponentsInChildren(ActivityWangKaPreCom).at(0)?.playAnim();
	}

	override onShow() {
		super.onShow();
		const group = this.shownGroup;
		const strip = this.com.turnTo(group === ActivityGroup.opening);
		if (group === ActivityGroup.permanent) YunyingData.isOpenedChangZhu = true;
		// Delete the old list, because it may lack the requested tab. The tabs appear when the new list has arrived.
		YunyingData.groups.delete(group);
		Msg.CG_YUNYING_GROUP_LIST(group);
		// A countdown that ends while the panel is closed would close it at its next opening.
		this.own(() => this.com.timeLabel.stop());
		let isListed = false;
		this.watch(YunyingData.changed, () => {
			const entries = YunyingData.groups.get(group) ?? [];
			if (entries.length === 0) return;
			if (group === ActivityGroup.opening) {
				if (entries.every(({ ends }) => !ends)) return this.close();
				this.#showTime(entries[0]);
			}
			if (!isListed) this.#showTabs(strip);
			isListed = true;
		});
	}

	override onLeave() {
		if (!YunyingData.groups.has(this.shownGroup)) return;
		const dotted = this.#tabs().filter(({ dot }) => dot);
		if (this.shownGroup === ActivityGroup.opening) return DotData.setKaiFuHongDian(dotted.length > 0);
		YunyingData.hasActivityTabDot = dotted.some(({ isNews }) => isNews);
		DotData.setHuoDongHongDian(dotted.length > 0);
	}

	override onClose() {
		if (this.shownGroup === ActivityGroup.opening) WeakGuideManage.init();
		if (RoleSystemDefiine.isOpen(System.bounties, false)) Msg.CG_BARTASK_QUERY();
	}

	#openGroup(group: number | undefined, panel: number) {
		if (!group || !YunyingData.has(group)) return sayClosed();
		this.shownGroup = group;
		this.openPanelId = panel;
		this.open();
	}

	#showTabs(strip: TabStripCom) {
		const group = this.shownGroup;
		if (this.openPanelId && !entryOf(group, this.openPanelId)) sayClosed();
		this.shownTab = this.openPanelId || firstListed(group);
		this.openPanelId = 0;
		let hasPage = false;
		this.every(SECOND, () => {
			for (const { panel, note } of this.#tabs()) {
				const label = strip.buttonOf(panel)?.get("note", Label);
				if (label && note) label.string = note;
			}
		});
		openHub(this, strip, {
			group,
			tabs: () => this.#tabs(),
			onChosen(panel) {
				if (hasPage) MySoundManager.playUISound("page");
				hasPage = true;
				ActivityData.toggleCheckList.add(placeOf(group, panel));
				ActivityData.tier = 1;
			},
		});
	}

	#showTime(first: EventEntry) {
		showEnd(this.com.timeLabel, first, { text: "剩余：{1}", format: TimeText.toDateTwo, onEnd: () => this.close() });
		this.com.clock.active = !!first.ends;
	}

	#tabs() {
		return activityTabs[this.shownGroup].map((tab) => withButton(this.shownGroup, tab));
	}
}

/** Returns the panel id of the tab to open if none was requested: the first one that isn't in `SERVER_DEFINED`. */
const firstListed = (group: number) =>
	YunyingData.groups
		.get(group)
		?.map(({ panelID }) => panelID)
		.filter((panel) => !SERVER_DEFINED.includes(panel) && entryOf(group, panel))
		.find((panel) => activityTabs[group].some((tab) => tab.panel === panel));

const placeOf = (group: number, panel: number) =>
	YunyingData.groups.get(group)?.findIndex(({ panelID }) => panelID === panel) ?? -1;

function withButton(group: number, tab: ActivityTab): ActivityTab {
	const entry = entryOf(group, tab.panel);
	if (!entry) return tab;
	const isUnseen = !!tab.isNews && !ActivityData.toggleCheckList.has(placeOf(group, tab.panel));
	const left = tab.isTimed && entry.ends && TimeText.toDateTwo(Math.max(0, entry.ends.left));
	const note = left && LangManager.getLangArg("剩余:{1}", [left]);
	return { ...tab, note, dot: entry.red > 0 || isUnseen };
}
