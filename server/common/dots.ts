import type { Player } from "../Player";
import { roleState, sessionState } from "../world/state";

type ById = Record<number, number | undefined>;

/**
 * Manages the red dots that the features declare in this field. `shown` returns what `refresh` has last computed,
 * because `refresh` only reports changes since then.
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

		/** Returns the ids whose dots have changed. The caller must send them to the client. */
		refresh(player: Player) {
			const sent = sentOf(player);
			const before = sent.lit;
			sent.lit = compute(player);
			return Object.keys({ ...before, ...sent.lit })
				.map(Number)
				.filter((id) => before[id] !== sent.lit[id]);
		},

		/** For developer commands: shows this dot, whatever the state is. With 0, the dot follows the state again. */
		force(player: Player, id: number, dot: number) {
			if (dot > 0) forcedOf(player.role)[id] = dot;
			else delete forcedOf(player.role)[id];
		},
	};
}
