import type { Component, Node, Watchable } from "#engine";
import { ActivityGroup, SERVER_DEFINED } from "../../configs/ActivityType";
import { PanelDefine } from "../../configs/PanelDefine";
import type { PendingRequest } from "../../core/RequestTracker";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { MessageName } from "../../net/wire/protocol";
import type { Tab, TabStripCom } from "../comPrefab/TabStripCom";
import type { Panel } from "../component/Panel";
import type { CountdownCom, CountdownLook } from "../kit/CountdownCom";
import { type EventEntry, YunyingData } from "../mainpanel/YunyingData";
import { type Answer, PageData } from "./PageData";

/** A component that shows an event page. `entry` has the event's times, and the id for its requests. */
export interface EventPage<Name extends MessageName> {
	show(answer: Answer<Name>, entry: EventEntry): void;
}

/**
 * A tab of an event screen. By default, it is visible while the server lists its panel, and the server's entry provides
 * its label and red dot. If the entry has no name, the label comes from `getPanelName`, or else from the prefab.
 */
export interface HubTab extends Omit<Tab, "id" | "request"> {
	panel: number;
	/** The server's entry for the event. By default, the entry that the group lists for `panel`. */
	entry?: EventEntry;
	/** Set it if the requests need the entry's `id` instead of its `param`. */
	named?: "id";
	/** Loads the page's data. By default, a tab with an `answer` requests the entry's details. */
	request?(entry: EventEntry): void;
	/** The message that brings the page's data to `PageData`. Undefined for pages that don't use that store. */
	answer?: MessageName;
	fill?(page: Node, entry: EventEntry): void;
	/** Whether the tab is also visible if the server doesn't list it. */
	always?: boolean;
}

/** Returns the fields of a `HubTab` that connect a message with the component on the page's root. */
export const fedBy = <Name extends MessageName>(
	answer: Name,
	view: new () => Component & EventPage<NoInfer<Name>>,
) => ({
	answer,
	fill(page: Node, entry: EventEntry) {
		const values = PageData.of(answer, entry.panelID);
		if (values) page.getOrAddComponent(view).show(values, entry);
	},
});

interface Hub {
	group: number;
	/** Use a function if labels or dots depend on further stores. */
	tabs: readonly HubTab[] | (() => readonly HubTab[]);
	changed?: readonly Watchable[];
	onChosen?(panel: number): void;
}

const isOver = (group: number, { panelID, ends }: EventEntry) =>
	!ends && (group === ActivityGroup.opening || SERVER_DEFINED.includes(panelID));

/**
 * Returns the server's entry for the panel, or the last one if there are several. For some events, an entry without an
 * end means that the event is over. Such an entry is ignored.
 */
export const entryOf = (group: number, panel: number) =>
	YunyingData.groups.get(group)?.findLast((entry) => entry.panelID === panel && !isOver(group, entry));

export const firstOf = (group: number) => YunyingData.groups.get(group)?.at(0);

/** Returns the event's id for the requests of the page `panel`, or 0 if the server lists no such event. */
export const actIdOf = (group: number, panel: number) => entryOf(group, panel)?.param ?? 0;

/** Counts down to the event's end, if it has one. */
export function showEnd(clock: CountdownCom, entry?: EventEntry, look?: CountdownLook) {
	if (entry?.ends) clock.show(entry.ends, look);
	else clock.stop(entry && "长期有效");
}

function tabOf(group: number, row: HubTab) {
	const { panel, answer, named = "param" } = row;
	const listed = row.entry ?? entryOf(group, panel);
	const entry = { ...(listed ?? { panelID: panel }), id: listed?.[named] } as EventEntry;
	const answerOf = entry.panelID;
	return {
		...row,
		entry,
		id: panel,
		label: LangManager.getLang(row.label ?? (listed?.name || PanelDefine.getPanelName(panel))) || undefined,
		hidden: row.hidden || !(listed || row.always),
		dot: row.dot ?? (listed && listed.red > 0),
		ready: row.ready ?? (!answer || !!PageData.of(answer, answerOf)),
		request: () => (row.request ? row.request(entry) : answer && Msg.CG_ABS_ACT_DETAIL_QUERY(entry.id)),
		onRequest: (request: PendingRequest) => answer && PageData.querySent(answer, answerOf, request),
	};
}

/**
 * Call it in the `onShow` of an event screen. It opens the tab `shownTab` of the panel, and keeps that field up to
 * date. A tab that the server hasn't listed yet opens as soon as it is listed, unless the player has chosen another
 * one.
 */
export function openHub(panel: Panel, strip: TabStripCom, { group, tabs, changed = [], onChosen }: Hub) {
	const { shownTab } = panel;
	let awaited: number | undefined;
	strip.open(panel, {
		tabs: () => (typeof tabs === "function" ? tabs() : tabs).map((row) => tabOf(group, row)),
		changed: [YunyingData.changed, PageData.changed, ...changed],
		first: panel.shownTab,
		onChosen({ id }) {
			awaited = undefined;
			panel.shownTab = id;
			onChosen?.(id);
		},
		draw: ({ fill, entry }, page) => page && fill?.(page, entry),
	});
	if (strip.chosen !== shownTab) awaited = shownTab;
	panel.watch(YunyingData.changed, () => awaited && entryOf(group, awaited) && strip.choose(awaited));
}
