export const LadderState = { running: 1, notOpen: 2, ended: 3 } as const;

export const ofServer = (server: string, name = "") => `【${server}】${name}`;
