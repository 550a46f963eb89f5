import { messages } from "../assets/Script/net/wire/messages";
import type { Result, Workbench } from "./run";

const RUNS = 5;

/** Runs in the page before its scripts: notes when the message with this id arrives. */
const noteArrival = (id: number) => `
	WebSocket = class extends WebSocket {
		constructor(...args) {
			super(...args);
			this.addEventListener("message", ({ data }) => {
				if (data instanceof ArrayBuffer && new DataView(data).getInt16(2) === ${id}) window.arrival ??= performance.now();
			});
		}
	};`;

/**
 * Measures the time from the start of the page to the server's message that opens the town, on the development server.
 */
export async function entry({ open }: Workbench): Promise<Result[]> {
	const page = await open("?account=bench");
	await page.addInitScript(noteArrival(messages.GC_ENTER_CITY[0]));
	const address = page.url();
	const times: number[] = [];
	// The first run only fills the caches. Its time doesn't count.
	for (let run = 0; run <= RUNS; run++) {
		// Wait until the software drawing of the last run has ended, or it would count in this one.
		await page.goto("about:blank");
		await page.waitForTimeout(1000);
		await page.goto(address);
		times.push(Number(await (await page.waitForFunction("window.arrival")).jsonValue()));
	}
	const median = times.slice(1).sort((a, b) => a - b)[Math.floor(RUNS / 2)];
	return [{ name: "entry/page to town, warm cache", value: `${(median / 1000).toFixed(2)} s` }];
}
