import { mkdirSync, writeFileSync } from "node:fs";
import type { Page } from "playwright-core";
import type { GameDriver } from "../tests/game";
import type { Director } from "../tests/scenes/page";
import type { Path, Scene, Step } from "../tests/scenes/Scene";
import { launchChromium } from "./chromium";
import { openTab, startDevServer } from "./devServer";

export const SCENES_PAGE = "tests/scenes/page.html";
const TILES_ON_A_SHEET = 12;
const DEFAULT_WAIT = 600;

type Tile = [caption: string, picture: string];

/**
 * Returns the source code of a value, so that the functions in it can run in the page. They can't use variables from
 * outside.
 */
function sourceOf(value: unknown): string {
	if (typeof value === "function" || value instanceof RegExp) return String(value);
	if (Array.isArray(value)) return `[${value.map(sourceOf)}]`;
	if (!value || typeof value !== "object") return String(JSON.stringify(value));
	return `{${Object.entries(value).map(([key, field]) => `${JSON.stringify(key)}: ${sourceOf(field)}`)}}`;
}

export function save(name: string, picture: string) {
	const path = `shots/${name.replace(/[^\p{L}\p{N}]+/gu, "-").replace(/^-/, "")}.png`;
	mkdirSync("shots", { recursive: true });
	writeFileSync(path, Buffer.from(picture.split(",")[1], "base64"));
	return path;
}

/**
 * Plays the game in a real browser, from Node. Time passes only in steps, and a frame is drawn only when a picture is
 * taken.
 */
export class Studio {
	private constructor(
		readonly page: Page,
		private readonly problems: string[],
		readonly close: () => Promise<unknown>,
	) {}

	static async open() {
		const [server, browser] = await Promise.all([startDevServer(), launchChromium()]);
		const close = () => Promise.all([server.close(), browser.close()]);
		try {
			const { page, problems } = await openTab(browser, server.url + SCENES_PAGE);
			if (!(await page.evaluate("'director' in window"))) throw new Error(problems.join("\n"));
			// Define this function, because tsx wraps each named function in a call of it.
			await page.evaluate("void (window.__name = (fn) => fn)");
			return new Studio(page, problems, close);
		} catch (error) {
			await close();
			throw error;
		}
	}

	/**
	 * Sets the size of the page. A side below 500 pixels means a phone, whose screen has two pixels for each CSS pixel.
	 * So both sides are doubled.
	 */
	async resize(width: number, height: number) {
		const density = Math.min(width, height) < 500 ? 2 : 1;
		await this.page.setViewportSize({ width: width * density, height: height * density });
		await this.page.evaluate("dispatchEvent(new Event('resize'))");
	}

	/** Plays a scene in a new world. `scene` is the name of a test scene, or a scene of your own. */
	async play(scene: string | Scene) {
		await this.call("begin", scene);
		await this.call("arrive");
	}

	/**
	 * Continues from the current state of the game. Unless the last step is a number, the game runs on for a moment
	 * after it.
	 */
	walk(...steps: Step[]) {
		return this.call("walk", typeof steps.at(-1) === "number" ? steps : [...steps, DEFAULT_WAIT]);
	}

	/** Calls the function in the page. It can't use variables from outside. */
	read<Result>(look: (game: GameDriver) => Result): Promise<Awaited<Result>> {
		return this.page.evaluate(`(${look})(game)`);
	}

	texts(below: Path = "Canvas") {
		return this.call("texts", below);
	}

	/** Saves a PNG in shots/ and returns its path. */
	async shot(name: string) {
		return save(name, await this.call("picture"));
	}

	/** Takes this number of pictures, one every `every` milliseconds, and saves them on contact sheets. */
	async takeFrames(name: string, frames: number, every: number) {
		const tiles: Tile[] = [];
		for (let frame = 1; frame <= frames; frame++) {
			await this.walk(every);
			tiles.push([`${frame * every} ms`, await this.call("picture")]);
		}
		return this.sheets(name, tiles);
	}

	async sheets(name: string, tiles: Tile[]) {
		const paths: string[] = [];
		for (let first = 0; first < tiles.length; first += TILES_ON_A_SHEET) {
			const sheet = await this.call("contactSheet", tiles.slice(first, first + TILES_ON_A_SHEET));
			paths.push(save(tiles.length > TILES_ON_A_SHEET ? `${name}-${paths.length + 1}` : name, sheet));
		}
		return paths;
	}

	/** Returns the errors and warnings of the current scene since the last call. */
	async faults() {
		return [...this.problems.splice(0), ...(await this.call("takeFaults"))];
	}

	/**
	 * Calls a function of `director` in tests/scenes/page.ts. Returns the answer only after a `setTimeout`, because a
	 * busy browser sometimes garbage-collects the promise otherwise.
	 */
	call<Name extends keyof Director>(name: Name, ...values: Parameters<Director[Name]>) {
		return this.page.evaluate<Awaited<ReturnType<Director[Name]>>>(`(async () => {
			const answer = await director.${name}(...${sourceOf(values)});
			await new Promise((next) => setTimeout(next));
			return answer;
		})()`);
	}
}
