/*
 * Lets a player see and change the looks of a role. A request names a kind of look; the catalogue
 * supplies the choices, `owns` tests them against the role's state at that moment, and the reply
 * tells which are owned and which one is in use. Setting a look passes the same test before the
 * new id is stored under its kind and sent back.
 */
import { BgAndLh, HeadList } from "../../assets/Script/net/NetData";
import { heroes, looks, story } from "../../catalogue";
import type { Feature } from "../Feature";
import { message } from "../message";
import { demand } from "../Refusal";
import type { Role } from "../Role";
import { roleState } from "../world/state";
import { heroesOf } from "./heroes/heroes";
import { vipLevel } from "./vip";

export const Look = { head: 1, frame: 2, figure: 3, title: 4, portrait: 5, background: 6 } as const;

const START: Record<number, number> = {
	[Look.head]: 304002,
	[Look.frame]: looks.frames[0].id,
	[Look.figure]: story.start.heroes[0],
	[Look.portrait]: 105004,
	[Look.background]: looks.backgrounds[0].id,
};

/** The figures between which a newcomer chooses, by sex. */
export const HEAD_OF_SEX: Record<number, number> = { 1: 205004, 2: 405008 };

/** The id in use, by kind. */
export const looksOf = roleState("looks", () => ({ ...START }), {
	mend(inUse, sift) {
		const known = sift(Object.entries(inUse), ([kind, id]) => id === 0 || CHOICES[+kind]?.some((one) => one.id === id));
		// Later sources win: a frame that is not in `known` falls back to START, and a title to 0,
		// because START has none.
		Object.assign(inUse, { [Look.title]: 0 }, START, Object.fromEntries(known));
	},
});
/** Frames, titles and backgrounds that other features have awarded. */
export const awardsOf = roleState("awards", () => [] as number[]);

const level = (need: number) => (role: Role) => role.level >= need;
const collected = (need: number) => (role: Role) => heroesOf(role).book.length >= need;

/** Those that come by themselves. */
const EARNED: Record<number, ((role: Role) => boolean) | undefined> = {
	1012: collected(20),
	1015: (role) => vipLevel(role) >= 3,
	6001: level(20),
	6002: level(40),
	6003: level(60),
	6004: level(90),
	6005: level(120),
	6010: collected(40),
};

interface Choice {
	id: number;
	name: string;
	desc: string;
	camp?: number;
}

const heroChoices = heroes.all
	.filter((row) => row.kind === "hero")
	.map(({ id, name, camp }) => ({ id, name, camp, desc: `获得英雄{1}后解锁||${name}` }));

const CHOICES: Record<number, Choice[] | undefined> = {
	[Look.head]: heroChoices,
	[Look.frame]: looks.frames,
	[Look.figure]: heroChoices,
	[Look.title]: looks.titles,
	[Look.portrait]: heroChoices,
	[Look.background]: looks.backgrounds,
};

/**
 * The hero book and the awards are searched by id alone, whatever the kind, so a caller must first
 * make sure that the id belongs to the kind.
 */
const owns = (role: Role, kind: number, id: number) =>
	id === START[kind] ||
	(kind === Look.head && id === HEAD_OF_SEX[role.sex]) ||
	heroesOf(role).book.includes(id) ||
	awardsOf(role).includes(id) ||
	EARNED[id]?.(role) === true;

function choices(role: Role, kind: number) {
	const list = (CHOICES[kind] ?? []).map(({ id, name, desc, camp = 0 }) =>
		HeadList.of({ headID: id, name, desc, camp, isActive: Number(owns(role, kind, id)) }),
	);
	// Owned looks (1) come before the others (0). The sort is stable, so both groups keep the
	// catalogue's order, and it changes the new array from `map`, not CHOICES.
	return list.sort((a, b) => b.isActive - a.isActive);
}

const inUse = (role: Role, kind: number) => looksOf(role)[kind] ?? 0;
const lookInUse = (role: Role, kind: number) => message("GC_ROLE_HEAD_SET", inUse(role, kind), kind);

export const looksFeature: Feature = {
	login: (player) => player.send(lookInUse(player.role, Look.background), lookInUse(player.role, Look.portrait)),
	rules: {
		CG_ROLE_HEAD_QUERY(player, kind) {
			player.send(message("GC_ROLE_HEAD_QUERY", kind, choices(player.role, kind), [], inUse(player.role, kind)));
		},
		CG_ROLE_BG_LH_QUERY(player) {
			const { role } = player;
			const page = (type: number) => BgAndLh.of({ type, headList: choices(role, type), useID: inUse(role, type) });
			player.send(message("GC_ROLE_BG_LH_QUERY", [page(Look.portrait), page(Look.background)]));
		},
		CG_ROLE_HEAD_SET(player, id, kind) {
			// Ownership alone is not enough: a hero in the book would also pass `owns` as a frame.
			demand(CHOICES[kind]?.some((choice) => choice.id === id));
			demand(owns(player.role, kind, id), "尚未解锁");
			looksOf(player.role)[kind] = id;
			player.send(lookInUse(player.role, kind));
		},
	},
};
