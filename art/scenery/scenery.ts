import type { Recipe } from "../Recipe";
import { abyss } from "./abyss";
import { arenas } from "./arenas";
import { entrance } from "./entrance";
import { fairground } from "./fairground";
import { fairgroundProps } from "./fairgroundProps";
import { guildCamp } from "./guildCamp";
import { guildGifts } from "./guildGifts";
import { guildWar } from "./guildWar";
import { islands } from "./islands";
import { kingHall } from "./kingHall";
import { ladder } from "./ladder";
import { maps } from "./maps";
import { nightPosters } from "./nightPosters";
import { places } from "./places";
import { posters } from "./posters";
import { adventureSeas } from "./seas";
import { stores } from "./stores";
import { taskScenery } from "./tasks";
import { townBackgrounds } from "./towns";
import { train } from "./train";
import { worldMap } from "./worldMap";

// biome-ignore format: one a line
const families = [
	abyss,
	arenas,
	entrance,
	guildCamp,
	guildGifts,
	guildWar,
	islands,
	kingHall,
	ladder,
	maps,
	nightPosters,
	places,
	posters, fairground, fairgroundProps,
	adventureSeas,
	taskScenery,
	stores,
	townBackgrounds,
	train,
	worldMap,
];

export const scenery = (): Recipe[] => families.flatMap((family) => family());
