import { HeadList } from "../../../assets/Script/net/NetData";
import { heroes, looks, type Pairs, stages } from "../../../catalogue";
import { counted } from "../../common/counters";
import type { Role } from "../../Role";
import { ownerOf, roleState } from "../../world/state";
import { heroesOf } from "../heroes/heroes";
import { attrList } from "../items/itemData";
import { storyOf } from "../story/story";
import { vipLevel } from "./vip";

export const Look = { head: 1, frame: 2, figure: 3, title: 4, portrait: 5, background: 6 } as const;

const FIRST_HEAD = 304002;
const START: Record<number, number> = {
	[Look.head]: FIRST_HEAD,
	[Look.frame]: looks.frames[0].id,
	[Look.figure]: FIRST_HEAD,
	[Look.portrait]: 105004,
	[Look.background]: looks.backgrounds[0].id,
};

/** The hero whose head and figure a new player gets, by the chosen sex: 1 is male, 2 is female. */
export const HEAD_OF_SEX: Record<number, number> = { 1: 203003, 2: 205011 };
/**
 * The ids of the heroes whose head and figure every player can use. The last two are from an older version, so saved
 * roles may still use them.
 */
const FREE_HEADS = [FIRST_HEAD, ...Object.values(HEAD_OF_SEX), 205004, 405008];

const isFree = (kind: number, id: number) =>
	id === START[kind] || ((kind === Look.head || kind === Look.figure) && FREE_HEADS.includes(id));

/** For each kind of `Look`, the id that the player uses. */
export const looksOf = roleState("looks", () => ({ ...START }), {
	migrate(inUse, keepKnown) {
		const known = keepKnown(Object.entries(inUse), ([kind, id]) => CHOICES[+kind]?.some((one) => one.id === id));
		delete inUse[Look.title];
		Object.assign(inUse, START, Object.fromEntries(known));
	},
});
/** Frames and titles that other features have awarded. A developer command also gives backgrounds. */
export const awardsOf = roleState("awards", () => [] as number[]);

const level = (need: number) => (role: Role) => role.level >= need;
const collected = (need: number) => (role: Role) => heroesOf(role).book.length >= need;

function cleared(chapter: number) {
	const need = stages.all.findLastIndex((stage) => stage.chapter === chapter) + 1;
	return (role: Role) => storyOf(role).won >= need;
}

/** The looks that a role owns as soon as it meets their condition, by id. */
const EARNED: Record<number, ((role: Role) => boolean) | undefined> = {
	1011: cleared(7),
	1012: collected(20),
	1013: cleared(9),
	1014: cleared(8),
	1015: (role) => vipLevel(role) >= 3,
	1016: cleared(15),
	6001: level(20),
	6002: level(40),
	6003: level(60),
	6004: level(90),
	6005: level(120),
	6006: (role) => counted(ownerOf(role), "wheel") >= 100,
	6008: (role) => counted(ownerOf(role), "abyss") >= 80,
	6010: collected(40),
};

interface Choice {
	id: number;
	name: string;
	desc: string;
	camp?: number;
	attrs?: Pairs;
}

const heroChoices = heroes.all
	.filter((row) => row.kind === "hero")
	.map(({ id, name, camp }) => ({ id, name, camp, desc: `获得英雄{1}后解锁||${name}` }));

export const CHOICES: Record<number, Choice[] | undefined> = {
	[Look.head]: heroChoices,
	[Look.frame]: looks.frames,
	[Look.figure]: heroChoices,
	[Look.title]: looks.titles,
	[Look.portrait]: heroChoices,
	[Look.background]: looks.backgrounds,
};

export const owns = (role: Role, kind: number, id: number) =>
	isFree(kind, id) || heroesOf(role).book.includes(id) || awardsOf(role).includes(id) || EARNED[id]?.(role) === true;

export function choices(role: Role, kind: number) {
	const list = (CHOICES[kind] ?? []).map(({ id, name, camp = 0, attrs = [], ...row }) => {
		const desc = isFree(kind, id) ? "一开始就有" : row.desc;
		return HeadList.of({ headID: id, name, desc, camp, attr: attrList(attrs), isActive: Number(owns(role, kind, id)) });
	});
	return list.sort((a, b) => b.isActive - a.isActive);
}

export const inUse = (role: Role, kind: number) => looksOf(role)[kind] ?? 0;
