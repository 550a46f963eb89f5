// Effects on the field. In their files, an `attackEffect` and a `hitEffect` are drawn for a unit that looks left, and a
// `flyEffect` points right.
import { assign, Component, type Point, Stage, Tween } from "#engine";
import { DisplayUtils } from "../../core/display/DisplayUtils";
import type { Script } from "../../core/Script";
import { parseEffect } from "../../role/effectTexts";
import type { Fighter } from "../../role/Fighter";
import { GameUnitManager } from "../../role/GameUnitManager";
import { Magic } from "../../role/Magic";
import { field, frightRoleScale } from "./BattleField";
import { entriesOf } from "./confs";

/**
 * The layers of effects, from back to front. Living units stand on layer 1, between `ground` and `front`. Dead ones lie
 * on layer -1.
 */
export const Layer = { ground: 0, front: 2, team: 3, big: 100 } as const;
/** The length of a beam in its file, in pixels. */
const BEAM = 450;
const HIT_SCALE = { single: 0.78, many: 0.56 };
/**
 * The scale of big effects, and how many pixels they are raised, because the ground in their pictures is below their
 * origin.
 */
const BIG = { size: 0.9, lift: 100 };

interface Placing {
	layer?: number;
	/** -1 mirrors the effect. */
	facing?: number;
	lift?: number;
	size?: number;
}

function place(name: string, at: Point, loop: boolean, placing: Placing) {
	const { layer = Layer.front, facing = 1, lift = 0, size = frightRoleScale } = placing;
	const magic = Magic.getMagic(name, loop);
	assign(magic, { position: at, layer, py: lift / size, scaleX: facing * size, scaleY: size });
	magic.onEnd = () => GameUnitManager.delUnit(magic);
	GameUnitManager.addUnit(magic);
	return magic;
}

/** Plays an effect once. */
export const addMagicToMap = (name: string, at: Point, placing: Placing = {}) =>
	name ? place(name, at, false, placing) : undefined;

/** Repeats an effect while the script runs. */
export function loopOnMap(script: Script, name: string, at: Point, placing: Placing = {}) {
	const magic = place(name, at, true, placing);
	script.own(() => GameUnitManager.delUnit(magic));
	return magic;
}

/** Plays the two effects of "front,back": one in front of the units, the other on the ground behind them. */
export function addPair(names: string, at: Point, facing: number) {
	const [front = "", back = ""] = names.split(",");
	addMagicToMap(front, at, { facing });
	addMagicToMap(back, at, { facing, layer: Layer.ground });
}

/** Shows the effect of a hit. With `isOneOfMany`, it is usually smaller, so that the effects don't cover the team. */
export function addHitEffect(text: string, unit: Fighter, isOneOfMany: boolean) {
	const size = isOneOfMany ? HIT_SCALE.many : HIT_SCALE.single;
	const { name, place } = parseEffect(text);
	const facing = unit.side;
	if (place === "aoe") return addMagicToMap(name, field().middleOf(facing), { facing, layer: Layer.team });
	const at = { x: unit.x + unit.attackOffsetX, y: unit.y - 1 };
	if (place === "bottom") return addMagicToMap(name, at, { facing, lift: -30 * frightRoleScale });
	// Put the effect a little towards the enemy, not in the unit's middle.
	at.x -= (facing * unit.roleWidth) / 6;
	return addMagicToMap(name, at, { facing, lift: unit.roleHeight * 0.42, size });
}

export function turnTowards(magic: Magic, from: Point, to: Point) {
	magic.angle = (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI;
	// An effect that flies left must be mirrored, or it would be upside down.
	magic.scaleY = Math.abs(magic.scaleY) * (to.x < from.x ? -1 : 1);
}

export function stretch(beam: Magic | undefined, to: Point) {
	if (!beam) return;
	turnTowards(beam, beam, to);
	beam.scaleX = Math.hypot(to.x - beam.x, to.y - beam.y) / BEAM;
}

/** Moves a shot along a curve that is `arc` pixels high. The shot points forwards. */
export function flight(shot: Magic, to: Point, milliseconds: number, arc = 0, ease?: "cubicOut" | "cubicIn") {
	const from = shot.position;
	const at = (t: number) => ({
		x: from.x + (to.x - from.x) * t,
		y: from.y + (to.y - from.y) * t + 4 * arc * t * (1 - t),
	});
	const path = {
		get done() {
			return 0;
		},
		set done(t: number) {
			shot.position = at(t);
			turnTowards(shot, shot, at(t + 0.01));
		},
	};
	path.done = 0;
	return Tween.to(path, { done: 1 }, milliseconds, ease);
}

/** Keeps an effect over the whole stage, wherever the camera looks. */
export class FullSkillStateCom extends Component {
	facing = 1;

	override update() {
		const { node } = this;
		const { camera } = field().lens;
		if (!camera) return;
		const zoom = camera.zoomRatio;
		const { x, y } = DisplayUtils.getFullScreenScale();
		node.position = field().toLocal(camera.stageToWorld({ x: Stage.width / 2, y: Stage.height / 2 }));
		assign(node, { scaleX: (x * this.facing) / zoom, scaleY: y / zoom });
	}

	override onDisable() {
		this.destroy();
	}
}

function addFullScreen(name: string, layer: number, facing: number) {
	addMagicToMap(name, field().middleOf(), { layer })?.addComponent(FullSkillStateCom, { facing }).update();
}

type Placed = (name: string, side: number, targets: readonly Fighter[]) => void;

const onMap =
	(team: number, layer: number): Placed =>
	(name, side) =>
		addMagicToMap(name, field().middleOf(team * side), { layer, ...BIG, facing: -side });

/** Returns the middle of the skill's targets. If they are in both teams, only the team of the first target counts. */
function middleOfTargets(side: number, targets: readonly Fighter[]) {
	const team = targets.filter((unit) => unit.side === targets[0].side);
	const mean = (of: (unit: Fighter) => number) => team.reduce((sum, unit) => sum + of(unit), 0) / team.length;
	return team.length > 0 ? { x: mean(({ home }) => home.x), y: mean(({ home }) => home.y) } : field().middleOf(-side);
}

const overTargets: Placed = (name, side, targets) =>
	addMagicToMap(name, middleOfTargets(side, targets), { layer: Layer.big, ...BIG, facing: -side });

/**
 * Plays an effect on the ground, horizontally halfway between the targets and the middle of their team. Directly at a
 * target in the last column, it would be partly outside the stage.
 */
const behindTargets: Placed = (name, side, targets) => {
	const { x, y } = field().middleOf(targets[0]?.side ?? -side);
	const at = { x: (x + middleOfTargets(side, targets).x) / 2, y };
	addMagicToMap(name, at, { layer: Layer.ground, ...BIG, facing: -side });
};

const bigEffects: Record<string, Placed | undefined> = {
	0: (name, side) => addFullScreen(name, Layer.big, side),
	1: onMap(0, Layer.big),
	2: onMap(0, Layer.ground),
	3: onMap(-1, Layer.big),
	4: onMap(1, Layer.big),
	5: (name, side) => addFullScreen(name, -Layer.big, side),
	6: onMap(-1, Layer.ground),
	7: overTargets,
	8: behindTargets,
};

/**
 * Plays the effects of a text like "name,kind;name,kind". Kind 5 is behind the attack's units and in front of all
 * others, so it needs `raise`, which brings those units to the front.
 */
export function addBigEffects(text: string, side: number, targets: readonly Fighter[], raise: () => void) {
	for (const entry of entriesOf(text)) {
		const { name, place: kind } = parseEffect(entry);
		const show = bigEffects[kind || 0];
		if (kind === "5") raise();
		if (show) show(name, side, targets);
		else console.error("无法识别的全屏特效", entry);
	}
}
