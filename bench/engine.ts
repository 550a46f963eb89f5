import type { Page } from "playwright-core";
import type { Bench } from "./page";
import type { Result, Workbench } from "./run";

declare const bench: Bench;

/**
 * Counts the live objects of a class, after a garbage collection. `which` is the code of a function that selects them
 * in the page.
 */
export async function alive(page: Page, prototype: string, which = "() => true") {
	const session = await page.context().newCDPSession(page);
	await session.send("HeapProfiler.collectGarbage");
	const { result } = await session.send("Runtime.evaluate", { expression: prototype });
	const { objects } = await session.send("Runtime.queryObjects", { prototypeObjectId: result.objectId ?? "" });
	const length = await session.send("Runtime.callFunctionOn", {
		objectId: objects.objectId,
		functionDeclaration: `function () { return this.filter(${which}).length; }`,
	});
	await session.detach();
	return Number(length.result.value);
}

export async function engine({ open }: Workbench): Promise<Result[]> {
	const page = await open("bench/page.html");
	await page.waitForFunction("window.bench");
	const results: Result[] = [];
	for (const scene of await page.evaluate(() => bench.scenes)) {
		const [ours, plain] = await page.evaluate((name) => bench.race(name), scene);
		const time = `${(ours.milliseconds / plain.milliseconds).toFixed(2)} × plain PixiJS (${ours.milliseconds.toFixed(2)} against ${plain.milliseconds.toFixed(2)} ms)`;
		results.push({
			name: `engine/${scene}`,
			value: `${time}, ${ours.draws} against ${plain.draws} draws, ${ours.rebuilds.toFixed(2)} lists rebuilt a frame`,
			failed: ours.draws > plain.draws || ours.rebuilds > plain.rebuilds,
		});
	}

	const after = async (count: number) => {
		await page.evaluate((times) => bench.openAndClose("Prefab/preview/KitPre", times), count);
		return alive(page, "containerPrototype");
	};
	const [first, last] = [await after(2), await after(100)];
	return [
		...results,
		{
			name: "engine/a screen made and destroyed 100 times",
			value: `${last - first} more live objects`,
			failed: last > first,
		},
	];
}
