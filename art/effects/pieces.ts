import { drawing, type Look } from "../drawing";
import { type PictureRecipe, picture, type Svg } from "../Recipe";
import { blurred, circle, linear, path, radial, rect, stroke, times, turned } from "../svg";

/**
 * The sheet that a picture is on. "sparks" has the pictures that many screens use, and "skill-…" those of one skill.
 */
export type PieceSheet = "forge" | "sparks" | "battle" | "results" | "summon" | "toys" | "chests" | `skill-${string}`;

const made = new Map<string, PictureRecipe>();

/** Returns a picture on a sheet. Calls with the same sheet and name return the same recipe. */
export function piece(
	sheet: PieceSheet,
	name: string,
	size: number | [number, number],
	draw: () => Svg,
	density = 1.5,
) {
	const path = `image/pieces/${sheet}/${name}`;
	const recipe = made.get(path) ?? picture(path, size, draw, { sheet: `pieces-${sheet}`, density });
	made.set(path, recipe);
	return recipe;
}

/** Returns a drawing as a picture, `size` design pixels wide and high. */
export function drawn(sheet: PieceSheet, name: string, size = 96, look: Look = {}): PictureRecipe {
	const id = [name, size, ...Object.entries(look).flat(2)].join("_").replace(/[^\w-]/g, "");
	return piece(sheet, id, size, () => drawing(name, size / 2, size / 2, size, look));
}

// White shapes, to be tinted.
const shape = (name: string, size: number | [number, number], draw: () => Svg, density?: number) =>
	piece("sparks", name, size, draw, density);

export const glow = shape(
	"glow",
	128,
	() => circle(64, 64, 63, radial(["#fff", [0.25, "#ffffffc0"], [0.6, "#ffffff40"], "#ffffff00"])),
	1,
);

export const dot = shape("dot", 32, () => circle(16, 16, 15, "#fff"));

export const twinkle = shape(
	"twinkle",
	64,
	() =>
		circle(32, 32, 22, radial(["#ffffff90", "#ffffff00"])) +
		path("M32 1Q36 28 63 32Q36 36 32 63Q28 36 1 32Q28 28 32 1Z", "#fff"),
);

export const ring = shape(
	"ring",
	200,
	() =>
		blurred(4, circle(100, 100, 86, "none", stroke("#ffffffb0", 10))) + circle(100, 100, 87, "none", stroke("#fff", 6)),
);

/** A line that points to the right. Its tail fades. */
export const streak = shape("streak", [128, 16], () =>
	path("M1 8L118 1A7 7 0 0 1 118 15Z", linear(["#ffffff00", "#fff"], { x2: 1, y2: 0 })),
);

/** A crescent with its thick side to the left, like an opening bracket. */
export const sickle = shape("sickle", 200, () =>
	path("M120 6A95 95 0 1 0 120 194A97 97 0 0 1 120 6Z", linear(["#fff", [0.5, "#ffffff30"]], { x2: 1, y2: 0 })),
);

export const rays = shape(
	"rays",
	400,
	() => {
		const fading = radial(["#fff", [0.45, "#ffffff80"], "#ffffff00"], {
			gradientUnits: "userSpaceOnUse",
			cx: 200,
			cy: 200,
			r: 198,
		});
		return times(14, (i) =>
			turned((i * 360) / 14, 200, 200, path(`M200 200L${i % 2 ? 186 : 176} 2H${i % 2 ? 214 : 224}Z`, fading)),
		);
	},
	0.9,
);

/** A column of light that fades towards the top. */
export const beam = shape(
	"beam",
	[64, 128],
	() => blurred(5, rect(14, 4, 36, 112, 14, linear(["#ffffff00", "#fff"]))),
	1,
);

export const confetto = shape("confetto", [16, 24], () => rect(1, 1, 14, 22, 3, "#fff"));

export const puff = shape("puff", 72, () => drawing("cloud", 36, 36, 72, { lightness: 1.08, saturation: 0 }));

export const star = drawn("sparks", "star", 64, { saturation: 1.3, lightness: 1.12 });

export const GOLD = "#ffd86b";
