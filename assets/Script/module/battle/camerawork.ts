// Camera movements, pauses and slow motion that make blows look powerful.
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
/**
 * In pixels: the height on the map that stays in place during a zoom. It is the height of the battle's camera minus
 * `FOOTING` in `AniEffect`.
 */
const STILL_GROUND = 48;
/** In pixels: the space above a unit's head for its number or text. */
const HEADROOM = 50;

/** Returns the camera's offset for a unit. Vertically, the camera only moves a third of the way to the unit. */
const lookAt = (unit: Fighter | undefined, ahead = 0) =>
	unit && { x: unit.x - field().centerX + ahead, y: (unit.y - MapCenterY) / 3 };

/** Returns how far the camera must rise at this zoom, so that the HUD doesn't hide a figure of this height. */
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

/**
 * Moves the camera. `text` has entries separated by semicolons. An entry is "kind,zoom,ms until the next,ms of the
 * move", or "kind,zoom,ms until the next,unused,y,ease", whose move takes 300 ms. A kind that isn't in `aims` is a
 * distance towards the enemy, in pixels.
 */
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

/**
 * Returns how the camera shakes for a part of a blow. `text` has entries of "x,y,ms,type,index", where `index` is the
 * number of the part, from 1. If none has this index, the first entry counts.
 */
export function quakeOf(text: string, segment: number) {
	let running = 0;
	const quakes = entriesOf(text).map((entry) => {
		const [x = 0, y = 0, lasts = 200, , stated] = numbersOf(entry);
		if (stated !== undefined) running = stated + 1;
		return { x, y, lasts, index: stated ?? running };
	});
	return quakes.findLast(({ index }) => index === segment + 1) ?? quakes.at(0);
}

/** Nearly stops the battle's clock and the units' animations for a moment. */
export async function hitStop(script: Script, milliseconds: number) {
	const lasts = toRealTime(milliseconds);
	battleSpeed.limit(script, STILL);
	await script.wait(lasts);
}

export async function showSlowMotion(script: Script, fallen: Fighter, sets = SLOW.sets) {
	frightUtils.moveCamre(SLOW.aside * fallen.side, riseTo(fallen, fallen.roleHeight, SLOW.zoom), sets);
	frightUtils.scaleCamre(SLOW.zoom, sets);
	// Fade out the big effects of the skill, because in slow motion they would hide the death for too long.
	for (const unit of GameUnitManager.sortList) if (unit.layer === Layer.big) Tween.to<Node>(unit, { opacity: 0 }, sets);
	const brake = battleSpeed.limit(script, Global.playSpeed);
	await script.tween(Tween.to(brake, { speed: SLOW.speed }, sets / 2, "smooth"));
	await script.wait(SLOW.holds + sets / 2);
	await script.tween(Tween.to(brake, { speed: Global.playSpeed }, 3 * sets, "smooth"));
	frightUtils.resetCamre();
}
