// npm run play: serves dist/ as `npm run serve` does, and plays it with the mouse from the login to the first reward.
import assert from "node:assert/strict";
import { spawn } from "node:child_process";
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { createInterface } from "node:readline";
import type { Page } from "playwright-core";
import { launchChromium } from "../tools/chromium";
import { openTab } from "../tools/devServer";
import { placeOf } from "./browser";

const LONGEST_PLAY = 8 * 60_000;
const [WIDTH, HEIGHT] = [640, 360];
const ASIDE = { x: 20, y: 160 };
/** The first of these that shows is pressed; `shouzhi` is the guide's hand. */
const CONTROLS = ["agree", "btnStart", "skipnode", "btnCreate", "shouzhi"];
const MILESTONES = ["btnStart", "BattleMap", "CreateRolePanel", "HeroShowPanel", "CombatMainPanel", "win_node"];

async function playUntil(page: Page, milestone: string, deadline: number) {
	const press = async (name: string) => {
		const place = await page.evaluate(placeOf, name);
		if (place) await page.mouse.click(place.x, place.y);
		return !!place;
	};
	while (!(await page.evaluate(placeOf, milestone))) {
		assert(Date.now() < deadline, `"${milestone}" has not come`);
		if (await press("btnRandom")) await page.waitForTimeout(1000);
		let hasPressed = false;
		for (const control of CONTROLS) hasPressed ||= await press(control);
		// Nothing is tapped in a fight: its result would go unseen.
		if (!hasPressed && !(await page.evaluate(placeOf, "BattleMap"))) await page.mouse.click(ASIDE.x, ASIDE.y);
		await page.waitForTimeout(500);
	}
	console.log(`reached ${milestone}`);
}

async function addressIn(output: NodeJS.ReadableStream) {
	for await (const line of createInterface(output)) {
		const [address] = /http:\/\/127\.0\.0\.1:\d+\//.exec(line) ?? [];
		if (address) return address;
	}
	throw new Error("the release is not served");
}

const data = mkdtempSync(join(tmpdir(), "kingdom-"));
const env = { ...process.env, PORT: "0", GAME_PORT: "0", GAME_DATA: data, GAME_COMMANDS: "0", NO_COLOR: "1" };
const site = spawn(process.execPath, ["--import", "tsx", "tools/serve.ts"], {
	env,
	stdio: ["ignore", "pipe", "inherit"],
});
const browser = await launchChromium();
try {
	const { page, complaints } = await openTab(browser, await addressIn(site.stdout), [WIDTH, HEIGHT]);
	site.stdout.resume();
	const deadline = Date.now() + LONGEST_PLAY;
	for (const milestone of MILESTONES) await playUntil(page, milestone, deadline);
	await page.waitForFunction(placeOf, "Grid");
	assert.deepEqual(complaints, []);
	console.log("the release plays");
} finally {
	site.kill();
	await browser.close();
	rmSync(data, { recursive: true, force: true });
}
