export const MathUtils = {
	/** The factor that converts degrees to radians, despite its name. */
	angle_to_degree: Math.PI / 180,

	/** Returns a whole number from `min` to `max`, both included. */
	getRamdomInt: (min: number, max: number) => min + Math.floor(Math.random() * (max - min + 1)),
	getRamdomFloat: (min: number, max: number) => min + Math.random() * (max - min),
	isProbably: (chance: number) => Math.random() < chance,
	getSymbol: Math.sign,

	getLineLength: (x1: number, y1: number, x2: number, y2: number) => Math.hypot(x2 - x1, y2 - y1),

	/**
	 * Returns the point at this distance from the first point, in the direction of the second. It may lie beyond the
	 * second.
	 */
	getCenterPointOff(x1: number, y1: number, x2: number, y2: number, distance: number) {
		const length = Math.hypot(x2 - x1, y2 - y1);
		const share = length > 0 ? distance / length : 0;
		return { x: x1 + (x2 - x1) * share, y: y1 + (y2 - y1) * share };
	},
};
