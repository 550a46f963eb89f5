// Finds what is easily forgotten in a new feature, and would only be noticed in play.
import { beforeAll, expect, test, vi } from "vitest";
import { Sprite } from "#engine";
import type { PanelId } from "../assets/Script/configs/PanelDefine";
import { System } from "../assets/Script/configs/SystemDefine";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Hero } from "../assets/Script/role/Hero";
import { islandsOn } from "../assets/Script/ui/adventure/islands";
import { Panel } from "../assets/Script/ui/component/Panel";
import { kit } from "../assets/Script/ui/kit/kit";
import { entries } from "../assets/Script/ui/mainpanel/entries";
import { tabs } from "../assets/Script/ui/mainpanel/tabs";
import { screens } from "../assets/Script/ui/screens";
import { CenterBroadcast } from "../assets/Script/ui/Tips/CenterBroadcast";
import { systems } from "../catalogue";
import { systemLessons } from "../server/features/guide/lessons";
import { type GameDriver, startGame } from "./game";

/**
 * Links to these systems may open too early, because the buttons, tabs or pages of these systems are locked instead.
 */
const LOCKED_ELSEWHERE = [
	System.gold,
	System.runes,
	System.salvage,
	System.reroll,
	System.taskTrials,
	System.timetable,
	System.shop,
	System.adventure,
	System.dragon,
	System.reports,
];
/** Nodes that the client creates, or passes to the guide by name. */
const MADE_BY_CODE = ["banner1401", "freeSweep"];

let game: GameDriver;
beforeAll(async () => {
	game = await startGame();
});

/**
 * Calls `act`. Returns whether a toast says that something is locked, and the names of the screens that have opened.
 * Closes these screens again.
 */
async function answersTo(act: () => unknown) {
	const [toast, town] = [vi.spyOn(CenterBroadcast, "show"), Panel.shown];
	act();
	await game.run();
	const toasts = toast.mock.calls.flat().map(String);
	toast.mockRestore();
	const opened = Panel.shown.filter((panel) => !town.includes(panel));
	for (const panel of opened) panel.dismiss();
	return { isLocked: toasts.some((text) => text.includes("解锁")), opened: opened.map(({ name }) => name) };
}

const later = () => systems.all.filter(({ lv, panel }) => panel && lv > Hero.roleBase.lv);

test("a link to a system is refused until the player has reached its level: its route has a gate", async () => {
	const early: System[] = [];
	for (const { id, panel } of later())
		if ((await answersTo(() => PanelManager.open(panel))).opened.length > 0) early.push(id);
	expect(early.filter((id) => !LOCKED_ELSEWHERE.includes(id)).map((id) => System[id])).toEqual([]);
});

test("every icon in the town has a row in `entries` and a red dot, and a padlock if it can be locked", () => {
	const town = game.get("mianPanel");
	const parts = entries.flatMap(({ node, button, system }) => [
		node,
		`${node}/hongdian`,
		...(button ? [`${node}/${button}`] : []),
		...(system ? [`${node}/lock`] : []),
	]);
	expect(parts.filter((path) => !town.find(path))).toEqual([]);
	const icons = ["huodong", "top", "right"].flatMap((group) => town.get(group).children.map(({ name }) => name));
	expect(icons.filter((name) => !entries.some(({ node }) => node === name))).toEqual([]);
});

/**
 * The systems whose pictures these icons show. Their rows in `entries` name no system, because the icons only appear
 * during an event or lead to several systems.
 */
const OF_NO_SYSTEM = {
	duanZao: System.forge,
	zjm_icon_tianti: System.ladder,
	zjm_icon_wangzhe: System.king,
	zjm_icon_ghz: System.guildWar,
};

test("town, navigation bar and maps show a system with its own picture", async () => {
	const shown: [system: number, picture: string][] = [];
	const look = (screen: string, system: number, path: string) =>
		shown.push([system, game.get(screen).get(path, Sprite).path]);
	for (const { node, system = OF_NO_SYSTEM[node as keyof typeof OF_NO_SYSTEM] } of entries)
		if (system) look("mianPanel", system, `${node}/icon`);
	for (const [at, { image, system }] of tabs.entries())
		if (system) look("DaohangPanel", system, `${image}/spimg${at + 1}`);
	for (const map of ["MaoxianMapBottonPanel", "MaoxianMapTopPanel"] as const) {
		PanelManager.show(map);
		await game.run();
		for (const { system, node } of islandsOn(map)) look(map, system, `${node}/sign`);
		PanelManager.peek(map)?.dismiss();
	}
	expect(shown.length).toBeGreaterThan(25);
	const others = shown.filter(([id, picture]) => picture !== `image/icon/${systems.get(id).drawing}`);
	expect(others.map(([id, picture]) => [System[id], picture])).toEqual([]);
});

test("an icon that can't be opened yet has a padlock: its row in `entries` names its system", async () => {
	const screensOfLater = later().map(({ panel }) => screens.routes[panel as PanelId].screen);
	const unmarked: string[] = [];
	// Skip the entries with a `panel` or a `countdown`, because they only appear when the server offers them.
	for (const { node, open } of entries.filter(({ system, panel, countdown }) => !system && !panel && !countdown)) {
		const { isLocked, opened } = await answersTo(open);
		if (isLocked || opened.some((name) => screensOfLater.some((screen) => screen === name))) unmarked.push(node);
	}
	// The forge's icon has no padlock, because each page of the forge shows whether it is locked.
	expect(unmarked).toEqual(["duanZao"]);
});

test("each hand of the guide points at a node that exists in a prefab", () => {
	const named = Object.values(kit.sources).flatMap((source) => source.match(/(?<=")[^"\s]+(?=")/g) ?? []);
	const isNamed = (name: string) => named.includes(name) || named.includes(name.replace(/\d+$/, "<1..7>"));
	const aims = systemLessons.flatMap(({ steps }) => steps.flatMap(({ behavior = "" }) => behavior.split("|")[2] ?? []));
	expect(aims.length).toBeGreaterThan(30);
	const names = aims.flatMap((path) => path.split("/").slice(-1)).filter((name) => !MADE_BY_CODE.includes(name));
	expect(names.filter((name) => !isNamed(name))).toEqual([]);
});
