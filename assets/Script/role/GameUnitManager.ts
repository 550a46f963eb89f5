import type { DrawLayer, Node } from "#engine";
import { Fighter } from "./Fighter";
import type { Magic } from "./Magic";

type Unit = Fighter | Magic;

/**
 * Where units and their life bars are drawn. `raised` and `raisedBars` are in front of the dark mask, `rolebox` and
 * `bars` are behind it.
 */
interface Ground {
	rolebox: Node;
	bars: DrawLayer;
	raised: DrawLayer;
	raisedBars: DrawLayer;
}

const unitList = new Map<number, Unit>();
const raised = new Set<Unit>();
let sortList: Unit[] = [];
let isRenumberingDue = false;

/** Sorts units from back to front. Within a layer, those lower on the stage are in front. */
const sortUnit = (a: Unit, b: Unit) => a.layer - b.layer || b.y - a.y;

/**
 * Manages the fighters of a battle, the effects that aren't attached to a fighter, and their drawing order. A fighter's
 * id is the number of its position.
 */
export const GameUnitManager = {
	autoSort: true,
	/** Set while a battlefield is mounted. */
	ground: undefined as Ground | undefined,

	get sortList(): readonly Unit[] {
		return sortList;
	},

	/** The fighters in the order in which they were added. */
	get fighters() {
		return [...unitList.values()].filter((unit) => unit instanceof Fighter);
	},

	find(pos: number) {
		const unit = unitList.get(pos);
		return unit instanceof Fighter ? unit : undefined;
	},

	/**
	 * Adds a fighter or an effect, unless its id is in use. While some units are raised in front of the dark mask, new
	 * effects are raised, too.
	 */
	addUnit(unit: Unit) {
		if (unitList.has(unit.id)) return;
		unitList.set(unit.id, unit);
		sortList.push(unit);
		unit.parent = this.ground?.rolebox ?? null;
		if (raised.size > 0 && !(unit instanceof Fighter)) raised.add(unit);
		isRenumberingDue = true;
	},

	hideUnit(unit: Unit) {
		if (unitList.get(unit.id) === unit) unitList.delete(unit.id);
		sortList = sortList.filter((other) => other !== unit);
		raised.delete(unit);
		unit.removeFromParent();
	},

	delUnit(unit: Unit) {
		this.hideUnit(unit);
		unit.dispose();
	},

	raise(units: readonly Unit[]) {
		for (const unit of units) raised.add(unit);
		isRenumberingDue = true;
	},

	lowerAll() {
		if (raised.size === 0) return;
		raised.clear();
		this.ground?.raised.lowerAll();
		this.ground?.raisedBars.lowerAll();
		isRenumberingDue = true;
	},

	/** Called once a frame. Changes the drawing order only if necessary, because each change needs a new draw list. */
	update() {
		const isInOrder = sortList.every((unit, at) => at === 0 || sortUnit(sortList[at - 1], unit) <= 0);
		if (!this.autoSort || (isInOrder && !isRenumberingDue)) return;
		isRenumberingDue = false;
		for (const [at, unit] of sortList.sort(sortUnit).entries()) {
			unit.zIndex = at;
			if (raised.has(unit)) this.ground?.raised.raise(unit);
		}
		// Draw the life bars in separate layers in front of the units. Otherwise, a unit would hide the bar of the one
		// behind it.
		for (const unit of sortList)
			if (unit instanceof Fighter) this.ground?.[raised.has(unit) ? "raisedBars" : "bars"].raise(unit.bloodBar);
	},

	dispose() {
		for (const unit of sortList.toReversed()) this.delUnit(unit);
	},
};
