import type { Component, Node, Watchable } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { YunYingFuncNet } from "../../net/NetData";
import type { MessageName } from "../../net/wire/protocol";
import type { Tab, TabStripCom } from "../comPrefab/TabStripCom";
import type { Panel } from "../component/Panel";
import { YunyingData } from "../mainpanel/YunyingData";
import { type Answer, PageData, pagesStale } from "./PageData";

/** A page is a function of its answer. `entry` has the id that its requests name, and its times. */
export interface EventPage<Name extends MessageName> {
	show(answer: Answer<Name>, entry: YunYingFuncNet): void;
}

/** A row of a hub's table. It shows while the server lists its panel; the entry gives its dot, and a missing label. */
export interface HubTab extends Omit<Tab, "id" | "ask"> {
	panel: number;
	/** Unless given, the entry's detail is asked for. */
	ask?(entry: YunYingFuncNet): void;
	/** Without one the page fills itself, and nothing is asked unless `ask` says so. */
	answer?: MessageName;
	fill?(page: Node, entry: YunYingFuncNet): void;
	/** It shows also without an entry. */
	always?: boolean;
}

/** The part of a row that ties a message to the component on the page's root. */
export const fedBy = <Name extends MessageName>(
	answer: Name,
	view: new () => Component & EventPage<NoInfer<Name>>,
) => ({
	answer,
	fill(page: Node, entry: YunYingFuncNet) {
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

export const entryOf = (group: number, panel: number) =>
	YunyingData.groups.get(group)?.find(({ panelID, leftTime }) => panelID === panel && leftTime > 0);

function tabOf(group: number, row: HubTab) {
	const { panel, answer } = row;
	const listed = entryOf(group, panel);
	const entry = listed ?? ({ panelID: panel } as YunYingFuncNet);
	return {
		...row,
		entry,
		id: panel,
		label: LangManager.getLang(row.label ?? listed?.name ?? "") || undefined,
		hidden: row.hidden || !(listed || row.always),
		dot: row.dot ?? (listed && listed.red > 0),
		ready: row.ready ?? (!answer || !!PageData.of(answer, panel)),
		ask() {
			if (answer) PageData.expect(answer, panel);
			if (row.ask) row.ask(entry);
			else if (answer) Msg.CG_ABS_ACT_DETAIL_QUERY(entry.param);
		},
	};
}

/** For a hub's `onShow`. It starts on the panel's `shownTab` and keeps that, and asks again whenever the page may be old. */
export function openHub(panel: Panel, strip: TabStripCom, { group, tabs, changed = [], onChosen }: Hub) {
	strip.open(panel, {
		tabs: () => (typeof tabs === "function" ? tabs() : tabs).map((row) => tabOf(group, row)),
		changed: [YunyingData.changed, PageData.changed, ...changed],
		first: panel.shownTab,
		onChosen({ id }) {
			panel.shownTab = id;
			onChosen?.(id);
		},
		draw: ({ fill, entry }, page) => page && fill?.(page, entry),
	});
	const askAgain = () => strip.askAgain();
	panel.whenUncovered(askAgain);
	panel.own(pagesStale.watch(askAgain));
}

/** For the `onShow` of an event that is one page: it asks for its detail again, while the event runs. */
export function keepFresh(panel: Panel, group: () => number) {
	panel.own(
		pagesStale.watch(() => {
			const entry = entryOf(group(), group());
			if (entry) Msg.CG_ABS_ACT_DETAIL_QUERY(entry.param);
		}),
	);
}
