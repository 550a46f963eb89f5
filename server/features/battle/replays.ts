import type { RoleBase } from "../../../assets/Script/net/NetData";
import { heroes, skills } from "../../../catalogue";
import { DAY, daily } from "../../calendar";
import type { CalendarRow } from "../../Feature";
import { sharedState, worldState } from "../../world/state";
import type { World } from "../../world/World";
import type { Fight } from "./Fight";

/** A fight with what the client needs to show it. */
export interface Battle {
	/** The battle's `CombatType`. */
	type: number;
	scene: number;
	fight: Fight;
	/** What the client shows about the attacker, and then about the defender. */
	cards: [RoleBase, RoleBase];
}

const REPLAY_LIFETIME = 7 * DAY;

const replays = sharedState<Battle & { time: number }>("replays");
const numberingOf = worldState("replay numbers", () => ({ last: 0 }));

/**
 * Saves a replay and returns its uuid. The replay is kept for at least a week, and after that while a feature lists it
 * in `namedReplays`.
 */
export function keepReplay(world: World, battle: Battle) {
	const uuid = `v${++numberingOf(world).last}`;
	replays.set(world, uuid, { ...battle, time: world.now });
	return uuid;
}

const isPlayable = ({ fight }: Battle) =>
	fight.teams.every(({ fighters }) =>
		fighters.every((one) => heroes.find(one.id) && one.skills.every(([id]) => skills.find(id))),
	);

/** Returns nothing for a replay that was deleted, or whose heroes or skills the catalogue no longer has. */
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
			if (replays.get(world, uuid).time > world.now - REPLAY_LIFETIME) break;
			replays.remove(world, uuid);
		}
	},
};
