/*
 * Corrects a unit's place, life, damage total and buffs to match a computed state, writing life
 * and buffs only where they differ.
 */
import { assign } from "#engine";
import type { Fighter } from "../../role/Fighter";
import { field } from "./BattleField";
import { confs } from "./confs";
import type { UnitState } from "./FrameRules";
import { isCell, isYuanJun, placeOf } from "./places";

/** Sets a unit to the state after a frame, whatever the playback has shown of it. */
export function applyState(unit: Fighter, { hp, buffs, hurt, cell, isGone }: UnitState, instant: boolean) {
	if (cell !== unit.id && isCell(cell)) {
		unit.home = placeOf(cell, field().centerX);
		// A unit that is already active only gets a new home, so its current position isn't
		// overwritten here.
		if (!unit.active) assign(unit, { active: true, position: unit.home });
	} else if (isYuanJun(unit.id)) unit.active = false;
	if (hp !== unit.hp) unit.setHp(hp, instant);
	if (hurt !== unit.totleHurt) unit.totleHurt = hurt;
	if (hp > 0) unit.revive(instant);
	else {
		unit.dead(instant);
		unit.opacity = isGone ? 0 : 255;
	}

	const stacks = [...buffs].flatMap(([id, buffCnt]) => {
		const conf = confs.buffs.get(id);
		return conf ? [{ ...conf, buffCnt }] : [];
	});
	const worn = unit.bufferDatas;
	// Buff ids are unique in the map, so equal lengths plus matching counts mean that nothing has
	// to be rebuilt.
	const isWorn =
		worn.length === stacks.length && worn.every(({ bufferID, buffCnt }) => buffs.get(bufferID) === buffCnt);
	if (!isWorn) unit.setBuffs(stacks, instant);
}
