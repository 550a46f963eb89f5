import { emptyValue } from "../assets/Script/net/wire/kinds";
import { messages } from "../assets/Script/net/wire/messages";
import { type Decoded, kindsOf, type MessageName, type RequestName } from "../assets/Script/net/wire/protocol";
import { features } from "./features/features";
import { encode, toast } from "./message";
import type { Player } from "./Player";
import { COMING_SOON } from "./Refusal";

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

export function answer(player: Player, { name, values }: Decoded<RequestName>) {
	const rule = rules.get(name);
	if (rule) {
		player.act(name, () => rule(player, ...values));
		return;
	}
	player.world.log(`no rule for ${name}`);
	player.send(defaultAnswer(name));
}

function defaultAnswer(request: RequestName) {
	const name = request.replace("CG_", "GC_") as MessageName;
	if (!name.includes("_QUERY") || !(name in messages)) return toast(COMING_SOON);
	return encode(name, kindsOf(messages[name]).map(emptyValue));
}
