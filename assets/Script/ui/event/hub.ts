import type { Component, Node, Watchable } from "#engine";
import { ActivityGroup, SERVER_DEFINED } from "../../configs/ActivityType";
import type { PendingRequest } from "../../core/RequestTracker";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { MessageName } from "../../net/wire/protocol";
import type { Tab, TabStripCom } from "../comPrefab/TabStripCom";
import type { Panel } from "../component/Panel";
import type { CountdownCom, CountdownLook } from "../kit/CountdownCom";
import { type EventEntry, YunyingData } from "../mainpanel/YunyingData";
import { type Answer, PageData } from "./PageData";

/** A page is a function of its answer. `entry` has the id that its requests name, and its times. */
export interface EventPage<Name extends MessageName> {
	show(answer: Answer<Name>, entry: EventEntry): void;
}

/** A row of a hub's table. It shows while the server lists its panel; the entry gives its dot, and a missing label. */
export interface HubTab extends Omit<Tab, "id" | "request"> {
	panel: number;
	/** Unless given, the group's entry of that panel. */
	entry?: EventEntry;
	/** Which of the entry's numbers its requests name; `param` unless given. */
	named?: "id";
	/** Unless given, the entry's detail is asked for. */
	request?(entry: EventEntry): void;
	/** Without one the page fills itself, and nothing is asked unless `request` says so. */
	answer?: MessageName;
	fill?(page: Node, entry: EventEntry): void;
	/** It shows also without an entry. */
	always?: boolean;
}

/** The part of a row that ties a message to the component on the page's root. */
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
	/** A function, where dots or labels follow further stores. */
	tabs: readonly HubTab[] | (() => readonly HubTab[]);
	changed?: readonly Watchable[];
	onChosen?(panel: number): void;
}

const isOver = (group: number, { panelID, ends }: EventEntry) =>
	!ends && (group === ActivityGroup.opening || SERVER_DEFINED.includes(panelID));

/** Should several name that panel, the last one counts. */
export const entryOf = (group: number, panel: number) =>
	YunyingData.groups.get(group)?.findLast((entry) => entry.panelID === panel && !isOver(group, entry));

export const firstOf = (group: number) => YunyingData.groups.get(group)?.at(0);

/** What the requests of that page name. */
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
		label: LangManager.getLang(row.label ?? listed?.name ?? "") || undefined,
		hidden: row.hidden || !(listed || row.always),
		dot: row.dot ?? (listed && listed.red > 0),
		ready: row.ready ?? (!answer || !!PageData.of(answer, answerOf)),
		request: () => (row.request ? row.request(entry) : answer && Msg.CG_ABS_ACT_DETAIL_QUERY(entry.id)),
		onRequest: (request: PendingRequest) => answer && PageData.querySent(answer, answerOf, request),
	};
}

/**
 * For a hub's `onShow`. It starts on the panel's `shownTab` and keeps that.
 * A tab that the server has not listed yet is turned to as soon as it is, unless the player has chosen another.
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
