/*
 * Gathers the recipes for fonts, pictures, skeletons and sounds into one list, from which the
 * files are later indexed and generated. Each imported function contributes its own part, and a
 * new group of recipes takes effect only when it is spread into this list. Repeated objects are
 * dropped at the end, with the first occurrence keeping its place.
 */
import { battleEffects } from "./effects/battle";
import { forgeEffects } from "./effects/forge";
import { interfaceEffects } from "./effects/interface";
import { resultEffects } from "./effects/results";
import { summonEffects } from "./effects/summon";
import { toyEffects } from "./effects/toys";
import { unpackingEffects } from "./effects/unpacking";
import { figures } from "./figures/figures";
import { fonts } from "./fonts";
import { drawingIcons } from "./icons/drawingIcons";
import { icons } from "./icons/icons";
import { board } from "./kit/board";
import { cabinet } from "./kit/cabinet";
import { kit } from "./kit/kit";
import { plinths } from "./kit/plinth";
import { post } from "./kit/post";
import { stall } from "./kit/stall";
import { town } from "./kit/town";
import type { Recipe } from "./Recipe";
import { scenery } from "./scenery/scenery";
import { demonTower } from "./scenery/screens/demonTower";
import { fortune } from "./scenery/screens/fortune";
import { hallOfFame } from "./scenery/screens/hallOfFame";
import { heroPalace } from "./scenery/screens/heroPalace";
import { relics } from "./scenery/screens/relics";
import { resultScenery } from "./scenery/screens/results";
import { treasures } from "./scenery/screens/treasures";
import { soundRecipes } from "./sound/soundRecipes";
import { readSources } from "./sources";

/** Returns the recipes of all files that are generated. */
export function recipes(): Recipe[] {
	// Read once and shared, because both the fonts and the drawing icons depend on what the
	// sources mention.
	const sources = readSources();
	// Duplicates are recognised by identity, not by path. Two separate objects with the same
	// picture path both stay in the list, and opening the resources then fails with "two recipes
	// for the picture".
	const all = [
		...fonts(sources),
		...kit(),
		...town(),
		...cabinet(),
		...stall(),
		...plinths(),
		...post(),
		...board(),
		...icons(),
		...drawingIcons(sources),
		...figures(),
		...interfaceEffects(),
		...battleEffects(),
		...resultEffects(),
		...resultScenery(),
		...summonEffects(),
		...toyEffects(),
		...unpackingEffects(),
		...forgeEffects(),
		...scenery(),
		...fortune(),
		...heroPalace(),
		...demonTower(),
		...hallOfFame(),
		...treasures(),
		...relics(),
		...soundRecipes(),
	];
	// Remove duplicates: each skeleton lists the pictures that it uses, and several may use the same one.
	return [...new Set(all)];
}
