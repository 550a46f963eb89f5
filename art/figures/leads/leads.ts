import { bellGirl } from "./bellGirl";
import { countess } from "./countess";
import { crocodile } from "./crocodile";
import type { Lead } from "./doll";
import { ghost } from "./ghost";
import { jester } from "./jester";

/** The heroes who are seen most, or whom no drawing suits, are drawn by hand, and their portraits can blink. */
export const leads: Record<number, Lead | undefined> = {
	105004: countess,
	304002: bellGirl,
	105008: ghost,
	505009: jester,
	602207: crocodile,
};
