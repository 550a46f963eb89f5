/** The id of the goal that wakes the dragon when the player claims its reward. */
export const DRAGON_TASK = 402;
/** The chapter that contains the goal `DRAGON_TASK`. */
export const DRAGON_CHAPTER = 4;

export const FIRST_DRAGON_SKILL = 31111;

export const SealState = { locked: 0, open: 1, complete: 2 } as const;
/** The last value of `CG_CHENGJIU_QUERY`: the page that requests the seals. */
export const SealQuery = { chapters: 1, dragon: 2 } as const;

export const GuardDragonTab = { UpGrade: 0, Skill: 1, Baptism: 2, Finery: 3 } as const;

export const BaptismAct = { roll: 1, save: 2 } as const;
export const BaptismPay = { none: 0, item: 1, diamonds: 2 } as const;

/**
 * The id of the badge's record in a chapter's list of goals. That record has the chapter's name, its progress and the
 * badge's bonus.
 */
export const BADGE = 0;

export const medalOf = (chapter: number) => `image/com/TreasurePanel/seal${chapter}`;
