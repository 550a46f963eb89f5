/**
 * Holds a switch that `setDebug` turns on only for 1 or "1".
 */
export const Debug = {
	isDebug: false,
	setDebug(value: unknown) {
		Debug.isDebug = value === 1 || value === "1";
	},
};
