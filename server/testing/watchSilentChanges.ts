// Finds requests that change the state of another player who gets neither a mail nor a toast about it.
import { decodeMessage } from "../../assets/Script/net/wire/protocol";
import type { Game } from "../Game";
import type { Frame } from "../message";
import type { Player } from "../Player";
import type { Changes } from "../world/Documents";
import { roleKey, uuidIn } from "../world/state";

/**
 * The names of the states that may change without a message, for example because a list or a red dot shows the change.
 */
const SHOWN =
	/^(board|chats?|contacts|guild wars|hearts today|invited|league .*|(bosses|day|demon lord|packets) of guilds|period .*|replays|reports|war veteran)$/;
const isShown = (key: string) => SHOWN.test(key.split("/")[uuidIn(key) ? 2 : 1]);

/** Returns the records in which one of the values is the player's uuid. From a list of uuids, returns only this one. */
function recordsOf(uuid: string, value: unknown): unknown[] {
	if (typeof value !== "object" || value === null) return [];
	const held = Object.values(value);
	if (held.includes(uuid)) return [Array.isArray(value) ? uuid : value];
	return held.flatMap((one) => recordsOf(uuid, one));
}

function aboutPlayer(uuid: string, key: string, json = "null") {
	if (uuidIn(key)) return uuidIn(key) === uuid ? json : "";
	return json.includes(uuid) ? JSON.stringify(recordsOf(uuid, JSON.parse(json))) : "[]";
}

/**
 * From now on, a request throws an error if it changes the state of another player who gets neither a mail nor a toast,
 * except for the states in `SHOWN`. `saved` contains the stored documents. Pass all changes to the returned function
 * before they are stored.
 */
export function watchSilentChanges(game: Game, saved: ReadonlyMap<string, string>) {
	const connect = game.connect.bind(game);
	const change = game.change.bind(game);
	const tick = game.tick.bind(game);
	const frames = new Map<unknown, Frame[]>();
	const touched = new Map<Player, string>();
	const written = new Set<string>();
	let actor: Player | undefined;

	game.connect = (connection) => {
		const send = connection.send.bind(connection);
		connection.send = (frame) => {
			if (actor) frames.set(connection, [...(frames.get(connection) ?? []), frame]);
			send(frame);
		};
		connect(connection);
	};
	const hasHeard = ({ uuid, connection }: Player) =>
		written.has(roleKey(uuid, "mail")) ||
		frames.get(connection)?.some((frame) => decodeMessage(frame).name === "GC_BROADCAST");
	game.tick = () => {
		const held = actor;
		actor = undefined;
		tick();
		actor = held;
	};
	game.change = (what, run, by) => {
		if (actor || !by || !what.startsWith("CG_")) return change(what, run, by);
		actor = by;
		try {
			const isDone = change(what, run, by);
			for (const [player, key] of touched)
				if (!hasHeard(player))
					throw new Error(`${what} changes ${key} of ${player.readonlyRole.name}, who hears nothing of it`);
			return isDone;
		} finally {
			actor = undefined;
			for (const held of [frames, touched, written]) held.clear();
		}
	};
	return (changes: Changes) => {
		if (!actor) return;
		// Leave out roles whose due events have run meanwhile, since those changes would look like the actor's.
		const wasBehind = ({ uuid }: Player) => {
			const [before, after] = [saved, changes].map((documents) => JSON.parse(documents.get(roleKey(uuid)) ?? "{}"));
			return after.settled > before.settled;
		};
		const others = [...game.accounts.values()].filter((player) => player !== actor && !wasBehind(player));
		for (const [key, json] of changes) {
			written.add(key);
			if (isShown(key)) continue;
			for (const player of others) {
				const [before, after] = [saved.get(key), json].map((text) => aboutPlayer(player.uuid, key, text));
				if (before !== after) touched.set(player, key);
			}
		}
	};
}
