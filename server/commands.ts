import { toast } from "./message";
import type { Player } from "./Player";

const allCommands = ({ world }: Player) => world.features.flatMap((feature) => Object.entries(feature.commands ?? {}));

export const usages = (player: Player) => allCommands(player).map(([name, [usage]]) => `${name} ${usage}`);

/** Runs a developer command: a name and whole numbers, such as `gold 500`. */
export function runCommand(player: Player, line: string) {
	const [name, ...words] = line.trim().split(/\s+/);
	const command = new Map(allCommands(player)).get(name);
	if (!command) return player.send(toast(`no command "${name}": gm() lists all`));
	const [usage, run] = command;
	const required = usage.split(" ").filter((word) => /^\w/.test(word)).length;
	const isValid = words.length >= required && words.every((word) => /^-?\d{1,15}$/.test(word));
	if (isValid) run(player, ...words.map(Number));
	else player.send(toast(`${name} ${usage}`));
}
