import type { GameDriver } from "../tests/game";
import type { Director } from "../tests/scenes/page";
import type { Step } from "../tests/scenes/Scene";
import { SCENES_PAGE } from "../tools/Studio";
import { alive } from "./engine";
import type { Result, Workbench } from "./run";

declare const director: Director;
declare const game: GameDriver;

/** What the client keeps of each kind of hero that it has met, its skills above all, stays below this share. */
const SLACK = 0.02;

/** Swipes through sixty different heroes and back. */
export async function swipe({ open }: Workbench): Promise<Result[]> {
	const page = await open(SCENES_PAGE);
	await page.waitForFunction("window.director");
	await page.evaluate(() => director.begin("hero/first").then(director.arrive));
	const after = async (...runs: [count: number, by: number][]) => {
		const steps = runs.flatMap(([count, by]) =>
			Array.from({ length: count }, (): Step[] => [{ drag: [350, 400], by: [by, 0], ms: 50 }, 400]).flat(),
		);
		const state = await page.evaluate(async (way) => {
			await director.walk([...way, 2000]);
			const changes = game.requests("CG_HERO_BAG_DYNAMIC").length;
			game.forgetTraffic();
			return { changes, nodes: game.census().nodes };
		}, steps);
		return { ...state, objects: await alive(page, "Object.prototype") };
	};
	const early = await after([10, -200]);
	const late = await after([45, -200], [45, 200]);
	const growth = late.objects - early.objects;
	return [
		{
			name: "swipe/from 10 to 100",
			value: `${late.changes} heroes later: ${late.nodes - early.nodes} more nodes, ${growth} more live objects, of ${early.objects}`,
			failed: late.changes !== 90 || late.nodes > early.nodes || growth > SLACK * early.objects,
		},
	];
}
