import { store } from "../../core/Store";
import type { YunYingFuncNet, YunYingIconNet } from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";

export interface EventEntry extends YunYingFuncNet {
	/** The time until the event ends. Undefined if the event has no end, or was over when the server sent the entry. */
	ends?: Countdown;
}

/** Adds `ends` to an entry that the server has sent. */
const timed = (entry: YunYingFuncNet): EventEntry => ({
	...entry,
	ends: entry.leftTime > 0 ? Countdown.in(entry.leftTime) : undefined,
});

/** The town's event icons, and the lists of events that the server has sent. */
export const YunyingData = store(() => ({
	hongDianYunYingList: [] as YunYingIconNet[],
	/** The panels of the icons to show. If the server sends an empty list of icons, these panels stay the same. */
	shownPanels: new Set<number>(),
	/** The panel id of the screen that opens after the town was shown for the first time; 0 is none. */
	abspanelID: 0,
	/**
	 * Both are set by `ActivityPanel`. `isOpenedChangZhu` says whether it has shown the permanent activities, and
	 * `hasActivityTabDot` whether one of its tabs with `isNews` had a dot when it closed.
	 */
	isOpenedChangZhu: false,
	hasActivityTabDot: false,

	/** The entries of each group that has been loaded, by the group's panel id. */
	groups: new Map<number, EventEntry[]>(),

	fillGroup(group: number, entries: YunYingFuncNet[]) {
		this.groups.set(group, entries.map(timed));
		this.changed.emit();
	},

	/**
	 * Replaces the entry for the same panel. If there are several, replaces the one with the same id. `panel` is the
	 * panel id of the entry's group, or of the entry itself.
	 */
	updateEntry(panel: number, entry: YunYingFuncNet) {
		const lists = [...this.groups];
		const list =
			lists.find(([group]) => group === panel) ??
			lists.find(([, entries]) => entries.some(({ panelID }) => panelID === panel));
		// Wait for the group's list: a single entry must not look like the whole group.
		if (!list) return;
		const [group, entries] = list;
		const samePanel = entries.filter(({ panelID }) => panelID === entry.panelID);
		const old = samePanel.length > 1 ? samePanel.find(({ id }) => id === entry.id) : samePanel[0];
		this.groups.set(group, old ? entries.with(entries.indexOf(old), timed(entry)) : [...entries, timed(entry)]);
		this.changed.emit();
	},

	has(panel: number) {
		return this.hongDianYunYingList.some((icon) => icon.panelID === panel);
	},

	fill(icons: YunYingIconNet[]) {
		this.hongDianYunYingList = icons;
		if (icons.length > 0) this.shownPanels = new Set(icons.map((icon) => icon.panelID));
		this.changed.emit();
	},

	update(icon: YunYingIconNet) {
		const icons = this.hongDianYunYingList.map((known) => (known.id === icon.id ? icon : known));
		this.fill(icons.includes(icon) ? icons : [...icons, icon]);
	},

	remove(id: number) {
		const first = this.hongDianYunYingList.findIndex((icon) => icon.id === id);
		this.fill(this.hongDianYunYingList.filter((_, index) => index !== first));
	},
}));
