/** Monday, 2 June 2025, 12:00 local time, in seconds since 1970. By default, test worlds begin at this time. */
export const MONDAY_NOON = new Date(2025, 5, 2, 12).getTime() / 1000;
