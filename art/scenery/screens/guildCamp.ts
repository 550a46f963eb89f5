// The things in a guild's camp: one for each place on the guild's main screen, one for each kind of donation, and a
// campfire.
import { picture, type Recipe } from "../../Recipe";
import { airs, drifting, living, prop, shining, toAndFro } from "../parts/life";
import { glow } from "../parts/light";
import { centred, type Placed, standing } from "../parts/pieces";

const SIDE = 260;
/** In pixels: the width of the animation with the fire and the fireflies. */
const WIDTH = 1300;
const FIRE = WIDTH / 2;

// biome-ignore format: a table
const toys: Record<string, Placed[]> = {
	war: [["palace", 130, 244, 236]],
	shop: [["circus-tent", 126, 236, 200], ["shopping-bags", 214, 248, 66], ["package", 36, 248, 54]],
	science: [["telescope", 124, 238, 196], ["books", 210, 248, 66], ["alembic", 44, 248, 70]],
	tasks: [["placard", 130, 240, 180], ["scroll", 200, 250, 68], ["pushpin", 60, 250, 44]],
	boss: [["volcano", 176, 214, 164], ["dragon", 112, 246, 206]],
	packets: [["tanabata-tree", 126, 238, 190], ["red-envelope", 196, 250, 84], ["red-envelope", 62, 250, -66]],
	donation: [["fountain", 130, 238, 190], ["money-bag", 210, 250, 76], ["coin", 50, 250, 48]],
	gift1: [["coin", 100, 224, 120], ["coin", 168, 244, 104]],
	gift2: [["gem-stone", 130, 226, 156], ["coin", 56, 246, 66], ["gem-stone", 206, 248, 72]],
	gift3: [["money-bag", 130, 232, 206], ["gem-stone", 48, 250, 78], ["crown", 208, 252, 90]],
};

const campfire = () =>
	living(
		"uispine/guildFire",
		[WIDTH, 400],
		[
			shining(FIRE, 190, 330, "#ffb04a", 2),
			{
				picture: prop("logs", [150, 80], () => centred("wood", 52, 40, 62) + centred("wood", 98, 40, -62)),
				at: [FIRE, -226],
			},
			{
				picture: prop("flame", [150, 150], () => glow(75, 90, 70, 60, "#ffe08a", 0.5) + centred("fire", 75, 75, 104)),
				at: [FIRE, -228],
				pivot: [0.5, 0.84],
				scaleY: toAndFro(1, 0.94, 1.08),
				angle: toAndFro(1.5, -3, 3),
			},
			drifting([FIRE - 30, 40, 60, 60], 7, { ...airs.embers, way: [24, -170], period: 3 }),
			drifting([0, 0, WIDTH, 320], 14, airs.fireflies),
		],
	);

export const guildCamp = (): Recipe[] => [
	...Object.entries(toys).map(([name, things]) =>
		picture(`image/guildCamp/${name}`, SIDE, () => standing(...things), { density: 1.5 }),
	),
	...campfire(),
];
