// npm run play [BROWSER]…: plays the built game in dist/ with mouse and keys, in these browsers or in all that are
// installed. Plays from the login to the first fights, and then sends a chat message from a second account.
// Also checks that translucent pictures are as bright as they should be.
import assert from "node:assert/strict";
import { spawn } from "node:child_process";
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { createInterface } from "node:readline";
import { setTimeout } from "node:timers/promises";
import { launchChromium } from "../tools/chromium";
import { openTab } from "../tools/devServer";
import { save } from "../tools/Studio";
import { type Size, type Tab, webDrivers } from "../tools/webDriver";
import { glassBrightness, hasCome, isHeard, placeOf } from "./browser";

/** How often each goal is checked before the run fails. Pages that draw slowly need many checks. */
const MAX_LOOKS = 200;
/** In milliseconds: how long a page that draws slowly may take for an answer. */
const MAX_ANSWER = 60_000;
const SIZE: Size = [640, 360];
const A_MOMENT = 150;
const ASIDE = { x: 20, y: 160 };
/** The first of these nodes that is visible is clicked. `shouzhi` is the guide's hand. */
const CONTROLS = ["agree", "btnStart", "skipnode", "btnRandom", "shouzhi"];
const MILESTONES = ["btnStart", "BattleMap", "CreateRolePanel", "HeroShowPanel", "CombatMainPanel", "win_node"];
const LINE = "大家好，我来了";

async function openChromium(): Promise<Tab> {
	const browser = await launchChromium();
	const { page, problems } = await openTab(browser, "about:blank", SIZE);
	return {
		goTo: (url) => page.goto(url),
		problems: async () => problems.splice(0),
		run: (look, argument) => page.evaluate(look as never, argument) as never,
		click: ({ x, y }) => page.mouse.click(x, y),
		type: (text) => page.keyboard.type(text),
		picture: async () => (await page.screenshot()).toString("base64"),
		close: () => browser.close(),
	};
}

const browsers: Record<string, (() => Promise<Tab>) | undefined> = { chromium: openChromium, ...webDrivers(SIZE) };

/** Rejects if the answer takes too long, because a page that hangs never answers. */
async function inTime<Result>(answer: Promise<Result>) {
	const late = setTimeout(MAX_ANSWER, undefined, { ref: false }).then(() => {
		throw new Error("the page does not answer");
	});
	return Promise.race([answer, late]);
}

async function play(tab: Tab, address: string, player: string) {
	async function press(...names: string[]) {
		const place = await tab.run(placeOf, names);
		if (!place) return undefined;
		await setTimeout(A_MOMENT);
		// Only click a node that stands still. A click on a moving one could hit something else.
		const now = await tab.run(placeOf, names);
		if (now && Math.hypot(now.x - place.x, now.y - place.y) < 2) await tab.click(now);
		return place.name;
	}
	async function until(goal: string, isReached: () => Promise<unknown>, act: () => Promise<unknown> = async () => {}) {
		for (let look = 1; !(await inTime(isReached())); look++) {
			assert(look < MAX_LOOKS, `"${goal}" has not come`);
			await inTime(act());
			await setTimeout(500);
		}
		console.log(`${player} reached ${goal}`);
	}
	const comes = (name: string) => () => tab.run(hasCome, name);
	async function goOn() {
		const pressed = await press(...CONTROLS);
		if (pressed === "btnRandom") {
			await setTimeout(1000);
			await press("btnCreate");
		}
		// Don't click during a fight: that could close its result before it is noticed.
		if (!pressed && !(await tab.run(placeOf, "BattleMap"))) await tab.click(ASIDE);
	}

	await tab.goTo(`${address}?login=servers&account=${player}`);
	for (const milestone of MILESTONES) await until(milestone, comes(milestone), goOn);
	await until("Grid", comes("Grid"));
	assert.deepEqual(await tab.problems(), []);

	await tab.goTo(`${address}?account=${player}2`);
	await until("MainUIPanel", comes("MainUIPanel"));
	await until("edit", comes("edit"), () => press("msg"));
	const isTyping = () => tab.run(() => document.activeElement?.tagName === "INPUT", "");
	await until("focus", isTyping, () => press("edit"));
	await tab.type(LINE);
	await until(
		"chat line",
		() => tab.run(isHeard, LINE),
		() => press("sendBtn"),
	);
	const brightness = await tab.run(glassBrightness, "");
	assert(Math.abs(brightness - 1) < 0.02, `translucent pictures are drawn with ${brightness} of their brightness`);
	assert.deepEqual(await tab.problems(), []);
}

async function playIn(name: string, address: string) {
	const tab = await browsers[name]?.();
	if (!tab) return console.log(`${name} is not installed here, and left out`);
	try {
		await play(tab, address, name);
	} catch (error) {
		console.error(`${name} ended as ${save(`play-${name}`, `,${await inTime(tab.picture())}`)} shows.`);
		throw error;
	} finally {
		await inTime(tab.close());
	}
	console.log(`the release plays in ${name}`);
}

async function addressIn(output: NodeJS.ReadableStream) {
	for await (const line of createInterface(output)) {
		const [address] = /http:\/\/127\.0\.0\.1:\d+\//.exec(line) ?? [];
		if (address) return address;
	}
	throw new Error("the release is not served");
}

const asked = process.argv.slice(2);
for (const name of asked)
	assert(name in browsers, `there is no browser "${name}", only ${Object.keys(browsers).join(", ")}`);

const data = mkdtempSync(join(tmpdir(), "kingdom-"));
const env = { ...process.env, PORT: "0", GAME_PORT: "0", GAME_DATA: data, GAME_COMMANDS: "0", NO_COLOR: "1" };
const site = spawn(process.execPath, ["--import", "tsx", "tools/serve.ts"], {
	env,
	stdio: ["ignore", "pipe", "inherit"],
});
try {
	const address = await addressIn(site.stdout);
	site.stdout.resume();
	const names = asked.length > 0 ? asked : Object.keys(browsers);
	const plays = await Promise.allSettled(names.map((name) => playIn(name, address)));
	for (const play of plays) if (play.status === "rejected") throw play.reason;
} finally {
	site.kill();
	rmSync(data, { recursive: true, force: true });
}
