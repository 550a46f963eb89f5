/** The server's answers to the name that the player has chosen for a new role. */
export const Naming = { done: 0, invalid: 1, taken: 2 } as const;
