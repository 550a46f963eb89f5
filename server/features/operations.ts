import { BannerNet, YunYingFuncNet, YunYingIconNet } from "../../assets/Script/net/NetData";
import { looks, operations } from "../../catalogue";
import { DAY, WEEK, weekStart } from "../calendar";
import { dots } from "../common/dots";
import type { Feature } from "../Feature";
import { message } from "../message";
import type { Player } from "../Player";
import { COMING_SOON, demand } from "../Refusal";
import { roleState } from "../world/state";

type Entry = (typeof operations.entries)[number];

/** The town's icons, by the panel that each opens. */
export const ICONS = [3301, 3501, 3601, 3610, 3402, 3101, 7010, 7031, 7041];
const SHOWN_BANNERS = [2, 4, 5, 8, 21];

export const operationsOf = roleState("operations", () => ({
	hiddenIcons: [] as number[],
	banners: [...SHOWN_BANNERS],
	/** The screen that opens after the login; 0 is none. */
	firstPanel: 0,
}));

/** Events for newcomers count from the role's first day; all others start anew each week. */
function period({ role, now }: Player, days = 0) {
	const startTime = days > 0 ? role.createTime : weekStart(now);
	const endTime = startTime + (days > 0 ? days * DAY : WEEK);
	return { startTime, endTime, leftTime: Math.max(0, endTime - now) };
}

function isOnShow(player: Player, panel: number) {
	const entry = operations.entries.find((row) => row.panel === panel);
	if (!entry) return true;
	const isUnlocked = player.world.settings.unlockAll || player.known.level >= entry.need;
	return isUnlocked && (entry.days === 0 || period(player, entry.days).leftTime > 0);
}

export const panelDots = dots("panelDots", isOnShow);

/** The panel itself, and its entries if it is a group. */
const panelsBehind = (panel: number) => [
	panel,
	...operations.entries.filter(({ group }) => group === panel).map((entry) => entry.panel),
];

const red = (player: Player, panel: number) => Number(panelsBehind(panel).some((one) => panelDots.shown(player, one)));

const shownIcons = ({ role }: Player) => ICONS.filter((panel) => !operationsOf(role).hiddenIcons.includes(panel));
const shownBanners = ({ role }: Player) => looks.banners.filter(({ id }) => operationsOf(role).banners.includes(id));

export function icon(player: Player, panelID: number) {
	const id = ICONS.indexOf(panelID) + 1;
	const { leftTime } = period(player);
	return YunYingIconNet.of({ id, panelID, leftTime, icon: id, sortID: id, red: red(player, panelID) });
}

export function icons(player: Player) {
	return message(
		"GC_YUNYING_LIST",
		shownIcons(player).map((panel) => icon(player, panel)),
	);
}

const groupEntry = (player: Player, { id, panel, name, days }: Entry) =>
	YunYingFuncNet.of({ id, name, param: id, panelID: panel, red: red(player, panel), ...period(player, days) });

function groupList(player: Player, group: number) {
	const entries = operations.entries.filter((entry) => entry.group === group).map((entry) => groupEntry(player, entry));
	demand(entries.length > 0, COMING_SOON);
	const running = entries.filter((entry) => entry.leftTime > 0);
	// A group's window cannot open without an entry.
	return message("GC_YUNYING_GROUP_LIST", group, running.length > 0 ? running : entries);
}

export function banners(player: Player) {
	const list = shownBanners(player).map(({ id, panel }) =>
		BannerNet.of({ icon: id, panelID: panel, param: JSON.stringify({ dot: red(player, panel) }) }),
	);
	return message("GC_BANNER_QUERY", list);
}

export function sendPanelDots(player: Player) {
	const changed = panelDots.refresh(player);
	if (changed.length === 0) return;
	const isConcerned = (panel: number) => panelsBehind(panel).some((one) => changed.includes(one));
	for (const panel of shownIcons(player).filter(isConcerned))
		player.send(message("GC_YUNYING_UPDATE", icon(player, panel)));
	if (shownBanners(player).some(({ panel }) => isConcerned(panel))) player.send(banners(player));
	for (const entry of operations.entries.filter(({ panel }) => changed.includes(panel))) {
		player.send(message("GC_YUNYING_GROUP_UPDATE", entry.group, groupEntry(player, entry)));
	}
}

export const operationsFeature: Feature = {
	login(player) {
		const { role } = player;
		panelDots.refresh(player);
		player.send(
			icons(player),
			banners(player),
			message("GC_YUNYING_FIRST_BANNER_QUERY", operationsOf(role).firstPanel),
		);
	},
	newDay: (player) => player.send(icons(player)),
	rules: {
		CG_YUNYING_GROUP_LIST: (player, group) => player.send(groupList(player, group)),
		CG_YUNYING_OPEN_LV(player, panel) {
			const need = operations.entries.find((entry) => entry.panel === panel)?.need ?? 1;
			player.send(message("GC_YUNYING_OPEN_LV", panel, player.world.settings.unlockAll ? 1 : need));
		},
	},
};
