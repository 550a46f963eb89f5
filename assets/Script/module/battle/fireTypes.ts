// How skills reach their targets, by the `fireType` of the skill.
import type { Point } from "#engine";
import { MathUtils } from "../../core/MathUtils";
import type { Script } from "../../core/Script";
import { Ticker } from "../../core/ticker/Ticker";
import { MySoundManager } from "../../manager/MySoundManager";
import { Action } from "../../role/Action";
import type { Fighter } from "../../role/Fighter";
import type { Attack } from "./Attack";
import { field } from "./BattleField";
import type { Blow } from "./Blow";
import { addMagicToMap, addPair, flight, Layer, loopOnMap, stretch } from "./effects";
import { toRealTime } from "./frightUtils";
import { HUD_EDGE } from "./places";

/**
 * Shows a shot. The hit waits for the returned promise, if there is one. `nth` is the shot's index in the attack, from
 * 0.
 */
type Shot = (script: Script, attack: Attack, blow: Blow, nth: number) => Promise<unknown> | undefined;

export interface FireType {
	/** Whether to skip the attacker's run and attack animation. */
	isBare?: true;
	begin?(attack: Attack): void;
	stand?(attack: Attack): Point | undefined;
	/** Called when the skill fires. The hits wait for the returned promise. */
	ready?(script: Script, attack: Attack): unknown;
	/** In milliseconds, from the moment when the skill fires until the blow with this index starts. */
	delay?(index: number): number;
	/** Only for skills with a `flyEffect`. Without one, the blows land without a shot. */
	shot?: Shot;
	/**
	 * Splits the blows into parts. Returns the delay of each part's shot, in milliseconds from the moment when the
	 * skill fires.
	 */
	volleys?(attack: Attack): number[];
	/**
	 * If a blow lands in several parts, only those with a negative time in `Attack.moments` show the hit effect.
	 * Without this flag, only the others do. With `volleys`, all parts do.
	 */
	isDirect?: true;
	length?(attack: Attack): number;
	/**
	 * For skills whose attacker goes from one target to the next. Called for each blow, instead of `stand`, `ready` and
	 * `shot`.
	 */
	strike?(script: Script, attack: Attack, blow: Blow): Promise<unknown>;
	end?(attack: Attack): void;
}

const READY_SPOT = { x: 150, y: 520 };
/**
 * In pixels. An attacker stands a little outside of its target's row, because another unit may stand beside the target.
 */
const SIDESTEP = 16;
/** In pixels of the map per millisecond. */
const SHOT_SPEED = 2.4;
const SHOT_SIZE = 0.85;

export const staggered = (index: number) => (index < 4 ? 150 * index : MathUtils.getRamdomInt(0, 500));

/**
 * Returns a place next to the target: on the side of the attacker's own team, or on the other side if `before` is -1. A
 * tall attacker stands lower if the HUD would hide its head.
 */
const beside = ({ attacker, side }: Attack, target: Fighter, before = 1) => ({
	x: target.x + (before * side * (attacker.roleWidth + target.roleWidth)) / 2,
	y: Math.min(target.y - before * SIDESTEP, HUD_EDGE - attacker.roleHeight),
});

const readySpot = (side: number) => ({ x: field().centerX + READY_SPOT.x * side, y: READY_SPOT.y });
const readyOverSide = (_: Script, { conf, side }: Attack) => addPair(conf.readyEffect, readySpot(side), side);

const hand = ({ attacker, side }: Attack) => ({ x: attacker.x - (side * attacker.roleWidth) / 3, y: attacker.chest.y });
const front = ({ target }: Blow) => ({ x: target.x - (target.side * target.roleWidth) / 5, y: target.chest.y - 10 });

function launch(script: Script, { conf }: Attack, from: Point, layer: number = Layer.front) {
	MySoundManager.playHeroskillSound(conf.flySound, Ticker.gameTimer.playSpeed);
	return loopOnMap(script, conf.flyEffect, from, { layer, size: SHOT_SIZE });
}

/**
 * `least` is the shortest flight time, in milliseconds. A long way takes longer, so that the player can follow the
 * shot.
 */
const thrown =
	(least: number, liftOf = (_nth: number) => 0): Shot =>
	(script, attack, blow, nth) =>
		script.all((air) => {
			const [from, to] = [{ ...hand(attack), y: hand(attack).y + liftOf(nth) }, front(blow)];
			const way = Math.hypot(to.x - from.x, to.y - from.y);
			return air.tween(flight(launch(air, attack, from), to, toRealTime(Math.max(least, way / SHOT_SPEED)), way / 11));
		});

const alongTheGround: Shot = (script, attack, { target }) =>
	script.all((ground) => {
		const shot = launch(ground, attack, attack.attacker.position, Layer.ground);
		return ground.tween(flight(shot, beside(attack, target), toRealTime(240)));
	});

const chained: Shot = (_, attack, { target, index }) => {
	const from = attack.blows[index - 1]?.target ?? attack.attacker;
	attack.turn.run.script.branch((link) => {
		stretch(loopOnMap(link, attack.conf.flyEffect, from.chest), target.chest);
		return link.gameWait(500);
	});
	return undefined;
};

const beamed: Shot = (_, attack, { target }) =>
	void stretch(addMagicToMap(attack.conf.flyEffect, hand(attack)), target.chest);

const thereAndBack: Shot = (script, attack, blow) => {
	let hasArrived = false;
	const trip = attack.turn.run.script.branch(async (air) => {
		const shot = launch(air, attack, hand(attack));
		await air.tween(flight(shot, front(blow), toRealTime(300), 0, "cubicOut"));
		hasArrived = true;
		await air.tween(flight(shot, attack.attacker.chest, toRealTime(300), 0, "cubicIn"));
	});
	return script.until(() => hasArrived || !trip.running);
};

function onEachMoment({ blows, moments }: Attack) {
	for (const blow of blows) blow.split(moments.length);
	return blows.flatMap(() => (moments.length > 0 ? moments.map(Math.abs) : [0]));
}

function atEventTimes({ blows, eventTimes, conf }: Attack) {
	if (conf.isFraming) for (const blow of blows) blow.splitAsListed();
	const count = blows.reduce((sum, { parts }) => sum + parts, 0);
	// Parts without an event in the animation are shot at regular intervals.
	return Array.from({ length: count }, (_, nth) => (eventTimes[count === 3 ? nth * 2 : nth] ?? nth * 150) + 100);
}

const puff = ({ attacker, side }: Attack, name: string) => addMagicToMap(name, attacker.position, { facing: side });

/** Turns the attacker around and lets it strike, because it stands behind its target. */
async function strikeFromBehind(script: Script, attack: Attack, action: string, effect: string, delay?: number) {
	const { attacker, side } = attack;
	attacker.setScales(-side, 1);
	attacker.play(action, false);
	addMagicToMap(effect, attacker.position, { facing: -side });
	await script.gameWait(attack.fireDelay(delay));
}

async function phantomStrike(script: Script, attack: Attack, blow: Blow) {
	const { attacker } = attack;
	const { target, index } = blow;
	const isOdd = index % 2 === 1;
	if (index === 0) {
		await attack.runTo(script, beside(attack, target, -1));
		attack.startMovie();
	} else {
		puff(attack, "HuanYing_skill_a");
		attack.fadeTo(0, 150);
		await script.gameWait(500);
		attacker.position = beside(attack, target, -1);
		attacker.addMagic("HuanYing_skill_b,middle");
		attack.fadeTo(255, 150);
		await script.gameWait(200);
	}
	await strikeFromBehind(script, attack, isOdd ? Action.SKILL2 : Action.SKILL1, `HuanYing_skill${isOdd ? 2 : ""}`);
	blow.land(`HuanYing_skill_hit${isOdd ? 2 : ""}`, 1);
	if (isOdd) addMagicToMap("HuanYing_skill_di", target.position, { layer: Layer.ground });
}

const frostStrikes = [
	[Action.SKILL1, "XueRen_skill1", 750],
	[Action.SKILL2, "XueRen_skill2", 120],
	[Action.SKILL3, "XueRen_skill3", 200],
] as const;

async function frostStrike(script: Script, attack: Attack, blow: Blow) {
	const [action, effect, delay] = frostStrikes[blow.index % frostStrikes.length];
	if (blow.index > 0) attack.attacker.opacity = 0;
	await attack.runTo(script, beside(attack, blow.target, -1), 500);
	attack.attacker.opacity = 255;
	attack.startMovie();
	await strikeFromBehind(script, attack, action, effect, delay);
	blow.land("XueRen_skill_hit", 1);
}

function fadeInSmoke(attack: Attack, opacity: number) {
	puff(attack, "HuanYing_skill_a");
	attack.fadeTo(opacity, 100);
}

function threeVolleys(_: Script, { conf, side, turn }: Attack) {
	turn.run.script.branch(async (script) => {
		for (const wait of [100, 500, 500]) {
			await script.gameWait(wait);
			for (const name of conf.readyEffect.split(",")) addMagicToMap(name, readySpot(side), { facing: side });
		}
	});
}

export const fireTypes: Record<number, FireType | undefined> = {
	0: { isBare: true },
	1: { stand: (attack) => attack.blows[0] && beside(attack, attack.blows[0].target) },
	2: {
		stand: ({ blows }) => blows[0] && field().middleOf(),
		ready: (_, { conf, attacker, side }) => addPair(conf.readyEffect, attacker.position, side),
	},
	4: { shot: thrown(160) },
	5: { ready: readyOverSide },
	6: { stand: () => field().middleOf(), ready: readyOverSide },
	7: { stand: ({ side }) => field().middleOf(side), ready: readyOverSide },
	8: { delay: (index) => 400 * index, shot: thrown(200) },
	10: { strike: phantomStrike },
	11: { begin: (attack) => fadeInSmoke(attack, 0), shot: alongTheGround, end: (attack) => fadeInSmoke(attack, 255) },
	12: {
		begin: (attack) => attack.openMask(),
		stand: ({ side }) => ({ ...field().middleOf(), x: field().centerX + side * 350 }),
		ready(script, attack) {
			readyOverSide(script, attack);
			return script.gameWait(600);
		},
	},
	13: { delay: (index) => 200 * index, shot: chained, isDirect: true },
	14: { delay: () => 0, shot: beamed, isDirect: true },
	15: { delay: () => 0, shot: thereAndBack, isDirect: true },
	16: { strike: frostStrike },
	17: { shot: thrown(200), volleys: onEachMoment },
	18: { ready: threeVolleys },
	21: {
		shot: thrown(300, (nth) => (nth < 2 ? 250 : 0)),
		volleys: atEventTimes,
		length: ({ eventTimes }) => (eventTimes.at(-1) ?? 0) + 800,
	},
};
