import { store } from "../../core/Store";
import type { YunYingFuncNet, YunYingIconNet } from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";

export interface EventEntry extends YunYingFuncNet {
	/** None for an event without an end. */
	ends?: Countdown;
}

/** By the seconds left: not every server names the moment, and the device's clock may differ from its own. */
const timed = (entry: YunYingFuncNet): EventEntry => ({
	...entry,
	ends: entry.leftTime > 0 ? Countdown.in(entry.leftTime) : undefined,
});

/** The operation icons that the server offers now. */
export const YunyingData = store(() => ({
	hongDianYunYingList: [] as YunYingIconNet[],
	/** The panels of the last list that held any: an empty one leaves the icons as they are. */
	shownPanels: new Set<number>(),
	/** The screen that opens after the first show of the town; 0 is none. */
	abspanelID: 0,
	/** The activity hub reports here: it has been opened, and one of its server-defined tabs has a dot. */
	isOpenedChangZhu: false,
	hasActivityTabDot: false,

	/** The entries of each group that has been asked for, by the group's panel id. */
	groups: new Map<number, EventEntry[]>(),

	fillGroup(group: number, entries: YunYingFuncNet[]) {
		this.groups.set(group, entries.map(timed));
		this.changed.emit();
	},

	/** An update may number its entry otherwise than the list, so the panel tells which it is, unless several share it. */
	updateEntry(named: number, entry: YunYingFuncNet) {
		const group = this.groups.has(named) ? named : this.groupWith(named);
		const entries = this.groups.get(group);
		// One entry must not pass for the list that is on its way.
		if (!entries) return;
		const ofPanel = entries.filter(({ panelID }) => panelID === entry.panelID);
		const known = ofPanel.length > 1 ? ofPanel.find(({ id }) => id === entry.id) : ofPanel[0];
		const { id, param } = known ?? entry;
		const changed = timed({ ...entry, id, param });
		this.groups.set(group, known ? entries.map((one) => (one === known ? changed : one)) : [...entries, changed]);
		this.changed.emit();
	},

	/** An update may also name an entry's panel in place of its group. */
	groupWith(panel: number) {
		const groups = [...this.groups.keys()];
		return groups.find((group) => this.groups.get(group)?.some(({ panelID }) => panelID === panel)) ?? panel;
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
