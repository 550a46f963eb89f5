// biome-ignore format: a list
export const systemIds = [
	101, 102, 103, 104, 105, 106, 107, 108, 201, 202, 203, 204, 205, 206, 207, 301, 302, 401, 402, 501, 502, 601, 602,
	603, 604, 605, 606, 701, 702, 703, 704, 801, 802, 803, 901, 1001, 1002, 1003, 1004, 1005, 1006, 1101, 1102, 1103,
	1104, 1201, 1202, 1203, 1204, 1205, 1206, 1207, 1208, 1209, 1210, 1300, 1301, 1302, 1303, 1401, 2001, 2002,
] as const;

/** A feature that the server unlocks. */
export type SystemId = (typeof systemIds)[number];

export const SystemDefine = Object.fromEntries(systemIds.map((id) => [`ROLE_SYS_ID_${id}`, id])) as {
	readonly [Id in SystemId as `ROLE_SYS_ID_${Id}`]: Id;
};
