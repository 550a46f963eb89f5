// An effect text is a name, optionally with the place where the effect appears, as in "xuanyun,top".
import type { Point } from "#engine";

export function parseEffect(text = "") {
	const [name, place = ""] = text.split(",");
	return { name: name === "null" ? "" : name, place };
}

/** Returns where an effect is attached, relative to the unit's feet. */
export function anchorOf(place: string, height: number, side: number, size: number): Point {
	const anchors: Record<string, Point | undefined> = {
		middle: { x: 0, y: height / 2 },
		top: { x: 0, y: height + 25 * size },
		topright: { x: 35 * size, y: height - 35 * size },
		front: { x: -60 * side * size, y: 100 * size },
	};
	return anchors[place] ?? { x: 0, y: -30 * size };
}

export const UnitCondition = { NORMAL: 0, SHIHUA: 1, XUANYUN: 2, BINGDONG: 3 } as const;

const petrified = { effect: "shihua", state: UnitCondition.SHIHUA };

/**
 * Special values of a buff's `keepEffect`: `effect` is shown instead, and `state` is the `UnitCondition` that the buff
 * causes. The buff's `cmd` can cause the condition, too.
 */
const special: Record<string, { effect: string; state?: number } | undefined> = {
	xuanyun: { effect: "xuanyun,top", state: UnitCondition.XUANYUN },
	shihua: petrified,
	石化: petrified,
	bingdong: { effect: "bingdong", state: UnitCondition.BINGDONG },
	"Buff/bingdong": { effect: "Buff/bingdong", state: UnitCondition.BINGDONG },
	jinmo: { effect: "jinmo,top" },
	shouhulinghun: { effect: "" },
};

/** Returns the lasting effect of a buff, and the state that it puts the unit into. */
export function lastingEffectOf({ keepEffect, cmd }: { keepEffect: string; cmd: string }) {
	const { effect = keepEffect, state = special[cmd]?.state } = special[keepEffect] ?? {};
	return { ...parseEffect(effect), state };
}
