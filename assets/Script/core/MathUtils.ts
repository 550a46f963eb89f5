export const MathUtils = {
	/** Despite its name: degrees times this are radians. */
	angle_to_degree: Math.PI / 180,

	/** Both ends included. */
	getRamdomInt: (min: number, max: number) => min + Math.floor(Math.random() * (max - min + 1)),
	getRamdomFloat: (min: number, max: number) => min + Math.random() * (max - min),
	isProbably: (chance: number) => Math.random() < chance,
	getSymbol: Math.sign,

	getLineLength: (x1: number, y1: number, x2: number, y2: number) => Math.hypot(x2 - x1, y2 - y1),

	/** The point at that distance from the first on the way to the second, and beyond it if need be. */
	getCenterPointOff(x1: number, y1: number, x2: number, y2: number, distance: number) {
		const length = Math.hypot(x2 - x1, y2 - y1);
		const share = length > 0 ? distance / length : 0;
		return { x: x1 + (x2 - x1) * share, y: y1 + (y2 - y1) * share };
	},
};
