// The built game in a real Chromium, on host pages that do as they like.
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
	const { page, complaints } = await openTab(browser, "about:blank", [640, 360]);
	await keepRouting(page);
	return { page, complaints, gameServer: gameServerOf(server.vite) };
}

/** The address of the file that holds this module. */
function fileOf(module: string) {
	const file = release.code.find((one) => one.type === "chunk" && one.moduleIds.some((id) => id.endsWith(module)));
	return `**/${file?.fileName}`;
}

test("a feature comes when it is first opened, again after a file of it was lost, and not once a release has replaced it", {
	timeout: TIMEOUT,
}, async () => {
	const { page, gameServer } = await openPage();
	await page.addInitScript(pageSetting(gameServer));
	await page.goto(`${release.url}?account=ann`);
	await shown(page, "MainUIPanel");
	await gone(page, "LoadingPanelNode");
	expect(release.sent.filter(({ path }) => /Help/.test(path))).toEqual([]);

	// Pictures and letters stay away after an update, too, which is said once.
	await page.route("**/res/*", (route) => route.fulfill({ status: 403 }));
	await page.evaluate("PanelManager.open(1010)");
	await page.getByText("游戏已更新").waitFor();
	await page.getByText("稍后").click();

	const openHelp = () =>
		page.evaluate('PanelManager.call("HelpTipCommonPanel", "openHelpTip", "帮助", "饕餮", { x: 0, y: 0 })');
	// The file of its prefabs: were that lost in an import, the browser would never ask for it again.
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

test("a page whose first file is lost or too new offers a reload and waits; then its odd settings play", {
	timeout: TIMEOUT,
}, async () => {
	const { page, complaints, gameServer } = await openPage();
	const odd = { GLOBAL_FRIENDS: ["ann"], GAME_PLATFORM: {} };
	const settings = { GLOBAL_IP: gameServer.url, GLOBAL_SERVER_ID: 1, GLOBAL_ACCOUNT: "bob", ...odd };
	await page.addInitScript(`Global = ${JSON.stringify(settings)}`);
	let loads = 0;
	page.on("load", () => loads++);

	await page.route(FIRST_FILE, (route) => route.abort());
	await page.goto(release.url);
	await page.getByText("游戏启动失败").waitFor();
	await page.unrouteAll();
	await page.route(FIRST_FILE, (route) => route.fulfill({ contentType: "text/javascript", body: "a future word" }));
	await page.getByText("重新载入").click();
	await page.waitForEvent("load");
	await page.getByText("游戏启动失败").waitFor();

	await page.unrouteAll();
	// Nor may the loading screen stay for ever when the code of the first fight is lost.
	await page.route(fileOf("/battle/BattleMap.ts"), (route) => route.abort());
	await page.getByText("重新载入").click();
	await page.getByText("资源加载失败").waitFor();
	await page.unrouteAll();
	complaints.length = 0;
	await page.getByText("重新载入").click();
	// On a busy machine the first fight is over unseen by now, and the name is asked for.
	await Promise.any(["BattleMap", "btnCreate"].map((name) => shown(page, name)));
	expect([await page.locator("#retry").isVisible(), loads, complaints]).toEqual([false, 4, []]);
});

test("whoever waits long for the code is offered a reload, until it comes; nobody waits long for the picture", {
	timeout: TIMEOUT,
}, async () => {
	const { page } = await openPage();
	const held = [FIRST_FILE, fileOf("/Script/Main.ts")].map(
		(file) => new Promise<Route>((asked) => page.route(file, asked, { times: 1 })),
	);
	// The start picture never comes.
	await page.route("**/loginBg_R18.jpg", () => {});
	await page.clock.install();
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

test("the licences of what is in it come along, and of nothing else", () => {
	const credits = release.code.find(({ fileName }) => fileName === "credits.txt");
	const text = credits?.type === "asset" ? String(credits.source) : "";
	const holders = ["Microsoft Corporation", "SIL OPEN FONT LICENSE", "ZCOOL KuaiLe", "Mathew Groves", "Mapbox"];
	expect(holders.filter((holder) => !text.includes(holder))).toEqual([]);
	expect(text).not.toMatch(/resvg|vitest|fontkit/);
});
