export const GameEvent = {
	/** For a battle unit that has loaded. The client doesn't use this event. */
	LOADOVER_SKE: "LOADOVER_SKE",
	/** Opens a tip. Carries the item or hero that the tip describes. */
	OPEN_TIP: "OPEN_TIP",
	checkIsAutoLogin: "checkIsAutoLogin",
	/** The player has tapped a link in a chat message. Carries the link's parameter and the message. */
	CHAT_SEEITEM: "CHAT_SEEITEM",
	OPEN_WORLDMAPITEM: "OPEN_WORLDMAPITEM",
	OPEN_WORLDMAPZHANGJIE: "OPEN_WORLDMAPZHANGJIE",
} as const;

export type GameEventName = keyof typeof GameEvent | "bl_play_explain";

export interface GameEventOf<Data> {
	getUserData(): Data;
}

interface Registration {
	name: GameEventName;
	listener(event: GameEventOf<unknown>): void;
	caller: unknown;
}

const registrations = new Set<Registration>();

const find = (name: GameEventName, listener: unknown, caller: unknown) =>
	[...registrations].find((one) => one.name === name && one.listener === listener && one.caller === caller);

/** The global event bus. `dispatchEvent` calls the listeners before it returns. */
export const GameEventManager = {
	/** Returns a function that removes the listener. Adding the same listener twice has no effect. */
	on<Data>(name: GameEventName, listener: (event: GameEventOf<Data>) => void, caller?: unknown) {
		if (!find(name, listener, caller)) registrations.add({ name, listener, caller });
		return () => GameEventManager.off(name, listener, caller);
	},

	off<Data>(name: GameEventName, listener: (event: GameEventOf<Data>) => void, caller?: unknown): void {
		const registration = find(name, listener, caller);
		if (registration) registrations.delete(registration);
	},

	dispatchEvent(name: GameEventName, data?: unknown) {
		const event = { getUserData: () => data };
		for (const one of [...registrations]) {
			if (one.name === name && registrations.has(one)) one.listener.call(one.caller, event);
		}
	},
};
