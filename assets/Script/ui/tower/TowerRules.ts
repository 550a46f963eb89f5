export const FLOORS_A_BOSS = 10;

export const hasBoss = (floor: number) => floor % FLOORS_A_BOSS === 0;
