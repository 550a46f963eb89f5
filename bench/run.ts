// npm run bench -- [PATTERN]: measures the groups that match. The run fails if a result exceeds its limit.
import type { Browser, Page } from "playwright-core";
import { launchChromium } from "../tools/chromium";
import { openTab, startDevServer } from "../tools/devServer";
import { battle } from "./battle";
import { download } from "./download";
import { engine } from "./engine";
import { entry } from "./entry";
import { bag, boards, cabinet } from "./fullLists";
import { idle } from "./idle";
import { line } from "./line";
import { memory } from "./memory";
import { screens } from "./screens";
import { server as gameServer } from "./server";
import { swipe } from "./swipe";
import { town } from "./town";
import { widgets } from "./widgets";

export interface Result {
	name: string;
	value: string;
	failed?: boolean;
}

export interface Workbench {
	browser: Browser;
	server: Awaited<ReturnType<typeof startDevServer>>;
	/** Opens a page of the development server. */
	open(address: string): Promise<Page>;
	/** The part of the pattern after the group's name: "heroes" in "screens/heroes". */
	only: string;
}

const groups: Record<string, (workbench: Workbench) => Promise<Result[]> | AsyncIterable<Result>> = {
	server: gameServer,
	widgets,
	engine,
	town,
	cabinet,
	boards,
	bag,
	screens,
	battle,
	idle,
	swipe,
	entry,
	download,
	line,
	memory,
};
const [, groupPattern, only] = /^([^/]*\/?)(.*)/.exec(process.argv[2] ?? "") ?? [];
const pattern = new RegExp(groupPattern ?? "");

// The clock of an isolated page has steps of 5 µs instead of 100.
const isolation = { "Cross-Origin-Opener-Policy": "same-origin", "Cross-Origin-Embedder-Policy": "require-corp" };
const [server, browser] = await Promise.all([startDevServer(isolation), launchChromium()]);
const problems: string[][] = [];
const open = async (address: string) => {
	const tab = await openTab(browser, server.url + address);
	problems.push(tab.problems);
	return tab.page;
};

try {
	for (const [group, measure] of Object.entries(groups)) {
		if (!pattern.test(`${group}/`)) continue;
		for await (const { name, value, failed } of await measure({ browser, server, open, only })) {
			console.log(`${name.padEnd(52)} ${value}${failed ? "  FAILED" : ""}`);
			if (failed) process.exitCode = 1;
		}
		for (const context of browser.contexts()) await context.close();
	}
} finally {
	for (const line of problems.flat()) console.error(line);
	await Promise.all([server.close(), browser.close()]);
}
