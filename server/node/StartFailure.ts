import { inspect } from "node:util";

/** Only the player can mend it, so it is printed as its sentence alone. */
export class StartFailure extends Error {
	[inspect.custom]() {
		return this.message;
	}
}
