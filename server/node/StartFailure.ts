import { inspect } from "node:util";

/** Only the player can mend it, so it is printed as its sentence alone. */
export class StartFailure extends Error {
	[inspect.custom]() {
		return this.message;
	}
}

export function demandPort(setting: string, port: number) {
	if (!Number.isInteger(port) || port < 0 || port > 65_535)
		throw new StartFailure(`${setting} must be a number from 0 to 65535`);
}
