import { steady } from "../keys";
import type { Recipe } from "../Recipe";
import { loop, type Part, skeleton } from "../skeleton";
import { circle, ellipse, path, radial, stroke } from "../svg";
import { glow, piece, ring } from "./pieces";

const DASHES = 12;
const AIMING = 1.1;

const dashed = piece("battle", "dashed", 200, () => {
	const dash = (2 * Math.PI * 90) / DASHES;
	return circle(100, 100, 90, "none", { ...stroke("#fff", 11), "stroke-dasharray": `${dash * 0.5} ${dash * 0.5}` });
});

const side = piece("battle", "side", 200, () =>
	circle(100, 100, 99, radial([[0.5, "#ffffffd0"], [0.86, "#ffffffe8"], [0.92, "#ffffff60"], "#ffffff00"])),
);

/** A bright area on the ground of a battle, with the lines of a playing field. */
const pool = piece(
	"battle",
	"pool",
	[700, 220],
	() =>
		ellipse(350, 110, 350, 110, radial(["#fffbe858", [0.6, "#fffbe834"], "#fffbe800"])) +
		[stroke("#141a4024", 3.6), stroke("#ffffff78", 1.8)]
			.map(
				(line) =>
					ellipse(350, 110, 316, 88, "none", { ...line, "stroke-dasharray": "9 8" }) +
					ellipse(350, 112, 44, 15, "none", line) +
					path("M350 26V94M350 130V194", "none", line),
			)
			.join(""),
	1.2,
);

const floor: Part = { name: "floor", scaleY: 0.36, at: [0, 6] };

const aimedAt = (tint: string): Part[] => [
	floor,
	{ picture: glow, parent: "floor", tint, size: 440, alpha: `0 0, .2 .9, .8 .9, ${AIMING} 0` },
	{
		picture: ring,
		parent: "floor",
		tint,
		size: 300,
		scale: "0 1.7, .25 1 cubicOut",
		alpha: `0 0, .1 1, .8 1, ${AIMING} 0`,
	},
];

/** The marks on the ground of a battle, such as the rings around the figure that acts and around its targets. */
export const marks = (): Recipe[] => [
	side,
	pool,
	...skeleton("spine/Mark/actor", loop(0.6), [
		floor,
		{ picture: glow, parent: "floor", tint: "#ffd23e", size: 440, alpha: 0.9 },
		{ picture: dashed, parent: "floor", size: 280, angle: steady(0.6, 0, -720 / DASHES) },
	]),
	...skeleton("spine/Mark/foe", AIMING, aimedAt("#ff3b30")),
	...skeleton("spine/Mark/friend", AIMING, aimedAt("#6bf05a")),
];
