/*
 * Draws landscape as strings of SVG: hills, mountains, plants, roads, paved places and islands.
 * The outline of a hill is a function from x to y, which is sampled into a path and then filled
 * down to the picture's edge. The other pieces are placed by a point of their own. Irregular
 * shapes come from dice whose seed is an argument or follows from the size or area, so equal
 * arguments repeat the same picture. Adding, removing or reordering a roll changes all later ones
 * from the same dice. Within a piece, shadows and hidden parts are drawn first and what is nearest
 * last.
 */
import { darker, lighter, mix } from "../../colour";
import type { Svg } from "../../Recipe";
import { circle, clipped, ellipse, group, linear, moved, path, radial, rect, stroke, times } from "../../svg";
import { type Area, dice, inTurn, type Point, scatter } from "./chance";
import { ball, faded, glow, HIGH, WIDE } from "./light";

/** Returns the y of the land at an x. */
export type Ridge = (x: number) => number;

/** The outline of low hills. It repeats every `width` pixels without a seam. */
export function ridge(y: number, swing: number, seed: number, width = WIDE): Ridge {
	const roll = dice(seed);
	// Whole numbers of swells fit into the width, which makes the outline repeat without a seam.
	// The shares add up to 1.04, so the land stays within about `swing` of `y`. The phases are
	// rolled once here and not per call, because a ridge must return the same y for the same x.
	const swells = [2, 3, 5].map((count, i) => ({ count, phase: roll(0, 6.28), share: [0.55, 0.35, 0.14][i] }));
	return (x) =>
		swells.reduce((sum, s) => sum + swing * s.share * Math.sin((x / width) * 2 * Math.PI * s.count + s.phase), y);
}

/**
 * The outline of a single round hill with its top at x, y. Half a picture's width beside the top, it is `drop` lower.
 */
export const dome =
	(x: number, y: number, drop: number): Ridge =>
	(at) =>
		y + drop * ((at - x) / (WIDE / 2)) ** 2;

/**
 * One point every 16 pixels, from -16 to 16 beyond the width, so that the ends of a stroke stay
 * outside the picture. A width of 320 gives 23 points, the last at 336. The width should be a
 * multiple of 16.
 */
export const lineOf = (height: Ridge, width = WIDE) =>
	times(width / 16 + 3, (i) => `${i ? "L" : "M"}${i * 16 - 16} ${height(i * 16 - 16).toFixed(1)}`);

/** The land below a ridge, with a bright edge. Its colour changes from `top` to `foot` over a height of `depth`. */
export function hill(height: Ridge, top: string, foot: string, depth = 160, [width, bottom] = [WIDE, HIGH]): Svg {
	const line = lineOf(height, width);
	// The highest point is the smallest y. The gradient starts there and is measured in pixels, so
	// its length is `depth` however far down the shape reaches.
	const summit = Math.min(...Array.from({ length: width / 16 }, (_, i) => height(i * 16)));
	const fill = linear([top, foot], { gradientUnits: "userSpaceOnUse", y1: summit, y2: summit + depth });
	// Each line is moved down by half its thickness, so that it lies on the land and not in the
	// sky. The three overlap, which makes the edge brightest at the top and lets it fade over 14
	// pixels.
	const rim = (size: number) => moved(0, size / 2, path(line, "none", stroke(faded(lighter(top, 0.55), 0.2), size)));
	return path(`${line}V${bottom + 16}H-16Z`, fill) + rim(3) + rim(7) + rim(14);
}

/** A mountain with its foot at x, y. */
export function peak(x: number, y: number, width: number, height: number, rock: string, cap?: string): Svg {
	// The seed depends on the size only, so mountains of the same size have the same shape
	// wherever they stand.
	const roll = dice(width + height);
	const w = width / 2;
	const h = -height;
	const lean = roll(-0.12, 0.12) * width;
	const outline = `M${-w} 0Q${-w * 0.5} ${h * 0.4} ${lean - w * 0.14} ${h * 0.93}Q${lean} ${h * 1.07} ${lean + w * 0.14} ${h * 0.93}Q${w * 0.5} ${h * 0.42} ${w} 0Z`;
	// The lower edge of the snow. Ten curves of a fifth of the half width span the whole foot,
	// bending down and up in turn.
	const drips = times(10, (i) => `q${w / 10} ${h * roll(0.08, 0.2) * (i % 2 ? 0.7 : -1)} ${w / 5} 0`);
	// The shaded side: everything to the left of a winding line from the summit to the foot. It is
	// darkest along that line.
	const crest = `M${lean} ${h * 1.1}Q${lean - w * 0.16} ${h * 0.75} ${lean + w * 0.02} ${h * 0.58}T${lean - w * 0.04} ${h * 0.28}T${w * 0.2} 0H${-w}V${h * 1.1}Z`;
	// The snow and the shade are larger than the mountain, so they need the outline as a clip.
	return moved(
		x,
		y,
		clipped(
			path(outline, "#fff"),
			path(outline, linear([lighter(rock, 0.1), rock])),
			cap ? path(`M${-w} ${h * 0.64}${drips}V${h * 1.1}H${-w}Z`, cap) : "",
			path(crest, linear(["#2a2a8010", "#2a2a8048"], { x2: 1, y2: 0 })),
			glow(lean + w * 0.3, h * 0.7, w * 0.3, height * 0.5, "#ffffff", 0.22),
		),
	);
}

/**
 * The foot of the bush is at x, y. The area of the blossoms, and with it their dice, depends only
 * on `size`, so bushes of the same size have their blossoms at the same places.
 */
export const bush = (x: number, y: number, size: number, leaves: string, blossom?: string) =>
	moved(
		x,
		y,
		glow(0, 0, size * 0.8, size * 0.16, "#12204a", 0.45),
		circle(0, -size * 0.32, size * 0.3, ball(leaves)),
		circle(-size * 0.3, -size * 0.19, size * 0.21, ball(darker(leaves, 0.08))),
		circle(size * 0.29, -size * 0.2, size * 0.22, ball(lighter(leaves, 0.08))),
		blossom
			? scatter([-size * 0.42, -size * 0.42, size * 0.84, size * 0.32], 7, (u, v) => floret(u, v, size * 0.06, blossom))
			: "",
	);

/**
 * 1.257 is a fifth of a full turn in radians, so the five petals are evenly spread, with the first
 * one at the top.
 */
const floret = (x: number, y: number, size: number, colour: string) =>
	times(5, (i) =>
		circle(x + Math.sin(i * 1.257) * size * 0.7, y - Math.cos(i * 1.257) * size * 0.6, size * 0.5, colour),
	) + circle(x, y, size * 0.4, "#ffc93c");

export const tuft = (x: number, y: number, size: number, colour: string) =>
	group(
		{ transform: `translate(${x} ${y}) scale(${size / 10})` },
		path("M-3 0Q-4-4-8-7Q-3-6-1.5-2Q-2-7 0-11Q2-7 1.5-2Q3-6 8-8Q4-4 3 0Z", colour, stroke(colour, 1)),
	);

export const pebble = (x: number, y: number, size: number, colour: string) =>
	ellipse(x - size * 0.2, y + size * 0.35, size * 1.15, size * 0.4, "#12204a28") +
	ellipse(x, y, size, size * 0.62, ball(colour));

/** Grass, flowers and patches of light and shade on a lawn. */
export const meadow = (area: Area, grass: string, blossoms: readonly string[] = []) =>
	scatter(area, Math.round(area[2] / 130), (x, y, roll, i) =>
		glow(x, y, roll(90, 170), roll(16, 30), i % 2 ? lighter(grass, 0.5) : darker(grass, 0.35), 0.3),
	) +
	scatter(area, Math.round((area[2] * area[3]) / 2400), (x, y, roll, i) => {
		// Plants farther down are nearer and so larger: the base grows from 6 at the top of the
		// area to 13 at the bottom. In the middle it is 9.5, which the roll turns into 7.1 to
		// 10.5.
		const size = roll(0.75, 1.1) * (6 + (7 * (y - area[1])) / area[3]);
		// Two of every five plants are flowers. Without any blossoms, all of them are grass.
		if (blossoms.length > 0 && i % 5 < 2) return floret(x, y, size * 0.42, inTurn(blossoms, i));
		return tuft(x, y, size, i % 2 ? faded(darker(grass, 0.3), 0.55) : faded(lighter(grass, 0.4), 0.6));
	});

/**
 * A smooth road through the points. Its width changes from `far` at the first point to `near` at the last one, in
 * pixels.
 */
export function road(points: readonly Point[], [far, near]: Point, colour: string): Svg {
	// Before the first point and after the last, the end point is repeated, because the curve
	// needs a neighbour on both sides.
	const at = (i: number) => points[Math.max(0, Math.min(points.length - 1, i))];
	const steps = (points.length - 1) * 60;
	const course = Array.from({ length: steps }, (_, step) => {
		const [i, t] = [Math.floor(step / 60), (step % 60) / 60];
		const [x, y] = [0, 1].map((axis) => {
			const [a, b, c, d] = [-1, 0, 1, 2].map((k) => at(i + k)[axis]);
			// A Catmull-Rom curve from b to c, with a and d as the neighbours that set its
			// direction. It is b at t = 0 and would be c at t = 1, so the road passes through the
			// points without a kink.
			return b + (t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)))) / 2;
		});
		return { x, y, r: (far + ((near - far) * step) / steps) / 2 };
	});
	// The road is a row of overlapping flat ellipses, 60 between two points. Each arc ends 0.1
	// beside its start, because SVG leaves out an arc whose ends are the same. `more` widens them
	// for the border.
	const ribbon = (more: number) =>
		course
			.map(
				({ x, y, r }) => `M${(x - r - more).toFixed(1)} ${y.toFixed(1)}a${r + more} ${r * 0.4 + more / 2} 0 1 0 0-.1z`,
			)
			.join("");
	// Every fifth step has a stone, so 12 lie between two points. The sine moves them across the
	// road, up to 0.62 of its half width.
	const cobbles = course
		.filter((_, i) => i % 5 === 0)
		.map(({ x, y, r }, i) =>
			ellipse(x + r * 0.62 * Math.sin(i * 2.4), y, r * 0.16, r * 0.06, i % 2 ? "#ffffff55" : "#a0602028"),
		);
	return path(ribbon(3), mix(colour, "#8a5a3c", 0.3)) + moved(0, 1, path(ribbon(0), colour)) + cobbles.join("");
}

/** Steps that lead down from x, y. */
export const stairs = (x: number, y: number, height: number, stone: string) =>
	times(Math.ceil(height / 8), (i) =>
		rect(
			x - 22 - i * 1.4,
			y + i * 8,
			44 + i * 2.8,
			9,
			3,
			linear([lighter(stone, 0.3), [0.55, stone], darker(stone, 0.2)]),
		),
	);

/** A round paved area. */
export function plaza(x: number, y: number, radius: number, stone: string, joint = mix(stone, "#8a5a6c", 0.3)): Svg {
	const flat = 0.25;
	// A ring of stones: its inner joint and the short joints from there outwards. Their length of
	// 0.16 is also the distance between the shares used below, so each joint ends at the next ring
	// or at the rim.
	const course = (share: number, count: number) =>
		ellipse(0, 0, radius * share, radius * share * flat, "none", stroke(joint, 1.5)) +
		times(count, (i) => {
			const [u, v] = [Math.cos((i * 6.283) / count) * radius, Math.sin((i * 6.283) / count) * radius * flat];
			return path(`M${u * share} ${v * share}L${u * (share + 0.16)} ${v * (share + 0.16)}`, "none", stroke(joint, 1.3));
		});
	// The numbers of joints fall roughly with the shares, so that the stones are about equally
	// long in all rings.
	return moved(
		x,
		y,
		glow(0, 14, radius * 1.3, radius * flat * 1.4, "#12204a", 0.5),
		ellipse(0, 9, radius, radius * flat, darker(joint, 0.12)),
		ellipse(0, 0, radius, radius * flat, radial([lighter(stone, 0.55), stone]), stroke(lighter(stone, 0.6), 2)),
		course(0.84, 34),
		course(0.68, 27),
		course(0.52, 20),
	);
}

/** A round piece of raised land with its top at x, y. Its grass hangs over the rock. */
export function plateau(
	x: number,
	y: number,
	radius: number,
	depth: number,
	turf: string,
	rock: string,
	flat = 0.22,
): Svg {
	const ry = radius * flat;
	// A point on the front half of the rim: 0 is the left end, 0.5 the nearest point and 1 the
	// right end.
	const edge = (share: number): Point => [-Math.cos(share * Math.PI) * radius, Math.sin(share * Math.PI) * ry];
	const columns = Math.max(6, Math.round(radius / 20));
	const roll = dice(radius);
	const side = times(columns, (n) => {
		// Counts from both ends towards the middle, with six columns as 0, 5, 1, 4, 2, 3. The
		// columns overlap, and so the nearer ones cover those farther out.
		const i = n % 2 ? columns - 1 - (n >> 1) : n >> 1;
		const [left] = edge(i / columns);
		const [right] = edge((i + 1) / columns);
		const [, top] = edge((i + 0.5) / columns);
		// The rock gets lighter from left to right. The roll can push the share above 1, hence the
		// limit.
		const stone = mix(darker(rock, 0.25), lighter(rock, 0.12), Math.min(1, i / columns + roll(0, 0.3)));
		const face = linear([darker(stone, 0.3), [0.35, stone], darker(stone, 0.15)]);
		return rect(
			left - 1,
			top - 10,
			right - left + 2,
			depth * roll(0.92, 1.08) + 10,
			10,
			face,
			stroke(faded(darker(rock, 0.4), 0.3), 1),
		);
	});
	// Tufts that hang over the rock, two for each column. They are narrower towards the ends,
	// where the rim turns away, and at most a quarter of `depth` high in each half.
	const lip = times(columns * 2, (i) => {
		const [u, v] = edge((i + 0.5) / columns / 2);
		return ellipse(
			u * 0.975,
			v,
			(radius / columns) * (0.45 + v / ry / 2),
			Math.min(depth / 4, roll(7, 13)),
			darker(turf, 0.18),
		);
	});
	// The turf comes last, because it hides the tops of the columns and the upper halves of the
	// tufts.
	return moved(
		x,
		y,
		ellipse(0, depth * 0.8, radius, ry, darker(rock, 0.3)),
		side,
		lip,
		ellipse(0, 0, radius, ry, radial([lighter(turf, 0.3), turf], { cx: 0.6, cy: 0.3, r: 0.7 })),
	);
}

/** A floating island: a plateau with pointed rocks below it. */
export function islet(x: number, y: number, radius: number, turf: string, rock: string, flat = 0.3): Svg {
	// `offset`, `width` and `length` are shares of the radius, and `width` is half of the rock's
	// width at its top.
	const root = (offset: number, width: number, length: number) =>
		path(
			`M${(offset - width) * radius} 0Q${(offset - width * 0.7) * radius} ${length * radius * 0.6} ${offset * radius} ${length * radius}Q${(offset + width * 0.7) * radius} ${length * radius * 0.6} ${(offset + width) * radius} 0Z`,
			linear([darker(rock, 0.45), darker(rock, 0.08)], { x2: 1, y2: 0 }),
			stroke(darker(rock, 0.3), radius * 0.03),
		);
	// The middle rock is drawn last, in front of the two others. All start a little below y, where
	// the plateau drawn over them hides their flat tops. The longest ends 1.15 radii below y.
	const roots = moved(x, y + radius * 0.15, root(-0.55, 0.4, 0.62), root(0.55, 0.4, 0.7), root(0, 0.6, 1));
	return roots + plateau(x, y, radius, radius * 0.2, turf, rock, flat);
}
