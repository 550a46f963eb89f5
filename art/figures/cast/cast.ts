import type { Doll } from "../doll/Doll";
import { bellGirl } from "./bellGirl";
import { bloodCourt } from "./bloodCourt";
import { bloodFolk } from "./bloodFolk";
import { countess } from "./countess";
import { crocodile } from "./crocodile";
import { ghost } from "./ghost";
import { jester } from "./jester";

/** Whoever is drawn by hand, by id. The others are made of the `drawing` and `weapon` of their row. */
export const cast: Record<number, Doll | undefined> = {
	105004: countess,
	105008: ghost,
	304002: bellGirl,
	505009: jester,
	602207: crocodile,
	...bloodCourt,
	...bloodFolk,
};
