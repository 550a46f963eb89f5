/** A bar from the left, a bar from the bottom, or a sector clockwise from the top. */
export type FillType = "horizontal" | "vertical" | "radial";

export const FAN_POINTS = 7;
export const FAN_INDICES = Uint32Array.from([0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6]);

/**
 * Writes the triangle fan that covers this share of the unit square (y down). A negative share grows in the opposite
 * direction.
 */
export function fillFan(points: Float32Array, type: FillType, range: number) {
	const share = Math.abs(range);
	if (type === "radial") {
		points.set([0.5, 0.5]);
		[0, 1 / 8, 3 / 8, 5 / 8, 7 / 8, 1].forEach((corner, i) => {
			const angle = Math.min(corner, share) * 2 * Math.PI * Math.sign(range);
			const [x, y] = [Math.sin(angle), -Math.cos(angle)];
			const toEdge = 0.5 / Math.max(Math.abs(x), Math.abs(y));
			points.set([0.5 + x * toEdge, 0.5 + y * toEdge], 2 + 2 * i);
		});
		return;
	}
	const [from, to] = range < 0 === (type === "horizontal") ? [1 - share, 1] : [0, share];
	const [left, right, top, bottom] = type === "horizontal" ? [from, to, 0, 1] : [0, 1, from, to];
	points.set([left, top, right, top, right, bottom, left, bottom, left, bottom, left, bottom, left, bottom]);
}
