// Numbers of the guild war that client and server share, and the order of its red dots.
export const WarState = { notStarted: 1, bye: 2, running: 3, ended: 4 } as const;
export const WarLog = { all: 1, own: 2 } as const;
export const WarGoals = { personal: 1, guild: 2 } as const;
export const STRONGHOLD_STARS = 3;
export const RUIN_FIGHTS = 5;
export const SHOP_PAGE = 1;
/** The buttons that can have a red dot, in the order in which the server sends the dots. */
export const WAR_DOTS = ["attack", "log", "chests", "goals", "shop"] as const;
