/*
 * Builds the town's icons, banners and event windows, and keeps their red dots up to date. The
 * catalogue's entries decide what exists; the role's level and the event's time decide what is
 * open. A request for a page goes through `openEntry` and then to the feature that has a feed of
 * that name. Login and a new day send the full lists, while `sendPanelDots` sends just what a
 * changed dot touches.
 */
import { BannerNet, YunYingFuncNet, YunYingIconNet } from "../../assets/Script/net/NetData";
import { heroes, looks, operations } from "../../catalogue";
import { DAY, daysBetween, WEEK, weekStart } from "../calendar";
import { dots } from "../common/dots";
import type { Feature } from "../Feature";
import { message } from "../message";
import type { Player } from "../Player";
import { COMING_SOON, demand } from "../Refusal";
import { roleState } from "../world/state";
import { isOpen } from "./systems";

export type Entry = (typeof operations.entries)[number];

/** The town's icons, by the panel that each opens. */
export const ICONS = [3301, 3501, 3601, 3610, 3402, 3101, 7010, 7031, 7041];
/** It shows the week's hero, and leads to the advanced summon. */
const HERO_BANNER = { id: 7, panel: 3703 };
/** It shows once its system is open. */
export const WHEEL_BANNER = { id: 6, panel: 1401, system: 501 };
const SHOWN_BANNERS = [HERO_BANNER.id, 2, 4, 5, WHEEL_BANNER.id, 8, 21, 24, 25];

/**
 * The array is copied, so that a change to one role's banners doesn't reach SHOWN_BANNERS or other
 * roles.
 */
export const operationsOf = roleState("operations", () => ({
	hiddenIcons: [] as number[],
	banners: [...SHOWN_BANNERS],
	/** The screen that opens after the login; 0 is none. */
	firstPanel: 0,
}));

/** Events for newcomers count from the role's first day; all others start anew each week. */
export function eventTime({ role, now }: Player, days = 0) {
	// With `days` 7, the event ends 7 * DAY after the role was created, whatever the weekday. With
	// 0 it runs from the start of this week to the start of the next. `leftTime` stops at 0, which
	// means that the event is over.
	const startTime = days > 0 ? role.createTime : weekStart(now);
	const endTime = startTime + (days > 0 ? days * DAY : WEEK);
	return { startTime, endTime, leftTime: Math.max(0, endTime - now) };
}

const isUnlocked = (player: Player, { need }: Entry) => player.world.settings.unlockAll || player.known.level >= need;

export function isOnShow(player: Player, panel: number) {
	const entry = operations.entries.find((row) => row.panel === panel);
	// A panel without an entry has no level or time limit here, so it counts as on show.
	if (!entry) return true;
	return isUnlocked(player, entry) && (entry.days === 0 || eventTime(player, entry.days).leftTime > 0);
}

export const entryOfFeed = (feed: string) => operations.entries.find((row) => row.feed === feed);

/** The entry, if the player may take part in it now. Else it refuses. */
export function openEntry(player: Player, entry?: Entry) {
	// The order decides which reason the player sees. `isOnShow` tests the level as well, but a
	// level that is too low has already been refused with its own text, such as `{1}级解锁||12`.
	demand(entry, "活动不存在");
	demand(isUnlocked(player, entry), `{1}级解锁||${entry.need}`);
	demand(isOnShow(player, entry.panel), "活动已结束");
	return entry;
}

/** For a request that names its entry, which must be one of this feed. */
export const namedEntry = (player: Player, id: number, feed: string) =>
	openEntry(
		player,
		operations.entries.find((row) => row.id === id && row.feed === feed),
	);

/**
 * Gives the page builder of the first feature that has this feed, or undefined if none has it.
 */
const feedOf = ({ world }: Player, { feed }: Entry) => world.features.find(({ feeds }) => feeds?.[feed])?.feeds?.[feed];

export const panelDots = dots("panelDots", isOnShow);

/** The panel itself, and its entries if it is a group. */
const panelsBehind = (panel: number) => [
	panel,
	...operations.entries.filter(({ group }) => group === panel).map((entry) => entry.panel),
];

const red = (player: Player, panel: number) => Number(panelsBehind(panel).some((one) => panelDots.shown(player, one)));

const shownIcons = ({ role }: Player) => ICONS.filter((panel) => !operationsOf(role).hiddenIcons.includes(panel));
/**
 * The role's list only selects banners. Their order is the hero banner first, then the catalogue's
 * order.
 */
const shownBanners = (player: Player) =>
	[HERO_BANNER, ...looks.banners]
		.filter(({ id }) => operationsOf(player.role).banners.includes(id))
		.filter(({ id }) => id !== WHEEL_BANNER.id || isOpen(player, WHEEL_BANNER.system));

export function icon(player: Player, panelID: number) {
	// The place in ICONS, from 1, serves as id, picture and sort order: 3301 gives 1 and 3601
	// gives 3. Moving a panel within ICONS changes all three.
	const id = ICONS.indexOf(panelID) + 1;
	const { leftTime } = eventTime(player);
	return YunYingIconNet.of({ id, panelID, leftTime, icon: id, sortID: id, red: red(player, panelID) });
}

export function icons(player: Player) {
	return message(
		"GC_YUNYING_LIST",
		shownIcons(player).map((panel) => icon(player, panel)),
	);
}

function groupEntry(player: Player, { id, panel, name, days }: Entry) {
	// Its own dot only: a group's first entry may have the group's id.
	const red = panelDots.shown(player, panel);
	return YunYingFuncNet.of({ id, name, red, param: id, panelID: panel, ...eventTime(player, days) });
}

export const entryUpdate = (player: Player, entry: Entry) =>
	message("GC_YUNYING_GROUP_UPDATE", entry.group, groupEntry(player, entry));

function groupList(player: Player, group: number) {
	const rows = operations.entries.filter((entry) => entry.group === group);
	// An empty group must be refused first: `every` is true for an empty list, and `rows[0]` would
	// then be undefined.
	demand(rows.length > 0, COMING_SOON);
	// A window of which no page would answer stays shut.
	if (rows.every((row) => feedOf(player, row) && !isUnlocked(player, row))) openEntry(player, rows[0]);
	const entries = rows.map((entry) => groupEntry(player, entry));
	const running = entries.filter((entry) => entry.leftTime > 0);
	// A group's window cannot open without an entry.
	return message("GC_YUNYING_GROUP_LIST", group, running.length > 0 ? running : entries);
}

/**
 * Stays the same from one week start to the next and then grows by 1, so `weekHero` goes through
 * the hero banners in turn. With 4 of them, week 10 shows index 2 and week 12 is back at 0.
 */
export const weekNumber = ({ now }: Player) => Math.floor(daysBetween(0, weekStart(now)) / 7);
export const weekHero = (player: Player) => looks.heroBanners[weekNumber(player) % looks.heroBanners.length];

export function banners(player: Player) {
	const hero = heroes.get(weekHero(player));
	const featured = { ad: hero.id, heroInfo: { id: hero.id, name: hero.name } };
	const list = shownBanners(player).map(({ id, panel }) => {
		// Spreading `false` adds nothing, so only the hero banner carries the hero's data.
		const param = { dot: red(player, panel), ...(id === HERO_BANNER.id && featured) };
		return BannerNet.of({ icon: id, panelID: panel, param: JSON.stringify(param) });
	});
	return message("GC_BANNER_QUERY", list);
}

export function sendPanelDots(player: Player) {
	const changed = panelDots.refresh(player);
	if (changed.length === 0) return;
	// A changed dot also concerns the group that holds the panel, so an entry's dot can light its
	// group's icon.
	const isConcerned = (panel: number) => panelsBehind(panel).some((one) => changed.includes(one));
	for (const panel of shownIcons(player).filter(isConcerned))
		player.send(message("GC_YUNYING_UPDATE", icon(player, panel)));
	// One changed banner sends the whole list again, because the message holds all banners.
	if (shownBanners(player).some(({ panel }) => isConcerned(panel))) player.send(banners(player));
	for (const entry of operations.entries.filter(({ panel }) => changed.includes(panel))) {
		player.send(entryUpdate(player, entry));
	}
}

export const operationsFeature: Feature = {
	login(player) {
		const { role } = player;
		// The reported changes can be ignored here, since the full lists follow.
		panelDots.refresh(player);
		player.send(
			icons(player),
			banners(player),
			message("GC_YUNYING_FIRST_BANNER_QUERY", operationsOf(role).firstPanel),
		);
	},
	// A new day can also begin a new week, which changes the week's hero and the time left.
	newDay: (player) => player.send(icons(player), banners(player)),
	rules: {
		CG_YUNYING_GROUP_LIST: (player, group) => player.send(groupList(player, group)),
		CG_ABS_ACT_DETAIL_QUERY(player, id) {
			const entry = openEntry(
				player,
				operations.entries.find((row) => row.id === id),
			);
			const page = feedOf(player, entry);
			// The entry may be open although no feature has a page for it.
			demand(page, COMING_SOON);
			player.send(page(player, entry));
		},
		CG_YUNYING_OPEN_LV(player, panel) {
			// A panel without an entry is reported as open from level 1.
			const need = operations.entries.find((entry) => entry.panel === panel)?.need ?? 1;
			player.send(message("GC_YUNYING_OPEN_LV", panel, player.world.settings.unlockAll ? 1 : need));
		},
	},
};
