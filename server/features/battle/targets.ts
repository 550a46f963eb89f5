import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import type { Target } from "../../../catalogue";
import { drawDistinct } from "../../random";
import type { Unit } from "./Unit";

/** The fight as a caster sees it. Foes and allies include only living units. */
export interface Sight {
	self: Unit;
	foes: Unit[];
	allies: Unit[];
	/** The units that the action has hit so far. */
	hit: Unit[];
	/** The unit whose hit triggered the skill. */
	source?: Unit;
	random(): number;
}

const least = (units: Unit[], measure: (unit: Unit) => number, count = 1) =>
	[...units].sort((a, b) => measure(a) - measure(b)).slice(0, count);

/**
 * Returns the foes in the first column that isn't empty, or in the last one if `direction` is -1. Those nearest to the
 * caster's row come first.
 */
function column({ self, foes }: Sight, direction = 1) {
	const [{ column: nearest } = { column: 0 }] = least(foes, (foe) => direction * foe.column);
	return least(
		foes.filter((foe) => foe.column === nearest),
		(foe) => Math.abs(foe.line - self.line),
		3,
	);
}

/** For skills with a single target. If there are taunting foes, the target must be one of them. */
const single = (choose: (sight: Sight) => Unit[]) => (sight: Sight) => {
	const taunting = sight.foes.filter((foe) => foe.buff("taunt"));
	return choose(taunting.length > 0 ? { ...sight, foes: taunting } : sight).slice(0, 1);
};

const firstThen = ([first]: Unit[], others: Unit[]) =>
	first ? [first, ...others.filter((unit) => unit !== first)] : [];

/** For each kind of target, returns the units that a skill with that kind aims at. */
export const targets: Record<Target, (sight: Sight) => Unit[]> = {
	foe: single(column),
	foeBack: single((sight) => column(sight, -1)),
	foeLow: single(({ foes }) => least(foes, (foe) => foe.share)),
	foeTop: single(({ foes }) => least(foes, (foe) => -foe.value(RoleAttr.ATK))),
	foe2: ({ foes, random }) => drawDistinct(foes, random, 2),
	foe3: ({ foes, random }) => drawDistinct(foes, random, 3),
	front: (sight) => column(sight),
	back: (sight) => column(sight, -1),
	row(sight) {
		const main = column(sight);
		return firstThen(
			main,
			sight.foes.filter(({ line }) => line === main[0].line),
		);
	},
	foes: (sight) => firstThen(column(sight), sight.foes),
	self: ({ self }) => [self],
	ally: ({ allies }) => least(allies, (ally) => ally.share),
	ally2: ({ allies }) => least(allies, (ally) => ally.share, 2),
	allies: ({ allies }) => allies,
	hit: ({ hit }) => hit,
	source: ({ source }) => (source ? [source] : []),
};
