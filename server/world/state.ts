// Functions with which features declare their state. These return functions that give access to the state. What a rule
// changes that way is saved or rolled back with the rule. Don't keep a state object for longer than one rule.
import type { Schedule } from "../calendar";
import type { Player } from "../Player";
import type { Role } from "../Role";
import { UNSAVED } from "./Documents";
import type { World } from "./World";

type Json<Value> = Value extends string | number | boolean | null | undefined
	? Value
	: Value extends ((...values: never) => unknown) | bigint | symbol
		? never
		: { [Key in keyof Value]: Json<Value[Key]> };

/** The type of a state's name. It accepts no string if JSON can't hold the state. */
export type StateName<State> = [State] extends [Json<State>] ? string : { error: "state must be plain JSON" };

export type Frozen<Value> = { readonly [Key in keyof Value]: Frozen<Value[Key]> };

/** Returns the things that pass the test. The others are logged and moved to a separate document. */
type KeepKnown = <Thing>(things: readonly Thing[], isKnown: (thing: Thing) => unknown) => Thing[];

interface Options<State, Holder> {
	/** Runs when saved state is read. Usually removes what the catalogue no longer has. */
	migrate?(state: State, keepKnown: KeepKnown, holder: Holder): void;
}

export const roleKey = (uuid: string, name = "") => `role/${uuid}/${name}`;
export const uuidIn = (key: string) => (key.startsWith("role/") ? key.split("/")[1] : undefined);

/** The player of each role. A role is plain data, so its state is found through its player. */
export const playerOf = new WeakMap<Role, Player>();
export function ownerOf(role: Role) {
	const player = playerOf.get(role);
	if (!player) throw new Error(`${role.uuid} is no role of this world`);
	return player;
}
/** The role states that the calendar resets. */
export const resets: { name: string; when: Schedule }[] = [];
const sessionNames: string[] = [];
const declared = new Set<string>();

function declare(kind: string, name: unknown) {
	const id = `${kind} state "${name}"`;
	if (declared.has(id)) throw new Error(`two features declare the ${id}`);
	declared.add(id);
	return String(name);
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
	typeof value === "object" && value !== null && !Array.isArray(value);

/**
 * Adds the fields that saved state lacks. So never delete a field that has a start value, because it would come back.
 * Set another value instead.
 */
function fillIn(state: unknown, start: unknown) {
	if (!isRecord(state) || !isRecord(start)) return;
	for (const [field, value] of Object.entries(start)) {
		if (field in state) fillIn(state[field], value);
		else state[field] = value;
	}
}

const keepKnownOf =
	(world: World, key: string): KeepKnown =>
	(things, isKnown) =>
		things.filter((thing) => {
			if (isKnown(thing)) return true;
			world.documents.open(`aside/${key}`, (): unknown[] => []).push(thing);
			world.log(`set aside from ${key}, as the catalogue no longer has it: ${JSON.stringify(thing)}`);
			return false;
		});

function reviver<State, Holder>(
	world: World,
	key: string,
	holder: Holder,
	start: (holder: Holder) => State,
	options: Options<State, Holder>,
) {
	return (state: State) => {
		fillIn(state, start(holder));
		options.migrate?.(state, keepKnownOf(world, key), holder);
	};
}

/** Declares state that each role has. With `reset`, the calendar resets it at those times: `{ reset: daily(0) }`. */
export function roleState<State extends object>(
	stateName: StateName<State>,
	start: (role: Role) => State,
	options: Options<State, Role> & { reset?: Schedule } = {},
) {
	const name = declare("role", stateName);
	if (options.reset) resets.push({ name, when: options.reset });
	// Caches the keys, because state is read very often, and each new string would have to be hashed again.
	const keys = new Map<string, string>();
	function keyOf(uuid: string) {
		if (!keys.has(uuid)) keys.set(uuid, roleKey(uuid, name));
		return keys.get(uuid) as string;
	}
	function stateOf(role: Role) {
		const { world } = ownerOf(role);
		const key = keyOf(role.uuid);
		return world.documents.open(key, () => start(role), reviver(world, key, role, start, options));
	}
	/**
	 * The state for reading only, without running the role's due calendar events. Use it to look through many roles.
	 */
	stateOf.peek = ({ world, readonlyRole }: Player): Frozen<State> => {
		if (options.reset && options.reset(readonlyRole.settled, world.born) <= world.now) return start(readonlyRole);
		const key = keyOf(readonlyRole.uuid);
		return world.documents.peek(key, reviver(world, key, readonlyRole, start, options)) ?? start(readonlyRole);
	};
	/**
	 * Whether the running change has changed this state. Use it to skip slow work in an `afterChange` or for a red dot.
	 */
	stateOf.hasChanged = ({ world, uuid }: Player) => world.documents.hasChanged(keyOf(uuid));
	return stateOf;
}

/** Declares state that the world has once, such as the king tournament. */
export function worldState<State extends object>(
	stateName: StateName<State>,
	start: (world: World) => State,
	options: Options<State, World> = {},
) {
	const key = `world/${declare("world", stateName)}`;
	const stateOf = (world: World) =>
		world.documents.open(key, () => start(world), reviver(world, key, world, start, options));
	stateOf.peek = (world: World): Frozen<State> =>
		world.documents.peek(key, reviver(world, key, world, start, options)) ?? start(world);
	return stateOf;
}

/**
 * Declares state that exists once for each id, such as guilds or replays. `start` returns the values of the fields that
 * saved or new state lacks.
 */
export function sharedState<State extends object>(
	kind: StateName<State>,
	start: () => Partial<State> = () => ({}),
	options: Options<State, World> = {},
) {
	const prefix = `shared/${declare("shared", kind)}/`;
	const idsOf = worldState(`ids of ${kind}`, (): string[] => []);
	const peek = (world: World, id: string) =>
		world.documents.peek(prefix + id, reviver(world, prefix + id, world, start as () => State, options));
	function find(world: World, id: string) {
		const state = peek(world, id);
		return state && world.documents.put(prefix + id, state);
	}
	function get(world: World, id: string) {
		const state = find(world, id);
		if (!state) throw new Error(`no ${kind} has the id "${id}"`);
		return state;
	}
	return {
		/** Returns `undefined` for an unknown id. Use it for ids that come from outside. */
		find,
		/** Throws for an unknown id. */
		get,
		peek: (world: World, id: string): Frozen<State> | undefined => peek(world, id),
		/** Returns all ids, the oldest first. */
		ids: (world: World) => [...idsOf.peek(world)],
		all: (world: World) => idsOf.peek(world).map((id) => get(world, id)),
		set(world: World, id: string, state: State) {
			if (!peek(world, id)) idsOf(world).push(id);
			fillIn(state, start());
			return world.documents.put(prefix + id, state);
		},
		remove(world: World, id: string) {
			if (!peek(world, id)) return;
			idsOf(world).splice(idsOf(world).indexOf(id), 1);
			world.documents.remove(prefix + id);
		},
	};
}

const sessionKey = ({ uuid }: Player, name: string) => `${UNSAVED}${uuid}/${name}`;

/**
 * Declares state of the current session, such as what was last sent to the client. It is rolled back with a change, but
 * never saved.
 */
export function sessionState<State extends object>(stateName: StateName<State>, start: () => State) {
	const name = declare("visit", stateName);
	sessionNames.push(name);
	return (player: Player) => player.world.documents.open(sessionKey(player, name), start);
}

export function endSession(player: Player) {
	for (const name of sessionNames) player.world.documents.drop(sessionKey(player, name));
}
