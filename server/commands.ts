import { toast } from "./message";
import type { Player } from "./Player";

const allCommands = ({ world }: Player) => world.features.flatMap((feature) => Object.entries(feature.commands ?? {}));

export const usages = (player: Player) => allCommands(player).map(([name, [usage]]) => `${name} ${usage}`);

/** Runs a developer command: a name and whole numbers, such as `gold 500`. Returns whether the line was a command. */
export function runCommand(player: Player, line: string) {
	const [name, ...words] = line.trim().split(/\s+/);
	const command = new Map(allCommands(player)).get(name);
	if (!command || !words.every((word) => /^-?\d{1,15}$/.test(word))) return false;
	const [usage, run] = command;
	const required = usage.split(" ").filter((word) => /^\w/.test(word)).length;
	if (words.length < required) player.send(toast(`${name} ${usage}`));
	else run(player, ...words.map(Number));
	return true;
}
