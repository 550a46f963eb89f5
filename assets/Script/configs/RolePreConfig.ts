import { Component } from "#engine";

/** The measures of a unit's figure, on its prefab. The battle unit scales them by its own size. */
export class RolePreConfig extends Component {
	roleHeight = 150;
	roleWidth = 150;
	/** Where hits appear, relative to the middle of the figure. Negative is to the left. */
	attackOffsetX = 0;
	/** How the unit attacks: 0 is automatic, 1 melee, 2 ranged. */
	rangeAttack: 0 | 1 | 2 = 0;
}
