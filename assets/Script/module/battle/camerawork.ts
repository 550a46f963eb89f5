// What camera and clock do to give a blow its weight.
import { Ease, type EaseName, type Node, Tween } from "#engine";
import type { Script } from "../../core/Script";
import { Global } from "../../Global";
import type { Fighter } from "../../role/Fighter";
import { GameUnitManager } from "../../role/GameUnitManager";
import { field } from "./BattleField";
import { battleSpeed } from "./battleSpeed";
import { entriesOf, numbersOf } from "./confs";
import { Layer } from "./effects";
import { frightUtils, toRealTime } from "./frightUtils";
import { HUD_EDGE, MapCenterY } from "./places";

const SLOW = { speed: 0.15, sets: 300, holds: 900, zoom: 1.3, aside: 300 };
const STILL = 0.05;
/** The height that no zoom moves. */
const STILL_GROUND = 48;
/** Over a head, for its number or its words. */
const HEADROOM = 50;

/** Up and down it goes only a part of the way: the ground is a narrow band. */
const lookAt = (unit: Fighter | undefined, ahead = 0) =>
	unit && { x: unit.x - field().centerX + ahead, y: (unit.y - MapCenterY) / 3 };

/** How far the camera rises at that zoom, so that a figure of that height is not hidden by the HUD. */
function riseTo({ home }: Fighter, height: number, zoom: number) {
	const top = Math.min(HUD_EDGE, home.y + height + HEADROOM);
	return Math.max(0, top - STILL_GROUND - (HUD_EDGE - STILL_GROUND) / zoom);
}

type Aim = (attacker: Fighter, target?: Fighter) => { x: number; y?: number } | undefined;

const aims: Record<number, Aim | undefined> = {
	0: () => undefined,
	1: () => ({ x: 0 }),
	2: (_, target) => lookAt(target),
	3: (attacker) => lookAt(attacker),
	4: ({ side }) => ({ x: 200 * side }),
	5: ({ side }) => ({ x: -300 * side }),
	6: ({ side }) => ({ x: -200 * side }),
	7: ({ side }, target) => lookAt(target, 100 * side),
};

/** Entries of "kind,zoom,ms until the next,ms of the move,y,ease". A kind without a row is a distance towards the foe. */
export async function runCameraScript(script: Script, text: string, attacker: Fighter, target?: Fighter) {
	for (const entry of entriesOf(text)) {
		if (!entry) return;
		const fields = numbersOf(entry);
		const [kind, zoom, step, duration, lift = 0] = fields;
		const milliseconds = (fields.length === 4 && duration) || 300;
		const ease = entry.split(",")[5];
		const aim: Aim = aims[kind] ?? (({ side }) => ({ x: -side * kind }));
		const to = aim(attacker, target);
		const curve = ease in Ease ? (ease as EaseName) : undefined;
		const rise = target ? riseTo(target, Math.max(attacker.roleHeight, target.roleHeight), zoom || 1) : 0;
		if (to) frightUtils.moveCamre(to.x, (to.y ?? rise) + lift, milliseconds, curve);
		frightUtils.scaleCamre(zoom || 1, milliseconds);
		await script.gameWait(step || 10_000);
	}
}

/** Of the entries "x,y,ms,type,index" the first, or the last whose index is the segment's, counted from 1. */
export function quakeOf(text: string, segment: number) {
	let running = 0;
	const quakes = entriesOf(text).map((entry) => {
		const [x = 0, y = 0, lasts = 200, , stated] = numbersOf(entry);
		if (stated !== undefined) running = stated + 1;
		return { x, y, lasts, index: stated ?? running };
	});
	return quakes.findLast(({ index }) => index === segment + 1) ?? quakes.at(0);
}

/** Everything stands still for a moment. */
export async function hitStop(script: Script, milliseconds: number) {
	const lasts = toRealTime(milliseconds);
	battleSpeed.limit(script, STILL);
	await script.wait(lasts);
}

export async function showSlowMotion(script: Script, fallen: Fighter, sets = SLOW.sets) {
	frightUtils.moveCamre(SLOW.aside * fallen.side, riseTo(fallen, fallen.roleHeight, SLOW.zoom), sets);
	frightUtils.scaleCamre(SLOW.zoom, sets);
	// What a great skill has left in the air would hide the fall, and it hardly moves any more.
	for (const unit of GameUnitManager.sortList) if (unit.layer === Layer.big) Tween.to<Node>(unit, { opacity: 0 }, sets);
	const brake = battleSpeed.limit(script, Global.playSpeed);
	await script.tween(Tween.to(brake, { speed: SLOW.speed }, sets / 2, "smooth"));
	await script.wait(SLOW.holds + sets / 2);
	await script.tween(Tween.to(brake, { speed: Global.playSpeed }, 3 * sets, "smooth"));
	frightUtils.resetCamre();
}
