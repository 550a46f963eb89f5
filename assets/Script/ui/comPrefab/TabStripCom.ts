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
	/** If `label` or `icon` is undefined, the tab's button keeps its present one, such as that of the prefab. */
	label?: string;
	icon?: string;
	/** The second line of the tab. Only tabs with `side` in the prefab have one. */
	note?: string;
	/**
	 * Until this system is unlocked, the tab is locked or hidden. The system also decides about the red dot, unless
	 * `dot` is given.
	 */
	system?: System;
	/**
	 * The reason why the tab can't be selected. A tap shows it to the player. With `true`, a tap sends `request` instead,
	 * and the tab is selected if the answer unlocks it.
	 */
	locked?: string | boolean;
	hidden?: boolean;
	dot?: boolean;
	/**
	 * The path of a prefab, or a node of the screen. Tabs can share a page, which is disabled and enabled again when
	 * the tab changes.
	 */
	page?: string | Node;
	/** Called whenever the tab is selected. */
	request?(): void;
	/** Called for each query that `request` sends, and at each refetch. */
	onRequest?(request: PendingRequest): void;
	/** Set it to false while the page's data is loading. The page is then hidden. */
	ready?: boolean;
}

export interface TabSource<Row extends Tab> {
	/** Returns the tabs. Called again after each change. */
	tabs(): readonly Row[];
	changed?: readonly Watchable[];
	/**
	 * The tab that is selected at first. If it is missing or locked, the first open tab is selected instead. If it has
	 * a `locked` text, the player sees that.
	 */
	first?: NoInfer<Row["id"]>;
	onChosen?(tab: Row): void;
	/** Called when the selected tab is ready and its page visible, and after each change. */
	draw?(tab: Row, page?: Node): void;
}

const isOpen = ({ system, locked, hidden }: Tab) =>
	!locked && !hidden && (!system || RoleSystemDefiine.isOpen(system, false));
const isListed = (tab: Tab) => isOpen(tab) || (!tab.hidden && (!tab.system || RoleSystemDefiine.isShow(tab.system)));

/** Shows the tabs of a screen, and the page of the selected tab. */
export class TabStripCom extends View({ strip: Node, spare: Node, pages: optional(Node) }) {
	#source?: TabSource<Tab>;
	#tabs: readonly Tab[] = [];
	#chosen?: Tab["id"];
	/** The locked tab whose `request` has been sent, until a tab is selected. */
	#requested?: Tab["id"];
	#pages!: TabPages;

	get chosen() {
		return this.#chosen;
	}

	/** Shows the tabs of `source` until `owner`, a panel or a component, leaves the screen. */
	open<const Row extends Tab>(owner: Pick<Owner, "own">, source: TabSource<Row>) {
		const draw = () => this.#draw();
		this.#pages ??= new TabPages(this.pages, draw);
		this.#source = source;
		this.#chosen = this.#requested = undefined;
		for (const changed of [RoleSystemDefiine.changed, ...(source.changed ?? [])]) owner.own(changed.watch(draw));
		owner.own(() => {
			this.#source = undefined;
			Queries.forget(this.node);
			this.#pages.show();
		});
		draw();
	}

	/** Does the same as a tap on that tab. */
	choose(id: Tab["id"]) {
		const tab = this.#source?.tabs().find((row) => row.id === id);
		if (tab?.locked) this.#refuse(tab);
		else if (tab && !tab.hidden && (!tab.system || RoleSystemDefiine.isOpen(tab.system))) {
			// If the page has not loaded, a tap on the selected tab tries again.
			const stands = id === this.#chosen && tab.ready !== false && (!tab.page || this.#pages.shown);
			if (!stands) return this.#draw(id);
		}
		this.#drawButtons();
	}

	/** Sends the request of the selected tab again. */
	refetch() {
		this.#source
			?.tabs()
			.find(({ id }) => id === this.#chosen)
			?.request?.();
	}

	/** Returns the tab's node, for anything that `Tab` has no field for, such as a countdown. */
	buttonOf(id: Tab["id"]): Node | undefined {
		return this.strip.children[this.#tabs.findIndex((tab) => tab.id === id)];
	}

	#refuse({ id, locked, request }: Tab) {
		if (typeof locked === "string") return CenterBroadcast.show(locked);
		this.#requested = id;
		request?.();
	}

	#draw(wanted?: Tab["id"]) {
		const source = this.#source;
		if (!source || this.destroyed) return;
		this.#tabs = source.tabs();
		wanted ??= this.#tabs.find((tab) => tab.id === this.#requested && isOpen(tab))?.id;
		const sought = this.#tabs.find(({ id }) => id === (wanted ?? this.#chosen ?? source.first));
		const tab = sought && isOpen(sought) ? sought : this.#tabs.find(isOpen);
		const turns = wanted !== undefined || tab?.id !== this.#chosen;
		if (turns) this.#requested = undefined;
		// Load it for this node, so that `Queries.forget` below drops the query. Otherwise, a refused request would be sent
		// again after each action.
		if (turns && sought?.locked) Queries.load(this.node, () => this.#refuse(sought));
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
		// Draw again, because the request may have removed the previous data from the store.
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
