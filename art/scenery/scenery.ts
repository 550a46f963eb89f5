/*
 * Collects the recipes of all scenery into one list. Each family is a function that is called
 * without arguments when the list is requested, so importing this module does not call them. The
 * order of the list is the order of the recipes.
 */
import type { Recipe } from "../Recipe";
import { maps } from "./maps/maps";
import { worldMap } from "./maps/worldMap";
import { abyss } from "./screens/abyss";
import { arenas } from "./screens/arenas";
import { entrance } from "./screens/entrance";
import { fairground } from "./screens/fairground";
import { fairgroundProps } from "./screens/fairgroundProps";
import { guildCamp } from "./screens/guildCamp";
import { guildGifts } from "./screens/guildGifts";
import { guildWar } from "./screens/guildWar";
import { islands } from "./screens/islands";
import { kingHall } from "./screens/kingHall";
import { ladder } from "./screens/ladder";
import { nightPosters } from "./screens/nightPosters";
import { places } from "./screens/places";
import { posters } from "./screens/posters";
import { adventureSeas } from "./screens/seas";
import { stores } from "./screens/stores";
import { taskScenery } from "./screens/tasks";
import { train } from "./screens/train";
import { townBackgrounds } from "./towns";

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

/**
 * Flattens one level, so each family returns an array of recipes. A new family has to be added to
 * `families` as well as imported.
 */
export const scenery = (): Recipe[] => families.flatMap((family) => family());
