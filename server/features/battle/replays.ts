import type { RoleBase } from "../../../assets/Script/net/NetData";
import { heroes, skills } from "../../../catalogue";
import { DAY, daily } from "../../calendar";
import type { CalendarRow } from "../../Feature";
import { sharedState, worldState } from "../../world/state";
import type { World } from "../../world/World";
import type { Fight } from "./Fight";

/** A fight, and how it is shown. */
export interface Battle {
	/** The mode's number, as the client knows it. */
	type: number;
	scene: number;
	fight: Fight;
	/** The attacker's, then the defender's. */
	cards: [RoleBase, RoleBase];
}

const KEPT = 7 * DAY;

const replays = sharedState<Battle & { time: number }>("replays");
const numberingOf = worldState("replay numbers", () => ({ last: 0 }));

/** Gives its uuid. It is kept for a week, and after that as long as a feature's `namedReplays` has it. */
export function keepReplay(world: World, battle: Battle) {
	const uuid = `v${++numberingOf(world).last}`;
	replays.set(world, uuid, { ...battle, time: world.now });
	return uuid;
}

const isPlayable = ({ fight }: Battle) =>
	fight.teams.every(({ fighters }) =>
		fighters.every((one) => heroes.find(one.id) && one.skills.every(([id]) => skills.find(id))),
	);

/** Nothing for one that is gone, or whose heroes the catalogue no longer has. */
export function findReplay(world: World, uuid: string): Battle | undefined {
	const battle = replays.find(world, uuid);
	return battle && isPlayable(battle) ? battle : undefined;
}

export const forgetOldReplays: CalendarRow = {
	name: "old replays go",
	when: daily(4),
	world(world) {
		const named = new Set(world.features.flatMap((feature) => feature.namedReplays?.(world) ?? []));
		for (const uuid of replays.ids(world)) {
			if (named.has(uuid)) continue;
			if (replays.get(world, uuid).time > world.now - KEPT) break;
			replays.remove(world, uuid);
		}
	},
};
