import type { Decoded, RequestName } from "../assets/Script/net/wire/protocol";
import { features } from "./features/features";
import type { Player } from "./Player";
import { demand } from "./Refusal";

type Rule = (player: Player, ...values: unknown[]) => void;

const rules = new Map<string, Rule>();
for (const [name, rule] of features.flatMap((feature) => Object.entries(feature.rules ?? {}))) {
	if (rules.has(name)) throw new Error(`${name} has two rules`);
	rules.set(name, rule as Rule);
}

const commandNames = features.flatMap((feature) => Object.keys(feature.commands ?? {}));
const twice = commandNames.find((name, at) => commandNames.indexOf(name) < at);
if (twice) throw new Error(`two features have the command "${twice}"`);

export const hasRule = (name: RequestName) => rules.has(name);

/** Runs the request's rule. A request without a rule is logged and refused. */
export function answer(player: Player, { name, values }: Decoded<RequestName>) {
	const rule = rules.get(name);
	if (!rule) player.world.log(`no rule for ${name}`);
	player.act(name, () => {
		demand(rule);
		rule(player, ...values);
	});
}
