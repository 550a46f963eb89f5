// What the client, the server and the art must all take for the same.

/** Of a hero; the runes' slots follow. */
export const EQUIP_SLOTS = [1, 2, 3, 4];

/** In place of a camp, while the player has chosen none. */
export const NO_CAMP_CHOSEN = -1;
/** Gods and demons. */
export const RARE_CAMPS = [4, 5];

/** It stands off the grid, until it takes the cell of the first who falls. */
export const REINFORCEMENT_CELL = 10;
/** In a battle's frames, this skill is its coming. */
export const REINFORCEMENT_SKILL = 99999;
/** The seals that open its cell. */
export const REINFORCEMENT_CHAPTER = 10;
/** From this level on, the formation shows the cell although it is locked. */
export const REINFORCEMENT_LEVEL = 90;

/** In seconds: what each frame of a fight counts in `CG_COMBAT_CLIENT_PASS_TIME`. */
export const FRAME_SECONDS = 5;

/** In diamonds: what stands in for each missing scroll of an advanced summon. */
export const SCROLL_PRICE = 200;

/** The tower's floors that one tap fights in a row. */
export const FIGHTS_IN_RUN = 5;

/** In one line of the chat. */
export const MAX_EMOJI = 5;
export const TOO_MANY_EMOJI = "最多5个表情";
/** Heroes whose cards divination deals more often. */
export const MAX_WISHES = 5;
/** Fallen heroes of the trial. */
export const REVIVED_AT_ONCE = 6;
/** Heroes, or kinds of fragments. */
export const DECOMPOSED_AT_ONCE = 20;
/** Pieces of equipment. */
export const SALVAGED_AT_ONCE = 50;
/** Boxes and other goods of one kind. */
export const USED_AT_ONCE = 100;
/** Of one kind, in a merge. */
export const RUNE_PLACES = 5;
/** The id of the rune that merging starts from. */
export const PLAINEST_RUNE = 80001;
/** The id of the only rune that can be refined. */
export const CHAOS_RUNE = 80005;
/** The id of what it becomes after the last stage. */
export const REFINED_RUNE = 80006;
/** Of the bag, for pieces of equipment and as many runes. */
export const EQUIP_CAPACITY = 300;

/** The hero who guides new players and signs the first letters. */
export const GUIDE_HERO = 304002;
/** The frame around a player's head that everybody has. */
export const PLAIN_FRAME = 6000;

/** On the world map; the others are skeletons. */
export const STILL_BUILDINGS = [3, 5, 6, 12, 14];

/** Of the circle on which ten drawn cards lie, as they are dealt and after. */
export const FAN_RADIUS = 1090;
