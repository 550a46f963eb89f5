import { Component } from "#engine";

/**
 * Describes a unit's figure. The component is on the figure's prefab. Sizes are in pixels, and `Role` multiplies them
 * by the unit's scale.
 */
export class RolePreConfig extends Component {
	roleHeight = 150;
	roleWidth = 150;
	/** Effects on the figure are shown this many pixels further to the right. */
	attackOffsetX = 0;
	/** How the unit attacks: 1 is melee, 2 is ranged, 0 is not set. */
	rangeAttack: 0 | 1 | 2 = 0;
}
