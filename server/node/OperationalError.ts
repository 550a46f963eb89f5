import { inspect } from "node:util";

/** An error that only the user can fix, so it is printed and logged without a stack trace. */
export class OperationalError extends Error {
	override stack = this.message;

	[inspect.custom]() {
		return this.message;
	}
}

export function demandPort(setting: string, port: number) {
	if (!Number.isInteger(port) || port < 0 || port > 65_535)
		throw new OperationalError(`${setting} must be a number from 0 to 65535`);
}

const obstacles: Record<string, string | undefined> = { EADDRINUSE: "taken", EACCES: "kept by the system" };

/** Returns a failure if `error` means that the port isn't available. */
export function portFailure(setting: string, port: number, error: unknown) {
	const obstacle = obstacles[(error as NodeJS.ErrnoException).code ?? ""];
	return obstacle ? new OperationalError(`port ${port} is ${obstacle}: set another ${setting}`) : undefined;
}
