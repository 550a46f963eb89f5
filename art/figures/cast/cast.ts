import type { Doll } from "../doll/Doll";
import { academyDons } from "./academyDons";
import { academyFolk } from "./academyFolk";
import { academyStars } from "./academyStars";
import { bellGirl } from "./bellGirl";
import { bloodCourt } from "./bloodCourt";
import { bloodFolk } from "./bloodFolk";
import { countess } from "./countess";
import { crocodile } from "./crocodile";
import { demonBeasts } from "./demonBeasts";
import { demons } from "./demons";
import { elfBeasts } from "./elfBeasts";
import { elfCourt } from "./elfCourt";
import { elfFolk } from "./elfFolk";
import { ghost } from "./ghost";
import { godBeasts } from "./godBeasts";
import { gods } from "./gods";
import { jester } from "./jester";
import { toys } from "./toys";

/** Whoever is drawn by hand, by id. The others are made of the `drawing` and `weapon` of their row. */
export const cast: Record<number, Doll | undefined> = {
	105004: countess,
	105008: ghost,
	304002: bellGirl,
	505009: jester,
	602207: crocodile,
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
};
