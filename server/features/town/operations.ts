import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { BannerNet, YunYingFuncNet, YunYingIconNet } from "../../../assets/Script/net/NetData";
import { heroes, looks, operations } from "../../../catalogue";
import { DAY, daysBetween, WEEK, weekStart } from "../../calendar";
import { dots } from "../../common/dots";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { roleState, sessionState } from "../../world/state";
import { isOpen } from "./systems";

export type Entry = (typeof operations.entries)[number];

/** The panels of those icons in the town that the server controls, in their order. */
const ICONS = [
	PanelId.activities,
	PanelId.welfare,
	PanelId.opening,
	PanelId.workPass,
	PanelId.ladder,
	PanelId.diamondPacks,
	PanelId.cycle,
	PanelId.crossRecharge,
	PanelId.crossSummon,
];
/** The banner that shows the week's hero and leads to the advanced summon. */
const HERO_BANNER = { id: 7, panel: PanelId.bannerSummon };
/** The banner of the wheel. It is only shown once the wheel's system is unlocked. */
export const WHEEL_BANNER = { id: 6, panel: PanelId.wheel, system: System.wheel };
/**
 * The ids of the banners that are shown unless a developer command has chosen others. Each group of events without an
 * icon needs one, except for the event for merged servers, which only developers see.
 */
const USUAL_BANNERS = [HERO_BANNER.id, WHEEL_BANNER.id, 8, 10, 24, 25, 26, 27, 28, 29];
/** For windows that belong to an event: the event's group, by the window's panel. */
const EVENT_OF: Record<number, number | undefined> = { [PanelId.eliteSummon]: PanelId.heroEvent };

const operationsOf = roleState("operations", () => ({
	hiddenIcons: [] as number[],
	/** The ids of the banners that a developer command has chosen, in place of the usual ones. */
	chosenBanners: null as number[] | null,
	/** The screen that opens after the login; 0 is none. */
	firstPanel: 0,
}));

/** The events that were running when the client was last informed, and the groups that it has requested. */
const sessionOf = sessionState("operations", () => ({ onShow: "", groups: [] as number[] }));

/**
 * `days` is how long an event for newcomers lasts after the role's creation. Without it, returns the start and end of
 * the current week.
 */
export function eventTime({ role, now }: Player, days = 0) {
	const startTime = days > 0 ? role.createTime : weekStart(now);
	const endTime = startTime + (days > 0 ? days * DAY : WEEK);
	return { startTime, endTime, leftTime: Math.max(0, endTime - now) };
}

const isUnlocked = (player: Player, { need }: Entry) =>
	player.world.settings.unlockAll || player.readonlyRole.level >= need;

const isRunning = (player: Player, entry: Entry) =>
	isUnlocked(player, entry) &&
	// Only developers see the event for merged servers, because no other server was merged into this one.
	(entry.group !== PanelId.merger || player.world.settings.developer) &&
	(entry.days === 0 || player.now < player.readonlyRole.createTime + entry.days * DAY);

function entriesBy(key: "panel" | "group") {
	const found = new Map<number, Entry[]>();
	for (const entry of operations.entries) found.set(entry[key], [...(found.get(entry[key]) ?? []), entry]);
	return found;
}
const [byPanel, byGroup] = [entriesBy("panel"), entriesBy("group")];

/**
 * Whether the panel is available: an event's panel while the event runs, a group's panel while one of its events runs,
 * and any other panel always.
 */
export function isOnShow(player: Player, panel: number) {
	const entries = byPanel.get(panel) ?? byGroup.get(EVENT_OF[panel] ?? panel);
	return entries?.some((entry) => isRunning(player, entry)) ?? true;
}

export const entryOfPanel = (panel: number) => byPanel.get(panel)?.[0];
export const entryOfFeed = (feed: string) => operations.entries.find((row) => row.feed === feed);

/** Returns the entry. Refuses if the player can't take part in it now. */
export function openEntry(player: Player, entry?: Entry) {
	demand(entry, "活动不存在");
	demand(isUnlocked(player, entry), `{1}级解锁||${entry.need}`);
	demand(isRunning(player, entry), "活动已结束");
	return entry;
}

export const openPanel = (player: Player, panel: number) => openEntry(player, entryOfPanel(panel));

/** Returns the entry that a request names. Refuses if its page is of another kind than `feed`. */
export const namedEntry = (player: Player, id: number, feed: string) =>
	openEntry(
		player,
		operations.entries.find((row) => row.id === id && row.feed === feed),
	);

const entryById = (player: Player, id: number) =>
	openEntry(
		player,
		operations.entries.find((row) => row.id === id),
	);

export function sendPage(player: Player, entry: Entry) {
	const page = player.world.features.find(({ feeds }) => feeds?.[entry.feed])?.feeds?.[entry.feed];
	demand(page, "活动不存在");
	player.send(...[page(player, entry)].flat());
}

/**
 * Handles a request that several events share. The entry's feed decides which feature's rule is called. Answers with
 * the page.
 */
function passOn(player: Player, field: "giftBuys" | "dayClaims", entryId: number, id: number) {
	const entry = entryById(player, entryId);
	const rule = player.world.features.find((feature) => feature[field]?.[entry.feed])?.[field]?.[entry.feed];
	demand(rule, "活动不存在");
	rule(player, id, entry);
	sendPage(player, entry);
}

export const panelDots = dots("panelDots", isOnShow);

/** The panel itself, and the panels of its entries if it is a group. */
const panelsBehind = (panel: number) => [panel, ...(byGroup.get(panel) ?? []).map((entry) => entry.panel)];

const red = (player: Player, panel: number) => Number(panelsBehind(panel).some((one) => panelDots.shown(player, one)));

const shownIcons = (player: Player) =>
	ICONS.filter((panel) => !operationsOf.peek(player).hiddenIcons.includes(panel) && isOnShow(player, panel));

/** The banners to show, those with a red dot first. */
function shownBanners(player: Player) {
	const ids = operationsOf.peek(player).chosenBanners ?? USUAL_BANNERS;
	return [HERO_BANNER, ...looks.banners]
		.filter(({ id, panel }) => ids.includes(id) && isOnShow(player, panel))
		.filter(({ id }) => id !== WHEEL_BANNER.id || isOpen(player, WHEEL_BANNER.system))
		.map((banner) => ({ ...banner, dot: red(player, banner.panel) }))
		.toSorted((a, b) => b.dot - a.dot);
}

function icon(player: Player, panelID: number) {
	const id = ICONS.indexOf(panelID) + 1;
	const { leftTime } = eventTime(player, byGroup.get(panelID)?.[0].days);
	return YunYingIconNet.of({ id, panelID, leftTime, icon: id, sortID: id, red: red(player, panelID) });
}

function icons(player: Player) {
	return message(
		"GC_YUNYING_LIST",
		shownIcons(player).map((panel) => icon(player, panel)),
	);
}

function groupEntry(player: Player, { id, panel, name, days }: Entry) {
	// Show only the entry's own dot. An entry can have the same panel as its group, whose dot includes those of all its
	// entries.
	const red = panelDots.shown(player, panel);
	return YunYingFuncNet.of({ id, name, red, param: id, panelID: panel, ...eventTime(player, days) });
}

const entryUpdate = (player: Player, entry: Entry) =>
	message("GC_YUNYING_GROUP_UPDATE", entry.group, groupEntry(player, entry));

function groupList(player: Player, group: number) {
	const rows = byGroup.get(group);
	demand(rows, "活动不存在");
	const running = rows.filter((entry) => isRunning(player, entry));
	// A window can't open without an entry, so refuse with the reason why the first one isn't running.
	if (running.length === 0) openEntry(player, rows[0]);
	const entries = running.map((entry) => groupEntry(player, entry));
	return message("GC_YUNYING_GROUP_LIST", group, entries);
}

export const weekNumber = ({ now }: Player) => Math.floor(daysBetween(0, weekStart(now)) / 7);
export const weekHero = (player: Player) => looks.heroBanners[weekNumber(player) % looks.heroBanners.length];

function banners(player: Player) {
	const hero = heroes.get(weekHero(player));
	const featured = { ad: hero.id, heroInfo: { id: hero.id, name: hero.name } };
	const list = shownBanners(player).map(({ id, panel, dot }) => {
		const param = { dot, ...(id === HERO_BANNER.id && featured) };
		return BannerNet.of({ icon: id, panelID: panel, param: JSON.stringify(param) });
	});
	return message("GC_BANNER_QUERY", list);
}

export function sendPanelDots(player: Player) {
	const changed = panelDots.refresh(player);
	if (changed.length === 0) return;
	const isConcerned = (panel: number) => panelsBehind(panel).some((one) => changed.includes(one));
	for (const panel of shownIcons(player).filter(isConcerned))
		player.send(message("GC_YUNYING_UPDATE", icon(player, panel)));
	for (const entry of operations.entries.filter(({ panel }) => changed.includes(panel))) {
		player.send(entryUpdate(player, entry));
	}
	// Send the banners last. Until they arrive, the client shows the dot of the blind box's entry on whichever banner
	// is in view.
	if (shownBanners(player).some(({ panel }) => isConcerned(panel))) player.send(banners(player));
}

const allOnShow = (player: Player) =>
	[
		...operations.entries.filter((entry) => isRunning(player, entry)).map(({ id }) => id),
		isOpen(player, WHEEL_BANNER.system),
	].join();

/**
 * Sends the entries one by one, because the message with a group's list would open the group's window. For an entry
 * that has ended, the remaining time is 0.
 */
export function resendEntries(player: Player) {
	const visit = sessionOf(player);
	visit.onShow = allOnShow(player);
	const known = operations.entries.filter((entry) => visit.groups.includes(entry.group) && isUnlocked(player, entry));
	player.send(...known.map((entry) => entryUpdate(player, entry)), icons(player), banners(player));
}

function showIcon(player: Player, panel: number, isShown: number) {
	demand(ICONS.includes(panel), "图标不存在");
	const state = operationsOf(player.role);
	state.hiddenIcons = [...state.hiddenIcons.filter((other) => other !== panel), ...(isShown ? [] : [panel])];
	demand(state.hiddenIcons.length < ICONS.length, "至少要留下一个图标");
	const record = icon(player, panel);
	player.send(isShown ? message("GC_YUNYING_UPDATE", record) : message("GC_YUNYING_DEL", record.id));
}

export const operationsFeature: Feature = {
	login(player) {
		panelDots.refresh(player);
		resendEntries(player);
		player.send(message("GC_YUNYING_FIRST_BANNER_QUERY", operationsOf(player.role).firstPanel));
	},
	newDay: resendEntries,
	afterChange(player) {
		if (player.isOnline && sessionOf(player).onShow !== allOnShow(player)) resendEntries(player);
	},
	rules: {
		CG_YUNYING_GROUP_LIST(player, group) {
			player.send(groupList(player, group));
			const { groups } = sessionOf(player);
			if (!groups.includes(group)) groups.push(group);
		},
		CG_ABS_ACT_DETAIL_QUERY: (player, id) => sendPage(player, entryById(player, id)),
		CG_ABS_ACT_PREMIUM_GIFT_BUY: (player, entry, gift) => passOn(player, "giftBuys", entry, gift),
		CG_ABS_ND_SEVEN_DAY_GET: (player, day, entry) => passOn(player, "dayClaims", entry, day),
		CG_YUNYING_OPEN_LV(player, panel) {
			const entry = entryOfPanel(panel);
			// Refuse here, because the client's own text doesn't name the required level.
			if (entry) openEntry(player, entry);
			player.send(message("GC_YUNYING_OPEN_LV", panel, 1));
		},
	},
	commands: {
		red: ["PANEL [0-1]", (player, panel, dot = 1) => panelDots.force(player, panel, within(dot, 0, 1))],
		icon: ["PANEL 0-1", showIcon],
		banners: [
			"[ID] [ID] …",
			(player, ...ids) => {
				operationsOf(player.role).chosenBanners = ids;
				player.send(banners(player));
			},
		],
		popup: [
			"PANEL",
			({ role }, panel) => {
				operationsOf(role).firstPanel = panel;
			},
		],
	},
};
