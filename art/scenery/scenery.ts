import type { Recipe } from "../Recipe";
import { abyss } from "./abyss";
import { entrance } from "./entrance";
import { guildCamp } from "./guildCamp";
import { islands } from "./islands";
import { maps } from "./maps";
import { places } from "./places";
import { posters } from "./posters";
import { adventureSeas } from "./seas";
import { townBackgrounds } from "./towns";
import { train } from "./train";
import { worldMap } from "./worldMap";

export const scenery = (): Recipe[] =>
	[entrance, train, townBackgrounds, maps, places, guildCamp, islands, adventureSeas, abyss, worldMap, posters].flatMap(
		(family) => family(),
	);
