import type { Result, Workbench } from "./run";
import { openMeasuredPage } from "./screens";

const ROUNDS = 3;
const MOST = 1.2;
const FIGURES = { wholeOpening: "opens", frame: "scrolls, a frame" };

/**
 * Compares the scene of a full list with that of a short one. The best round of each counts, because in the first
 * nothing is compiled yet.
 */
const against =
	(title: string, short: string, full: string, fields: (keyof typeof FIGURES)[]) =>
	async (workbench: Workbench): Promise<Result[]> => {
		const { measure } = await openMeasuredPage(workbench);
		const rounds: Awaited<ReturnType<typeof measure>>[][] = [];
		for (let round = 0; round < ROUNDS; round++) rounds.push([await measure(short), await measure(full)]);
		return fields.map((field) => {
			const [few, many] = [0, 1].map((side) => Math.min(...rounds.map((round) => round[side][field])));
			return {
				name: `${title}: ${FIGURES[field]}`,
				value: `${many.toFixed(2)} ms against ${few.toFixed(2)}, ${(many / few).toFixed(2)} of at most ${MOST} times`,
				failed: many > MOST * few,
			};
		});
	};

export const cabinet = against("cabinet/300 heroes against 30", "cabinet/of30", "cabinet/of300", [
	"wholeOpening",
	"frame",
]);
export const bag = against("bag/every item against 30", "bag/of30", "bag/full", ["wholeOpening"]);
export const boards = against("boards/100 rows against 10", "rank/of10", "rank/of100", ["wholeOpening"]);
