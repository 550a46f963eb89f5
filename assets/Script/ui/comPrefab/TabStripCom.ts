import {
	clamp,
	clone,
	Label,
	Node,
	type Owner,
	optional,
	ScrollView,
	Sprite,
	Toggle,
	View,
	type Watchable,
} from "#engine";
import { onClick } from "../../comCom/rows";
import type { System } from "../../configs/SystemDefine";
import { Queries } from "../../core/Queries";
import type { PendingRequest } from "../../core/RequestTracker";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { TabPages } from "./TabPages";

export interface Tab {
	id: number | string;
	/** Unset, the prefab's own stay. */
	label?: string;
	icon?: string;
	/** The second line of a side tab. */
	note?: string;
	/** Locks or hides the tab, and gives its dot unless `dot` does. */
	system?: System;
	/** Why it can't be chosen: a tap tells the player. */
	locked?: string | false;
	hidden?: boolean;
	dot?: boolean;
	/** A prefab's path, or a node of the screen. Tabs may share one; it is enabled anew for each. */
	page?: string | Node;
	/** Runs whenever the tab is chosen. */
	request?(): void;
	/** Called for each query that `request` sends, and at each refetch. */
	onRequest?(request: PendingRequest): void;
	/** While false, the page waits for its answer. */
	ready?: boolean;
}

export interface TabSource<Row extends Tab> {
	/** Asked again after each change. */
	tabs(): readonly Row[];
	changed?: readonly Watchable[];
	/** Where it is missing or locked, the first open tab is chosen, and the player is told why. */
	first?: NoInfer<Row["id"]>;
	onChosen?(tab: Row): void;
	/** Runs when the chosen tab is ready and its page shows, and after each change. */
	draw?(tab: Row, page?: Node): void;
}

const isOpen = ({ system, locked, hidden }: Tab) =>
	!locked && !hidden && (!system || RoleSystemDefiine.isOpen(system, false));
const isListed = (tab: Tab) => isOpen(tab) || (!tab.hidden && (!tab.system || RoleSystemDefiine.isShow(tab.system)));

/** Tabs from rows, and the page of the chosen one. */
export class TabStripCom extends View({ strip: Node, spare: Node, pages: optional(Node) }) {
	#source?: TabSource<Tab>;
	#tabs: readonly Tab[] = [];
	#chosen?: Tab["id"];
	#pages!: TabPages;

	get chosen() {
		return this.#chosen;
	}

	/** It works for as long as `owner`, a panel or a component, shows. */
	open<const Row extends Tab>(owner: Pick<Owner, "own">, source: TabSource<Row>) {
		const draw = () => this.#draw();
		this.#pages ??= new TabPages(this.pages, draw);
		this.#source = source;
		this.#chosen = undefined;
		for (const changed of [RoleSystemDefiine.changed, ...(source.changed ?? [])]) owner.own(changed.watch(draw));
		owner.own(() => {
			this.#source = undefined;
			Queries.forget(this.node);
			this.#pages.show();
		});
		draw();
	}

	/** As a tap on that tab. */
	choose(id: Tab["id"]) {
		const tab = this.#source?.tabs().find((row) => row.id === id);
		if (tab?.locked) CenterBroadcast.show(tab.locked);
		else if (tab && !tab.hidden && (!tab.system || RoleSystemDefiine.isOpen(tab.system))) {
			// A tap on a tab whose page has not come tries again.
			const stands = id === this.#chosen && tab.ready !== false && (!tab.page || this.#pages.shown);
			if (!stands) return this.#draw(id);
		}
		this.#drawButtons();
	}

	/** Repeats the chosen tab's question. */
	refetch() {
		this.#source
			?.tabs()
			.find(({ id }) => id === this.#chosen)
			?.request?.();
	}

	/** For what a row can't say, such as a countdown on the tab. */
	buttonOf(id: Tab["id"]): Node | undefined {
		return this.strip.children[this.#tabs.findIndex((tab) => tab.id === id)];
	}

	#draw(wanted?: Tab["id"]) {
		const source = this.#source;
		if (!source || this.destroyed) return;
		this.#tabs = source.tabs();
		const sought = this.#tabs.find(({ id }) => id === (wanted ?? this.#chosen ?? source.first));
		const tab = sought && isOpen(sought) ? sought : this.#tabs.find(isOpen);
		const turns = wanted !== undefined || tab?.id !== this.#chosen;
		if (turns && sought?.locked) CenterBroadcast.show(sought.locked);
		this.#chosen = tab?.id;
		this.#drawButtons();
		if (turns) this.#pages.show();
		for (const { page } of this.#tabs) if (page instanceof Node && page !== this.#pages.shown) page.active = false;
		if (!tab) return;
		if (!turns) return this.#drawPage(tab, source);

		this.#bringIntoSight(tab);
		if (typeof tab.page === "string") this.#pages.load(tab.page);
		Queries.forget(this.node);
		const request = () => {
			source.onChosen?.(tab);
			tab.request?.();
		};
		Queries.load(this.node, request, tab.onRequest);
		// Asking may have dropped the last answer.
		this.#draw();
	}

	#drawPage(tab: Tab, source: TabSource<Tab>) {
		const page = this.#pages.nodeOf(tab.page);
		if (tab.ready === false || (tab.page && !page)) return this.#pages.wait();
		Queries.load(this.node, () => this.#pages.show(page));
		source.draw?.(tab, page);
	}

	#drawButtons() {
		const { strip } = this;
		while (strip.children.length < this.#tabs.length)
			strip.addChild(clone(this.spare)).name = `tab${strip.children.length}`;
		for (const [i, button] of strip.children.entries()) {
			const tab = this.#tabs.at(i);
			button.active = !!tab && isListed(tab);
			if (tab) this.#drawButton(button, tab);
		}
	}

	#drawButton(button: Node, tab: Tab) {
		const { id, label, icon, note = "", system, dot = !!system && RoleSystemDefiine.hasDot(system) } = tab;
		if (label !== undefined) button.get("label", Label).string = label;
		if (icon !== undefined) button.get("icon", Sprite).path = icon.includes("/") ? icon : `image/icon/${icon}`;
		if (note) button.get("note", Label).string = note;
		const shown = {
			icon: !!button.find("icon")?.getComponent(Sprite)?.path,
			note: note !== "",
			lock: !isOpen(tab),
			[button.children.find(({ name }) => /hongdian$/i.test(name))?.name ?? "hongdian"]: dot && isOpen(tab),
		};
		for (const [name, active] of Object.entries(shown)) Object.assign(button.find(name) ?? {}, { active });
		button.getOrAddComponent(Toggle).isChecked = id === this.#chosen;
		onClick(button, () => this.choose(id));
	}

	#bringIntoSight({ id }: Tab) {
		const [scroll, button] = [this.node.getComponentsInChildren(ScrollView).at(0), this.buttonOf(id)];
		if (!scroll || !button) return;
		this.node.updateLayout();
		scroll.scrollToOffset(clamp(scroll.offset, -button.y + button.height - scroll.room, -button.y - button.height));
	}
}
