// npm run shot -- NAME… [--size WxH]… [--wait MS] [--frames N --every MS]: saves pictures in shots/. A name is a scene
// ("town/portrait"), a feature or a pattern of scenes ("town", "*/tip*"), a prefab, or a gallery in preview/galleries/.
import { readdirSync } from "node:fs";
import { basename } from "node:path";
import { parseArgs } from "node:util";
import { launchChromium } from "./chromium";
import { openTab, startDevServer } from "./devServer";
import { Studio, save } from "./Studio";

const { values, positionals: names } = parseArgs({
	allowPositionals: true,
	options: {
		size: { type: "string", multiple: true, default: ["1280x720"] },
		wait: { type: "string" },
		frames: { type: "string" },
		every: { type: "string", default: "200" },
	},
});
if (names.length === 0) throw new Error("name a scene, a prefab or a gallery: npm run shot -- town --size 1577x720");

const scripts = readdirSync("assets/Script", { recursive: true, encoding: "utf8" }).map((file) => basename(file));
const isOfScenes = (name: string) => name.includes("*") || scripts.includes(`${name.split("/")[0]}.scenes.ts`);
const sidesOf = (size: string) => size.split("x").map(Number) as [number, number];

function log(paths: string[], problems: string[] = []) {
	console.log([paths.join("\n"), ...problems].join("\n  "));
	if (problems.length > 0) process.exitCode = 1;
}

/** Takes a picture of a scene. If the scene fails, the picture shows where it stopped. */
async function shootScene(studio: Studio, scene: string, size: string) {
	const paths: string[] = [];
	const problems: string[] = [];
	try {
		await studio.call("begin", scene);
		if (!values.frames) await studio.call("arrive");
		if (values.wait) await studio.walk(Number(values.wait));
		if (values.frames)
			paths.push(...(await studio.takeFrames(`${scene}-frames-${size}`, Number(values.frames), Number(values.every))));
	} catch (error) {
		problems.push(`FAILED: ${(error as Error).message.replace(/^page.evaluate: Error: |\n +at .*/g, "")}`);
	}
	const picture = await studio.call("picture");
	if (paths.length === 0) paths.push(save(`${scene}-${size}`, picture));
	problems.push(...(await studio.faults()));
	log(paths, problems);
	return [problems.length > 0 ? `${scene} FAILED` : scene, picture] as [string, string];
}

async function shootScenes(patterns: string[]) {
	const studio = await Studio.open();
	try {
		for (const size of values.size) {
			await studio.resize(...sidesOf(size));
			for (const pattern of patterns) {
				const tiles = [];
				for (const scene of await studio.call("scenesLike", pattern)) tiles.push(await shootScene(studio, scene, size));
				if (tiles.length === 0) log([pattern], await studio.call("scenesLike", pattern.split("/")[0]).then(noSuch));
				if (tiles.length > 1 && !values.frames) log(await studio.sheets(`${pattern}-sheet-${size}`, tiles));
			}
		}
	} finally {
		await studio.close();
	}
}

const noSuch = (others: string[]) => ["no such scene", ...others];

async function shootPreviews(shown: string[]) {
	const [server, browser] = await Promise.all([startDevServer(), launchChromium()]);
	try {
		for (const name of shown)
			for (const size of values.size) {
				const address = `${server.url}preview/stage.html?show=${encodeURIComponent(name)}&still=${values.wait ?? 1200}`;
				const sides = sidesOf(size);
				const { page, problems } = await openTab(browser, address, sides, Math.min(...sides) < 500 ? 2 : 1);
				const state = await page.waitForSelector("html[data-state]", { state: "attached" });
				const path = `shots/${name.replace(/\W+/g, "-")}-${size}.png`;
				await page.screenshot({ path });
				if ((await state.getAttribute("data-state")) !== "shown") process.exitCode = 1;
				console.log([path, ...problems].join("\n  "));
				await page.close();
			}
	} finally {
		await Promise.all([server.close(), browser.close()]);
	}
}

const previews = names.filter((name) => !isOfScenes(name));
if (previews.length < names.length) await shootScenes(names.filter(isOfScenes));
if (previews.length > 0) await shootPreviews(previews);
