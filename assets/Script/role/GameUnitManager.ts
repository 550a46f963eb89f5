import type { DrawLayer, Node } from "#engine";
import { Fighter } from "./Fighter";
import type { Magic } from "./Magic";

type Unit = Fighter | Magic;

/** Where units stand, and who is raised above the dark mask. Bars have layers of their own: one cannot hold a node twice. */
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

/** Back to front. Of two at one depth the later one is in front, since the sort is stable. */
const sortUnit = (a: Unit, b: Unit) => a.layer - b.layer || b.y - a.y;

/** All that stands on the battle map, by id and in the order of drawing. A fighter's id is its position. */
export const GameUnitManager = {
	autoSort: true,
	/** The mounted field gives it. */
	ground: undefined as Ground | undefined,

	get sortList(): readonly Unit[] {
		return sortList;
	},

	/** In the order of their coming. */
	get fighters() {
		return [...unitList.values()].filter((unit) => unit instanceof Fighter);
	},

	find(pos: number) {
		const unit = unitList.get(pos);
		return unit instanceof Fighter ? unit : undefined;
	},

	/** Nothing happens if its id is taken. An effect that comes while units are raised is raised too. */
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

	/** Once a frame. A new order costs a new draw list, so an order that still holds is left alone. */
	update() {
		const isInOrder = sortList.every((unit, at) => at === 0 || sortUnit(sortList[at - 1], unit) <= 0);
		if (!this.autoSort || (isInOrder && !isRenumberingDue)) return;
		isRenumberingDue = false;
		for (const [at, unit] of sortList.sort(sortUnit).entries()) {
			unit.zIndex = at;
			if (raised.has(unit)) this.ground?.raised.raise(unit);
		}
		// In front of all units: a bar that the next row hides tells nothing.
		for (const unit of sortList)
			if (unit instanceof Fighter) this.ground?.[raised.has(unit) ? "raisedBars" : "bars"].raise(unit.bloodBar);
	},

	dispose() {
		for (const unit of sortList.toReversed()) this.delUnit(unit);
	},
};
