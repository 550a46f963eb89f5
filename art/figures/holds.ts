/** In pixels of a figure 200 high, y up; degrees counter-clockwise; the weapon's scale; the colour of a paw over it. */
export type Hold = readonly [x: number, y: number, angle: number, scale?: number, paw?: string];

const inMouth: Record<string, Hold> = {
	blowfish: [-62, 104, 40],
	blackbird: [-22, 98, 10, 0.85],
	rooster: [-66, 124, 82, 0.8],
	whale: [-68, 74, 168, 0.9],
	"wind-face": [-58, 56, 16],
};

const inHand: Record<string, Hold> = {
	beetle: [-58, 118, 14, 0.8],
	crab: [-46, 104, 16, 0.9],
	jellyfish: [-60, 90, 10, 0.9],
	scorpion: [-56, 42, 18],
	cactus: [-58, 110, 14, 0.9],
	shark: [-22, 88, 72, 0.9, "#9a98a0"],
	lobster: [-58, 140, 14, 0.9],
	squid: [-60, 112, 16, 0.9, "#e040c0"],
	penguin: [-58, 48, 24, 0.8, "#5a2a80"],
	"snowman-without-snow": [-48, 90, 34, 0.85],
	lizard: [-44, 84, 42, 0.9, "#e08a44"],
	"alien-monster": [-66, 116, 4, 0.9],
	gorilla: [-36, 8, 10],
	octopus: [-62, 24, 6, 0.9],
	dragon: [-54, 34, 16, 0.9],
	"brown-mushroom": [-26, 36, 58, 1, "#ffc0b0"],
	microbe: [-54, 50, 26, 0.85, "#30d890"],
	coffin: [-50, 72, 18, 0.9, "#e9e0f0"],
	rock: [-56, 60, 20, 1, "#c8c4cc"],
	tornado: [-42, 82, 44, 0.9, "#d8d4dc"],
	gear: [-62, 66, 18, 0.85, "#c8c0e0"],
	"deciduous-tree": [-62, 66, 24, 0.9, "#8a5a44"],
	eye: [-50, 66, 38, 1, "#f0e0e8"],
};

const worn: Record<string, Hold> = {
	ant: [36, 88, -8],
	boar: [-58, 80, 12, 0.75],
	"t-rex": [14, 82, -20, 0.85],
	snake: [-58, 58, 6],
	ram: [-46, 56, 0, 0.72],
	eagle: [-52, 96, 0, 0.62],
	"two-hump-camel": [16, 110, 0, 0.85],
	moai: [18, 146, 0, 0.85],
	mammoth: [28, 126, -8, 0.9],
	"flying-saucer": [-40, 112, 20],
	"performing-arts": [-36, 44, 0, 0.85],
	turtle: [12, 44, 0],
	hippopotamus: [24, 108, 0],
	peacock: [-36, 6, -8],
};

/** By drawing: how a figure without a fist keeps hold of its weapon. */
export const holds: Record<string, Hold | undefined> = { ...inMouth, ...inHand, ...worn };
