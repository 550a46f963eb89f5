// Developer commands and events that show whether a change was lost, repeated or half saved.
import { daily, daysBetween } from "../calendar";
import type { Feature } from "../Feature";
import { toast } from "../message";
import { demand } from "../Refusal";
import { roleState, worldState } from "../world/state";

/**
 * Transfers only move coins between purses, so the sum over all roles must stay at this amount
 * times the number of roles.
 */
const START = 1000;

const purseOf = roleState("ledger purse", () => ({ coins: START, payments: 0 }));
const ageOf = roleState("ledger age", () => ({ days: 0 }));
const booksOf = worldState("ledger", () => ({ payments: 0, days: 0 }));

export const ledgerFeature: Feature = {
	calendar: [
		{ name: "the world ages", when: daily(0), world: (world) => booksOf(world).days++ },
		{ name: "a role ages", when: daily(0), role: ({ role }) => ageOf(role).days++ },
	],
	commands: {
		transfer: [
			"COINS",
			(player, coins) => {
				// The sender may be picked as well. The coins then leave and return to one purse,
				// and the sums still hold.
				const other = player.pick([...player.world.players.values()].filter(({ isComputed }) => !isComputed));
				const purse = purseOf(player.role);
				// All four writes come before the check, so a refusal leaves no trace only if the
				// whole change is rolled back. A sender with 1000 coins who transfers 1200 to
				// somebody else stands at -200 when refused.
				purseOf(other.role).coins += coins;
				booksOf(player.world).payments++;
				purse.payments++;
				purse.coins -= coins;
				demand(purse.coins >= 0, "too dear");
				player.send(toast("paid"));
			},
		],
		// Sends the number of the player's payments, and the names of the failed checks.
		audit: [
			"",
			(player) => {
				const { world } = player;
				const roles = [...world.players.values()].map(({ role }) => role);
				const sum = (field: "coins" | "payments") => roles.reduce((all, role) => all + purseOf(role)[field], 0);
				// Payments are counted per role and per world, so a change saved for only one of
				// them shows as a difference. Day counters that differ from the calendar show a
				// daily event that was lost or repeated.
				const checks = {
					coins: sum("coins") === START * roles.length,
					payments: sum("payments") === booksOf(world).payments,
					"the world's days": booksOf(world).days === daysBetween(world.born, world.now),
					"a role's days": roles.every((role) => ageOf(role).days === daysBetween(role.createTime, world.now)),
				};
				const wrong = Object.entries(checks).flatMap(([name, holds]) => (holds ? [] : name));
				player.send(toast(String(purseOf(player.role).payments)), ...wrong.map(toast));
			},
		],
	},
};
