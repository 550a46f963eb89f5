import { bellGirl } from "./bellGirl";
import { countess } from "./countess";
import type { Lead } from "./doll";

/** The heroes who are seen most are drawn by hand, and their portraits can blink. */
export const leads: Record<number, Lead | undefined> = { 105004: countess, 304002: bellGirl };
