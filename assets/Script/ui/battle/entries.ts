// The ways in which the units enter the field. They run in real time, whatever the battle's speed.
import { type EaseName, type Point, Tween } from "#engine";
import type { Script } from "../../core/Script";
import { Action } from "../../role/Action";
import type { Fighter } from "../../role/Fighter";
import type { MapCamera } from "../map/GameMap";

interface Move {
	/** Where the unit starts, relative to its place in the fight. */
	from: Point;
	action: string;
	ms: number;
	delay?: number;
	ease?: EaseName;
	/** In milliseconds: how long the unit stands still before the fight may begin. */
	rest?: number;
}

export interface Entry {
	/**
	 * `own` is the move of the player's team, and `foes` that of the other one. Units without a move are at their place
	 * from the start.
	 */
	own?: Move;
	foes?: Move;
	/**
	 * The camera starts `length` pixels further left. After `delay` milliseconds, it moves to the battle's middle,
	 * which takes `ms` milliseconds.
	 */
	pan?: { length: number; ms: number; delay: number; ease?: EaseName };
}

/** In pixels: half of the distance that the team runs. */
const RUN_UP = 746;
const WAKING = 2000;

const runs = (x: number, ms: number): Move => ({ from: { x, y: 0 }, action: Action.RUN, ms });
const drops: Move = { from: { x: 800, y: 300 }, action: Action.JUMP1, ms: 300, delay: 500, ease: "quadIn", rest: 200 };

export const entries = {
	quick: {},
	jumpIn: { own: { from: { x: -1000, y: 0 }, action: Action.JUMP1, ms: 700, ease: "quadOut" }, foes: drops },
	/** For slow devices: only the foes come in, and the map doesn't move. */
	direct: { foes: runs(600, 1000) },
	runIn: { own: runs(-2 * RUN_UP, 2000), pan: { length: 2 * RUN_UP, ms: 1500, delay: 500, ease: "smooth" } },
	/** Only the foes come in, for the next floor of the abyss and the ambush in the tutorial. */
	foesOnly: { foes: drops },
} satisfies Record<string, Entry>;

/** The team of the tutorial comes into view before the camera starts to follow it. */
export const openingWalk = (moveLength: number, moveDuration: number): Entry => ({
	own: runs(-2 * moveLength - 500, moveDuration + 1000),
	pan: { length: 2 * moveLength, ms: moveDuration, delay: 1000 },
});

export function standAtHome(unit: Fighter) {
	unit.opacity = 255;
	unit.setPosition(unit.home.x, unit.home.y);
}

async function bringIn(script: Script, unit: Fighter, { from, action, ms, delay, ease, rest }: Move) {
	const { x, y } = unit.home;
	unit.setPosition(x + from.x, y + from.y);
	unit.play(action);
	await script.tween(Tween.to(unit, { x, y }, ms, ease, null, delay));
	unit.play(Action.STAND);
	if (rest) await script.wait(rest);
}

/** The camera must be at the battle's middle when this is called. It is there again when all have arrived. */
export async function enter(script: Script, { own, foes, pan }: Entry, units: Fighter[], camera: MapCamera) {
	const moves = units.flatMap((unit) => {
		standAtHome(unit);
		const move = unit.side < 0 ? own : foes;
		return move ? script.branch((branch) => bringIn(branch, unit, move)) : [];
	});
	if (pan) {
		const { xx } = camera;
		camera.xx -= pan.length;
		await script.tween(Tween.to(camera, { xx }, pan.ms, pan.ease, null, pan.delay));
	}
	for (const move of moves) await script.join(move);
}

export async function wake(script: Script, boss: Fighter) {
	boss.play(Action.STAND1, false);
	await script.wait(WAKING);
}
