import type { Recipe } from "../Recipe";
import { entrance } from "./entrance";
import { maps } from "./maps";
import { townBackgrounds } from "./towns";
import { train } from "./train";

export const scenery = (): Recipe[] => [...entrance(), ...train(), ...townBackgrounds(), ...maps()];
