// For each stage of the story and each floor of the tower, the wins that other players can watch.
import type { Player } from "../../Player";
import { sharedState } from "../../world/state";
import type { World } from "../../world/World";
import type { Outcome } from "./play";
import { secondsOf } from "./views";

const WinKind = { latest: 1, fastest: 2, weakest: 3 } as const;

export interface Win {
	kind: number;
	uuid: string;
	replay: string;
	/** Depending on `kind`: the time of the win, its duration in seconds, or the power of the team. */
	value: number;
	time?: number;
	seconds?: number;
	power?: number;
}

const winsAt = sharedState<{ wins: Win[] }>("best wins");

/** `place` is the name of a stage or a floor, such as "stage 12". */
export const bestWins = (world: World, place: string) => winsAt.peek(world, place)?.wins ?? [];

export function fileWin(
	{ world, uuid, role }: Player,
	place: string,
	outcome: Outcome,
	replay: string,
	power = role.power,
) {
	const [time, seconds] = [world.now, secondsOf(outcome)];
	const values = { [WinKind.latest]: time, [WinKind.fastest]: seconds, [WinKind.weakest]: power };
	const wins = Object.values(WinKind).map((kind) => {
		const held = bestWins(world, place).find((win) => win.kind === kind);
		return held && kind !== WinKind.latest && held.value <= values[kind]
			? held
			: { kind, uuid, replay, value: values[kind], time, seconds, power };
	});
	winsAt.set(world, place, { wins });
}

export const replaysOfBestWins = (world: World) =>
	winsAt.ids(world).flatMap((place) => bestWins(world, place).map(({ replay }) => replay));
