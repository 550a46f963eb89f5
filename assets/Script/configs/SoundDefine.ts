export type UISoundName =
	| "click"
	| "page"
	| "main"
	| "desktop"
	| "refresh"
	| "lock"
	| "equip"
	| "get"
	| "ZbUp"
	| "heroIn"
	| "gjdl"
	| "mxq"
	| "fight"
	| "jjc"
	| "combo"
	| "comboEnd"
	| "comboFlip"
	| "comboExh"
	| "starReset"
	| "starSwitch"
	| "starChange"
	| "ding"
	| "pull"
	| "pity";

export type MusicName =
	"loading" | "town" | "fight" | "idle" | "drill" | "drawCard" | "shenyuan" | "park" | "shop" | "jjc";

/** The occasions on which a hero speaks. The numbers are part of the names of the sound files. */
export const VoiceKind = { Sound_Get: 1, Sound_Add: 2, Sound_FrightStart: 3, Sound_Dead: 4, Sound_Victory: 5 } as const;
export type VoiceKind = (typeof VoiceKind)[keyof typeof VoiceKind];

export const soundPath = {
	music: (name: string) => `sound/bgm/${name}`,
	ui: (name: string) => `sound/ui/${name}`,
	hero: (body: number | string, kind: number) => `sound/hero/${body}${kind}`,
	skill: (id: number) => `sound/skill/${id}`,
};
