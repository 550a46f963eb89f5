// Runs before every test file, and defines the parts of a page that the client needs in Node.
import { Faults, Timer } from "#engine/time";
import { MONDAY_NOON } from "../server/testing/mondayNoon";

const stored = new Map<string, string>();
const events = new EventTarget();

Object.defineProperty(globalThis, "navigator", { value: { userAgent: "" }, configurable: true });
Object.assign(globalThis, {
	window: globalThis,
	location: new URL("http://127.0.0.1/"),
	addEventListener: events.addEventListener.bind(events),
	removeEventListener: events.removeEventListener.bind(events),
	dispatchEvent: events.dispatchEvent.bind(events),
});
Object.defineProperty(globalThis, "localStorage", {
	configurable: true,
	value: {
		getItem: (key: string) => stored.get(key) ?? null,
		setItem: (key: string, value: string) => stored.set(key, String(value)),
		removeItem: (key: string) => stored.delete(key),
		clear: () => stored.clear(),
	},
});

// Tests begin on a Monday noon.
Timer.currentTime = MONDAY_NOON * 1000;

// An error inside a frame or a listener is only logged in the game; here it fails the test.
Faults.report = (error) => {
	throw error;
};
