import { growth, heroes } from "../../catalogue";
import type { Recipe } from "../Recipe";
import { CAT, cat } from "./cat";
import type { Hero } from "./Hero";
import { motionsOf } from "./motions";
import { limbsOf, rig, shoots, sizeAt } from "./rig";
import { folkStills, STILL, stills, trimStills } from "./stills";

const PORTRAIT_HEIGHT = 480;
/** In pixels. Taller heroes would hide more of the row behind them. */
const battleHeight = ({ kind }: Hero) => (kind === "boss" ? 275 : 230);

/**
 * The bosses that have a screen of their own, by id: the path of the skeleton that the screen shows, and more names for
 * its animations.
 */
const lairs: Record<number, [path: string, aliases: Record<string, string>]> = {
	602101: ["spineBin/BingLong/BOSS_BingLong", { stand0: "jump1", stand: "skill1" }],
	602102: ["spineBin/BossMoZhu/BossMoZhu", {}],
};

/** A prefab that stands at 0, 0 of the node that contains it. */
const prefab = (path: string, root: object): Recipe => ({
	kind: "prefab",
	path,
	make: () => JSON.stringify({ x: 0, y: 0, ...root }),
});

const standing = ([width, height]: [number, number]) => ({ width, height, anchorY: 0 });

function battleFigure(hero: Hero): Recipe[] {
	const spine = `spine/figure/${hero.id}`;
	const [roleWidth, roleHeight] = sizeAt(battleHeight(hero));
	return [
		...rig(spine, limbsOf(hero, "battle"), roleHeight),
		prefab(`Prefab/HeroPrefab/${hero.id}`, {
			...standing([roleWidth, roleHeight]),
			spine,
			animation: "idle",
			com: { RolePreConfig: { roleHeight, roleWidth, attackOffsetX: 0, rangeAttack: shoots(hero) ? 2 : 1 } },
		}),
	];
}

function portrait(hero: Hero): Recipe[] {
	const spine = `spine/portrait/${hero.id}`;
	const limbs = limbsOf(hero, "portrait");
	const box = standing(sizeAt(PORTRAIT_HEIGHT));
	const zoom = PORTRAIT_HEIGHT / STILL.height;
	const still = { width: STILL.side * zoom, height: STILL.side * zoom, bottom: -STILL.foot * zoom };
	const lair = lairs[hero.id];
	return [
		...rig(spine, limbs, PORTRAIT_HEIGHT),
		...(lair ? rig(lair[0], limbs, PORTRAIT_HEIGHT, lair[1]) : []),
		prefab(`Prefab/HerolhPrefab/${hero.id}`, {
			...box,
			nodes: [
				{ name: `${hero.id}`, ...box, spine, animation: "idle" },
				{ name: `${hero.id}R18`, ...still, active: false },
			],
		}),
	];
}

/** The guardian dragon, once for each of its skills, because each skill has its own colours. */
const dragons = growth.dragon.skills.map(({ id }): Hero => ({ ...heroes.get(growth.dragon.id), id }));

export const figures = (): Recipe[] => [
	...Object.values(motionsOf),
	...heroes.all.flatMap((hero) => [...stills(hero), ...battleFigure(hero), ...portrait(hero)]),
	...dragons.flatMap(battleFigure),
	...folkStills(),
	...trimStills(),
	...cat(),
	prefab("Prefab/HeroPrefab/cat", { ...standing([80, 100]), spine: CAT, animation: "idle_small" }),
];
