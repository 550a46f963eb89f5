import type { Result, Workbench } from "./run";
import { openStopwatch } from "./screens";

const ROUNDS = 3;
const MOST = 1.2;

/** A cabinet of 300 heroes against one of 30. Each counts with its best round: in the first, nothing is compiled yet. */
export async function cabinet(workbench: Workbench): Promise<Result[]> {
	const { measure } = await openStopwatch(workbench);
	const rounds: Awaited<ReturnType<typeof measure>>[][] = [];
	for (let round = 0; round < ROUNDS; round++)
		rounds.push([await measure("cabinet/of30"), await measure("cabinet/of300")]);
	const results: Result[] = [];
	for (const [field, name] of [
		["wholeOpening", "opens"],
		["frame", "scrolls, a frame"],
	] as const) {
		const [few, many] = [0, 1].map((side) => Math.min(...rounds.map((round) => round[side][field])));
		results.push({
			name: `cabinet/300 heroes against 30: ${name}`,
			value: `${many.toFixed(2)} ms against ${few.toFixed(2)}, ${(many / few).toFixed(2)} of at most ${MOST} times`,
			failed: many > MOST * few,
		});
	}
	return results;
}
