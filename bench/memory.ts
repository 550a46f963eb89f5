import { SCENES_PAGE } from "../tools/Studio";
import type { Tour } from "./memoryPage";
import type { Result, Workbench } from "./run";

declare const tour: Tour;

const MB = 2 ** 20;
const MOST = { heap: 150 * MB, textures: 256 * MB, growth: 1.1 };
/** How many scenes the report names: those that take the most texture memory. */
const HEAVIEST = 5;

/**
 * Plays the test scenes twice in one page. Measures the heap after each round, and which scenes take the most texture
 * memory.
 */
export async function memory({ open, only }: Workbench): Promise<Result[]> {
	const page = await open(SCENES_PAGE);
	await page.evaluate(`import("/bench/memoryPage.ts")`);
	const session = await page.context().newCDPSession(page);
	const scenes = await page.evaluate((pattern) => tour.stops(pattern), only || "*");
	const held = new Map<string, number>();
	const round = async () => {
		let textures = 0;
		for (const scene of scenes) {
			const bytes = await page.evaluate((name) => tour.visit(name), scene);
			held.set(scene, Math.max(bytes, held.get(scene) ?? 0));
			textures = Math.max(textures, bytes);
		}
		await session.send("HeapProfiler.collectGarbage");
		return { heap: (await session.send("Runtime.getHeapUsage")).usedSize, textures };
	};
	const [first, second] = [await round(), await round()];
	const totals = (["heap", "textures"] as const).map((kind) => ({
		name: `memory/${kind}, ${scenes.length} ways twice`,
		value: `${(first[kind] / MB).toFixed(0)} MB, then ${(second[kind] / MB).toFixed(0)}`,
		failed: second[kind] > MOST.growth * first[kind] || Math.max(first[kind], second[kind]) > MOST[kind],
	}));
	const heaviest = [...held].sort(([, a], [, b]) => b - a).slice(0, HEAVIEST);
	return [
		...totals,
		...heaviest.map(([scene, bytes]) => ({
			name: `memory/textures in ${scene}`,
			value: `${(bytes / MB).toFixed(0)} MB`,
		})),
	];
}
