import { Tween } from "#engine";
import type { Script } from "../../core/Script";
import { Ticker } from "../../core/ticker/Ticker";
import type { Attack } from "./Attack";
import { field } from "./BattleField";
import { battleSpeed } from "./battleSpeed";
import { runCameraScript } from "./camerawork";
import { entriesOf } from "./confs";
import { addMagicToMap, Layer, loopOnMap } from "./effects";
import { type FireType, fireTypes, staggered } from "./fireTypes";
import { frightUtils } from "./frightUtils";
import { showBufferName } from "./overhead";
import { isPet } from "./places";

const PAUSE = { bare: 200, usual: 500 };
/**
 * Where a dragon performs its skill, unless the fire type has a `stand`. In pixels from the middle of the field: `x`
 * towards the dragon's own team, `y` upwards. `after` is how long the way takes, in milliseconds.
 */
const PERCH = { x: 150, y: 100, after: 420 };
const OVER_THE_TARGETS = 1;

/** Marks the attacker, unless it is a dragon, and its targets with rings on the ground. */
function markUnits(script: Script, { attacker, blows, side }: Attack) {
	const layer = Layer.ground;
	if (!isPet(attacker.id)) loopOnMap(script, "Mark/actor", attacker.home, { layer });
	for (const { target } of blows)
		if (target !== attacker) addMagicToMap(target.side === side ? "Mark/friend" : "Mark/foe", target.home, { layer });
}

/** Shows the skill's text over its targets, but only for fire types that aren't in `fireTypes`. */
function sayOverTargets({ turn, conf, textTargets }: Attack) {
	const isSaid = turn.frame.sayList.some(({ skillID }) => skillID === conf.skillID);
	if (!isSaid || conf.contentType !== OVER_THE_TARGETS || fireTypes[conf.fireType]) return;
	for (const unit of textTargets) showBufferName(unit, conf.content);
}

/** Starts all blows without waiting for them. */
function fire(attack: Attack, row: FireType) {
	const { turn, conf, blows, moments, attacker } = attack;
	const shot = conf.flyEffect ? row.shot : undefined;
	const volleys = shot && row.volleys?.(attack);
	let shots = 0;
	for (const blow of blows) {
		const send = (delay: number, land: (script: Script) => unknown, nth = shots++) =>
			turn.send(blow.target, async (script) => {
				if (delay > 0) await script.gameWait(delay);
				if (shot && blow.target !== attacker) await shot(script, attack, blow, nth);
				await land(script);
			});
		const delay = row.delay?.(blow.index) ?? (conf.cuoZhen ? 0 : staggered(blow.index));
		if (!volleys) send(delay, (script) => attack.landAll(script, blow, moments, row.isDirect));
		else
			for (let part = 0; part < blow.parts; part++) send(volleys[shots], () => blow.land(entriesOf(conf.hitEffect)[0]));
	}
	if (blows.length === 0) attack.showOtherEffects();
	sayOverTargets(attack);
	battleSpeed.apply();
}

async function approach(script: Script, attack: Attack, row: FireType) {
	const { attacker, side } = attack;
	const stand = row.stand?.(attack);
	if (!isPet(attacker.id)) return stand && attack.runTo(script, stand);
	attacker.active = true;
	const { x, y } = field().middleOf();
	await attack.runTo(script, stand ?? { x: x + side * PERCH.x, y: y + PERCH.y }, PERCH.after);
	attack.turn.showWords((pos) => pos === attacker.id);
}

async function perform(script: Script, lasting: Script, attack: Attack, row: FireType) {
	row.begin?.(attack);
	if (row.strike && attack.blows.length > 0) {
		for (const blow of attack.blows) {
			await row.strike(script, attack, blow);
			battleSpeed.apply();
			await script.gameWait(attack.length);
		}
		return;
	}
	await approach(script, attack, row);
	await attack.showPortrait(script);
	await attack.windUp(script, lasting);
	await row.ready?.(script, attack);
	fire(attack, row);
	await script.gameWait(row.length?.(attack) ?? attack.length);
}

/** Plays an attack, from the attacker's first step until shortly after its return. */
export async function playAttack(script: Script, attack: Attack) {
	const { turn, attacker, conf, blows } = attack;
	const row = fireTypes[conf.fireType] ?? {};
	const isBare = row.isBare || attacker.isDead || (conf.fireType === 1 && blows.length === 0);
	const lasting = script.branch((own) => own.until(() => false));
	lasting.branch((own) => runCameraScript(own, conf.screenCam, attacker, blows[0]?.target));

	if (isBare) {
		await script.gameWait(attack.fireDelay(0));
		fire(attack, {});
	} else {
		Tween.stopMoves(attacker);
		Ticker.gameTimer.clearAll(attacker);
		turn.run.acting.add(attacker);
		script.own(() => {
			turn.run.acting.delete(attacker);
			attacker.goHome();
			if (isPet(attacker.id)) attacker.active = false;
		});
		markUnits(lasting, attack);
		await perform(script, lasting, attack, row);
	}
	if (turn.slowMotion) await script.join(turn.slowMotion);

	frightUtils.removeMask();
	frightUtils.resetCamre();
	lasting.cancel();
	if (!isBare) {
		row.end?.(attack);
		await attack.jumpHome(script);
	}
	await script.gameWait(isBare ? PAUSE.bare : PAUSE.usual);
}
