import { store } from "../../core/Store";
import type { YunYingFuncNet, YunYingIconNet } from "../../net/NetData";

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
	groups: new Map<number, YunYingFuncNet[]>(),

	fillGroup(group: number, entries: YunYingFuncNet[]) {
		this.groups.set(group, entries);
		this.changed.emit();
	},

	updateEntry(group: number, entry: YunYingFuncNet) {
		const entries = this.groups.get(group)?.map((known) => (known.id === entry.id ? entry : known));
		// One entry must not pass for the list that is on its way.
		if (entries) this.fillGroup(group, entries.includes(entry) ? entries : [...entries, entry]);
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
