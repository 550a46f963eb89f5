// Values that the client shares with the server, the art or the catalogue.

/** A hero's slots for equipment. The slots for runes have the next numbers. */
export const EQUIP_SLOTS = [1, 2, 3, 4];

/** Used instead of a camp's id while the player has chosen no camp. */
export const NO_CAMP_CHOSEN = -1;
/** The ids of the rare camps: gods and demons. */
export const RARE_CAMPS = [4, 5];

/** The cell of the reinforcement, a reserve hero outside the grid. In a battle, he takes the cell of a fallen hero. */
export const REINFORCEMENT_CELL = 10;
/** In a battle's frames, this skill id means that the reinforcement joins the battle. */
export const REINFORCEMENT_SKILL = 99999;
/** The player must complete this chapter of the seals to unlock the reinforcement's cell. */
export const REINFORCEMENT_CHAPTER = 10;
/** From this player level on, the formation editor shows the reinforcement's cell even while it is locked. */
export const REINFORCEMENT_LEVEL = 90;

/**
 * In seconds. `CG_COMBAT_CLIENT_PASS_TIME` reports the progress of a fight as a time: each `CombatFrameNet` counts this
 * much.
 */
export const FRAME_SECONDS = 5;

/** In diamonds. The price of each missing scroll for an advanced summon. */
export const SCROLL_PRICE = 200;

/** How many floors of the tower a player can fight in a row after one tap. */
export const FIGHTS_IN_RUN = 5;

/** How many emoji one chat message can contain. */
export const MAX_EMOJI = 5;
export const TOO_MANY_EMOJI = "最多5个表情";
/** How many heroes a player can wish for in the divination, so that their cards are dealt more often. */
export const MAX_WISHES = 5;
/** How many dead heroes of the trial one request can revive. */
export const REVIVED_AT_ONCE = 6;
/** How many heroes or kinds of fragments one request can decompose. */
export const DECOMPOSED_AT_ONCE = 20;
/** How many pieces of equipment one request can salvage. */
export const SALVAGED_AT_ONCE = 50;
/** How many boxes or other items of one kind one request can use. */
export const USED_AT_ONCE = 100;
/** The most runes of one kind that one merge can use. */
export const RUNE_PLACES = 5;
/** The id of the rune that merging starts from. */
export const LOWEST_RUNE = 80001;
/** The id of the only rune that can be refined. */
export const CHAOS_RUNE = 80005;
/** The id of the rune that `CHAOS_RUNE` becomes after the last refining stage. */
export const REFINED_RUNE = 80006;
/** How many pieces of equipment fit into the bag. Just as many runes fit into it, too. */
export const EQUIP_CAPACITY = 300;

/** The id of the hero who guides new players. */
export const GUIDE_HERO = 304002;
/** The id of the default frame around a player's head. */
export const PLAIN_FRAME = 6000;

/** The numbers of the buildings on the world map that are shown as still pictures. The others are animated. */
export const STILL_BUILDINGS = [3, 5, 6, 12, 14];

/** In pixels. The radius of the circle on which the ten cards of a summon are placed. */
export const FAN_RADIUS = 1090;
