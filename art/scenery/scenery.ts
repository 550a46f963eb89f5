import type { Recipe } from "../Recipe";
import { entrance } from "./entrance";
import { maps } from "./maps";
import { townBackgrounds } from "./towns";

export const scenery = (): Recipe[] => [...entrance(), ...townBackgrounds(), ...maps()];
