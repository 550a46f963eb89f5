import type { GameDriver } from "../tests/game";
import type { Director } from "../tests/scenes/page";
import { SCENES_PAGE } from "../tools/Studio";
import { alive } from "./engine";
import type { Result, Workbench } from "./run";

declare const director: Director;
declare const game: GameDriver;

/**
 * By what share the live objects may increase. Heroes who are shown for the first time fill caches, for example with
 * their pictures.
 */
const SLACK = { newHeroes: 0.06, knownHeroes: 0.01 };

/** Measures what swiping through the player's heroes leaves in memory. */
export async function swipe({ open }: Workbench): Promise<Result[]> {
	const page = await open(SCENES_PAGE);
	await page.setViewportSize({ width: 128, height: 72 });
	await page.waitForFunction("window.director");
	await page.evaluate(() => director.begin("hero/first").then(director.arrive));
	const after = async (...runs: [count: number, by: number][]) => {
		const drags = runs.flatMap(([count, by]) => Array<number>(count).fill(by));
		const state = await page.evaluate(async (distances) => {
			// Draw after each swipe, because the renderer keeps moved objects until it has drawn twice, and this page
			// draws only on demand.
			const draw = director.picture;
			for (const by of distances) await director.walk([{ drag: [350, 400], by: [by, 0], ms: 50 }, 400, draw, 0]);
			await director.walk([2000, draw, 17, draw, 0]);
			const changes = game.requests("CG_HERO_BAG_DYNAMIC").length;
			game.clearTraffic();
			return { changes, nodes: game.liveObjects().nodes };
		}, drags);
		return { ...state, objects: await alive(page, "Object.prototype") };
	};
	let last = await after([10, -200]);
	const results: Result[] = [];
	for (const [name, slack] of [
		["from 10 to 100, past 45 new heroes", SLACK.newHeroes],
		["90 more, past the same heroes", SLACK.knownHeroes],
	] as const) {
		const now = await after([45, -200], [45, 200]);
		const [nodes, objects] = [now.nodes - last.nodes, now.objects - last.objects];
		results.push({
			name: `swipe/${name}`,
			value: `${now.changes} changes: ${nodes} more nodes, ${objects} more live objects, of ${last.objects}`,
			failed: now.changes !== 90 || nodes > 0 || objects > slack * last.objects,
		});
		last = now;
	}
	return results;
}
