import { RoleSystemNet } from "../../../assets/Script/net/NetData";
import { type SystemRow, systems, tasks } from "../../../catalogue";
import { weekday } from "../../calendar";
import { dots } from "../../common/dots";
import type { Feature } from "../../Feature";
import { type Frame, message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { roleState } from "../../world/state";

export const systemsOf = roleState("systems", () => ({
	/** The systems that a developer command has unlocked or locked, whatever the role's level. */
	forced: {} as Record<number, boolean | undefined>,
	/** The ids of newly unlocked systems. `CG_ROLESYSTEM_TOUCH` removes a system from this list. */
	fresh: [] as number[],
	/** The ids of the panels whose introduction has been shown. */
	introduced: [] as number[],
}));

export function isOpen({ role, world }: Player, id: number) {
	const { lv } = systems.get(id);
	return systemsOf(role).forced[id] ?? (lv > 0 && (world.settings.unlockAll || role.level >= lv));
}

export function demandOpen(player: Player, id: number) {
	const { lv, name } = systems.get(id);
	demand(isOpen(player, id), `{1}级开启{2}||${lv}||${name}`);
}

/** Wraps a rule so that it refuses requests until that system is unlocked. */
export const rulesOf =
	(system: number) =>
	<Values extends unknown[]>(rule: (player: Player, ...values: Values) => void) =>
	(player: Player, ...values: Values) => {
		demandOpen(player, system);
		rule(player, ...values);
	};

/** Like `rulesOf`, for rules that only answer with a page. */
export const pagesOf = (system: number) => (view: (player: Player) => Frame) =>
	rulesOf(system)((player) => player.send(view(player)));

/** Whether the screen pays double today. Each day of the week has one such screen. */
export const isDoubleDay = ({ now }: Player, panel: number) =>
	tasks.week.some((row) => row.panel === panel && row.day === weekday(now));

const isDoubled = (player: Player, { panel, tagOf }: SystemRow) =>
	tagOf ? isOpen(player, tagOf) && isDoubleDay(player, systems.get(tagOf).panel) : isDoubleDay(player, panel);

export const systemDots = dots("dots", isOpen);

/**
 * Whether the system has a red dot of its own. Use it in the `dots` of a system that also shows the dots of other
 * systems.
 */
export const hasDot = (player: Player, system: number) =>
	isOpen(player, system) && player.world.features.some(({ dots }) => dots?.[system]?.(player));

function systemNet(player: Player, row: SystemRow) {
	const { id, lv, lockType, name, desc, panel } = row;
	const { fresh } = systemsOf(player.role);
	const double = tasks.week.find((row) => row.panel === panel);
	return RoleSystemNet.of({
		id,
		lv,
		lockType,
		name,
		desc,
		panelID: panel,
		isOpen: Number(isOpen(player, id)),
		dot: systemDots.shown(player, id),
		doubleDay: double?.day ?? 0,
		doubleDesc: double?.desc ?? "",
		dobule: Number(isDoubled(player, row)),
		touch: Number(fresh.includes(id)),
	});
}

const systemList = (player: Player, rows = systems.all) =>
	message(
		"GC_ROLESYSTEM_QUERY",
		rows.map((row) => systemNet(player, row)),
	);

/** Runs a change, then sends the systems that it has unlocked or locked. */
export function changeSystems(player: Player, change: () => void) {
	const wasOpen = systems.all.map(({ id }) => isOpen(player, id));
	change();
	const changed = systems.all.filter(({ id }, at) => isOpen(player, id) !== wasOpen[at]);
	if (changed.length === 0) return;
	const state = systemsOf(player.role);
	state.fresh = [...new Set([...state.fresh, ...changed.map(({ id }) => id)])].filter((id) => isOpen(player, id));
	const wearers = systems.all.filter(({ tagOf }) => changed.some(({ id }) => id === tagOf));
	player.send(systemList(player, [...changed, ...wearers]));
}

export function sendSystemDots(player: Player) {
	const changed = systemDots.refresh(player);
	if (changed.length > 0) player.send(systemList(player, changed.map(systems.get)));
}

/** The system with this id. Without an id, or with 0, all systems that players can unlock. */
function systemsNamed(id = 0) {
	const rows = systems.all.filter((row) => (id === 0 ? row.lv > 0 : row.id === id));
	demand(rows.length > 0, "系统不存在");
	return rows;
}

const force = (isOpen: boolean) => (player: Player, id?: number) =>
	changeSystems(player, () => {
		for (const row of systemsNamed(id)) systemsOf(player.role).forced[row.id] = isOpen;
	});

function forceDots(player: Player, id: number, dot = 1) {
	for (const row of systemsNamed(id)) systemDots.force(player, row.id, within(dot, 0, 2));
}

const introduced = ({ role }: Player) => message("GC_ROLESYSTEM_OPEN", systemsOf(role).introduced);

export const systemsFeature: Feature = {
	login(player) {
		systemDots.refresh(player);
		player.send(systemList(player), introduced(player));
	},
	newDay: (player) => player.send(systemList(player)),
	rules: {
		CG_ROLESYSTEM_QUERY: (player) => player.send(systemList(player)),
		CG_ROLESYSTEM_TOUCH(player, id) {
			const row = systems.find(id);
			demand(row);
			const state = systemsOf(player.role);
			state.fresh = state.fresh.filter((fresh) => fresh !== id);
			player.send(systemList(player, [row]));
		},
		CG_ROLESYSTEM_OPEN(player, panel) {
			demand(panel > 0 && systems.all.some((row) => row.panel === panel));
			const state = systemsOf(player.role);
			if (!state.introduced.includes(panel)) state.introduced.push(panel);
			player.send(introduced(player));
		},
	},
	commands: {
		unlock: ["[SYSTEM]", force(true)],
		lock: ["[SYSTEM]", force(false)],
		dot: ["SYSTEM [0-2]", forceDots],
	},
};
