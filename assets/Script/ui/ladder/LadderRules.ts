export const LadderState = { running: 1, notOpen: 2, ended: 3 } as const;

export const LADDER_BATTLE = 15;
export const LADDER_DEFENCE = 16;

export const ofServer = (server: string, name = "") => `【${server}】${name}`;
