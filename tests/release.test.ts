// Runs the built game in a real Chromium, with lost files and unusual settings.
import type { Browser, Route } from "playwright-core";
import { afterAll, beforeAll, expect, test } from "vitest";
import { gameServerOf, pageSetting } from "../server/node/vitePlugin";
import { launchChromium } from "../tools/chromium";
import { openTab, startDevServer } from "../tools/devServer";
import { packOf } from "../tools/prefabsPlugin";
import { hostRelease } from "../tools/release";
import { gone, keepRouting, shown } from "./browser";

const TIMEOUT = 600_000;
const FIRST_FILE = "**/assets/index-*.js";

let release: Awaited<ReturnType<typeof hostRelease>>;
let server: Awaited<ReturnType<typeof startDevServer>>;
let browser: Browser;

beforeAll(async () => {
	release = await hostRelease();
	[server, browser] = await Promise.all([startDevServer(), launchChromium()]);
}, TIMEOUT);
afterAll(() => Promise.all([release?.close(), server?.close(), browser?.close()]));

async function openPage() {
	const { page, problems } = await openTab(browser, "about:blank", [640, 360]);
	await keepRouting(page);
	return { page, problems, gameServer: gameServerOf(server.vite) };
}

/** Returns the address of the file that contains this module, as a pattern. */
function fileOf(module: string) {
	const file = release.code.find((one) => one.type === "chunk" && one.moduleIds.some((id) => id.endsWith(module)));
	return `**/${file?.fileName}`;
}

test("a feature is loaded when it is first opened, and again after a lost file; if a new release has replaced it, a reload is offered", {
	timeout: TIMEOUT,
}, async () => {
	const { page, gameServer } = await openPage();
	await page.addInitScript(pageSetting(gameServer));
	await page.goto(`${release.url}?account=ann`);
	await shown(page, "MainUIPanel");
	await gone(page, "LoadingPanelNode");
	expect(release.sent.filter(({ path }) => /Help/.test(path))).toEqual([]);

	// After an update, the old pictures and fonts may be missing. The player must get a single message about it.
	await page.route("**/res/*", (route) => route.fulfill({ status: 403 }));
	await page.evaluate("PanelManager.open(1010)");
	await page.getByText("游戏已更新").waitFor();
	await page.getByText("稍后").click();

	const openHelp = () =>
		page.evaluate('PanelManager.call("HelpTipCommonPanel", "openHelpTip", "帮助", "饕餮", { x: 0, y: 0 })');
	// The file with the prefabs of the help windows. The game fetches it before the import, because some browsers
	// remember a failed import.
	const files = fileOf(packOf("Prefab/Help"));
	await page.route(files, (route) => route.abort());
	await Promise.all([
		page.waitForEvent("console", (line) => line.type() === "warning" && /fetch/.test(line.text())),
		openHelp(),
	]);
	expect(await page.locator("#retry").isVisible()).toBe(false);

	const replaced = [{ status: 404 }, { contentType: "text/html", body: "<title>The newest release</title>" }];
	for (const answer of replaced) {
		await page.unrouteAll();
		await page.route(files, (route) => route.fulfill(answer));
		await openHelp();
		await page.getByText("游戏已更新").waitFor();
		await page.getByText("稍后").click();
		expect(await page.locator("#retry").isVisible()).toBe(false);
	}

	await page.unrouteAll();
	await openHelp();
	await shown(page, "HelpTipCommonPanel");
});

test("a page whose first file is lost or invalid offers a reload; after that, the game also works with unusual settings", {
	timeout: TIMEOUT,
}, async () => {
	const { page, problems, gameServer } = await openPage();
	const odd = { GLOBAL_FRIENDS: ["ann"], GAME_PLATFORM: {} };
	const settings = { GLOBAL_IP: gameServer.url, GLOBAL_SERVER_ID: 1, GLOBAL_ACCOUNT: "bob", ...odd };
	await page.addInitScript(`Global = ${JSON.stringify(settings)}`);
	const reload = () => Promise.all([page.waitForEvent("load"), page.getByText("重新载入").click()]);

	await page.route(FIRST_FILE, (route) => route.abort());
	await page.goto(release.url);
	await page.getByText("游戏启动失败").waitFor();
	await page.unrouteAll();
	await page.route(FIRST_FILE, (route) => route.fulfill({ contentType: "text/javascript", body: "a future word" }));
	await reload();
	await page.getByText("游戏启动失败").waitFor();

	await page.unrouteAll();
	// If the code of the first fight is lost, a dialog must appear instead of an endless loading screen.
	await page.route(fileOf("/battle/BattleMap.ts"), (route) => route.abort());
	await reload();
	await page.getByText("资源加载失败").waitFor();
	await page.unrouteAll();
	// Only the problems of the new page count.
	page.once("framenavigated", () => (problems.length = 0));
	await reload();
	// On a slow machine, the first fight may already be over, and the naming screen open.
	await Promise.any(["BattleMap", "btnCreate"].map((name) => shown(page, name)));
	expect([await page.locator("#retry").isVisible(), problems]).toEqual([false, []]);
});

test("a reload is offered if the code is lost or takes long to load, and the game doesn't wait for the start picture", {
	timeout: TIMEOUT,
}, async () => {
	const { page } = await openPage();
	await page.clock.install();
	await page.route(FIRST_FILE, (route) => route.abort(), { times: 1 });
	await page.goto(release.url);
	await page.getByText("游戏启动失败").waitFor();
	await page.clock.fastForward(20_000);
	expect(await page.getByText("游戏启动失败").isVisible()).toBe(true);

	const held = [FIRST_FILE, fileOf("/Script/Main.ts")].map(
		(file) => new Promise<Route>((asked) => page.route(file, asked, { times: 1 })),
	);
	// The start picture never loads.
	await page.route("**/loginBg_R18.jpg", () => {});
	await page.goto(release.url, { waitUntil: "commit" });
	for (const asked of held) {
		const route = await asked;
		await page.clock.fastForward(20_000);
		await page.getByText("游戏还在载入").waitFor();
		await route.continue();
		await page.getByText("游戏还在载入").waitFor({ state: "hidden" });
		await page.clock.fastForward(10_000);
	}
});

test("the release contains the licences of everything in it, and no others", () => {
	const credits = release.code.find(({ fileName }) => fileName === "credits.txt");
	const text = credits?.type === "asset" ? String(credits.source) : "";
	const holders = ["Microsoft Corporation", "SIL OPEN FONT LICENSE", "ZCOOL KuaiLe", "Mathew Groves", "Mapbox"];
	expect(holders.filter((holder) => !text.includes(holder))).toEqual([]);
	expect(text).not.toMatch(/resvg|vitest|fontkit/);
});
