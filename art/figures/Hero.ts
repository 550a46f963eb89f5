import type { heroes } from "../../catalogue";

/** A row of the catalogue: a hero, monster, boss, puppet or the dragon. */
export type Hero = (typeof heroes.all)[number];
