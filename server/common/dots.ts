import type { Player } from "../Player";
import { roleState, sessionState } from "../world/state";

type ById = Record<number, number | undefined>;

/**
 * The dots that the features declare under one field. Views show what was last told, and `refresh` alone moves that
 * on: so a view that is sent in the middle of a change cannot leave the client with a dot that the server forgets.
 */
export function dots(field: "dots" | "panelDots", isOpen: (player: Player, id: number) => boolean) {
	const sentOf = sessionState(field, () => ({ lit: {} as ById }));
	const forcedOf = roleState(`forced ${field}`, (): ById => ({}));

	function compute(player: Player) {
		const lit: ById = {};
		for (const feature of player.world.features) {
			for (const [key, dot] of Object.entries(feature[field] ?? {})) {
				const id = Number(key);
				const value = !lit[id] && isOpen(player, id) && dot(player);
				if (value) lit[id] = Number(value);
			}
		}
		return { ...lit, ...forcedOf.peek(player) };
	}

	return {
		shown: (player: Player, id: number) => sentOf(player).lit[id] ?? 0,

		/** Gives the ids whose dot has changed: the caller tells the client. */
		refresh(player: Player) {
			const told = sentOf(player);
			const before = told.lit;
			told.lit = compute(player);
			return Object.keys({ ...before, ...told.lit })
				.map(Number)
				.filter((id) => before[id] !== told.lit[id]);
		},

		/** For developers. 0 leaves the dot to the state again. */
		force(player: Player, id: number, dot: number) {
			if (dot > 0) forcedOf(player.role)[id] = dot;
			else delete forcedOf(player.role)[id];
		},
	};
}
