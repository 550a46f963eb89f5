/*
 * Feeds records to the store as a server answer would, then checks what it concludes about locks,
 * dots, tabs and the next unlocks. `receive` completes partial records, and the mocked broadcast
 * collects the texts shown for locked systems. Both the stores and the collected texts outlast a
 * test, so they are reset before each one.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { PanelId } from "../configs/PanelDefine";
import { System } from "../configs/SystemDefine";
import { resetStores } from "../core/Store";
import { RoleSystemNet } from "../net/NetData";
import { CenterBroadcast } from "../ui/Tips/CenterBroadcast";
import { RoleSystemDefiine as systems } from "./RoleSystemDefiine";

const toast = vi.spyOn(CenterBroadcast, "show").mockImplementation(() => {});
const receive = (...records: Partial<RoleSystemNet>[]) =>
	systems.GC_ROLESYSTEM_QUERY(records.map((record) => RoleSystemNet.of(record)));

beforeEach(() => {
	resetStores();
	toast.mockClear();
});

test.each([
	["open", { id: 206, isOpen: 1, lockType: 1 }, true, true, []],
	["locked until a level", { id: 206, lv: 30, lockType: 2 }, false, true, ["30级解锁"]],
	["hidden until a day", { id: 206, lv: 30, needDay: 7, lockType: 1 }, false, false, ["开服第7天解锁"]],
	["never sent", { id: 301, isOpen: 1 }, false, false, ["功能尚未开放，敬请期待"]],
])("a system that is %s", (_, record, isOpen, isShown, toasts) => {
	receive(record);
	// Only the first `isOpen` call may add a text, because the second passes false for `tip`.
	expect([systems.isOpen(System.bag), systems.isOpen(System.bag, false), systems.isShow(System.bag)]).toEqual([
		isOpen,
		isOpen,
		isShown,
	]);
	expect(toast.mock.calls.flat()).toEqual(toasts);
});

test.each([
	["open", { isOpen: 1, lv: 70 }],
	["locked until a level", { lv: 70 }],
	["locked until a day", { lv: 70, needDay: 7 }],
])("a button to a system that is %s shows the same text as a tap", (_, record) => {
	receive({ id: System.guildWar, panelID: PanelId.guildWar, ...record });
	systems.isOpen(System.guildWar);
	// For an open system both sides are undefined: `lockOn` returns nothing and no text was
	// broadcast.
	expect([systems.lockOn(PanelId.guildWar)]).toEqual([toast.mock.calls[0]?.[0]]);
});

test("a dot of 2 counts for tabs but isn't red, later records are added, and only some systems count for the town", () => {
	receive({ id: 1207, dot: 1 }, { id: 206, dot: 2 });
	expect([systems.isRed(System.bag), systems.hasDot(System.heroes, System.bag), systems.isSystemdot]).toEqual([
		false,
		true,
		false,
	]);
	// 1207 keeps its dot of 1, while 1208 isn't in `notcityDot`, so its dot of 2 counts for the
	// town.
	receive({ id: 1208, dot: 2 });
	expect([systems.isRed(System.relic), systems.isSystemdot]).toEqual([true, true]);
});

test("a tab has the system of its screen, except where each panel id has its own", () => {
	receive(
		{ id: 901, panelID: 2001 },
		{ id: 1104, panelID: 1003 },
		{ id: 1002, panelID: 1603 },
		{ id: 2001, panelID: 2101 },
		{ id: 2002, panelID: 2111 },
	);
	// 2112 follows both 2101 and 2111, and the later record wins, so it gets 2002. 1006 and 1604
	// get nothing, because blocks 10 and 16 are separate.
	const found = [2001, 2004, 2104, 2112, 1003, 1006, 1604].map((panel) => systems.systemOfPanel(panel)?.id);
	expect(found).toEqual([901, 901, 2001, 2002, 1104, undefined, undefined]);
});

test("the systems that are unlocked next are found, even if another one never opens", () => {
	receive({ id: 502, lv: 20 }, { id: 501, lv: 20 }, { id: 101, lv: 1 }, { id: 1210, lv: 2 ** 31 - 1 });
	const next = (level: number) => systems.getNextRolesystem(level).map(({ id }) => id);
	// A level equal to `lv` still counts as next, so 20 finds the same systems as 2.
	expect([next(2), next(20), next(21), next(2 ** 31)]).toEqual([[501, 502], [501, 502], [1210], []]);
});
