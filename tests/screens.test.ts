import { beforeEach, expect, test, vi } from "vitest";
import { Comopen } from "../assets/Script/Comopen";
import { PanelDefine, panelIds } from "../assets/Script/configs/PanelDefine";
import { systemIds } from "../assets/Script/configs/SystemDefine";
import { battles } from "../assets/Script/manager/gates";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import type { ScreenName } from "../assets/Script/manager/Screens";
import { YunyingHandler } from "../assets/Script/net/handler/YunyingHandler";
import { Hero } from "../assets/Script/role/Hero";
import { Panel } from "../assets/Script/ui/component/Panel";
import { ScreenStack } from "../assets/Script/ui/component/ScreenStack";
import { screens } from "../assets/Script/ui/screens";
import { CenterBroadcast } from "../assets/Script/ui/Tips/CenterBroadcast";
import { items, systems } from "../catalogue";
import { waysTo } from "../server/features/items/ways";
import { type GameDriver, type Play, startGame } from "./game";

const NOT_OPEN = "功能尚未开放，敬请期待";
/** By panel id: other screens that may open together with that panel. */
const COMPANY: Record<number, string[] | undefined> = {
	1710: ["BraveManTriedGuidePanel"],
	1713: ["BingLongGuidePanel"],
	1002: ["guajiMapPanel", "RoleLvUpPanel", "WeakGuidePanel"],
	// At level 30, the server refuses the resonance tab, but the heroes are visible.
	1107: ["HeroListPanel"],
	1305: ["DrawMainPanel"],
	1306: ["DrawMainPanel"],
	1307: ["DrawMainPanel"],
};
/**
 * Panel ids that can't be opened alone: the sources of an item and a single hero need an argument, and the screen for
 * choosing a name closes if the player has one.
 */
const NEED_AN_ARGUMENT = [1005, 1007, 1103];
/** In milliseconds: enough to open every screen of the game twice. */
const TWO_TOURS = 300_000;
const toast = vi.spyOn(CenterBroadcast, "show");

beforeEach(() => void toast.mockClear());

/** Starts a game without banners, whose changes would disturb the count of living objects. */
async function quietTown(play?: Play) {
	const game = await startGame(play);
	await game.command("banners");
	await game.run(3000);
	return game;
}

/** Returns the toasts that appear after an action. */
async function toldAfter(game: GameDriver, act: () => unknown) {
	toast.mockClear();
	act();
	await game.run();
	return toast.mock.calls.flat();
}

test("ids and systems have their constants", () => {
	expect([PanelDefine.PANEL_ID_1001, PanelDefine.PANEL_ID_2701]).toEqual([1001, 2801]);
	expect([2801, 2701, 1005, 1102].map(PanelDefine.getPanelName)).toEqual(["主面板", "", "", "英雄"]);
	expect(systems.all.map(({ id }) => id)).toEqual(systemIds);
});

test(
	"every id opens a screen or explains once why it doesn't, other numbers do nothing, and no objects are left",
	async () => {
		const game = await quietTown({ server: { unlockAll: true } });
		await game.command("level 30", "guild");
		game.dropPopups();
		const town = Panel.shown;
		const tour = async () => {
			for (const id of [...panelIds, 0, 2701]) {
				const acts = PanelManager.canOpen(id) && !NEED_AN_ARGUMENT.includes(id) && !PanelManager.getPanelOpen(id);
				const toasts = await toldAfter(game, () => PanelManager.open(id));
				const opened = Panel.shown.filter((panel) => !town.includes(panel));
				const answers = [...toasts, ...opened.map(({ name }) => name).filter((name) => !COMPANY[id]?.includes(name))];
				expect.soft(answers, `${id}: ${answers}`).toHaveLength(Number(acts));
				for (const panel of opened) panel.dismiss();
				Comopen.isShowMainpanel(true);
			}
			await game.run(30_000);
			return game.liveObjects();
		};
		expect(await tour()).toEqual(await tour());
	},
	TWO_TOURS,
);

test("each link of the catalogue can be opened", () => {
	const files = import.meta.glob<Record<string, unknown>>("../catalogue/*.json", { eager: true, import: "default" });
	const links = new Set(items.all.flatMap(({ id }) => waysTo(id)));
	// Skip `entries` and `gifts`, because their `panel` is the tab that shows them, not a link.
	JSON.stringify(files, (key, value) => {
		if (key === "panel" && value) links.add(value);
		return key === "entries" || key === "gifts" ? undefined : value;
	});
	expect(links.size).toBeGreaterThan(40);
	expect([...links].filter((id) => !PanelManager.canOpen(id) || NEED_AN_ARGUMENT.includes(id))).toEqual([]);
});

test("gates are checked in their order, and explain a refusal", async () => {
	const game = await startGame();
	const open = (id: number) => toldAfter(game, () => PanelManager.open(id));
	const resume = vi.spyOn(battles, "resumeBattle").mockReturnValue(true);
	expect(await open(1603)).toEqual(["您当前还未加入公会", `${systems.get(1001).lv}级解锁`]);
	Hero.changeRole({ unionUuid: "guild" });
	expect(await open(1603)).toEqual([`${systems.get(1002).lv}级解锁`]);
	expect(resume).not.toHaveBeenCalled();
	await game.command("unlock 1002");
	expect(await open(1603)).toEqual([]);
	expect(resume.mock.calls).toEqual([[11]]);
	resume.mockRestore();

	expect(await toldAfter(game, () => PanelManager.openUserInfo("x", "别处"))).toEqual(["当前玩家不属于本服，无法查看"]);
});

test("`mayOpen` recognises a locked system, whichever function guards its screen", async () => {
	const game = await startGame();
	const answers: boolean[] = [];
	const toasts = await toldAfter(game, () => answers.push(...[1401, 1709, 3402, 1301].map(PanelManager.mayOpen)));
	expect(answers).toEqual([false, false, false, true]);
	expect(toasts).toEqual([501, 1205, 1401].map((id) => `${systems.get(id).lv}级解锁`));
});

test("on a slow connection, no late answer opens a screen over the one that the player has opened since", async () => {
	const game = await startGame({ server: { unlockAll: true } });
	await game.command("level 100");
	game.delayRequests(1500);
	for (const id of Object.keys(screens.routes).map(Number)) PanelManager.open(id);
	await game.run(100);
	for (const panel of Panel.shown) if (!["MainUIPanel", "DaohangPanel"].includes(panel.name)) panel.directClose();
	await game.tap("msg/btn");
	await game.run(4000);
	expect(game.requests("CG_YUNYING_OPEN_LV").length).toBeGreaterThan(0);
	expect(ScreenStack.openPanels.findLast((panel) => panel.isBlockInputEvents)?.name).toBe("ChatPanel");
});

test("the answers about events open the screens that they name, or say that they aren't open", async () => {
	const game = await startGame();
	await game.command("level 30", "icon 3501 0");
	const { GC_YUNYING_OPEN_LV: openLevel, GC_YUNYING_GROUP_LIST: groupList } = YunyingHandler;
	const welfare = vi.spyOn(PanelManager, "openWelfare").mockImplementation(() => {});
	expect(await toldAfter(game, () => PanelManager.open(3501))).toEqual([NOT_OPEN]);
	expect(await toldAfter(game, () => openLevel?.(3502, 31))).toEqual([NOT_OPEN]);
	expect(await toldAfter(game, () => openLevel?.(3505, 30))).toEqual([]);
	expect(welfare.mock.calls).toEqual([[3505]]);
	welfare.mockRestore();

	expect(await toldAfter(game, () => groupList?.(7031, []))).toEqual([NOT_OPEN]);
	expect(await toldAfter(game, () => groupList?.(3301, []))).toEqual([]);
	for (const id of [3705, 7001]) await toldAfter(game, () => PanelManager.open(id));
	expect(game.requests("CG_YUNYING_GROUP_LIST").flat()).toEqual(expect.arrayContaining([3704, 7000]));
});

test.each<ScreenName>(["HelpTipCommonPanel", "HelpTipRulePanel", "RoleLvUpPanel", "guideSpeakPromptPanel"])(
	"%s leaves nothing behind, however often it opens",
	async (name) => {
		const game = await quietTown();
		const visit = async (times: number) => {
			for (let i = 0; i < times; i++) {
				PanelManager.show(name);
				PanelManager.show(name);
				await game.run(100);
				expect(PanelManager.isOpened(name)).toBe(true);
				PanelManager.peek(name)?.close();
			}
			await game.run(3000);
			return { ...game.liveObjects(), own: [...(PanelManager.peek(name)?.walk() ?? [])].length };
		};
		expect(await visit(1)).toEqual(await visit(100));
	},
);
