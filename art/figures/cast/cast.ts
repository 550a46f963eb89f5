/*
 * Joins the groups of dolls into one table by hero id and answers lookups against it. The table is
 * built once, when the module loads, so callers asking for the same listed hero share one doll
 * object. A hero without an entry still gets a doll, a plain one made from the camp, so a lookup
 * does not come back empty.
 */
import type { Doll } from "../doll/Doll";
import type { Hero } from "../Hero";
import { academyDons } from "./academyDons";
import { academyFolk } from "./academyFolk";
import { academyStars } from "./academyStars";
import { bellGirl } from "./bellGirl";
import { bloodCourt } from "./bloodCourt";
import { bloodFolk } from "./bloodFolk";
import { colossi } from "./colossi";
import { countess } from "./countess";
import { darkLords } from "./darkLords";
import { demonBeasts } from "./demonBeasts";
import { demons } from "./demons";
import { dragons } from "./dragons";
import { elfBeasts } from "./elfBeasts";
import { elfCourt } from "./elfCourt";
import { elfFolk } from "./elfFolk";
import { ghost } from "./ghost";
import { godBeasts } from "./godBeasts";
import { gods } from "./gods";
import { greatBeasts } from "./greatBeasts";
import { jester } from "./jester";
import { meadowFoes } from "./meadowFoes";
import { plainDoll } from "./plain";
import { seaFoes } from "./seaFoes";
import { toys } from "./toys";
import { wasteFoes } from "./wasteFoes";

/**
 * Later entries win when an id appears twice, so a spread group silently replaces a single entry
 * above it. The undefined in the type makes the compiler treat a lookup as possibly missing.
 */
const cast: Record<number, Doll | undefined> = {
	105004: countess,
	105008: ghost,
	304002: bellGirl,
	505009: jester,
	...bloodCourt,
	...bloodFolk,
	...academyDons,
	...academyStars,
	...academyFolk,
	...elfCourt,
	...elfBeasts,
	...elfFolk,
	...gods,
	...godBeasts,
	...demons,
	...demonBeasts,
	...toys,
	...dragons,
	...darkLords,
	...greatBeasts,
	...colossi,
	...meadowFoes,
	...seaFoes,
	...wasteFoes,
};

/**
 * Tells a drawn doll from the plain fallback, which the lookup below does not reveal.
 */
export const hasDoll = ({ id }: Hero) => id in cast;

/**
 * The plain doll is made only when the table has nothing for the id, and afresh on each such call.
 */
export const dollOf = ({ id, camp }: Hero): Doll => cast[id] ?? plainDoll(camp);
