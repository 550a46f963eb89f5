/** When each test world begins, in seconds since 1970. */
export const MONDAY_NOON = new Date(2025, 5, 2, 12).getTime() / 1000;
